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
  /** What shows first. */
  kind: PhotoKind;
}

interface PhotosTab {
  kind: PhotoKind;
  name: string;
  count: number;
  photos: PagedListNode<GalleryPhoto>;
}

interface State {
  /** Of the tabs. */
  loadingStatus: LoadingStatus;
  errorMessage: string;
  /** Only the kinds of which there are photos. */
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
  const about = { place_eid: placeEid };
  const state: State = { loadingStatus: 'LOADING', errorMessage: '', tabs: [] };

  const photosOf = (kind: PhotoKind, count: number) =>
    makePagedList<GalleryPhoto>({
      id: ({ eid }) => eid,
      load: held => loadPhotos(placeEid, kind, held.at(-1)),
      loaded: (_received, { length }) =>
        actions.log(`data_loaded:place_photos_${kind}${length > 0 ? '_more' : ''}`, about),
      isWhole: ({ length }) => length >= count,
    });

  return createNode({
    state,

    componentDidMount() {
      actions.log('page_loaded', about);
      void this.refresh();
    },

    async refresh(): Promise<void> {
      const isCurrent = beginRequest();
      this.setState({ loadingStatus: 'LOADING' });
      try {
        const counts = await afterTransition(countPhotos(placeEid));
        if (!isCurrent()) return;
        actions.log('data_loaded:place_photos_page', about);
        const tabs = names.flatMap(([kind, name]) => {
          const count = counts[kind];
          return count > 0 ? [{ kind, name, count, photos: photosOf(kind, count) }] : [];
        });
        this.setState({ loadingStatus: 'LOADED', tabs });
        this.tabSelected(this.firstIndex());
      } catch (error) {
        const { type, message } = toQueryError(error);
        if (isCurrent()) this.setState({ loadingStatus: type, errorMessage: message });
      }
    },

    /** The photos of that kind may be gone by now: then all show. */
    firstIndex(): number {
      return Math.max(
        0,
        this.state.tabs.findIndex(({ kind }) => kind === firstKind),
      );
    },

    /** Photos that did not come are asked for again. */
    tabSelected(index: number): void {
      const photos = this.state.tabs[index]?.photos;
      if (photos && photos.state.entries.length === 0 && !photos.state.isFetching) {
        void photos.fetch();
      }
    },
  });
}
