import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { screen } from '../../platform/screen';
import { ActivityIndicatorLarge } from '../ActivityIndicatorLarge';
import { FieldsScrollView } from '../FieldsScrollView';
import { NavigationHeader } from '../NavigationHeader';
import { table } from '../styles/table';
import { color, size } from '../theme';
import { useKeyboardRise } from '../useKeyboardRise';

type Props = ComponentProps<typeof NavigationHeader> & {
  /** Until the server has answered, the form can only be left: it would lose what changes now. */
  isSending?: boolean;
  children: ReactNode;
};

/** A page on which people tell the service something: its header, and sections of rows. */
export function Form({ isSending = false, children, ...header }: Props) {
  const { rise } = useKeyboardRise(0);
  return (
    <View style={table.pageBackground}>
      <NavigationHeader
        {...header}
        submitButtonEnabled={header.submitButtonEnabled === true && !isSending}
      />
      <View style={[styles.body, { marginBottom: rise }]}>
        <FieldsScrollView
          aria-hidden={isSending}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="interactive"
        >
          {children}
          <View style={styles.end} />
        </FieldsScrollView>
        {isSending && (
          <View style={styles.veil}>
            <ActivityIndicatorLarge color={color.gray600} />
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  end: { height: size.cardVerticalPadding + screen.bottomBarHeight },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(251, 250, 249, 0.7)',
  },
});
