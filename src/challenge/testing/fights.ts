import { BattleData } from '../../battle/BattleData';
import { attributes } from '../../battle/testing/duels';

const builds = {
  overwhelming: { atk: 1e8, maxHp: 1e9, agi: 1e6 },
  hopeless: { atk: 1, maxHp: 1, agi: 1 },
  /** Neither side falls for many rounds. */
  stubborn: { atk: 1, maxHp: 1e9, agi: 1 },
};

/** Decides how the player's fights end, until the server next sends his attributes. */
export function ownAttributes(build: keyof typeof builds): void {
  BattleData.Instance.attrs = attributes(builds[build]);
}
