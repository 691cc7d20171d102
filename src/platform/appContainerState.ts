import { makeObservable } from './makeObservable';

/** Android only: whether the page is resized for the keyboard or covered by it. */
export const keyboardMode = makeObservable<'resize' | 'cover'>('resize');

/** Android only: the colour behind the status bar. */
export const statusBarBackground = makeObservable('transparent');
