/*
 * Draws the logo above a sign-up button and a log-in link. It keeps no state: both presses go
 * straight to the shared routes, and the component that renders it decides when it is shown.
 */
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { screen } from '../platform/screen';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Icon } from '../ui/Icon';
import { Logo } from '../ui/Logo';
import { hairline } from '../ui/measures';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';

/** The "me" tab while logged out, with buttons to sign up and log in. */
export function LoginHomeView() {
  // The handlers below wrap the route calls in arrow functions, so the press event is not passed
  // on as an argument.
  const { routes } = nodeIndex;
  return (
    <View style={styles.page}>
      <View style={styles.logo}>
        <Logo kind="tagline" height={88} />
      </View>
      <View style={styles.buttons}>
        <Touchable
          style={styles.signup}
          pressedStyle={styles.pressed}
          onPress={() => routes.showSignupPage()}
        >
          <Icon name="attribute/phone" size={17} color="#000000" />
          <Text style={styles.signupText}>전화번호로 회원가입</Text>
        </Touchable>
        <View style={styles.login}>
          <Text style={styles.question}>이미 가입 하셨나요?</Text>
          <Touchable
            hitSlop={10}
            pressedStyle={styles.pressed}
            onPress={() => routes.showLoginPage()}
          >
            <Text style={styles.loginText}>로그인</Text>
          </Touchable>
        </View>
      </View>
    </View>
  );
}

/**
 * The logo and the buttons both take flex 1 and so share the height equally. The logo's top
 * padding of 80 moves its centre down by 40 within its half. The sign-up button is centred and 50
 * narrower than the screen, which leaves 25 on each side: on a width of 375 it is 325 wide.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  logo: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingTop: 80 },
  buttons: { flex: 1, alignItems: 'center' },
  signup: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: screen.width - 50,
    height: 50,
    borderWidth: hairline,
    borderRadius: 10,
    borderColor: '#000000',
  },
  signupText: { ...fixFontWeight('400'), marginLeft: 16, fontSize: 16, color: color.gray900 },
  login: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 45 },
  question: { ...fixFontWeight('600'), fontSize: 14, color: color.gray900 },
  loginText: {
    ...fixFontWeight('700'),
    fontSize: 15,
    color: color.gray900,
    textDecorationLine: 'underline',
  },
  pressed: { opacity: 0.5 },
});
