import Long from 'long';
import { seededRandom } from '../../src/battle/sim/random';
import { CMD, classById } from '../../src/net/schema';
import { counts } from '../features/items';
import { isUnlocked } from '../features/unlocks';
import type { Feature } from '../game/Feature';
import type { Game } from '../game/Game';
import { Refusal, type Request, refuse } from '../game/requests';
import type { Turn } from '../game/Turn';
import { encode } from '../net/Connection';

type Fields = Record<string, unknown>;

/** Counts by item id. */
interface Balance {
  gained: Map<number, number>;
  spent: Map<number, number>;
}

interface Variant {
  value: unknown;
  /** Set where no honest client sends the value, so that it must bring no more than the honest one. */
  isAbsurd?: boolean;
}

const HUGE = 2 ** 31 - 1;
/** A request that brings something for nothing this many times in a row will do so for ever. */
const ENDLESS = 400;
/** How often a kind of request is tried on one server while the server accepts it, and while it refuses it. */
const TRIES = { accepted: 2, refused: 1 };
const UNDO = Symbol('undo');

/**
 * Looks over the shoulder of every test. Before a request is served, the stranger tries it in the same state with
 * counts of 0, below 0 and huge, with unknown, foreign and repeated ids, and again and again, and undoes it all.
 * So every request that some test gets accepted is attacked where it has its effect.
 */
export class Stranger {
  /** Exceptions, broken numbers and gains from nothing, each kind once for a request. */
  readonly findings = new Map<string, string>();
  /** Joins the server's features to hear of all gains and costs. */
  readonly ledger: Feature = {
    on: {
      gained: (_, itemId, count) => book(this.balance?.gained, itemId, count),
      spent: (_, itemId, count) => book(this.balance?.spent, itemId, count),
    },
  };
  private balance: Balance | undefined;
  private readonly tries = new Map<string, number>();
  private game!: Game;

  watch(game: Game): void {
    this.game = game;
    if (game.faults) game.faults.beforeRequest = (roleId, id, message) => this.attack(roleId, id, message as Fields);
  }

  private attack(roleId: string, id: CMD, message: Fields): void {
    const kind = `${id}/${this.handlerOf(id, message)?.only?.values}`;
    const tried = (outcome: keyof typeof TRIES) => this.tries.get(`${kind}/${outcome}`) ?? 0;
    if (tried('accepted') >= TRIES.accepted) return;
    // Due jobs are not undone, so they must not run on the stranger's random numbers.
    this.game.jobs.catchUp(this.game.clock.now());
    const [honest] = this.trial(roleId, id, message);
    const outcome = honest ? 'accepted' : 'refused';
    if (tried(outcome) >= TRIES[outcome]) return;
    this.tries.set(`${kind}/${outcome}`, tried(outcome) + 1);

    const foreigner = this.game.roles.keys().find(other => other !== roleId) ?? '1';
    for (const { value, isAbsurd } of [{ value: message }, ...variantsOf(message, [roleId, foreigner])]) {
      const balances = this.trial(roleId, id, value as Fields, ENDLESS);
      const [first] = balances;
      if (balances.length === ENDLESS) this.note(id, 'gives without end', value);
      if (isAbsurd && first && honest && isBetter(first, honest)) this.note(id, 'gives more for no more', value);
    }
  }

  private handlerOf(id: CMD, message: Fields): Request | undefined {
    for (const { requests = [], unlock } of this.game.features) {
      const fits = ({ only }: Request) => !only || only.values.includes(message[only.field] as number);
      const handler = requests.find(request => request.id === id && fits(request));
      if (handler?.needs === 'role' && !handler.debugOnly) return { unlock, ...handler };
    }
    return undefined;
  }

