import { createRef } from 'react';
import { createNode } from '../core/createNode';
import type { ListHandle } from '../core/ListHandle';
import { nodeIndex } from '../core/nodeIndex';
import { toQueryError } from '../core/QueryError';
import { latestOnly } from '../core/staleRequests';
import { Navigator } from '../ui/navigation/Navigator';
import type { LoadingStatus } from '../util/errorTexts';
import type { ZoneRecord } from '../util/records';
import { loadNearbyZones, loadSmallZones, loadZones } from './zoneQueries';
import type { LargeZoneGroup } from './zoneQueries';

/** A neighbourhood or, without an `eid`, the area that the map shows. */
export type ChosenZone = Omit<ZoneRecord, 'eid'> & { eid?: string };

interface Props {
  /** Also offers the area that the map shows. */
  showCurrentLocationOption?: boolean;
  selectZone?: (zone: ChosenZone) => void;
}

interface State {
  /** The status of loading the neighbourhoods. */
  loadingStatus: LoadingStatus;
  errorMessage: string;
  largeZoneGroups: LargeZoneGroup[];
  /** Null for the neighbourhoods around the centre of the map. */
  selectedLargeZoneEid: string | null;
  smallZones: ChosenZone[];
}

const state: State = {
  loadingStatus: 'LOADING',
  errorMessage: '',
  largeZoneGroups: [],
  selectedLargeZoneEid: null,
  smallZones: [],
};

export type SelectSmallZoneNode = ReturnType<typeof makeSelectSmallZonePage>;

export function makeSelectSmallZonePage({ showCurrentLocationOption, selectZone }: Props) {
  const { home, routes } = nodeIndex;
  const beginRequest = latestOnly();

  function withCurrentLocation(zones: ZoneRecord[]): ChosenZone[] {
    const [location, radius] = home.mapArea();
    if (!showCurrentLocationOption || radius === null) return zones;
    return [{ name: '지도 현재위치', location, searchRadius: radius }, ...zones];
  }

  return createNode({
    state,
    list: createRef<ListHandle>(),

    componentDidMount() {
      Navigator.runAfterAnimations(() => void this.loadSmallZones(null));
    },

    /**
     * Loads the neighbourhoods of a large zone. If several are pressed in a row, only the last one counts.
     */
    async loadSmallZones(largeZoneEid: string | null) {
      const isCurrent = beginRequest();
      this.setState({ selectedLargeZoneEid: largeZoneEid, loadingStatus: 'LOADING' });
      try {
        const zones = await this.fetchZones(largeZoneEid);
        if (!isCurrent()) return;
        this.list.current?.scrollTo(0);
        this.setState({ ...zones, loadingStatus: 'LOADED' });
      } catch (error) {
        const { type, message } = toQueryError(error);
        if (isCurrent()) this.setState({ loadingStatus: type, errorMessage: message });
      }
    },

    async fetchZones(largeZoneEid: string | null): Promise<Partial<State>> {
      const [center] = home.mapArea();
      if (largeZoneEid !== null) return { smallZones: await loadSmallZones(largeZoneEid) };
      if (this.state.largeZoneGroups.length > 0) {
        return { smallZones: withCurrentLocation(await loadNearbyZones(center)) };
      }
      const { groups, nearby } = await loadZones(center);
      return { largeZoneGroups: groups, smallZones: withCurrentLocation(nearby) };
    },

    selectSmallZone(zone: ChosenZone) {
      selectZone?.(zone);
      routes.back();
    },
  });
}
