import { useEffect, useEffectEvent, useState } from 'react';
import { TextInput } from 'react-native';
import type { StyleProp, TextStyle } from 'react-native';
import { withHyphens, withHyphensAsTyped, withoutHyphens } from '../util/phoneNumberHyphens';
import { color } from './theme';

type Props = {
  /** Told the number without hyphens: after every change, and at the start unless it has none. */
  onChangeText: (text: string) => void;
  /** The owner's number, which may be another than the typed one; without it the field keeps its own. */
  defaultValue?: string | null | undefined;
  /** Korean numbers are written with hyphens. */
  countryNid?: string | null | undefined;
  placeholder?: string | undefined;
  /** The phone suggests the number of whoever holds it. */
  isOwn?: boolean;
  autoFocus?: boolean | undefined;
  style?: StyleProp<TextStyle>;
};

const examples: Record<string, string> = { korea: '02-123-4567', us: '(212) 123-4567' };

export function PhoneNumberInput(props: Props) {
  const { onChangeText, defaultValue, countryNid, placeholder, isOwn, autoFocus, style } = props;
  const hint = placeholder ?? examples[countryNid ?? ''] ?? '전화번호 입력';
  const isKorean = countryNid === 'korea';
  const format = (number: string) => (isKorean ? withHyphens(number) : number);

  const given = withoutHyphens(defaultValue ?? '');
  const [text, setText] = useState(() => format(given));
  if (defaultValue !== undefined && withoutHyphens(text) !== given) setText(format(given));
  const report = useEffectEvent(onChangeText);
  useEffect(() => {
    if (given !== defaultValue) report(given);
  }, [given, defaultValue]);

  function change(typed: string) {
    setText(isKorean ? withHyphensAsTyped(text, typed) : withoutHyphens(typed));
    onChangeText(withoutHyphens(typed));
  }

  return (
    <TextInput
      aria-label={hint}
      value={text}
      onChangeText={change}
      onBlur={() => setText(format(withoutHyphens(text)))}
      placeholder={hint}
      placeholderTextColor={color.gray600}
      keyboardType="phone-pad"
      autoComplete={isOwn ? 'tel' : 'off'}
      underlineColorAndroid="transparent"
      autoFocus={autoFocus}
      style={style}
    />
  );
}
