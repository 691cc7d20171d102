import type { PlaceNews } from '../core/postLists';
import { PLACE_DEFAULT_FIELDS } from '../util/fieldSets';
import type { PlacePageRecord } from '../util/records';

const NESTED = /\{[^{}]*\}/g;

/** The names in a field set, without what its records hold. */
function fieldNames(fieldSet: string): string[] {
  const names = fieldSet.replace(NESTED, '');
  return names === fieldSet ? names.trim().split(/\s+/) : fieldNames(names);
}

/** What the lists of the app show of a place; menu, photos and friends stay on its page. */
export function placeSummary(place: PlacePageRecord): PlaceNews {
  const { eid, userPin, userRating } = place;
  const listed = fieldNames(PLACE_DEFAULT_FIELDS).map(name => [
    name,
    place[name as keyof PlacePageRecord],
  ]);
  return { ...(Object.fromEntries(listed) as Partial<PlacePageRecord>), eid, userPin, userRating };
}
