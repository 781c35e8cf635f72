import {
  blows,
  bullet,
  burn,
  change,
  EVENT,
  flourish,
  give,
  heal,
  hurt,
  percent,
  rain,
  recover,
  shake,
  steal,
  stun,
  value,
} from '../recipes';

import { always, type Kit } from './kit';

/** The skills of heroes 13 to 23. */
export const wanderers: Record<number, Kit> = {
  // 石榴: a woodcutter whose axe feeds her.
  110013: {
    impact: 'blade',
    own: {
      name: '开山斧',
      icon: 'battle-axe',
      cost: 4000,
      desc: `劈下一斧，造成${percent(240)}攻强的伤害，并恢复${percent(20)}攻强的生命`,
      timeline: [
        [500, flourish('starslash')],
        [500, hurt(240)],
        [500, heal(20)],
      ],
    },
    stages: [
      lv => always('饱餐', 'meat', `吸血率提高${percent(3 + 1.5 * lv)}`, change('vampRate', 30 + 15 * lv)),
      lv => always('蛮力', 'biceps', `攻强提高${percent(3 + 2 * lv)}`, change('atk', 3 + 2 * lv)),
      lv => ({
        name: '回劲',
        icon: 'sharp-axe',
        desc: `暴击后，恢复${percent(8 + 4 * lv)}攻强的生命`,
        on: EVENT.SELF_CRIT,
        effects: [heal(8 + 4 * lv)],
      }),
    ],
  },
  // 豆丁: a tinkerer whose gadgets never rest.
  110014: {
    impact: 'magic',
    shot: 'rocket',
    own: {
      name: '连发弹',
      icon: 'bullets',
      cost: 3600,
      desc: `射出三发小火箭，每发造成${percent(105)}攻强的伤害`,
      timeline: [[150, bullet('rocket')], [300, flourish('fireworks')], ...blows(3, 300, 150, hurt(105, 'magic'))],
    },
    stages: [
      lv => always('上发条', 'clockwork', `连击率提高${percent(3 + 2 * lv)}`, change('comboRate', 30 + 20 * lv)),
      lv => ({
        name: '蓄电',
        icon: 'battery-pack',
        desc: `每次连击后，获得${value(150 + 60 * lv)}点能量`,
        on: EVENT.SELF_COMBO,
        effects: [change('mp', 150 + 60 * lv)],
      }),
      lv => always('精密', 'gears', `连击伤害提高${percent(4 + 3 * lv)}`, change('comboDamAddRate', 40 + 30 * lv)),
    ],
  },
  // 桃夭: dances out of the way, and heals as she does.
  110015: {
    impact: 'magic',
    shot: 'leaf',
    own: {
      name: '落英',
      icon: 'spiral-bloom',
      cost: 4000,
      desc: `洒下花雨，造成${percent(200)}攻强的伤害，并在${value('2')}回合内提高${percent(15)}闪避率`,
      timeline: [
        [300, rain('leaf')],
        [500, flourish('bloom')],
        [500, hurt(200, 'magic')],
        [500, give({ name: '花影', icon: 'flower-twirl', good: true, turns: 2, effects: [change('avoidRate', 150)] })],
      ],
    },
    stages: [
      lv => always('花步', 'flower-twirl', `闪避率提高${percent(3 + 1.5 * lv)}`, change('avoidRate', 30 + 15 * lv)),
      lv => ({
        name: '暗香',
        icon: 'lotus-flower',
        desc: `闪避后，恢复${percent(12 + 6 * lv)}攻强的生命`,
        on: EVENT.SELF_AVOID,
        effects: [heal(12 + 6 * lv)],
      }),
      lv => always('灼灼', 'flowers', `造成的伤害提高${percent(2 + 1.5 * lv)}`, change('damAddRate', 20 + 15 * lv)),
    ],
  },
  // 铁衣: a wall that hits back.
  110016: {
    impact: 'blunt',
    own: {
      name: '盾击',
      icon: 'shield-bash',
      cost: 4400,
      desc: `举盾猛撞，造成${percent(260)}攻强的伤害，并在${value('2')}回合内提高${percent(20)}反击率`,
      timeline: [
        [500, flourish('quake')],
        [500, hurt(260, 'blunt')],
        [500, shake],
        [
          500,
          give({ name: '严阵', icon: 'shield-reflect', good: true, turns: 2, effects: [change('counterRate', 200)] }),
        ],
      ],
    },
    stages: [
      lv => always('铁壁', 'armor-vest', `受到的伤害降低${percent(3 + 2 * lv)}`, change('damReRate', 30 + 20 * lv)),
      lv =>
        always(
          '以牙还牙',
          'shield-reflect',
          `反击伤害提高${percent(6 + 5 * lv)}`,
          change('counterDamAddRate', 60 + 50 * lv),
        ),
      lv => ({
        name: '不退',
        icon: 'guards',
        desc: `反击后，恢复${percent(6 + 3 * lv)}攻强的生命`,
        on: EVENT.SELF_COUNTER,
        effects: [heal(6 + 3 * lv)],
      }),
    ],
  },
  // 逐风: a hunter who finishes what he starts.
  110017: {
    impact: 'arrow',
    shot: 'arrow',
    own: {
      name: '箭雨',
      icon: 'striking-arrows',
      cost: 4000,
      desc: `射出漫天箭雨，四箭各造成${percent(75)}攻强的伤害`,
      timeline: [
        ...blows(4, 150, 120, rain('arrow')),
        [350, flourish('pierce')],
        ...blows(4, 350, 120, hurt(75, 'arrow')),
      ],
    },
    stages: [
      lv => always('风眼', 'whirlwind', `暴击率提高${percent(3 + 2 * lv)}`, change('critRate', 30 + 20 * lv)),
      lv => ({
        name: '收网',
        icon: 'target-arrows',
        desc: `攻击生命低于${value('40%')}的目标时，追加${percent(24 + 8 * lv)}攻强的伤害`,
        on: EVENT.TARGET_HP_BELOW_PERCENT,
        hp: 40,
        effects: [hurt(24 + 8 * lv, 'arrow')],
      }),
      lv => always('劲弓', 'high-shot', `暴击伤害提高${percent(8 + 8 * lv)}`, change('critDamAddRate', 80 + 80 * lv)),
    ],
  },
  // 墨白: a scholar whose words weigh heavily.
  110018: {
    impact: 'magic',
    shot: 'star',
    own: {
      name: '落笔惊雷',
      icon: 'quill-ink',
      cost: 3600,
      desc: `挥毫成咒，造成${percent(255)}攻强的伤害，${value('25%')}概率使目标眩晕`,
      timeline: [
        [350, bullet('star')],
        [500, flourish('shadow')],
        [500, hurt(255, 'magic')],
        [500, stun(25)],
      ],
    },
    stages: [
      lv => always('博闻', 'spell-book', `造成的伤害提高${percent(1 + lv)}`, change('damAddRate', 10 + 10 * lv)),
      lv => ({
        name: '文思',
        icon: 'scroll-unfurled',
        desc: `每回合开始时，获得${value(200 + 80 * lv)}点能量`,
        on: EVENT.ON_ROUND_START,
        effects: [change('mp', 200 + 80 * lv)],
      }),
      lv => always('静心', 'meditation', `抗眩晕提高${percent(4 + 2 * lv)}`, change('reStunRate', 40 + 20 * lv)),
    ],
  },
  // 浪娃: a pirate who takes his share of every blow.
  110019: {
    impact: 'blade',
    own: {
      name: '破浪双刃',
      icon: 'crossed-sabres',
      cost: 4000,
      desc: `连斩两刀，每刀造成${percent(135)}攻强的伤害，并夺取目标最高战斗属性的${value('10%')}`,
      timeline: [[400, flourish('tide')], ...blows(2, 400, 200, hurt(135)), [600, steal(10)]],
    },
    stages: [
      lv => always('掠夺', 'pirate-hook', `吸血率提高${percent(3 + 2 * lv)}`, change('vampRate', 30 + 20 * lv)),
      lv => always('顺风', 'sailboat', `连击率提高${percent(3 + 2 * lv)}`, change('comboRate', 30 + 20 * lv)),
      lv => ({
        name: '乘浪',
        icon: 'big-wave',
        desc: `每次连击后，追加${percent(12 + 5 * lv)}攻强的伤害`,
        on: EVENT.SELF_COMBO,
        effects: [hurt(12 + 5 * lv)],
      }),
    ],
  },
  // 惊鸿: a spear that is never where it was.
  110020: {
    impact: 'blade',
    own: {
      name: '游龙枪',
      icon: 'spear-feather',
      cost: 4000,
      desc: `枪走游龙，三枪各造成${percent(105)}攻强的伤害，并在${value('2')}回合内提高${percent(15)}连击率`,
      timeline: [
        [300, flourish('pierce')],
        ...blows(3, 300, 150, hurt(105)),
        [600, give({ name: '游龙', icon: 'sea-dragon', good: true, turns: 2, effects: [change('comboRate', 150)] })],
      ],
    },
    stages: [
      lv => always('翩若', 'feathered-wing', `闪避率提高${percent(3 + 1.5 * lv)}`, change('avoidRate', 30 + 15 * lv)),
      lv => always('婉若', 'sea-dragon', `连击伤害提高${percent(6 + 5 * lv)}`, change('comboDamAddRate', 60 + 50 * lv)),
      lv => ({
        name: '回马枪',
        icon: 'spears',
        desc: `闪避后，追加${percent(35 + 10 * lv)}攻强的伤害`,
        on: EVENT.SELF_AVOID,
        effects: [hurt(35 + 10 * lv)],
      }),
    ],
  },
  // 长明: keeps a lantern that never goes out.
  110021: {
    impact: 'magic',
    shot: 'spark',
    own: {
      name: '万家灯火',
      icon: 'lantern-flame',
      cost: 4400,
      desc: `点亮灯火，造成${percent(245)}攻强的伤害，使目标灼烧${value('3')}回合，并恢复${percent(20)}攻强的生命`,
      timeline: [
        [350, bullet('spark')],
        [500, flourish('flames')],
        [500, hurt(245, 'magic')],
        [500, give(burn(2, 3))],
        [500, heal(20)],
      ],
    },
    stages: [
      lv => always('暖光', 'candle-light', `治疗效果提高${percent(5 + 4 * lv)}`, change('healAddRate', 50 + 40 * lv)),
      lv => ({
        name: '守夜',
        icon: 'old-lantern',
        desc: `每回合开始时，恢复${percent(4 + 2 * lv)}攻强的生命`,
        on: EVENT.ON_ROUND_START,
        effects: [heal(4 + 2 * lv)],
      }),
      lv => ({
        name: '不灭',
        icon: 'flame',
        desc: `生命首次低于${value('30%')}时，恢复${percent(3 + lv)}最大生命`,
        on: EVENT.HP_BELOW_FIRST,
        hp: 30,
        effects: [recover(3 + lv)],
      }),
    ],
  },
  // 雷鼓: thunder with two fists.
  110022: {
    impact: 'blunt',
    own: {
      name: '九天雷动',
      icon: 'lightning-storm',
      cost: 4400,
      desc: `双拳引雷，两拳各造成${percent(150)}攻强的伤害，${value('30%')}概率使目标眩晕`,
      timeline: [[350, flourish('fists')], ...blows(2, 350, 200, hurt(150, 'blunt')), [550, shake], [550, stun(30)]],
    },
    stages: [
      lv => always('雷鸣', 'thunder-struck', `眩晕率提高${percent(2 + lv)}`, change('stunRate', 20 + 10 * lv)),
      lv => ({
        name: '余雷',
        icon: 'lightning-arc',
        desc: `攻击眩晕的目标时，追加${percent(35 + 12 * lv)}攻强的伤害`,
        on: EVENT.ATTACK_WHEN_TARGET_STUN,
        effects: [hurt(35 + 12 * lv, 'blunt')],
      }),
      lv => always('鼓劲', 'drum', `攻强提高${percent(4 + 2 * lv)}`, change('atk', 4 + 2 * lv)),
    ],
  },
  // 望舒: drives the moon, with her pet beside her.
  110023: {
    impact: 'magic',
    shot: 'ice',
    own: {
      name: '月华',
      icon: 'moon',
      cost: 4000,
      desc: `倾下月光，造成${percent(275)}攻强的伤害，并在${value('2')}回合内提高${percent(20)}暴击率`,
      timeline: [
        [300, rain('ice')],
        [500, flourish('galaxy')],
        [500, hurt(275, 'magic')],
        [500, give({ name: '满月', icon: 'moon-orbit', good: true, turns: 2, effects: [change('critRate', 200)] })],
      ],
    },
    stages: [
      lv => always('清辉', 'moon-orbit', `暴击伤害提高${percent(8 + 8 * lv)}`, change('critDamAddRate', 80 + 80 * lv)),
      lv => ({
        name: '盈亏',
        icon: 'eclipse',
        desc: `暴击后，获得${value(150 + 60 * lv)}点能量`,
        on: EVENT.SELF_CRIT,
        effects: [change('mp', 150 + 60 * lv)],
      }),
      lv => always('玉兔', 'rabbit', `随从的伤害提高${percent(8 + 6 * lv)}`, change('partnerAddRate', 80 + 60 * lv)),
    ],
  },
};
