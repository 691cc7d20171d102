/*
 * Collects the resolver maps of all features into the single map that this module exports.
 */
import type { Resolvers } from './context';
import { addressResolvers } from './address';
import { archiveResolvers } from './archive';
import { itemResolvers } from './item';
import { loginResolvers } from './login';
import { meResolvers } from './me';
import { notificationResolvers } from './notification';
import { placeResolvers } from './place';
import { placeEditingResolvers } from './placeEditing';
import { postResolvers } from './post';
import { rankingResolvers } from './ranking';
import { searchResolvers } from './search';
import { subjectResolvers } from './subject';
import { themeResolvers } from './theme';
import { userResolvers } from './user';
import { zoneResolvers } from './zone';

/** Merges the features' resolvers, since several of them can resolve fields of the same type. */
function combine(features: Resolvers[]): Resolvers {
  // Fields are merged type by type. Copying whole types instead would let a later feature wipe out
  // the fields that an earlier one gave to the same type. If two features define the same field,
  // the later one in the list wins.
  const all: Resolvers = {};
  for (const feature of features) {
    for (const [type, fields] of Object.entries(feature)) all[type] = { ...all[type], ...fields };
  }
  return all;
}

export const resolvers = combine([
  loginResolvers,
  userResolvers,
  meResolvers,
  archiveResolvers,
  subjectResolvers,
  placeResolvers,
  placeEditingResolvers,
  itemResolvers,
  postResolvers,
  zoneResolvers,
  themeResolvers,
  rankingResolvers,
  notificationResolvers,
  searchResolvers,
  addressResolvers,
]);
