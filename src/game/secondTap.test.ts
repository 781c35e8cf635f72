import { describe, expect, it, onTestFinished } from 'vitest';
import { BattleData } from '../battle/BattleData';
import { ownAttributes } from '../challenge/testing/fights';
import { TowerData } from '../challenge/tower/TowerData';
import { EGuildSettingJoinVerify, EItemId, PayGoodsType } from '../core/Enums';
import { player } from '../data/player';
import { game } from '../engine';
import { EquipData } from '../equip/EquipData';
import { G_GuildData } from '../guild_social/guild/GuildData';
import { CardsData } from '../mount_card/card/CardsData';
import { CMD } from '../net/schema';
import { SeasonPetData } from '../season/crusade/SeasonPetData';
import { G_SeasonPetScheduleData } from '../season/pet_schedule/SeasonPetScheduleData';
import { openSeason } from '../season/testing/openSeason';
import { PayData } from '../shop/pay/PayData';
import { openUI } from '../ui/page/opening';
import type { PageName } from '../ui/page/pageTable';
import { UIFramework } from '../ui/page/UIFramework';
import {
  answered,
  crystals,
  opened,
  openPages,
  type PlayerOptions,
  page,
  part,
  parts,
  pass,
  screen,
  startPlay,
  tap,
  tapAt,
  until,
} from './testing/play';

// What the second tap of a double tap meets depends on how soon the first one is answered.
const play = startPlay({ quickLine: true });

/** A finger that taps one spot, whatever comes to lie there. */
async function tapSpot(of: PageName, path: string, gap: number, times = 2): Promise<void> {
  const { x, y } = screen.centre(part(of, path)!);
  for (let i = 0; i < times; i++) {
    await tapAt(x, y);
    await pass(gap);
  }
}

/** Opens a page and lets the player look at it. */
async function show(name: PageName, ...args: unknown[]): Promise<void> {
  void openUI(name, ...args);
  await opened(name);
  await pass(1.5);
}

/** All pieces of a suit and its first effect. Pieces that are broken down come into the cabinet. */
async function ownSuit(suit: number): Promise<void> {
  const equipment = EquipData.Instance;
  for (let slot = 1; slot <= 8; slot++) await play.grant({ [200_000 + suit * 100 + slot]: 1 });
  for (const { id } of [...equipment.dropArea]) await equipment.decompareEquip(id);
  for (const { equipType } of [...equipment.getSuit(suit)!.suitList]) await equipment.activeSuitEquip(suit, equipType);
  await equipment.activeSuit(suit, 3);
}

