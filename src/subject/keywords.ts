/** The search words of a place or item, and what the viewer changes about them. */
export interface Keywords {
  /** Only the service can change these. */
  confirmed: string[];
  /** Those that users have given so far. */
  ofUsers: string[];
  added: string[];
  removed: string[];
}

/** Leaves out the first of this name; there may be others. */
function without(names: string[], name: string): string[] {
  const index = names.indexOf(name);
  return names.filter((_, no) => no !== index);
}

/** Those that show as the users' own. */
export const shownOfUsers = ({ ofUsers, added, removed }: Keywords): string[] => [
  ...ofUsers.filter(name => !removed.includes(name)),
  ...added,
];

/** Asks for the removal of one that was there, or takes back one just added. */
export const withRemoval = ({ ofUsers, added, removed }: Keywords, name: string) =>
  ofUsers.includes(name) && !removed.includes(name)
    ? { removed: [...removed, name] }
    : { added: without(added, name) };

export const withRevival = ({ removed }: Keywords, name: string) => ({
  removed: without(removed, name),
});

/** One text may hold several words. */
export const withAdditions = ({ added }: Keywords, text: string) => ({
  added: [...added, ...text.split(/\s+/).filter(name => name !== '')],
});
