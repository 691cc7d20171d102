import type { Sandbox } from './server';

type QueryResult = { data?: unknown; error?: { type: string; message: string } };

/** A client for tests that query the sandbox without the app. Like a phone, it keeps its session token. */
export function createPhone({ url }: Pick<Sandbox, 'url'>) {
  const phone = {
    token: '',

    async query(query: string, host = ''): Promise<QueryResult> {
      const response = await fetch(`${url}${host}/graphql`, {
        method: 'POST',
        headers: { 'Session-Token': phone.token, 'Content-Type': 'application/json' },
        body: JSON.stringify({ query: `query {${query}}` }),
      });
      phone.token = response.headers.get('Set-Session-Token') ?? phone.token;
      return (await response.json()) as QueryResult;
    },

    logIn: (mobileNumber = '01000000001') =>
      phone.query(
        `login {checkConfirmationNumber(countryCallingCode: "82", mobileNumber: "${mobileNumber}", confirmationNumber: "0000", advertisingId: "") {eid}}`,
      ),

    async upload(path: string, fields: Record<string, string>): Promise<unknown> {
      const boundary = 'sandbox-test';
      const parts = Object.entries(fields).map(
        ([name, value]) =>
          `--${boundary}\r\nContent-Disposition: form-data; name="${name}"\r\n\r\n${value}\r\n`,
      );
      const response = await fetch(`${url}/graphql/${path}`, {
        method: 'POST',
        headers: {
          'Session-Token': phone.token,
          'Content-Type': `multipart/form-data; boundary=${boundary}`,
        },
        body: `${parts.join('')}--${boundary}--\r\n`,
      });
      return response.json();
    },
  };
  return phone;
}

/** Writes an argument as the app does, which escapes only \ and " in strings. */
export function literal(value: unknown): string {
  if (Array.isArray(value)) return `[${value.map(literal).join(', ')}]`;
  if (typeof value === 'string') {
    return `"${value.replaceAll('\\', '\\\\').replaceAll('"', '\\"')}"`;
  }
  if (typeof value !== 'object' || value === null) return JSON.stringify(value);
  return `{${Object.entries(value)
    .map(([name, member]) => `${name}:${literal(member)}`)
    .join(', ')}}`;
}
