import { makeValue } from '../makeValue';

/** Whether the phone shows its home screen or another app. */
export const away = makeValue(false);
