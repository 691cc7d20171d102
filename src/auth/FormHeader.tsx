import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { Icon } from '../ui/Icon';
import { Logo } from '../ui/Logo';
import { login } from '../ui/styles/login';
import { navigation } from '../ui/styles/navigation';
import { Text } from '../ui/Text';
import { color, size } from '../ui/theme';
import { Touchable } from '../ui/Touchable';

interface Props {
  onPressBack?: (() => void) | undefined;
  /** The current one of the last three steps of the signup. */
  step?: 1 | 2 | 3 | undefined;
}

/** A header with the logo in the middle, between the back button and the step. */
export function FormHeader({ onPressBack, step }: Props) {
  return (
    <View style={[login.navigationOuterContainer, styles.header]}>
      <View style={styles.left}>
        {onPressBack && (
          <Touchable
            aria-label="뒤로"
            style={navigation.backButton}
            pressedStyle={styles.pressed}
            hitSlop={8}
            onPress={event => nodeIndex.actions.do(onPressBack, 'button_pressed:back', { event })}
          >
            <Icon name="navigation/back" size={24} color={color.gray500} />
          </Touchable>
        )}
      </View>
      <Logo kind="word" height={36} />
      <View style={styles.right}>
        {step !== undefined && (
          <Text style={[login.signupStatusText, styles.step]}>{`${step}\u2009/\u200A3`}</Text>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // The shadow fades out the content that scrolls below the header.
  header: { zIndex: 1, boxShadow: `0 6px 8px ${color.background}` },
  left: { flex: 1, alignItems: 'flex-start' },
  right: { flex: 1, alignItems: 'flex-end' },
  // A padding of the right side would shift the logo from the middle.
  step: { marginRight: size.pageHorizontalPadding },
  pressed: { backgroundColor: color.gray200 },
});
