import { countryNidCallingCodeMappings } from './countryMappings';

const rest = String.raw`(\d{3,4})(\d{4})`;

/** The format of national numbers in each country. The first matching pattern counts. */
const groupings: Record<string, { patterns: RegExp[]; form: string }> = {
  '82': {
    patterns: [new RegExp(`^(02)${rest}$`), new RegExp(`^(?!02)(0\\d\\d|1\\d)${rest}$`)],
    form: '$1-$2-$3',
  },
  '1': { patterns: [/^(\d{3})(\d{3})(\d{4})$/], form: '($1) $2-$3' },
  '81': {
    patterns: [new RegExp(`^(0[36]|0[1245789]\\d|[1245789]\\d)${rest}$`)],
    form: '$1-$2-$3',
  },
  '86': {
    patterns: [/^(010|02\d|1\d\d)(\d{4})(\d{4})$/, new RegExp(`^(0[3-9]\\d\\d)${rest}$`)],
    form: '$1-$2-$3',
  },
  '65': { patterns: [/^(\d{4})(\d{4})$/], form: '$1 $2' },
  '66': {
    patterns: [/^(02|0[3457]\d)(\d{3})(\d{3,4})$/, /^(0[689]\d|[689]\d)(\d{3})(\d{4})$/],
    form: '$1-$2-$3',
  },
  '51': { patterns: [/^(01|0[4-8]\d|9\d\d)(\d{3})(\d{3,4})$/], form: '$1 $2 $3' },
};

/** A formatted number: "+82 10-1234-5678", or "010-1234-5678" with `national`. */
export function formatPhoneNumberWithCountryCallingCode(
  callingCode: string | null | undefined,
  number: string | null | undefined,
  national = false,
): string {
  if (!callingCode || !number) return '';
  const grouping = groupings[callingCode];
  const pattern = grouping?.patterns.find(candidate => candidate.test(number));
  const grouped = grouping && pattern ? number.replace(pattern, grouping.form) : number;
  return national ? grouped : `+${callingCode} ${grouped.replace(/^0/, '')}`;
}

/**
 * The link that calls a place; null without a number. iOS asks before it calls, Android only shows the
 * number. Any user may have entered it, even as a code such as "**21*…#", which would forward the caller's
 * calls.
 */
export function dialledAddress(
  { countryCallingCode, phoneNumber: typed }: { countryCallingCode: string; phoneNumber: string },
  ownCallingCode: string | null,
  os: 'android' | 'ios',
): string | null {
  const phoneNumber = typed.replace(/[^\d+]/g, '');
  if (countryCallingCode === '' || phoneNumber === '') return null;
  const scheme = os === 'ios' ? 'telprompt:' : 'tel:';
  if (countryCallingCode === ownCallingCode) return `${scheme}${phoneNumber}`;
  const blank = os === 'ios' ? '%20' : '';
  return `${scheme}+${countryCallingCode}${blank}${phoneNumber.replace(/^0/, '')}`;
}

/**
 * Parses a mobile number that was typed, pasted or suggested by the phone. If it has a calling code of its
 * own, "+82 10-1234-5678", that overrides the selected country.
 */
export function readMobileNumber(text: string, selectedCallingCode: string) {
  const typed = text.replace(/[^\d+]/g, '');
  const ownCallingCode = Object.values(countryNidCallingCodeMappings).find(
    code => typed.startsWith(`+${code}`) && typed.length > code.length + 1,
  );
  const countryCallingCode = ownCallingCode ?? selectedCallingCode;
  const number = ownCallingCode ? typed.slice(ownCallingCode.length + 1) : typed;
  // In Korea the 0 after the calling code is left out, and some phones write the code without its "+".
  const mobileNumber =
    countryCallingCode === '82' ? number.replace(/^(82)?0?(?=1\d{8,9}$)/, '0') : number;
  return { countryCallingCode, mobileNumber };
}
