import { Root } from '../Root';
import { start } from '../start';

/** Starts the app and returns its root component. The browser preview can return another one. */
export function openPage() {
  start();
  return Root;
}
