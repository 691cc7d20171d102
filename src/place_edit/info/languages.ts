import { nodeIndex } from '../../core/nodeIndex';
import {
  countryNidLanguageCodeMappings,
  languageCodeNameMappings,
} from '../../util/countryMappings';

/** Language codes. Undefined if the app does not support the language. */
export interface Languages {
  /** The language of place names in the country. */
  place: string | undefined;
  phone: string | undefined;
}

export function languagesIn(countryNid: string): Languages {
  const phone = nodeIndex.device.state.languageCode ?? '';
  return {
    place: countryNidLanguageCodeMappings[countryNid],
    phone: phone in languageCodeNameMappings ? phone : undefined,
  };
}

/** Places abroad have translated names. Others have a name in another script. */
export const isAbroad = ({ place, phone }: Languages) => place !== phone;

/** The languages into which the name of a place abroad can be translated. */
export function translationLanguages({ place, phone }: Languages): string[] {
  const own = phone === undefined || phone === 'en' ? [] : [phone];
  return place === 'en' ? own : [...own, 'en'];
}
