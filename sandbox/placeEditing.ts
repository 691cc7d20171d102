/*
 * Applies the mutations that create places and correct them, writing directly to the stored place.
 * A correction takes two paths: what `editableFields` returns overwrites the place, while a
 * differing name, type or address only adds a flag to `place.reported`, which the place resolvers
 * expose as booleans. Creation uses `editableFields` too, so both treat these fields alike. Hours
 * and remarks go through `camelCased` before they are laid over a record of defaults.
 */
import type { BusinessHoursRecord, MenuEntry, RemarksRecord } from '../src/util/records';
import { noRemarks } from '../src/place_edit/operationInfo';
import { wgs84Distance } from '../src/util/mapMath';
import { noBusinessHours } from '../src/util/openingStatus';
import { restaurantIconNameMappings } from '../src/util/placeTypeMappings';
import type { Context, Resolvers } from './context';
import { timezoneOffsets } from './data/countries';
import { gidOf, shortAddressOf, type StoredPlace } from './data/places';
import type { World } from './data/world';
import { nearest } from './lists';
import { findPlace } from './place';
import { smallZones } from './zone';

/** Adding, correcting and reporting places. */

type PlaceFields = {
  name: string;
  altName: string;
  branch: string;
  /**
   * A JSON object from language codes to names, as is the branch field below.
   */
  nameTranslationDataJson: string;
  branchTranslationDataJson: string;
  icon: string;
  type: string;
  subtype: string;
  floorType: StoredPlace['floorType'];
  floorNo: number;
  /**
   * On a correction null keeps the stored text, while an empty string clears it.
   */
  floorCustom: string | null;
  number: string;
  snsUrl: string;
  countryCallingCode: string | null;
  phoneNumber: string;
  /**
   * JSON text in the form of `AddressData`.
   */
  addressDataJson: string;
  /**
   * On creation only the value `space` makes `spaceId` count.
   */
  spaceType: string;
  spaceId: number;
  spaceName: string;
};

/**
 * `location` is a text such as `POINT (127.03 37.5)`, with the longitude first.
 */
type AddressData = { country_nid?: string; location?: string; text?: string };

/** Keeps the names in languages that the form does not contain, and removes those that are now empty. */
function mergeNames(names: Record<string, string>, json: string): Record<string, string> {
  // The form is spread last, so it wins over the stored names. Stored `{en: 'A', ja: 'B'}` with
  // the form `{"en": ""}` leaves `{ja: 'B'}`.
  const all = { ...names, ...(JSON.parse(json) as Record<string, string>) };
  return Object.fromEntries(Object.entries(all).filter(([, name]) => name !== ''));
}

/** The fields that a correction changes at once; the others need a review. */
function editableFields(fields: PlaceFields, place?: StoredPlace) {
  // `place` is absent on creation; then there are no names to merge with and a null `floorCustom`
  // becomes an empty string. Any field added to the result is written to the place at once by
  // `updatePlaceInfo`, so fields that must wait for a review have to stay out of it.
  const { altName, branch, floorType, floorNo, floorCustom, number, snsUrl, phoneNumber } = fields;
  return {
    altName,
    branch,
    nameTranslations: mergeNames(place?.nameTranslations ?? {}, fields.nameTranslationDataJson),
    branchTranslations: mergeNames(
      place?.branchTranslations ?? {},
      fields.branchTranslationDataJson,
    ),
    floorType,
    floorNo,
    floorCustom: floorCustom ?? place?.floorCustom ?? '',
    number,
    snsUrl,
    countryCallingCode: fields.countryCallingCode ?? '',
    phoneNumber,
  };
}

