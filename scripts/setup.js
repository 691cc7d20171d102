// Installs the packages when package-lock.json has changed since the last install.
const { execSync } = require('node:child_process');
const { createHash } = require('node:crypto');
const { existsSync, readFileSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');

const root = join(__dirname, '..');
const stamp = join(root, 'node_modules', '.installed-lock');

function setup() {
  const lock = createHash('sha256')
    .update(readFileSync(join(root, 'package-lock.json')))
    .digest('hex');
  // The stamp holds the lock file's SHA-256 from the last install; a missing stamp counts as a
  // change.
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === lock) return;
  execSync('npm ci --no-audit --no-fund', { cwd: root, stdio: 'inherit' });
  // Written last: if npm ci fails, execSync throws first, and the next run installs again.
  writeFileSync(stamp, lock);
}

module.exports = setup;
if (require.main === module) setup();