describe('the second tap of a double tap', () => {
  interface Case {
    what: string;
    role?: PlayerOptions;
    /** Until the player sees the button. */
    before: () => Promise<unknown>;
    button: [PageName, string];
    /** What one tap, and no more, leads to. */
    outcome: () => unknown;
    expected: unknown;
  }

  const cases: Case[] = [
    {
      what: 'does not pay before the question is answered',
      before: () => show('UI_AdventureAFK'),
      button: ['UI_AdventureAFK', 'btn_fastIdle'],
      outcome: () => [crystals(), page('UI_ConfirmDialog') !== undefined],
      expected: [5000, true],
    },
    {
      what: 'opens the tower, whose battles are still being fetched',
      before: () => show('UI_LeaderList'),
      button: ['UI_LeaderList', 'btnTower'],
      outcome: () => page('UI_Tower') !== undefined,
      expected: true,
    },
    {
      what: 'begins no fight behind the entrance',
      role: { commands: ['crossarena'] },
      before: () => show('UI_ActivityPvpArena'),
      button: ['UI_ActivityPvpArena', 'btn_enter'],
      outcome: () => [play.sent(CMD.CS_CROSS_ARENA_FIGHT_REQ), page('UI_ActivityPvpArenaBattle') !== undefined],
      expected: [0, true],
    },
    {
      what: 'does not close what the first has opened',
      before: () => pass(1),
      button: ['UI_Main', 'homeBtn'],
      outcome: () => page('UI_Home_list') !== undefined,
      expected: true,
    },
    {
      what: 'on a cross opens nothing below it',
      before: () => show('UI_Anvil'),
      button: ['UI_Anvil', 'btn_close'],
      outcome: () => page('UI_ValuePack_Spar'),
      expected: undefined,
    },
    {
      what: 'does not take off the suit that the first has put on',
      before: async () => {
        await ownSuit(1);
        EquipData.Instance.suitWearConfirm = true;
        await show('UI_Equipsuit_Wear');
      },
      button: ['UI_Equipsuit_Wear', 'btn_wear'],
      outcome: () => EquipData.Instance.usedSuitId,
      expected: 1,
    },
    {
      what: 'on an entry of a list sets nothing that the list has covered',
      role: { commands: ['anvillevel 24'] },
      before: async () => {
        await show('UI_AutoMode');
        await tap('UI_AutoMode', 'attrSelect2_0');
        await pass(0.5);
      },
      button: ['UI_AutoMode', '=反击'],
      outcome: () => [EquipData.Instance.autoModeStart, page('UI_AutoMode') !== undefined],
      expected: [false, true],
    },
    {
      what: 'does not decide about the next buff of the tower',
      role: { commands: ['towerlevel 1 81'] },
      before: async () => {
        await TowerData.Instance.towerSwap();
        await show('UI_ChoseBuff');
      },
      button: ['UI_ChoseBuff', 'confirm'],
      outcome: () => TowerData.Instance.pendingChoices,
      expected: 5,
    },
    {
      what: 'does not refuse the next who wants to join the guild',
      before: async () => {
        await G_GuildData.requestGuildCreate('星火', 7, '一起冒险', EGuildSettingJoinVerify.NEED, 1);
        const guildId = await until(() => G_GuildData.__selfGuildId__, 'the guild');
        for (const name of ['a', 'b', 'c']) {
          const applicant = await play.otherPlayer(name, { level: 110, unlocked: 'all' });
          applicant.send(CMD.CS_GUILD_APPLY_REQ, { guildId });
          await pass(0.5);
        }
        await show('UI_GuildApplyList');
      },
      button: ['UI_GuildApplyList', 'btn_decline'],
      outcome: () => G_GuildData.getApplyList()?.length,
      expected: 2,
    },
    {
      what: 'does not take the pet out of the lineup again',
      role: { commands: ['season 4', 'addpet 2405'] },
      before: () => show('UI_SeasonPetScheduleChoose', 4, 1),
      button: ['UI_SeasonPetScheduleChoose', 'pet_head_item/btn_click'],
      outcome: () => Object.keys(G_SeasonPetScheduleData.getPetLineup()).length,
      expected: 1,
    },
    {
      what: 'does not pay to replace opponents that nobody has seen',
      before: () => show('UI_ArenaMain'),
      button: ['UI_ArenaMain', 'btn_refresh'],
      outcome: () => play.sent(CMD.CS_ARENA_MATCH_REQ),
      expected: 1,
    },
    {
      what: 'reports no lack of what the first has just paid',
      role: { items: { coin: 300 } },
      before: async () => {
        await show('UI_ArenaMain');
        play.controls.swallow('SC_ARENA_MATCH_ACK');
      },
      button: ['UI_ArenaMain', 'btn_refresh'],
      outcome: () => [player.ownNum(EItemId.coin), page('UI_PropsGetWays') !== undefined],
      expected: [0, false],
    },
    {
      what: 'reports no lack of the pieces that have just raised a card',
      role: { items: { 1102: 40 } },
      before: async () => {
        await CardsData.Instance.levelUp(10002);
        await show('UI_CardDetail', CardsData.Instance.cardList()[0]);
        play.controls.swallow('SC_CARD_LEVEL_UP_ACK');
      },
      button: ['UI_CardDetail', 'upBtn'],
      outcome: () => [player.ownNum(1102), page('UI_PropsGetWays') !== undefined],
      expected: [0, false],
    },
    {
      what: 'recruits no second worker, who costs ten times as much',
      role: { items: { beastbones: 500 } },
      before: () => show('UI_Territory_peon'),
      button: ['UI_Territory_peon', 'addBtn'],
      outcome: () => player.ownNum(EItemId.beastbones),
      expected: 470,
    },
    {
      what: 'does not pay to replace those of the cross-server arena either',
      role: { commands: ['crossarena 2'] },
      before: () => show('UI_ActivityPvpArenaBattle'),
      button: ['UI_ActivityPvpArenaBattle', 'btn_refresh_players'],
      outcome: () => crystals(),
      expected: 4990,
    },
    {
      what: 'does not pay for other prices of the crusade after a free look',
      role: { commands: ['season 1'] },
      before: () => {
        SeasonPetData.refreshTips = false;
        return show('UI_Season_Pet_HandIn');
      },
      button: ['UI_Season_Pet_HandIn', 'btn_refresh'],
      outcome: () => crystals(),
      expected: 5000,
    },
  ];

  for (const { what, role, before, button, outcome, expected } of cases) {
    it(what, async () => {
      await play.newPlayer({ level: 110, unlocked: 'all', items: { spar: 5000, coin: 100_000 }, ...role });
      await before();
      await tapSpot(...button, 0.3);
      await pass(1);
      expect(outcome()).toEqual(expected);
    });
  }
});

