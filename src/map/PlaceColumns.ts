import type { PlaceRecord } from '../util/records';
import { isInView, toX, toY } from './geometry';
import type { View } from './geometry';

type Spot = Pick<PlaceRecord, 'eid' | 'spaceId' | 'location'>;

/** Places of one building share a pin. A place without a building stands alone. */
export const buildingOf = ({ spaceId, eid }: Pick<Spot, 'spaceId' | 'eid'>) =>
  spaceId === 0 ? eid : String(spaceId);

/**
 * Places as columns of numbers, in the order of the list. With 20,000 of them a plain scan finds what
 * the screen shows in under a millisecond, already in order; a search tree would have to be built anew
 * at every filter.
 */
export class PlaceColumns {
  readonly x: Float64Array;
  readonly y: Float64Array;
  /** The building of each place, by its number here. */
  readonly building: Int32Array;
  readonly buildings: { id: string; x: number; y: number; places: number[] }[] = [];
  private readonly numbers = new Map<string, number>();

  constructor(entries: readonly { place: Spot }[]) {
    this.x = new Float64Array(entries.length);
    this.y = new Float64Array(entries.length);
    this.building = new Int32Array(entries.length);
    entries.forEach(({ place }, index) => {
      const x = toX(place.location.longitude);
      const y = toY(place.location.latitude);
      const id = buildingOf(place);
      let building = this.numbers.get(id);
      if (building === undefined) {
        building = this.buildings.push({ id, x, y, places: [] }) - 1;
        this.numbers.set(id, building);
      }
      this.buildings[building]!.places.push(index);
      this.x[index] = x;
      this.y[index] = y;
      this.building[index] = building;
    });
  }

  numberOf(buildingId: string): number | undefined {
    return this.numbers.get(buildingId);
  }

  placesIn(view: View): number[] {
    const found: number[] = [];
    for (let index = 0; index < this.x.length; index += 1) {
      if (isInView(view, this.x[index]!, this.y[index]!)) found.push(index);
    }
    return found;
  }

  /** Orders places by their distance from the middle of the view. */
  nearestFirst(places: number[], view: View): number[] {
    const distance = new Float64Array(this.x.length);
    for (const index of places) {
      distance[index] = (this.x[index]! - view.x) ** 2 + (this.y[index]! - view.y) ** 2;
    }
    return places.sort((a, b) => distance[a]! - distance[b]!);
  }
}
