/*
 * Draws the review page in layers: a header, a body that depends on the composer's loadingStatus,
 * and the photo sheet above both. The state lives in the composer node, and the components here
 * read slices of it through useNode and send input back through the composer's functions. Presses
 * go through actions.do together with an event name. ReviewText measures how far down the caret
 * is, and Content passes that to useCaretScroll with two measures of its own.
 */
import { useState } from 'react';
import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, TextInput, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { dismissOnDrag } from '../platform/keyboard';
import { screen } from '../platform/screen';
import { PlaceOrItemEmbeddedCard } from '../post/PlaceOrItemEmbeddedCard';
import { Avatar } from '../ui/Avatar';
import { ErrorViewHome } from '../ui/ErrorViewHome';
import { Layer } from '../ui/Layer';
import { ScrollView } from '../ui/lists/ScrollView';
import { headerTop } from '../ui/measures';
import { MiniButton } from '../ui/MiniButton';
import { RatingCapsule } from '../ui/ratings/RatingCapsule';
import { navigation } from '../ui/styles/navigation';
import { postBlock } from '../ui/styles/postBlock';
import { writePostPage as shared } from '../ui/styles/writePostPage';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { Composer } from './makeComposer';
import { BAR } from './makePhotoPicker';
import { PhotoPickerSheet } from './PhotoPickerSheet';
import { PhotosBoxForEditing } from './PhotosBoxForEditing';
import { starsOf } from './review';
import { useCaretScroll } from './useCaretScroll';

interface Props {
  /**
   * Also used for editing: EditPostPage passes its own page node here, so the node must offer
   * everything that this file and the photo sheet read from it.
   */
  composer: Composer;
  done: () => void;
  /** Shown between the two buttons of the header. */
  headerContent?: ReactNode;
  /** Loads a published review again. */
  retry?: () => void;
}

/** The page for writing or editing a review. */
export function ComposerView({ composer, done, headerContent, retry = () => {} }: Props) {
  const { actions } = nodeIndex;
  // A body of spaces or line breaks trims to '' and leaves the done button inactive. The selector
  // returns a boolean, not the text, so the page's own subscription does not depend on the exact
  // words typed.
  const canSend = useNode(composer, ({ body }) => body.trim() !== '');
  const loadingStatus = useNode(composer, state => state.loadingStatus);
  // A status other than LOADED and LOADING ends up in ErrorViewHome as its errorType, so a newly
  // added status would show there too. Until LOADED, the sheet is dimmed, takes no touches and is
  // hidden from screen readers. Afterwards 'box-none' lets touches beside the sheet reach the page
  // below it.
  const isLoaded = loadingStatus === 'LOADED';
  const isUnderPhotos = useNode(composer.picker, state => state.selectPhotosMode === 'full');
  return (
    <View style={styles.page}>
      <Layer style={styles.page} isCovered={isUnderPhotos}>
        <View style={[navigation.outerContainer, styles.header]}>
          <Touchable
            style={navigation.leftTextButton}
            hitSlop={8}
            onPress={() => actions.do(composer.cancelButtonPressed, 'button_pressed:cancel')}
          >
            <Text allowFontScaling={false} style={navigation.buttonText}>
              취소
            </Text>
          </Touchable>
          {headerContent}
          <MiniButton
            title="완료"
            active={canSend && isLoaded}
            onPress={() => actions.do(done, 'button_pressed:done')}
          />
        </View>
        {isLoaded && <Content composer={composer} />}
        {loadingStatus === 'LOADING' && (
          <ActivityIndicator color={color.gray500} style={styles.busy} />
        )}
        {!isLoaded && loadingStatus !== 'LOADING' && (
          <ErrorViewHome
            errorType={loadingStatus}
            errorMessage={composer.state.errorStatusMessage}
            retry={retry}
          />
        )}
      </Layer>
      <View
        style={[StyleSheet.absoluteFill, !isLoaded && styles.disabled]}
        pointerEvents={isLoaded ? 'box-none' : 'none'}
        aria-hidden={!isLoaded}
      >
        <PhotoPickerSheet composer={composer} />
      </View>
    </View>
  );
}

/**
 * Mounted only while the status is LOADED, so its hooks start afresh after a reload. The empty
 * view at the end is as high as the keyboard, the button bar and the bottom bar together, so that
 * the embedded card can be scrolled clear of them.
 */
