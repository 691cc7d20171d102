import { actions } from '../core/actionsNode';
import { keyValueStore } from '../platform/keyValueStore';
import { routes } from './routes/routesNode';

type Tooltip = 'community_guide';

/** Reads from the phone's store which tooltips were seen. Rejects when that fails. */
async function readStatus(): Promise<Partial<Record<Tooltip, true>>> {
  const stored = await keyValueStore.get('tooltip_status');
  return stored === null ? {} : (JSON.parse(stored) as Partial<Record<Tooltip, true>>);
}

/** Tooltips that are shown until the user has dismissed them once. */
export const tooltips = {
  tooltipSeen: new Map<Tooltip, boolean>(),

  async checkIfTooltipSeen(id: Tooltip): Promise<boolean> {
    const known = routes.tooltipSeen.get(id);
    if (known !== undefined) return known;
    const seen = (await readStatus())[id] === true;
    routes.tooltipSeen.set(id, seen);
    return seen;
  },

  async markTooltipAsSeen(id: Tooltip): Promise<void> {
    actions.log(`onboarding_popup_marked_seen:${id}`, {});
    routes.tooltipSeen.set(id, true);
    const status = await readStatus().catch(() => null);
    if (!status) return;
    await keyValueStore.set('tooltip_status', JSON.stringify({ ...status, [id]: true }));
  },
};
