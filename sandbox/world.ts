import { createHolidays, type Holiday } from './data/holidays';
import { createUsers, type StoredUser } from './data/users';

/** Everything that the service keeps. Changes last until the sandbox stops. */
export type World = {
  startedAt: Date;
  users: Map<string, StoredUser>;
  holidays: Holiday[];
};

function byEid<T extends { eid: string }>(records: readonly T[]): Map<string, T> {
  return new Map(records.map(record => [record.eid, record]));
}

export function createWorld(startedAt = new Date()): World {
  return { startedAt, users: byEid(createUsers()), holidays: createHolidays(startedAt) };
}
