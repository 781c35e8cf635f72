import { BattleData } from '../../battle/BattleData';
import { attributes } from '../../battle/testing/duels';

const builds = {
  overwhelming: { atk: 1e8, maxHp: 1e9, agi: 1e6 },
  hopeless: { atk: 1, maxHp: 1, agi: 1 },
  /** Neither side falls for many rounds. */
  stubborn: { atk: 1, maxHp: 1e9, agi: 1 },
};

/** Decides how fights end until the player signs out, also when a lost connection brings the attributes again. */
export function ownAttributes(build: keyof typeof builds): void {
  const data = BattleData.Instance;
  const own = attributes(builds[build]);
  Object.defineProperty(data, 'attrs', {
    configurable: true,
    enumerable: true,
    get: () => own,
    set(sent: typeof data.attrs) {
      if (!sent.length) Object.defineProperty(data, 'attrs', { value: sent, writable: true });
    },
  });
}
