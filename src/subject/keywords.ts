import type { KeywordRecord } from '../util/records';

/** The search words of a place or item, and what the viewer changes about them. */
export interface Keywords {
  /** Only the service can change these. */
  confirmed: KeywordRecord[];
  /** Those that users have given so far. */
  ofUsers: KeywordRecord[];
  added: KeywordRecord[];
  removed: KeywordRecord[];
}

const has = (keywords: KeywordRecord[], wanted: string) =>
  keywords.some(({ name }) => name === wanted);

/** Leaves out the first with this name; others may bear it too. */
function without(keywords: KeywordRecord[], wanted: string): KeywordRecord[] {
  const index = keywords.findIndex(({ name }) => name === wanted);
  return keywords.filter((_, no) => no !== index);
}

/** Those that show as the users' own. */
export const shownOfUsers = ({ ofUsers, added, removed }: Keywords): KeywordRecord[] => [
  ...ofUsers.filter(({ name }) => !has(removed, name)),
  ...added,
];

/** Asks for the removal of one that was there, or takes back one just added. */
export function withRemoval({ ofUsers, added, removed }: Keywords, name: string) {
  return has(ofUsers, name) && !has(removed, name)
    ? { removed: [...removed, { name, positive: false }] }
    : { added: without(added, name) };
}

export const withRevival = ({ removed }: Keywords, name: string) => ({
  removed: without(removed, name),
});

/** One text may hold several words. */
export function withAdditions({ added }: Keywords, text: string) {
  const names = text.split(/\s+/).filter(name => name !== '');
  return { added: [...added, ...names.map(name => ({ name, positive: false }))] };
}
