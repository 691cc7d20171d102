import { browserStore } from './preview/browserStore';

export const secureStore = browserStore('secure');
