import { browserStore } from './preview/browserStore';

export const keyValueStore = browserStore('store');
