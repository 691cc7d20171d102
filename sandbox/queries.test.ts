/*
 * Sends the queries of the JSON file one after the other to a sandbox, each from a new phone that
 * logs in first. Failures are gathered in one list and compared at the end, so a single run names
 * all the queries that fail.
 */
import { changes } from '../src/util/apiTypes';
import * as fieldSets from '../src/util/fieldSets';
import queries from './api/queries.json';
import { startSandbox } from './server';
import { createPhone, literal } from './testPhone';

/** Sends one query as a logged-in user, and returns its error if it fails. */
async function runQuery(
  { name, host, text, sampleArguments }: (typeof queries)[number],
  sandbox: Awaited<ReturnType<typeof startSandbox>>,
): Promise<string[]> {
  const phone = createPhone(sandbox);
  await phone.logIn();
  // Copied because `shift` removes the values one by one, and the original array belongs to the
  // imported JSON.
  const values: unknown[] = [...sampleArguments];
  const query = text
    .replaceAll(/[A-Z_]{8,}/g, set => (fieldSets as Record<string, string>)[set] ?? set)
    .replaceAll('?', () => literal(values.shift()));
  const { data, error } = await phone.query(query, host === 'search' ? '/search' : '');
  return data === undefined || error !== undefined ? [`${name}: ${error?.message}`] : [];
}

test('every query of the app succeeds for a logged-in user', async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  const errors: string[] = [];
  let sandbox = await startSandbox(0);
  for (const query of queries) {
    errors.push(...(await runQuery(query, sandbox)));
    // A query that mentions a field from `changes` may leave other data behind, so the queries
    // after it start with a new sandbox.
    if (query.text.split(/\W+/).some(field => changes.has(field))) {
      sandbox.close();
      sandbox = await startSandbox(0);
    }
  }
  sandbox.close();
  expect(errors).toEqual([]);
}, 600_000); // each change needs a new sandbox, which takes minutes on a busy machine
