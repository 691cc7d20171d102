/*
 * Changes the user id, using the password that was entered on the page before. Two nodes work
 * together: the id input holds the text and its validation result, and the page node holds the
 * progress of the submission. The id input asks the page whether it may still validate, and the
 * page reads the id from it on submit. Success updates the viewer and, once the alert is closed,
 * leaves both pages, while an error keeps them open for another try.
 */
import { StyleSheet } from 'react-native';
import { IdStatusIcon, idFieldProps, makeIdInput } from '../auth/IdInput';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { isOnTop } from '../shell/routes/isOnTop';
import { leaveForm } from '../shell/sendForm';
import { FieldRow } from '../ui/form/FieldRow';
import { Form } from '../ui/form/Form';
import { Section } from '../ui/form/Section';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { submitOnce } from './submitOnce';
import { updateViewer } from './updateViewer';
import { showStatusAlert } from './showStatusAlert';

interface Props {
  /** The current password. */
  password: string;
}

/** This page and the password page below it. */
const PAGES = 2;

/**
 * A status that is not listed gives undefined, and the alert then shows its general error text.
 */
const texts: Record<string, string> = {
  OK: '사용자 ID가 변경됐습니다.',
  SAME_AS_OLD_LOGIN: '이전과 동일한 사용자 ID입니다.',
  NOT_VALID_LOGIN: '사용할 수 없는 사용자 ID입니다.',
  NOT_VALID_PASSWORD: '비밀번호가 일치하지 않습니다.',
};

export function makeUpdateLoginPage({ password }: Props) {
  const { actions, me, routes } = nodeIndex;
  // Stops validating after "완료": once the id belongs to the user, the server reports it as taken.
  const isTyping = (): boolean => !page.state.isSending && !page.state.submited && isOnTop(page);
  // The two nodes refer to each other. This works because isTyping reads `page` when it is called,
  // not when it is created: a call before the assignment below would throw.
  const id = makeIdInput(isTyping);
  const page = createNode({
    state: { isSending: false, submited: false },
    id,

    componentDidMount() {
      actions.log('page_loaded');
    },
    componentWillUnmount() {
      id.stop();
    },

    cancel() {
      // Skips the password page, so cancelling leads back to where the change was started.
      actions.do(() => routes.rootBack(PAGES), 'button_pressed:back');
    },
    submit() {
      actions.log('button_pressed:confirm');
      const { login, loginInputStatus } = id.state;
      // Refuses each status but 'valid', including an id that has not been validated yet.
      if (loginInputStatus !== 'valid') {
        showMessageAlert('', '올바르지 않은 사용자 ID입니다.');
        return;
      }
      submitOnce(
        this,
        () => me.updateLogin(login, password),
        status => {
          const text = texts[status];
          if (status !== 'OK') return () => showStatusAlert(status, text);
          // This and the next step do not wait for the alert, so they also happen if the user has
          // left the page meanwhile.
          updateViewer({ login });
          // Keeps isTyping false after isSending has been reset. Otherwise a validation while the
          // alert is open could mark the user's own new id as taken.
          this.setState({ submited: true });
          return () => showStatusAlert(status, text, () => leaveForm(this, PAGES));
        },
      );
    },
  });
  return page;
}

/** Changes the user id, which is validated while typing. */
function UpdateLoginView({ page }: { page: ReturnType<typeof makeUpdateLoginPage> }) {
  const { login, loginInputStatus, errorMessage } = useNode(page.id);
  const isSending = useNode(page, state => state.isSending);
  return (
    <Form
      title="아이디 변경"
      onPressCancel={page.cancel}
      submitButtonEnabled={loginInputStatus === 'valid'}
      onPressSubmit={page.submit}
      isSending={isSending}
    >
      <Section question={"3~20자의 영문 대소문자 알파벳,\n숫자, '_' 를 사용할 수 있습니다."}>
        <FieldRow
          placeholder="새 아이디"
          value={login}
          {...idFieldProps}
          onChangeText={page.id.updateLogin}
          onBlur={() => void page.id.validateLogin()}
          clearButtonMode="never"
          returnKeyType="done"
          enablesReturnKeyAutomatically
          mark={<IdStatusIcon id={page.id} />}
        />
      </Section>
      <Text role="alert" style={styles.error}>
        {errorMessage}
      </Text>
    </Form>
  );
}

export const UpdateLoginPage = definePage('UpdateLoginPage', makeUpdateLoginPage, UpdateLoginView);

const styles = StyleSheet.create({
  error: {
    ...typography.bodySecondary,
    marginTop: 8,
    marginHorizontal: size.pageHorizontalPadding,
    color: color.onDelete,
    textAlign: 'right',
  },
});
