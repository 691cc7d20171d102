import { existsSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

// Before the first paint, a browser loads everything that the app's entry file imports, directly or indirectly.

const endings = ['.web.tsx', '.web.ts', '.tsx', '.ts', '.js', ''];
/** Packages that only pages need. Together, they are larger than everything else. */
const pagePackages = [
  'react-native-reanimated',
  'react-native-gesture-handler',
  '@legendapp/list/react-native',
  'react-native-svg',
];

function findFile(importer: string, name: string): string {
  if (!name.startsWith('.')) return name;
  const file = join(dirname(importer), name);
  return endings.map(ending => file + ending).find(existsSync) ?? file;
}

/** The files and packages that a file imports, each with the imports that lead to it. Type imports do not count. */
function importChains(entry: string): Map<string, string[]> {
  const chains = new Map([[entry, [entry]]]);
  for (const [file, chain] of chains) {
    if (!/\.tsx?$/.test(file)) continue;
    const code = readFileSync(file, 'utf8');
    for (const [, name] of code.matchAll(/^(?:import|export) (?!type )[^;]*?'([^']+)';$/gm)) {
      const imported = findFile(file, name!);
      if (!chains.has(imported)) chains.set(imported, [...chain, imported]);
    }
  }
  return chains;
}

test('the app shows its logo before it loads packages that only pages need', () => {
  const chains = importChains('index.ts');
  expect(chains.size).toBeGreaterThan(100);
  expect(pagePackages.flatMap(name => chains.get(name)?.join(' > ') ?? [])).toEqual([]);
});
