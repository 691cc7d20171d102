/*
 * Shows a static page that explains how the price level of a place is worked out. The header
 * closes the page or, on a press of its title, scrolls the text back to the top. Both go through
 * actions.do with an event name, and the scrolling reaches the list through a ref.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { fixFontWeight } from '../ui/fixFontWeight';
import { ScrollView } from '../ui/lists/ScrollView';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';

/** Explains the price ranges of places. */
function CostRatingInfoView() {
  const { actions, routes } = nodeIndex;
  const texts = useRef<ScrollView>(null);
  // The optional call makes a press do nothing while the scroll view is not mounted.
  const scrollUp = () => texts.current?.scrollTo({ y: 0 });
  return (
    <View style={styles.page}>
      <NavigationHeader
        title="가격대 기준"
        onPressClose={() => actions.do(routes.back, 'button_pressed:close')}
        onPressTitle={() => actions.do(scrollUp, 'title_pressed:page_scroll_up')}
      />
      <ScrollView ref={texts}>
        <View style={styles.texts}>
          <Text style={styles.text}>
            가격대는 한 테이블이 보통 주문하는 양을 기준으로 계산한{' '}
            <Text style={styles.strong}>‘1인당 평균 금액’</Text>입니다.
          </Text>
          <Text style={styles.text}>
            카페, 디저트, 술집은 주문하는 메뉴에 따라 금액이 크게 달라져서 가격대를{' '}
            <Text style={styles.strong}>‘낮은’</Text>, <Text style={styles.strong}>‘보통’</Text>,{' '}
            <Text style={styles.strong}>‘높은’</Text>,{' '}
            <Text style={styles.strong}>‘매우 높은’</Text> 4단계로 알려드립니다.
          </Text>
          <Text style={styles.text}>
            가격대는 대략적인 기준이니 정확한 가격은 메뉴 정보에서 확인해 주세요.
          </Text>
        </View>
      </ScrollView>
    </View>
  );
}

/**
 * The view reads nothing from its page, so the second argument returns an empty object.
 */
export const CostRatingInfoPage = definePage('CostRatingInfoPage', () => ({}), CostRatingInfoView);

/**
 * Each paragraph, including the last, has a bottom margin of 12. The container therefore adds only
 * 14 - 12 = 2 below, which makes 14 in total, equal to the top padding. Change the margin and the
 * 12 in paddingBottom together.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.gray150 },
  texts: {
    paddingTop: 14,
    paddingBottom: 14 - 12,
    paddingHorizontal: size.pageHorizontalPadding,
    backgroundColor: color.background,
  },
  text: { ...typography.body, lineHeight: 24, marginBottom: 12 },
  strong: fixFontWeight('600'),
});
