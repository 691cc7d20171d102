import { actions } from '../core/actionsNode';
import { createNode } from '../core/createNode';
import { modal } from '../core/modalNode';
import { latestOnly } from '../core/staleRequests';
import { onAppStateChange } from '../platform/appState';
import { NotAllowedError } from '../platform/NotAllowedError';
import { os } from '../platform/os';
import {
  askForNewerPhotos,
  getAlbumPhotos,
  getAlbums,
  getAllPhotos,
  getNearbyPhotos,
  mayReadPhotos,
  onChosenPhotosChange,
} from '../platform/photoAlbums';
import type {
  AlbumRecord,
  LibraryPhotoRecord,
  PhotosPage,
  PhotosQuery,
} from '../platform/photoAlbums';
import { showActionSheetWithOptions } from '../ui/popups/actionSheet';
import { SelectModal } from '../ui/popups/SelectModal';
import type { Coordinate } from '../util/records';
import { showPhotosRefused } from './photoPermission';

type ShownAlbum = AlbumRecord | 'all' | 'nearby';

interface State {
  albums: AlbumRecord[];
  selectedAlbum: ShownAlbum;
  photos: LibraryPhotoRecord[];
  pageInfo: PhotosPage['pageInfo'];
  loadingStatus: 'LOADING' | 'LOADED' | 'NOT_ALLOWED' | 'FAILED';
}

interface Options {
  /** Also lists videos, although they cannot be selected. */
  withVideos?: boolean;
  /** iOS only: the location whose nearby photos are offered as one more album; null for none. */
  placeLocation?: () => Coordinate | null;
  /** Android only: opens the system's photo picker, which is offered as one more album. */
  chooseElsewhere?: () => void;
  /** Log that an album is loaded, for which each page has its own usage events. */
  events: {
    requested: (album_name: string) => void;
    loaded?: (album_name: string, photos_count: number) => void;
    failed: (album_name: string) => void;
  };
}

const noPhotos = { photos: [], pageInfo: { endCursor: null, hasNextPage: false } };
const state: State = { albums: [], selectedAlbum: 'all', ...noPhotos, loadingStatus: 'LOADING' };

/** The number of photos per page. With the camera cell, the first page fills nine rows, each further one eight. */
const FIRST_PAGE_SIZE = 26;
const PAGE_SIZE = 24;

export const albumName = (album: ShownAlbum): string =>
  album === 'all' ? '모든 사진' : album === 'nearby' ? '장소 주변 사진' : album.name;

async function findAlbums(): Promise<AlbumRecord[]> {
  const { albums } = await getAlbums();
  const albumns = albums.map(({ name }) => name); // the analytics event is spelled this way
  actions.log('data_loaded:albumns', { albumns });
  // Android returns them in the order of their folders.
  return os === 'android' ? [...albums].sort((a, b) => a.name.localeCompare(b.name)) : albums;
}

