import { createNode } from '../../core/createNode';
import { nodeIndex } from '../../core/nodeIndex';
import { afterTransition } from '../../core/pageTransitions';
import { toQueryError } from '../../core/QueryError';
import { latestOnly } from '../../core/staleRequests';
import { makeMapLayer } from '../../home/makeMapLayer';
import type { CameraMoveEvent } from '../../map/NaverMapView';
import { showMessageAlert } from '../../ui/popups/messageAlert';
import type { LoadingStatus } from '../../util/errorTexts';
import type { AddressRecord, Coordinate, FoundSpaceRecord } from '../../util/records';

/** What people point at: one of the buildings, or the very middle of the map. */
export type SpotMode = 'space' | 'location';

interface Surroundings {
  /** Null where nobody has said yet. */
  countryNid: string | null;
  spaces: FoundSpaceRecord[];
  /** Of the middle of the map. Null while it moves, and where there is none. */
  address: AddressRecord | null;
}

interface State extends Surroundings {
  mode: SpotMode;
  selectedSpace: FoundSpaceRecord | null;
  /** Of what lies around the middle. */
  loadingStatus: LoadingStatus;
}

interface Options {
  mode: SpotMode;
  center: Coordinate;
  /** The buildings of an address stay, wherever the map goes. */
  known?: Pick<Surroundings, 'countryNid' | 'spaces'>;
  load: (center: Coordinate, mode: SpotMode) => Promise<Partial<Surroundings>>;
  /** For usage events. */
  about?: object;
  spaceChosen: (space: FoundSpaceRecord) => void;
  locationChosen: (address: AddressRecord) => void;
}

export type SpotMapNode = ReturnType<typeof makeSpotMap>;

/** A map on which people show where a place is. */
export function makeSpotMap(options: Options) {
  const { mode: firstMode, center, known, load, about, spaceChosen, locationChosen } = options;
  const { actions } = nodeIndex;
  const beginRequest = latestOnly();
  const state: State = {
    mode: firstMode,
    countryNid: null,
    spaces: [],
    ...known,
    address: null,
    selectedSpace: null,
    loadingStatus: 'LOADING',
  };
  return createNode({
    state,
    layer: makeMapLayer(),
    center,
    isMoving: false,

    componentDidMount() {
      actions.log('page_loaded', { mode: firstMode, ...about });
      void this.load();
    },

    async load() {
      if (this.isMoving) return; // it loads where it comes to rest
      const isCurrent = beginRequest();
      const { mode } = this.state;
      const noSpaces = { spaces: [], selectedSpace: null };
      this.setState({ address: null, loadingStatus: 'LOADING', ...(!known && noSpaces) });
      try {
        const surroundings = await afterTransition(load(this.center, mode));
        if (isCurrent()) this.setState({ ...surroundings, loadingStatus: 'LOADED' });
      } catch (error) {
        if (isCurrent()) this.setState({ loadingStatus: toQueryError(error).type });
      }
    },

    /** The address belongs to the point that the cross has just left. */
    moves() {
      this.isMoving = true;
      beginRequest();
      this.setState({ address: null, loadingStatus: 'LOADING' });
    },
    rested({ coordinate }: CameraMoveEvent) {
      this.layer.rested();
      if (!this.isMoving) return; // it only tells where it starts
      this.center = coordinate;
      this.isMoving = false;
      void this.load();
    },

    changeMode(mode: SpotMode) {
      actions.log('mode_changed', { mode });
      const isInKorea = this.state.countryNid === 'korea';
      this.setState({ mode, selectedSpace: null });
      if (!known) void this.load();
      if (isInKorea && mode === 'location') {
        showMessageAlert('', "건물에 위치한 국내 장소는 '빌딩 선택'으로 등록해주시기 바랍니다.");
      }
      if (!isInKorea && mode === 'space') {
        showMessageAlert('', "해외 장소는 '위치 지정'으로 등록해 주시기 바랍니다.");
      }
    },

    selectSpace({ spaceType, spaceId }: { spaceType: string; spaceId: number }) {
      const space = this.state.spaces.find(({ type, id }) => type === spaceType && id === spaceId);
      actions.log('space_selected', { space });
      this.setState({ selectedSpace: space ?? null });
    },

    isReady(): boolean {
      const { mode, selectedSpace, address } = this.state;
      return (mode === 'space' ? selectedSpace : address) !== null;
    },
    next() {
      const { mode, selectedSpace, address } = this.state;
      if (mode === 'space' && selectedSpace) spaceChosen(selectedSpace);
      if (mode === 'location' && address) locationChosen(address);
    },
  });
}
