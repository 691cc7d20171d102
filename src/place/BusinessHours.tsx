/*
 * Renders the opening hours of a place as one collapsed row that expands to all rows. The place's
 * hours and the device's holidays are formatted into rows, one of which is picked as today's. The
 * open state is local, so it starts collapsed on each mount. Without a row for today the component
 * renders nothing.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Icon } from '../ui/Icon';
import { placeMainInfoBlock } from '../ui/styles/placeMainInfoBlock';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { formatBusinessHoursAndHolidays } from '../util/businessHoursTexts';
import type { PlaceRecord } from '../util/records';
import { Fact } from './Fact';

interface Props {
  place: Pick<PlaceRecord, 'status' | 'businessHours' | 'timezoneOffset'>;
}

/** Today's opening hours. A tap shows the whole week and the holidays. */
export function BusinessHours({ place }: Props) {
  const { status, businessHours, timezoneOffset } = place;
  const [isOpen, setOpen] = useState(false);
  const holidays = useNode(nodeIndex.device, device => device.holidays);
  useNode(nodeIndex.device, device => device.time); // re-renders when the day changes
  // Recomputed on each render, so both a new list of holidays and a new time from the device node
  // reach the rows.
  const rows = formatBusinessHoursAndHolidays(status, businessHours, timezoneOffset, holidays);
  // A row that is surely today's wins over one that may be. If only the second kind exists, the
  // collapsed view adds the note to check the hours on holidays.
  const today = rows.find(row => row.isToday) ?? rows.find(row => row.maybeToday);
  if (!today) return null;
  // With a single row there is nothing to expand: the touchable is disabled, loses its expanded
  // state and shows no arrow.
  const hasMore = rows.length > 1;
  // Bold marks today only in the open list, because the collapsed one has no other rows to tell it
  // from.
  return (
    <Touchable
      {...(hasMore ? { 'aria-expanded': isOpen } : { role: 'none' })}
      disabled={!hasMore}
      onPress={() => setOpen(!isOpen)}
    >
      <Fact icon="attribute/clock">
        <View style={styles.line}>
          <View style={styles.rows}>
            {(isOpen ? rows : [today]).map(({ text, moreText = '', isToday }, index) => (
              <Text
                key={index}
                style={[placeMainInfoBlock.metaText, isOpen && isToday && styles.today]}
              >
                {keepTimesTogether(text + moreText)}
              </Text>
            ))}
            {!isOpen && !today.isToday && (
              <Text style={styles.note}>*공휴일 영업시간 확인 필요</Text>
            )}
          </View>
          {hasMore && (
            <Icon
              name="home/openfilter"
              size={24}
              color={color.gray600}
              style={isOpen && styles.turned}
            />
          )}
        </View>
      </Fact>
    </Touchable>
  );
}

/** Prevents line breaks within "11:00 ~ 20:00" and "b/t 15:00 ~ 17:00". */
const keepTimesTogether = (hours: string) =>
  hours.replaceAll(' ~ ', '\u00A0~\u00A0').replaceAll('b/t ', 'b/t\u00A0');

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'flex-start' },
  rows: { flex: 1 },
  today: fixFontWeight('700'),
  note: { ...typography.bodyTertiary, color: color.onBreak },
  turned: { transform: [{ rotate: '180deg' }] },
});
