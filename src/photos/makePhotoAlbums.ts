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
  /** They show, though nobody can choose one. */
  withVideos?: boolean;
  /** Where an iPhone also looks for photos; null for nowhere. */
  placeLocation?: () => Coordinate | null;
  /** Android's own chooser, as one more album. */
  chooseElsewhere?: () => void;
  /** Log the loading of an album, for which each page has usage events of its own. */
  events: {
    asked: (album_name: string) => void;
    loaded?: (album_name: string, photos_count: number) => void;
    failed: (album_name: string) => void;
  };
}

const noPhotos = { photos: [], pageInfo: { endCursor: null, hasNextPage: false } };
const state: State = { albums: [], selectedAlbum: 'all', ...noPhotos, loadingStatus: 'LOADING' };

/** With the camera's cell the first page fills nine rows, and each further one eight. */
const FIRST_PAGE = 26;
const FURTHER_PAGE = 24;

export const albumName = (album: ShownAlbum): string =>
  album === 'all' ? '모든 사진' : album === 'nearby' ? '장소 주변 사진' : album.name;

async function findAlbums(): Promise<AlbumRecord[]> {
  const { albums } = await getAlbums();
  actions.log('data_loaded:albumns', { albumns: albums.map(({ name }) => name) });
  // Android gives them in the order of their folders.
  return os === 'android' ? [...albums].sort((a, b) => a.name.localeCompare(b.name)) : albums;
}

/** The photos of the phone, album by album and page by page. */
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
    stops: [] as (() => void)[],

    /** Loads the first album, and again when the user has let the app see photos, or others than before. */
    start(): void {
      void this.showFirstAlbum();
      this.stops = [
        onAppStateChange(appState => {
          if (appState === 'active') void this.loadWhenAllowed();
        }),
        onChosenPhotosChange(() => void this.loadAlbum()),
      ];
    },
    stop(): void {
      for (const stop of this.stops) stop();
    },

    async loadWhenAllowed(): Promise<void> {
      const isRefused = this.state.loadingStatus === 'NOT_ALLOWED';
      if (isRefused && (await mayReadPhotos())) await this.loadAlbum();
    },

    /** For whoever looks for a photo now, perhaps one that was just taken. */
    async showNewer(): Promise<void> {
      if (await askForNewerPhotos()) await this.loadAlbum();
    },

    /** The photos of the chosen place come first, where there are any. */
    showFirstAlbum(): Promise<void> {
      this.setState({ selectedAlbum: nearPlace() ? 'nearby' : 'all' });
      return this.loadAlbum();
    },

    /** Begins the selected album anew. */
    async loadAlbum(): Promise<void> {
      const isCurrent = beginRequest();
      const { selectedAlbum } = this.state;
      const name = typeof selectedAlbum === 'string' ? selectedAlbum : selectedAlbum.name;
      this.setState({ ...noPhotos, loadingStatus: 'LOADING' });
      try {
        const albums = this.state.albums.length > 0 ? this.state.albums : await findAlbums();
        events.asked(name);
        const page = await this.ask({ first: FIRST_PAGE });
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
    /** A page that cannot be read is asked for again when the user scrolls on. */
    async loadMore(): Promise<void> {
      const { photos, pageInfo, loadingStatus } = this.state;
      if (!pageInfo.hasNextPage || loadingStatus !== 'LOADED') return;
      const isCurrent = beginRequest();
      this.setState({ loadingStatus: 'LOADING' });
      const next = { first: FURTHER_PAGE, after: pageInfo.endCursor };
      const page = await this.ask(next).catch(() => ({ photos: [], pageInfo }));
      if (!isCurrent()) return;
      // Photos that were taken meanwhile shift the pages: the next one repeats some.
      const held = new Set(photos.map(({ identifier }) => identifier));
      this.setState({
        photos: [...photos, ...page.photos.filter(({ identifier }) => !held.has(identifier))],
        pageInfo: page.pageInfo,
        loadingStatus: 'LOADED',
      });
    },
    ask(page: PhotosQuery): Promise<PhotosPage> {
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
      const chosen = album ?? (identifier === 'nearby' ? 'nearby' : 'all');
      // "모든 사진" loads anew: one may have been taken since.
      if (album && album === this.state.selectedAlbum) return;
      this.setState({ selectedAlbum: chosen });
      void this.loadAlbum();
    },
  });
}

export type PhotoAlbums = ReturnType<typeof makePhotoAlbums>;
