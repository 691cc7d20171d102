import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { dismissKeyboard } from '../platform/keyboard';
import { isOnTop } from '../shell/routes/isOnTop';
import { whenRootIdle } from '../shell/routes/stacks';
import { Icon } from '../ui/Icon';
import { PhoneNumberInput } from '../ui/PhoneNumberInput';
import { SelectModal } from '../ui/popups/SelectModal';
import { login } from '../ui/styles/login';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { countryCallingCodeNamePairsForSignupSupportedCountries as countries } from '../util/countryMappings';
import { readMobileNumber } from '../util/phoneNumber';
import type { MobileNumber } from './authQueries';
import { FormPage } from './FormPage';

const countryOptions = () =>
  countries.map(([callingCode, name]) => ({
    value: callingCode,
    label: `${name} (+${callingCode})`,
  }));

/**
 * The common part of all pages that ask for a mobile number. `requestNumber` requests the SMS, and resolves with a
 * function that opens the next page or shows the error.
 */
export function makeMobileNumberForm(
  requestNumber: (phone: MobileNumber) => Promise<() => void>,
  firstCallingCode = nodeIndex.device.state.countryCallingCode,
) {
  const { actions, modal } = nodeIndex;

  return createNode({
    state: {
      countryCallingCode: firstCallingCode ?? '82',
      mobileNumber: '',
      buttonPressed: false,
    },

    componentDidMount() {
      actions.log('page_loaded');
    },

    updateCountryCallingCode(countryCallingCode: string) {
      this.setState(readMobileNumber(this.state.mobileNumber, countryCallingCode));
    },
    updateMobileNumber(text: string) {
      this.setState(readMobileNumber(text, this.state.countryCallingCode));
    },
    selectCountry() {
      dismissKeyboard();
      modal.openModalWithComponent(SelectModal<string>, {
        title: '국가번호',
        selected: this.state.countryCallingCode,
        options: countryOptions(),
        select: this.updateCountryCallingCode,
      });
    },

    async submitPhoneNumber(): Promise<void> {
      const { countryCallingCode, mobileNumber, buttonPressed } = this.state;
      if (buttonPressed || !isOnTop(this)) return;
      this.setState({ buttonPressed: true });
      dismissKeyboard();
      const showResult = await requestNumber({ countryCallingCode, mobileNumber });
      // The user may be swiping back, and may cancel that.
      whenRootIdle(() => {
        if (isOnTop(this)) showResult();
        this.setState({ buttonPressed: false });
      });
    },
  });
}

export type MobileNumberForm = ReturnType<typeof makeMobileNumberForm>;

interface Props {
  page: MobileNumberForm;
  header: ReactNode;
  /** The placeholder of the number. */
  hint: string;
  onPressNext: () => void;
  withoutHyphens?: boolean;
  /** Keeps the keyboard open after a tap outside the fields. */
  keepsKeyboard?: boolean;
  /** Explains what the number is for. */
  children: ReactNode;
}

/** Fields for the country calling code and the mobile number. */
export function MobileNumberView(props: Props) {
  const { page, header, hint, onPressNext, withoutHyphens, keepsKeyboard = false } = props;
  const { countryCallingCode, mobileNumber, buttonPressed } = useNode(page);
  return (
    <FormPage
      header={header}
      button="다음"
      enabled={mobileNumber !== ''}
      isBusy={buttonPressed}
      onPress={onPressNext}
      keepsKeyboard={keepsKeyboard}
    >
      {props.children}
      <View style={login.phoneNumberInputOuterContainer}>
        <Touchable
          aria-label={`국가번호 +${countryCallingCode}`}
          style={login.countryCallingCodeTouchable}
          pressedStyle={styles.pressed}
          onPress={page.selectCountry}
        >
          <View style={login.countryCallingCodeInnerContainer}>
            <Text style={typography.body}>+{countryCallingCode}</Text>
            <Icon name="navigation/more_down" style={login.dropDownIcon} />
          </View>
        </Touchable>
        <PhoneNumberInput
          isOwn
          placeholder={hint}
          countryNid={countryCallingCode === '82' && !withoutHyphens ? 'korea' : null}
          autoFocus
          defaultValue={mobileNumber}
          onChangeText={page.updateMobileNumber}
          style={login.phoneNumberInput}
        />
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({ pressed: { backgroundColor: color.gray300 } });
