/** The search keywords of a place or item, with the viewer's changes. */
export interface Keywords {
  /** Set by the service. Users cannot change them. */
  confirmed: string[];
  /** Added by users before. */
  userKeywords: string[];
  added: string[];
  removed: string[];
}

/** Removes only the first match, since there may be duplicates. */
function without(names: string[], name: string): string[] {
  const index = names.indexOf(name);
  return names.filter((_, no) => no !== index);
}

/** The keywords shown as those of users. */
export const visibleUserKeywords = ({ userKeywords, added, removed }: Keywords): string[] => [
  ...userKeywords.filter(name => !removed.includes(name)),
  ...added,
];

/** Marks an existing keyword for removal, or discards a new one. */
export const withRemoval = ({ userKeywords, added, removed }: Keywords, name: string) =>
  userKeywords.includes(name) && !removed.includes(name)
    ? { removed: [...removed, name] }
    : { added: without(added, name) };

export const withRestored = ({ removed }: Keywords, name: string) => ({
  removed: without(removed, name),
});

/** Adds the keywords in a text, separated by whitespace. */
export const withAdditions = ({ added }: Keywords, text: string) => ({
  added: [...added, ...text.split(/\s+/).filter(name => name !== '')],
});
