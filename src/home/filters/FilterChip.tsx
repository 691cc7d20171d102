import { StyleSheet, View } from 'react-native';
import type { IconName } from '../../img/icons';
import { Icon } from '../../ui/Icon';
import { home } from '../../ui/styles/home';
import { Text } from '../../ui/Text';
import { color } from '../../ui/theme';
import { Touchable } from '../../ui/Touchable';

type Props = {
  text: string;
  isOn?: boolean;
  /** "radio" for exclusive options, "checkbox" for independent ones, "button" to open a list of options. */
  role: 'radio' | 'checkbox' | 'button';
  /** Shown before the text. */
  icon?: IconName | undefined;
  /** Without it the chip is as wide as its text. */
  width?: number | undefined;
  onPress: () => void;
};

/** An option of a filter or, with the role "button", the filter itself with its current value. */
export function FilterChip({ text, isOn = false, role, icon, width, onPress }: Props) {
  const isButton = role === 'button';
  const textStyle = isOn ? home.filterTextOn : home.filterText;
  return (
    <Touchable
      role={role}
      {...(!isButton && { 'aria-checked': isOn })}
      style={chipTouch}
      onPress={onPress}
    >
      <View
        style={[
          isOn ? home.filterBorderOn : home.filterBorder,
          width !== undefined && [styles.sized, { width }],
        ]}
      >
        {icon && (
          <Icon
            name={icon}
            size={16}
            color={isOn ? color.orange600 : color.gray500}
            style={styles.icon}
          />
        )}
        <Text allowFontScaling={false} numberOfLines={1} style={textStyle}>
          {text}
        </Text>
        {isButton && (
          <Icon
            name="home/openfilter"
            size={16}
            color={isOn ? color.orange500 : color.gray700}
            style={styles.arrow}
          />
        )}
      </View>
    </Touchable>
  );
}

/** Extends the touch area of a chip up to the next one. */
export const chipTouch = { paddingVertical: 6, paddingHorizontal: 4 } as const;

const styles = StyleSheet.create({
  sized: { justifyContent: 'center', paddingHorizontal: 0 },
  icon: { marginRight: 4 },
  arrow: { marginLeft: 2, marginRight: -4 },
});
