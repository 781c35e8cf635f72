import { CMD, type MessageOf, type Properties, serverproto } from '../../../src/net/schema';
import { amounts } from '../../features/items';
import { SECOND } from '../../game/calendar';
import type { Random } from '../../game/chance';
import { replyTo } from '../../game/Dispatcher';
import { numberGroups, type Tables } from '../../game/Tables';
import type { TestClient } from '../TestClient';
import type { Diary } from './Diary';
import { Holdings } from './Holdings';
import { Seconds } from './pace';

type Name = keyof typeof CMD;
type Replies<Stem extends string> = Extract<`SC_${Stem}_ACK` | `SC_${Stem}_RES`, Name>;
/** A request by the middle of its name: "PET_BUY" is `CS_PET_BUY_REQ`. */
type Stem = { [N in Name]: N extends `CS_${infer Middle}_REQ` ? Middle : never }[Name];
type Question<S extends Stem> = Properties<MessageOf<(typeof CMD)[Extract<`CS_${S}_REQ`, Name>]>>;
type Answer<S extends Stem> = MessageOf<(typeof CMD)[Replies<S>]>;

/** The day's hour is over. The player puts the phone away in the middle of whatever he does. */
export class TimeIsUp extends Error {}

/** One thing that a player sees to whenever he looks through the game. It takes no time when there is nothing to do. */
export type Chore = (player: Player) => Promise<void>;

export interface Sitting {
  client: TestClient;
  tables: Tables;
  diary: Diary;
  /** Rolls of his battles. */
  random: Random;
  /** In server milliseconds. */
  begin: number;
  end: number;
  /** Puts the server's clock to the moment of the next request. */
  setClock(time: number): void;
}

/** The scripted player during one day's sitting: what he knows, what he can ask for, and the time that it takes. */
export class Player {
  readonly has = new Holdings();
  readonly tables: Tables;
  readonly diary: Diary;
  readonly random: Random;
  now: number;
  /** What his next request takes on top of its own time: the way to the window. */
  detour = 0;
  private readonly lastDone = new Map<string, number>();

  constructor(private readonly sitting: Sitting) {
    ({ tables: this.tables, diary: this.diary, random: this.random, begin: this.now } = sitting);
    this.listen();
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

  /** Seconds since he sat down. */
  get played(): number {
    return (this.now - this.sitting.begin) / SECOND;
  }

  /** The task of the main line; nothing after its last step. */
  get mainTask() {
    const step = this.tables.row('MainTaskCfg', this.records.roleMainTask.taskId);
    const task = step && this.has.tasks.get(`${serverproto.TaskType.Main}/${step.TaskId}`);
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

  /** Whether he has what a cell of the tables asks for. An empty cell is the price of something that has no next level. */
  canPay(cell: string | undefined): boolean {
    return Boolean(cell) && amounts(cell!).every(({ key, value }) => this.owned(key) >= value);
  }

  /** True the first time in a sitting, and again each time that so many seconds have passed. */
  isDue(what: string, everySeconds = Number.POSITIVE_INFINITY): boolean {
    const last = this.lastDone.get(what);
    if (last !== undefined && this.played - last < everySeconds) return false;
    this.lastDone.set(what, this.played);
    return true;
  }

  spend(seconds: number): void {
    this.now += Math.round(seconds * SECOND);
    if (this.now >= this.sitting.end) throw new TimeIsUp();
  }

  /** Spends some seconds, then makes a request that he has every reason to think will succeed. */
  async ask<S extends Stem>(stem: S, message?: Question<S>, seconds: number = Seconds.tap, replyId?: CMD) {
    const reply = await this.attempt(stem, message, seconds, replyId);
    const { error } = reply as { error?: number };
    if (!error) return reply;
    throw new Error(`CS_${stem}_REQ ${JSON.stringify(message ?? {})} was refused: ${serverproto.ErrorCode[error]}`);
  }

  /** The same for a request that may be refused. */
  async attempt<S extends Stem>(stem: S, message?: Question<S>, seconds: number = Seconds.tap, replyId?: CMD) {
    const id = CMD[`CS_${stem}_REQ` as Name];
    const { client, setClock } = this.sitting;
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
    for (const { id, message } of this.sitting.client.received.splice(0)) this.has.hear(id, message);
    this.diary.noteFunctions(this);
  }
}
