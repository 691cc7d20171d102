const NESTED = /\{[^{}]*\}/g;

/** The top-level field names of a field set. */
function fieldNames(fieldSet: string): string[] {
  const names = fieldSet.replace(NESTED, '');
  return names === fieldSet ? names.trim().split(/\s+/) : fieldNames(names);
}

/** Picks the fields that lists use. Photos and friends are only for the page. */
export function listedFields<Subject extends object>(
  subject: Subject,
  fieldSet: string,
): Partial<Subject> {
  const listed = fieldNames(fieldSet).map(name => [name, subject[name as keyof Subject]]);
  return Object.fromEntries(listed) as Partial<Subject>;
}