it.each([
  [2, 0.3],
  [3, 0.1],
])('a burst of %d taps, %d s apart, neither closes nor uses what it has opened', async (times, gap) => {
  await play.newPlayer({ level: 110, unlocked: 'all' });
  for (const [of, button, opens] of [
    ['UI_Main', 'btn_pet', 'UI_Pet'],
    ['UI_Main', 'homeBtn', 'UI_Home_list'],
    ['UI_Card', 'callBtn', 'UI_CardCall'],
  ] as const) {
    if (of === 'UI_Card') await show(of);
    await tapSpot(of, button, gap, times);
    await pass(1);
    expect(UIFramework.getTop()?.config.name).toBe(opens);
    UIFramework.instance.closeAllPop();
    await pass(1);
  }
});

it('a player who collects twice a second taps the rewards away in between', async () => {
  await play.newPlayer({ level: 110, unlocked: 'all' });
  await show('UI_FunUnlockReward');
  await tapSpot('UI_FunUnlockReward', 'btn_receive', 0.5, 7);
  expect(play.sent(CMD.CS_HERALD_CLAIM_REWARDS_REQ)).toBe(4);
});

it.each([
  ['rewards', 'UI_FunUnlockReward', 'btn_receive', 'UI_GetItem', 0.3],
  ["a mail's rewards", 'UI_Mail', 'btn_receive', 'UI_GetItem', 0.3],
  ["a fight's result", 'UI_Leader', 'btnBattle', 'UI_Win', 0.5],
] as const)('a tap too many on %s does not close the window below', async (_, list, button, result, gap) => {
  await play.newPlayer({ level: 110, unlocked: 'all' });
  await answered(BattleData.Instance.reqBossChallengeInfo());
  await show(list);
  ownAttributes('overwhelming');
  await tap(list, button);
  await until(() => page(result), 'the result', 90);
  await pass(1.5);
  // Below the panels, where a thumb lies.
  for (let i = 0; i < 2; i++) {
    await tapAt(375, 10);
    await pass(gap);
  }
  await pass(1);
  expect([page(result), page(list) !== undefined]).toEqual([undefined, true]);
});

it.each([0.3, 0.5])('two taps, %s s apart, decide about one piece of equipment', async gap => {
  await play.newPlayer({ level: 110, unlocked: 'all', commands: Array(3).fill('addequip 102201 1') });
  await show('UI_Equip_Wear');
  await tap('UI_Equip_Wear', 'Btn_wear');
  await pass(1);
  await tapSpot('UI_Equip_Wear', 'Btn_confirm', gap);
  await pass(1);
  expect(play.sent(CMD.CS_EQUIP_UP_REQ), 'the first piece and the one in its place').toBe(2);
});

it.each([
  ['arena across servers', 'UI_ActivityPvpArenaBattle', 'UI_WinPvpArena', 'crossarena 2'],
  ['guild war', 'UI_HerosCanyonBattleChoose', 'UI_WinHerosCanyon', 'guildwar 4'],
] as const)('%s: tapping through a fight and its result begins no other fight', async (_, list, result, command) => {
  await play.newPlayer({ level: 110, unlocked: 'all', commands: ['joinguild 2'] });
  // A resident signs the guild up for the war.
  await pass(120);
  await play.command(command);
  await show(list);
  ownAttributes('overwhelming');
  const { x, y } = screen.centre(part(list, 'btn_challenge')!);
  const tapOn = async () => {
    await tapAt(x, y);
    await pass(0.45);
  };
  while (!page(result)) await tapOn();
  while (page(result)) await tapOn();
  await tapOn();
  await pass(1);
  expect([page(list) !== undefined, page('Scene_Fight')]).toEqual([true, undefined]);
});

