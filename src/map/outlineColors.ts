import { color } from '../ui/theme';

/** Buildings to choose from, and the chosen one. */
export const outlineColors = {
  plain: { fill: `${color.orange400}55`, rim: color.orange600 },
  selected: { fill: `${color.orange600}CC`, rim: color.orange800 },
};
