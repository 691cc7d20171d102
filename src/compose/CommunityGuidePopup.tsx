import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { Button } from '../ui/Button';
import { Icon } from '../ui/Icon';
import { ScrollView } from '../ui/lists/ScrollView';
import { BottomSheet, useCloseOnce } from '../ui/popups/BottomSheet';
import { modal } from '../ui/styles/modal';
import { table } from '../ui/styles/table';
import { Text } from '../ui/Text';
import { color, font, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';

interface Props {
  /** Called after the guide has been read and its sheet has closed. */
  onRead: () => void;
  close: () => void;
}

const WELCOME =
  '누비코는 먹는 일에 진심인 사람들이 모인 곳이에요\u00A0🍜 직접 가 본 곳의 리뷰로 나만의 맛집 지도를 만들어 보세요.';

const RULES = [
  {
    heading: "1. '동네 담솔'에게는 시즌별 특별한 혜택이 있어요:)",
    text: "시즌마다 동네별로 리뷰를 가장 많이 쓴 분께 '동네 담솔' 칭호를 드려요. 우리 동네 담솔에 도전해 보세요\u00A0🏆",
  },
  {
    heading: '2. 가게 사장님은 운영 가게에 대한 활동을 할 수 없어요',
    text: '내 가게를 홍보하는 리뷰를 쓰거나, 내 가게 리뷰에 댓글을 달 수 없어요. 지인이나 이벤트를 통해 리뷰를 유도하는 것도 안\u00A0돼요.',
  },
  {
    heading: '3. 문제가 있는 글은 적극 신고해주세요!',
    text: '여러분의 참여가 더 좋은 커뮤니티를 만들어요\u00A0🙌',
  },
];

/** The community rules, shown before the first review. */
export function CommunityGuidePopup({ onRead, close }: Props) {
  const { actions, routes } = nodeIndex;
  const [confirmed, setConfirmed] = useState(false);
  const closeOnce = useCloseOnce(close);

  function confirm() {
    void routes.markTooltipAsSeen('community_guide');
    closeOnce();
    setTimeout(onRead, FADE_OUT);
  }
  return (
    <BottomSheet style={styles.sheet}>
      <View style={modal.header}>
        <View style={modal.headerInnerContainer}>
          <Text style={modal.headerText}>커뮤니티 가이드</Text>
        </View>
      </View>
      <ScrollView style={styles.text} contentContainerStyle={modal.sheet}>
        <Text style={styles.paragraph}>{WELCOME}</Text>
        {RULES.map(({ heading, text }) => (
          <View key={heading}>
            <Text style={styles.heading}>{heading}</Text>
            <Text style={styles.paragraph}>{text}</Text>
          </View>
        ))}
        <Touchable
          hitSlop={8}
          onPress={() =>
            actions.do(
              () => routes.showSitePage('/help/community_guide'),
              'button_pressed:show_community_guide',
            )
          }
        >
          <Text style={styles.more}>커뮤니티 가이드 더 보기</Text>
        </Touchable>
      </ScrollView>
      <Touchable
        role="checkbox"
        aria-checked={confirmed}
        style={styles.check}
        onPress={() => setConfirmed(!confirmed)}
      >
        <View style={[table.checkButton, confirmed && styles.checked]}>
          <Icon name="action/check" size={18} color={confirmed ? color.orange600 : color.gray400} />
        </View>
        <Text style={[typography.body, !confirmed && styles.notChecked]}>확인했어요</Text>
      </Touchable>
      <Button text="글쓰러 가기" enabled={confirmed} style={styles.button} onPress={confirm} />
    </BottomSheet>
  );
}

/** Milliseconds until the sheet has faded out. A popup that opens earlier would be closed with it. */
const FADE_OUT = 250;

const styles = StyleSheet.create({
  sheet: { paddingBottom: 16 },
  text: { flexShrink: 1 },
  heading: { ...font.bold16, marginTop: 16 },
  paragraph: { ...typography.body, marginTop: 8 },
  more: {
    ...typography.body,
    marginTop: 16,
    color: color.gray700,
    textDecorationLine: 'underline',
  },
  check: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16, paddingVertical: 12 },
  checked: { borderColor: color.orange600 },
  notChecked: { color: color.gray600 },
  button: { marginHorizontal: 16 },
});