/** The albums of the phone and the photos of the selected one, which are loaded page by page. */
export function makePhotoAlbums({
  withVideos = false,
  placeLocation = () => null,
  chooseElsewhere,
  events,
}: Options) {
  const beginRequest = latestOnly();
  const nearPlace = () => (os === 'ios' ? placeLocation() : null);

  return createNode({
    state,
    subscriptions: [] as (() => void)[],

    /** Loads the first album. Reloads when the user grants access to photos, or changes which ones the app may see. */
    start(): void {
      void this.showFirstAlbum();
      this.subscriptions = [
        onAppStateChange(appState => {
          if (appState === 'active') void this.loadWhenAllowed();
        }),
        onChosenPhotosChange(() => void this.loadAlbum()),
      ];
    },
    stop(): void {
      for (const unsubscribe of this.subscriptions) unsubscribe();
    },

    async loadWhenAllowed(): Promise<void> {
      const isRefused = this.state.loadingStatus === 'NOT_ALLOWED';
      if (isRefused && (await mayReadPhotos())) await this.loadAlbum();
    },

    /** Call it when the user starts to look for a photo, which may be one that was just taken. */
    async showNewer(): Promise<void> {
      if (await askForNewerPhotos()) await this.loadAlbum();
    },

    /**
     * Selects the photos near the chosen place, or all photos if there are none. After a refusal it loads nothing:
     * whoever only chooses a place should not be asked for access to photos again.
     */
    async showFirstAlbum(): Promise<void> {
      this.setState({ selectedAlbum: nearPlace() ? 'nearby' : 'all' });
      if (this.state.loadingStatus !== 'NOT_ALLOWED') await this.loadAlbum();
    },

    /** Loads the selected album from the beginning. */
    async loadAlbum(): Promise<void> {
      const isCurrent = beginRequest();
      const { selectedAlbum } = this.state;
      const name = typeof selectedAlbum === 'string' ? selectedAlbum : selectedAlbum.name;
      this.setState({ ...noPhotos, loadingStatus: 'LOADING' });
      try {
        const albums = this.state.albums.length > 0 ? this.state.albums : await findAlbums();
        events.requested(name);
        const page = await this.requestPage({ first: FIRST_PAGE_SIZE });
        if (!isCurrent()) return;
        events.loaded?.(name, page.photos.length);
        this.setState({ albums, ...page, loadingStatus: 'LOADED' });
        if (this.state.selectedAlbum === 'nearby' && page.photos.length === 0) {
          this.selectAlbum('all');
        }
      } catch (error) {
        if (!isCurrent()) return;
        events.failed(name);
        const isRefused = error instanceof NotAllowedError;
        this.setState({ loadingStatus: isRefused ? 'NOT_ALLOWED' : 'FAILED' });
        if (isRefused) showPhotosRefused();
      }
    },
    /** If a page fails to load, it is requested again when the user scrolls on. */
    async loadMore(): Promise<void> {
      const { photos, pageInfo, loadingStatus } = this.state;
      if (!pageInfo.hasNextPage || loadingStatus !== 'LOADED') return;
      const isCurrent = beginRequest();
      this.setState({ loadingStatus: 'LOADING' });
      const nextQuery = { first: PAGE_SIZE, after: pageInfo.endCursor };
      const page = await this.requestPage(nextQuery).catch(() => ({ photos: [], pageInfo }));
      if (!isCurrent()) return;
      // Photos that were taken meanwhile shift the pages, so the next one can repeat some.
      const knownIds = new Set(photos.map(({ identifier }) => identifier));
      this.setState({
        photos: [...photos, ...page.photos.filter(({ identifier }) => !knownIds.has(identifier))],
        pageInfo: page.pageInfo,
        loadingStatus: 'LOADED',
      });
    },
    requestPage(page: PhotosQuery): Promise<PhotosPage> {
      const { selectedAlbum } = this.state;
      const query = { ...page, withVideos };
      const place = nearPlace();
      if (selectedAlbum === 'nearby' && place) return getNearbyPhotos({ ...query, ...place });
      if (selectedAlbum === 'all' || selectedAlbum === 'nearby') return getAllPhotos(query);
      return getAlbumPhotos({ albumIdentifier: selectedAlbum.identifier, ...query });
    },

    showAlbums(): void {
      const { albums, selectedAlbum } = this.state;
      const options = [
        ...(nearPlace() ? [{ value: 'nearby', label: albumName('nearby') }] : []),
        { value: 'all', label: albumName('all') },
        ...albums.map(({ identifier, name }) => ({ value: identifier, label: name })),
      ];
      if (os === 'android' && chooseElsewhere) {
        const labels = [...options.map(({ label }) => label), '더 보기...'];
        showActionSheetWithOptions({ options: labels }, index => {
          const option = options[index];
          if (option) this.selectAlbum(option.value);
          else if (index === options.length) chooseElsewhere();
        });
        return;
      }
      modal.openModalWithComponent(SelectModal<string>, {
        title: '앨범',
        options,
        selected: typeof selectedAlbum === 'string' ? selectedAlbum : selectedAlbum.identifier,
        select: this.selectAlbum,
      });
    },
    selectAlbum(identifier: string): void {
      const album = this.state.albums.find(other => other.identifier === identifier);
      const selectedAlbum = album ?? (identifier === 'nearby' ? 'nearby' : 'all');
      // "모든 사진" is loaded again, because there may be new photos.
      if (album && album === this.state.selectedAlbum) return;
      this.setState({ selectedAlbum });
      void this.loadAlbum();
    },
  });
}

export type PhotoAlbums = ReturnType<typeof makePhotoAlbums>;
