import { apiClient } from '../../core/apiClient';
import { QueryError } from '../../core/QueryError';
import type { PLACE_INFO_FIELDS } from '../../util/apiTypes';
import type { Coordinate } from '../../util/records';
import { isAbroad } from './languages';
import type { Languages } from './languages';
import type { PlaceFields } from './placeFields';

/** A place with its names, in the languages that were asked for. */
type Answer = PLACE_INFO_FIELDS & {
  name: string;
  altName: string;
  branch: string;
  translatedName?: string;
  translatedBranch?: string;
  translatedNameEnglish?: string;
  translatedBranchEnglish?: string;
};

async function ask(placeEid: string, languages: Languages): Promise<{ place: Answer | null }> {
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

/** "" also where the server does not tell it: the rest of the place can be corrected all the same. */
async function loadFloorInWords(placeEid: string): Promise<string> {
  const loading = apiClient.query(['places {place(placeEid: ?) {floorCustom}}', placeEid]);
  const answer = await loading.catch(() => null);
  return answer?.places.place?.floorCustom ?? '';
}

/** What the server has so far, and where the place is. */
export async function loadPlaceFields(
  placeEid: string,
  languages: Languages,
): Promise<PlaceFields & { location: Coordinate }> {
  const { place } = await ask(placeEid, languages);
  if (!place) throw new QueryError('존재하지 않는 장소입니다');
  const { translatedName, translatedBranch, translatedNameEnglish, translatedBranchEnglish } =
    place;
  const { name, altName, branch, icon, type, subtype, phoneNumber, snsUrl, location } = place;
  const { addressText, space, floorType, floorNo, number } = place;

  const names: Record<string, string> = {};
  const branches: Record<string, string> = {};
  function add(language: string | undefined, translation = '', branchTranslation = '') {
    if (language === undefined || translation === '') return;
    names[language] = translation;
    branches[language] = branchTranslation;
  }
  add('en', translatedNameEnglish, translatedBranchEnglish);
  add(languages.phone, translatedName, translatedBranch);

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
    floorCustom: floorType === 'custom' ? await loadFloorInWords(placeEid) : '',
    number,
    phoneNumber,
    snsUrl,
  };
}
