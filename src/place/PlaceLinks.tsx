/*
 * Turns a place into a short list of link descriptions and draws each as an icon with an
 * underlined title. A press hands `actions.do` the opening step, the link's event name and its
 * parameters merged with those of the page. The opening step checks the format of the address
 * first, and shows either the web view or an alert.
 */
import { StyleSheet, View } from 'react-native';
import type { EventParams } from '../core/actionsNode';
import { nodeIndex } from '../core/nodeIndex';
import { Icon } from '../ui/Icon';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { placeMainInfoBlock } from '../ui/styles/placeMainInfoBlock';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { PlaceRecord } from '../util/records';
import { encoded } from '../util/webAddress';

/** `snsUrl` is entered by users, so it may be anything. */
const WEB_ADDRESS = /^https?:\/\/[-a-z0-9@:%._+~#=]{2,256}\.[a-z]{2,6}/i;

interface Props {
  place: PlaceRecord;
  /** The parameters of usage events on the page. */
  eventParams: EventParams;
}

/** Links to the reviews on other services, and to the place's own site. */
export function PlaceLinks({ place, eventParams }: Props) {
  const links = linksOf(place);
  if (links.length === 0) return null;
  return (
    <View style={styles.links}>
      {links.map(({ icon, size, title, url, event, params }) => (
        <Touchable
          key={title}
          role="link"
          style={styles.link}
          hitSlop={4}
          onPress={() =>
            nodeIndex.actions.do(() => open(url, title), event, { ...params, ...eventParams })
          }
        >
          <View style={styles.icon}>
            <Icon name={icon} size={size} color={color.gray500} />
          </View>
          <Text style={[placeMainInfoBlock.metaText, styles.title]}>{title}</Text>
        </Touchable>
      ))}
    </View>
  );
}

/**
 * Offers Naver in Korea and Google elsewhere, never both. An entry whose condition fails is
 * `false` and is filtered out at the end, so a Korean place with `naverId` 0 and an empty `snsUrl`
 * gives an empty list, for which nothing is drawn. Titles must differ, as they serve as React
 * keys.
 */
export function linksOf({ countryNid, name, naverId, googleId, snsUrl }: PlaceRecord) {
  const isInKorea = countryNid === 'korea';
  // A name may contain `&` or spaces, which would break the query string of the Google address.
  const query = encoded(name);
  return [
    isInKorea &&
      naverId !== null &&
      naverId > 0 && {
        icon: 'attribute/naver' as const,
        size: 14,
        title: '네이버 리뷰',
        url: `https://m.place.naver.com/restaurant/${naverId}/home`,
        event: 'button_pressed:naver',
        params: { naver_id: naverId },
      },
    !isInKorea &&
      googleId !== '' && {
        icon: 'attribute/google' as const,
        size: 16,
        title: '구글 리뷰',
        url: `https://www.google.com/maps/search/?api=1&query=${query}&query_place_id=${googleId}`,
        event: 'button_pressed:google',
        params: { google_id: googleId },
      },
    snsUrl !== '' && {
      icon: 'attribute/globe' as const,
      size: 18,
      title: '홈피·SNS',
      url: snsUrl,
      event: 'button_pressed:sns',
      params: { sns_url: snsUrl },
    },
  ].filter(link => link !== false);
}

/**
 * The pattern has no end anchor, so a path or query may follow the host. An address without a
 * scheme, or without a dot in the host, gets the alert.
 */
function open(url: string, title: string): void {
  if (WEB_ADDRESS.test(url)) {
    void nodeIndex.routes.showWebView(url, 'FloatFromBottom', { title });
  } else showMessageAlert('', 'SNS 또는 웹사이트 주소 형식이 올바르지 않습니다');
}

const styles = StyleSheet.create({
  links: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 20 },
  link: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 6 },
  /** Aligns with the icons in the rows above. */
  icon: { alignItems: 'center', width: placeMainInfoBlock.metaIcon.width },
  title: { color: color.gray800, textDecorationLine: 'underline' },
});
