import type { Translations } from '../../core/placesNode';
import { languageCodeNameMappings } from '../../util/countryMappings';
import { translationLanguages } from './languages';
import type { Languages } from './languages';

export interface PlaceNames {
  name: string;
  branch: string;
  /** The name in another script. */
  altName: string;
  nameTranslationData: Translations;
  branchTranslationData: Translations;
}

/** Such as "영어명". */
export const nameIn = (language: string) => `${languageCodeNameMappings[language] ?? language}명`;

/** Such as "Menya (Marunouchi)"; "" without a translation. */
export function translationIn(language: string, names: PlaceNames): string {
  const name = names.nameTranslationData[language] ?? '';
  const branch = names.branchTranslationData[language] ?? '';
  return name && branch ? `${name} (${branch})` : name;
}

/** All translations of the name, on one line. */
export function translationsText(languages: Languages, names: PlaceNames): string {
  const translations = translationLanguages(languages).map(code => translationIn(code, names));
  return translations.filter(Boolean).join(' / ');
}
