import { WindowArea } from '../platform/WindowArea';
import { WidgetsPage } from '../ui/widgets/WidgetsPage';
import { ModalLayers } from './ModalLayers';

/** All that the app's screens are built from, without the app. */
export function WidgetsWindow() {
  return (
    <WindowArea>
      <WidgetsPage />
      <ModalLayers />
    </WindowArea>
  );
}
