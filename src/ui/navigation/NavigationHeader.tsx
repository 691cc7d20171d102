import { useState } from 'react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LayoutChangeEvent, StyleProp, ViewStyle } from 'react-native';
import type { IconName } from '../../img/icons';
import { os } from '../../platform/os';
import { fixFontWeight } from '../fixFontWeight';
import { Icon } from '../Icon';
import { MiniButton } from '../MiniButton';
import { navigation } from '../styles/navigation';
import { Text } from '../Text';
import { color } from '../theme';
import { Touchable } from '../Touchable';

type Press = (() => void) | undefined;

type Props = {
  title?: string | undefined;
  isTitleDropDown?: boolean | undefined;
  onPressTitle?: Press;

  // The left button: the first of these that is set.
  onPressBack?: Press;
  onPressClose?: Press;
  onPressCancel?: Press;

  // The right button: the first of these that is set.
  onPressMore?: Press;
  onPressShare?: Press;
  onPressSubmit?: Press;
  onPressSubmitText?: Press;

  /** A custom element instead of the right button. */
  rightButton?: ReactNode;

  submitText?: string | undefined;
  submitButtonEnabled?: boolean | undefined;
  style?: StyleProp<ViewStyle>;
};

/** The bar at the top of a page: a centred title between a left and a right button. */
export function NavigationHeader(props: Props) {
  const { title = '', isTitleDropDown, onPressTitle, style } = props;
  const [leftWidth, setLeftWidth] = useState(24);
  const [rightWidth, setRightWidth] = useState(24);

  return (
    <View style={[navigation.outerContainer, style, styles.bar]}>
      <View onLayout={measureWidth(setLeftWidth)}>{leftButton(props)}</View>
      {/* A spacer on the narrower side keeps the title centred. */}
      {rightWidth > leftWidth && <View style={{ width: rightWidth - leftWidth }} />}
      <Touchable
        style={[navigation.title, styles.titleArea]}
        pressedStyle={null}
        hitSlop={{ top: 8, bottom: 8 }}
        // Without `onPressTitle`, screen readers read a heading instead of a button that does nothing.
        {...(!onPressTitle && { role: 'none', accessible: false, disabled: true })}
        onPress={() => onPressTitle?.()}
      >
        <Text
          role="heading"
          style={[navigation.titleText, styles.title]}
          numberOfLines={1}
          allowFontScaling={false}
        >
          {title}
        </Text>
        {isTitleDropDown && (
          <Icon name="navigation/more_down_small" size={18} color={color.gray900} />
        )}
      </Touchable>
      {leftWidth > rightWidth && <View style={{ width: leftWidth - rightWidth }} />}
      <View onLayout={measureWidth(setRightWidth)}>{props.rightButton ?? rightButton(props)}</View>
    </View>
  );
}

function measureWidth(setWidth: (width: number) => void) {
  return (event: LayoutChangeEvent) => setWidth(event.nativeEvent.layout.width);
}

function leftButton({ onPressBack, onPressClose, onPressCancel }: Props) {
  const style = navigation.backButton;
  if (onPressBack) return iconButton(style, 'navigation/back', '뒤로', onPressBack);
  if (onPressClose) return iconButton(style, 'navigation/close', '닫기', onPressClose);
  if (onPressCancel) {
    const text = headerText('취소', { color: color.gray700 });
    return headerButton(navigation.leftTextButton, onPressCancel, text);
  }
  return buttonPlaceholder(style);
}

function rightButton(props: Props) {
  const { onPressMore, onPressShare, onPressSubmit, onPressSubmitText } = props;
  const { submitText = '', submitButtonEnabled } = props;
  const style = navigation.optionalButton;
  if (onPressMore) return iconButton(style, 'navigation/more_horizontal', '더보기', onPressMore);
  if (onPressShare) return iconButton(style, `action/share_${os}`, '공유', onPressShare);
  if (onPressSubmit) {
    return (
      <MiniButton
        title="완료"
        style={navigation.miniButton}
        active={submitButtonEnabled}
        onPress={onPressSubmit}
      />
    );
  }
  if (onPressSubmitText && submitButtonEnabled) {
    const text = headerText(submitText, styles.submitText);
    return headerButton(navigation.rightTextButton, onPressSubmitText, text);
  }
  if (onPressSubmitText) {
    return (
      <View accessible role="button" aria-disabled style={navigation.rightTextButton}>
        {headerText(submitText, [styles.submitText, { color: color.gray500 }])}
      </View>
    );
  }
  return buttonPlaceholder(style);
}

function iconButton(style: ViewStyle, name: IconName, label: string, onPress: () => void) {
  const icon = <Icon name={name} size={24} color={color.gray500} />;
  return headerButton(style, onPress, icon, label);
}

function headerButton(style: ViewStyle, onPress: () => void, content: ReactNode, label?: string) {
  return (
    <Touchable
      aria-label={label}
      style={style}
      pressedStyle={styles.pressed}
      hitSlop={8}
      onPress={() => onPress()}
    >
      {content}
    </Touchable>
  );
}

function headerText(text: string, style: StyleProp<object>) {
  return (
    <Text style={[navigation.buttonText, style]} allowFontScaling={false}>
      {text}
    </Text>
  );
}

function buttonPlaceholder(style: ViewStyle) {
  return (
    <View style={style}>
      <View style={styles.blank} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { zIndex: 1 },
  titleArea: { flexDirection: 'row', marginHorizontal: 4 },
  title: { flexShrink: 1 },
  pressed: { backgroundColor: color.gray100 },
  submitText: { ...fixFontWeight('700'), color: color.orange500 },
  blank: { width: 24, height: 24 },
});
