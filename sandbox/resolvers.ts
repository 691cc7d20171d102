import type { Resolvers } from './asker';
import { loginResolvers } from './login';

/** Several features may answer fields of one type. */
function combine(features: Resolvers[]): Resolvers {
  const all: Resolvers = {};
  for (const feature of features) {
    for (const [type, fields] of Object.entries(feature)) all[type] = { ...all[type], ...fields };
  }
  return all;
}

export const resolvers = combine([loginResolvers]);
