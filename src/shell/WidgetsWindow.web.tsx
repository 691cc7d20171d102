import { AppContainer } from '../platform/AppContainer';
import { WidgetsPage } from '../ui/widgets/WidgetsPage';
import { ModalLayers } from './ModalLayers';

/** A gallery of all UI components, without the app itself. */
export function WidgetsWindow() {
  return (
    <AppContainer>
      <WidgetsPage />
      <ModalLayers />
    </AppContainer>
  );
}
