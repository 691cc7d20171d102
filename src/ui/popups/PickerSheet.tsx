import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FilledButton } from '../FilledButton';
import { modal } from '../styles/modal';
import { Text } from '../Text';
import { size } from '../theme';
import { BottomSheet } from './BottomSheet';

type Props = {
  title?: string | undefined;
  close: () => void;
  done: () => void;
  /** False while something is missing: "완료" is pale then, and tells what. */
  isReady?: boolean;
  /** The fill of "완료" under a finger. */
  pressedColor: string;
  children: ReactNode;
};

/** Wheels or the like in a sheet; "완료" takes what they show. */
export function PickerSheet(props: Props) {
  const { title, close, done, isReady = true, pressedColor, children } = props;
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
      <View style={[modal.sheet, styles.sheet, !title && styles.alone]}>
        {children}
        <FilledButton
          text="완료"
          isPale={!isReady}
          pressedColor={pressedColor}
          style={styles.done}
          onPress={done}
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
