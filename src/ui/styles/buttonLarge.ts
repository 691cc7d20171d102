import { StyleSheet } from 'react-native';
import { color, size, typography } from '../theme';

/** A full-width button. Each page adds the colours of its action. */
export const buttonLarge = StyleSheet.create({
  outerContainer: {
    paddingVertical: size.cardVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
  },
  touchableHighlight: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: size.buttonBorderRadius,
    borderWidth: 1,
    backgroundColor: color.background,
  },
  innerContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: size.componentVerticalPadding + 3,
    backgroundColor: 'transparent',
  },
  text: typography.titleSecondary,
  additionalText: {
    ...typography.titleSecondary,
    paddingBottom: size.componentVerticalPadding,
    textAlign: 'center',
  },
});
