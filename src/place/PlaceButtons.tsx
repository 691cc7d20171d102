import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import type { IconName } from '../img/icons';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Icon } from '../ui/Icon';
import { showMapApps } from '../ui/mapApps';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { callPlace, showBookings } from './calls';
import { wholePlace } from './makePlacePage';
import type { KnownPlace, PlacePageNode } from './makePlacePage';

interface Props {
  page: PlacePageNode;
  place: KnownPlace;
}

/** What people do with a place, each one tap away. What nobody can do yet is pale. */
export function PlaceButtons({ page, place }: Props) {
  const { actions } = nodeIndex;
  const isLoaded = useNode(page, state => state.place !== null);
  const [isPinning, setPinning] = useState(false);
  const keys = { ...page.keys, place_eid: place.eid };
  const whole = wholePlace(place);
  const press = (event: string, action: () => void) => () => actions.do(action, event, keys);
  const isBookable = place.bookingType === 'bookable' || place.bookingType === 'booking_only';

  function pin() {
    setPinning(true);
    void page.pin(place.eid).finally(() => setPinning(false));
  }
  return (
    <View style={styles.row}>
      {place.userPin ? (
        <ActionButton
          key="unpin"
          label="핀했어요"
          icon="action/pin_filled"
          isOn
          press={press('button:unpin', page.confirmUnpin)}
        />
      ) : (
        <ActionButton
          key="pin"
          label="핀하기"
          icon="action/pin"
          press={isPinning ? null : press('button:pin', pin)}
        />
      )}
      <ActionButton
        label="리뷰쓰기"
        icon="action/write"
        press={isLoaded ? press('button:write_review', page.showWritePage) : null}
      />
      {isBookable ? (
        <ActionButton
          label="예약·전화"
          icon="action/call"
          press={whole && press('button:booking_call', () => showBookings(whole, keys))}
        />
      ) : (
        <ActionButton
          label="전화걸기"
          icon="action/call"
          press={whole?.phoneNumber ? press('button:call', () => void callPlace(whole)) : null}
        />
      )}
      <ActionButton
        label="길찾기"
        icon="action/direction"
        press={whole && press('button:direction', () => showMapApps(whole))}
      />
    </View>
  );
}

interface ActionButtonProps {
  label: string;
  icon: IconName;
  isOn?: boolean;
  /** Null while there is nothing to do. */
  press: (() => void) | null;
}

export function ActionButton({ label, icon, isOn = false, press }: ActionButtonProps) {
  const tint = !press ? color.gray400 : isOn ? color.orange600 : color.gray800;
  return (
    <Touchable style={styles.button} disabled={!press} onPress={press}>
      <Icon name={icon} size={24} color={tint} />
      <Text allowFontScaling={false} numberOfLines={1} style={[styles.label, { color: tint }]}>
        {label}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingVertical: 4 },
  button: { flex: 1, alignItems: 'center', gap: 4, paddingVertical: 8 },
  label: { ...typography.bodyTertiary, ...fixFontWeight('500') },
});
