import { describe, expect, it } from 'vitest';
import { ConditionBagType, EItemId } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { player } from '../../data/player';
import {
  closed,
  crystals,
  dismiss,
  opened,
  page,
  part,
  pass,
  shows,
  startPlay,
  tap,
  text,
  texts,
  until,
} from '../../game/testing/play';
import { CMD } from '../../net/schema';
import { openUI } from '../../ui/page/opening';
import { PayData } from '../pay/PayData';

const PACKS = 'UI_ConditionGiftPack';
const prices = () => texts(PACKS, 'toggleGroupPrice');
const report = (type: ConditionBagType, value?: number) => PayData.Instance.checkConditionBag(type, value);

describe('condition gift packs', () => {
  const play = startPlay();
  const enter = (level = 1) => play.newPlayer({ level, unlocked: ['conditionPacks'], commands: ['giftpacks 1'] });

  it('open when stamina runs out, come up again after an hour and end with their time', async () => {
    await enter();
    // A summoned boss arrives behind the window that has just opened, and there is stamina enough.
    void openUI('UI_ValuePack');
    await opened('UI_ValuePack');
    report(ConditionBagType.Type_Labor);
    await tap('UI_ValuePack', 'btn_close');
    await pass(1);
    expect(PayData.Instance.bagList).toEqual([]);

    await play.grant({ stamina: -player.ownNum(EItemId.stamina) });
    await tap('UI_Main', 'Btn_Stake');
    await tap('UI_PropsGetWays', 'btn_close');
    await shows(PACKS, '切磋体力不足啦，这边为您准备了体力礼包！');
    expect(prices()).toEqual(['￥1', '￥6', '￥30']);
    expect(text(PACKS, 'lb_time')).toMatch(/^0(3:00:0\d|2:59:5\d)后消失$/);
    await tap(PACKS, '=￥6');
    play.controls.cut();
    await play.reconnected();
    await tap(PACKS, 'BuyBtn');
    await dismiss('UI_GetItem');
    expect([prices(), crystals()]).toEqual([['￥1', '￥30'], 60]);
    await tap(PACKS, 'btn_close');

    report(ConditionBagType.Type_PetBuy);
    await tap(PACKS, 'btn_right');
    expect(text(PACKS, 'lb_name')).toBe('体力礼包');
    await tap(PACKS, 'btn_close');
    await pass(59 * 60);
    report(ConditionBagType.Type_PetBuy);
    await pass(2 * 60);
    expect(page(PACKS)).toBeUndefined();
    report(ConditionBagType.Type_PetBuy);
    await shows(PACKS, '随从购买礼包');
    await pass(1);
    await pass(2 * 3600);
    await closed(PACKS);
  });

  it('wait for the main screen after a level-up, and are forgotten at a logout', async () => {
    await enter(39);
    const levelUpsBehindWindow = async () => {
      void openUI('UI_ValuePack');
      await opened('UI_ValuePack');
      for (let i = 0; i < 2; i++) report(ConditionBagType.Type_LevelUp);
      await pass(1);
    };
    await levelUpsBehindWindow();
    expect(PayData.Instance.bagList).toEqual([]);
    await play.newPlayer({ account: 'other', level: 39, unlocked: ['conditionPacks'], commands: ['giftpacks 1'] });
    expect(PayData.Instance.bagList).toEqual([]);

    await levelUpsBehindWindow();
    await tap('UI_ValuePack', 'btn_close');
    await shows(PACKS, '恭喜您等级提升');
  });

  it('come up after the reconnect when the connection broke as they opened', async () => {
    await enter();
    const reports = () => play.sent(CMD.CS_PAY_CONDITION_BAG_CHANGE_REQ);
    const before = reports();
    report(ConditionBagType.Type_PetBuy);
    await until(() => reports() > before, 'the report');
    play.line.roam('event');
    expect(PayData.Instance.bagList).toEqual([]);
    await shows(PACKS, '随从购买礼包');
  });

  it('name the partner whose invitation opened them', async () => {
    await enter();
    for (const partner of [101, 104]) {
      report(ConditionBagType.Type_PartnerUnlock, partner);
      const npc = TableHelper.getTableRow('TeamMemberCfg', [partner, 0], ['PartnerID', 'Level'])!.config.NPCID;
      await shows(PACKS, `恭喜解锁${TableHelper.getConfig('NpcCfg', npc)!.name}`);
      await tap(PACKS, 'btn_close');
    }
  });

  it.each([
    [ConditionBagType.Type_PetLevelUp, '随从升级礼包'],
    [ConditionBagType.Type_PetBuy, '随从购买礼包'],
    [ConditionBagType.Type_PetPrice, '随从购买礼包'],
    [ConditionBagType.Type_RiderLevelUp, '坐骑升级礼包'],
    [ConditionBagType.Type_RiderStageUp, '坐骑进阶礼包'],
    [ConditionBagType.Type_TrainAcc, '切磋等级提升礼包'],
    [ConditionBagType.Type_SummonHero, '英雄招募礼包'],
    [ConditionBagType.Type_Bait, '钓鱼激励礼包'],
    [ConditionBagType.Type_Lost, '战力提升礼包'],
    [ConditionBagType.Type_Talent, '专精提升礼包'],
  ])('of the moment %i open as %s and are delivered', async (moment, name) => {
    await enter();
    report(moment, 0);
    await shows(PACKS, name);
    expect(text(PACKS, 'lb_desc')).toContain(name);
    const [, ...others] = prices();
    await tap(PACKS, 'BuyBtn');
    await dismiss('UI_GetItem');
    expect(prices()).toEqual(others);
  });

  it('for a video ask before they are left, and cost nothing', async () => {
    await enter();
    // No pack of the tables is one for a video.
    const rows = [play.server.game.tables.row('RechargeLimitCfg', 16)!, TableHelper.getConfig('RechargeLimitCfg', 16)!];
    const make = (on: number) => rows.map(row => Object.assign(row, { ShareAD: on, IsOut: on }));
    make(1);
    try {
      await play.grant({ runeCard: -player.ownNum(EItemId.runeCard) });
      report(ConditionBagType.Type_SummonCard);
      await tap(PACKS, 'btn_close');
      await shows('UI_CheckboxTips', '确定退出吗');
      await tap('UI_CheckboxTips', 'btn_close');
      expect(part(PACKS, 'BuyBtn')).toBeUndefined();
      await tap(PACKS, 'AdBtn');
      await dismiss('UI_GetItem');
      expect([page(PACKS), crystals(), play.sent(CMD.CS_PAY_INFO_GET_REQ)]).toEqual([undefined, 60, 0]);
    } finally {
      make(0);
    }
  });
});
