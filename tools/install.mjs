// Installs the packages when they are missing or older than the lock file. Runs before anything is installed,
// so it uses nothing but Node.js.
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';

const [major, minor] = process.versions.node.split('.').map(Number);
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`Node.js 20.19 or newer is needed; this is ${process.version}.`);
  process.exit(1);
}

const stamp = 'node_modules/.installed-lock';
const lock = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
const installed = existsSync(stamp) ? readFileSync(stamp, 'utf8') : '';

if (installed !== lock) {
  console.log('Installing packages…');
  // All anew: what an interrupted installation has left looks whole to `npm install`. No package may run code of its own.
  const command = 'npm ci --ignore-scripts --no-audit --no-fund --loglevel=error';
  const run = spawnSync(command, { stdio: 'inherit', shell: true });
  if (run.status !== 0) {
    console.error(
      'The packages could not be installed. npm says why above; if the registry did not answer, try again.',
    );
    process.exit(1);
  }
  writeFileSync(stamp, lock);
}
