/*
 * Builds the node behind the photo tabs of one place. Mounting logs the page view and starts
 * `refresh`, which counts the photos per kind, makes a tab with its own paged list for the kinds
 * that have some, and then loads the first selected tab. Another tab loads its photos once
 * `tabSelected` is called for it. `loadingStatus` covers the counts; fetching photos is tracked in
 * the state of each list.
 */
import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import type { PagedListNode } from '../core/pagedList';
import { afterTransition } from '../core/pageTransitions';
import { toQueryError } from '../core/QueryError';
import { beginRequest } from '../core/staleRequests';
import type { GalleryPhoto } from '../ui/gallery/PhotosViewGallery';
import type { LoadingStatus } from '../util/errorTexts';
import { countPhotos, loadPhotos } from './placeQueries';
import type { PhotoKind } from './placeQueries';

interface PlacePhotosPageProps {
  placeEid: string;
  /** The first selected tab. */
  kind: PhotoKind;
}

interface PhotosTab {
  kind: PhotoKind;
  name: string;
  count: number;
  photos: PagedListNode<GalleryPhoto>;
}

interface State {
  /** The status of loading the tabs. */
  loadingStatus: LoadingStatus;
  errorMessage: string;
  /** Only kinds with photos. */
  tabs: PhotosTab[];
}

const names: [kind: PhotoKind, name: string][] = [
  ['all', '전체'],
  ['food', '음식'],
  ['interior', '실내'],
  ['exterior', '외부'],
];

export type PlacePhotosPageNode = ReturnType<typeof makePlacePhotosPage>;

export function makePlacePhotosPage({ placeEid, kind: firstKind }: PlacePhotosPageProps) {
  const { actions } = nodeIndex;
  const eventParams = { place_eid: placeEid };
  const state: State = { loadingStatus: 'LOADING', errorMessage: '', tabs: [] };

  // Completion is judged by the count fetched with the tabs: with a count of 60, a first load of
  // 48 leaves more to fetch, and the next 12 complete the list.
  const photosOf = (kind: PhotoKind, count: number) =>
    makePagedList<GalleryPhoto>({
      id: ({ eid }) => eid,
      // The last loaded photo is the cursor. It is undefined for an empty list, which requests the
      // first photos.
      load: loaded => loadPhotos(placeEid, kind, loaded.at(-1)),
      onLoaded: (_received, { length }) =>
        actions.log(`data_loaded:place_photos_${kind}${length > 0 ? '_more' : ''}`, eventParams),
      isComplete: ({ length }) => length >= count,
    });

  return createNode({
    state,

    componentDidMount() {
      actions.log('page_loaded', eventParams);
      void this.refresh();
    },

    async refresh(): Promise<void> {
      const isCurrent = beginRequest();
      this.setState({ loadingStatus: 'LOADING' });
      try {
        const counts = await afterTransition(countPhotos(placeEid));
        // An outdated answer is dropped here, before it can log or replace the tabs.
        if (!isCurrent()) return;
        actions.log('data_loaded:place_photos_page', eventParams);
        const tabs = names.flatMap(([kind, name]) => {
          const count = counts[kind];
          return count > 0 ? [{ kind, name, count, photos: photosOf(kind, count) }] : [];
        });
        this.setState({ loadingStatus: 'LOADED', tabs });
        // Must follow `setState`, since both calls read `this.state.tabs`.
        this.tabSelected(this.firstIndex());
      } catch (error) {
        const { type, message } = toQueryError(error);
        if (isCurrent()) this.setState({ loadingStatus: type, errorMessage: message });
      }
    },

    /** Falls back to the first tab if there are no photos of that kind. */
    firstIndex(): number {
      return Math.max(
        0,
        this.state.tabs.findIndex(({ kind }) => kind === firstKind),
      );
    },

    /** Loads the photos of a tab, also after an earlier error. */
    tabSelected(index: number): void {
      // Undefined if there are no tabs at all, so nothing is fetched.
      const photos = this.state.tabs[index]?.photos;
      if (photos && photos.state.entries.length === 0 && !photos.state.isFetching) {
        void photos.fetch();
      }
    },
  });
}
