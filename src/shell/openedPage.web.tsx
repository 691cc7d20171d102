import { addressParameter } from '../platform/preview/addressParameter';
import { WindowArea } from '../platform/WindowArea';
import { deferred } from './deferred';
import { ModalLayers } from './ModalLayers';
import { Root } from './Root';

const Widgets = deferred(async () => (await import('../ui/widgets/WidgetsPage')).WidgetsPage);

/** The app, or at `?page=widgets` all that its screens are built from. */
export function OpenedPage() {
  if (addressParameter('page') !== 'widgets') return <Root />;
  return (
    <WindowArea>
      <Widgets />
      <ModalLayers />
    </WindowArea>
  );
}
