import { showAlert } from '../platform/alert';
import * as fieldSets from '../util/fieldSets';

/** There is no `Date`: the server expects dates as separate numbers or as text. */
type QueryArgument = string | number | boolean | object | null | undefined;

/** A query text with one `?` per argument, followed by the arguments. */
export type Query = readonly [text: string, ...args: QueryArgument[]];

/** Sends one of a server's known queries. The types of the arguments and the result follow from the text. */
export interface RunQuery<
  Known extends Record<keyof Known, (...args: never[]) => object>,
  Options,
> {
  <const Text extends keyof Known>(
    query: readonly [text: Text, ...args: Parameters<Known[Text]>],
    options?: Options,
  ): Promise<ReturnType<Known[Text]>>;
}

/** Quotes a string. Line breaks are not escaped: the server expects them as they are. */
function escapeString(text: string): string {
  return `"${text.replaceAll('\\', '\\\\').replaceAll('"', '\\"')}"`;
}

export function valueToGraphQL(value: QueryArgument): string {
  if (value === null || value === undefined) return 'null';
  if (typeof value === 'string') return escapeString(value);
  if (typeof value !== 'object') return String(value);
  if (Array.isArray(value)) return `[${value.map(valueToGraphQL).join(', ')}]`;
  const members = Object.entries(value).map(
    ([name, member]) => `${name}:${valueToGraphQL(member as QueryArgument)}`,
  );
  return `{${members.join(', ')}}`;
}

function substituteArguments(text: string, args: readonly QueryArgument[]): string {
  if (text.split('?').length - 1 !== args.length) showAlert('Wrong number of GraphQL arguments');
  let next = 0;
  return text.replaceAll('?', () => valueToGraphQL(args[next++]));
}

/** Replaces the names of field sets, such as "{POST_ROW_FIELDS}", with their fields. */
const withFields = (text: string) =>
  text.replaceAll(/[A-Z_]{8,}/g, name => (fieldSets as Record<string, string>)[name] ?? name);

export function queryBody([text, ...args]: Query): string {
  return JSON.stringify({ query: `query {${substituteArguments(withFields(text), args)}}` });
}
