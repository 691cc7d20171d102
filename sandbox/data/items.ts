import type { Tally } from './tally';

export type StoredMaker = {
  eid: string;
  name: string;
  altName: string;
  profileImageUrl: string | null;
};

/** A packaged product or a dish, as the service keeps it. */
export type StoredItem = {
  eid: string;
  gid: string;
  name: string;
  altName: string;
  icon: string;
  type: string;
  subtype: string;
  makerEid: string | null;
  url: string;
  keywords: { name: string; positive: boolean }[];
  tally: Tally;
  createdAt: Date;
  reported: Set<string>;
};
