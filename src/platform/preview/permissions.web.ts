import { addressParameter } from './addressParameter';
import { isInBackground } from './isInBackground';

type Ability = 'photos' | 'camera';

/** `?refused=photos,camera`: the user has said no, until they come back from the phone's settings. */
const refused = new Set(addressParameter('refused')?.split(','));
isInBackground.subscribe(isAway => {
  if (!isAway) refused.clear();
});

export function isAllowed(ability: Ability): boolean {
  return !refused.has(ability);
}
