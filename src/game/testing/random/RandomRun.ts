import { Refusal } from '../../../../server/game/requests';
import { prepareRole } from '../../../../server/testing/prepareRole';
import { withRole } from '../../../../server/testing/work';
// Code that the game fetches on demand is here from the start: it would arrive in another frame in every run.
import '../../../battle/modes';
import '../../../data/words/ForbiddenWordUtil';
import { seededRandom } from '../../../battle/sim/random';
import { UserData } from '../../../login/UserData';
import { CMD } from '../../../net/schema';
import { leftovers } from '../leftovers';
import type { Play } from '../play';
import { tap } from '../screen';
import { answered, pass, runInLockstep } from '../time';
import { cast, occasions, type Player, platformAnswers } from './cast';
import { RandomPlayer } from './RandomPlayer';

/** Taps between two returns to the main screen. */
const OUTING = 70;
/** The most taps of one player before the next one comes. */
const VISIT = 1000;

/** Days of random play on one server: players visit in turn, and each visit is a row of outings. */
export class RandomRun {
  readonly player: RandomPlayer;
  visits = 0;
  private readonly random: () => number;
  private readonly cast: Player[];
  private readonly known = new Set<Player>();
  private readonly turns: number[];
  private secondsPassed = 0;

  constructor(
    private readonly play: Play,
    private readonly seed: number,
    private readonly taps: number,
    private readonly days: number,
  ) {
    this.random = seededRandom(seed);
    this.player = new RandomPlayer(play, this.random);
    this.cast = cast(play.server.game.tables);
    this.player.accounts = this.cast.flatMap(({ host, account }) => (host ? [] : account));
    this.turns = occasions.map(() => seed);
  }

  async run(): Promise<void> {
    const { player } = this;
    runInLockstep();
    while (player.taps < this.taps) {
      await this.arrive(this.cast[(this.seed - 1 + this.visits++) % this.cast.length]!);
      const end = Math.min(this.taps, player.taps + Math.min(VISIT, this.taps / 2));
      // A player who is stuck starts the program anew.
      while (player.taps < end && (await this.outing()));
    }
    await this.letTimePass();
    player.look();
  }

  /** The program starts on the visitor's device, and the visitor enters the game. */
  private async arrive(visitor: Player): Promise<void> {
    const { play, player } = this;
    const { account, host, isNew, guildName, commands = [], ...setup } = visitor;
    await player.troubles.end();
    player.quiet = false;
    player.remember(`(${account} starts the game on ${host ?? 'browser'})`);
    player.explorer.forgetSome();
    if (!isNew) {
      // The visitor may have gone to another server. This login also makes the prepared role the one played last.
      await this.signIn(visitor);
      const { openId, platformToken } = UserData.Instance.loginInfo;
      const { items, dailyPopups } = setup;
      const isKnown = this.known.has(visitor);
      const client = await prepareRole(play.server, openId, isKnown ? { items, dailyPopups } : setup, platformToken);
      for (const line of isKnown ? [] : commands) this.command(client.roleId, line);
      this.command(client.roleId, 'giftpacks 1');
      if (guildName && !isKnown) {
        const guild = { guildName, slogan: '欢迎', banner: 1, joinType: 1, joinLevel: 1 };
        const { error } = await client.ask(CMD.CS_CREATE_GUILD_REQ, CMD.SC_CREATE_GUILD_ACK, guild);
        if (error) player.remember(`(founding a guild is refused with ${error})`);
      }
      await client.close();
      this.known.add(visitor);
    }
    await this.signIn(visitor);
    await play.enter();
    player.quiet = this.visits % 2 === 0;
    for (let subject = 0; subject < occasions.length; subject++) this.happen(subject);
  }

  private async signIn({ account, host }: Player): Promise<void> {
    await this.play.start({ host });
    if (!host) await this.play.fillForm(account);
    await this.play.reachServers();
    for (const left of leftovers()) this.player.note(`Left of the last player: ${left}`);
    if (host) await tap('UI_Login', 'btn_agreement');
  }

  /** Taps, a look at the holdings, some hours with whatever is open, and the way back. False when there is none. */
  private async outing(): Promise<boolean> {
    const { player } = this;
    player.troubles.enabled = !player.quiet;
    const simulator = this.play.platform?.simulator;
    if (simulator) simulator.answers = platformAnswers[Math.floor(this.random() * platformAnswers.length)]!;
    // A command can take the ground from under an open window or a request. Where refusals count, it comes before the
    // first tap, and after the answers to all that a login asks for.
    const chance = player.quiet ? 0 : 1.5 / OUTING;
    if (player.quiet) {
      await answered();
      this.happen(Math.floor(this.random() * occasions.length));
    }
    for (let i = 0; i < OUTING; i++) {
      if (this.random() < chance) this.happen(Math.floor(this.random() * occasions.length));
      await player.act();
    }
    await player.compareHoldings();
    await this.letTimePass();
    player.troubles.enabled = !player.quiet;
    if (!(await player.goHome())) return false;
    await player.troubles.end();
    await player.checkHolds();
    return true;
  }

  /** Keeps the days in step with the taps. */
  private async letTimePass(): Promise<void> {
    const seconds = Math.round(this.days * 86_400 * Math.min(1, this.player.taps / this.taps)) - this.secondsPassed;
    this.secondsPassed += seconds;
    this.player.remember(`(${(seconds / 3600).toFixed(1)} hours pass)`);
    await pass(seconds);
  }

  private happen(subject: number): void {
    const lines = occasions[subject]!;
    if (this.play.roleId) this.command(this.play.roleId, lines[this.turns[subject]!++ % lines.length]!);
  }

  private command(roleId: string, line: string): void {
    const { server } = this.play;
    const [name = '', ...words] = line.split(' ');
    this.player.remember(`(${line})`);
    try {
      withRole(server, roleId, turn => server.game.commands[name]!(turn, words));
    } catch (error) {
      // Not every role is far enough for every command.
      if (!(error instanceof Refusal)) throw error;
    }
  }
}
