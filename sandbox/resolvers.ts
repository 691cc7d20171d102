import type { Resolvers } from './asker';
import { loginResolvers } from './login';
import { placeResolvers } from './place';
import { searchResolvers } from './search';
import { subjectResolvers } from './subject';
import { zoneResolvers } from './zone';

/** Several features may answer fields of one type. */
function combine(features: Resolvers[]): Resolvers {
  const all: Resolvers = {};
  for (const feature of features) {
    for (const [type, fields] of Object.entries(feature)) all[type] = { ...all[type], ...fields };
  }
  return all;
}

export const resolvers = combine([
  loginResolvers,
  subjectResolvers,
  placeResolvers,
  searchResolvers,
  zoneResolvers,
]);
