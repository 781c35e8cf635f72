import { expect, it, vi } from 'vitest';
import { GuideData } from '../../adventure/guide/GuideData';
import { findGuideTarget } from '../../adventure/guide/targets';
import { ESeasonType, GUIDE_KEY } from '../../core/Enums';
import {
  answered,
  closed,
  dismiss,
  opened,
  type PlayerOptions,
  page,
  part,
  parts,
  pass,
  shows,
  startPlay,
  tap,
  text,
  texts,
  tipped,
  touch,
  until,
} from '../../game/testing/play';
import { RoleData } from '../../hero/RoleData';
import { CMD } from '../../net/schema';
import { SeasonIns } from '../../season/core/SeasonIns';
import { toneOf } from '../../ui/kit';
import type { PageName } from '../../ui/page/pageTable';
import { UIFramework } from '../../ui/page/UIFramework';
import { CardsData } from './CardsData';
import { UI_CardSummon } from './call/UI_CardSummon';
import { item_card } from './collection/item_card';

const play = startPlay();

async function enter(options: PlayerOptions): Promise<void> {
  await play.newPlayer({ level: 20, unlocked: ['chapters'], ...options });
  await tap('UI_Main', 'btn_card');
  await opened('UI_Card');
}

async function enterCall(options: PlayerOptions): Promise<void> {
  await enter(options);
  await tap('UI_Card', 'callBtn');
  await opened('UI_CardCall');
}

const cells = () => part('UI_Card', 'cardsList')!.all(item_card);
const hasDot = (of: PageName, path: string) => part(of, `${path}/item_redpoint`) !== undefined;
const resultShown = () => until(() => UI_CardSummon.Instance?.canClick && part('UI_CardSummon', 'nameLab'));

async function openCard(id: number): Promise<void> {
  await touch(cells().find(({ row }) => row!.config.Id === id)!.node);
  await until(() => part('UI_CardDetail', 'nameLbl'));
}

it('pieces activate and raise a card, which then fights', async () => {
  await enter({ items: { 1102: 41, 1501: 19 } });
  expect([cells().length, cells()[0]!.row!.config.Id, hasDot('UI_Card', 'item_card[0]')]).toEqual([38, 10002, true]);
  await openCard(10002);
  await tap('UI_CardDetail', 'activeBtn');
  await opened('UI_CardActive');
  await pass(1.2);
  expect([page('UI_CardDetail'), text('UI_CardActive', 'nameLab')]).toEqual([undefined, '磐石']);
  await shows('UI_CardDetail', '21/20');
  expect(text('UI_CardDetail', 'nextlvDesc')).toBe('护甲+1');
  await tap('UI_CardDetail', 'upBtn');
  await shows('UI_CardDetail', '1/20');
  await tap('UI_CardDetail', 'upBtn');
  await dismiss('UI_PropsGetWays');

  // The arrows wrap around: before the first card comes the lowest.
  await tap('UI_CardDetail', 'btn_prev');
  await pass(0.5);
  expect(texts('UI_CardDetail', 'nameLbl')).toEqual(['萤火']);
  await tap('UI_CardDetail', 'btn_next');
  await pass(0.5);
  await tap('UI_CardDetail', 'btn_enter');
  await closed('UI_CardDetail');
  expect([texts('UI_Card', 'slot[0]'), texts('UI_Card', 'attrs')]).toEqual([
    ['2级'],
    ['生命', '+20', '护甲', '+1', '弱化爆伤', '+0.3%'],
  ]);

  await tap('UI_Card', 'btn_close');
  await tap('UI_Main', 'btn_card');
  await opened('UI_Card');
  expect(cells()[0]!.row!.config.Id, 'the only card owned').toBe(10002);
  await tap('UI_Card', 'btn_close');
  await tap('UI_Main', 'nav_4');
  await tap('UI_Chapter', 'btnBattle');
  await until(() => part('UI_Battle', 'item_war_card'));
  expect(CardsData.Instance.roleBattleCards()).toEqual([{ key: 10002, val: 1 }]);
});

it('a late answer leaves the next card open, which the player is looking at by now', async () => {
  await enter({ items: { 1102: 20 } });
  await openCard(10002);
  for (const button of ['activeBtn', 'btn_enter']) {
    play.line.silence(2);
    await tap('UI_CardDetail', button);
    await tap('UI_CardDetail', 'btn_next');
    await pass(6);
    expect([button, texts('UI_CardDetail', 'nameLbl')]).toEqual([button, ['青莲']]);
    await tap('UI_CardDetail', 'btn_prev');
    await pass(0.5);
  }
  expect(CardsData.Instance.nowLineUp).toEqual([10002]);
});

