import { type ChildProcess, spawn, spawnSync } from 'node:child_process';
import { existsSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { WebSocket } from 'ws';
import type { Pointer, Tab } from './Driver';
import { needOldChromium, openOldChromium } from './oldChromium';

// Firefox and WebKit as Debian packs them, driven by the protocols that the standards have for tests.

const PACKAGES = ['firefox-esr', 'webkit2gtk-driver', 'xvfb'];
const FIREFOX = '/usr/bin/firefox-esr';
const WEBKIT = '/usr/bin/WebKitWebDriver';
const DISPLAY = '/usr/bin/Xvfb';

/** Installs what is missing when we may. Otherwise the text says what to do. */
function needPackages(): string | null {
  const complete = () => [FIREFOX, WEBKIT, DISPLAY].every(existsSync);
  if (complete()) return null;
  const advice = `There is no Firefox or WebKit: install Debian's packages ${PACKAGES.join(', ')}`;
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) return advice;
  console.log('Installing Firefox and WebKit…');
  spawnSync('apt-get', ['update', '-qq'], { stdio: 'ignore' });
  spawnSync('apt-get', ['install', '-y', '-qq', '--no-install-recommends', ...PACKAGES], {
    stdio: 'ignore',
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  });
  return complete() ? null : advice;
}

export interface OtherBrowser {
  tab: Tab;
  /** What the player touches the page with, if not the mouse. */
  pointer?: Pointer;
  close(): Promise<void>;
}

/** Programs with a folder of their own in place of the user's, on a display that nobody sees. */
class Seat {
  readonly folder = mkdtempSync(join(tmpdir(), 'browser-'));
  private readonly programs: ChildProcess[] = [];
  private display = '';

  async open({ width, height }: Size): Promise<void> {
    const screen = ['-screen', '0', `${Math.max(width, 800) + 200}x${height + 300}x24`];
    const program = spawn(DISPLAY, ['-displayfd', '3', ...screen], { stdio: ['ignore', 'ignore', 'ignore', 'pipe'] });
    this.programs.push(program);
    const number = await new Promise(resolve => program.stdio[3]!.once('data', resolve));
    this.display = `:${String(number).trim()}`;
  }

  start(program: string, args: string[]): void {
    const { folder, display } = this;
    const env = { ...process.env, DISPLAY: display, HOME: folder, XDG_CACHE_HOME: folder, XDG_DATA_HOME: folder };
    // A group of its own, so that its own children end with it.
    this.programs.push(spawn(program, args, { env, stdio: 'ignore', detached: true }));
  }

  async close(): Promise<void> {
    for (const { pid, exitCode } of this.programs.reverse()) {
      if (!pid || exitCode !== null) continue;
      try {
        process.kill(-pid);
      } catch {
        process.kill(pid);
      }
    }
    await sleep(500);
    rmSync(this.folder, { recursive: true, force: true, maxRetries: 5 });
  }
}

export interface Size {
  width: number;
  height: number;
}

function freePort(): Promise<number> {
  return new Promise(resolve => {
    const probe = createServer().listen(0, '127.0.0.1', () => {
      const { port } = probe.address() as { port: number };
      probe.close(() => resolve(port));
    });
  });
}

/** Tries until a program that has just been started answers. */
async function whenReady<T>(attempt: () => Promise<T>): Promise<T> {
  for (let left = 100; ; left--) {
    try {
      return await attempt();
    } catch (error) {
      if (!left) throw error;
      await sleep(200);
    }
  }
}

/** Ends when what was just drawn can be seen. */
const SEEN = 'new Promise(done => requestAnimationFrame(() => requestAnimationFrame(() => done())))';

/** Both protocols take input in this form. */
type Input = { type: 'pointer' | 'key'; id: string; parameters?: object; actions: object[] };

/** Mouse and keys by one function that carries out input. */
function hands(perform: (input: Input) => Promise<unknown>): Pick<Tab, 'mouse' | 'keyboard'> {
  const point = async (...actions: object[]) => {
    await perform({ type: 'pointer', id: 'mouse', parameters: { pointerType: 'mouse' }, actions });
  };
  const strike = async (keys: string[]) => {
    const actions = keys.flatMap(value => [
      { type: 'keyDown', value },
      { type: 'keyUp', value },
    ]);
    await perform({ type: 'key', id: 'keys', actions });
  };
  const to = (x: number, y: number, duration = 0) => ({
    type: 'pointerMove',
    x: Math.round(x),
    y: Math.round(y),
    duration,
  });
  const down = { type: 'pointerDown', button: 0 };
  const up = { type: 'pointerUp', button: 0 };
  return {
    mouse: {
      move: (x, y, { steps } = { steps: 1 }) => point(to(x, y, steps * 16)),
      down: () => point(down),
      up: () => point(up),
      click: (x, y, { delay } = { delay: 0 }) => point(to(x, y), down, { type: 'pause', duration: delay }, up),
    },
    keyboard: {
      type: text => strike([...text]),
      press: key => strike([{ Enter: '\ue007', Tab: '\ue004' }[key]]),
    },
  };
}

