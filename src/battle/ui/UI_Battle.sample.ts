import { enterSampleRole } from '../../adventure/main/sampleRole';
import { BASE_ATTR } from '../../core/Enums';
import { game, type Node } from '../../engine';
import type { Sample } from '../../gallery/sample';
import { BattleData } from '../BattleData';
import { BattleMode, EBattleMode } from '../BattleMode';
import { supplyBattle } from '../battleSources';
import { UI_Battle } from './UI_Battle';

const attributes = [
  { key: BASE_ATTR.maxHp, value: 260_000 },
  { key: BASE_ATTR.atk, value: 18_452 },
  { key: BASE_ATTR.def, value: 2360 },
  { key: BASE_ATTR.critRate, value: 400 },
  { key: BASE_ATTR.maxMp, value: 1 },
];

function nextFrame(rest = 0): Promise<void> {
  game.step(0.05);
  return new Promise(resolve => setTimeout(resolve, rest));
}

/** A real battle of two players with pets and cards, one of them mounted. */
async function enterSampleBattle(): Promise<void> {
  enterSampleRole(true);
  BattleData.Instance.attrs = attributes;
  const snapshot = {
    fashionId: 110004,
    heroId: 110004,
    stage: 3,
    battleAttrList: attributes,
    card: [10001, 50001].map(configId => ({ configId, stage: 2 })),
    battlePet: { configId: 2103, level: 30 },
  };
  supplyBattle({
    cards: () => [40001, 30002, 20001].map((key, index) => ({ key, val: 9 - 3 * index })),
    pet: () => ({ configId: 2301, level: 30 }),
    arena: { rival: () => ({ name: '晚风与萤火', snapshot, mountId: 101 }) },
  });
  await BattleMode.Enter(EBattleMode.ARENA);
  for (let frame = 0; frame < 500 && !UI_Battle.Instance; frame++) await nextFrame(20);
}

/** Plays on until a skill is about to land. */
async function playToSkill(): Promise<void> {
  const screen = UI_Battle.Instance!.node;
  const announced = (banner: Node) => banner.active;
  for (let frame = 0, after = 0; frame < 3000 && after < 9; frame++) {
    await nextFrame();
    if (after || screen.find('skillNames')!.children.some(announced)) after++;
  }
}

export default { before: enterSampleBattle, last: playToSkill } satisfies Sample;
