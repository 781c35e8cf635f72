import { ELocalStorage } from './ELocalStorage';
import { LocalStorage, type StoredValue } from './LocalStorage';

/** How one choice is stored, and what it is while nothing is stored. */
interface Form<T> {
  read(stored: StoredValue | undefined): T;
  write(value: T): StoredValue;
}

const number = (absent: number): Form<number> => ({ read: stored => Number(stored) || absent, write: value => value });

const flag = (absent: boolean): Form<boolean> => ({
  read: stored => (stored ? String(stored) === 'true' : absent),
  write: String,
});

/** Two attribute ids; 0 stands for any. */
const attributes: Form<[number, number]> = {
  read: stored => {
    try {
      const [first, second] = JSON.parse(String(stored || '[0,0]'));
      return [Number(first) || 0, Number(second) || 0];
    } catch {
      return [0, 0];
    }
  },
  write: value => JSON.stringify(value),
};

const equipForms = {
  /** Lowest quality kept. */
  quality: [ELocalStorage.auto_quality, number(1)],
  /** Keep by fight power. */
  power: [ELocalStorage.auto_power, flag(true)],
  /** True: both attribute conditions must hold; false: either. */
  andOr: [ELocalStorage.auto_andOr, flag(false)],
  attr1_on: [ELocalStorage.auto_attr1_on, flag(false)],
  attr2_on: [ELocalStorage.auto_attr2_on, flag(false)],
  attr1: [ELocalStorage.auto_attr1, attributes],
  attr2: [ELocalStorage.auto_attr2, attributes],
  challenge: [ELocalStorage.challenge, flag(false)],
  addSpeed: [ELocalStorage.addSpeed, flag(false)],
  suit: [ELocalStorage.suit, flag(false)],
  /** Open chests with a multiple of the stamina cost. */
  usePower: [ELocalStorage.usePower, flag(true)],
  usePowerNum: [ELocalStorage.usePowerNum, number(1)],
} as const;

const fishForms = {
  quality: [ELocalStorage.fish_auto_quality, number(1)],
  power: [ELocalStorage.fish_auto_power, flag(true)],
  andOr: [ELocalStorage.fish_auto_andOr, flag(false)],
  attr1_on: [ELocalStorage.fish_auto_attr1_on, flag(false)],
  attr2_on: [ELocalStorage.fish_auto_attr2_on, flag(false)],
  attr3_on: [ELocalStorage.fish_auto_attr3_on, flag(false)],
  attr1: [ELocalStorage.fish_auto_attr1, attributes],
  attr2: [ELocalStorage.fish_auto_attr2, attributes],
  attr3: [ELocalStorage.fish_auto_attr3, number(0)],
  mutation: [ELocalStorage.fish_mutation, flag(false)],
  otherBait: [ELocalStorage.fish_otherBait, flag(false)],
  addSpeed: [ELocalStorage.fish_addSpeed, flag(false)],
} as const;

type Choices<Forms> = {
  -readonly [F in keyof Forms]: Forms[F] extends readonly [string, Form<infer T>] ? T : never;
};

export type EquipAutoMode = Choices<typeof equipForms>;
export type FishAutoMode = Choices<typeof fishForms>;

/**
 * The role's choices as a record that stores each field at once when it is set.
 * Read once a login: another role has other choices.
 */
function choices<Forms extends Record<string, readonly [string, Form<unknown>]>>(forms: Forms): Choices<Forms> {
  const view = {};
  for (const [field, [key, form]] of Object.entries(forms)) {
    let value: unknown = form.read(LocalStorage.get(key));
    Object.defineProperty(view, field, {
      enumerable: true,
      get: () => value,
      set: next => {
        value = next;
        LocalStorage.set(key, form.write(next));
      },
    });
  }
  return view as Choices<Forms>;
}

/** Settings of the automatic mode of the equipment. */
export function equipAutoMode(): EquipAutoMode {
  return choices(equipForms);
}

/** Settings of automatic fishing. */
export function fishAutoMode(): FishAutoMode {
  return choices(fishForms);
}
