import { StyleSheet, Text, View } from 'react-native';
import { useNode } from '../core/useNode';
import { Icon } from '../ui/Icon';
import { PhoneNumberInput } from '../ui/PhoneNumberInput';
import { login } from '../ui/styles/login';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { MobileNumberForm } from './makeMobileNumberForm';

/** The country's calling code and the number behind it. */
export function MobileNumberFields({ page, hint }: { page: MobileNumberForm; hint: string }) {
  const countryCallingCode = useNode(page, state => state.countryCallingCode);
  return (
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
        onChangeText={page.updateMobileNumber}
        style={login.phoneNumberInput}
      />
    </View>
  );
}

const styles = StyleSheet.create({ pressed: { backgroundColor: color.gray300 } });
