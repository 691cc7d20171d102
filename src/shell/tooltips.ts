import { actions } from '../core/actionsNode';
import { keyValueStore } from '../platform/keyValueStore';
import { routes } from './routes/routesNode';

const TOOLTIPS = ['home_tab_to_content_view', 'nearby_pinned_places', 'community_guide'] as const;
type Tooltip = (typeof TOOLTIPS)[number];

/** The tooltips seen, as they lie on the phone. What cannot be read has not been seen. */
async function readStatus(): Promise<Partial<Record<Tooltip, true>>> {
  const stored = await keyValueStore.get('tooltip_status');
  return stored === null ? {} : (JSON.parse(stored) as Partial<Record<Tooltip, true>>);
}

/** Hints that show until their user has put them away once. */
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
    if (status)
      await keyValueStore.set('tooltip_status', JSON.stringify({ ...status, [id]: true }));
  },
};
