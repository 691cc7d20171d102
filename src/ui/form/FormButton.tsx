import { StyleSheet, View } from 'react-native';
import type { IconName } from '../../img/icons';
import { Icon } from '../Icon';
import { buttonLarge } from '../styles/buttonLarge';
import { Text } from '../Text';
import { color } from '../theme';
import { Touchable } from '../Touchable';

interface Props {
  /** The text above the button, which says who it is for. */
  question?: string;
  text: string;
  icon?: IconName;
  /** The main action of the page, as a filled button. Others are outlined. */
  isMain?: boolean;
  /** The colour of an outlined button. */
  tint?: string;
  enabled?: boolean;
  onPress: () => void;
}

/** A button at the end of a form, for its main action or a link. */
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