async function take(size: Size, open: (seat: Seat, size: Size) => Promise<Tab>): Promise<OtherBrowser> {
  const seat = new Seat();
  try {
    await seat.open(size);
    return { tab: await open(seat, size), close: () => seat.close() };
  } catch (error) {
    await seat.close();
    throw error;
  }
}

interface Engine {
  /** Gets it when it is missing. Otherwise the text says why there is none. */
  need(): string | null;
  open(size: Size): Promise<OtherBrowser>;
}

/** The browsers that `npm test` leaves out. */
export const otherEngines = {
  Firefox: { need: needPackages, open: size => take(size, openFirefox) },
  WebKit: { need: needPackages, open: size => take(size, openWebKit) },
  Chromium92: { need: needOldChromium, open: openOldChromium },
} satisfies Record<string, Engine>;

export type OtherEngine = keyof typeof otherEngines;

/** Firefox has no WebGL without a display. */
async function openFirefox(seat: Seat, size: Size): Promise<Tab> {
  const port = await freePort();
  // Nothing but the game's page is asked for.
  const quiet = ['app.update.enabled', 'datareporting.policy.dataSubmissionEnabled', 'app.normandy.enabled'];
  writeFileSync(`${seat.folder}/user.js`, quiet.map(name => `user_pref("${name}", false);\n`).join(''));
  seat.start(FIREFOX, ['--remote-debugging-port', String(port), '--profile', seat.folder, '--no-remote']);

  const socket = await whenReady(async () => {
    const socket = new WebSocket(`ws://127.0.0.1:${port}/session`);
    await new Promise((resolve, reject) => socket.once('open', resolve).once('error', reject));
    return socket;
  });
  const answers = new Map<number, (answer: { type: string; result: unknown; message: string }) => void>();
  socket.on('message', data => {
    const answer = JSON.parse(String(data));
    answers.get(answer.id)?.(answer);
    answers.delete(answer.id);
  });
  let count = 0;
  const call = async <T>(method: string, params: object): Promise<T> => {
    const id = ++count;
    socket.send(JSON.stringify({ id, method, params }));
    const { type, result, message } = await new Promise<Parameters<Parameters<typeof answers.set>[1]>[0]>(resolve => {
      answers.set(id, resolve);
    });
    if (type === 'error') throw new Error(`Firefox refuses ${method}: ${message}`);
    return result as T;
  };

  await call('session.new', { capabilities: {} });
  const { contexts } = await call<{ contexts: { context: string }[] }>('browsingContext.getTree', {});
  const { context } = contexts[0]!;
  await call('browsingContext.setViewport', { context, viewport: size });
  const evaluate = async <T>(code: string): Promise<T> => {
    const expression = `(async () => JSON.stringify({ value: await (${code}) }))()`;
    const { result, exceptionDetails } = await call<{
      result?: { value: string };
      exceptionDetails?: { text: string };
    }>('script.evaluate', { expression, target: { context }, awaitPromise: true });
    if (!result) throw new Error(exceptionDetails!.text);
    return (JSON.parse(result.value) as { value: T }).value;
  };
  return {
    evaluate,
    goto: url => call('browsingContext.navigate', { context, url, wait: 'complete' }),
    async screenshot() {
      await evaluate(SEEN);
      const { data } = await call<{ data: string }>('browsingContext.captureScreenshot', { context });
      return Buffer.from(data, 'base64');
    },
    ...hands(input => call('input.performActions', { context, actions: [input] })),
  };
}

/** The engine of Safari in the small browser that comes with it. */
async function openWebKit(seat: Seat, size: Size): Promise<Tab> {
  const port = await freePort();
  seat.start(WEBKIT, [`--port=${port}`]);

  let session = '';
  const call = async <T>(method: string, path: string, body?: object): Promise<T> => {
    const address = `http://127.0.0.1:${port}/session${session}${path}`;
    const response = await fetch(address, { method, ...(body && { body: JSON.stringify(body) }) });
    const { value } = (await response.json()) as { value: T & { error?: string; message?: string } };
    if (!response.ok) throw new Error(`WebKit refuses ${path}: ${value.error} ${value.message}`);
    return value;
  };
  const { sessionId } = await whenReady(() => call<{ sessionId: string }>('POST', '', { capabilities: {} }));
  session = `/${sessionId}`;

  const tab: Tab = {
    goto: url => call('POST', '/url', { url }),
    async evaluate<T>(code: string) {
      const script = `const tell = arguments[0];
        (async () => ({ value: await (${code}) }))().then(tell, error => tell({ error: String(error) }));`;
      const { value, error } = await call<{ value: T; error?: string }>('POST', '/execute/async', { script, args: [] });
      if (error) throw new Error(error);
      return value;
    },
    async screenshot() {
      await tab.evaluate(SEEN);
      return Buffer.from(await call<string>('GET', '/screenshot'), 'base64');
    },
    ...hands(input => call('POST', '/actions', { actions: [input] })),
  };
  // The window is larger than the page in it.
  await call('POST', '/window/rect', size);
  const inner = await tab.evaluate<Size>('({ width: innerWidth, height: innerHeight })');
  await call('POST', '/window/rect', {
    width: size.width * 2 - inner.width,
    height: size.height * 2 - inner.height,
  });
  return tab;
}
