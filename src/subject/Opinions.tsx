/*
 * Renders the ratings and the reviews of a subject as two titled blocks with a divider between
 * them. Counts and ratings come from the subject prop, while the sort button in the second title
 * takes its current order from the page node and hands presses back to it. What goes under the
 * second title comes from the caller as children.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { useNode } from '../core/useNode';
import { Icon } from '../ui/Icon';
import { filter } from '../ui/styles/filter';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { Divider, InfoBlock } from './InfoBlock';
import { postOrders } from './makeSubjectPage';
import type { SubjectPageNode } from './makeSubjectPage';
import { RatingSummary } from './RatingSummary';
import type { LoadedSubject } from './subjectSource';

interface Props {
  page: SubjectPageNode;
  subject: LoadedSubject;
  /** Shown at the right end of the first title. */
  control?: ReactNode;
  /** Shown above the reviews. */
  children?: ReactNode;
}

/** A summary of the ratings, and the header of the reviews below. */
export function Opinions({ page, subject, control, children }: Props) {
  return (
    <>
      <InfoBlock title="평가" count={`${subject.ratingsCount}명`} control={control}>
        <RatingSummary {...subject} />
      </InfoBlock>
      <Divider />
      <InfoBlock title="리뷰" count={`${subject.postsCount}개`} control={<PostOrder page={page} />}>
        {children}
      </InfoBlock>
    </>
  );
}

/** Shows and changes the order of the reviews. */
function PostOrder({ page }: { page: SubjectPageNode }) {
  // The label is looked up by key, so a sort key without an entry in postOrders leaves just the
  // icon on the button.
  const sortKey = useNode(page, ({ postSortKey }) => postSortKey);
  return (
    <Touchable
      style={[filter.filterCapsule, styles.order]}
      pressedStyle={styles.pressed}
      hitSlop={8}
      onPress={page.showSelectSortKey}
    >
      <Text style={filter.filterText}>
        {postOrders.find(({ value }) => value === sortKey)?.label}
      </Text>
      <Icon name="home/openfilter" size={18} color={color.gray700} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  order: { gap: 2 },
  pressed: { backgroundColor: color.gray200 },
});
