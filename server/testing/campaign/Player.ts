import { CMD, type MessageOf, type Properties, serverproto } from '../../../src/net/schema';
import { amounts } from '../../features/items';
import { SECOND } from '../../game/calendar';
import type { Random } from '../../game/chance';
import { replyTo } from '../../game/Dispatcher';
import { numberGroups, type Tables } from '../../game/Tables';
import type { TestClient } from '../TestClient';
import type { Diary } from './Diary';
import { Holdings } from './Holdings';
import type { Habits } from './habits';
import { Seconds } from './pace';
import { best } from './power';

const { Privilege } = serverproto;

type Name = keyof typeof CMD;
type Replies<Stem extends string> = Extract<`SC_${Stem}_ACK` | `SC_${Stem}_RES`, Name>;
/** A request by the middle of its name: "PET_BUY" is `CS_PET_BUY_REQ`. */
type Stem = { [N in Name]: N extends `CS_${infer Middle}_REQ` ? Middle : never }[Name];
type Question<S extends Stem> = Properties<MessageOf<(typeof CMD)[Extract<`CS_${S}_REQ`, Name>]>>;
type Answer<S extends Stem> = MessageOf<(typeof CMD)[Replies<S>]>;

/** The visit is over. The player puts the phone away, whatever is going on. */
export class TimeIsUp extends Error {}

/** One thing that players see to whenever they look through the game. It takes no time when there is nothing to do. */
export type Chore = (player: Player) => Promise<void>;

export interface Visit {
  habits: Habits;
  client: TestClient;
  tables: Tables;
  diary: Diary;
  /** Rolls of the player's battles. */
  random: Random;
  /** In server milliseconds. */
  begin: number;
  end: number;
  /** Seconds played earlier on this day, and when each thing was last done. */
  playedBefore: number;
  lastDone: Map<string, number>;
  /** Puts the server's clock to the moment of the next request. */
  setClock(time: number): void;
  /** Lets the cashier take the money for an order. */
  payFor(orderId: string): void;
}

/** The scripted player during one visit: what is known, what can be asked for, and the time that it takes. */
export class Player {
  readonly has = new Holdings();
  readonly tables: Tables;
  readonly diary: Diary;
  readonly random: Random;
  now: number;
  /** What the next request takes on top of its own time: the way to the window. */
  detour = 0;
  /** Seconds since the field was last looked after. The automatic mode goes on meanwhile. */
  away = 0;
  /** Whether the player has an eye for the main line at present. */
  followsMainLine = true;

  constructor(private readonly visit: Visit) {
    ({ tables: this.tables, diary: this.diary, random: this.random, begin: this.now } = visit);
    this.listen();
    // What is there at the start was counted when it came.
    this.has.flows.clear();
  }

  get habits(): Habits {
    return this.visit.habits;
  }

  get records() {
    return this.has.records;
  }

  get level(): number {
    return this.records.roleBase.baseLevel;
  }

  get power(): number {
    return Number(this.records.roleBase.fightPower);
  }

  /** Server seconds. */
  get seconds(): number {
    return Math.floor(this.now / SECOND);
  }

  /** Seconds played on this day. */
  get played(): number {
    return this.visit.playedBefore + (this.now - this.visit.begin) / SECOND;
  }

  /** Seconds that a free thing takes for which others watch a video. */
  get videoSeconds(): number {
    return this.privilege(Privilege.Skip_AD) ? Seconds.claim : Seconds.video;
  }

  privilege(key: serverproto.Privilege): number {
    return this.records.rolePrivilege.privilege[key] ?? 0;
  }

  /** The task of the main line; nothing after its last step, or while the player has no eye for it. */
  get mainTask() {
    const step = this.tables.row('MainTaskCfg', this.records.roleMainTask.taskId);
    const task = step && this.followsMainLine && this.has.tasks.get(`${serverproto.TaskType.Main}/${step.TaskId}`);
    if (!task) return undefined;
    const { TaskTitle: title, TaskCondition } = this.tables.row('TaskCfg', task.taskId)!;
    return { step: step.Id, title, condition: numberGroups(TaskCondition)[0]!, done: task.state > 0 };
  }

