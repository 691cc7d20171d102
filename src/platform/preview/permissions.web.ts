import { addressParameter } from './addressParameter';
import { isInBackground } from './isInBackground';

type Permission = 'photos' | 'camera';

/** The permissions in `?refused=photos,camera`. They are granted once the user returns from the phone's settings. */
const refused = new Set(addressParameter('refused')?.split(','));
isInBackground.subscribe(isInBackgroundNow => {
  if (!isInBackgroundNow) refused.clear();
});

export function isAllowed(permission: Permission): boolean {
  return !refused.has(permission);
}
