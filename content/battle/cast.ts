/**
 * Everybody who can stand on a battle field. `figure` is the skeleton's path; the head picture is "head_" and the id.
 *
 * Skeletons need the animations idle, hurt, die and stun; fighters also attack and skill; heroes also attack2, attack3
 * and finish, all four attacks with the event "comboframe". A blow lands 0.3 s after the start of an attack and 0.5 s
 * after that of a skill.
 */
export interface Fighter {
  /** `NpcCfg` id. */
  id: number;
  name: string;
  figure: string;
  /** Its size in windows: smaller for one whose ears would cover what stands above. */
  uiScale?: number;
}

export interface Hero extends Fighter {
  quality: number;
  /** Fights from where it stands instead of running to its target. */
  ranged?: boolean;
}

/** The heroes. Their `HeroCfg` ids are the same; 110001 is everybody's first. */
export const heroes: Hero[] = [
  { id: 110001, name: '阿野', figure: 'Hero/aye', quality: 2 },
  { id: 110002, name: '铃兰', figure: 'Hero/linglan', quality: 2, ranged: true },
  { id: 110003, name: '墩墩', figure: 'Hero/dundun', quality: 2 },
  { id: 110004, name: '小满', figure: 'Hero/xiaoman', quality: 3, ranged: true },
  { id: 110005, name: '赤豆', figure: 'Hero/chidou', quality: 3 },
  { id: 110006, name: '青禾', figure: 'Hero/qinghe', quality: 3, ranged: true },
  { id: 110007, name: '夜雨', figure: 'Hero/yeyu', quality: 4 },
  { id: 110008, name: '沧澜', figure: 'Hero/canglan', quality: 4 },
  { id: 110009, name: '烟花', figure: 'Hero/yanhua', quality: 4, ranged: true },
  { id: 110010, name: '银霜', figure: 'Hero/yinshuang', quality: 4, ranged: true },
  { id: 110011, name: '曜天', figure: 'Hero/yaotian', quality: 5 },
  { id: 110012, name: '星语', figure: 'Hero/xingyu', quality: 5, ranged: true },
  { id: 110013, name: '石榴', figure: 'Hero/shiliu', quality: 3 },
  { id: 110014, name: '豆丁', figure: 'Hero/douding', quality: 3, ranged: true },
  { id: 110015, name: '桃夭', figure: 'Hero/taoyao', quality: 3, ranged: true },
  { id: 110016, name: '铁衣', figure: 'Hero/tieyi', quality: 4 },
  { id: 110017, name: '逐风', figure: 'Hero/zhufeng', quality: 4, ranged: true },
  { id: 110018, name: '墨白', figure: 'Hero/mobai', quality: 4, ranged: true },
  { id: 110019, name: '浪娃', figure: 'Hero/langwa', quality: 4 },
  { id: 110020, name: '惊鸿', figure: 'Hero/jinghong', quality: 5 },
  { id: 110021, name: '长明', figure: 'Hero/changming', quality: 5, ranged: true },
  { id: 110022, name: '雷鼓', figure: 'Hero/leigu', quality: 5 },
  { id: 110023, name: '望舒', figure: 'Hero/wangshu', quality: 5, ranged: true },
];

/**
 * Pets. Their `PetCfg` ids are the same: 2, the quality, and a number. Each also needs a skill (`kits` in `pets.ts`) and
 * tags (`tags` in `collections/pets.ts`).
 */
export const pets: Fighter[] = [
  { id: 2101, name: '团团', figure: 'Pet/hamster' },
  { id: 2102, name: '啾啾', figure: 'Pet/chick' },
  { id: 2103, name: '呱呱', figure: 'Pet/frog' },
  { id: 2104, name: '吱吱', figure: 'Pet/mouse' },
  { id: 2105, name: '噜噜', figure: 'Pet/piglet' },
  { id: 2201, name: '阿橘', figure: 'Pet/cat' },
  { id: 2202, name: '豆包', figure: 'Pet/dog' },
  { id: 2203, name: '雪球', figure: 'Pet/rabbit', uiScale: 0.87 },
  { id: 2204, name: '慢慢', figure: 'Pet/turtle' },
  { id: 2205, name: '呼呼', figure: 'Pet/koala' },
  { id: 2301, name: '火尾', figure: 'Pet/fox' },
  { id: 2302, name: '墨墨', figure: 'Pet/penguin' },
  { id: 2303, name: '刺刺', figure: 'Pet/hedgehog' },
  { id: 2304, name: '跳跳', figure: 'Pet/monkey' },
  { id: 2305, name: '哞哞', figure: 'Pet/calf' },
  { id: 2306, name: '栗子', figure: 'Pet/foal' },
  { id: 2307, name: '灰灰', figure: 'Pet/cub' },
  { id: 2308, name: '蜜蜜', figure: 'Pet/bee' },
  { id: 2401, name: '踏云', figure: 'Pet/deer' },
  { id: 2402, name: '夜瞳', figure: 'Pet/owl' },
  { id: 2403, name: '大壮', figure: 'Pet/bear' },
  { id: 2404, name: '滚滚', figure: 'Pet/panda' },
  { id: 2405, name: '啸山', figure: 'Pet/tiger' },
  { id: 2406, name: '铁角', figure: 'Pet/rhino' },
  { id: 2407, name: '紫魅', figure: 'Pet/bat' },
  { id: 2501, name: '炎炎', figure: 'Pet/dragon' },
  { id: 2502, name: '星霁', figure: 'Pet/unicorn' },
  { id: 2503, name: '绯羽', figure: 'Pet/phoenix' },
  { id: 2504, name: '金鬃', figure: 'Pet/lion' },
  { id: 2505, name: '霜牙', figure: 'Pet/mammoth' },
  { id: 2506, name: '月璃', figure: 'Pet/moon_fox' },
];

