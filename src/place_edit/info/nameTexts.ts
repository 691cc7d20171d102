import { languageCodeNameMappings } from '../../util/countryMappings';
import { translationsOffered } from './languages';
import type { Languages } from './languages';
import type { PlaceNames } from './placeFields';

/** "영어명" */
export const nameIn = (language: string) => `${languageCodeNameMappings[language] ?? language}명`;

/** "Menya (Marunouchi)"; "" where nobody has named the place in this language. */
export function translationIn(language: string, names: PlaceNames): string {
  const name = names.nameTranslationData[language] ?? '';
  const branch = names.branchTranslationData[language] ?? '';
  return name && branch ? `${name} (${branch})` : name;
}

/** All that the place is called in other languages, on one line. */
export function translationsText(languages: Languages, names: PlaceNames): string {
  const translations = translationsOffered(languages).map(code => translationIn(code, names));
  return translations.filter(Boolean).join(' / ');
}
