/*
 * Shows the viewer's account and lets them change it. The login, password and mobile number are
 * changed on pages of their own, while gender, birth date and search visibility are collected in
 * the page's state and sent together. The info method lays these choices over the account in the
 * login node; the view, the popups and submit all read the fields through it, so they agree on the
 * current values. A successful submit refreshes the user on the viewer's posts and goes back.
 */
import { StyleSheet, View } from 'react-native';
import { birthDateText, selectBirthDate } from '../auth/birthDate';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import type { PageComponent } from '../core/definePage';
import { showFailureAlert } from '../core/failureAlert';
import { nodeIndex } from '../core/nodeIndex';
import { toQueryError } from '../core/QueryError';
import { useNode } from '../core/useNode';
import { Form } from '../ui/form/Form';
import { LinkRow } from '../ui/form/LinkRow';
import { Section } from '../ui/form/Section';
import { SwitchRow } from '../ui/form/SwitchRow';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { SelectModal } from '../ui/popups/SelectModal';
import { table } from '../ui/styles/table';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { Gender } from '../util/apiTypes';
import { formatPhoneNumberWithCountryCallingCode } from '../util/phoneNumber';
import type { LoginUserRecord } from '../util/records';
import { EnterPasswordPage } from './EnterPasswordPage';
import { SetPasswordPage, UpdatePasswordPage } from './NewPasswordPages';
import { QuitReasonsPage } from './QuitReasonsPage';
import { submitOnce } from './submitOnce';
import { UpdateLoginPage } from './UpdateLoginPage';
import { UpdateMobileNumberPage } from './UpdateMobileNumberPage';

/** The fields that are sent with "완료". */
type Info = Pick<LoginUserRecord, 'gender' | 'birthDate' | 'blockExternalSearch'>;

interface State {
  /** The changes made on this page. */
  chosen: Partial<Info>;
  /**
   * Passed on to the form by the view. No method here sets it directly; submit hands the whole
   * node to submitOnce.
   */
  isSending: boolean;
}

/**
 * Supplies both the options of the popup and the label in the gender row, so 'other' reads "미입력"
 * (not entered) in both.
 */
const genders: { value: Gender; label: string }[] = [
  { value: 'female', label: '여성' },
  { value: 'male', label: '남성' },
  { value: 'other', label: '미입력' },
];

/**
 * The argument is the Korean name of what is to be changed: '휴대폰 번호' gives "휴대폰 번호 변경을 위해서는…".
 */
const askForFirstPassword = (change: string) =>
  showMessageAlert('', `${change} 변경을 위해서는 비밀번호를\n먼저 설정해 주세요!`);

