/*
 * Styles the forms for signing up and logging in, with a guiding text above the input fields. The
 * margin around that text shrinks with the screen's height: a quarter of the card padding below
 * 600, half from 600 up to 700, and all of it from 700. It is exported so that other layouts can
 * keep the same spacing. The header copies the normal navigation bar and then sets its bottom
 * border to zero, so changes to that bar carry over here.
 */
import { StyleSheet } from 'react-native';
import { screen } from '../../platform/screen';
import { color, size, typography } from '../theme';
import { navigation } from './navigation';
import { table } from './table';

/**
 * The look shared by the calling code button, the phone number field and the signup input. It sets
 * no size, so each adds its own: the first two are both 50 high to line up in their row, while the
 * signup input grows with its padding.
 */
const inputBox = { borderRadius: size.buttonBorderRadius, backgroundColor: color.gray200 };

/** The space around the first text of a page. On a small phone the keyboard leaves no room for more. */
export const guideMargin =
  size.cardVerticalPadding / (screen.height < 600 ? 4 : screen.height < 700 ? 2 : 1);

/** Signup, login, and the account pages that ask for a number or a password. */
export const login = StyleSheet.create({
  navigationOuterContainer: { ...navigation.outerContainer, borderBottomWidth: 0 },
  signupStatusText: { ...typography.titlePrimary, color: color.gray600 },

  pageContainer: { flex: 1, paddingHorizontal: size.pageHorizontalPadding },
  guidingTextContainer: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: guideMargin,
    paddingHorizontal: size.pageHorizontalPadding,
  },
  guidingText: { ...typography.headingSecondary, textAlign: 'center' },
  additionalText: {
    ...table.sectionAdditionalText,
    marginVertical: size.componentVerticalPadding,
    paddingVertical: 0,
    textAlign: 'center',
  },

  phoneNumberInputOuterContainer: { flexDirection: 'row', alignItems: 'center' },
  countryCallingCodeTouchable: { ...inputBox, marginRight: size.componentHorizontalPadding },
  countryCallingCodeInnerContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-start',
    height: 50,
    paddingHorizontal: size.componentHorizontalPadding,
  },
  dropDownIcon: { width: 16, height: 16, marginLeft: 6, tintColor: color.gray500 },
  phoneNumberInput: {
    ...typography.body,
    ...inputBox,
    flex: 1,
    height: 50,
    paddingVertical: 0,
    paddingHorizontal: size.componentHorizontalPadding,
  },

  confirmationNumbersContainer: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-around',
  },

  inputLabelText: { ...typography.body, width: 80 },
  signupInput: {
    ...inputBox,
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: size.componentVerticalPadding,
    paddingHorizontal: size.componentHorizontalPadding,
  },

  validationText: {
    flex: 1,
    marginRight: size.componentHorizontalPadding,
    color: color.onDelete,
    textAlign: 'right',
  },
});
