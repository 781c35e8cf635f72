import type { BASE_ATTR } from '../../src/core/Enums';
import { bosses, heroes, monsters, pets } from '../battle/cast';
import type { Content, ContentRow } from '../content';
import { give, neat, range } from '../write';

const FLOORS = 50;

/** Every fifth floor that ends in 5 is a box; every tenth offers a buff. Stronger enemies wait higher up. */
const TowerCfg: ContentRow<'TowerCfg'>[] = range(1, FLOORS).map(floor => {
  const box = floor % 10 === 5;
  const enemy = floor % 10 === 0 ? bosses[floor / 10 - 1]! : monsters[(floor * 7) % monsters.length]!;
  return {
    Id: floor,
    BuffUnlock: floor <= 30 ? 2 : 3,
    EnemyID: box ? 0 : enemy.id,
    label: box ? '' : `${1 + (floor % 6)}`,
    AttributePackID: 210000 + floor,
    Pet: floor % 10 === 0 ? `${pets[floor / 10 + 2]!.id}:${floor}` : '',
    card: floor > 20 && floor % 10 === 0 ? `${10000 * Math.ceil(floor / 20) + 1}:1;` : '',
    FirstReward: give([2, box ? 50 : 20], [9, 10 + floor]),
    LevelReward: give([1, neat(200 + 40 * floor)], [9, 2 + Math.floor(floor / 5)]),
    BuffLevel: floor % 10 === 0 ? 1 : 0,
  };
});

/** Attributes that tower buffs raise, each in five qualities. */
const buffed = [
  'multMaxHp',
  'multAtk',
  'multDef',
  'multAgi',
  'vampRate',
  'critRate',
  'avoidRate',
  'comboRate',
  'counterRate',
  'stunRate',
  'reVampRate',
  'reCritRate',
  'reAvoidRate',
  'reComboRate',
  'reCounterRate',
  'reStunRate',
  'damAddRate',
  'damReRate',
  'critDamAddRate',
  'critDamReRate',
  'healAddRate',
  'partnerAddRate',
  'skillAddRate',
  'comboDamAddRate',
] as const satisfies (keyof typeof BASE_ATTR)[];

const buffs = buffed.flatMap((attribute, type) => range(1, 5).map(quality => ({ attribute, type: type + 1, quality })));
const buffPack = (type: number, quality: number) => 250000 + type * 10 + quality;

const firstNames = '小麦 青团 阿土 芝麻 南瓜 山楂 豆沙 糯米'.split(' ');

export const challenge: Content = {
  TowerCfg,
  TowerBuffCfg: buffs.map(({ type, quality }) => ({
    Id: type * 10 + quality,
    BuffType: type,
    BuffQuality: quality,
    BuffLevelMax: 10,
    BuffAttributePack: buffPack(type, quality),
  })),
  AttributePackCfg: buffs.map(({ attribute, type, quality }) => ({
    Id: buffPack(type, quality),
    [attribute]: 10 + 10 * quality,
  })),
  // Opponents for those who have none of flesh and blood yet.
  RobotCfg: firstNames.map((name, index) => ({
    Id: 1001 + index,
    RobotName: `神秘守卫${name}`,
    RobotScore: 1000 + 20 * index,
    RobotLevel: 18 + 3 * index,
    RobotAvatar: heroes[index]!.id,
    RobotAttribute: 220005 + index,
    Pet: `${pets[index % 6]!.id}:${10 + index}`,
    RobotCardSkill: '10001:1;',
    FightPower: `${neat(60000 * 1.2 ** index)}:${neat(70000 * 1.2 ** index)}`,
    SystemType: 1,
    HomeLv: 1 + index,
  })),
};
