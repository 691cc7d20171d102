import { AppContainer } from '../platform/AppContainer';
import { WidgetsPage } from '../ui/widgets/WidgetsPage';
import { ModalLayers } from './ModalLayers';

/** All that the app's screens are built from, without the app. */
export function WidgetsWindow() {
  return (
    <AppContainer>
      <WidgetsPage />
      <ModalLayers />
    </AppContainer>
  );
}
