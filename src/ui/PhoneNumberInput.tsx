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

const examples: Record<string, string> = { korea: '02-123-4567', us: '(212) 123-4567' };

export function PhoneNumberInput(props: Props) {
  const { onChangeText, defaultValue, countryNid, placeholder, autoFocus, style } = props;
  const [phoneNumberFormatted, setPhoneNumberFormatted] = useState('');
  const hint = placeholder ?? examples[countryNid ?? ''] ?? '전화번호 입력';

  function change(text: string) {
    const digits = text.replaceAll('-', '');
    setPhoneNumberFormatted(countryNid === 'korea' ? withHyphens(digits) : digits);
    onChangeText(digits);
  }
  const fill = useEffectEvent(change);
  useEffect(() => fill(defaultValue ?? ''), [defaultValue]);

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
