import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FilledButton } from '../FilledButton';
import { modal } from '../styles/modal';
import { Text } from '../Text';
import { size } from '../theme';
import { BottomSheet, useAnswerOnce } from './BottomSheet';
import { showMessageAlert } from './messageAlert';

type Props = {
  title?: string | undefined;
  close: () => void;
  /** Takes the choice, which counts once. */
  done: () => void;
  /** Why the choice cannot count yet, if so: "완료" is pale then, and tells it. */
  missing?: string | undefined;
  /** The fill of "완료" under a finger. */
  pressedColor?: string;
  children: ReactNode;
};

/** Wheels or the like in a sheet; "완료" takes what they show. */
export function PickerSheet({ title, close, done, missing, pressedColor, children }: Props) {
  const answer = useAnswerOnce(close);
  return (
    <BottomSheet close={() => answer()}>
      {title ? (
        <View style={modal.header}>
          <View style={modal.headerInnerContainer}>
            <Text role="heading" style={modal.headerText}>
              {title}
            </Text>
          </View>
        </View>
      ) : null}
      <View style={[modal.sheet, styles.sheet, !title && styles.alone]}>
        {children}
        <FilledButton
          text="완료"
          isPale={missing !== undefined}
          pressedColor={pressedColor}
          style={styles.done}
          onPress={() => (missing === undefined ? answer(done) : showMessageAlert('', missing))}
        />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  sheet: { paddingBottom: 0 },
  /** The line parts it from a title. */
  alone: { borderTopWidth: 0 },
  done: { marginTop: 8, marginBottom: size.cardVerticalPadding },
});
