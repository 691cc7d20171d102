import { SliderSheet } from './SliderSheet';

/**
 * The available radii (metres). `from` is the smallest radius of the map for which each one is preselected.
 */
const STOPS = [
  { radius: 100, label: '100m', from: 0 },
  { radius: 300, label: '300m', from: 150 },
  { radius: 500, label: '500m', from: 400 },
  { radius: 1000, label: '1km', from: 750 },
  { radius: 3000, label: '3km', from: 2000 },
  { radius: 5000, label: '5km', from: 4000 },
];

const nearestStop = (radius: number) => STOPS.findLastIndex(({ from }) => radius >= from);

interface Props {
  initialRadius: number | null;
  update: (radius: number) => void;
  close: () => void;
}

/** Sets the radius of the search around the centre of the map. */
export const CircleRadiusModal = ({ initialRadius, update, close }: Props) => (
  <SliderSheet
    title="반경 설정"
    label="반경"
    stops={STOPS}
    initial={nearestStop(initialRadius ?? 0)}
    done={({ radius }) => update(radius)}
    close={close}
  />
);
