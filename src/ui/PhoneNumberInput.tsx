import { useEffect, useEffectEvent, useState } from 'react';
import { TextInput } from 'react-native';
import type { StyleProp, TextStyle } from 'react-native';
import { withHyphens, withHyphensAsTyped, withoutHyphens } from '../util/phoneNumberHyphens';
import { color } from './theme';

type Props = {
  /**
   * Called with the number without hyphens: after every change, and initially unless
   * `defaultValue` already has that form.
   */
  onChangeText: (text: string) => void;
  /** The parent's number, which may differ from the typed one. Without it the field keeps its own text. */
  defaultValue?: string | null | undefined;
  /** Only Korean numbers are formatted with hyphens. */
  countryNid?: string | null | undefined;
  placeholder?: string | undefined;
  /** Lets the phone suggest the user's own number. */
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

  const digits = withoutHyphens(defaultValue ?? '');
  const [text, setText] = useState(() => format(digits));
  if (defaultValue !== undefined && withoutHyphens(text) !== digits) setText(format(digits));
  const emitChange = useEffectEvent(onChangeText);
  useEffect(() => {
    if (digits !== defaultValue) emitChange(digits);
  }, [digits, defaultValue]);

  function handleChange(typed: string) {
    setText(isKorean ? withHyphensAsTyped(text, typed) : withoutHyphens(typed));
    onChangeText(withoutHyphens(typed));
  }

  return (
    <TextInput
      aria-label={hint}
      value={text}
      onChangeText={handleChange}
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