  /** Whether the main line waits for one of these events. */
  isAsked(...events: serverproto.TaskEvent[]): boolean {
    const task = this.mainTask;
    return task !== undefined && !task.done && events.includes(task.condition[0]!);
  }

  isOpen(unlockId: number): boolean {
    return this.has.functions.has(unlockId);
  }

  owned(itemId: number): number {
    return this.has.owned(itemId);
  }

  /** Whether the player has what a cell of the tables asks for. The cell is empty where there is no next level. */
  canPay(cell: string | undefined): boolean {
    return Boolean(cell) && amounts(cell!).every(({ key, value }) => this.owned(key) >= value);
  }

  /** True the first time on a day, and again each time that `everySeconds` have passed. */
  isDue(what: string, everySeconds = Number.POSITIVE_INFINITY): boolean {
    const { lastDone } = this.visit;
    const last = lastDone.get(what);
    if (last !== undefined && this.seconds - last < everySeconds) return false;
    lastDone.set(what, this.seconds);
    return true;
  }

  /** The entry with the highest score. A careless player takes any, and another one every day. */
  choose<T>(entries: readonly T[], score: (entry: T) => number): T | undefined {
    if (!this.habits.careless) return best(entries, score);
    return entries[(7 * this.diary.days.length) % entries.length];
  }

  /** Time that passes in windows and battles. */
  spend(seconds: number): void {
    this.away += seconds;
    this.now += Math.round(seconds * SECOND);
    if (seconds && this.now >= this.visit.end) throw new TimeIsUp();
  }

  /** Pays for goods, if they are on sale to the player. */
  async buy(shopType: number, goodsId: number): Promise<boolean> {
    const { error, price, cpOrderId } = await this.attempt('PAY_INFO_GET', { shopType, goodsId, count: 1 });
    if (error) return false;
    if (price) this.visit.payFor(String(cpOrderId));
    this.diary.paid += price;
    await this.wait(Seconds.claim);
    return true;
  }

  /** Spends some seconds, then makes a request that has every reason to succeed. */
  async ask<S extends Stem>(stem: S, message?: Question<S>, seconds: number = Seconds.tap, replyId?: CMD) {
    const reply = await this.attempt(stem, message, seconds, replyId);
    const { error } = reply as { error?: number };
    if (!error) return reply;
    throw new Error(`CS_${stem}_REQ ${JSON.stringify(message ?? {})} was refused: ${serverproto.ErrorCode[error]}`);
  }

  /** The same for a request that may be refused. */
  async attempt<S extends Stem>(stem: S, message?: Question<S>, seconds: number = Seconds.tap, replyId?: CMD) {
    const id = CMD[`CS_${stem}_REQ` as Name];
    const { client, setClock } = this.visit;
    this.spend(this.detour + seconds);
    this.detour = 0;
    setClock(this.now);
    const awaited = replyId ?? replyTo(id);
    if (awaited === undefined) client.send(id, message as never);
    // A request without a reply has been served when the next heartbeat is answered.
    const reply = await (awaited === undefined
      ? client.ask(CMD.CS_PING_REQ, CMD.SC_PING_ACK)
      : client.ask(id, awaited, message as never));
    this.listen();
    return reply as Answer<S>;
  }

  /** Lets some seconds pass and hears what they have brought. */
  async wait(seconds: number): Promise<void> {
    this.detour = 0;
    await this.ask('GET_SERVER_TIME', {}, seconds);
  }

  private listen(): void {
    for (const { id, message } of this.visit.client.received.splice(0)) this.has.hear(id, message);
    this.diary.noteFunctions(this);
  }
}
