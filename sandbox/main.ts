/*
 * Starts the sandbox on `PORT` or 4000 and logs its address.
 */
import { startSandbox } from './server';

void startSandbox(Number(process.env['PORT'] ?? 4000), { deliversSms: true }).then(({ url }) => {
  console.log(`The sandbox is at ${url}/sandbox`);
});
