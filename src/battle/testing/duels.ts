import { getRandItem } from '../../core/common/values';
import { BASE_ATTR } from '../../core/Enums';
import { RoleData } from '../../hero/RoleData';
import { BattleData } from '../BattleData';
import { type Rival, supplyBattle } from '../battleSources';
import { battleTables } from '../battleTables';
import type { BattleTableName, FightSnapshot, KeyValue } from '../sim';

type Attributes = Partial<Record<keyof typeof BASE_ATTR, number>>;

/** A fighter who takes 100 of 1000 hit points with each blow, unless the values say otherwise. */
export function attributes(values: Attributes = {}): KeyValue[] {
  return Object.entries({ maxHp: 1000, atk: 100, maxMp: 1, ...values }).map(([name, value]) => ({
    key: BASE_ATTR[name as keyof Attributes],
    value,
  }));
}

/** Another player with the first hero and none of its stage skills. */
export function plainRival(values?: Attributes): Rival & { snapshot: FightSnapshot } {
  return { snapshot: { fashionId: 110001, heroId: 110001, stage: 0, battleAttrList: attributes(values) } };
}

const anyRow = <T extends BattleTableName>(table: T) => getRandItem([...battleTables().read(table)]);

function randomFighter() {
  const rate = () => Math.floor(Math.random() * 300);
  const { HeroId = 0, StageLv = 0 } = anyRow('HeroStageCfg');
  const { TalentId = 0, Level = 0 } = anyRow('TalentLvCfg');
  return {
    fashionId: HeroId,
    heroId: HeroId,
    stage: StageLv,
    battleAttrList: attributes({
      maxHp: 1200,
      atk: 200,
      def: 20,
      agi: rate(),
      critRate: rate(),
      avoidRate: rate(),
      comboRate: rate(),
      counterRate: rate(),
      stunRate: rate(),
      vampRate: rate(),
    }),
    card: [1, 2, 3].map(() => anyRow('CardStageCfg')).map(row => ({ configId: row.CardID!, stage: row.StageLv! })),
    talentList: [{ key: TalentId, value: Level }],
    battlePet: { configId: anyRow('PetCfg').Id!, level: 30 },
    mountId: getRandItem([0, anyRow('MountCfg').Id!]),
  } satisfies FightSnapshot & { mountId: number };
}

/** Makes the next arena battle one between any two fighters of the real content. */
export function prepareRandomDuel(): void {
  const own = randomFighter();
  const other = randomFighter();
  const monster = getRandItem([...battleTables().read('LevelCfg')]).NpcID;
  const rival = getRandItem<Rival>([
    { snapshot: other, mountId: other.mountId },
    { snapshot: other },
    { robotId: [...battleTables().read('RobotCfg')][0]!.Id!, npcId: monster },
  ]);
  RoleData.Instance.rolebase.fashionId = own.heroId;
  BattleData.Instance.attrs = own.battleAttrList;
  supplyBattle({
    cards: () => own.card.map(({ configId, stage }) => ({ key: configId, val: stage })),
    talents: () => own.talentList,
    pet: () => own.battlePet,
    mountId: () => own.mountId,
    arena: { rival: () => rival },
  });
}
