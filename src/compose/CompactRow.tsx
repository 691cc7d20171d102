import { StyleSheet, View } from 'react-native';
import type { IconName } from '../img/icons';
import { StatusNote } from '../place/StatusNote';
import { Icon } from '../ui/Icon';
import { autoCompleteSearchItem as shared } from '../ui/styles/autoCompleteSearchItem';
import { Text } from '../ui/Text';
import { color, size } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { PlaceStatus } from '../util/apiTypes';

interface Props {
  icon: IconName;
  name: string;
  /** Shown if the place is not open for business. */
  status?: PlaceStatus;
  detail: string;
  /** The icon of a pinned place or saved item. */
  mark?: IconName | undefined;
  /** Shown at the right end, as is `distance`. */
  type?: string;
  distance?: string;
  onPress: () => void;
  showMap?: () => void;
}

/** A two-line row for choosing a place or item. */
export function CompactRow(props: Props) {
  const { icon, name, status, detail, mark, type, distance, onPress, showMap } = props;
  return (
    <View style={shared.container}>
      <Touchable style={shared.innerContainer} onPress={onPress}>
        <Icon name={icon} size={20} color={color.gray600} style={styles.icon} />
        <View style={shared.textContainer}>
          <View style={shared.nameAndPinContainer}>
            <Text numberOfLines={1} style={shared.name}>
              {name}
            </Text>
            {status && <StatusNote status={status} style={shared.name} />}
            {mark && <Icon name={mark} size={16} color={color.orange500} style={styles.mark} />}
          </View>
          <Text numberOfLines={1} style={shared.address}>
            {detail}
          </Text>
        </View>
        {type !== undefined && (
          <Text numberOfLines={1} style={[shared.type, styles.type]}>
            {type}
          </Text>
        )}
      </Touchable>
      {showMap && (
        <View style={shared.subInfoContainer}>
          <MapButton onPress={showMap} />
          {distance !== undefined && <Text style={shared.distance}>{distance}</Text>}
        </View>
      )}
    </View>
  );
}

/** Opens a map with the place before it is chosen. */
export const MapButton = ({ onPress }: { onPress: () => void }) => (
  <Touchable style={shared.capsuleButtonContainer} hitSlop={8} onPress={onPress}>
    <Text allowFontScaling={false} style={shared.capsuleButtonText}>
      지도보기
    </Text>
  </Touchable>
);

const styles = StyleSheet.create({
  icon: { marginRight: 12 },
  mark: { marginLeft: 4 },
  type: { alignSelf: 'flex-start', maxWidth: 100, marginRight: size.pageHorizontalPadding },
});
