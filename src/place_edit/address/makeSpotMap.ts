import { createNode } from '../../core/createNode';
import { nodeIndex } from '../../core/nodeIndex';
import { afterTransition } from '../../core/pageTransitions';
import { toQueryError } from '../../core/QueryError';
import { latestOnly } from '../../core/staleRequests';
import { makeMapLayer } from '../../home/makeMapLayer';
import type { CameraMoveEvent } from '../../map/MapProperties';
import { showMessageAlert } from '../../ui/popups/messageAlert';
import type { LoadingStatus } from '../../util/errorTexts';
import type { AddressRecord, Coordinate, FoundSpaceRecord } from '../../util/records';

/** Whether to select a building or the centre of the map. */
export type SpotMode = 'space' | 'location';

interface Surroundings {
  /** Null until it is known. */
  countryNid: string | null;
  spaces: FoundSpaceRecord[];
  /** The address at the centre of the map. Null while the map moves, or if there is none. */
  address: AddressRecord | null;
}

interface State extends Surroundings {
  mode: SpotMode;
  selectedSpace: FoundSpaceRecord | null;
  /** The status of loading the surroundings. */
  loadingStatus: LoadingStatus;
}

interface Options {
  mode: SpotMode;
  center: Coordinate;
  /** If the buildings are already known, they stay the same when the map moves. */
  fixedSurroundings?: Pick<Surroundings, 'countryNid' | 'spaces'>;
  load: (center: Coordinate, mode: SpotMode) => Promise<Partial<Surroundings>>;
  /** Additional parameters for usage events. */
  eventParams?: object;
  onSpaceChosen: (space: FoundSpaceRecord) => void;
  onLocationChosen: (address: AddressRecord) => void;
}

export type SpotMapNode = ReturnType<typeof makeSpotMap>;

/** The state of a map for selecting the location of a place. */
export function makeSpotMap(options: Options) {
  const {
    mode: firstMode,
    center,
    fixedSurroundings,
    load,
    eventParams,
    onSpaceChosen,
    onLocationChosen,
  } = options;
  const { actions } = nodeIndex;
  const beginRequest = latestOnly();
  const state: State = {
    mode: firstMode,
    countryNid: null,
    spaces: [],
    ...fixedSurroundings,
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
      actions.log('page_loaded', { mode: firstMode, ...eventParams });
      void this.load();
    },

    async load() {
      if (this.isMoving) return; // loads after the map has stopped
      const isCurrent = beginRequest();
      const { mode } = this.state;
      const noSpaces = { spaces: [], selectedSpace: null };
      this.setState({
        address: null,
        loadingStatus: 'LOADING',
        ...(!fixedSurroundings && noSpaces),
      });
      try {
        const surroundings = await afterTransition(load(this.center, mode));
        if (isCurrent()) this.setState({ ...surroundings, loadingStatus: 'LOADED' });
      } catch (error) {
        if (isCurrent()) this.setState({ loadingStatus: toQueryError(error).type });
      }
    },

    /** Clears the address, which belongs to the previous centre. */
    moveStarted() {
      this.isMoving = true;
      beginRequest();
      this.setState({ address: null, loadingStatus: 'LOADING' });
    },
    moveEnded({ coordinate }: CameraMoveEvent) {
      this.layer.rested();
      if (!this.isMoving) return; // only the initial position
      this.center = coordinate;
      this.isMoving = false;
      void this.load();
    },

    changeMode(mode: SpotMode) {
      actions.log('mode_changed', { mode });
      const isInKorea = this.state.countryNid === 'korea';
      this.setState({ mode, selectedSpace: null });
      if (!fixedSurroundings) void this.load();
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
      if (mode === 'space' && selectedSpace) onSpaceChosen(selectedSpace);
      if (mode === 'location' && address) onLocationChosen(address);
    },
  });
}
