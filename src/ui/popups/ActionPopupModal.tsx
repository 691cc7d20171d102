/*
 * Shows a list of choices in a bottom sheet, with an optional title above the options and a cancel
 * row below the scrolling part. An option press, the cancel row and a tap outside the sheet all go
 * through one `closeOnce`, so the first of them decides the outcome and later presses do nothing.
 * For an option, `callback` gets its index before `close` runs.
 */
import { StyleSheet, View } from 'react-native';
import { screen } from '../../platform/screen';
import { fixFontWeight } from '../fixFontWeight';
import { ScrollView } from '../lists/ScrollView';
import { hairline } from '../measures';
import { Text } from '../Text';
import { color, size, typography } from '../theme';
import { Touchable } from '../Touchable';
import { BottomSheet, useCloseOnce } from './BottomSheet';

type Props = {
  options: string[];
  /**
   * An empty title draws no row, just like a missing one.
   */
  title?: string | undefined;
  callback: (index: number) => void;
  close: () => void;
};

/** Android's action sheet. `callback` is only called for a selected option, not when the sheet is cancelled. */
export function ActionPopupModal({ options, title, callback, close }: Props) {
  const closeOnce = useCloseOnce(close);
  // Seven options still count as short and get a line under each row. With eight, the lines go and
  // the list scrolls within half the screen height. A title keeps its line in both cases.
  const isLong = options.length > 7;
  return (
    <BottomSheet close={closeOnce} style={styles.sheet}>
      {/* With large text, even seven options can be taller than the sheet. */}
      <ScrollView style={isLong && styles.long} alwaysBounceVertical={false}>
        {title ? (
          <View style={[styles.row, styles.line]}>
            <Text style={styles.title}>{title}</Text>
          </View>
        ) : null}
        {options.map((option, index) => (
          <Touchable
            // Two options may have the same text.
            key={`${index} ${option}`}
            style={[styles.row, !isLong && styles.line]}
            pressedStyle={styles.pressed}
            onPress={() => closeOnce(() => callback(index))}
          >
            <Text style={styles.option}>{option}</Text>
          </Touchable>
        ))}
      </ScrollView>
      <View style={styles.gap} />
      <Touchable style={styles.row} pressedStyle={styles.pressed} onPress={() => closeOnce()}>
        <Text style={styles.cancel}>취소</Text>
      </Touchable>
    </BottomSheet>
  );
}

/**
 * `screen.height` is read once, when the module loads, so the limit of a long list does not follow
 * a later change.
 */
const styles = StyleSheet.create({
  sheet: { paddingTop: size.componentVerticalPadding },
  long: { maxHeight: 0.5 * screen.height },
  row: {
    alignItems: 'center',
    paddingVertical: size.componentVerticalPadding + 6,
    paddingHorizontal: size.pageHorizontalPadding,
    backgroundColor: color.background,
  },
  line: { borderBottomWidth: hairline, borderBottomColor: color.gray200 },
  pressed: { backgroundColor: color.gray300 },
  title: { ...typography.body, textAlign: 'center' },
  option: {
    ...typography.titlePrimary,
    ...fixFontWeight('400'),
    color: color.gray800,
    textAlign: 'center',
  },
  gap: { height: size.componentVerticalPadding, backgroundColor: color.gray200 },
  cancel: { ...typography.titlePrimary, color: color.gray800, textAlign: 'center' },
});
