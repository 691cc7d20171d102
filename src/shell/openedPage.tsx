import { Root } from './Root';

/** What the phone shows: the app. The preview can show something else. */
export const OpenedPage = Root;
