import { StyleSheet } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { dismissKeyboard } from '../platform/keyboard';
import { Icon } from '../ui/Icon';
import { SelectModal } from '../ui/popups/SelectModal';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import type { Gender } from '../util/apiTypes';
import type { CalendarDate } from '../util/records';
import { birthDateText, selectBirthDate } from './birthDate';
import { FormHeader } from './FormHeader';
import { FormHeading } from './FormHeading';
import { FormPage } from './FormPage';
import { FormRow } from './FormRow';
import { ProfileSetupPage } from './ProfileSetupPage';
import type { ConfirmedPhone } from './SetNamePage';

/** A new user with the chosen id and nickname. */
export type NamedUser = ConfirmedPhone & { login: string; name: string };

const genders: { value: Gender; label: string }[] = [
  { value: 'female', label: '여성' },
  { value: 'male', label: '남성' },
  { value: 'other', label: '미선택' },
];

export function makeSetGenderAndBirthPage(user: NamedUser) {
  const { actions, modal, routes } = nodeIndex;
  const { formValues } = user;
  return createNode({
    state: { gender: formValues.gender, birthDate: formValues.birthDate },

    componentDidMount() {
      actions.log('page_loaded');
      dismissKeyboard();
    },
    componentWillUnmount() {
      formValues.gender = this.state.gender;
      formValues.birthDate = this.state.birthDate;
    },

    showSelectGender() {
      actions.log('select_modal_shown:gender');
      dismissKeyboard();
      modal.openModalWithComponent(SelectModal<Gender>, {
        title: '성별',
        options: genders,
        selected: this.state.gender ?? 'female',
        select: this.updateGender,
      });
    },
    updateGender(gender: Gender) {
      actions.log('selected:gender', { gender });
      this.setState({ gender });
    },

    showSelectBirthDate() {
      actions.log('select_modal_shown:birth_date');
      dismissKeyboard();
      selectBirthDate(this.state.birthDate, this.updateBirthDate);
    },
    updateBirthDate(birthDate: CalendarDate) {
      actions.log('selected:birth_date', { birth_date: birthDate });
      this.setState({ birthDate });
    },

    next() {
      const { gender, birthDate } = this.state;
      if (!gender || !birthDate) return;
      const props = { ...user, gender, birthDate };
      routes.rootRoute(ProfileSetupPage, 'PushFromRight', props);
    },
  });
}

/** Asks a new user for gender and birth date. */
function SetGenderAndBirthView({ page }: { page: ReturnType<typeof makeSetGenderAndBirthPage> }) {
  const { gender, birthDate } = useNode(page);
  const genderText = genders.find(({ value }) => value === gender)?.label;
  return (
    <FormPage
      header={<FormHeader onPressBack={nodeIndex.routes.rootBack} step={2} />}
      button="다음"
      enabled={gender !== null && birthDate !== null}
      onPress={page.next}
    >
      <FormHeading title="기본 정보를 입력하세요" text="수집된 정보는 콘텐츠 추천에 이용됩니다" />
      <FormRow label="성별" onPress={page.showSelectGender}>
        <Choice text={genderText} hint="성별을 선택하세요" />
      </FormRow>
      <FormRow label="생년월일" onPress={page.showSelectBirthDate}>
        <Choice text={birthDate && birthDateText(birthDate)} hint="생년월일을 선택하세요" />
      </FormRow>
    </FormPage>
  );
}

function Choice({ text, hint }: { text: string | null | undefined; hint: string }) {
  return (
    <>
      <Text numberOfLines={1} style={[styles.choice, !text && styles.hint]}>
        {text ?? hint}
      </Text>
      <Icon name="navigation/more_down" size={24} color={color.gray500} />
    </>
  );
}

export const SetGenderAndBirthPage = definePage(
  'SetGenderAndBirthPage',
  makeSetGenderAndBirthPage,
  SetGenderAndBirthView,
);

const styles = StyleSheet.create({
  choice: { ...typography.body, flex: 1 },
  hint: { color: color.gray600 },
});
