/*
 * Lays out the lower part of the place page: menu, photos, map preview and ratings, with dividers
 * between them. The outermost component reads the place from the page node and remembers whether
 * the menu is open. The functions below it hold no state of their own and draw what they are
 * given.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { screen } from '../platform/screen';
import { Divider, InfoBlock } from '../subject/InfoBlock';
import { Opinions } from '../subject/Opinions';
import { WhenLoaded } from '../subject/WhenLoaded';
import { Photo } from '../ui/gallery/Photo';
import { Icon } from '../ui/Icon';
import { contentWidth } from '../ui/measures';
import { showMapApps } from '../ui/popups/mapApps';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { PlacePageRecord } from '../util/records';
import type { PlacePageNode } from './makePlacePage';
import { MenuBlock } from './MenuBlock';
import { OutlinedButton } from './OutlinedButton';
import { PhotoGalleryBlock } from './PhotoGalleryBlock';

/** The menu, photos, map and ratings of a place. */
export function PlaceMoreInfoView({ page }: { page: PlacePageNode }) {
  // May be null, so the sections are built only when there is a record.
  const place = useNode(page, ({ subject }) => subject);
  // Stored here because a reload unmounts the menu.
  const [isMenuOpen, setMenuOpen] = useState(false);
  return (
    <WhenLoaded page={page}>
      {place && (
        <Sections
          page={page}
          place={place}
          isMenuOpen={isMenuOpen}
          toggleMenu={() => setMenuOpen(!isMenuOpen)}
        />
      )}
    </WhenLoaded>
  );
}

interface SectionsProps {
  page: PlacePageNode;
  place: PlacePageRecord;
  isMenuOpen: boolean;
  toggleMenu: () => void;
}

/**
 * The menu block receives the whole record as props. `isOpen` and `toggle` come after the spread,
 * so they win over fields of the same name.
 */
function Sections({ page, place, isMenuOpen, toggleMenu }: SectionsProps) {
  const { photosFood, photosInterior, photosExterior } = place;
  // Decides on the photo block together with its divider, so that two dividers never meet. It
  // counts the three lists and not `photosCount`, which is only displayed: 0 food, 2 interior and
  // 0 exterior photos give 2, and the block shows.
  const hasPhotos = photosFood.length + photosInterior.length + photosExterior.length > 0;
  return (
    <>
      <InfoBlock title="메뉴">
        <MenuBlock {...place} isOpen={isMenuOpen} toggle={toggleMenu} />
      </InfoBlock>
      <Divider />
      {hasPhotos && (
        <>
          <InfoBlock title="사진" count={`${place.photosCount}개`}>
            <PhotoGalleryBlock place={place} />
          </InfoBlock>
          <Divider />
        </>
      )}
      <InfoBlock title="매장 위치">
        <MapPreview page={page} place={place} />
      </InfoBlock>
      <Divider />
      <Opinions page={page} subject={place}>
        {place.showManipulationWarningUntil && (
          <ManipulationNotice until={place.showManipulationWarningUntil} />
        )}
      </Opinions>
    </>
  );
}

/**
 * Offers two ways on: the picture leads to the map page within the app, and the button to the
 * choice of map apps. Without a `staticMapImage`, `Photo` receives null and not undefined.
 */
function MapPreview({ page, place }: { page: PlacePageNode; place: PlacePageRecord }) {
  const { actions, routes } = nodeIndex;
  const showMap = () => routes.showPlaceMap(place);
  return (
    <>
      <Touchable
        aria-label="지도에서 보기"
        onPress={() => actions.do(showMap, 'button_pressed:static_map', page.eventParams)}
      >
        <Photo uri={place.staticMapImage?.uri ?? null} style={styles.map} />
      </Touchable>
      <OutlinedButton text="길찾기" isAccented onPress={() => showMapApps(place)} />
    </>
  );
}

/**
 * A press explains the notice and names the day on which it ends.
 */
function ManipulationNotice({ until }: { until: Date }) {
  // `getMonth` counts from 0, hence the 1 added: 5 March has month 2 and gives "3월 5일". Both parts
  // are in the time zone of the device.
  const day = `${until.getMonth() + 1}월 ${until.getDate()}일`;
  const message = `이 메시지는 ${day}까지 게시되며, 실시간 모니터링 됩니다. 의심스런 리뷰는 블라인드 처리되며 비정상적인 평가 활동이 지속되는 경우 게시 기간은 연장될 수 있습니다.`;
  return (
    <Touchable style={styles.notice} onPress={() => showMessageAlert('', message)}>
      <Icon name="attribute/alert" size={20} color={color.onBreak} />
      <Text style={styles.noticeText}>
        비정상적인 평가 활동이 감지되어 모니터링 중인 장소입니다.
      </Text>
    </Touchable>
  );
}

/**
 * The height of the map follows the screen and not the content width: a screen 390 wide gives 234.
 */
const styles = StyleSheet.create({
  map: {
    width: contentWidth,
    height: 0.6 * screen.width,
    borderRadius: size.photoBorderRadius,
    backgroundColor: color.gray200,
  },
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 12,
    borderRadius: 8,
    backgroundColor: color.orange050,
  },
  noticeText: { ...typography.bodySecondary, flex: 1, color: color.gray800 },
});
