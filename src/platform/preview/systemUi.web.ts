export { drawActionSheet } from './actionSheet';
export { drawAlert } from './alert';
export { drawBanner } from './banner';
export { drawKeyboard } from './keyboard';
export { leaveApp } from './otherApp';
export { drawToast } from './toast';
