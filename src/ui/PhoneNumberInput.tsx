import { useEffect, useEffectEvent, useState } from 'react';
import { TextInput } from 'react-native';
import type { StyleProp, TextStyle } from 'react-native';
import { withHyphens } from './phoneNumberHyphens';

type Props = {
  /** Told the number without hyphens: after every change, and once at the start. */
  onChangeText: (text: string) => void;
  /** Another value takes the place of what was typed. */
  defaultValue?: string | null | undefined;
  /** Korean numbers are written with hyphens. */
  countryNid?: string | null | undefined;
  placeholder?: string | undefined;
  autoFocus?: boolean | undefined;
  style?: StyleProp<TextStyle>;
};

const withoutHyphens = (text: string) => text.replaceAll('-', '');

const examples: Record<string, string> = { korea: '02-123-4567', us: '(212) 123-4567' };

export function PhoneNumberInput(props: Props) {
  const { onChangeText, defaultValue, countryNid, placeholder, autoFocus, style } = props;
  const hint = placeholder ?? examples[countryNid ?? ''] ?? '전화번호 입력';
  const [given, setGiven] = useState(defaultValue ?? '');
  const [phoneNumberFormatted, setPhoneNumberFormatted] = useState(() => format(given));
  if (given !== (defaultValue ?? '')) {
    setGiven(defaultValue ?? '');
    setPhoneNumberFormatted(format(defaultValue ?? ''));
  }
  const report = useEffectEvent((text: string) => onChangeText(withoutHyphens(text)));
  useEffect(() => report(given), [given]);

  function format(text: string) {
    const digits = withoutHyphens(text);
    return countryNid === 'korea' ? withHyphens(digits) : digits;
  }

  function change(text: string) {
    setPhoneNumberFormatted(format(text));
    onChangeText(withoutHyphens(text));
  }

  return (
    <TextInput
      aria-label={hint}
      value={phoneNumberFormatted}
      onChangeText={change}
      placeholder={hint}
      placeholderTextColor="#C7C7CD"
      keyboardType="phone-pad"
      autoComplete="tel"
      underlineColorAndroid="transparent"
      autoFocus={autoFocus}
      style={style}
    />
  );
}
