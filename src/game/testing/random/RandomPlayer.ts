import { createHash } from 'node:crypto';
import { holding } from '../../../../server/features/items';
import { withRole } from '../../../../server/testing/work';
import { G_ActivityLuckData } from '../../../activity/luck/ActivityLuckData';
import { G_FunUnlockMgr } from '../../../adventure/FunUnlockMgr';
import { G_LootDropAdventureMgr } from '../../../adventure/field/LootDropAdventureMgr';
import type { Scene_main } from '../../../adventure/main/Scene_main';
import { BattleMode } from '../../../battle/BattleMode';
import { EItemId } from '../../../core/Enums';
import { player } from '../../../data/player';
import { EditBox, game, ScrollView } from '../../../engine';
import { G_GuildData } from '../../../guild_social/guild/GuildData';
import { CMD } from '../../../net/schema';
import { WS } from '../../../net/WS';
import { UIFramework } from '../../../ui/page/UIFramework';
import type { Play } from '../play';
import { openPages, page, part, screen, tapAt } from '../screen';
import { pass } from '../time';
import { AVOIDED, type Control, fillsScreen, WAY_OUT } from './controls';
import { Explorer, type Target } from './Explorer';
import { isExpected } from './refusals';
import { Troubles } from './Troubles';

/** What no text may show: a missing value, an unfilled placeholder, a bare language key. */
const BROKEN_TEXT = /undefined|NaN|\bnull\b|Infinity|\[object|\{\w*\}|^[A-Za-z][A-Za-z\d]*(_[A-Za-z\d]+)+$/;
const TYPED = ['', '阿星', '1200002', '星野旅人', '<color=#f00>星</c>', '12', '一二三四五六七八九十'.repeat(9)];
/** On the login page, what decides whether its button lets the player in: the terms and the server. */
const WAY_IN = /btn_agreement|choseServerBtn|serverlist_item\/btn_choose/;
const STAKE = /Btn_Stake/;
/** How often a tap on the main screen is a strike: what players do most soon has nothing new for the explorer. */
const STRIKES = 0.25;
/** Attempts in which the way back to the main screen must be found. */
const WAY_HOME = 400;
/** Seconds after which a lost reply has been missed and the connection restored. */
const RECOVERY = 100;
/** Requests that change nothing. */
const READS = /(LOGIN|RECONNECT|PING|TIME|INFO|LIST|RANK|LOG|WATCH|HISTORY)_REQ$/;
/** Seconds in which a quiet line brings an answer. */
const ROUND_TRIP = 0.7;
/** What these requests do shows after a second one: the goods that were paid, the guild that has changed. */
const SECOND_TRIP = /PAY_INFO_GET|GUILD/;
/** Steps that are reported with a problem. */
const TRAIL = 12;

/** Items that the server keeps all the time, but tells the client of only while they are of use. */
const COUNTED_WHILE: Record<number, () => boolean> = {
  [EItemId.guildCoin]: () => Boolean(G_GuildData.__selfGuildId__),
  [EItemId.luckDice]: () => Boolean(G_ActivityLuckData.luckDiceData),
  [EItemId.crossArenaCost]: () => Boolean(page('UI_ActivityPvpArenaBattle')),
};

const field = () => UIFramework.instance.getOpen<Scene_main>('Scene_main');

/** States that are right for a while, and leave buttons dead when they stay. */
const HOLDS: Record<string, () => unknown> = {
  'a battle is still on': () => BattleMode.manager,
  'the field is paused': () => field()?.makeEquipPause,
  'the field waits for the fishing': () => field()?.fishPause,
  'the popup queue is held up': () => UIFramework.teamPause || UIFramework.teamRun,
  'an unlock is being presented': () => G_FunUnlockMgr.isRunning,
};

function isHome(): boolean {
  const stake = part('UI_Main', 'Btn_Stake');
  return Boolean(stake && !screen.obstacle(stake)) && WS.isConnected() && !WS.reconnecting;
}

/** Taps whatever can be tapped, and notes all that no player should meet. */
export class RandomPlayer {
  readonly pages = new Set<string>();
  /** Each problem once, with the taps that led to it. */
  readonly problems = new Map<string, string>();
  readonly troubles: Troubles;
  readonly explorer: Explorer;
  /** The accounts that may be typed into the login form. */
  accounts: readonly string[] = [];
  /** Hears of each step and of each new problem. */
  log: (line: string) => void = () => {};
  taps = 0;
  /** Nothing goes wrong on the line, and each answer is awaited. So the server grants what the client asks for. */
  quiet = false;
  private awaitsSecond = false;
  /** How often the player signed in by the form without a new start of the program. */
  switches = 0;
  /** Items that the client has counted at some time. Of scores and the like it keeps no count. */
  private readonly shownItems = new Set<number>();
  private readonly trail: string[] = [];

  constructor(
    private readonly play: Play,
    private readonly random: () => number,
  ) {
    this.explorer = new Explorer(random);
    this.troubles = new Troubles(play, random, what => this.remember(what));
    const faults = play.server.game.faults!;
    const { beforeRequest } = faults;
    faults.beforeRequest = (roleId, id, message) => {
      beforeRequest?.(roleId, id, message);
      if (!READS.test(CMD[id]!)) this.explorer.noteDeed();
      if (SECOND_TRIP.test(CMD[id]!)) this.awaitsSecond = true;
    };
    faults.afterRefusal = (roleId, id, message, code) => {
      if (!this.quiet || roleId !== play.roleId || isExpected(id, code)) return;
      this.note(`${CMD[id]} is refused with ${code}`, JSON.stringify(message));
    };
  }

  /** Equal for two runs that took the same steps. */
  get fingerprint(): string {
    return createHash('sha1').update(this.trail.join('\n')).digest('hex').slice(0, 8);
  }

  remember(step: string): void {
    this.trail.push(step);
    this.log(`${this.taps} ${step}`);
  }

  /** A tap or a few, each with a look at what came of it. */
  async act(): Promise<void> {
    await this.troubles.leave();
    if (this.random() < 0.1 || screen.findAll('editBox').length) this.fiddle();
    const strikes = isHome() && this.random() < STRIKES;
    const target = await this.tap(strikes ? ({ key }) => Number(STAKE.test(key)) : undefined);
    // Striking, upgrading and drawing take many taps on one spot, and impatient players tap twice anyway.
    if (!target || this.random() > (STAKE.test(target.key) ? 0.9 : 0.03)) return;
    for (let left = 1 + 8 * this.random(); left > 1; left--) await this.press({ ...target, key: 'the same spot' });
  }

  /** Finds the way back to the main screen. False when there is none. */
  async goHome(): Promise<boolean> {
    // After a way out that leads nowhere, such as the enter button with a server in maintenance, others are tried.
    // Result windows close with a tap anywhere.
    const tries = new Map<string, number>();
    // Nobody enters without having agreed, so what is ticked stays.
    const isWay = ({ node, key }: Control) =>
      WAY_OUT.test(key) || fillsScreen(node) || (WAY_IN.test(key) && !node.child('sp_agree')?.active);
    const weigh = (control: Control) =>
      isWay(control) ? 1 + 50 / (1 + (tries.get(control.key) ?? 0)) ** 2 : control.appeal;
    for (let taps = 0; taps < WAY_HOME; taps++) {
      if (isHome()) return true;
      const { key = '' } = (await this.tap(weigh)) ?? {};
      tries.set(key, (tries.get(key) ?? 0) + 1);
    }
    this.note(`no way back from ${openPages().join(', ')}`);
    return false;
  }

  /** On the bare main screen, nothing that is over still holds up the field, the popups or the next battle. */
  async checkHolds(): Promise<void> {
    const holding = () => Object.keys(HOLDS).filter(name => isHome() && HOLDS[name]!());
    for (let waited = 0; waited < RECOVERY && holding().length; waited++) await pass(1);
    for (const name of holding()) this.note(`${name} on the main screen`, openPages().join(', '));
  }

  /** At rest, the client holds what the server holds. */
  async compareHoldings(): Promise<void> {
    await this.troubles.end();
    let differences = this.differences();
    for (let waited = 0; waited < RECOVERY && differences.length; waited++) {
      await pass(1);
      differences = this.differences();
    }
    for (const { id, shown, stored } of differences)
      this.note(`item ${id} differs`, `client ${shown}, server ${stored}`);
  }

  note(problem: string, detail = ''): void {
    if (this.problems.has(problem)) return;
    const story = `${detail}\n  at tap ${this.taps}, after:\n    ${this.trail.slice(-TRAIL).join('\n    ')}`;
    this.problems.set(problem, story);
    this.log(`PROBLEM ${problem} ${story}`);
  }

  /** Notes the open pages, the logged errors and the broken texts. */
  look(): void {
    for (const name of openPages()) this.pages.add(name);
    for (const error of this.play.takeErrors()) {
      const [message = '', ...stack] = error.split('\n', 5);
      this.note(message, stack.join('\n'));
    }
    for (const text of screen.texts()) {
      if (!BROKEN_TEXT.test(text)) continue;
      const [node] = screen.findAll(`=${text}`);
      this.note(`broken text at ${node ? screen.pathOf(node) : openPages().at(-1)}`, text);
    }
  }

  private differences(): { id: number; shown: number; stored: number }[] {
    const { server, roleId } = this.play;
    // Outside the game the client holds nothing.
    if (!roleId || page('UI_Login') || page('UI_NetTipDialog')) return [];
    const ids = server.game.tables.rows('ItemCfg').map(({ Id }) => Id);
    const stored = withRole(server, roleId, turn => ids.map(id => holding(turn, id)));
    return ids.flatMap((id, i) => {
      if (COUNTED_WHILE[id]?.() === false) return [];
      // The server charges for the hits on a monster only when it falls.
      const unpaid = id === EItemId.stamina ? G_LootDropAdventureMgr.getLootDropDamageCount() : 0;
      const shown = player.ownNum(id) + unpaid;
      if (shown) this.shownItems.add(id);
      return shown !== stored[i] && this.shownItems.has(id) ? { id, shown, stored: stored[i]! } : [];
    });
  }

  private async tap(weigh?: (control: Control) => number): Promise<Target | undefined> {
    const form = part('UI_Login', 'btn_sdkUser');
    if (form && !screen.obstacle(form)) await this.signIn();
    // The waiting sign takes every tap. One that stays is found on the way home.
    for (let waited = 0; waited < RECOVERY && part('UI_Wait', 'bg'); waited++) await pass(1);
    const target = this.explorer.choose(weigh);
    await this.press(target);
    return target;
  }

  private async press(target: Target | undefined): Promise<void> {
    if (target && !AVOIDED.test(screen.pathOf(game.touch.hit(target.x, target.y) ?? game.root))) {
      this.taps++;
      this.remember(target.key);
      await tapAt(target.x, target.y);
    }
    // Now and then faster than windows open.
    await pass(this.quiet ? ROUND_TRIP : target && this.random() < 0.15 ? 0 : 0.35);
    if (this.quiet && this.awaitsSecond) await pass(ROUND_TRIP);
    this.awaitsSecond = false;
    this.look();
  }

  /** After a logout. */
  private async signIn(): Promise<void> {
    const account = this.pick(this.accounts)!;
    this.remember(`(signs in as ${account})`);
    this.switches++;
    await this.play.fillForm(account);
    await pass(1);
  }

  /** Scrolls a list or types into a field. */
  private fiddle(): void {
    const nodes = screen.below(game.root).filter(node => node.get(ScrollView) ?? node.get(EditBox));
    const node = this.pick(nodes.filter(node => !screen.obstacle(node)));
    node?.get(ScrollView)?.scrollToFraction({ x: this.random(), y: this.random() });
    node?.get(EditBox)?.enter(this.pick(TYPED)!);
  }

  private pick<T>(list: readonly T[]): T | undefined {
    return list[Math.floor(this.random() * list.length)];
  }
}
