import { StyleSheet, View } from 'react-native';
import type { IconName } from '../../img/icons';
import { Icon } from '../Icon';
import { buttonLarge } from '../styles/buttonLarge';
import { Text } from '../Text';
import { color } from '../theme';
import { Touchable } from '../Touchable';

interface Props {
  /** Stands above: for whom the button is. */
  question?: string;
  text: string;
  icon?: IconName;
  /** What the page is there for. Others are outlined. */
  isMain?: boolean;
  /** Of an outlined one. */
  tint?: string;
  enabled?: boolean;
  onPress: () => void;
}

/** Ends a form: leads on, or does what the form is there for. */
export function FormButton(props: Props) {
  const { question, text, icon, isMain = false, enabled = true, onPress } = props;
  const { tint = color.orange500 } = props;
  const textColor = isMain ? color.background : tint;
  return (
    <View style={buttonLarge.outerContainer}>
      {question !== undefined && (
        <Text style={[buttonLarge.additionalText, styles.question]}>{question}</Text>
      )}
      <Touchable
        aria-disabled={!enabled}
        style={[
          buttonLarge.touchableHighlight,
          { borderColor: tint },
          isMain && styles.main,
          !enabled && styles.pale,
        ]}
        onPress={enabled ? () => onPress() : undefined}
      >
        <View style={buttonLarge.innerContainer}>
          {icon && <Icon name={icon} size={20} color={textColor} style={styles.icon} />}
          <Text style={[buttonLarge.text, { color: textColor }]} allowFontScaling={false}>
            {text}
          </Text>
        </View>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  question: { color: color.gray700 },
  main: { backgroundColor: color.orange500 },
  pale: { borderColor: color.orange300, backgroundColor: color.orange300 },
  icon: { marginRight: 8 },
});
