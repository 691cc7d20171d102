import { color } from '../ui/theme';

/** The colours of selectable buildings and of the selected one. */
export const outlineColors = {
  plain: { fill: `${color.orange400}55`, rim: color.orange600 },
  selected: { fill: `${color.orange600}CC`, rim: color.orange800 },
};
