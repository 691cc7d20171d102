import { addressParameter } from './addressParameter';
import { away } from './away';

type Ability = 'photos' | 'camera';

/** `?refused=photos,camera`: the user has said no, until they come back from the phone's settings. */
const refused = new Set(addressParameter('refused')?.split(','));
away.follow(isAway => {
  if (!isAway) refused.clear();
});

export function isAllowed(ability: Ability): boolean {
  return !refused.has(ability);
}