function createPlace(world: World, fields: PlaceFields, googleId: string | null): StoredPlace {
  const address = JSON.parse(fields.addressDataJson) as AddressData;
  // For any other `spaceType` the building is ignored, even if a `spaceId` was sent.
  const building = fields.spaceType === 'space' ? world.buildings.get(fields.spaceId) : null;
  // `slice(1)` drops the whole match and leaves the two captured numbers, longitude before
  // latitude. Without a matching text the empty array lets both defaults apply.
  const [longitude = 126.978, latitude = 37.5665] =
    /POINT \((\S+) (\S+)\)/
      .exec(address.location ?? '')
      ?.slice(1)
      .map(Number) ?? [];
  // A known building's position takes precedence over the point in the address.
  const location = building?.location ?? { latitude, longitude };
  // Each zone is tested against its own radius, so the closest one need not win: a zone 300 away
  // with a radius of 200 is passed over for one 500 away with a radius of 800. If none reaches the
  // location, the place has no zone.
  const zone = nearest(smallZones(world), location).find(
    candidate => wgs84Distance(candidate.location, location) < candidate.searchRadius,
  );
  const addressText = building?.addressText ?? address.text ?? '';
  // Here the form's address comes before the building, the reverse of `addressText` above.
  const countryNid = address.country_nid ?? building?.countryNid ?? 'korea';
  // Counting up from the size gives a fresh eid only as long as places are never removed from the
  // map; after a removal the number could repeat and overwrite an existing place.
  const number = world.places.size + 1;
  // State and city are the first two words of the address, and the region falls back to the second
  // word when no zone was found. The spread at the end supplies the names, floor, number and
  // contact fields that the literal does not list.
  const place: StoredPlace = {
    eid: `p${number}`,
    gid: gidOf('P', number),
    countryNid,
    spaceId: building?.id ?? 0,
    zoneEid: zone?.eid ?? null,
    name: fields.name,
    status: 'open',
    category: fields.icon in restaurantIconNameMappings ? 'restaurant' : 'other',
    icon: fields.icon,
    type: fields.type,
    subtype: fields.subtype,
    positiveKeywords: [],
    automaticKeywords: [],
    costRange: null,
    popularity: 0,
    attractive: false,
    newlyOpened: false,
    openedMonth: null,
    naverId: null,
    googleId: googleId ?? '',
    bookingMethods: [],
    stateName: addressText.split(' ')[0] ?? '',
    cityName: addressText.split(' ')[1] ?? '',
    regionName: zone?.name ?? addressText.split(' ')[1] ?? '',
    shortAddressText: shortAddressOf(zone ?? null, addressText),
    addressText,
    altAddressText: building?.lotAddressText ?? '',
    location,
    timezoneOffset: timezoneOffsets[countryNid] ?? 0,
    businessHours: noBusinessHours,
    operationType: '',
    bookingType: 'unknown',
    remarks: noRemarks,
    menu: [],
    tally: { recommendCount: 0, goodCount: 0, averageCount: 0, subparCount: 0, sum: 0 },
    showManipulationWarningUntil: null,
    reported: new Set(),
    ...editableFields(fields),
  };
  world.places.set(place.eid, place);
  return place;
}

/** Renames the keys of an input like those of records: {"open_time"} becomes {openTime}. */
function camelCased(value: unknown): unknown {
  // Arrays must be caught first, because `typeof` reports them as objects too and they would lose
  // their array form below. Only keys are renamed; strings that are values stay untouched.
  if (Array.isArray(value)) return value.map(camelCased);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, member]) => [
      key.replaceAll(/_(\w)/g, (_, letter: string) => letter.toUpperCase()),
      camelCased(member),
    ]),
  );
}

type PlaceArgs = { placeEid: string };

