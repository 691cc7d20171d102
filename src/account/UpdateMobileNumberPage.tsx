/*
 * Asks for a new mobile number and requests a confirmation number for it. The form and its view
 * are shared with the auth code, and this code adds the request, the texts and the way out. The
 * current password goes along with the request and is then passed on with the phone, because the
 * change is completed on the confirmation page.
 */
import { View } from 'react-native';
import { makeMobileNumberForm, MobileNumberView } from '../auth/MobileNumberForm';
import type { MobileNumberForm } from '../auth/MobileNumberForm';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import { login } from '../ui/styles/login';
import { Text } from '../ui/Text';
import { mobileNumberTexts, UpdateMobileNumberConfirmationPage } from './ConfirmationPages';
import { showStatusAlert } from './showStatusAlert';

interface Props {
  /** The current password. */
  password: string;
}

/** This page and the password page below it. */
const PAGES = 2;

export function makeUpdateMobileNumberPage({ password }: Props) {
  const { actions, me, routes } = nodeIndex;
  // The callback does the request and the logging, then returns the visible outcome as a function
  // for the form to run. The second argument is the country code of the user at creation, or
  // undefined if nobody is logged in.
  return makeMobileNumberForm(async phone => {
    const { countryCallingCode, mobileNumber } = phone;
    const eventParams = { country_calling_code: countryCallingCode, mobile_number: mobileNumber };
    const status = await me.sendUpdateMobileNumberConfirmationNumber(
      countryCallingCode,
      mobileNumber,
      password,
    );
    if (status === 'OK') {
      actions.log('submit_new_mobile_number:succeeded', eventParams);
      // The phone is passed on whole, so the next page gets the same number that the request was
      // made for.
      const props = { ...phone, password };
      return () => routes.rootRoute(UpdateMobileNumberConfirmationPage, 'PushFromRight', props);
    }
    actions.log('submit_new_mobile_number:failed', { error: status, ...eventParams });
    return () => showStatusAlert(status, mobileNumberTexts[status]);
  }, nodeIndex.login.state.user?.countryCallingCode);
}

/** Changes the mobile number of the account. */
function UpdateMobileNumberView({ page }: { page: MobileNumberForm }) {
  const { actions, routes } = nodeIndex;
  return (
    <MobileNumberView
      page={page}
      header={
        <NavigationHeader
          title="휴대폰 번호 변경"
          onPressCancel={() => actions.do(() => routes.rootBack(PAGES), 'button_pressed:back')}
        />
      }
      hint="전화번호를 입력하세요."
      onPressNext={() => actions.do(page.submitPhoneNumber, 'button_pressed:next')}
      withoutHyphens
    >
      <View style={login.guidingTextContainer}>
        <Text style={login.guidingText}>변경할 휴대폰 번호를 입력하세요.</Text>
      </View>
    </MobileNumberView>
  );
}

export const UpdateMobileNumberPage = definePage(
  'UpdateMobileNumberPage',
  makeUpdateMobileNumberPage,
  UpdateMobileNumberView,
);
