const NESTED = /\{[^{}]*\}/g;

/** The names in a field set, without what its records hold. */
function fieldNames(fieldSet: string): string[] {
  const names = fieldSet.replace(NESTED, '');
  return names === fieldSet ? names.trim().split(/\s+/) : fieldNames(names);
}

/** What the lists of the app show of a place or item; photos and friends stay on its page. */
export function listedFields<Subject extends object>(
  subject: Subject,
  fieldSet: string,
): Partial<Subject> {
  const listed = fieldNames(fieldSet).map(name => [name, subject[name as keyof Subject]]);
  return Object.fromEntries(listed) as Partial<Subject>;
}