it('the second slot opens at level 45; a full lineup asks which card leaves', async () => {
  await enter({ level: 44, commands: ['setcard 10001', 'setcard 20001', 'setcard 30001'] });
  await tap('UI_Card', 'slot[1]');
  await tipped('主角达到(44/45)级可解锁');
  await openCard(10001);
  await tap('UI_CardDetail', 'btn_enter');
  await closed('UI_CardDetail');
  expect(hasDot('UI_Card', 'slot[1]')).toBe(false);
  await play.grant({ exp: play.server.game.tables.row('RoleLvCfg', 44)!.Exp });
  await until(() => hasDot('UI_Card', 'slot[1]'));
  expect(CardsData.Instance.onceRed).toBe(true);
  for (const [button, lineup] of [
    ['btn_enter', [10001, 20001]],
    ['btn_leave', [10001]],
    ['btn_enter', [10001, 20001]],
  ] as const) {
    await openCard(20001);
    await tap('UI_CardDetail', button);
    await closed('UI_CardDetail');
    expect(CardsData.Instance.nowLineUp).toEqual(lineup);
  }

  await openCard(30001);
  expect(toneOf(part('UI_CardDetail', 'btn_enter')!), 'the golden buttons swap no cards').toBe('blue');
  await tap('UI_CardDetail', 'btn_enter');
  await tap('UI_CardReplace', 'battleCards/item_replace[1]');
  await tap('UI_CardReplace', 'btn_replace');
  await closed('UI_CardDetail');
  expect([page('UI_CardReplace'), CardsData.Instance.nowLineUp]).toEqual([undefined, [10001, 30001]]);
});

it('every card that goes into battle takes its slot, however late the answers are', async () => {
  await enter({ level: 60, commands: ['setcard 10001', 'setcard 20001'] });
  await openCard(20001);
  play.line.silence(5);
  await tap('UI_CardDetail', 'btn_enter');
  await tap('UI_CardDetail', 'btn_next');
  await pass(0.5);
  await tap('UI_CardDetail', 'btn_enter');
  await closed('UI_CardDetail');
  expect(CardsData.Instance.nowLineUp).toEqual([20001, 10001]);
});

it('rune stones raise the stage up to the last; a combo is activated in its place', async () => {
  await enter({
    items: { runeStone1: 17 },
    commands: ['setcard 20001 1 3', 'setcard 20006', 'setcard 20002', 'setcard 20003'],
  });
  await openCard(20001);
  await tap('UI_CardDetail', 'stageBtn');
  await shows('UI_CardStageUp', '17/8');
  const coming = texts('UI_CardStageUp', 'skills_desc_next');
  await tap('UI_CardStageUp', 'levelUpBtn');
  await shows('UI_CardStageUp', '9/9');
  expect(texts('UI_CardStageUp', 'skills_desc_now')).toEqual(coming);
  await tap('UI_CardStageUp', 'levelUpBtn');
  await shows('UI_CardStageUp', '突破已满级');
  await tap('UI_CardStageUp', 'btn_close');
  await tap('UI_CardDetail', 'btn_close');

  await tap('UI_Card', 'carryBtn');
  await shows('UI_CardCarry', '带刺花园');
  const order = texts('UI_CardCarry', 'nameLbl');
  expect(order.slice(0, 3)).toEqual(['带刺花园', '泉边猎手', '草原之晨']);
  await tap('UI_CardCarry', 'item_carry[0]/activeBtn');
  await tap('UI_CardCarry', 'item_carry[0]/lvBtn');
  await tipped('升级条件未达成');
  expect(texts('UI_CardCarry', 'nameLbl')).toEqual(order);
  expect(CardsData.Instance.roleCardInfo!.cardAttr[24]).toBe(10);
  await tap('UI_CardCarry', 'item_carry[0]/btn_tips');
  await shows('UI_CardCarryLvUp', '组合内所有卡片升级到2级');
  await tap('UI_CardCarryLvUp', 'btn_close');
  for (const id of [20001, 20002, 20003, 20006]) await play.command(`setcard ${id} 2`);
  const before = CardsData.Instance.roleCardInfo!.cardAttr[24]!;
  await tap('UI_CardCarry', 'item_carry[0]/lvBtn');
  await until(() => CardsData.Instance.roleCardInfo!.cardAttr[24] === before + 10, 'the second bonus');
});

