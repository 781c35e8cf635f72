import { E_SKILL_TARGET } from '../../src/battle/sim/definitions';
import { qualityOf } from '../../src/mount_card/card/cardRules';
import { entryOf } from '../write';
import { cards } from './cast';
import { always, type Recipe } from './collections';
import {
  burn,
  change,
  EVENT,
  give,
  heal,
  hurt,
  joined,
  passive,
  percent,
  poison,
  recover,
  stun,
  value,
} from './recipes';

/** Card stages by quality. */
export const CARD_STAGES = [5, 5, 10, 15, 20];

/** What a card does in battle, by its stage. Armour takes about a tenth of the attack off every extra hit. */
const cardRecipes: Record<number, (stage: number) => Recipe> = {
  10001: s => ({
    icon: 'lantern-flame',
    desc: `每回合开始时恢复${percent(2 + s)}攻强的生命`,
    on: EVENT.ON_ROUND_START,
    effects: [heal(2 + s)],
  }),
  10002: s => always('stone-wall', `护甲提高${percent(5 + 3 * s)}`, change('def', 5 + 3 * s)),
  10003: s => always('wind-slap', `敏捷提高${percent(1 + s)}`, change('agi', 1 + s)),
  10004: s => ({
    icon: 'dew',
    desc: `普通攻击时恢复${percent(3 + s)}攻强的生命`,
    on: EVENT.ON_NORMAL_SKILL,
    effects: [heal(3 + s)],
  }),
  20001: s => ({
    icon: 'thorny-vine',
    desc: `受到攻击时有${value('50%')}概率反刺，造成${percent(15 + 3 * s)}攻强的伤害`,
    chance: 50,
    on: EVENT.HIT_EACH_TIME,
    effects: [hurt(15 + 3 * s, 'arrow')],
  }),
  20002: s => ({
    icon: 'water-splash',
    desc: `生命首次低于${value('40%')}时，恢复${percent(4 + 2 * s)}最大生命`,
    on: EVENT.HP_BELOW_FIRST,
    hp: 40,
    effects: [recover(4 + 2 * s)],
  }),
  20003: s => always('bow-arrow', `暴击率提高${percent(2 + s)}`, change('critRate', 20 + 10 * s)),
  20004: s => always('bat', `吸血率提高${percent(1 + s)}`, change('vampRate', 10 + 10 * s)),
  20005: s => ({
    icon: 'wheat',
    desc: `每回合开始时恢复${percent(0.6 + 0.2 * s)}最大生命`,
    on: EVENT.ON_ROUND_START,
    effects: [recover(0.6 + 0.2 * s)],
  }),
  20006: s => ({
    icon: 'bee',
    desc: `普通攻击时追加${percent(15 + 3 * s)}攻强的伤害`,
    on: EVENT.ON_NORMAL_SKILL,
    effects: [hurt(15 + 3 * s, 'arrow')],
  }),
  30001: s => ({
    icon: 'fire-wave',
    desc: `普通攻击有${percent(20 + 3 * s)}概率使目标灼烧${value('2')}回合`,
    chance: 20 + 3 * s,
    on: EVENT.ON_NORMAL_SKILL,
    effects: [give(burn(4, 2))],
  }),
  30002: s => ({
    icon: 'frozen-orb',
    desc: `普通攻击有${percent(2 + 0.6 * s)}概率使目标眩晕`,
    on: EVENT.ON_NORMAL_SKILL,
    effects: [stun(2 + 0.6 * s)],
  }),
  30003: s => ({
    icon: 'lightning-trio',
    desc: `每回合开始时降下惊雷，造成${percent(15 + 2 * s)}攻强的伤害`,
    on: EVENT.ON_ROUND_START,
    effects: [hurt(15 + 2 * s, 'magic')],
  }),
  30004: s => ({
    icon: 'warhammer',
    desc: `眩晕率提高${percent(1 + 0.3 * s)}，攻击眩晕的目标时追加${percent(20 + 5 * s)}攻强的伤害`,
    on: EVENT.ENTER_BATTLE,
    effects: [change('stunRate', 10 + 3 * s)],
    also: [{ on: EVENT.ATTACK_WHEN_TARGET_STUN, effects: [hurt(20 + 5 * s, 'blunt')] }],
  }),
  30005: s => always('fog', `闪避率提高${percent(3 + 0.6 * s)}`, change('avoidRate', 30 + 6 * s)),
  30006: s => ({
    icon: 'tornado',
    desc: `连击率提高${percent(2 + 0.4 * s)}，每次连击追加${percent(25 + 4 * s)}攻强的伤害`,
    on: EVENT.ENTER_BATTLE,
    effects: [change('comboRate', 20 + 4 * s)],
    also: [{ on: EVENT.SELF_COMBO, effects: [hurt(25 + 4 * s)] }],
  }),
  30007: s => ({
    icon: 'oak',
    desc: `生命首次低于${value('60%')}时，${value('3')}回合内每回合恢复${percent(2 + 0.3 * s)}最大生命`,
    on: EVENT.HP_BELOW_FIRST,
    hp: 60,
    effects: [
      give({ name: '扎根', icon: 'oak', good: true, turns: 3, each: 'round', effects: [recover(2 + 0.3 * s)] }),
    ],
  }),
  30008: s => ({
    icon: 'moon-bats',
    desc: `吸血率提高${percent(2 + 0.4 * s)}，暴击后恢复${percent(10 + 3 * s)}攻强的生命`,
    on: EVENT.ENTER_BATTLE,
    effects: [change('vampRate', 20 + 4 * s)],
    also: [{ on: EVENT.SELF_CRIT, effects: [heal(10 + 3 * s)] }],
  }),
  40001: s =>
    always(
      'wolf-head',
      `连击率提高${percent(3 + 0.6 * s)}，连击伤害提高${percent(5 + 3 * s)}`,
      change('comboRate', 30 + 6 * s),
      change('comboDamAddRate', 50 + 30 * s),
    ),
  40002: s => ({
    icon: 'waves',
    desc: `每回合开始时额外获得${value(200 + 40 * s)}点能量`,
    on: EVENT.ON_ROUND_START,
    effects: [change('mp', 200 + 40 * s)],
  }),
  40003: s => ({
    icon: 'two-shadows',
    desc: `闪避率提高${percent(3 + 0.4 * s)}，闪避后造成${percent(15 + 4 * s)}攻强的伤害`,
    on: EVENT.ENTER_BATTLE,
    effects: [change('avoidRate', 30 + 4 * s)],
    also: [{ on: EVENT.SELF_AVOID, effects: [hurt(15 + 4 * s)] }],
  }),
  40004: s => ({
    icon: 'sun',
    desc: `攻击生命高于${value('60%')}的目标时，追加${percent(20 + 2 * s)}攻强的伤害`,
    on: EVENT.TARGET_HP_ABOVE_PERCENT,
    hp: 60,
    effects: [hurt(20 + 2 * s, 'magic')],
  }),
  40005: s =>
    always(
      'hunting-horn',
      `随从的伤害提高${percent(12 + 3 * s)}，攻强提高${percent(2 + 0.2 * s)}`,
      change('partnerAddRate', 120 + 30 * s),
      change('atk', 2 + 0.2 * s),
    ),
  40006: s => ({
    icon: 'snake-bite',
    desc: `普通攻击有${percent(30 + 3 * s)}概率使目标中毒${value('2')}回合`,
    chance: 30 + 3 * s,
    on: EVENT.ON_NORMAL_SKILL,
    effects: [give(poison(4, 2))],
  }),
  40007: s => ({
    icon: 'lightning-shield',
    desc: `反击率提高${percent(4 + 0.5 * s)}，反击时追加${percent(15 + 3 * s)}攻强的伤害`,
    on: EVENT.ENTER_BATTLE,
    effects: [change('counterRate', 40 + 5 * s)],
    also: [{ on: EVENT.SELF_COUNTER, effects: [hurt(15 + 3 * s, 'magic')] }],
  }),
  40008: s =>
    always(
      'sword-spin',
      `暴击率提高${percent(4 + 0.5 * s)}，暴击伤害提高${percent(10 + 3 * s)}`,
      change('critRate', 40 + 5 * s),
      change('critDamAddRate', 100 + 30 * s),
    ),
  40009: s => ({
    icon: 'butterfly',
    desc: `闪避率提高${percent(4 + 0.4 * s)}，闪避后恢复${percent(2 + 0.3 * s)}最大生命`,
    on: EVENT.ENTER_BATTLE,
    effects: [change('avoidRate', 40 + 4 * s)],
    also: [{ on: EVENT.SELF_AVOID, effects: [recover(2 + 0.3 * s)] }],
  }),
  40010: s => always('turtle-shell', `受到的伤害降低${percent(4 + 0.4 * s)}`, change('damReRate', 40 + 4 * s)),
  50001: s => ({
    icon: 'sunrise',
    desc: `每场战斗可复活${value('1')}次，恢复${percent(2 + 0.2 * s)}最大生命，并有${value('20%')}概率使对手眩晕`,
    on: EVENT.ENTER_BATTLE,
    effects: [change('reBornCount', 1)],
    // A fighter who falls before acting loses the turn, and that is mostly the slower one: the stun can make up for it.
    also: [{ on: EVENT.REVIVE, effects: [recover(2 + 0.2 * s), stun(20)] }],
  }),
  50002: s =>
    always(
      'eclipse',
      `战斗中对手的攻强降低${percent(3 + 0.4 * s)}`,
      change('atk', -(3 + 0.4 * s), E_SKILL_TARGET.OTHER),
    ),
  50003: s => ({
    icon: 'meteor-impact',
    desc: `攻击生命低于${value('50%')}的目标时，追加${percent(20 + 2.5 * s)}攻强的伤害`,
    on: EVENT.TARGET_HP_BELOW_PERCENT,
    hp: 50,
    effects: [hurt(20 + 2.5 * s, 'magic')],
  }),
  50004: s => always('dragon-breath', `战斗中攻强提高${percent(7 + 0.6 * s)}`, change('atk', 7 + 0.6 * s)),
  50005: s => ({
    icon: 'feathered-wing',
    desc: `使用技能时追加${percent(50 + 5 * s)}攻强的伤害，并使目标灼烧${value('2')}回合`,
    on: EVENT.USE_SKILL,
    effects: [hurt(50 + 5 * s, 'magic'), give(burn(3, 2))],
  }),
  50006: s => ({
    icon: 'templar-shield',
    desc: `受到的伤害降低${percent(3 + 0.3 * s)}；生命首次低于${value('50%')}时，${value('2')}回合内再降低${percent(15 + 0.7 * s)}`,
    on: EVENT.ENTER_BATTLE,
    effects: [change('damReRate', 30 + 3 * s)],
    also: [
      {
        on: EVENT.HP_BELOW_FIRST,
        hp: 50,
        effects: [
          give({
            name: '圣壁',
            icon: 'templar-shield',
            good: true,
            turns: 2,
            effects: [change('damReRate', 150 + 7 * s)],
          }),
        ],
      },
    ],
  }),
  50007: s => ({
    icon: 'falling-rocks',
    desc: `使用技能时追加${percent(60 + 6 * s)}攻强的伤害，并有${percent(30 + 2 * s)}概率使目标眩晕`,
    on: EVENT.USE_SKILL,
    effects: [hurt(60 + 6 * s, 'blunt'), stun(30 + 2 * s)],
  }),
  50008: s =>
    always(
      'hourglass',
      `敏捷提高${percent(8 + s)}，开战时获得${value(3000 + 200 * s)}点能量`,
      change('agi', 8 + s),
      change('mp', 3000 + 200 * s),
    ),
  50009: s =>
    always(
      'vortex',
      `造成的伤害提高${percent(6 + 0.5 * s)}，对手的护甲降低${percent(10 + 1.5 * s)}`,
      change('damAddRate', 60 + 5 * s),
      change('def', -(10 + 1.5 * s), E_SKILL_TARGET.OTHER),
    ),
  50010: s => ({
    icon: 'lotus-flower',
    desc: `治疗效果提高${percent(10 + s)}，每回合开始时恢复${percent(1 + 0.05 * s)}最大生命`,
    on: EVENT.ENTER_BATTLE,
    effects: [change('healAddRate', 100 + 10 * s)],
    also: [{ on: EVENT.ON_ROUND_START, effects: [recover(1 + 0.05 * s)] }],
  }),
};

export const cardSkills = joined(
  cards.flatMap(({ id, name }) =>
    Array.from({ length: CARD_STAGES[qualityOf(id) - 1]! }, (_, index) =>
      passive({
        id: id * 100 + index + 1,
        name,
        level: index + 1,
        ...entryOf(cardRecipes, id, '`cardRecipes` of content/battle/cards.ts')(index + 1),
      }),
    ),
  ),
);