export function makeEditUserInfoPage() {
  const { actions, login, me, modal, routes } = nodeIndex;
  const state: State = { chosen: {}, isSending: false };

  /** Changing the account requires the password, so ask for it first. */
  function openWithPassword(
    nextPage: PageComponent<{ password: string }>,
    openWithout: () => void,
  ) {
    // A missing user also takes the way without a password, since undefined is not 'set'.
    // Otherwise EnterPasswordPage receives the page to open next, whose props include the
    // password.
    if (login.state.user?.passwordStatus !== 'set') openWithout();
    else routes.rootRoute(EnterPasswordPage, 'PushFromRight', { nextPage });
  }

  return createNode({
    state,

    componentDidMount() {
      actions.log('page_loaded');
    },

    changeLogin() {
      actions.log('button_pressed:login');
      openWithPassword(UpdateLoginPage, () => askForFirstPassword('사용자 ID'));
    },
    changePassword() {
      actions.log('button_pressed:password');
      // An account without a password can set its first one here, whereas the login and mobile
      // number rows only show an alert asking for that.
      openWithPassword(UpdatePasswordPage, () =>
        routes.rootRoute(SetPasswordPage, 'PushFromRight', {}),
      );
    },
    changeMobileNumber() {
      actions.log('button_pressed:mobile_number');
      openWithPassword(UpdateMobileNumberPage, () => askForFirstPassword('휴대폰 번호'));
    },
    quit() {
      actions.log('button_pressed:quit');
      routes.rootRoute(QuitReasonsPage, 'PushFromRight', {});
    },

    /** The changes made here, merged into the current account, which a late response may still change. */
    info() {
      const user = login.state.user!; // only opens while logged in
      // Choices come last in the spread and win: with a female user and chosen { gender: 'male' },
      // the result is 'male' with the account's own birth date. An untouched field follows the
      // account.
      const { gender, birthDate, blockExternalSearch }: Info = { ...user, ...this.state.chosen };
      // A birth date held as a string is treated as not given, so the row stays empty and submit
      // asks for it.
      const date = typeof birthDate === 'string' ? null : birthDate;
      return { gender, birthDate: date, blockExternalSearch };
    },
    choose(choice: Partial<Info>) {
      // The earlier choices are spread in because chosen is replaced as a whole: choosing a gender
      // and then a birth date keeps both.
      this.setState({ chosen: { ...this.state.chosen, ...choice } });
    },
    selectGender() {
      actions.log('button_pressed:gender');
      modal.openModalWithComponent(SelectModal<Gender>, {
        title: '성별',
        selected: this.info().gender,
        options: genders,
        select: gender => this.choose({ gender }),
      });
    },
    selectBirthDate() {
      actions.log('button_pressed:birth_date');
      selectBirthDate(this.info().birthDate, birthDate => this.choose({ birthDate }));
    },
    allowSearch(value: boolean) {
      actions.log('switch_toggled:block_external_search', { value });
      // The switch says "allow" but the field says "block", so turning it on stores false. The
      // view inverts it again for display.
      this.choose({ blockExternalSearch: !value });
    },

    submit() {
      actions.log('button_pressed:done');
      const { gender, birthDate, blockExternalSearch } = this.info();
      // Without a birth date nothing is sent: the picker opens instead, and the user has to press
      // "완료" again after choosing.
      if (!birthDate) {
        this.selectBirthDate();
        return;
      }
      // The catch turns a rejected request into a value, so the callback below receives a failure
      // as its argument. It returns the function that ends the submission: the failure alert,
      // which leaves the page and its choices in place, or the way back.
      submitOnce(
        this,
        () => me.updateUserInfo(gender, birthDate, blockExternalSearch).catch(toQueryError),
        failure => {
          if (failure) return () => showFailureAlert(failure);
          // Runs only on success, before the page is left.
          me.updatePostsUser();
          return routes.rootBack;
        },
      );
    },
  });
}

/** The viewer's account. The upper rows open pages of their own; the other fields are sent with "완료". */
function EditUserInfoView({ page }: { page: ReturnType<typeof makeEditUserInfoPage> }) {
  // Both useNode calls stand before the early return, because React needs the same hooks in the
  // same order on each render.
  const { isSending } = useNode(page);
  const { actions, login, routes } = nodeIndex;
  const user = useNode(login, state => state.user);
  if (!user) return null; // a logout closes the page
  // Has to follow the null check, since info() reads login.state.user as present.
  const { gender, birthDate, blockExternalSearch } = page.info();
  return (
    <Form
      title="계정 정보 변경"
      onPressBack={() => actions.do(routes.rootBack, 'button_pressed:back')}
      submitButtonEnabled
      onPressSubmit={page.submit}
      isSending={isSending}
    >
      <Section>
        <LinkRow label="아이디" text={`@${user.login}`} onPress={page.changeLogin} />
        {user.passwordStatus === 'not_set' ? (
          <LinkRow label="비밀번호" text="설정안됨" isEmpty onPress={page.changePassword} />
        ) : (
          <LinkRow label="비밀번호" text="••••••••" onPress={page.changePassword} />
        )}
        <LinkRow
          label="휴대폰"
          text={formatPhoneNumberWithCountryCallingCode(user.countryCallingCode, user.mobileNumber)}
          onPress={page.changeMobileNumber}
        />
      </Section>
      <Section>
        <LinkRow
          label="성별"
          text={genders.find(({ value }) => value === gender)?.label}
          sign="navigation/more_down"
          onPress={page.selectGender}
        />
        <LinkRow
          label="생년월일"
          text={birthDate && birthDateText(birthDate)}
          sign="navigation/more_down"
          onPress={page.selectBirthDate}
        />
      </Section>
      <Section>
        <SwitchRow text="검색 엔진 허용" isOn={!blockExternalSearch} onChange={page.allowSearch} />
      </Section>
      <Section>
        <Touchable onPress={page.quit}>
          <View style={[table.rowContainer, styles.quit]}>
            <Text style={[table.plainText, styles.quitText]}>탈퇴하기</Text>
          </View>
        </Touchable>
      </Section>
    </Form>
  );
}

export const EditUserInfoPage = definePage(
  'EditUserInfoPage',
  makeEditUserInfoPage,
  EditUserInfoView,
);

const styles = StyleSheet.create({
  quit: { justifyContent: 'center' },
  quitText: { color: color.gray600 },
});