function Content({ composer }: { composer: Composer }) {
  const { actions, login } = nodeIndex;
  const { scroll, setHeight, setTextTop, setCaretHeight, keyboardHeight } = useCaretScroll();
  const selectedPlace = useNode(composer, state => state.selectedPlace);
  const selectedItem = useNode(composer, state => state.selectedItem);
  const mode = useNode(composer, state => state.mode);
  const rating = useNode(composer, state => state.rating);
  const ratingOld = useNode(composer, state => state.ratingOld);
  const user = useNode(login, state => state.user);

  // Builds a press handler for the current selection. A place wins over an item, and with neither
  // the press does nothing, not even call the handler. With 'unselect' and an item selected, the
  // event is 'button_pressed:unselect_item' with that item's eid.
  const pressHandler = (button: 'selected' | 'unselect', handler: () => void) => () => {
    if (selectedPlace) {
      actions.do(handler, `button_pressed:${button}_place`, { place_eid: selectedPlace.eid });
    } else if (selectedItem) {
      actions.do(handler, `button_pressed:${button}_item`, { item_eid: selectedItem.eid });
    }
  };
  const askForRating = pressHandler('selected', composer.askForRating);
  const clear = pressHandler('unselect', composer.clearPlaceOrItemSelection);
  // In a mode other than 'old' the rating capsule needs at least one star. In 'old' mode it shows
  // even with zero stars, but in both cases a place or an item must be selected.
  const stars = starsOf(rating);
  return (
    <ScrollView
      ref={scroll}
      style={styles.content}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      {...dismissOnDrag}
      keyboardShouldPersistTaps="handled"
    >
      <View style={[postBlock.profileContainer, styles.author]}>
        <Avatar uri={user?.profileImageThumbUrl ?? null} style={postBlock.profileImage} />
        <View style={[postBlock.profileTextContainer, styles.names]}>
          <Text numberOfLines={1} style={postBlock.userName}>
            {user?.name}
          </Text>
          <Text numberOfLines={1} style={postBlock.userLogin}>
            @{user?.login}
          </Text>
        </View>
        {(selectedPlace ?? selectedItem) && (mode === 'old' || stars > 0) && (
          <RatingCapsule mode={mode} rating={stars} ratingOld={ratingOld} onPress={askForRating} />
        )}
      </View>
      <View onLayout={({ nativeEvent }) => setTextTop(nativeEvent.layout.y)}>
        <ReviewText composer={composer} setCaretHeight={setCaretHeight} />
      </View>
      <View style={shared.photosContainer}>
        <PhotosBoxForEditing composer={composer} />
      </View>
      <View style={shared.placeOrItemEmbeddedCardContainer}>
        <PlaceOrItemEmbeddedCard
          place={selectedPlace}
          item={selectedItem}
          onPress={askForRating}
          button={{ id: 'close', label: '해제', icon: 'action/close', onPress: clear }}
        />
      </View>
      <View style={{ height: keyboardHeight + BAR + screen.bottomBarHeight }} />
    </ScrollView>
  );
}

interface TextProps {
  composer: Composer;
  /** Height from the top of the text to the bottom of the caret's line. */
  setCaretHeight: (height: number) => void;
}

/** A component of its own, so that typing re-renders nothing else. */
function ReviewText({ composer, setCaretHeight }: TextProps) {
  // The input is controlled: typing goes to postBodyUpdated and comes back as this value. The
  // hidden copy below uses the same value, so its measure follows the text.
  const body = useNode(composer, state => state.body);
  /** Undefined until the first selection event. A draft opens with the caret at its end. */
  const [caret, setCaret] = useState<number>();
  // The hidden text must share the input's text style and width, or its lines would wrap
  // elsewhere. Before the first selection event, slice(0, undefined) yields the whole body. The
  // added space puts a character on the caret's line: for 'ab' plus a line break with the caret at
  // 3, two lines are measured, and an empty body still measures one.
  return (
    <>
      <TextInput
        ref={composer.input}
        aria-label="리뷰"
        style={[shared.textInput, styles.text]}
        value={body}
        onChangeText={composer.postBodyUpdated}
        onSelectionChange={({ nativeEvent }) => setCaret(nativeEvent.selection.end)}
        placeholder="당신의 경험을 들려주세요!"
        placeholderTextColor={color.gray500}
        multiline
        scrollEnabled={false}
        lineBreakStrategyIOS="hangul-word"
        textAlignVertical="top"
      />
      {/* Measures the text up to the caret: React Native does not report the caret's position. */}
      <Text
        aria-hidden
        style={[shared.textInput, styles.textBeforeCaret]}
        onLayout={({ nativeEvent }) => setCaretHeight(nativeEvent.layout.height)}
      >
        {`${body.slice(0, caret)} `}
      </Text>
    </>
  );
}

/**
 * The minimum height belongs to the visible input alone; on the hidden copy it would make a
 * one-line text measure 64. The copy is absolute and ignores touches, so it takes no room and does
 * not block the input beneath it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  header: {
    justifyContent: 'space-between',
    borderBottomWidth: 0,
    paddingRight: 16,
    paddingTop: headerTop,
  },
  busy: { height: 98 },
  disabled: { opacity: 0.5 },
  content: { flex: 1 },
  author: { paddingTop: 12, paddingBottom: 12, paddingHorizontal: 16 },
  names: { flex: 1 },
  text: { minHeight: 64 },
  textBeforeCaret: { position: 'absolute', right: 0, left: 0, opacity: 0, pointerEvents: 'none' },
});
