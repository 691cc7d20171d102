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
  /** One of several that exclude each other, one that stands alone, or the way to a choice. */
  role: 'radio' | 'checkbox' | 'button';
  /** Stands before the text. */
  icon?: IconName | undefined;
  /** Without it as wide as the text needs. */
  width?: number | undefined;
  onPress: () => void;
};

/** One choice of a filter, or with the role "button" the filter itself and what it stands on. */
export function FilterChip({ text, isOn = false, role, icon, width, onPress }: Props) {
  const opens = role === 'button';
  const textStyle = isOn ? home.filterTextOn : home.filterText;
  return (
    <Touchable
      role={role}
      {...(!opens && { 'aria-checked': isOn })}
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
        {opens && (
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

/** A chip is easy to hit: it takes the touches beside it too, up to the next one. */
export const chipTouch = { paddingVertical: 6, paddingHorizontal: 4 } as const;

const styles = StyleSheet.create({
  sized: { justifyContent: 'center', paddingHorizontal: 0 },
  icon: { marginRight: 4 },
  arrow: { marginLeft: 2, marginRight: -4 },
});
