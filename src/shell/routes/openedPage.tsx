import { Root } from '../Root';
import { start } from '../start';

/** What the phone shows: the app. The preview can show something else. */
export function openPage() {
  start();
  return Root;
}