it('a five-call buys the missing tickets after a question; the hundredth draw brings a sixth card', async () => {
  await enterCall({ items: { spar: 400 } });
  await tap('UI_CardCall', 'fiveBtn');
  await shows('UI_CheckboxTips', '400购买2块祈愿石板？');
  await tap('UI_CheckboxTips', 'btn_confirm');
  await opened('UI_CardSummon');
  await tap('UI_CardSummon', 'btn_close');
  await resultShown();
  expect([parts('UI_CardSummon', 'item_card_summon').length, text('UI_CardSummon', 'progressLbl')]).toEqual([
    5,
    '5/100',
  ]);
  expect(Number(RoleData.Instance.rolebase.spar)).toBe(0);
  await tap('UI_CardSummon', 'singleBtn');
  await tap('UI_CheckboxTips', 'btn_confirm');
  await dismiss('UI_PropsGetWays');

  await play.grant({ runeCard: 98 });
  for (const count of [...Array(18).fill(5), 1, 1, 1]) await answered(CardsData.Instance.summon(count));
  play.line.loseNext('reply');
  await tap('UI_CardSummon', 'fiveBtn');
  await shows('UI_CardSummon', '3/100');
  await resultShown();
  expect(parts('UI_CardSummon', 'item_card_summon')).toHaveLength(6);
  await tap('UI_CardSummon', 'btn_close');
  await closed('UI_CardSummon');
  expect(['progressLbl', 'nextTime'].map(name => text('UI_CardCall', name))).toEqual(['3/100', '97']);
  await tap('UI_CardCall', 'btn_close');
  await opened('UI_Card');
  expect(cells()[0]!.row!.canLevelUp).toBe(true);
});

it('tells what surplus pieces became only when the drawn cards lie open', async () => {
  await enterCall({ items: { runeCard: 1, 1510: 7 }, commands: ['setcard 50010 80'] });
  await tap('UI_CardCall', 'singleBtn');
  await opened('UI_GetItem');
  expect(UI_CardSummon.Instance!.canClick).toBe(true);
});

it('in a card battle season missing tickets are cheaper, and each card shows its points', async () => {
  await enterCall({ unlocked: 'all', items: { spar: 400 }, commands: ['season 2'] });
  await tap('UI_CardCall', 'fiveBtn');
  await shows('UI_CheckboxTips', '320购买2块祈愿石板？');
  // Nobody pays more than agreed: the season ends while the question is open.
  for (const [season, price] of [
    [1, 400],
    [2, 320],
  ] as const) {
    await play.command(`season ${season}`);
    await shows('UI_CardCall', String(price));
    await tap('UI_CheckboxTips', 'btn_confirm');
    await shows('UI_CheckboxTips', `${price}购买2块祈愿石板？`);
  }
  await tap('UI_CheckboxTips', 'btn_confirm');
  await resultShown();
  expect(Number(RoleData.Instance.rolebase.spar)).toBe(80);
  expect(texts('UI_CardSummon', 'txt_season_score').filter(score => Number(score) >= 40)).toHaveLength(5);

  // 80 are left, and one more ticket takes 160.
  await play.grant({ spar: 80 });
  await tap('UI_CardSummon', 'btn_close');
  await tap('UI_CardCall', 'singleBtn');
  await tap('UI_CheckboxTips', 'btn_confirm');
  await until(() => Number(RoleData.Instance.rolebase.spar) === 0, 'the ticket to be paid');
});

it('promises no season points to players for whom the seasons are closed', async () => {
  await play.otherPlayer('ann', { commands: ['season 2'] });
  await enterCall({ items: { runeCard: 1 } });
  await tap('UI_CardCall', 'singleBtn');
  await resultShown();
  expect([
    SeasonIns.getActivityIsStarting(ESeasonType.CARD_BATTLE),
    texts('UI_CardSummon', 'txt_season_score'),
  ]).toEqual([true, []]);
});

