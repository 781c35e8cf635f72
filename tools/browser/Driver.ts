import { mkdirSync, writeFileSync } from 'node:fs';
import { setTimeout as sleep } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { holding } from '../../server/features/items';
import { runCommand } from '../../server/game/commands';
import { prepareRole, type RoleSetup } from '../../server/testing/prepareRole';
import { withRole } from '../../server/testing/work';
import { inspector } from '../../src/game/testing/inspector';
import { contactSheet } from '../contactSheet';
import type { BuiltGame, ServedGame } from './builtGame';
import { type Remote, remote } from './remote';

const OUT = 'out/play';
/** Seconds that a step waits for its target. */
const PATIENCE = 12;

export interface Pointer {
  move(x: number, y: number, how?: { steps: number }): Promise<void>;
  down(): Promise<void>;
  up(): Promise<void>;
  click(x: number, y: number, how?: { delay: number }): Promise<void>;
}

/** A finger on the glass: unlike a mouse, it is nowhere until it touches. */
export async function finger(page: Page): Promise<Pointer> {
  const cdp = await page.context().newCDPSession(page);
  const touch = async (type: 'touchStart' | 'touchMove' | 'touchEnd', x: number, y: number) =>
    void (await cdp.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchEnd' ? [] : [{ x, y }] }));
  let place = { x: 0, y: 0 };
  let down = false;
  const pointer: Pointer = {
    async move(x, y, { steps } = { steps: 1 }) {
      const from = place;
      place = { x, y };
      for (let i = 1; down && i <= steps; i++)
        await touch('touchMove', from.x + ((x - from.x) * i) / steps, from.y + ((y - from.y) * i) / steps);
    },
    async down() {
      down = true;
      await touch('touchStart', place.x, place.y);
    },
    async up() {
      down = false;
      await touch('touchEnd', place.x, place.y);
    },
    async click(x, y, { delay } = { delay: 0 }) {
      await pointer.move(x, y);
      await pointer.down();
      await sleep(delay);
      await pointer.up();
    },
  };
  return pointer;
}

/** What the driver needs of a browser's page; Playwright's pages have it. */
export interface Tab {
  goto(url: string): Promise<unknown>;
  evaluate<T>(code: string): Promise<T>;
  screenshot(): Promise<Uint8Array>;
  mouse: Pointer;
  keyboard: {
    type(text: string): Promise<void>;
    press(key: 'Enter' | 'Tab'): Promise<void>;
  };
}

/** Shots without a name of their own are shot.png, shot2.png and so on, whichever player takes them. */
let unnamedShots = 0;
const nextShot = () => (++unnamedShots > 1 ? `shot${unnamedShots}` : 'shot');

/** Plays the built game in a browser with real touches, by steps in words. `tools/play.ts` lists them. */
export class Driver<T extends Tab = Tab> {
  private lines: string[] = [];
  private errors = 0;
  private account = '';
  /** How many of each item the player had at the last look. */
  private had = new Map<number, number>();

  constructor(
    private readonly built: ServedGame,
    readonly page: T,
    private readonly host?: string,
    private readonly pointer: Pointer = page.mouse,
    /** Pixels of a picture for each point of the screen. */
    private readonly density = 1,
  ) {
    mkdirSync(OUT, { recursive: true });
  }

  static async open(
    built: BuiltGame,
    { density = 1, ...viewport }: { width: number; height: number; density?: number },
    host?: string,
  ): Promise<Driver<Page>> {
    // An upright screen is played with a finger.
    const hasTouch = viewport.width < viewport.height;
    const page = await built.browser.newPage({ viewport, hasTouch, deviceScaleFactor: density });
    const driver = new Driver(built, page, host, hasTouch ? await finger(page) : undefined, density);
    page.on('pageerror', error => driver.noteError(error.stack ?? String(error)));
    page.on('console', message => {
      // The native shell looks for a hot update, which the local server never has.
      const isUpdate = message.location().url.includes('/version.manifest');
      if (message.type() === 'error' && !isUpdate) driver.noteError(message.text());
    });
    return driver;
  }

  /** What went wrong in the page belongs to the report. */
  noteError(error: string): void {
    this.errors++;
    this.lines.push(`ERROR in the page: ${error}`);
  }

  /** Enters the game with a role that is as far as `setup` says; without one, as a new player. */
  async signIn(setup?: RoleSetup, account = 'player'): Promise<void> {
    const { server } = this.built;
    // A platform says by itself who is playing.
    const byForm = !this.host || this.host.startsWith('editor');
    this.account = account;
    if (setup && byForm) await (await prepareRole(server, account, setup)).close();
    await this.load();
    if (byForm) {
      await this.tap('loginFrom/account');
      for (const word of [account, 'secret']) await this.type(word);
    }
    await this.enter(!byForm);
    if (byForm) return;
    // Only now it is known whose account the platform gave.
    const { openId } = server.controls!.online()[0]!;
    this.account = openId;
    if (!setup) return;
    await this.page.goto('about:blank');
    await (await prepareRole(server, openId, setup, server.game.accounts.tokens.issue('game', openId))).close();
    await this.steps['reload']!();
  }

  /** Runs steps that are joined by ";", up to the first that fails. */
  run(script: string): Promise<{ ok: boolean; log: string }> {
    return this.report(async () => {
      for (const step of script.split(/[;\n]/)) {
        const [name, ...words] = step.trim().split(' ');
        if (!name) continue;
        if (!Object.hasOwn(this.steps, name)) throw new Error(`There is no step "${name}"`);
        await this.steps[name]!(...words);
      }
    });
  }

  /** Does some work and tells what happened. A failure comes with a picture. */
  async report(work: () => Promise<void>): Promise<{ ok: boolean; log: string }> {
    this.errors = 0;
    try {
      await work();
    } catch (error) {
      this.errors++;
      this.lines.push(`FAILED: ${(error as Error).message}`);
      await Promise.allSettled([this.steps['look']!(), this.steps['shot']!('failed')]);
    }
    return { ok: !this.errors, log: this.lines.splice(0).join('\n') };
  }

  private readonly steps: Record<string, (...words: string[]) => Promise<unknown>> = {
    tap: (...words) => {
      const [x = 0, y = 0] = this.points(words);
      return /^\d+ \d+$/.test(words.join(' ')) ? this.click(x, y) : this.tap(words.join(' '));
    },
    drag: async (...words) => {
      const [x = 0, y = 0, toX = 0, toY = 0] = this.points(words);
      const { pointer } = this;
      await pointer.move(x, y);
      await pointer.down();
      await pointer.move(toX, toY, { steps: 12 });
      await pointer.up();
    },
    type: (...words) => this.type(words.join(' ')),
    press: (...words) => this.poll(PATIENCE, () => this.call('press', words.join(' '))),
    see: (path = '', seconds) => this.see(path, Number(seconds ?? PATIENCE)),
    wait: seconds => sleep(Number(seconds) * 1000),
    skip: async seconds => this.built.server.controls!.moveClock(Number(seconds)),
    shot: async (name = nextShot()) => {
      await this.pagesOpened();
      writeFileSync(`${OUT}/${name}.png`, (await this.film(1, 0))[0]!);
      this.lines.push(`${OUT}/${name}.png`);
    },
    film: async (name = 'film', frames = '12', milliseconds = '80') => {
      contactSheet(`${OUT}/${name}.png`, await this.film(Number(frames), Number(milliseconds)));
      this.lines.push(`${OUT}/${name}.png`);
    },
    look: async () => {
      await this.pagesOpened();
      this.lines.push(await this.call('describe'));
    },
    bag: async () => this.lines.push(this.gained()),
    command: async (...words) => withRole(this.built.server, this.roleId, turn => runCommand(turn, words.join(' '))),
    control: async (name = '', ...json) => {
      const body = json.join(' ').replaceAll('$role', JSON.stringify(this.roleId)) || '[]';
      const response = await fetch(`${this.built.server.url}/debug/${name}`, { method: 'POST', body });
      this.lines.push(`${name}: ${await response.text()}`);
    },
    reload: async () => {
      await this.load();
      await this.enter(false);
    },
  };

  /** Places in a picture, as places on the screen. */
  private points(words: string[]): number[] {
    return words.map(word => Number(word) / this.density);
  }

  /** What the player has more or less of than at the last look. */
  private gained(): string {
    const { had } = this;
    return withRole(this.built.server, this.roleId, turn => {
      const items = turn.game.tables.rows('ItemCfg').map(({ Id, Name }) => ({ Id, Name, count: holding(turn, Id) }));
      this.had = new Map(items.map(({ Id, count }) => [Id, count]));
      const changes = items.map(item => ({ ...item, change: item.count - (had.get(item.Id) ?? 0) }));
      const lines = changes
        .filter(({ change }) => change)
        .map(i => `${i.Name} (${i.Id}): ${i.change > 0 ? '+' : ''}${i.change} = ${i.count}`);
      return lines.join('\n') || 'nothing gained or spent';
    });
  }

  private get roleId(): string {
    const online = this.built.server.controls!.online().filter(({ connected }) => connected);
    return (online.find(({ openId }) => openId === this.account) ?? online[0])?.roleId ?? '';
  }

  private async load(): Promise<void> {
    // The native shell asks who is playing, unless the address says so.
    await this.page.goto(`${this.built.url}/${this.host ? `?startLogin=logged%20in&host=${this.host}` : ''}`);
    await this.poll(
      60,
      async () => (await this.page.evaluate('Boolean(globalThis.game?.display)')) || 'no game starts',
    );
    await this.page.evaluate(`void (globalThis.remote = (${remote})(game, (${inspector})(game), arrangeNow))`);
  }

  private async enter(agree: boolean): Promise<void> {
    await this.see('loginBtn', 60);
    await this.see('UI_Notice', 3).then(
      () => this.tap('UI_Notice/btn_close'),
      () => {},
    );
    for (const button of agree ? ['btn_agreement', 'loginBtn'] : ['loginBtn']) {
      // On a busy machine the notices come later than that.
      await this.tap(button).catch(async error => {
        if (!(await this.call('isShown', 'UI_Notice'))) throw error;
        await this.tap('UI_Notice/btn_close');
        await this.tap(button);
      });
    }
    await this.poll(60, async () => ((await this.call('isShown', 'UI_Login')) ? 'the login screen stays' : true));
  }

  private call<Name extends keyof Remote>(name: Name, ...args: Parameters<Remote[Name]>) {
    return this.page.evaluate<Awaited<ReturnType<Remote[Name]>>>(`remote.${name}(...${JSON.stringify(args)})`);
  }

  /** Asks again until the answer is not a complaint. */
  private async poll<T>(seconds: number, ask: () => Promise<T | string>): Promise<T> {
    const end = performance.now() + seconds * 1000;
    for (;;) {
      const answer = await ask();
      if (typeof answer !== 'string') return answer;
      if (performance.now() > end) throw new Error(answer);
      await sleep(60);
    }
  }

  /** Touches go nowhere while a page opens, which takes longer on a busy machine. One that never comes is looked at, too. */
  private async pagesOpened(): Promise<void> {
    await sleep(600);
    const opening = async () => ((await this.call('isShown', 'LoadingMask')) ? 'a page opens' : true);
    await this.poll(PATIENCE, opening).catch(() => {});
  }

  private async see(path: string, seconds: number): Promise<void> {
    await this.poll(seconds, async () => (await this.call('isShown', path)) || `${path} is not shown`);
  }

  private async tap(path: string): Promise<void> {
    let last = { x: Number.NaN, y: Number.NaN };
    const { x, y } = await this.poll(PATIENCE, async () => {
      const place = await this.call('place', path);
      if (typeof place === 'string') return `${path}: ${place}`;
      const way = Math.hypot(place.x - last.x, place.y - last.y);
      last = place;
      return way < 6 ? place : `${path} keeps moving`;
    });
    await this.click(x, y);
  }

  private click(x: number, y: number): Promise<void> {
    return this.pointer.click(x, y, { delay: 20 });
  }

  private async type(words: string): Promise<void> {
    await this.page.keyboard.type(words);
    await this.page.keyboard.press('Enter');
  }

  private async film(frames: number, milliseconds: number): Promise<Uint8Array[]> {
    const pictures: Uint8Array[] = [];
    await this.call('freeze', true);
    try {
      for (let i = 0; i < frames; i++) {
        // The GPU gets a few images a frame, and a film has few: what waits for them would come late in it.
        await this.poll(60, async () => {
          await this.call('draw');
          const lacking = await this.call('lackingPictures');
          if (lacking.length) return `Pictures are missing: ${[...new Set(lacking)].join(', ')}`;
          return (await this.page.evaluate('arrivals.awaited')) ? 'images are still on their way' : true;
        });
        pictures.push(await this.page.screenshot());
        await this.call('advance', milliseconds);
      }
    } finally {
      await this.call('freeze', false);
    }
    return pictures;
  }
}
