import { addressParameter } from '../../platform/preview/addressParameter';
import { lazyPage } from '../lazyPage';
import { Root } from '../Root';
import { start } from '../start';

const WidgetsWindow = lazyPage(async () => (await import('../WidgetsWindow')).WidgetsWindow);

/** Starts the app and returns its root component, or at `?page=widgets` only a gallery of UI components. */
export function openPage() {
  if (addressParameter('page') === 'widgets') return WidgetsWindow;
  start();
  return Root;
}
