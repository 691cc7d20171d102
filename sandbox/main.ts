import { startSandbox } from './server';

void startSandbox(Number(process.env['PORT'] ?? 4000)).then(({ url }) => {
  console.log(`The sandbox is at ${url}/sandbox`);
});
