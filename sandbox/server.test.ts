import fieldSets from './api/field-sets.json';
import queries from './api/queries.json';
import { startSandbox, type Sandbox } from './server';

type Answer = {
  // Each test knows what it asked for.
  // oxlint-disable-next-line typescript/no-explicit-any
  data?: any;
  error?: { type: string; message: string };
};

/** A phone: it keeps the token that the server gave it. */
function createPhone({ url }: Sandbox) {
  const phone = {
    token: '',
    async ask(query: string, host = ''): Promise<Answer> {
      const answer = await fetch(`${url}${host}/graphql`, {
        method: 'POST',
        headers: { 'Session-Token': phone.token, 'Content-Type': 'application/json' },
        body: JSON.stringify({ query: `query {${query}}` }),
      });
      phone.token = answer.headers.get('Set-Session-Token') ?? phone.token;
      return (await answer.json()) as Answer;
    },
    logIn: (mobileNumber = '01000000001', number = '0000') =>
      phone.ask(
        `login {checkConfirmationNumber(countryCallingCode: "82", mobileNumber: "${mobileNumber}", confirmationNumber: "${number}", advertisingId: "") {eid}}`,
      ),
    async upload(path: string, fields: Record<string, string>): Promise<Record<string, unknown>> {
      const form = new URLSearchParams(fields);
      const boundary = '----form';
      const parts = [...form].map(
        ([name, value]) =>
          `--${boundary}\r\nContent-Disposition: form-data; name="${name}"\r\n\r\n${value}\r\n`,
      );
      const answer = await fetch(`${url}/graphql/${path}`, {
        method: 'POST',
        headers: {
          'Session-Token': phone.token,
          'Content-Type': `multipart/form-data; boundary=${boundary}`,
        },
        body: `${parts.join('')}--${boundary}--\r\n`,
      });
      return (await answer.json()) as Record<string, unknown>;
    },
  };
  return phone;
}

/** As the app writes arguments: only \ and " are escaped. */
function literal(value: unknown): string {
  if (Array.isArray(value)) return `[${value.map(literal).join(', ')}]`;
  if (typeof value === 'string') {
    return `"${value.replaceAll('\\', '\\\\').replaceAll('"', '\\"')}"`;
  }
  if (typeof value !== 'object' || value === null) return String(value);
  return `{${Object.entries(value)
    .map(([name, member]) => `${name}:${literal(member)}`)
    .join(', ')}}`;
}

let sandbox: Sandbox;

beforeEach(async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  sandbox = await startSandbox(0);
});

afterEach(() => {
  sandbox.close();
  jest.restoreAllMocks();
});

test('every query of the app is answered, on fresh data, for a logged-in user', async () => {
  const faults: string[] = [];
  for (const { name, host, text, sampleArguments, changes } of queries) {
    const phone = createPhone(sandbox);
    await phone.logIn();
    const values: unknown[] = [...sampleArguments];
    const query = text
      .replaceAll(/[A-Z_]{8,}/g, set => (fieldSets as Record<string, string>)[set] ?? set)
      .replaceAll('?', () => literal(values.shift()));
    const { data, error } = await phone.ask(query, host === 'search' ? '/search' : '');
    if (data === undefined || error !== undefined) faults.push(`${name}: ${error?.message}`);
    if (changes) {
      sandbox.close();
      sandbox = await startSandbox(0);
    }
  }
  expect(faults).toEqual([]);
});
