import { addressParameter } from '../../platform/preview/addressParameter';
import { lazyPage } from '../lazyPage';
import { Root } from '../Root';
import { start } from '../start';

const WidgetsWindow = lazyPage(async () => (await import('../WidgetsWindow')).WidgetsWindow);

/** The app, or at `?page=widgets` all that its screens are built from. */
export function openPage() {
  if (addressParameter('page') === 'widgets') return WidgetsWindow;
  start();
  return Root;
}
