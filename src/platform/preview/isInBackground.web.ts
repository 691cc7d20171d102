import { makeObservable } from '../makeObservable';

/** Whether the phone shows its home screen or another app. */
export const isInBackground = makeObservable(false);
