import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FilledButton } from '../FilledButton';
import { modal } from '../styles/modal';
import { Text } from '../Text';
import { size } from '../theme';
import { BottomSheet, useCloseOnce } from './BottomSheet';
import { showMessageAlert } from './messageAlert';

type Props = {
  title?: string | undefined;
  close: () => void;
  /** Called when "완료" is pressed, and only once. */
  done: () => void;
  /** Why the selection is incomplete. While this is set, "완료" is greyed out and shows it as an alert. */
  missing?: string | undefined;
  /** The background colour of "완료" while pressed. */
  pressedColor?: string;
  children: ReactNode;
};

/** A sheet with wheels or similar controls. "완료" confirms the selection. */
export function PickerSheet({ title, close, done, missing, pressedColor, children }: Props) {
  const closeOnce = useCloseOnce(close);
  return (
    <BottomSheet close={() => closeOnce()}>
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
          onPress={() => (missing === undefined ? closeOnce(done) : showMessageAlert('', missing))}
        />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  sheet: { paddingBottom: 0 },
  /** The top border is only needed below a title. */
  alone: { borderTopWidth: 0 },
  done: { marginTop: 8, marginBottom: size.cardVerticalPadding },
});
