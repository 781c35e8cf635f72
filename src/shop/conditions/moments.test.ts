import { expect, it } from 'vitest';
import { GuideData } from '../../adventure/guide/GuideData';
import { TableHelper } from '../../core/TableHelper';
import { dismiss, opened, page, pass, startPlay, tap, until } from '../../game/testing/play';
import { openUI } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import { PayData } from '../pay/PayData';

const play = startPlay();

async function openPage(name: Parameters<typeof opened>[0]): Promise<void> {
  void openUI(name);
  await opened(name);
  await pass(1);
}

/** The name of a pack, the commands that prepare the role, and how the player runs short. */
const moments: [string, string[], () => Promise<unknown>][] = [
  ['切磋等级提升礼包', ['anvillevel 3'], () => openPage('UI_Anvil').then(() => tap('UI_Anvil', 'upBtn'))],
  ['随从升级礼包', ['addpet 2101 50'], () => openPage('UI_Pet').then(() => tap('UI_Pet', 'btn_level_up'))],
  [
    '随从购买礼包',
    ['petoffers 2501'],
    () => openPage('UI_PetSummon').then(() => tap('UI_PetSummon', 'pet_summon_info/btn_buy')),
  ],
  ['坐骑升级礼包', [], () => openPage('UI_MountInfo').then(() => tap('UI_MountInfo', 'confirm'))],
  ['坐骑进阶礼包', ['setriding 10'], () => openPage('UI_MountInfo').then(() => tap('UI_MountInfo', 'confirm'))],
  [
    '卡片祈愿礼包',
    [],
    async () => {
      await openPage('UI_CardCall');
      await tap('UI_CardCall', 'fiveBtn');
      await opened('UI_CardSummon');
      await pass(3);
      if (page('UI_GetItem')) await dismiss('UI_GetItem');
      await tap('UI_CardSummon', 'btn_close');
    },
  ],
];

it.each(moments)('running short offers the pack %s', async (name, commands, runShort) => {
  await play.newPlayer({
    level: 20,
    unlocked: 'all',
    items: { coin: 1e6, runeCard: 2 },
    commands: [...commands, 'giftpacks 1'],
  });
  const offered = () =>
    PayData.Instance.bagList.map(({ bagId }) => TableHelper.getConfig('RechargeLimitCfg', bagId)?.Name);
  expect(offered()).not.toContain(name);
  await runShort();
  await until(() => offered().includes(name), 'the offer');
  if (page('UI_PropsGetWays')) {
    await pass(1);
    expect(page('UI_ConditionGiftPack'), 'the offer over the free ways').toBeUndefined();
    await dismiss('UI_PropsGetWays');
    UIFramework.instance.closeAllPop();
  }
  await opened('UI_ConditionGiftPack');
});

it.each<[string, late: number, goOn: () => Promise<unknown>]>([
  ['in the next window', 0, () => dismiss('UI_PropsGetWays').then(() => openPage('UI_Mail'))],
  [
    'in the next window, when the offer comes late',
    1.5,
    () => dismiss('UI_PropsGetWays').then(() => openPage('UI_Mail')),
  ],
  [
    'on a free way',
    0,
    async () => {
      await tap('UI_PropsGetWays', '=前往');
      await pass(1);
      await tap('UI_Main', 'challengeBtn');
      await tap('UI_LeaderList', 'btnBossChallenge');
      await opened('UI_Leader');
    },
  ],
])('an offer does not cover what the player has gone to: %s', async (_, late, goOn) => {
  await play.newPlayer({ level: 20, unlocked: 'all', items: { coin: 1e6 }, commands: ['giftpacks 1'] });
  await openPage('UI_MountInfo');
  if (late) play.line.silence(late);
  await tap('UI_MountInfo', 'confirm');
  await opened('UI_PropsGetWays');
  if (!late) await pass(1);
  await goOn();
  await pass(3);
  expect(PayData.Instance.isCanOpenConditionGiftPack()).toBe(true);
  expect(page('UI_ConditionGiftPack')).toBeUndefined();
  GuideData.Instance.clearGuide();
  UIFramework.instance.closeAllPop();
  await opened('UI_ConditionGiftPack');
});

it('an offer that waits for the main screen does not come there when the player has seen it elsewhere', async () => {
  const commands = ['petoffers 2501', 'addpet 2101', 'giftpacks 1'];
  await play.newPlayer({ level: 20, unlocked: 'all', items: { petexp: 120 }, commands });
  await openPage('UI_Pet');
  await openPage('UI_PetSummon');
  await tap('UI_PetSummon', 'pet_summon_info/btn_buy');
  await opened('UI_PropsGetWays');
  await until(() => PayData.Instance.isCanOpenConditionGiftPack(), 'the offer');
  await dismiss('UI_PropsGetWays');
  await tap('UI_PetSummon', 'btn_close');
  await pass(1);
  // Over the pets the same window opens with another offer.
  await tap('UI_Pet', 'btn_level_up');
  await tap('UI_Pet', 'btn_level_up');
  await opened('UI_ConditionGiftPack');
  await pass(1);
  await tap('UI_ConditionGiftPack', 'btn_close');
  await tap('UI_Pet', 'btn_close');
  await pass(5);
  expect(page('UI_ConditionGiftPack')).toBeUndefined();
});
