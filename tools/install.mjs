// Installs the packages when some are missing or of other versions than the lock file names. Runs before that,
// so it uses nothing but Node.js.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';

const [major, minor] = process.versions.node.split('.').map(Number);
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`Node.js 20.19 or newer is needed; this is ${process.version}.`);
  process.exit(1);
}

/** The packages that a lock file names; npm writes one of its own into `node_modules` at the end of each installation. */
const packagesOf = file => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : {});

const installed = packagesOf('node_modules/.package-lock.json');
const needed = Object.entries(packagesOf('package-lock.json')).filter(([path, { optional }]) => path && !optional);

if (needed.some(([path, { version }]) => installed[path]?.version !== version)) {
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
}
