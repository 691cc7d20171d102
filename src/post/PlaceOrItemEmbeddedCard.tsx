import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { GestureResponderEvent } from 'react-native';
import type { IconName } from '../img/icons';
import { itemIconImages } from '../img/itemTypePictures';
import { placeIconImages } from '../img/placeTypePictures';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Icon } from '../ui/Icon';
import { hairline } from '../ui/measures';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { ItemRecord, PlaceRecord } from '../util/records';

type CardPlace = Pick<PlaceRecord, 'icon' | 'name' | 'branch' | 'addressWithSpaceText'>;
type CardItem = Pick<ItemRecord, 'icon' | 'name' | 'maker'>;

export interface CardButton {
  /** Unique for each review and action, because lists recycle the card while a request is pending. */
  id: string;
  label: string;
  icon: IconName;
  /** True if the viewer has pinned the place or saved the item. */
  isFilled?: boolean;
  /** If it returns a promise, the button is disabled until that settles. */
  onPress: () => void | Promise<void>;
}

interface Props {
  place?: CardPlace | null;
  /** Shown if there is no place. */
  item?: CardItem | null;
  button?: CardButton | undefined;
  onPress?: ((event: GestureResponderEvent) => void) | undefined;
}

/** A card with the place or item that a review is about. */
export function PlaceOrItemEmbeddedCard({ place, item, button, onPress }: Props) {
  const subject = place ? describePlace(place) : item && describeItem(item);
  if (!subject) return null;
  const content = (
    <>
      <View style={styles.typeImage}>
        {subject.icon && <Icon name={subject.icon} size={24} color={color.gray700} />}
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.placeOrItemName}>
          {subject.name}
        </Text>
        <Text numberOfLines={1} style={styles.addressOrMaker}>
          {subject.detail}
        </Text>
      </View>
    </>
  );
  return (
    <View style={styles.card}>
      {onPress ? (
        <Touchable style={styles.subject} pressedStyle={styles.pressed} onPress={onPress}>
          {content}
        </Touchable>
      ) : (
        <View style={styles.subject}>{content}</View>
      )}
      {button && <RoundButton {...button} />}
    </View>
  );
}

const describePlace = ({ icon, name, branch, addressWithSpaceText }: CardPlace) => ({
  icon: placeIconImages[icon],
  name: `${name} ${branch}`,
  detail: addressWithSpaceText,
});

const describeItem = ({ icon, name, maker }: CardItem) => ({
  icon: itemIconImages[icon],
  name,
  detail: maker ? maker.name : '메이커 미입력',
});

function RoundButton({ id, label, icon, isFilled = false, onPress }: CardButton) {
  const [busyId, setBusyId] = useState<string | null>(null);
  const isBusy = busyId === id;
  const tint = isBusy ? color.gray400 : isFilled ? color.orange550 : color.gray700;

  function handlePress() {
    const pending = onPress();
    if (!pending) return;
    setBusyId(id);
    void pending.finally(() => setBusyId(current => (current === id ? null : current)));
  }
  return (
    <Touchable
      aria-label={label}
      series={id}
      style={[styles.button, isFilled && styles.filledButton]}
      hitSlop={8}
      disabled={isBusy}
      onPress={handlePress}
    >
      <Icon name={icon} size={20} color={tint} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  typeImage: {
    alignSelf: 'center',
    width: 24,
    height: 24,
    marginLeft: 4,
    marginRight: 8,
    tintColor: color.gray700,
  },
  texts: { flex: 1 },
  placeOrItemName: {
    ...typography.body,
    ...fixFontWeight('600'),
    paddingBottom: 4,
    paddingLeft: 4,
  },
  addressOrMaker: { ...typography.bodySecondary, paddingLeft: 4, color: color.gray700 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: size.cardBorderRadius,
    borderWidth: hairline,
    borderColor: color.gray300,
    backgroundColor: color.gray100,
    overflow: 'hidden',
  },
  subject: { flex: 1, flexDirection: 'row', padding: 12 },
  pressed: { backgroundColor: color.gray200 },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 40,
    height: 40,
    marginRight: 16,
    borderRadius: 20,
    borderWidth: 1,
    borderColor: color.gray300,
  },
  filledButton: { borderWidth: 0 },
});