it.each(['btn_refresh', 'pet_summon_info/btn_buy'])('a player who taps on at %s sees the pets first', async button => {
  const commands = ['petoffers 2101 2102 2103'];
  await play.newPlayer({ level: 60, unlocked: 'all', items: { petrune: 1000 }, commands });
  await show('UI_PetSummon');
  const { x, y } = screen.centre(part('UI_PetSummon', button)!);
  await tap('UI_PetSummon', 'btn_refresh');
  for (let i = 0; i < 5; i++) {
    await pass(0.45);
    await tapAt(x, y);
  }
  await pass(2);
  expect(player.ownNum(EItemId.petrune)).toBe(990);
});

it('the automatic mode goes on when the button that began it, or decided about a piece, is tapped once more', async () => {
  const { screenSize } = game;
  // On a short screen both lie over the attack.
  game.resize({ width: 750, height: 1334 });
  onTestFinished(() => game.resize(screenSize));
  await play.newPlayer({ level: 110, unlocked: 'all', items: { stamina: 100 } });
  await show('UI_AutoMode');
  await tapSpot('UI_AutoMode', 'btn_start', 0.45);
  expect(EquipData.Instance.autoModeStart).toBe(true);
  await play.command('addequip 102201 1');
  await opened('UI_Equip_Wear');
  await pass(1.5);
  const { x, y } = screen.centre(part('UI_Equip_Wear', 'Btn_wear')!);
  for (let decided = false; !decided; ) {
    decided = !page('UI_Equip_Wear');
    await tapAt(x, y);
    await pass(0.45);
  }
  expect(EquipData.Instance.autoModeStart).toBe(true);
});

it('a player who has begun the automatic mode goes on to something else at once', async () => {
  await play.newPlayer({ level: 110, unlocked: 'all', items: { stamina: 100 } });
  await show('UI_AutoMode');
  await tapSpot('UI_AutoMode', 'btn_start', 0.45, 1);
  await tapSpot('UI_Main', 'mailBtn', 0, 1);
  await opened('UI_Mail');
});

it.each([
  [50, 0.25, 3],
  // Buy, confirm, and the rewards away, which may take a second tap.
  [30, 0.5, 7],
])('%d taps, %d s apart, buy one piece after the other, each behind its question', async (times, gap, pieces) => {
  await play.newPlayer({ level: 110, unlocked: 'all', items: { spar: 5000 } });
  await show('UI_ShopMain');
  // The question's button comes to lie over that of these goods.
  await tapSpot('UI_ShopMain', 'item_shop[4]/btn_buy', gap, times);
  expect(player.ownNum(EItemId.heroDrawTicket)).toBeGreaterThanOrEqual(pieces);
});

describe('a price in yuan that comes to lie under a finger that collects', () => {
  const orders = () => play.sent(CMD.CS_PAY_INFO_GET_REQ);

  it('is not ordered: the next tier of the first charge', async () => {
    await play.newPlayer({ level: 60, unlocked: 'all', host: 'wechat', answers: { pay: 'paid' } });
    await PayData.Instance.getPayInfo(1, PayGoodsType.EPayType_FirstCharge, 1);
    await pass(3 * 86_400);
    await show('UI_FirstPay', {});
    const before = orders();
    // Three claims, three popups put away, and one more.
    await tapSpot('UI_FirstPay', 'btn_receive', 0.8, 7);
    expect(orders()).toBe(before);
    // A player who has read it can buy.
    await pass(1);
    await tap('UI_FirstPay', 'btn_pay');
    await until(() => orders() > before || page('UI_FirstPayConfirmDialog'), 'the order');
  });

  it.each([0.8, 1.4])('is not ordered: the gift bag below the free one, taps %d s apart', async gap => {
    await play.newPlayer({ level: 60, unlocked: 'all', host: 'wechat', answers: { pay: 'cancelled' } });
    await show('UI_ValuePack_Gift');
    // Taken, rewards away, and one more.
    await tapSpot('UI_ValuePack_Gift', 'item_pay_gift[0]/payBtn', gap, 3);
    expect([orders(), page('UI_GetItem')]).toEqual([1, undefined]);
  });

  it('is not ordered: the next limited gift', async () => {
    await play.newPlayer({ level: 60, unlocked: 'all', host: 'wechat', answers: { pay: 'paid' } });
    PayData.Instance.moilJump();
    await opened('UI_Moil');
    await pass(1);
    // Bought, rewards away, and one more.
    await tapSpot('UI_Moil', 'btn_buy', 0.8, 3);
    expect(orders()).toBe(1);
  });
});

