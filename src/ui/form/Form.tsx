import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { screen } from '../../platform/screen';
import type { LoadingStatus } from '../../util/errorTexts';
import { ErrorViewHome } from '../ErrorViewHome';
import { FieldsScrollView } from '../FieldsScrollView';
import { NavigationHeader } from '../navigation/NavigationHeader';
import { table } from '../styles/table';
import { color, size } from '../theme';
import { useKeyboardRise } from '../useKeyboardRise';
import { Veil } from './Veil';

type Props = ComponentProps<typeof NavigationHeader> & {
  /** For a form that begins with what the server has. */
  loadingStatus?: LoadingStatus;
  errorMessage?: string;
  retry?: () => void;
  /** Until the server has answered, the form can only be left: it would lose what changes now. */
  isSending?: boolean;
  /** How much under the field in use shows with it, where that is more than usual (points). */
  roomBelow?: number;
  children: ReactNode;
};

/** A page on which people tell the service something: its header, and sections of rows. */
export function Form(props: Props) {
  const { loadingStatus = 'LOADED', errorMessage = '', retry, isSending = false } = props;
  const { children, ...header } = props;
  const { rise } = useKeyboardRise(0);
  const isLoaded = loadingStatus === 'LOADED';
  const hasFailed = !isLoaded && loadingStatus !== 'LOADING';
  return (
    <View style={table.pageBackground}>
      <NavigationHeader
        {...header}
        submitButtonEnabled={header.submitButtonEnabled === true && isLoaded && !isSending}
      />
      <View style={[styles.body, { marginBottom: rise }]}>
        {isLoaded && (
          <FieldsScrollView
            aria-hidden={isSending}
            roomBelow={props.roomBelow}
            keyboardShouldPersistTaps="handled"
            keyboardDismissMode="interactive"
          >
            {children}
            <View style={styles.end} />
          </FieldsScrollView>
        )}
        {hasFailed && (
          <View style={styles.failure}>
            <ErrorViewHome
              errorType={loadingStatus}
              errorMessage={errorMessage}
              retry={() => retry?.()}
            />
          </View>
        )}
        {(isSending || loadingStatus === 'LOADING') && <Veil />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  end: { height: size.cardVerticalPadding + screen.bottomBarHeight },
  failure: { flex: 1, backgroundColor: color.background },
});
