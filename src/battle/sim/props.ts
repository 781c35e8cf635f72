import { BASE_ATTR } from '../../core/Enums';
import { type BattleLog, type KeyValue, MAX_MP, nearest } from './definitions';

const { hp: HP, maxHp: MAX_HP, maxMp, mp: MP } = BASE_ATTR;

/** Changes of one attribute by the id of the `FunctionCfg` row that made them. */
export class PropFactors {
  private readonly keys: number[] = [];
  private readonly amounts: number[] = [];
  /** The sum of all entries. */
  value = 0;

  set(key: number, amount: number): void {
    const index = this.keys.indexOf(key);
    if (index < 0) {
      this.keys.push(key);
      this.amounts.push(amount);
    } else {
      this.amounts[index] = amount;
    }
    this.sum();
  }

  remove(key: number): void {
    const index = this.keys.indexOf(key);
    if (index < 0) return;
    this.keys.splice(index, 1);
    this.amounts.splice(index, 1);
    this.sum();
  }

  private sum(): void {
    let sum = 0;
    for (const amount of this.amounts) sum += amount;
    this.value = sum;
  }
}

/**
 * One attribute of one actor: a base value with removable factors.
 * Hit points and mana have none: they are changed in place and never computed again.
 */
export class ActorProperty {
  value: number;
  /** The value before the latest change. */
  lastVal: number;
  /** The base value; for hit points also the upper bound. */
  readonly defalutVal: number;
  /** Fractions of the base value: 0.1 is 10 % more. Made with the first factor. */
  percentFactors: PropFactors | null = null;
  fixedFactors: PropFactors | null = null;
  /** What last set the factors of a key. */
  private setters: Map<number, unknown> | null = null;

  constructor(
    readonly attr: number,
    initial: number,
  ) {
    this.value = initial;
    this.lastVal = initial;
    this.defalutVal = initial;
  }

  /** For replays, which know the value after every change. */
  setValue(value: number): void {
    this.value = value;
  }

  /** Stores the factors of a key; `refresh` makes them count. Hit points and mana change at once and for good. */
  setFactors(key: number, percent: number, fixed: number, setter?: unknown): void {
    if (this.attr === HP || this.attr === MP) {
      this.lastVal = this.value;
      this.value = nearest(this.lastVal * (1 + percent) + fixed);
      this.clamp();
      return;
    }
    this.percentFactors ??= new PropFactors();
    this.fixedFactors ??= new PropFactors();
    this.setters ??= new Map();
    this.percentFactors.set(key, percent);
    this.fixedFactors.set(key, fixed);
    this.setters.set(key, setter);
  }

  /** With a setter: only when the factors are still those that it set. */
  removeFactor(key: number, setter?: unknown): void {
    if (setter !== undefined && this.setters?.get(key) !== setter) return;
    this.percentFactors?.remove(key);
    this.fixedFactors?.remove(key);
    this.setters?.delete(key);
  }

  /** Computes the value from the base and the factors. */
  refresh(): void {
    if (this.attr === HP || this.attr === MP) return;
    this.lastVal = this.value;
    this.value = nearest(this.defalutVal * (1 + (this.percentFactors?.value ?? 0)) + (this.fixedFactors?.value ?? 0));
  }

  private clamp(bound?: number): void {
    if (this.attr === HP) bound = this.defalutVal;
    else if (this.attr === MP) bound = MAX_MP;
    else if (bound === undefined) return;
    if (this.value < 0) this.value = 0;
    else if (this.value > bound) this.value = bound;
  }

  Add(amount: number, bound?: number): void {
    this.lastVal = this.value;
    this.value += amount;
    this.clamp(bound);
  }

  Sub(amount: number): void {
    this.lastVal = this.value;
    this.value = Math.max(0, this.value - amount);
  }
}

/** All attributes of an actor. A pet shares those of its owner. */
export class ActorProps {
  /** In the order in which they were first set. */
  readonly props: ActorProperty[] = [];
  private readonly byId: (ActorProperty | undefined)[] = new Array(BASE_ATTR.IsCounterStrength + 1).fill(undefined);
  private readonly callbacks: ((attr: number, amount: number) => void)[] = [];

  constructor(private readonly log: BattleLog | null = null) {}

  /** An attribute that was never set starts at 0. */
  getProp(attr: number): ActorProperty {
    const prop = this.byId[attr];
    if (prop) return prop;
    this.log?.(`${attr} not found, create new`);
    return this.store(new ActorProperty(attr, 0));
  }

  /** Gives the attribute a new base value; its factors are lost. */
  setProp(attr: number, value: number): void {
    this.store(new ActorProperty(attr, attr === maxMp ? MAX_MP : value));
  }

  setPropVal(attr: number, value: number): void {
    this.getProp(attr).setValue(value);
  }

  setFactors(key: number, attr: number, percent: number, fixed: number, setter?: unknown): void {
    const prop = this.getProp(attr);
    prop.setFactors(key, percent, fixed, setter);
    prop.refresh();
  }

  removeFactors(key: number, attr: number, setter?: unknown): void {
    const prop = this.getProp(attr);
    prop.removeFactor(key, setter);
    prop.refresh();
  }

  /** Takes the attribute from the role's own list, as the server sent it; 0 when the list lacks it. */
  AddPropFrom(attr: number, list: readonly KeyValue[]): void {
    const entry = list.find(({ key }) => key === attr);
    this.store(new ActorProperty(attr, entry ? (attr === maxMp ? MAX_MP : entry.value) : 0));
  }

  Add(attr: number, amount: number, bound?: number): ActorProperty {
    const prop = this.getProp(attr);
    prop.Add(amount, bound);
    for (const callback of this.callbacks) callback(attr, amount);
    return prop;
  }

  Sub(attr: number, amount: number): ActorProperty {
    const prop = this.getProp(attr);
    prop.Sub(amount);
    for (const callback of this.callbacks) callback(attr, amount);
    return prop;
  }

  /** Hears of every `Add` and `Sub`. */
  AddListener(listener: (attr: number, amount: number) => void): void {
    this.callbacks.push(listener);
  }

  /** Share of the hit points that is left. */
  get healthy(): number {
    return this.getProp(HP).value / this.getProp(MAX_HP).value;
  }

  /** The same before the latest change of the hit points. */
  get lastHealthy(): number {
    return this.getProp(HP).lastVal / this.getProp(MAX_HP).value;
  }

  private store(prop: ActorProperty): ActorProperty {
    if (this.log && prop.attr === MAX_HP) this.log(`初始化最大血量${prop.value}`);
    if (this.log && prop.attr === HP) this.log(`初始化血量${prop.value}`);
    const old = this.byId[prop.attr];
    if (old) this.props[this.props.indexOf(old)] = prop;
    else this.props.push(prop);
    this.byId[prop.attr] = prop;
    return prop;
  }
}