export const placeEditingResolvers: Resolvers = {
  PlacesArea: {
    createPlace: (
      _: unknown,
      { googleId, ...fields }: PlaceFields & { googleId: string | null },
      { world }: Context,
    ) => createPlace(world, fields, googleId),

    /** New names, types and addresses are only reported, for a review; the rest changes at once. */
    updatePlaceInfo(
      _: unknown,
      { placeEid, ...fields }: PlaceArgs & PlaceFields,
      { world }: Context,
    ) {
      const place = findPlace(world, placeEid);
      const { name, icon, type, spaceId, addressDataJson } = fields;
      const { text } = JSON.parse(addressDataJson) as AddressData;
      // These comparisons only add flags, and the stored name, icon, type and address remain.
      // `reported` is a set, so repeating a correction changes nothing more.
      if (name !== place.name) place.reported.add('nameUpdateReported');
      if (icon !== place.icon || type !== place.type) place.reported.add('typeUpdateReported');
      // An address without `text` does not count as a change. The building's name is compared only
      // if the building and address stay the same: moving from building 5 to 7 raises
      // `spaceUpdateReported` alone, although the name differs as well.
      if (spaceId !== place.spaceId || (text !== undefined && text !== place.addressText)) {
        place.reported.add('spaceUpdateReported');
      } else if (fields.spaceName !== (world.buildings.get(spaceId)?.name ?? '')) {
        place.reported.add('spaceNameUpdateReported');
      }
      // `subtype` is added separately because it changes at once, while `icon` and `type` wait for
      // the review.
      Object.assign(place, editableFields(fields, place), { subtype: fields.subtype });
      return true;
    },

    updatePlaceKeywords(
      _: unknown,
      changes: PlaceArgs & { userAddedKeywords: string[]; userRemovedKeywords: string[] },
      { world }: Context,
    ) {
      const place = findPlace(world, changes.placeEid);
      const withoutRemoved = (names: string[]) =>
        names.filter(name => !changes.userRemovedKeywords.includes(name));
      // Must run before the automatic keywords are computed, since their filter reads the updated
      // list.
      place.positiveKeywords = withoutRemoved(place.positiveKeywords);
      // Added words join after the removal, so a word in both inputs stays. The set drops
      // duplicates, and the last filter keeps a word from being in both lists. With the confirmed
      // word `a`, removing `a` and adding `a` and `b` leaves no confirmed word and the automatic
      // ones `a` and `b`.
      place.automaticKeywords = [
        ...new Set([...withoutRemoved(place.automaticKeywords), ...changes.userAddedKeywords]),
      ].filter(name => !place.positiveKeywords.includes(name));
      return place;
    },

    updateOperationInfo(
      _: unknown,
      args: PlaceArgs & {
        operationType: string;
        bookingType: StoredPlace['bookingType'];
        remarks: object;
      },
      { world }: Context,
    ) {
      const place = findPlace(world, args.placeEid);
      place.operationType = args.operationType;
      place.bookingType = args.bookingType;
      // Replaces the earlier remarks as a whole: a field missing from the input falls back to
      // `noRemarks`, not to its previous value.
      place.remarks = { ...noRemarks, ...(camelCased(args.remarks) as RemarksRecord) };
      return true;
    },
    updateMenu(
      _: unknown,
      { placeEid, menu }: PlaceArgs & { menu: MenuEntry[] },
      { world }: Context,
    ) {
      // The new list replaces the old one entirely. Its order matters, since the `menu` resolver
      // numbers the entries by position.
      findPlace(world, placeEid).menu = menu;
      return true;
    },
    updateBusinessHours(
      _: unknown,
      { placeEid, businessHours }: PlaceArgs & { businessHours: object },
      { world }: Context,
    ) {
      // The renaming has to come first, as `weeklyBusinessHours` is read by its camel case name
      // below. That list is required in the input, even if empty.
      const hours = camelCased(businessHours) as BusinessHoursRecord;
      // Weekly entries are renumbered from 1 in the order received, whatever number they came
      // with.
      findPlace(world, placeEid).businessHours = {
        ...noBusinessHours,
        ...hours,
        weeklyBusinessHours: hours.weeklyBusinessHours.map((entry, index) => ({
          ...entry,
          no: index + 1,
        })),
      };
      return true;
    },

    reportClosed(_: unknown, { placeEid }: PlaceArgs, { world }: Context) {
      findPlace(world, placeEid).reported.add('closingReported');
      return true;
    },
    // Stores nothing; an unknown place still ends in the error of `findPlace`.
    reportOther: (_: unknown, { placeEid }: PlaceArgs, { world }: Context) =>
      findPlace(world, placeEid).eid === placeEid,
  },
};
