import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FilledButton } from '../../ui/FilledButton';
import { fixFontWeight } from '../../ui/fixFontWeight';
import { BottomSheet } from '../../ui/popups/BottomSheet';
import { Text } from '../../ui/Text';
import { size, typography } from '../../ui/theme';

interface Props {
  title: string;
  /** Shown at the right of the title. */
  button?: ReactNode;
  close: () => void;
  /** Applies the selection. Without it the sheet has no button, and each choice applies at once. */
  done?: () => void;
  doneText?: string | undefined;
  children: ReactNode;
}

/** The frame of a bottom sheet in which a filter is set. */
export function FilterSheet(props: Props) {
  const { title, button, close, done, doneText = '완료', children } = props;
  return (
    <BottomSheet close={close}>
      <View style={styles.sheet}>
        <View style={styles.header}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          {button}
        </View>
        {children}
        {done && <FilledButton text={doneText} onPress={done} style={styles.done} />}
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  sheet: { paddingTop: 12, paddingBottom: 16, paddingHorizontal: size.pageHorizontalPadding },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 44,
    marginBottom: 4,
  },
  title: { ...typography.titlePrimary, ...fixFontWeight('700') },
  done: { marginTop: 20 },
});
