import { nodeIndex } from '../../core/nodeIndex';
import {
  countryNidLanguageCodeMappings,
  languageCodeNameMappings,
} from '../../util/countryMappings';

/** Language codes; undefined where the app does not know the language. */
export interface Languages {
  /** In which the country writes the names of its places. */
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

/** A place abroad has translated names, one at home a name in another script. */
export const isAbroad = ({ place, phone }: Languages) => place !== phone;

/** The languages in which people abroad can name a place besides its own. */
export function translationsOffered({ place, phone }: Languages): string[] {
  const own = phone === undefined || phone === 'en' ? [] : [phone];
  return place === 'en' ? own : [...own, 'en'];
}