/** The monsters of the adventure field and of the chapters' levels, two for each chapter. */
export const monsters: Fighter[] = [
  { id: 200001, name: '蹦蹦菇', figure: 'Monster/mushroom' },
  { id: 200002, name: '嗡嗡蜂', figure: 'Monster/bee' },
  { id: 200003, name: '莽山猪', figure: 'Monster/boar' },
  { id: 200004, name: '倒挂蝠', figure: 'Monster/bat' },
  { id: 200005, name: '泥塘鳄', figure: 'Monster/crocodile' },
  { id: 200006, name: '草叶蛇', figure: 'Monster/snake' },
  { id: 200007, name: '横行蟹', figure: 'Monster/crab' },
  { id: 200008, name: '八爪团', figure: 'Monster/octopus' },
  { id: 200009, name: '刺刺球', figure: 'Monster/cactus' },
  { id: 200010, name: '沙尾蝎', figure: 'Monster/scorpion' },
  { id: 200011, name: '雪绒狼', figure: 'Monster/wolf' },
  { id: 200012, name: '圆滚雪人', figure: 'Monster/snowman' },
  { id: 200013, name: '熔岩猿', figure: 'Monster/gorilla' },
  { id: 200014, name: '赤角小鬼', figure: 'Monster/ogre' },
  { id: 200015, name: '提灯南瓜', figure: 'Monster/pumpkin' },
  { id: 200016, name: '飘飘幽灵', figure: 'Monster/ghost' },
  { id: 200017, name: '齿轮守卫', figure: 'Monster/robot' },
  { id: 200018, name: '八脚纺匠', figure: 'Monster/spider' },
  { id: 200019, name: '星尘来客', figure: 'Monster/alien' },
  { id: 200020, name: '碎月像素', figure: 'Monster/invader' },
];

/** At each chapter's fifth level its first monster waits grown large. Head and skills are those of its `kind`. */
export const leaders: (Fighter & { kind: number })[] = monsters
  .filter((_, index) => index % 2 === 0)
  .map(({ id, name, figure }) => ({ id: id + 100, name: `${name}头领`, figure, kind: id }));

/** The chapters' bosses, and the bosses that are called with stamina. */
export const bosses: Fighter[] = [
  { id: 210001, name: '菇菇大王', figure: 'Boss/mushroom_king' },
  { id: 210002, name: '獠牙将军', figure: 'Boss/boar_general' },
  { id: 210003, name: '沼泽巨鳄', figure: 'Boss/swamp_croc' },
  { id: 210004, name: '深湾海怪', figure: 'Boss/squid' },
  { id: 210005, name: '黄沙女王', figure: 'Boss/sand_queen' },
  { id: 210006, name: '雪原巨熊', figure: 'Boss/polar_bear' },
  { id: 210007, name: '熔岩暴龙', figure: 'Boss/t_rex' },
  { id: 210008, name: '灯影魔术师', figure: 'Boss/jester' },
  { id: 210009, name: '天工机神', figure: 'Boss/machine' },
  { id: 210010, name: '噬星黑龙', figure: 'Boss/black_dragon' },
];

/** The world boss, whose look never changes. */
export const worldBoss: Fighter = { id: 20014, name: '沉睡的古龙', figure: 'Boss/ancient_dragon' };

/** The partners of the travelling party (partners 101 to 108). They do not fight. */
export const partners: Fighter[] = [
  { id: 400102, name: '掌勺阿福', figure: 'Partner/cook' },
  { id: 400202, name: '账房算算', figure: 'Partner/keeper' },
  { id: 400302, name: '铁匠老锤', figure: 'Partner/smith' },
  { id: 400402, name: '药娘白芷', figure: 'Partner/healer' },
  { id: 400502, name: '裁缝针针', figure: 'Partner/tailor' },
  { id: 400602, name: '船长老浪', figure: 'Partner/captain' },
  { id: 400702, name: '学者书蠹', figure: 'Partner/scholar' },
  { id: 400802, name: '诗人弦歌', figure: 'Partner/bard' },
];

const cardNames = [
  '萤火 磐石 微风 露珠',
  '荆棘 清泉 猎弓 夜蝠 麦浪 蜂针',
  '烈焰 寒霜 惊雷 战锤 迷雾 旋风 古树 赤月',
  '狼群 潮汐 镜影 烈阳 号角 毒牙 雷盾 剑舞 幻蝶 玄龟',
  '晨曦 月蚀 星陨 龙威 凤羽 圣壁 山崩 时砂 深渊 青莲',
];

/** The rune cards: 10000 times the quality, and a number from 1. */
export const cards: { id: number; name: string }[] = cardNames.flatMap((names, quality) =>
  names.split(' ').map((name, index) => ({ id: (quality + 1) * 10000 + index + 1, name })),
);

/** The enemy at a step of the adventure: a chapter's two monsters in turn, their leader, and its boss at the end. */
export function enemyAt(step: number): Fighter {
  const chapter = Math.floor((step - 1) / 10);
  const order = ((step - 1) % 10) + 1;
  if (order === 5) return leaders[chapter]!;
  return order === 10 ? bosses[chapter]! : monsters[2 * chapter + ((order + 1) % 2)]!;
}

/** The `HeadCfg` id of a hero. 421 to 440 belong to the partners. */
export const heroHeadId = (heroId: number): number => (heroId % 100) + (heroId % 100 > 20 ? 420 : 400);