// Offers that open after a defeat would cover the list.
it.each([
  ['arena', 'UI_ArenaMain', 'item_arenainfo[2]/node_btn', 'overwhelming'],
  ['bossChallenge', 'UI_Leader', 'btnBattle', 'overwhelming'],
  // Its window opens anew behind the result. Nobody beats it.
  ['worldBoss', 'UI_WorldBoss', 'btn_challenge', 'hopeless'],
] as const)(
  '%s: tapping a result away uses no other try, even while the device is busy',
  async (name, list, button, best) => {
    await play.newPlayer({ level: 110, unlocked: [name] });
    for (const [build, busy, gap, tapsOn] of [
      [best, 0, 0.5, false],
      ['hopeless', 0.5, 0.2, false],
      ['hopeless', 0, 0.5, true],
    ] as const) {
      await answered(BattleData.Instance.reqBossChallengeInfo());
      await show(list);
      ownAttributes(build);
      const { x, y } = screen.centre(part(list, button)!);
      await tapAt(x, y);
      const isOver = () => openPages().some(name => /^UI_(Win|Lost)/.test(name));
      for (let i = 0; tapsOn && i < 90 && !isOver(); i++) {
        await pass(gap);
        await tapAt(x, y);
      }
      await until(isOver, 'the result', 90);
      if (!tapsOn) await pass(1);
      // Until the player sees that it has gone, and once more. The taps arrive when the frame is over.
      for (let i = 0; isOver(); i++) {
        if (i === 2) game.skip(busy);
        await tapAt(x, y);
        await pass(gap);
      }
      await tapAt(x, y);
      await pass(1);
      // The boss ladder's free sweep comes to lie where the fight was.
      const sweeps = play.sent(CMD.CS_BOSS_SWAP_REQ);
      expect([openPages().includes(list), page('Scene_Fight'), sweeps]).toEqual([true, undefined, 0]);
      await pass(2);
    }
  },
);

it.each([
  [
    2,
    'UI_SeasonCardBattle',
    'btn_battle',
    'UI_SeasonCardBattleResult',
    [10001, 30002, 50002, 20002].map(id => `setcard ${id} 5 1`),
  ],
  [6, 'UI_Season_Talent', 'B_attack', 'UI_GetItem', [1, 2, 3, 4, 5, 6, 7, 8].map(n => `settalent 700${n}00 1`)],
] as const)(
  'season %d: tapping the reward of a fight away begins no other fight',
  async (id, list, button, result, commands) => {
    await openSeason(play, id, list, { commands: [...commands] });
    // The first tap on a fight of cards only seats them.
    await tap(list, button);
    await pass(1.5);
    const { x, y } = screen.centre(part(list, button)!);
    const tapOn = async () => {
      await tapAt(x, y);
      await pass(0.5);
    };
    while (!page(result)) await tapOn();
    while (page(result)) await tapOn();
    await tapOn();
    await pass(1);
    expect(play.sent(CMD.CS_CARD_VERSUS_FIGHT_REQ)).toBe(1);
  },
);

it('arena log: tapping a lost revenge away begins no other fight', async () => {
  await play.newPlayer({ level: 110, unlocked: ['arena'] });
  await show('UI_ArenaMain');
  for (let i = 0; i < 3; i++) await play.command('arenaattack 5000');
  await pass(10);
  await tap('UI_ArenaMain', '=日志');
  await pass(2);
  ownAttributes('hopeless');
  // Over the first row the result shows the opponent's head.
  const { x, y } = screen.centre(parts('UI_ArenaLog', 'btn_revenge')[1]!);
  const tapOn = async () => {
    await tapAt(x, y);
    await pass(0.5);
  };
  while (!page('UI_LostArena')) await tapOn();
  while (page('UI_LostArena')) await tapOn();
  await tapOn();
  await pass(1);
  expect(play.sent(CMD.CS_ARENA_BAT_REPORT_REVENGE_REQ)).toBe(1);
});
