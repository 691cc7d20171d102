/*
 * Lists the saved drafts and lets the user continue one or delete it by swiping. The page node
 * reads the drafts from storage when it mounts and then keeps them in its state, which the view
 * renders and `remove` writes back. Choosing a draft stores it as the current one, takes it off
 * the list, closes the page and passes it to the opener. Deleting first waits for
 * `deletePublished` and leaves the list alone if that declines.
 */
import { createRef, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import type { ListHandle } from '../core/ListHandle';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { PlaceOrItemEmbeddedCard } from '../post/PlaceOrItemEmbeddedCard';
import { isRootIdle } from '../shell/routes/stacks';
import { List } from '../ui/lists/List';
import { hairline } from '../ui/measures';
import { scrollToTop } from '../ui/lists/scrollToTop';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import { Photo } from '../ui/gallery/Photo';
import { SwipeRow } from '../ui/lists/SwipeRow';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { storeCurrentDraft, storeSavedDrafts, readSavedDrafts } from './drafts';
import type { Draft } from './drafts';
import { deletePublished } from './sendAttempts';

interface Props {
  /**
   * Called after the page has been told to close, also if storing the draft has failed.
   */
  useDraftForPost: (draft: Draft) => void;
  refreshSavedDraftsAvailable: () => void;
}

export function makeSavedDraftsPage({ useDraftForPost, refreshSavedDraftsAvailable }: Props) {
  const { actions, routes } = nodeIndex;
  // Starts empty, so until `componentDidMount` has read the storage the view renders a list
  // without rows.
  const state: { drafts: Draft[] } = { drafts: [] };
  return createNode({
    state,
    list: createRef<ListHandle>(),
    isLeaving: false,

    async componentDidMount() {
      const drafts = await readSavedDrafts();
      actions.log('data_loaded:drafts', { drafts_count: drafts.length });
      this.setState({ drafts });
    },
    componentWillUnmount() {
      actions.log('page_loaded');
      // Unmounting follows both closing the page and choosing a draft, so the opener checks again
      // in either case whether saved drafts are left.
      refreshSavedDraftsAvailable();
    },

    /** Stores the draft as the current one before removing it from the list, so that it is never lost. */
    async choose(draft: Draft) {
      if (this.isLeaving || !isRootIdle()) return; // the page closes with another draft, or could not close
      // Set before the first `await`, so that a second tap during the storage writes returns at
      // the check above. It isn't reset, because the method goes on to close the page whether or
      // not the writes succeed.
      this.isLeaving = true;
      // Logged before `remove`, while the draft still has a position in the list.
      actions.log('draft_row:draft_selected', { no: this.numberOf(draft), draft });
      try {
        await storeCurrentDraft(draft);
        await this.remove(draft);
      } catch {
        // Not enough storage for both copies: the draft stays in the list.
      }
      // Reached after a failed write too: the draft is handed over from memory, so the user can go
      // on with it even if nothing could be stored.
      routes.rootBack();
      useDraftForPost(draft);
    },
    async discard(draft: Draft) {
      // A falsy answer from `deletePublished` keeps the row and the stored draft.
      if (await deletePublished(draft)) await this.remove(draft);
    },
    // Drafts are compared by identity, so the argument must be an object from the current state;
    // an equal copy would remove nothing. The state changes before the write, so the row
    // disappears without waiting for the storage.
    async remove(draft: Draft) {
      const drafts = this.state.drafts.filter(other => other !== draft);
      this.setState({ drafts });
      await storeSavedDrafts(drafts);
    },
    // The position counted from 1, for usage events. The first draft has index 0 and gets 1; a
    // draft that is no longer in the list has index -1 and gets 0.
    numberOf(draft: Draft) {
      return this.state.drafts.indexOf(draft) + 1;
    },
  });
}

type PageNode = ReturnType<typeof makeSavedDraftsPage>;

/** The list of saved drafts. */
function SavedDraftsView({ page }: { page: PageNode }) {
  const { actions, routes } = nodeIndex;
  const { drafts } = useNode(page);
  // Keeps the same function between renders as long as the page is the same, so `List` doesn't get
  // a new `row` each time the drafts change.
  const row = useCallback((draft: Draft) => <DraftRow page={page} draft={draft} />, [page]);
  return (
    <View style={styles.pageContainer}>
      <NavigationHeader
        title="임시 보관함"
        onPressTitle={() =>
          actions.do(() => scrollToTop(page.list.current), 'title_pressed:page_scroll_up')
        }
        onPressClose={() => actions.do(() => routes.rootBack(), 'button_pressed:close')}
      />
      <List data={drafts} id={idOf} row={row} handle={page.list} />
    </View>
  );
}

/**
 * The time of the last update identifies a row, so drafts in the list need different times.
 */
const idOf = ({ updatedAt }: Draft) => updatedAt;

function DraftRow({ page, draft }: { page: PageNode; draft: Draft }) {
  const { body, photos, place, item } = draft;
  // Undefined for a draft without photos, which then shows no thumbnail. With one photo the
  // thumbnail has no count; with three it shows the first photo and a 3.
  const [photo] = photos;
  // The event parameters are evaluated before `do` is called, so `numberOf` still finds the draft
  // that `discard` may take off the list.
  const remove = () =>
    nodeIndex.actions.do(() => void page.discard(draft), 'draft_row:delete_button_pressed', {
      no: page.numberOf(draft),
      draft,
    });
  return (
    <SwipeRow label="삭제" onPress={remove}>
      <Touchable
        style={styles.savedItemContainer}
        pressedStyle={styles.pressed}
        onPress={() => void page.choose(draft)}
      >
        <View style={styles.savedItem}>
          <Text style={[styles.itemText, body === '' && styles.noText]}>
            {body === '' ? '리뷰 내용 없음' : body}
          </Text>
          {photo && (
            <View style={styles.photoContainer}>
              <Photo uri={photo.image.uri} style={styles.photo} />
              {photos.length > 1 && (
                <View style={styles.overlayPhotosCountContainer}>
                  <Text style={styles.overlayPhotosCount}>{photos.length}</Text>
                </View>
              )}
            </View>
          )}
        </View>
        <PlaceOrItemEmbeddedCard place={place} item={item} />
      </Touchable>
    </SwipeRow>
  );
}

export const SavedDraftsPage = definePage('SavedDraftsPage', makeSavedDraftsPage, SavedDraftsView);

const styles = StyleSheet.create({
  pageContainer: { flex: 1, backgroundColor: color.gray200 },
  savedItemContainer: {
    paddingVertical: size.componentVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
    backgroundColor: color.background,
    borderBottomWidth: hairline,
    borderBottomColor: color.gray400,
  },
  pressed: { backgroundColor: color.gray100 },
  savedItem: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    paddingBottom: size.componentVerticalPadding,
  },
  itemText: { ...typography.body, flex: 1 },
  noText: { color: color.gray600 },
  photoContainer: {
    width: 64,
    height: 64,
    marginLeft: 8,
    borderRadius: size.photoBorderRadius,
    overflow: 'hidden',
  },
  photo: { width: 64, height: 64 },
  overlayPhotosCountContainer: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    paddingVertical: 3,
    paddingHorizontal: 6,
    borderTopLeftRadius: 8,
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
    overflow: 'hidden',
  },
  overlayPhotosCount: { ...typography.subSecondary, color: '#fff' },
});
