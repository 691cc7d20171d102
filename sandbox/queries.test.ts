import * as fieldSets from '../src/util/fieldSets';
import queries from './api/queries.json';
import { startSandbox } from './server';
import { createPhone, literal } from './testPhone';

/** Asks one query as a logged-in user; gives what went wrong. */
async function ask(
  { name, host, text, sampleArguments }: (typeof queries)[number],
  sandbox: Awaited<ReturnType<typeof startSandbox>>,
): Promise<string[]> {
  const phone = createPhone(sandbox);
  await phone.logIn();
  const values: unknown[] = [...sampleArguments];
  const query = text
    .replaceAll(/[A-Z_]{8,}/g, set => (fieldSets as Record<string, string>)[set] ?? set)
    .replaceAll('?', () => literal(values.shift()));
  const { data, error } = await phone.ask(query, host === 'search' ? '/search' : '');
  return data === undefined || error !== undefined ? [`${name}: ${error?.message}`] : [];
}

test('every query of the app is answered, on fresh data, for a logged-in user', async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  const faults: string[] = [];
  let sandbox = await startSandbox(0);
  for (const query of queries) {
    faults.push(...(await ask(query, sandbox)));
    if (query.changes) {
      sandbox.close();
      sandbox = await startSandbox(0);
    }
  }
  sandbox.close();
  expect(faults).toEqual([]);
}, 600_000); // a sandbox for each change: that takes minutes on a busy machine
