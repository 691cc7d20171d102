/*
 * Lays out a bottom sheet with an optional header, the caller's children and a confirm button
 * below them. It holds no state, so the picked value lives outside it, and dismissal and
 * confirmation go back through separate callbacks.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { BottomSheet } from './BottomSheet';
import { buttonLarge } from './styles/buttonLarge';
import { modal } from './styles/modal';
import { color, size } from './theme';
import { Touchable } from './Touchable';

type Props = {
  /**
   * Undefined or empty leaves out the whole header, not just its text.
   */
  title?: string | undefined;
  close: () => void;
  /**
   * Runs on a press of the button. The sheet does not call close afterwards, so a handler that
   * should also dismiss it has to do that itself.
   */
  done: () => void;
  children: ReactNode;
};

/** Wheels in a sheet; "완료" takes what they show. */
export function PickerSheet({ title, close, done, children }: Props) {
  return (
    <BottomSheet close={close}>
      {title ? (
        <View style={modal.header}>
          <View style={modal.headerInnerContainer}>
            <Text role="heading" style={modal.headerText}>
              {title}
            </Text>
          </View>
        </View>
      ) : null}
      <View style={[modal.sheet, styles.sheet]}>
        {children}
        <Touchable
          style={[buttonLarge.touchableHighlight, styles.done]}
          pressedStyle={styles.pressed}
          onPress={done}
        >
          <View style={buttonLarge.innerContainer}>
            <Text style={[buttonLarge.text, styles.doneText]} allowFontScaling={false}>
              완료
            </Text>
          </View>
        </Touchable>
      </View>
    </BottomSheet>
  );
}

/**
 * The sheet style comes after modal.sheet in the array, so its zero bottom padding wins and the
 * button's own margin makes the gap below.
 */
const styles = StyleSheet.create({
  sheet: { paddingBottom: 0 },
  done: {
    marginTop: 8,
    marginBottom: size.cardVerticalPadding,
    borderWidth: 0,
    backgroundColor: color.orange500,
  },
  pressed: { backgroundColor: color.orange300 },
  doneText: { color: color.background },
});
