import { makeObservable } from './makeObservable';

/** Android: whether the page makes room for the keyboard or is covered by it. */
export const keyboardMode = makeObservable<'resize' | 'cover'>('resize');

/** The color under the time and the battery. */
export const statusBarBackground = makeObservable('transparent');
