import { isInView, toX, toY } from './geometry';
import type { View } from './geometry';
import type { PinnedSpot } from './MapProperties';

/** The key by which places share a pin: that of their building, or the place's own if it has no building. */
export const buildingOf = ({ spaceId, eid }: Pick<PinnedSpot, 'spaceId' | 'eid'>) =>
  spaceId === 0 ? eid : String(spaceId);

/**
 * The positions of places in typed arrays, in the order of the list. With 20,000 places, a linear scan finds those on
 * the screen in less than a millisecond, already in order. A spatial index would have to be rebuilt for each filter.
 */
export class PlaceColumns {
  readonly x: Float64Array;
  readonly y: Float64Array;
  /** The building of each place, as an index in `buildings`. */
  readonly building: Int32Array;
  readonly buildings: { id: string; x: number; y: number; places: number[] }[] = [];
  private readonly buildingIndexes = new Map<string, number>();

  constructor(entries: readonly { place: PinnedSpot }[]) {
    this.x = new Float64Array(entries.length);
    this.y = new Float64Array(entries.length);
    this.building = new Int32Array(entries.length);
    entries.forEach(({ place }, index) => {
      const x = toX(place.location.longitude);
      const y = toY(place.location.latitude);
      const id = buildingOf(place);
      let building = this.buildingIndexes.get(id);
      if (building === undefined) {
        building = this.buildings.push({ id, x, y, places: [] }) - 1;
        this.buildingIndexes.set(id, building);
      }
      this.buildings[building]!.places.push(index);
      this.x[index] = x;
      this.y[index] = y;
      this.building[index] = building;
    });
  }

  indexOfBuilding(buildingId: string): number | undefined {
    return this.buildingIndexes.get(buildingId);
  }

  placesIn(view: View): number[] {
    const found: number[] = [];
    for (let index = 0; index < this.x.length; index += 1) {
      if (isInView(view, this.x[index]!, this.y[index]!)) found.push(index);
    }
    return found;
  }

  /** Sorts places by their distance from the centre of the view. */
  nearestFirst(places: number[], view: View): number[] {
    const distance = new Float64Array(this.x.length);
    for (const index of places) {
      distance[index] = (this.x[index]! - view.x) ** 2 + (this.y[index]! - view.y) ** 2;
    }
    return places.sort((a, b) => distance[a]! - distance[b]!);
  }
}
