import { readOutline } from './iconSets';
import { symbols } from './symbols';

/** The source text of the module with the outlines for `Icon`. An outline with several names is only stored once. */
export function makeIconTable(): string {
  const names: string[] = [];
  const outlines = new Map<string, { constant: string; users: number }>();
  for (const [name, source] of Object.entries(symbols)) {
    const outline = source.startsWith('M') ? source : readOutline(source);
    const known = outlines.get(outline);
    if (known) known.users += 1;
    else outlines.set(outline, { constant: name.replace(/\W/g, '_'), users: 1 });
    names.push(`  '${name}': ${outline},`);
  }
  let shared = '';
  let table = names.join('\n');
  for (const [outline, { constant, users }] of outlines) {
    if (users > 1) shared += `const ${constant} =\n  '${outline}';\n`;
    table = table.replaceAll(` ${outline},`, users > 1 ? ` ${constant},` : ` '${outline}',`);
  }
  return `// Made by \`npm run pictures\` from scripts/pictures/symbols.ts.\n${shared}\nexport const iconPaths = {\n${table}\n};\n\nexport type IconName = keyof typeof iconPaths;\n`;
}
