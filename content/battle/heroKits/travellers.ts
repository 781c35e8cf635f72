import { E_SKILL_TARGET } from '../../../src/battle/sim/definitions';
import {
  blows,
  bullet,
  burn,
  callPet,
  change,
  EVENT,
  flourish,
  give,
  heal,
  hurt,
  percent,
  poison,
  rain,
  recover,
  shake,
  steal,
  stun,
  value,
} from '../recipes';

import { always, type Kit } from './kit';

/** The skills of heroes 1 to 12. */
export const travellers: Record<number, Kit> = {
  // 阿野: a steady traveller who gets better the worse it goes.
  110001: {
    impact: 'blade',
    own: {
      name: '星野斩',
      icon: 'sword-slice',
      cost: 4000,
      desc: `挥出映着星光的一剑，造成${percent(255)}攻强的伤害`,
      timeline: [
        [500, flourish('starslash')],
        [500, hurt(255)],
      ],
    },
    stages: [
      lv => always('旅人之剑', 'broadsword', `攻强提高${percent(3 + 2 * lv)}`, change('atk', 3 + 2 * lv)),
      lv => always('乘胜追击', 'run', `连击率提高${percent(3 + 2 * lv)}`, change('comboRate', 30 + 20 * lv)),
      lv => ({
        name: '越挫越勇',
        icon: 'bandaged',
        desc: `生命首次低于${value('50%')}时，恢复${percent(5 + 2 * lv)}最大生命`,
        on: EVENT.HP_BELOW_FIRST,
        hp: 50,
        effects: [recover(5 + 2 * lv)],
      }),
    ],
  },
  // 铃兰: few hits miss, many hurt.
  110002: {
    impact: 'arrow',
    shot: 'arrow',
    own: {
      name: '穿云箭',
      icon: 'arrow-flights',
      cost: 4000,
      desc: `射出穿云一箭，造成${percent(235)}攻强的伤害，并在${value('2')}回合内提高${percent(15)}暴击率`,
      timeline: [
        [350, bullet('arrow')],
        [500, flourish('pierce')],
        [500, hurt(235, 'arrow')],
        [500, give({ name: '凝神', icon: 'bullseye', good: true, turns: 2, effects: [change('critRate', 150)] })],
      ],
    },
    stages: [
      lv => always('鹰眼', 'eagle-head', `暴击率提高${percent(3 + 2 * lv)}`, change('critRate', 30 + 20 * lv)),
      lv => always('轻羽步', 'feather', `闪避率提高${percent(2 + 1.5 * lv)}`, change('avoidRate', 20 + 15 * lv)),
      lv => ({
        name: '追风箭',
        icon: 'arrow-cluster',
        desc: `暴击后有${value('50%')}概率追加一箭，造成${percent(20 + 10 * lv)}攻强的伤害`,
        chance: 50,
        on: EVENT.SELF_CRIT,
        effects: [hurt(20 + 10 * lv, 'arrow')],
      }),
    ],
  },
  // 墩墩: hard to move, and strikes back.
  110003: {
    impact: 'blunt',
    own: {
      name: '大地一锤',
      icon: 'hammer-drop',
      cost: 4400,
      desc: `重锤砸地，造成${percent(260)}攻强的伤害，${value('15%')}概率使目标眩晕`,
      timeline: [
        [500, flourish('quake')],
        [500, hurt(260, 'blunt')],
        [500, shake],
        [500, stun(15)],
      ],
    },
    stages: [
      lv => always('厚实', 'stone-wall', `受到的伤害降低${percent(2 + 2 * lv)}`, change('damReRate', 20 + 20 * lv)),
      lv => always('还手', 'punch', `反击率提高${percent(4 + 2 * lv)}`, change('counterRate', 40 + 20 * lv)),
      lv => ({
        name: '余震',
        icon: 'earth-crack',
        desc: `反击后追加一次余震，造成${percent(20 + 10 * lv)}攻强的伤害`,
        on: EVENT.SELF_COUNTER,
        effects: [hurt(20 + 10 * lv, 'blunt')],
      }),
    ],
  },
  // 小满: fire that goes on burning.
  110004: {
    impact: 'magic',
    shot: 'spark',
    own: {
      name: '火花雨',
      icon: 'fire-ray',
      cost: 4000,
      desc: `降下三道火花，每道造成${percent(96)}攻强的伤害，并使目标灼烧${value('3')}回合`,
      timeline: [
        ...blows(3, 200, 150, rain('spark')),
        [400, flourish('flames')],
        ...blows(3, 400, 150, hurt(96, 'magic')),
        [700, give(burn(2, 3))],
      ],
    },
    stages: [
      lv => always('炽热', 'flame', `造成的伤害提高${percent(2 + 1.5 * lv)}`, change('damAddRate', 20 + 15 * lv)),
      lv => ({
        name: '蓄能',
        icon: 'energy-arrow',
        desc: `每回合开始时额外获得${value(100 + 50 * lv)}点能量`,
        on: EVENT.ON_ROUND_START,
        effects: [change('mp', 100 + 50 * lv)],
      }),
      lv =>
        always('法力护盾', 'magic-shield', `受到的伤害降低${percent(2 + 2 * lv)}`, change('damReRate', 20 + 20 * lv)),
    ],
  },
  // 赤豆: one more punch, and another.
  110005: {
    impact: 'blunt',
    own: {
      name: '连珠拳',
      icon: 'fire-punch',
      cost: 3600,
      desc: `打出四拳，每拳造成${percent(92)}攻强的伤害`,
      timeline: [[300, flourish('fists')], ...blows(4, 300, 120, hurt(92, 'blunt'))],
    },
    stages: [
      lv => always('快拳', 'fist', `连击率提高${percent(4 + 2 * lv)}`, change('comboRate', 40 + 20 * lv)),
      lv =>
        always('重拳', 'punch-blast', `连击伤害提高${percent(5 + 5 * lv)}`, change('comboDamAddRate', 50 + 50 * lv)),
      lv => ({
        name: '热血',
        icon: 'burning-passion',
        desc: `每次连击后恢复${percent(5 + 3 * lv)}攻强的生命`,
        on: EVENT.SELF_COMBO,
        effects: [heal(5 + 3 * lv)],
      }),
    ],
  },
  // 青禾: outlasts everybody.
  110006: {
    impact: 'magic',
    shot: 'leaf',
    own: {
      name: '回春术',
      icon: 'healing',
      cost: 4000,
      desc: `造成${percent(250)}攻强的伤害，并恢复${percent(20)}攻强的生命`,
      timeline: [
        [350, bullet('leaf')],
        [500, hurt(250, 'magic')],
        [500, flourish('bloom', E_SKILL_TARGET.SELF)],
        [500, heal(20)],
      ],
    },
    stages: [
      lv => ({
        name: '晨露',
        icon: 'drop',
        desc: `每回合开始时恢复${percent(4 + 2 * lv)}攻强的生命`,
        on: EVENT.ON_ROUND_START,
        effects: [heal(4 + 2 * lv)],
      }),
      lv => always('妙手', 'heart-plus', `治疗效果提高${percent(5 + 4 * lv)}`, change('healAddRate', 50 + 40 * lv)),
      lv => ({
        name: '新芽',
        icon: 'sprout',
        desc: `生命首次低于${value('30%')}时，恢复${percent(4 + 2 * lv)}最大生命`,
        on: EVENT.HP_BELOW_FIRST,
        hp: 30,
        effects: [recover(4 + 2 * lv)],
      }),
    ],
  },
  // 夜雨: poison from the dark.
  110007: {
    impact: 'blade',
    own: {
      name: '影袭',
      icon: 'backstab',
      cost: 3600,
      desc: `从影中刺出两刀，每刀造成${percent(145)}攻强的伤害，并使目标中毒${value('3')}回合`,
      timeline: [[400, flourish('shadow')], ...blows(2, 400, 200, hurt(145)), [600, give(poison(2, 3))]],
    },
    stages: [
      lv => always('利刃', 'daggers', `暴击率提高${percent(4 + 2 * lv)}`, change('critRate', 40 + 20 * lv)),
      lv => ({
        name: '淬毒',
        icon: 'poison-bottle',
        desc: `普通攻击有${percent(15 + 5 * lv)}概率使目标中毒${value('2')}回合`,
        chance: 15 + 5 * lv,
        on: EVENT.ON_NORMAL_SKILL,
        effects: [give(poison(2, 2))],
      }),
      lv => ({
        name: '雨夜步',
        icon: 'hood',
        desc: `闪避后立刻还以颜色，造成${percent(30 + 10 * lv)}攻强的伤害`,
        on: EVENT.SELF_AVOID,
        effects: [hurt(30 + 10 * lv)],
      }),
    ],
  },
  // 沧澜: takes what the other is best at.
  110008: {
    impact: 'blade',
    own: {
      name: '潮生枪',
      icon: 'trident',
      cost: 4000,
      desc: `枪出如潮，造成${percent(250)}攻强的伤害，并夺取目标最高战斗属性的${value('20%')}`,
      timeline: [
        [500, flourish('tide')],
        [500, hurt(250)],
        [500, steal(20)],
      ],
    },
    stages: [
      lv =>
        always(
          '沧海',
          'waves',
          `护甲提高${percent(10 + 5 * lv)}，反击率提高${percent(2 + lv)}`,
          change('def', 10 + 5 * lv),
          change('counterRate', 20 + 10 * lv),
        ),
      lv => ({
        name: '破浪',
        icon: 'wave-crest',
        desc: `攻击生命高于${value('70%')}的目标时，追加${percent(20 + 6 * lv)}攻强的伤害`,
        on: EVENT.TARGET_HP_ABOVE_PERCENT,
        hp: 70,
        effects: [hurt(20 + 6 * lv)],
      }),
      lv => always('定海', 'shield', `受到的伤害降低${percent(3 + 2 * lv)}`, change('damReRate', 30 + 20 * lv)),
    ],
  },
  // 烟花: sparks pile up until they go off.
  110009: {
    impact: 'magic',
    shot: 'rocket',
    own: {
      name: '满天星',
      icon: 'firework-rocket',
      cost: 4000,
      desc: `点燃五发烟花，每发造成${percent(50)}攻强的伤害，并使目标灼烧${value('2')}回合`,
      timeline: [
        [150, bullet('rocket')],
        [300, flourish('fireworks')],
        ...blows(5, 300, 110, hurt(50, 'magic')),
        [740, shake],
        [740, give(burn(2, 2))],
      ],
    },
    stages: [
      lv => ({
        name: '引线',
        icon: 'fireflake',
        desc: `普通攻击会给目标留下引线，第三次起改为引爆，每次造成${percent(30 + 12 * lv)}攻强的伤害`,
        on: EVENT.ON_NORMAL_SKILL,
        effects: [
          hurt(10, 'magic', {
            Mark: '2:9:1',
            marked: { mark: 9, count: 2, effects: [hurt(30 + 12 * lv, 'magic')] },
          }),
        ],
      }),
      lv =>
        always(
          '花火',
          'bright-explosion',
          `暴击伤害提高${percent(10 + 10 * lv)}`,
          change('critDamAddRate', 100 + 100 * lv),
        ),
      lv => always('明灭', 'sparkles', `暴击率提高${percent(3 + 2 * lv)}`, change('critRate', 30 + 20 * lv)),
    ],
  },
  // 银霜: the frozen are hit hardest.
  110010: {
    impact: 'magic',
    shot: 'ice',
    own: {
      name: '冰封',
      icon: 'ice-bolt',
      cost: 4400,
      desc: `造成${percent(240)}攻强的伤害，${value('30%')}概率使目标眩晕`,
      timeline: [
        [350, bullet('ice')],
        [500, flourish('frost')],
        [500, hurt(240, 'magic')],
        [500, stun(30)],
      ],
    },
    stages: [
      lv => always('寒意', 'snowflake-2', `眩晕率提高${percent(2 + lv)}`, change('stunRate', 20 + 10 * lv)),
      lv => ({
        name: '碎冰',
        icon: 'frozen-orb',
        desc: `攻击眩晕的目标时，追加${percent(30 + 12 * lv)}攻强的伤害`,
        on: EVENT.ATTACK_WHEN_TARGET_STUN,
        effects: [hurt(30 + 12 * lv, 'magic')],
      }),
      lv => ({
        name: '霜甲',
        icon: 'ice-shield',
        desc: `使目标眩晕时，恢复${percent(3 + 1.5 * lv)}最大生命`,
        on: EVENT.APPLY_STUN,
        effects: [recover(3 + 1.5 * lv)],
      }),
    ],
  },
  // 曜天: sets, and rises again.
  110011: {
    impact: 'blade',
    own: {
      name: '日轮斩',
      icon: 'sunbeams',
      cost: 4400,
      desc: `挥出日轮，造成${percent(255)}攻强的伤害，并在${value('2')}回合内提高${percent(15)}攻强`,
      timeline: [
        [500, flourish('sun')],
        [500, hurt(255)],
        [500, shake],
        [500, give({ name: '烈日', icon: 'sun', good: true, turns: 2, effects: [change('atk', 15)] })],
      ],
    },
    stages: [
      lv => always('骄阳', 'sun', `攻强提高${percent(4 + 2 * lv)}`, change('atk', 4 + 2 * lv)),
      lv => ({
        name: '光环',
        icon: 'sun-radiations',
        desc: `每回合开始时灼伤对手，造成${percent(6 + 2 * lv)}攻强的伤害`,
        on: EVENT.ON_ROUND_START,
        effects: [hurt(6 + 2 * lv, 'magic')],
      }),
      lv => always('正午', 'sun-priest', `造成的伤害提高${percent(2 + 1.5 * lv)}`, change('damAddRate', 20 + 15 * lv)),
    ],
  },
  // 星语: never fights alone.
  110012: {
    impact: 'magic',
    shot: 'star',
    own: {
      name: '星河',
      icon: 'star-swirl',
      cost: 4000,
      desc: `引来星河，造成${percent(240)}攻强的伤害，并让随从立刻再行动一次`,
      timeline: [
        [300, rain('star')],
        [500, flourish('galaxy')],
        [500, hurt(240, 'magic')],
        [500, callPet],
      ],
    },
    stages: [
      lv =>
        always(
          '共鸣',
          'star-formation',
          `随从的伤害提高${percent(10 + 8 * lv)}`,
          change('partnerAddRate', 100 + 80 * lv),
        ),
      lv => ({
        name: '星轨',
        icon: 'star-satellites',
        desc: `随从使用技能时，获得${value(150 + 60 * lv)}点能量`,
        on: EVENT.ON_PET_SKILL,
        effects: [change('mp', 150 + 60 * lv)],
      }),
      lv => ({
        name: '北辰',
        icon: 'polar-star',
        desc: `随从使用技能时，恢复${percent(6 + 3 * lv)}攻强的生命`,
        on: EVENT.ON_PET_SKILL,
        effects: [heal(6 + 3 * lv)],
      }),
    ],
  },
};