it('the odds page through the levels, and a share pays for a free call', async () => {
  await enterCall({ host: 'wechat' });
  await tap('UI_CardCall', 'btn_probability');
  for (const [level, mythic] of [6, 8, 10].entries()) {
    if (level) await tap('UI_CardProbability', 'btn_next');
    await shows('UI_CardProbability', `${level + 1}级卡池概率一览`);
    await until(
      () => parts('UI_CardProbability', 'item_card_probability_quality[0]/item_card_probability').length === mythic,
    );
    expect(text('UI_CardProbability', 'item_card_probability_quality[0]')).toBe('神话卡片概率:0.4%');
  }
  expect(part('UI_CardProbability', 'btn_next')).toBeUndefined();
  await tap('UI_CardProbability', 'item_card_probability[0]');
  await shows('UI_CardTips', '·晨曦 20级');
  await tap('UI_CardTips', 'btn_close');
  await tap('UI_CardProbability', 'btn_close');

  // The day's first free call is for a share, which counts after some seconds with the friend list.
  let comeBack = (_: string) => {};
  vi.spyOn(play.platform!.simulator, 'ask').mockReturnValueOnce(new Promise(resolve => (comeBack = resolve)));
  vi.spyOn(Math, 'random').mockReturnValue(0);
  await tap('UI_CardCall', 'btn_share');
  await pass(5);
  comeBack('back in the game');
  await resultShown();
  expect(CardsData.Instance.roleCardInfo).toMatchObject({ summonKey: 3, freeSummon: 1, guardCount: 1 });
  await tap('UI_CardSummon', 'btn_close');
  await pass(CardsData.Instance.freeCallCD + 1);
  expect(CardsData.Instance.canCall()).toBe(true);
  // The last one of the day.
  await tap('UI_CardCall', 'btn_share');
  await resultShown();
  await pass(CardsData.Instance.freeCallCD + 1);
  expect([CardsData.Instance.roleCardInfo!.freeSummon, CardsData.Instance.canCall()]).toEqual([0, false]);
});

it('a refused call says so, and one whose reply was lost is shown; the next one has its own progress', async () => {
  await enterCall({});
  // The client believes in tickets that the server does not know.
  CardsData.Instance.roleCardInfo!.summonKey = 5;
  await tap('UI_CardCall', 'fiveBtn');
  await tipped('出错了');
  await pass(5);
  play.controls.swallow('SC_ROLE_SUMMON_ACTION_ACK');
  await tap('UI_CardCall', 'singleBtn');
  await tap('UI_CardCall', 'singleBtn');
  await play.reconnected();
  await resultShown();
  expect([text('UI_CardSummon', 'progressLbl'), play.sent(CMD.CS_ROLE_SUMMON_ACTION_REQ)]).toEqual(['1/100', 2]);
  await tap('UI_CardSummon', 'btn_close');
  await tap('UI_CardCall', 'singleBtn');
  await resultShown();
  expect(text('UI_CardSummon', 'progressLbl')).toBe('2/100');

  await tap('UI_CardSummon', 'btn_close');
  play.line.silence(3);
  await tap('UI_CardCall', 'singleBtn');
  await tap('UI_CardCall', 'btn_close');
  await tap('UI_Card', 'callBtn');
  await pass(5);
  UIFramework.instance.closeAllPop();
  await opened('UI_GetItem');
  expect([page('UI_Card'), CardsData.Instance.calling]).toEqual([undefined, false]);
});

it.each([
  [10, [GUIDE_KEY.mainCard, GUIDE_KEY.cardSummon, GUIDE_KEY.summonSingle], 'UI_CardSummon'],
  [31, [GUIDE_KEY.mainCard, GUIDE_KEY.cardFirst, GUIDE_KEY.cardActive], 'UI_CardActive'],
  [77, [GUIDE_KEY.mainCard, GUIDE_KEY.cardJihuo], 'UI_CardDetail'],
] as const)('guide %i leads from the main screen to its end', async (group, steps, end) => {
  await play.newPlayer({ level: 20, items: { 1101: 20 }, commands: ['setcard 20001'] });
  void GuideData.Instance.run(group);
  for (const key of steps) {
    await until(() => GuideData.Instance.nowStepKey === key && findGuideTarget(key));
    await pass(0.5);
    await touch(findGuideTarget(key)!.node);
  }
  await opened(end);
  await until(() => !GuideData.Instance.nowStepKey);
});

it('leads a player who lacks the pieces of a new card to the summons', async () => {
  await enter({ commands: ['setcard 20001'] });
  expect(findGuideTarget(GUIDE_KEY.cardFirst)!.node.name).toBe('callBtn');
});

it.each([
  ['', []],
  [';10001', []],
  ['20002:5;', [[20002, 5]]],
  [
    '10001:1:9;;10001:1',
    [
      [10001, 1],
      [10001, 1],
    ],
  ],
])('reads the battle cards "%s"', (cell, pairs) => {
  expect(CardsData.Instance.config2Cards(cell)).toEqual(pairs.map(([key, val]) => ({ key, val })));
});
