import { expect, it } from 'vitest';
import type { Items } from '../../../server/features/items';
import type { FunctionName } from '../../../server/testing/prepareRole';
import { GuideData } from '../../adventure/guide/GuideData';
import { findGuideTarget } from '../../adventure/guide/targets';
import type { UI_guide } from '../../adventure/guide/UI_guide';
import { GUIDE_KEY, PAY_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { player } from '../../data/player';
import { Label, Skeleton } from '../../engine';
import {
  closed,
  crystals,
  dismiss,
  opened,
  page,
  part,
  parts,
  pass,
  shows,
  startPlay,
  tap,
  text,
  tipped,
  touch,
  until,
} from '../../game/testing/play';
import { RoleData } from '../../hero/RoleData';
import { UIFramework } from '../../ui/page/UIFramework';
import { PartnerData } from './PartnerData';

const play = startPlay();
const team = () => PartnerData.Instance;
const eating = () =>
  page('UI_BrigadeMain')!
    .all(Skeleton)
    .filter(({ animation }) => animation === 'sit_eat').length;

async function enter(
  commands: string[] = [],
  items: Items = {},
  unlocked: FunctionName[] = ['partners', 'partnerFeast', 'bag'],
): Promise<void> {
  await play.newPlayer({ level: 25, unlocked, items, commands });
  await tap('UI_Main', 'homeBtn');
  await tap('UI_Home_list', 'btn_teampartner');
  await opened('UI_BrigadeMain');
  await pass(0.5);
}

it('a partner joins the camp, grows with gifts a level at a time, and earns the first team level', async () => {
  await enter([], { 110: 37 });
  await tap('UI_BrigadeMain', 'btn_teamlv');
  await tipped('未满足升级条件');
  await tap('UI_BrigadeMain', 'item_PartnerHead[1]');
  await shows('UI_Partner', '阶段后解锁');
  await tap('UI_Partner', 'btn_unlock');
  await tipped('解锁条件不足');
  await tap('UI_Partner', 'btn_left');
  const power = RoleData.Instance.rolebase.fightPower;
  await tap('UI_Partner', 'btn_unlock');
  await shows('UI_Unlock', '新伙伴·掌勺阿福');
  await dismiss('UI_Unlock');
  expect(parts('UI_BrigadeMain', 'item_spinePartner')).toHaveLength(1);
  expect(RoleData.Instance.rolebase.fightPower).toBeGreaterThan(power);

  play.controls.refuse('CS_PARTNER_LEVEL_UP_REQ');
  await tap('UI_Partner', 'btn_gift');
  await pass(1);
  expect([team().levelOf(101), player.ownNum(110)]).toEqual([0, 37]);
  for (const level of [1, 2, 3, 4, 5, 6, 6]) {
    await tap('UI_Partner', 'btn_gift');
    await pass(1);
    expect(team().levelOf(101)).toBe(level);
  }
  expect(text('UI_Partner', 'lb_progress')).toBe('2/10');
  // The reward of level 5 still waits.
  const before = crystals();
  await tap('UI_Partner', 'btn_receive');
  await dismiss('UI_GetItem');
  expect(crystals() - before).toBe(20);
  expect(text('UI_Partner', 'rh_tip')).toBe('好感度 10 级可领取');
  await tap('UI_Partner', 'btn_gift');
  await shows('UI_PropsGetWays', '伙伴盛宴');
  await tap('UI_PropsGetWays', 'btn_close');
  await tap('UI_Partner', 'btn_close');

  await tap('UI_BrigadeMain', 'btn_teamlv');
  await shows('UI_BrigadeMain', 'Lv.1');
  await tap('UI_BrigadeMain', 'btn_team_info');
  await shows('UI_BrigadeLevel', '(6/6)');
  const [first, second] = parts('UI_BrigadeLevel', 'lb_attri').map(node => node.get(Label)!.color);
  expect(first).not.toEqual(second);
  await tap('UI_BrigadeLevel', 'btn_close');

  await play.command('setpartner 101 200');
  await tap('UI_BrigadeMain', 'item_PartnerHead[0]');
  await tap('UI_Partner', 'btn_gift');
  await tipped('该伙伴已满级');
});

it('the offer that a new partner brings waits until the welcome is over', async () => {
  await enter(['giftpacks 1'], {}, ['partners', 'partnerFeast', 'conditionPacks', 'bag']);
  await tap('UI_BrigadeMain', 'item_PartnerHead[0]');
  await tap('UI_Partner', 'btn_unlock');
  await opened('UI_Unlock');
  await pass(3);
  expect(page('UI_ConditionGiftPack')).toBeUndefined();
  await dismiss('UI_Unlock');
  await opened('UI_ConditionGiftPack');
});

it('a new partner is welcomed although the player has left before the answer', async () => {
  await enter([]);
  await tap('UI_BrigadeMain', 'item_PartnerHead[0]');
  play.line.silence(2);
  await tap('UI_Partner', 'btn_unlock');
  await tap('UI_Partner', 'btn_close');
  await shows('UI_Unlock', '新伙伴·掌勺阿福');
});

it('a feast runs although its reply was lost, ends by itself, and pays hero and guests', async () => {
  await enter(['setjs 8', 'setpartner 101 4', 'setpartner 102 0', 'setpartner 103 0', 'setteam 40']);
  await pass(8 * 3600 + 10);
  expect(parts('UI_BrigadeMain', 'bg_gift')).toHaveLength(3);
  await tap('UI_BrigadeMain', 'btn_feast');
  await tap('UI_PartnerFeast', 'btn_start');
  await tipped('至少选择1个伙伴');
  await tap('UI_PartnerFeast', 'seat[0]');
  for (const index of [0, 1, 2]) await tap('UI_SelectPartner', `item_SelectPartner[${index}]`);
  await tipped('参与盛宴伙伴人数已满');
  await tap('UI_SelectPartner', 'btn_close');
  await shows('UI_PartnerFeast', '已经上阵2个伙伴,奖励主角经验+100%');
  // A purchase may open a seat; it must not undo the choice.
  EventMgr.Instance.GameEvent.Dispatch(PAY_MSG.ON_PAY_SHOP_CHANGE);
  expect(parts('UI_PartnerFeast', 'item_PartnerHead')).toHaveLength(2);
  play.controls.swallow('SC_TEAM_FEAST_START_ACK');
  await tap('UI_PartnerFeast', 'btn_start');
  await play.reconnected();
  await closed('UI_PartnerFeast');
  expect([eating(), text('UI_BrigadeMain', 'lb_feast'), team().rolePartner!.feastCount]).toEqual([3, '盛宴进行中', 2]);
  // Guests keep their gifts until they have eaten.
  expect(parts('UI_BrigadeMain', 'bg_gift')).toHaveLength(1);

  await pass(600);
  await shows('UI_BrigadeMain', '领取奖励');
  expect(eating()).toBe(0);
  // The button offers the next feast before the answer is there.
  play.controls.swallow('SC_TEAM_FEAST_REWARD_ACK');
  for (const _ of [1, 2]) await tap('UI_BrigadeMain', 'btn_feast');
  await play.reconnected();
  expect(page('UI_PartnerFeast')).toBeUndefined();
  // Team level 40 adds 20% of the hero's experience and 10% of affection.
  await shows('UI_FeastReward', '+192');
  await shows('UI_FeastReward', '7/10');
  expect([team().levelOf(101), team().levelOf(102), team().levelOf(103)]).toEqual([6, 4, 0]);
  expect([110, 111, 112].reduce((sum, id) => sum + player.ownNum(id), 0)).toBe(15);
});

it('a feast with a free seat begins after a question', async () => {
  await enter(['setjs 8', 'setpartner 101 4', 'setpartner 102 0', 'setteam 40']);
  await tap('UI_BrigadeMain', 'btn_feast');
  await tap('UI_PartnerFeast', 'seat[0]');
  await tap('UI_SelectPartner', 'item_SelectPartner[0]');
  await tap('UI_SelectPartner', 'btn_close');
  await tap('UI_PartnerFeast', 'btn_start');
  await tap('UI_CheckboxTips', 'btn_confirm');
  await closed('UI_PartnerFeast');
  await shows('UI_BrigadeMain', '盛宴进行中');
});

it('gifts arrive with time, and an arrow leads to those out of sight', async () => {
  await enter(['setjs 24', 'setpartner 108 0']);
  expect(part('UI_BrigadeMain', 'btn_arrow')).toBeUndefined();
  await pass(8 * 3600 + 10);
  await tap('UI_BrigadeMain', 'btn_arrow');
  await until(() => !part('UI_BrigadeMain', 'btn_arrow'));
  await pass(1);
  const { spar } = RoleData.Instance.rolebase;
  await tap('UI_BrigadeMain', 'bg_gift');
  await dismiss('UI_GetItem');
  await pass(60);
  expect([RoleData.Instance.rolebase.spar - spar, part('UI_BrigadeMain', 'bg_gift')]).toEqual([20, undefined]);
});

it('the guides lead to the first partner and through the first feast', async () => {
  await play.newPlayer({ level: 25, unlocked: ['partners', 'partnerFeast', 'bag'] });
  const {
    mainHome,
    homeBrigade,
    brigadePartner,
    partnerUnlock,
    brigadeParty,
    partyChoose,
    chooseFirst,
    chooseClose,
    partyStart,
  } = GUIDE_KEY;
  const follow = async (group: number, keys: GUIDE_KEY[]) => {
    GuideData.Instance.run(group);
    for (const key of keys) {
      await touch((await until(() => GuideData.Instance.nowStepKey === key && findGuideTarget(key), key)).node);
      await pass(0.5);
    }
  };
  // Players who passed the first partner by are led to the partners before any feast.
  await follow(44, [mainHome, homeBrigade, brigadeParty]);
  await tap('UI_Partner', 'btn_close');
  await tap('UI_BrigadeMain', 'btn_close');
  await follow(42, [mainHome, homeBrigade, brigadePartner, partnerUnlock]);
  await dismiss('UI_Unlock');
  await tap('UI_Partner', 'btn_close');
  await tap('UI_BrigadeMain', 'btn_close');
  await follow(44, [mainHome, homeBrigade, brigadeParty, partyChoose, chooseFirst, chooseClose, partyStart]);
  await shows('UI_BrigadeMain', '盛宴进行中');
});

it('the finger goes on to the feast when the first partner has joined', async () => {
  await play.newPlayer({ level: 25, unlocked: ['partners', 'partnerFeast', 'bag'] });
  void GuideData.Instance.run(28);
  const { mainHome, homeBrigade, brigadeParty } = GUIDE_KEY;
  for (const key of [mainHome, homeBrigade, brigadeParty]) {
    await touch((await until(() => GuideData.Instance.nowStepKey === key && findGuideTarget(key), key)).node);
    await pass(0.5);
  }
  await tap('UI_Partner', 'btn_unlock');
  await dismiss('UI_Unlock');
  await tap('UI_Partner', 'btn_close');
  await pass(0.5);
  expect(UIFramework.instance.getOpen<UI_guide>('UI_guide')?.targetNode?.name).toBe('btn_feast');
});
