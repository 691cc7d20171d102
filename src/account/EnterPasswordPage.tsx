/*
 * Asks for the current password, has the server check it, and hands it on to the page that makes
 * the actual change. The factory builds a node that holds the typed text. The view reads it
 * through useNode and calls the node's methods. Both requests go through submitOnce, whose
 * callback handles the status and returns a function with the visible outcome, a new page or an
 * alert. A user who forgot the password branches off through an alert to a confirmation number and
 * the reset page.
 */
import { StyleSheet } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import type { PageComponent } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { showAlert } from '../platform/alert';
import { FieldRow } from '../ui/form/FieldRow';
import { Form } from '../ui/form/Form';
import { Section } from '../ui/form/Section';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { PasswordResetConfirmationNumberPage } from './ConfirmationPages';
import { showStatusAlert } from './showStatusAlert';
import { submitOnce } from './submitOnce';

interface Props {
  /** Opened after the password was confirmed. Gets the password, to send it along with the change. */
  nextPage: PageComponent<{ password: string }>;
}

export function makeEnterPasswordPage({ nextPage }: Props) {
  const { actions, me, routes } = nodeIndex;
  return createNode({
    state: { password: '', isSending: false },

    componentDidMount() {
      actions.log('page_loaded');
    },
    updatePassword(password: string) {
      this.setState({ password });
    },

    // The password is read once, before the request. The closure therefore passes on exactly the
    // text that the server has checked, even if the field is edited while the response is pending.
    submit() {
      const { password } = this.state;
      submitOnce(
        this,
        () => me.checkPassword(password),
        status => {
          if (status === 'OK') {
            actions.log('submit_password:success');
            // Opening the page is returned rather than done here, so that a response arriving
            // after the user has left this page does not navigate.
            return () => routes.rootRoute(nextPage, 'PushFromRight', { password });
          }
          actions.log('submit_password:error', { status });
          const isWrong = status === 'WRONG_PASSWORD';
          // Just a wrong password has a text of its own. For another status, such as LOCKED, the
          // undefined text makes the alert fall back to its general error message.
          return () =>
            showStatusAlert(status, isWrong ? '비밀번호가 일치하지 않습니다.' : undefined);
        },
      );
    },

    // Sends nothing by itself: the number is requested when the second button is pressed. The
    // method is handed over detached from the node, so it relies on createNode to keep `this`.
    offerReset() {
      const question = '휴대폰 인증을 통해 비밀번호를\n재설정할 수 있습니다.';
      const buttons = [
        { text: '취소', style: 'cancel' as const },
        { text: '비밀번호 재설정', onPress: this.sendNumber },
      ];
      showAlert('', question, buttons, { cancelable: true });
    },
    sendNumber() {
      submitOnce(this, me.sendPasswordResetConfirmationNumber, status =>
        status === 'OK'
          ? () => routes.rootRoute(PasswordResetConfirmationNumberPage, 'PushFromRight', {})
          : () => showStatusAlert(status),
      );
    },
  });
}

/** Asks for the password before a change, in case somebody else is using the phone. */
function EnterPasswordView({ page }: { page: ReturnType<typeof makeEnterPasswordPage> }) {
  const { password, isSending } = useNode(page);
  const { actions, routes } = nodeIndex;
  return (
    <Form
      title="비밀번호 확인"
      onPressBack={() => actions.do(routes.rootBack, 'button_pressed:back')}
      submitText="다음"
      submitButtonEnabled={password !== ''}
      onPressSubmitText={page.submit}
      isSending={isSending}
    >
      <Section question="보안을 위해 비밀번호를 입력해 주세요">
        <FieldRow
          icon="attribute/lock"
          placeholder="비밀번호"
          value={password}
          onChangeText={page.updatePassword}
          secureTextEntry
          autoFocus
          autoCapitalize="none"
          autoComplete="current-password"
          clearButtonMode="always"
          returnKeyType="done"
          enablesReturnKeyAutomatically
        />
      </Section>
      <Touchable style={styles.forgotten} hitSlop={12} onPress={page.offerReset}>
        <Text style={styles.forgottenText}>비밀번호를 잊으셨나요?</Text>
      </Touchable>
    </Form>
  );
}

export const EnterPasswordPage = definePage(
  'EnterPasswordPage',
  makeEnterPasswordPage,
  EnterPasswordView,
);

const styles = StyleSheet.create({
  forgotten: { alignSelf: 'center', marginTop: size.cardVerticalPadding },
  forgottenText: {
    ...typography.body,
    color: color.orange550,
    textDecorationLine: 'underline',
  },
});
