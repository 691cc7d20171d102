import { memo, useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../../core/nodeIndex';
import { settings } from '../../platform/settings';
import type { LoginUserRecord, PhotoRecord } from '../../util/records';
import { Button } from '../Button';
import { Photo } from '../gallery/Photo';
import { PhotosBox } from '../gallery/PhotosBox';
import { PhotosView } from '../gallery/PhotosView';
import { PhotosViewGallery } from '../gallery/PhotosViewGallery';
import { Icon } from '../Icon';
import { CardSlideView } from '../lists/CardSlideView';
import type { CardSlideHandle } from '../lists/CardSlideView';
import { DraggableFlatList } from '../lists/DraggableFlatList';
import type { DraggableFlatListHandle } from '../lists/DraggableFlatList';
import { List } from '../lists/List';
import { ScrollableTabView } from '../lists/ScrollableTabView';
import { ScrollView } from '../lists/ScrollView';
import { Strip } from '../lists/Strip';
import { contentWidth, headerHeight, photoCellSize } from '../measures';
import { RatingCapsule } from '../ratings/RatingCapsule';
import { RatingGraph } from '../ratings/RatingGraph';
import { StarRating } from '../ratings/StarRating';
import { Text } from '../Text';
import { color, elevation, typography } from '../theme';
import { Touchable } from '../Touchable';

const photoAt = (n: number): PhotoRecord => ({
  uri: `${settings.servers.api}/pictures/food/${n}.jpg`,
  width: n % 3 === 0 ? 900 : 1200,
  height: n % 3 === 1 ? 900 : 1200,
});
const photosFrom = (first: number, count: number) =>
  Array.from({ length: count }, (_, n) => photoAt(first + n));
const user = { login: 'seoul_misik', profileImageUrl: photoAt(1).uri };

function Ratings() {
  const [rating, setRating] = useState(3);
  const [ratingText, setRatingText] = useState('');
  return (
    <ScrollView contentContainerStyle={styles.samples}>
      <StarRating
        rating={rating}
        rate={value => {
          setRating(value);
          setRatingText(`${value}점`);
          return true;
        }}
        cancelRating={() => {
          setRating(0);
          setRatingText('취소');
        }}
      />
      <Text style={typography.body}>평가: {ratingText}</Text>
      <Button
        text="로그인한 사용자로"
        enabled
        onPress={() => nodeIndex.login.setState({ user: { name: '김미식' } as LoginUserRecord })}
      />
      <StarRating rating={4.5} rate={() => false} cancelRating={() => {}} />
      <View style={styles.row}>
        <RatingCapsule mode="star" rating={4} ratingOld={null} onPress={() => {}} />
        <RatingCapsule mode="star" rating={3.5} ratingOld={null} />
        {(['recommend', 'good', 'deferred', 'subpar'] as const).map(word => (
          <RatingCapsule key={word} mode="old" rating={null} ratingOld={word} />
        ))}
      </View>
      <RatingGraph recommendCount={52} goodCount={31} averageCount={9} subparCount={2} />
      <RatingGraph recommendCount={0} goodCount={0} averageCount={0} subparCount={0} />
    </ScrollView>
  );
}

function PhotoBoxes() {
  return (
    <ScrollView contentContainerStyle={styles.samples}>
      {[1, 2, 3, 4, 5, 7].map(count => (
        <PhotosBox
          key={count}
          post={null}
          photos={photosFrom(count * 10, count)}
          place={{ name: '을지로 노포 골목의 아주 오래된 냉면집 본점' }}
          user={user}
        />
      ))}
    </ScrollView>
  );
}

const header = { x: 0, y: 100, width: contentWidth + 32, height: 280 };
const headerPhotos = photosFrom(1, 12);

function HeaderPhotos() {
  const [index, setIndex] = useState(0);
  return (
    <Touchable
      aria-label="사진 크게 보기"
      style={[styles.header, { top: header.y, height: header.height }]}
      onPress={() =>
        nodeIndex.modal.openModalWithComponent(PhotosView, {
          photos: headerPhotos,
          initialIndex: index,
          updateIndex: setIndex,
          origin: header,
        })
      }
    >
      <Photo uri={headerPhotos[index]!.uri} style={styles.filled} />
    </Touchable>
  );
}

const names = ['김미식', '이산책', '박국수'];
const galleryPhotos = headerPhotos.map((photo, n) => {
  const author = { name: names[n % 3]!, profileImageThumbUrl: photoAt(n + 40).uri };
  return { ...photo, eid: `${n}`, post: { eid: `${n}`, user: author } };
});
const SIDE = (contentWidth + 32) / 3;

function Gallery() {
  return (
    <View style={styles.gallery}>
      {galleryPhotos.map(({ eid, uri }, n) => (
        <Touchable
          key={eid}
          aria-label={`사진 ${n + 1}`}
          onPress={() =>
            nodeIndex.modal.openModalWithComponent(PhotosViewGallery, {
              photos: galleryPhotos,
              initialIndex: n,
              getBaseOrigin: index => ({
                x: SIDE * (index % 3),
                y: headerHeight + SIDE * Math.floor(index / 3),
                width: SIDE,
                height: SIDE,
              }),
            })
          }
        >
          <Photo uri={uri} style={{ width: SIDE, height: SIDE }} />
        </Touchable>
      ))}
    </View>
  );
}

function Tabs() {
  return (
    <ScrollableTabView
      tabs={[{ name: '전체', count: 128 }, { name: '음식', count: 90 }, { name: '실내' }]}
      tabWidth={(contentWidth + 32) / 3}
      selectedIndex={0}
      onSceneFocused={() => {}}
      renderScene={index => (
        <ScrollView>
          {photosFrom(index * 20 + 1, 8).map(({ uri }) => (
            <Photo key={uri} uri={uri} style={styles.wide} />
          ))}
        </ScrollView>
      )}
    />
  );
}

const cards = ['한강식당', '을지로 커피', '망원동 국숫집', '성수 베이커리', '연남 포차'].map(
  (name, n) => ({ eid: `${n}`, name }),
);

function Cards() {
  const slide = useRef<CardSlideHandle>(null);
  const [shown, setShown] = useState(cards);
  const [changedCard, setChangedCard] = useState('');
  return (
    <View style={styles.spaced}>
      <CardSlideView
        ref={slide}
        data={shown}
        keyExtractor={({ eid }) => eid}
        cardAlign="flex-end"
        cardChanged={({ name }, index) => setChangedCard(`${index + 1} ${name}`)}
        renderItem={({ name }, index) => (
          <View style={[styles.card, { height: index % 2 === 0 ? 96 : 120 }]}>
            <Text style={typography.titlePrimary}>{name}</Text>
          </View>
        )}
      />
      <Text style={styles.text}>카드: {changedCard}</Text>
      <View style={styles.buttons}>
        <Button text="마지막 카드로" enabled onPress={() => slide.current?.setSlideIndex(4)} />
        <Button text="세 장만" enabled onPress={() => setShown(cards.slice(0, 3))} />
      </View>
    </View>
  );
}

const menu = ['평양냉면', '비빔냉면', '만두', '수육', '녹두전'].map(name => ({ name }));

function MenuOrder() {
  const list = useRef<DraggableFlatListHandle<{ name: string }>>(null);
  const append = () => list.current?.appendItem({ name: '새 메뉴' });
  const add = <Button text="추가" enabled style={styles.add} onPress={append} />;
  return (
    <DraggableFlatList
      ref={list}
      data={menu}
      renderItem={({ name, key }) => (
        <Touchable
          style={styles.menuRow}
          pressedStyle={{ backgroundColor: color.onPress }}
          onPress={() => list.current?.deleteItem(key)}
        >
          <Icon name="navigation/more_vertical" size={24} color={color.gray500} />
          <Text style={typography.body}>{name}</Text>
        </Touchable>
      )}
      ListHeaderComponent={MenuHeader}
      EmptyComponent={MenuEmpty}
      ListFooterComponent={() => add}
    />
  );
}
function MenuHeader() {
  return <Text style={styles.text}>손잡이를 잠시 누른 뒤 옮기세요. 누르면 지워집니다.</Text>;
}
function MenuEmpty() {
  return <Text style={styles.text}>메뉴가 없습니다.</Text>;
}

interface Review {
  id: string;
  number: number;
  text: string;
  likes: number;
}

const sentence =
  '면은 부드럽고 국물은 깊었습니다. 점심에는 줄이 길어서 조금 일찍 가는 편이 좋아요. ';
const reviewAt = (number: number): Review => ({
  id: `r${number}`,
  number,
  text: sentence.repeat(1 + (Math.abs(number * 7) % 5)),
  likes: 0,
});
const reviewsFrom = (first: number, count: number) =>
  Array.from({ length: count }, (_, n) => reviewAt(first + n));

/** The number of renders of each row, for the test that a change re-renders only one row. */
const draws: Record<string, number> = {};
Object.assign(globalThis, { rowDraws: draws });

interface ReviewRowProps {
  review: Review;
  like: (id: string) => void;
}

const ReviewRow = memo(function ReviewRow({ review, like }: ReviewRowProps) {
  const [open, setOpen] = useState(false);
  useEffect(() => {
    draws[review.id] = (draws[review.id] ?? 0) + 1;
  });
  return (
    <View style={styles.review} testID={review.id}>
      <Text style={typography.titleSecondary}>리뷰 {review.number}</Text>
      <Text style={typography.body} numberOfLines={open ? 0 : 2}>
        {review.text}
      </Text>
      <View testID="strip">
        <Strip contentStyle={styles.strip}>
          {photosFrom(Math.abs(review.number) + 1, 6).map(({ uri }) => (
            <Photo key={uri} uri={uri} style={styles.thumbnail} />
          ))}
        </Strip>
      </View>
      <View style={styles.row}>
        <Touchable onPress={() => setOpen(!open)}>
          <Text style={styles.action}>{open ? '접기' : '더 보기'}</Text>
        </Touchable>
        <Touchable onPress={() => like(review.id)}>
          <Text style={styles.action}>좋아요 {review.likes}</Text>
        </Touchable>
      </View>
    </View>
  );
});

function Feed() {
  const [reviews, setReviews] = useState(() => reviewsFrom(0, 40));
  const [refreshing, setRefreshing] = useState(false);
  const like = useCallback((id: string) => {
    setReviews(current =>
      current.map(review => (review.id === id ? { ...review, likes: review.likes + 1 } : review)),
    );
  }, []);
  const row = useCallback((review: Review) => <ReviewRow review={review} like={like} />, [like]);
  const addNewer = useCallback((count: number) => {
    setReviews(current => [...reviewsFrom(current[0]!.number - count, count), ...current]);
  }, []);
  Object.assign(globalThis, { addNewerReviews: addNewer });

  function refresh() {
    setRefreshing(true);
    setTimeout(() => {
      addNewer(3);
      setRefreshing(false);
    }, 800);
  }
  return (
    <List
      data={reviews}
      id={({ id }) => id}
      row={row}
      keepsPosition
      header={<Text style={styles.text}>아래로 당기면 새 리뷰가 옵니다.</Text>}
      footer={<Text style={styles.text}>리뷰를 더 불러옵니다.</Text>}
      separator={Separator}
      refreshing={refreshing}
      onRefresh={refresh}
      onEnd={() => {
        setReviews(current => [...current, ...reviewsFrom(current.at(-1)!.number + 1, 20)]);
      }}
    />
  );
}
function Separator() {
  return <View style={styles.separator} />;
}

const fewReviews = reviewsFrom(0, 6);

/** A list whose next page never loads. */
function EndOfList() {
  const [requestCount, setRequestCount] = useState(0);
  const row = useCallback((review: Review) => <ReviewRow review={review} like={() => {}} />, []);
  return (
    <List
      data={fewReviews}
      id={({ id }) => id}
      row={row}
      endThreshold={0.1}
      onEnd={() => setRequestCount(count => count + 1)}
      footer={<Text style={styles.text}>{requestCount}번 요청했습니다.</Text>}
    />
  );
}

const grid = photosFrom(1, 600);
const gridRow = ({ uri }: PhotoRecord) => <Photo uri={uri} style={styles.gridPhoto} />;

function Grid() {
  return (
    <List
      data={grid}
      id={({ uri }) => uri}
      row={gridRow}
      columns={3}
      rowHeight={photoCellSize + 1}
    />
  );
}

export const gestures = {
  별점: Ratings,
  '사진 상자': PhotoBoxes,
  '큰 사진': HeaderPhotos,
  '사진 모음': Gallery,
  탭: Tabs,
  카드: Cards,
  순서: MenuOrder,
  '긴 목록': Feed,
  '목록의 끝': EndOfList,
  '사진 격자': Grid,
};

const styles = StyleSheet.create({
  add: { margin: 16 },
  samples: { gap: 16, padding: 16 },
  row: { flexDirection: 'row', gap: 16 },
  spaced: { gap: 16, paddingTop: 16 },
  buttons: { flexDirection: 'row', gap: 8, paddingHorizontal: 16 },
  text: { ...typography.body, padding: 16 },
  header: { position: 'absolute', right: 0, left: 0 },
  gallery: { flexDirection: 'row', flexWrap: 'wrap' },
  filled: { width: '100%', height: '100%', backgroundColor: color.gray200 },
  wide: { height: 200, marginBottom: 8, backgroundColor: color.gray200 },
  card: { ...elevation.elevation4, padding: 16, borderRadius: 8 },
  menuRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 16,
    borderBottomWidth: 1,
    borderBottomColor: color.gray300,
    backgroundColor: color.background,
  },
  review: { gap: 8, padding: 16 },
  strip: { gap: 4 },
  thumbnail: { width: 120, height: 120, borderRadius: 8, backgroundColor: color.gray200 },
  action: { ...typography.titleTertiary, color: color.orange500, paddingVertical: 8 },
  separator: { height: 8, backgroundColor: color.gray200 },
  gridPhoto: { width: photoCellSize, height: photoCellSize, backgroundColor: color.gray200 },
});
