import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNode } from '../core/useNode';
import { Icon } from '../ui/Icon';
import { PhoneNumberInput } from '../ui/PhoneNumberInput';
import { login } from '../ui/styles/login';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { FormPage } from './FormPage';
import type { MobileNumberForm } from './makeMobileNumberForm';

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
