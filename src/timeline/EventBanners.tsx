/*
 * Shows event banners as cards to swipe through and opens the link of a pressed one. Each banner
 * carries a link type, which decides whether its address opens as a page of the app, in a web view
 * over the tabs, or in the browser. Swipes and presses are logged, with card numbers that start at
 * 1.
 */
import { StyleSheet } from 'react-native';
import { showFailureAlert } from '../core/failureAlert';
import { nodeIndex } from '../core/nodeIndex';
import { openLink } from '../platform/links';
import { openOverTabs } from '../shell/routes/stacks';
import { Photo } from '../ui/gallery/Photo';
import { CardSlideView } from '../ui/lists/CardSlideView';
import { contentWidth } from '../ui/measures';
import { color, size } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { EventBanner as EventBannerRecord } from './timelineQueries';

/** Banners for the service's events. */
export const EventBanners = ({ eventBanners }: { eventBanners: EventBannerRecord[] }) => (
  <CardSlideView
    data={eventBanners}
    keyExtractor={({ eid }) => eid}
    renderItem={banner => <EventBanner data={banner} />}
    cardChanged={({ eid, title }, index) =>
      nodeIndex.actions.log('event_banners:card_slide', {
        no: index + 1,
        banner_event_eid: eid,
        banner_event_title: title,
      })
    }
  />
);

/**
 * The banner is just a picture, so the label gives screen readers its title.
 */
const EventBanner = ({ data }: { data: EventBannerRecord }) => (
  <Touchable
    aria-label={data.title}
    style={styles.banner}
    pressedStyle={styles.pressed}
    onPress={() => openUrl(data)}
  >
    <Photo uri={data.imageUrl} style={styles.picture} />
  </Touchable>
);

/**
 * Renaming `urlType` lets the shorthand below produce the parameter name of the event.
 */
function openUrl({ title, urlType: url_type, url }: EventBannerRecord) {
  const { actions, routes } = nodeIndex;
  actions.log('banner_clicked:event_banner', { title, url_type, url });
  // The three types exclude each other. A banner of another type is logged but opens nothing.
  if (url_type === 'internal') routes.openUrl(url);
  if (url_type === 'external') {
    openOverTabs('WebViewPage', 'PushFromRight', { url, title: '', close: routes.rootBack });
  }
  // The only branch with a promise to handle: if the link can't be opened, the viewer gets an
  // alert.
  if (url_type === 'browser') openLink(url).catch(showFailureAlert);
}

/**
 * The height keeps a ratio of 43 to 9: a content width of 344 gives 344 * 9 / 43 = 72. The picture
 * fills this box, and the gray shows until it has loaded.
 */
const styles = StyleSheet.create({
  banner: {
    width: contentWidth,
    height: (contentWidth * 9) / 43,
    borderRadius: size.cardBorderRadius,
    backgroundColor: color.gray200,
    overflow: 'hidden',
  },
  pressed: { backgroundColor: color.gray300, opacity: 0.8 },
  picture: { width: '100%', height: '100%' },
});
