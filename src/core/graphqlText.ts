import { showAlert } from '../platform/alert';
import * as fieldSets from '../util/fieldSets';

/** A date is no argument: the server wants it in parts or as text. */
type QueryArgument = string | number | boolean | object | null | undefined;

/** A text with a `?` for each of the arguments that follow it. */
export type Query = readonly [text: string, ...args: QueryArgument[]];

/** Sends one of a host's queries: the text decides which arguments go with it and what comes back. */
export interface RunQuery<
  Known extends Record<keyof Known, (...args: never[]) => object>,
  Options,
> {
  <const Text extends keyof Known>(
    query: readonly [text: Text, ...args: Parameters<Known[Text]>],
    options?: Options,
  ): Promise<ReturnType<Known[Text]>>;
}

/** Quotes a text. Line breaks stay as they are: the server reads them so. */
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

/** Puts the fields of a set where the query has its name, as in "{POST_ROW_FIELDS}". */
const withFields = (text: string) =>
  text.replaceAll(/[A-Z_]{8,}/g, name => (fieldSets as Record<string, string>)[name] ?? name);

export function queryBody([text, ...args]: Query): string {
  return JSON.stringify({ query: `query {${substituteArguments(withFields(text), args)}}` });
}
