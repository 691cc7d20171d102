import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { makeIconTable } from './pictures/iconTable';

/** Makes the app's pictures from their sources. What it makes is committed. */
function save(file: string, content: string | Buffer): void {
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, content);
}

save('src/img/icons.ts', makeIconTable());
