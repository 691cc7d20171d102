// Runs the benchmarks, or only some of them, as in `npm run bench place posts`, and prints each result with
// its limit. Times depend on the machine and its load, so compare only results of the same run.
import { startSandbox } from '../sandbox/server';
import { buildPreview } from '../scripts/buildPreview';
import { preview } from './phone';
import type { Measurement } from './phone';

const benches: Record<string, () => Promise<{ run: () => Promise<Measurement[]> }>> = {
  start: () => import('./start'),
  hours: () => import('./openingStatus'),
  map: () => import('./map'),
  sheet: () => import('./sheet'),
  photos: () => import('./photos'),
  place: () => import('./place'),
  posts: () => import('./posts'),
  items: () => import('./items'),
  compose: () => import('./compose'),
  menu: () => import('./menu'),
  timeline: () => import('./timeline'),
  zone: () => import('./zone'),
  search: () => import('./search'),
  users: () => import('./users'),
  archive: () => import('./archive'),
};

const chosen = process.argv.slice(2);
const names = chosen.length > 0 ? chosen : Object.keys(benches);
for (const name of names) {
  if (!(name in benches)) {
    throw new Error(`"${name}" is none of ${Object.keys(benches).join(', ')}`);
  }
}

async function measure(): Promise<void> {
  if (preview.url === '') {
    buildPreview('dist-bench');
  }
  const sandbox = await startSandbox(0, { webRoot: 'dist-bench' });
  preview.url ||= sandbox.url;
  for (const name of names) {
    const { run } = await benches[name]!();
    for (const { name: what, value, unit, limit } of await run()) {
      const result = value <= limit ? 'ok  ' : 'OVER';
      console.log(`${result} ${what}: ${value.toFixed(1)} ${unit} (at most ${limit})`);
    }
  }
  sandbox.close();
}

void measure();