  /** Serves a request for as long as it brings something for nothing. Gives the balance of each time it was accepted. */
  private trial(roleId: string, id: CMD, fields: Fields, times = 1): Balance[] {
    const { game } = this;
    const type = classById(id)!;
    const bytes = type.encode(type.create(fields)).finish();
    const handler = this.handlerOf(id, type.decode(bytes) as Fields);
    if (!handler) return [];
    const balances: Balance[] = [];
    const { random } = game;
    Object.assign(game, { random: seededRandom(1) });
    try {
      game.act(roleId, turn => {
        if (handler.unlock && !isUnlocked(turn.role, handler.unlock)) refuse();
        do {
          const balance: Balance = { gained: new Map(), spent: new Map() };
          this.balance = balance;
          serve(turn, handler, type.decode(bytes));
          balances.push(balance);
        } while (balances.length < times && this.balance.gained.size && !this.balance.spent.size);
        throw UNDO;
      });
    } catch (error) {
      if (error !== UNDO && !(error instanceof Refusal)) this.note(id, 'throws', fields, (error as Error).stack);
    }
    this.balance = undefined;
    Object.assign(game, { random });
    return balances;
  }

  private note(id: CMD, what: string, message: unknown, detail = ''): void {
    const key = `${CMD[id]} ${what}`;
    const asText = JSON.stringify(message, (_, value) => (Long.isLong(value) ? String(value) : value));
    if (!this.findings.has(key)) this.findings.set(key, `${key}: ${asText.slice(0, 200)}\n${detail}`);
  }
}

/** All that a request does short of storing and sending. Throws where it leaves a number that no rule can mean. */
function serve(turn: Turn, handler: Request, message: object): void {
  const answer = handler.run(turn as never, message as never);
  turn.game.conclude(turn);
  const replyId = typeof handler.reply === 'function' ? handler.reply(message as never) : handler.reply;
  if (replyId !== undefined) encode(replyId, answer, 0);
  for (const { id, make } of turn.unit.noticesOf(turn.role.id).states.values()) encode(id, make(), 0);
  JSON.stringify(turn.role, (key, value) => {
    if (typeof value === 'number' && !Number.isFinite(value)) throw new RangeError(`The role's ${key} is ${value}`);
    return value;
  });
  for (const [itemId, count] of Object.entries(counts(turn.role))) {
    if (!Number.isInteger(count) || count < 0) throw new RangeError(`The role has ${count} of item ${itemId}`);
  }
}

/** The value with one thing changed, in every way a stranger would try. `uids` are the sender's and another role's. */
function variantsOf(value: unknown, uids: string[]): Variant[] {
  const plain = (values: unknown[]) => values.map(value => ({ value }));
  const absurd = (values: unknown[]) => values.map(value => ({ value, isAbsurd: true }));
  if (typeof value === 'boolean') return plain([!value]);
  if (typeof value === 'number') return [...plain([0, value + 1, 1000]), ...absurd([-1, -HUGE, HUGE])];
  if (Long.isLong(value)) return [...plain([0, value.add(1), ...uids]), ...absurd([-1, Long.MAX_VALUE])];
  if (typeof value === 'string') return plain(['', '__proto__', 'constructor', '-1', 'x'.repeat(5000), ...uids]);
  if (Array.isArray(value)) {
    const [first, ...rest] = value;
    const changed = variantsOf(first, uids).map(variant => ({ ...variant, value: [variant.value, ...rest] }));
    return [...plain([[]]), ...absurd([[...value, ...value], Array(500).fill(value).flat()]), ...changed];
  }
  if (!value || typeof value !== 'object') return [];
  // The fields that were not sent are in the prototype.
  const fields: Fields = { ...Object.getPrototypeOf(value), ...value };
  return Object.entries(fields).flatMap(([name, field]) =>
    [...variantsOf(field, uids), ...(isRecord(field) ? plain([null]) : [])].map(variant => ({
      ...variant,
      value: { ...fields, [name]: variant.value },
    })),
  );
}

const isRecord = (value: unknown) => typeof value === 'object' && value && !Array.isArray(value) && !Long.isLong(value);

/** More of something or a lower price, and nothing worse. */
function isBetter(a: Balance, b: Balance): boolean {
  const exceeds = (x: Map<number, number>, y: Map<number, number>) => [...x].some(([id, n]) => n > (y.get(id) ?? 0));
  if (!a.gained.size || exceeds(a.spent, b.spent) || exceeds(b.gained, a.gained)) return false;
  return exceeds(a.gained, b.gained) || exceeds(b.spent, a.spent);
}

function book(sums: Map<number, number> | undefined, itemId: number, count: number): void {
  sums?.set(itemId, (sums.get(itemId) ?? 0) + count);
}
