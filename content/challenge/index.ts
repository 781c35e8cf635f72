import { heroes, pets } from '../battle/cast';
import type { Content } from '../content';
import { neat } from '../write';

const firstNames = '小麦 青团 阿土 芝麻 南瓜 山楂 豆沙 糯米'.split(' ');

export const challenge: Content = {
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
    FightPower: `${neat(100000 * 1.2 ** index)}:${neat(110000 * 1.2 ** index)}`,
    SystemType: 1,
    HomeLv: 1 + index,
  })),
};
