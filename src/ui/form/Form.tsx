import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { screen } from '../../platform/screen';
import type { LoadingStatus } from '../../util/errorTexts';
import { FieldsScrollView } from '../FieldsScrollView';
import { LoadingOrError } from '../LoadingOrError';
import { NavigationHeader } from '../navigation/NavigationHeader';
import { table } from '../styles/table';
import { size } from '../theme';
import { useKeyboardRise } from '../useKeyboardRise';
import { BusyOverlay } from './BusyOverlay';

type Props = ComponentProps<typeof NavigationHeader> & {
  /** For a form that first loads its values from the server. */
  loadingStatus?: LoadingStatus;
  errorMessage?: string;
  retry?: () => void;
  /**
   * The form has been submitted. Until the response arrives, users can only leave it,
   * because further changes would be lost.
   */
  isSending?: boolean;
  /** Space that stays visible below the focused field, in points. Only needed if it is more than usual. */
  roomBelow?: number;
  children: ReactNode;
};

/** The page of a form: a header and sections of rows. */
export function Form({
  loadingStatus = 'LOADED',
  errorMessage = '',
  retry,
  isSending = false,
  submitButtonEnabled = false,
  roomBelow,
  children,
  ...header
}: Props) {
  const { rise } = useKeyboardRise(0);
  const isLoaded = loadingStatus === 'LOADED';
  const isLoading = loadingStatus === 'LOADING';
  return (
    <View style={table.pageBackground}>
      <NavigationHeader
        {...header}
        submitButtonEnabled={submitButtonEnabled && isLoaded && !isSending}
      />
      <View style={[styles.body, { marginBottom: rise }]}>
        {isLoaded && (
          <FieldsScrollView
            aria-hidden={isSending}
            roomBelow={roomBelow}
            keyboardShouldPersistTaps="handled"
            keyboardDismissMode="interactive"
          >
            {children}
            <View style={styles.end} />
          </FieldsScrollView>
        )}
        {!isLoaded && !isLoading && (
          <LoadingOrError
            status={loadingStatus}
            errorMessage={errorMessage}
            retry={() => retry?.()}
          />
        )}
        {(isLoading || isSending) && <BusyOverlay />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  end: { height: size.cardVerticalPadding + screen.bottomBarHeight },
});
