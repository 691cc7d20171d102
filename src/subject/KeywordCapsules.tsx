/*
 * Renders a titled section of capsules that wrap onto further lines. With `onPress` they are
 * buttons that report their keyword; without it they are disabled, have no button role and get a
 * gray background. `isAccented` affects just the colors.
 */
import { StyleSheet, View } from 'react-native';
import type { IconName } from '../img/icons';
import { Section } from '../ui/form/Section';
import { Icon } from '../ui/Icon';
import { placeMoreInfoBlock } from '../ui/styles/placeMoreInfoBlock';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';

interface Props {
  title: string;
  keywords: string[];
  isAccented?: boolean;
  /** What a press on a capsule does, as a label for screen readers and an icon. */
  action?: string;
  icon?: IconName;
  /**
   * Gets the keyword, not its position, so duplicates can't be told apart. Pass `action` along
   * with it, since the label for screen readers is built from both.
   */
  onPress?: (name: string) => void;
}

/** A list of search keywords as buttons. */
export function KeywordCapsules({
  title,
  keywords,
  isAccented = false,
  action,
  icon,
  onPress,
}: Props) {
  // Without keywords the title disappears, too.
  if (keywords.length === 0) return null;
  const textColor = isAccented ? color.orange500 : color.gray700;
  // With the index as key, duplicate keywords don't clash, but capsules are reused: if "a" is
  // removed from "a", "b", the touchable that showed "a" now shows "b". That is why `series`
  // contains the keyword.
  return (
    <Section title={title}>
      <View style={styles.capsules}>
        {keywords.map((name, index) => (
          <Touchable
            key={index}
            // After a removal the next keyword moves up, and a double tap must not press it, too.
            series={`${name} ${action}`}
            {...(onPress
              ? { 'aria-label': `${name} ${action}` }
              : { role: 'none', disabled: true })}
            style={[
              placeMoreInfoBlock.keywordCapsule,
              styles.capsule,
              { borderColor: isAccented ? color.orange500 : color.gray400 },
              !onPress && styles.fixed,
            ]}
            onPress={() => onPress?.(name)}
          >
            <Text numberOfLines={1} style={[typography.body, styles.name, { color: textColor }]}>
              {name}
            </Text>
            {icon && <Icon name={icon} size={14} color={textColor} />}
          </Touchable>
        ))}
      </View>
    </Section>
  );
}

/**
 * `maxWidth` on the capsule and `flexShrink` on the name work together: a keyword that is too long
 * for a line is truncated and leaves room for the icon.
 */
const styles = StyleSheet.create({
  capsules: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 8,
    paddingVertical: 16,
    paddingHorizontal: size.pageHorizontalPadding,
  },
  capsule: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    maxWidth: '100%',
    marginRight: 0,
    paddingVertical: 6,
    paddingHorizontal: 12,
  },
  fixed: { backgroundColor: color.gray200 },
  name: { flexShrink: 1 },
});
