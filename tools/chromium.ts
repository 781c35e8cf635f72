import { spawnSync } from 'node:child_process';
import { accessSync, constants, existsSync } from 'node:fs';
import { homedir } from 'node:os';
import { delimiter, join } from 'node:path';
import { type Browser, chromium } from 'playwright-core';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'microsoft-edge'];

/** Where Chrome, Edge and Chromium lie on systems that do not put them on the path. */
const INSTALLED: Partial<Record<NodeJS.Platform, { folders: (string | undefined)[]; files: string[] }>> = {
  darwin: {
    folders: ['/Applications', `${homedir()}/Applications`],
    files: ['Google Chrome', 'Microsoft Edge', 'Chromium'].map(name => `${name}.app/Contents/MacOS/${name}`),
  },
  win32: {
    folders: ['PROGRAMFILES', 'PROGRAMFILES(X86)', 'LOCALAPPDATA'].map(name => process.env[name]),
    files: ['Google/Chrome', 'Microsoft/Edge', 'Chromium'].map(
      name => `${name}/Application/${name === 'Microsoft/Edge' ? 'msedge' : 'chrome'}.exe`,
    ),
  },
};

/** The setting CHROMIUM, or a browser of its kind that is installed. */
function findChromium(): string | null {
  const set = process.env['CHROMIUM'];
  if (set) return existsSync(set) ? set : null;
  const { folders = [], files = [] } = INSTALLED[process.platform] ?? {};
  const within = (places: typeof folders, names: string[]) =>
    places.flatMap(place => (place ? names.map(name => join(place, name)) : []));
  const places = [...within((process.env['PATH'] ?? '').split(delimiter), NAMES), ...within(folders, files)];
  return places.find(isProgram) ?? null;
}

function isProgram(file: string): boolean {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

/** Finds Chromium, or installs Debian's when we may. The text says why there is none. */
export function needChromium(): { path: string } | { missing: string } {
  const found = findChromium();
  if (found) return { path: found };
  const set = process.env['CHROMIUM'];
  if (set) return { missing: `CHROMIUM names ${set}, which does not exist` };
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) {
    return { missing: 'no Chrome, Edge or Chromium is installed; install one, or set CHROMIUM to its file' };
  }
  console.log('Installing Chromium…');
  spawnSync('apt-get', ['update', '-qq'], { stdio: 'ignore' });
  // Another program may be installing it just now.
  spawnSync('apt-get', ['install', '-y', '-qq', '-o', 'DPkg::Lock::Timeout=300', 'chromium'], {
    stdio: 'ignore',
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  });
  const installed = findChromium();
  return installed ? { path: installed } : { missing: 'Chromium could not be installed with apt-get' };
}

/** Ends a command that cannot do without a browser when there is none, and says why. */
export function endWithoutChromium(): void {
  const found = needChromium();
  if ('path' in found) return;
  console.error(found.missing);
  process.exit(1);
}

/** A headless browser that draws WebGL without a GPU. Fails with the reason when there is none to be had. */
export async function launchChromium(): Promise<Browser> {
  const found = needChromium();
  if ('missing' in found) throw new Error(found.missing);
  return chromium.launch({
    executablePath: found.path,
    args: [
      '--use-angle=swiftshader',
      '--enable-unsafe-swiftshader',
      '--ignore-gpu-blocklist',
      '--disable-quic',
      '--mute-audio',
      // A browser under remote control reports where errors come from, even caught ones. Without line numbers from the
      // start it reads the whole file again for that, up to a fifth of the time until the login form, which no player
      // waits for.
      '--js-flags=--no-enable-lazy-source-positions',
    ],
  });
}
