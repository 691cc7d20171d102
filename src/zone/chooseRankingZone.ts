import { nodeIndex } from '../core/nodeIndex';
import { SelectModal } from '../ui/popups/SelectModal';
import type { RankingZone } from './rankingQueries';

/** Opens a picker for another zone. It starts at the current one. */
export function chooseRankingZone(
  zones: RankingZone[],
  current: RankingZone,
  select: (zone: RankingZone) => void,
): void {
  if (zones.length === 0) return;
  nodeIndex.modal.openModalWithComponent(SelectModal<number>, {
    options: zones.map(({ name }, value) => ({ value, label: name })),
    selected: zones.findIndex(({ zoneEid }) => zoneEid === current.zoneEid),
    select(index: number) {
      const zone = zones[index]!;
      const { countryNid: country_nid, zoneEid: zone_eid, name } = zone;
      nodeIndex.actions.log(`rankng_zone_selected:${name}`, { country_nid, zone_eid }); // the analytics event is spelled this way
      select(zone);
    },
  });
}
