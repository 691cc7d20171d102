import { home } from '../home/homeNode';
import { map } from '../home/mapNode';
import { pinnedPlaces } from '../home/pinnedPlaces';
import { routes } from '../shell/routesNode';
import { timeline } from '../timeline/timelineNode';
import { items } from './itemsNode';
import { dropLateAnswers } from './lateAnswers';
import { me } from './meNode';
import { modal } from './modalNode';
import { notifications } from './notificationsNode';
import { places } from './placesNode';

/** Nothing of the former user stays in the nodes, not even through an answer on its way. */
export function resetNodes(): void {
  dropLateAnswers();
  home.resetData();
  pinnedPlaces.resetData();
  map.resetData();
  me.resetData();
  modal.resetData();
  notifications.resetData();
  places.resetData();
  items.resetData();
  routes.resetData();
  timeline.resetData();
}
