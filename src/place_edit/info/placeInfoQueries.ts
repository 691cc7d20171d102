/*
 * Loads a place for editing and turns the response into form fields. The languages of the place
 * and the phone decide which translations are requested, and `loadPlaceFields` then stores those
 * it gets by language code. The text of a custom floor comes from a second request, whose failure
 * does not stop the loading. A failure of the main request does.
 */
import { apiClient } from '../../core/apiClient';
import { QueryError } from '../../core/QueryError';
import type { PLACE_INFO_FIELDS } from '../../util/apiTypes';
import type { Coordinate } from '../../util/records';
import { isAbroad } from './languages';
import type { Languages } from './languages';
import type { PlaceFields } from './placeFields';

/** A place with its names in the requested languages. */
type PlaceResponse = PLACE_INFO_FIELDS & {
  name: string;
  altName: string;
  branch: string;
  /**
   * The translated fields are there only if the query asked for them.
   */
  translatedName?: string;
  translatedBranch?: string;
  translatedNameEnglish?: string;
  translatedBranchEnglish?: string;
};

async function queryPlace(
  placeEid: string,
  languages: Languages,
): Promise<{ place: PlaceResponse | null }> {
  // A Japanese place name with a Korean phone needs both translations, an English one with a
  // Korean phone just the Korean. With an unsupported phone language, the Japanese place gets
  // English only. If the languages are equal, neither is requested.
  const inEnglish = isAbroad(languages) && languages.place !== 'en';
  const inPhoneLanguage = isAbroad(languages) && languages.phone !== undefined;
  if (inEnglish && inPhoneLanguage) {
    const { places } = await apiClient.query([
      'places {place(placeEid: ?) {name translatedNameEnglish translatedName altName branch translatedBranchEnglish translatedBranch PLACE_INFO_FIELDS}}',
      placeEid,
    ]);
    return places;
  }
  if (inEnglish) {
    const { places } = await apiClient.query([
      'places {place(placeEid: ?) {name translatedNameEnglish altName branch translatedBranchEnglish PLACE_INFO_FIELDS}}',
      placeEid,
    ]);
    return places;
  }
  if (inPhoneLanguage) {
    const { places } = await apiClient.query([
      'places {place(placeEid: ?) {name translatedName altName branch translatedBranch PLACE_INFO_FIELDS}}',
      placeEid,
    ]);
    return places;
  }
  const { places } = await apiClient.query([
    'places {place(placeEid: ?) {name altName branch PLACE_INFO_FIELDS}}',
    placeEid,
  ]);
  return places;
}

/** Returns "" if the request fails, so that the rest of the place can still be edited. */
async function loadCustomFloor(placeEid: string): Promise<string> {
  const loading = apiClient.query(['places {place(placeEid: ?) {floorCustom}}', placeEid]);
  const response = await loading.catch(() => null);
  return response?.places.place?.floorCustom ?? '';
}

/** Loads the current fields and location of a place. */
export async function loadPlaceFields(
  placeEid: string,
  languages: Languages,
): Promise<PlaceFields & { location: Coordinate }> {
  const { place } = await queryPlace(placeEid, languages);
  if (!place) throw new QueryError('존재하지 않는 장소입니다');
  const { translatedName, translatedBranch, translatedNameEnglish, translatedBranchEnglish } =
    place;
  const { name, altName, branch, icon, type, subtype, phoneNumber, snsUrl, location } = place;
  const { addressText, space, floorType, floorNo, number } = place;

  const names: Record<string, string> = {};
  const branches: Record<string, string> = {};
  // Without a translated name, a translated branch is dropped too. A name without a branch stores
  // "", so both records keep the same keys.
  function add(language: string | undefined, translation = '', branchTranslation = '') {
    if (language === undefined || translation === '') return;
    names[language] = translation;
    branches[language] = branchTranslation;
  }
  add('en', translatedNameEnglish, translatedBranchEnglish);
  // Comes second, so on a phone in English this result replaces the one above under the same key
  // "en".
  add(languages.phone, translatedName, translatedBranch);

  // The address record is not part of the response, so it starts as null, with only its text
  // filled in. The second request is made just for floors of type "custom"; for others the text is
  // "".
  return {
    name,
    altName,
    branch,
    nameTranslationData: names,
    branchTranslationData: branches,
    icon,
    type,
    subtype,
    address: null,
    addressText,
    space,
    spaceName: space?.name ?? '',
    location,
    floorType,
    floorNo,
    floorCustom: floorType === 'custom' ? await loadCustomFloor(placeEid) : '',
    number,
    phoneNumber,
    snsUrl,
  };
}
