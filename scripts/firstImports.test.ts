import { existsSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

// Before its first picture a browser reads all that the app's first file imports, and what that imports.

const endings = ['.web.tsx', '.web.ts', '.tsx', '.ts', '.js', ''];
/** What pages need, and nothing before them: together larger than all the rest. */
const forPages = [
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

/** The files and packages that come along, each with the way that leads to it. Types bring nothing. */
function waysFrom(entry: string): Map<string, string[]> {
  const ways = new Map([[entry, [entry]]]);
  for (const [file, way] of ways) {
    if (!/\.tsx?$/.test(file)) continue;
    const code = readFileSync(file, 'utf8');
    for (const [, name] of code.matchAll(/^(?:import|export) (?!type )[^;]*?'([^']+)';$/gm)) {
      const imported = findFile(file, name!);
      if (!ways.has(imported)) ways.set(imported, [...way, imported]);
    }
  }
  return ways;
}

test('the app shows its logo before it reads what only pages need', () => {
  const ways = waysFrom('index.ts');
  expect(ways.size).toBeGreaterThan(100);
  expect(forPages.flatMap(name => ways.get(name)?.join(' > ') ?? [])).toEqual([]);
});
