import type { Sandbox } from './server';

type Answer = { data?: unknown; error?: { type: string; message: string } };

/** A phone without the app, for tests that ask the sandbox directly. It keeps the token that it was given. */
export function createPhone({ url }: Pick<Sandbox, 'url'>) {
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

    logIn: (mobileNumber = '01000000001') =>
      phone.ask(
        `login {checkConfirmationNumber(countryCallingCode: "82", mobileNumber: "${mobileNumber}", confirmationNumber: "0000", advertisingId: "") {eid}}`,
      ),

    async upload(path: string, fields: Record<string, string>): Promise<unknown> {
      const boundary = 'sandbox-test';
      const parts = Object.entries(fields).map(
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
      return answer.json();
    },
  };
  return phone;
}

/** As the app writes arguments: of a text, only \ and " are escaped. */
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
