import { holding, Item } from '../../../server/features/items';
import { withRole } from '../../../server/testing/work';
import { G_LootDropAdventureMgr } from '../../adventure/field/LootDropAdventureMgr';
import { seededRandom } from '../../battle/sim/random';
import { EItemId } from '../../core/Enums';
import { EditBox, game, type Node, ScrollView } from '../../engine';
import { BagData } from '../../equip/BagData';
import { G_GuildData } from '../../guild_social/guild/GuildData';
import { CMD } from '../../net/schema';
import { WS } from '../../net/WS';
import type { Play } from './play';
import { openPages, page, part, screen, tapAt } from './screen';
import { pass, until } from './time';

/** What no text may show: a missing value, an unfilled placeholder, a bare language key. */
const BROKEN_TEXT = /undefined|NaN|\bnull\b|Infinity|\[object|\{\w*\}|^[A-Za-z][A-Za-z\d]*(_[A-Za-z\d]+)+$/;
/** Controls that end the game or change its rules. */
const AVOIDED = /GMBtn|UI_GM|LoadingMask/;
const WAY_OUT = /close|back|skip|cancel|exit|return/i;
/** Requests without which there is no game; what becomes of their failure is tested with the login. */
const SPARED = /LOGIN|RECONNECT|PING|CREATE_ROLE|GM_COMMAND/;
const TYPED = ['', '阿星', '<color=#f00>星</c>', '12', '一二三四五六七八九十'.repeat(9)];
/** Taps in which the way back to the main screen must be found. */
const WAY_HOME = 400;

/** Taps whatever can be tapped, rather what it has seldom tapped, and notes all that no player should meet. */
export class RandomPlayer {
  readonly pages = new Set<string>();
  /** Each problem once, with the taps that led to it. */
  readonly problems = new Map<string, string>();
  /** Items that the client has counted at some time. Of scores and the like it keeps no count. */
  readonly shownItems = new Set<number>();
  taps = 0;
  private readonly random: () => number;
  private readonly counts = new Map<string, number>();
  private readonly trail: string[] = [];

  constructor(
    private readonly play: Play,
    seed: number,
  ) {
    this.random = seededRandom(seed);
  }

  /** One tap, with a look at what came of it. */
  async act(): Promise<void> {
    if (this.random() < 0.1) this.fiddle();
    await this.tap(key => 1 / (1 + (this.counts.get(key) ?? 0)) ** 2);
  }

  /** Has the server refuse or lose something that the player asks soon, or cuts the connection. */
  disturb(): void {
    const { controls } = this.play;
    const recent = controls.requests().filter(({ name }) => !SPARED.test(name));
    const request = this.pick(recent.slice(-20))?.name ?? '';
    const reply = request.replace(/^CS_(.*)_REQ$/, 'SC_$1_ACK');
    const roll = this.random();
    if (roll < 0.15 || !(reply in CMD)) controls.cut(this.play.roleId);
    else if (roll < 0.4) controls.swallow(reply as keyof typeof CMD);
    else controls.refuse(request as keyof typeof CMD);
    this.trail.push(`(trouble with ${request})`);
  }

  /** Finds the way back to the main screen. False when there is none. */
  async goHome(): Promise<boolean> {
    const isHome = () => {
      const stake = part('UI_Main', 'Btn_Stake');
      return stake && !screen.obstacle(stake) && WS.isConnected() && !WS.reconnecting;
    };
    for (let taps = 0; taps < WAY_HOME; taps++) {
      if (isHome()) return true;
      await this.tap(key => (WAY_OUT.test(key) ? 50 : 1));
    }
    this.note(`no way back from ${openPages().join(', ')}`);
    return false;
  }

  /** At rest, the client holds what the server holds. */
  async compareHoldings(): Promise<void> {
    await pass(6);
    await until(() => !WS.reconnecting, 'the connection', 60);
    if (!WS.isConnected() || page('UI_Login')) return;
    const { server, roleId } = this.play;
    const items = server.game.tables.rows('ItemCfg');
    const stored = withRole(server, roleId, turn => items.map(({ Id }) => holding(turn, Id)));
    await pass(0);
    items.forEach(({ Id }, i) => {
      // The server charges for the hits on a monster only when it falls.
      const shown =
        BagData.Instance.ownNum(Id) + (Id === Item.stone ? G_LootDropAdventureMgr.getLootDropDamageCount() : 0);
      // Guild coins are kept, but read as 0 outside a guild.
      if (Id === EItemId.guildCoin && !G_GuildData.__selfGuildId__) return;
      if (shown) this.shownItems.add(Id);
      if (shown === stored[i] || !this.shownItems.has(Id)) return;
      this.note(`item ${Id} differs`, `client ${shown}, server ${stored[i]}`);
    });
  }

  private async tap(weigh: (key: string) => number): Promise<void> {
    if (page('UI_Login')) await this.signIn();
    const control = this.choose(weigh);
    if (control) {
      this.counts.set(control.key, (this.counts.get(control.key) ?? 0) + 1);
      this.trail.push(control.key);
      this.taps++;
      await tapAt(control.x, control.y);
    }
    // Now and then faster than windows open.
    await pass(this.random() < 0.15 ? 0 : 0.4);
    this.look();
  }

  /** After a logout, or a connection that is lost for good. */
  private async signIn(): Promise<void> {
    await until(() => part('UI_Login', 'loginFrom') ?? part('UI_Login', 'loginBtn'), 'a way to sign in');
    if (page('UI_NetTipDialog')) return;
    await this.play.signIn(this.pick(['player', 'player', 'second']));
  }

  private choose(weigh: (key: string) => number): { key: string; x: number; y: number } | undefined {
    const drawn = screen
      .below(game.root)
      .filter(node => node.listensToTouches())
      .map(node => ({ node, key: screen.pathOf(node).replace(/^.*?Page_\w+\//, '') }))
      .filter(({ key }) => !AVOIDED.test(key))
      .map(({ node, key }) => ({ node, key: `${key} ${captionOf(node)}` }))
      .map(control => ({ ...control, order: -Math.log(this.random()) / weigh(control.key) }))
      .sort((a, b) => a.order - b.order);
    for (const { node, key } of drawn) {
      const { x, y } = screen.centre(node);
      if (isOnScreen(x, y) && game.touch.hit(x, y) === node) return { key, x, y };
      // The darkness behind a panel.
      if (node.worldRect().height > 1000 && game.touch.hit(8, 8) === node) return { key, x: 8, y: 8 };
    }
    return undefined;
  }

  /** Scrolls a list or types into a field. */
  private fiddle(): void {
    const nodes = screen.below(game.root).filter(node => node.get(ScrollView) ?? node.get(EditBox));
    const node = this.pick(nodes.filter(node => !screen.obstacle(node)));
    node?.get(ScrollView)?.scrollToFraction({ x: this.random(), y: this.random() });
    node?.get(EditBox)?.enter(this.pick(TYPED)!);
  }

  private look(): void {
    for (const name of openPages()) this.pages.add(name);
    for (const error of this.play.takeErrors()) this.note(error.split('\n', 3).join('\n'));
    for (const text of screen.texts()) {
      if (!BROKEN_TEXT.test(text)) continue;
      const [node] = screen.findAll(`=${text}`);
      this.note(`broken text at ${node ? screen.pathOf(node) : openPages().at(-1)}`, text);
    }
  }

  private note(problem: string, detail = ''): void {
    if (this.problems.has(problem)) return;
    this.problems.set(problem, `${detail}\n  at tap ${this.taps}, after:\n    ${this.trail.slice(-4).join('\n    ')}`);
  }

  private pick<T>(list: readonly T[]): T | undefined {
    return list[Math.floor(this.random() * list.length)];
  }
}

/** Tells the entries of a list apart, but not the same control with other numbers. */
const captionOf = (node: Node) =>
  node.width > 740 ? '' : (screen.texts(node)[0] ?? '').replace(/[\d.:]+/g, '').slice(0, 6);

const isOnScreen = (x: number, y: number) => x > 0 && y > 0 && x < game.root.width && y < game.root.height;
