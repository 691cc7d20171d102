import { addressParameter } from './preview/addressParameter';

/** The preview is an Android phone unless its address has `?os=ios`. */
export const os: 'android' | 'ios' = addressParameter('os') === 'ios' ? 'ios' : 'android';
