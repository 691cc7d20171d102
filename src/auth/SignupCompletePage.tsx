import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { dismissKeyboard } from '../platform/keyboard';
import { screen } from '../platform/screen';
import { Button } from '../ui/Button';
import { Logo } from '../ui/Logo';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';

function makeSignupCompletePage() {
  const { actions, login, routes } = nodeIndex;
  return createNode({
    state: {},

    componentDidMount() {
      actions.log('page_loaded');
      dismissKeyboard();
    },
    backButtonPressed() {
      this.start();
      return true;
    },

    start() {
      actions.log('link_pressed:start_nuvik');
      routes.selectHome();
      login.checkLoginStatus();
    },
  });
}

/** Welcomes a new user. There is no way back, since the account exists. */
function SignupCompleteView({ page }: { page: ReturnType<typeof makeSignupCompletePage> }) {
  return (
    <View style={styles.page}>
      <View style={styles.middle}>
        <Logo kind="tagline" height={88} />
        <Text role="heading" style={styles.welcome}>
          누비코에 오신 것을 환영합니다!
        </Text>
        <View style={styles.spacer} />
      </View>
      <Button text="시작하기" enabled onPress={page.start} />
    </View>
  );
}

export const SignupCompletePage = definePage(
  'SignupCompletePage',
  makeSignupCompletePage,
  SignupCompleteView,
  { swipeBackDisabled: true },
);

const styles = StyleSheet.create({
  page: {
    flex: 1,
    paddingHorizontal: size.pageHorizontalPadding,
    paddingBottom: size.cardVerticalPadding + screen.bottomBarHeight,
    backgroundColor: color.background,
  },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  welcome: { ...typography.headingSecondary, marginTop: 20, color: color.gray700 },
  spacer: { height: 60 },
});
