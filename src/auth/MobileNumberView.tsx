import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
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
  /** Stands in the empty field. */
  hint: string;
  /** What follows "다음". */
  next: () => unknown;
  /** A tap beside the fields leaves the keyboard open. */
  keepsKeyboard?: boolean;
  /** What the number is for. */
  children: ReactNode;
}

/** The country's calling code and the number behind it. */
export function MobileNumberView({ page, hint, next, keepsKeyboard = false, children }: Props) {
  const { countryCallingCode, mobileNumber, buttonPressed } = useNode(page);
  const press = () =>
    nodeIndex.actions.do(next, 'button_pressed:next', {
      country_calling_code: countryCallingCode,
      phone_number: mobileNumber,
    });
  return (
    <FormPage
      onPressBack={nodeIndex.routes.rootBack}
      button="다음"
      enabled={mobileNumber !== ''}
      busy={buttonPressed}
      onPress={press}
      keepsKeyboard={keepsKeyboard}
    >
      {children}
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
          placeholder={hint}
          countryNid={countryCallingCode === '82' ? 'korea' : null}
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
