import { expect, it, vi } from 'vitest';
import { BattleData } from '../battle/BattleData';
import { BattleMode, EBattleMode } from '../battle/BattleMode';
import { attributes } from '../battle/testing/duels';
import { SdkHelper } from '../ChannelSdk/SdkHelper';
import { G_WorldBossData } from '../challenge/world_boss/WorldBossData';
import { DAY_SECONDS } from '../core/common/durations';
import { EItemId } from '../core/Enums';
import { player } from '../data/player';
import { game, type HeadlessHost, host } from '../engine';
import { dropNodeOf } from '../equip/drops/field';
import { EquipData } from '../equip/EquipData';
import { CMD } from '../net/schema';
import { TalentData } from '../partner_talent/talent/TalentData';
import { G_PetData } from '../pet/PetData';
import { PayData } from '../shop/pay/PayData';
import { TerritoryData } from '../territory/TerritoryData';
import { openUI } from '../ui/page/opening';
import type { PageName } from '../ui/page/pageTable';
import { UIFramework } from '../ui/page/UIFramework';
import { openEntrance } from './testing/activities';
import { leftovers, useEverything } from './testing/leftovers';
import {
  closed,
  dismiss,
  opened,
  openPages,
  page,
  part,
  parts,
  pass,
  shows,
  startPlay,
  tap,
  tapAt,
  text,
  texts,
  touch,
  until,
} from './testing/play';
// Forgets the ticks of all questions. A player who has ticked one has it.
import '../ui/dialogs/reminders';

// What players do while an answer is on its way over a slow line: the next window must not suffer from the last one.

const play = startPlay();

/** The answers to whatever is asked from now on take `seconds`. */
const slow = (seconds: number) => play.line.silence(seconds);

/** The same for those of the account service. */
function slowHttp(seconds: number): void {
  const { http } = host();
  vi.spyOn(host(), 'http').mockImplementation((...asked) => game.wait(seconds * 1000).then(() => http(...asked)));
}

it('an answer neither closes the next card nor opens the details of a player whose list was left', async () => {
  await play.newPlayer({ level: 60, unlocked: 'all', commands: ['crossarena', 'setcard 20001', 'setcard 20002'] });
  await tap('UI_Main', 'btn_card');
  await tap('UI_Card', 'item_card[0]');
  await opened('UI_CardDetail');
  slow(1.5);
  await tap('UI_CardDetail', '=上阵');
  await tap('UI_CardDetail', 'btn_close');
  await closed('UI_CardDetail');
  await tap('UI_Card', 'item_card[1]');
  await pass(3);
  expect(page('UI_CardDetail')).toBeDefined();

  void openUI('UI_ActivityPvpArenaRank');
  await opened('UI_ActivityPvpArenaRank');
  await pass(2);
  slow(1);
  await tap('UI_ActivityPvpArenaRank', 'item_role_head');
  await tap('UI_ActivityPvpArenaRank', 'btn_close');
  await pass(3);
  expect(page('UI_RoleInfo')).toBeUndefined();
});

it('the popup of a piece stays with the one that was tapped', async () => {
  const WEAR = 'UI_Equip_Wear';
  const [common, rare, legendary] = [100101, 100201, 100501];
  const touchPiece = (kind: number) => {
    const { node } = dropNodeOf(EquipData.Instance.dropArea.find(({ configId }) => configId === kind)!.id)!;
    node.siblingIndex = 999;
    return touch(node);
  };
  await play.newPlayer({ level: 12 });
  await play.grant({ [rare]: 1 });
  await pass(3);
  await touchPiece(rare);
  await tap(WEAR, 'Btn_wear');
  await closed(WEAR);
  await play.grant({ [common]: 1 });
  await play.grant({ [legendary]: 1 });
  await play.grant({ 100301: 1 });
  await pass(3);
  await touchPiece(common);
  await opened(WEAR);
  await pass(0.5);
  slow(1.5);
  await tap(WEAR, 'Btn_cancel');
  await dismiss(WEAR);
  await touchPiece(legendary);
  await opened(WEAR);
  const name = text(WEAR, 'newEquip/name');
  await pass(3);
  expect([text(WEAR, 'newEquip/name'), EquipData.Instance.dropArea.length]).toEqual([name, 2]);
});

it('a second pet is washed and a second slot takes its glyph before the answers about the first have come', async () => {
  const items = { washWater: 60, washLock: 60, 790003: 2 };
  const commands = ['addpet 2405 1 9', 'addpet 2401 1 9', 'settalent 700100 16'];
  await play.newPlayer({ level: 120, unlocked: 'all', items, commands });
  await tap('UI_Main', 'btn_pet');
  await opened('UI_Pet');
  slow(8);
  for (const pet of [0, 1]) {
    await tap('UI_Pet', `pet_list_grid[${pet}]`);
    await tap('UI_Pet', 'btn_passive_skills_wash');
    await tap('UI_PetPassiveWash', 'btn_wash');
    // A player who leaves at once has washed the pet that was shown.
    await tap('UI_PetPassiveWash', 'btn_close');
  }
  await pass(9);
  expect([1, 2].map(id => G_PetData.getPetPassiveWashAttributes(id).length > 0)).toEqual([true, true]);
  await tap('UI_Pet', 'btn_close');

  await tap('UI_Main', 'btn_talent');
  await tap('UI_Talent', 'item_talent_slot[0]');
  await opened('UI_Talent_Detail');
  slow(8);
  for (const slot of [0, 1]) {
    await tap('UI_Talent_Detail', `item_talent_info_listItem[${slot}]`);
    await tap('UI_Talent_Slot', 'btn_up');
    await tap('UI_Talent_Slot', 'btn_close');
  }
  await pass(9);
  expect([1, 2].map(slot => TalentData.getGlyph(700100, slot))).toEqual([790003, 790003]);
});

it('the window of the pets stays with the one that was tapped; two that are sent to assist both arrive', async () => {
  await play.newPlayer({ level: 410, unlocked: 'all', commands: ['addpet 2301', 'addpet 2101', 'addpet 2102'] });
  await tap('UI_Main', 'btn_pet');
  await opened('UI_Pet');
  await pass(1);
  slow(1);
  await tap('UI_Pet', 'btn_on_battle');
  await tap('UI_Pet', 'pet_list_grid[2]');
  const name = text('UI_Pet', 'txt_name');
  await pass(2);
  expect(text('UI_Pet', 'txt_name')).toBe(name);
  await play.command('addpet 2103');
  await tap('UI_Pet', 'pet_list_grid[3]');
  slow(2);
  await tap('UI_Pet', 'btn_dismiss');
  await tap('UI_ConfirmDialog', 'btn_confirm');
  await tap('UI_Pet', 'pet_list_grid[2]');
  const other = text('UI_Pet', 'txt_name');
  await dismiss('UI_GetItem');
  expect(text('UI_Pet', 'txt_name')).toBe(other);

  await tap('UI_Pet', 'btn_battle_help');
  for (const pos of [0, 1]) {
    slow(2.5);
    await tap('UI_PetHelp', `PetHelpGrid_${pos}/btn_click`);
    await opened('UI_PetHelpChoose');
    await pass(0.5);
    await touch(parts('UI_PetHelpChoose', 'pet_head_item')[pos]!);
    await tap('UI_PetHelpChoose', 'btn_confirm');
    await closed('UI_PetHelpChoose');
  }
  await pass(5);
  expect(G_PetData.getHelpPets().filter(Boolean)).toHaveLength(2);
});

it('a challenge whose answer is late costs nothing and blocks no other fight once the player has gone to that', async () => {
  await play.newPlayer({ level: 60, unlocked: 'all' });
  await tap('UI_Main', 'challengeBtn');
  await tap('UI_LeaderList', 'btn_worldBoss');
  await opened('UI_WorldBoss');
  await pass(3);
  slow(2.5);
  await tap('UI_WorldBoss', 'btn_challenge');
  await tap('UI_WorldBoss', 'btn_close');
  await tap('UI_Main', 'challengeBtn');
  await tap('UI_LeaderList', 'btnTower');
  await opened('UI_Tower');
  await pass(5);
  expect([BattleMode.curMode, G_WorldBossData.getBossChallengeCount().num]).toEqual([EBattleMode.TOWER, 0]);
});

it.each<[PageName, buy: string, close: string]>([
  ['UI_PetSummon', '=召唤', '=返回'],
  ['UI_Talent_Get', 'btnGet', 'btn_close'],
  ['UI_CardCall', 'singleBtn', 'btn_close'],
])(
  'what was paid for waits until the player has closed the window that was opened since then: %s',
  async (name, buy, close) => {
    await play.newPlayer({ level: 60, unlocked: 'all', items: { runeCard: 5, petrune: 5000, starInk: 400 } });
    void openUI(name);
    await opened(name);
    await pass(1);
    slow(3);
    await tap(name, buy);
    await tap(name, close);
    await tap('UI_Main', 'mailBtn');
    await pass(6);
    expect(openPages().slice(2, 4)).toEqual(['UI_Mail', 'UI_TopEffect']);
    await tap('UI_Mail', 'btn_close');
    await opened('UI_GetItem');
  },
);

it('a player who only closes the question sees the purchase in the shop', async () => {
  await play.newPlayer({ level: 60, unlocked: 'all', items: { spar: 5000 } });
  await tap('UI_Main', 'item_activity_1003/btn_click');
  await tap('UI_ShopMain', 'btn_buy');
  slow(2);
  await tap('UI_ShopBuyConfim', 'btn_confim');
  await tap('UI_ShopBuyConfim', 'btn_close');
  await opened('UI_GetItem');
  expect(page('UI_ShopMain')).toBeDefined();
});

it('what was paid for in yuan shows where it was bought, or waits like everything else', async () => {
  const SPAR = 'UI_ValuePack_Spar';
  const cashier = vi.spyOn(SdkHelper, 'PaySDK');
  /** Buys where the player is. The result lets the goods come. */
  const buy = async (name: PageName, button: string) => {
    cashier.mockClear();
    await tap(name, button);
    const [, orderId] = await until(() => cashier.mock.lastCall);
    return () => play.controls.confirmPayment(orderId!);
  };
  await play.newPlayer({ level: 60, unlocked: 'all' });
  // The local cashier delivers at once.
  (host() as HeadlessHost).confirms = false;
  void openUI(SPAR);
  await opened(SPAR);
  (await buy(SPAR, 'btn_buy[0]'))();
  await dismiss('UI_GetItem');
  const crystals = await buy(SPAR, 'btn_buy[1]');
  await tap(SPAR, 'btn_close');
  PayData.Instance.moilJump();
  const bones = await buy('UI_Moil', 'btn_buy');
  await closed('UI_Moil');
  await tap('UI_Main', 'mailBtn');
  await pass(1);
  for (const come of [bones, crystals]) {
    come();
    await pass(2);
  }
  expect(openPages().slice(2, 4)).toEqual(['UI_Mail', 'UI_TopEffect']);
  await tap('UI_Mail', 'btn_close');
  await shows('UI_GetItem', '600');
  expect(texts('UI_GetItem')).toContain('300');
  await dismiss('UI_GetItem');
  // The gift leads to the next one.
  await shows('UI_Moil', '巨兽骨x600');

  const later = await buy('UI_Moil', 'btn_buy');
  await play.signIn();
  await tap('UI_Main', 'mailBtn');
  await pass(1);
  later();
  await pass(2);
  expect(page('UI_GetItem')).toBeUndefined();
  const comeBack = async () => {
    await play.start({ storage: host().storage });
    await play.enter();
  };
  // The player leaves the game before seeing it.
  await comeBack();
  await shows('UI_GetItem', '600');
  await comeBack();
  await pass(3);
  expect(page('UI_GetItem')).toBeUndefined();
});

it('a duel does not follow a player who has gone to the mail before an opponent was found', async () => {
  await play.newPlayer({ level: 60, unlocked: 'all' });
  await tap('UI_Main', 'challengeBtn');
  await tap('UI_LeaderList', 'btnArena');
  await opened('UI_ArenaMain');
  await play.command('arenaattack 5000');
  await pass(130);
  await tap('UI_ArenaMain', '=日志');
  slow(2);
  await tap('UI_ArenaLog', 'btn_revenge');
  await tap('UI_ArenaLog', 'btn_close');
  await tap('UI_ArenaMain', 'btn_close');
  await tap('UI_Main', 'mailBtn');
  await pass(5);
  expect(openPages()[2]).toBe('UI_Mail');
  expect(page('Scene_Fight')).toBeUndefined();
});

it('a player who comes back to a window before the answer and asks again gets what was asked for', async () => {
  await play.newPlayer({ level: 60, unlocked: 'all' });
  const asks: [PageName, button: string, answer: PageName][] = [
    ['UI_ArenaMain', '=日志', 'UI_ArenaLog'],
    ['UI_Territory', 'btn_explore', 'UI_Territory_explore'],
  ];
  for (const [name, button, answer] of asks) {
    const ask = async () => {
      void openUI(name);
      await opened(name);
      await pass(1);
      slow(4);
      await tap(name, button);
    };
    await ask();
    await tap(name, 'btn_close');
    await ask();
    await opened(answer);
    UIFramework.instance.closeAllPop();
    await pass(1);
  }
});

it('a neighbour can be visited while the list of them is renewed', async () => {
  await play.newPlayer({ level: 60, unlocked: 'all' });
  void openUI('UI_Territory');
  await tap('UI_Territory', 'btn_explore');
  await until(() => play.sent(CMD.CS_ROLE_HOME_EXPLORE_REQ) === 2, 'the list to be renewed');
  slow(2);
  await tap('UI_Territory_explore', 'btn_goto');
  await opened('UI_Territory');
});

it('the fight for a level does not follow a player who has gone to the mail, and can be fought later', async () => {
  await play.newPlayer({ level: 60, unlocked: 'all' });
  await tap('UI_Main', 'nav_4');
  BattleData.Instance.attrs = attributes({ maxHp: 900_000, atk: 900_000 });
  slow(2);
  await tap('UI_Chapter', 'btnBattle');
  await tap('UI_Chapter', 'btn_close');
  await tap('UI_Main', 'mailBtn');
  await pass(5);
  expect(page('Scene_Fight')).toBeUndefined();
  await dismiss('UI_Mail');
  await tap('UI_Main', 'nav_4');
  await tap('UI_Chapter', 'btnBattle');
  await opened('Scene_Fight');
});

it('windows whose first record is late open with their content', async () => {
  await play.newPlayer({ level: 60, unlocked: 'all' });
  const entrances = [
    ['UI_Mail', 'countLbl', '1/50', () => tap('UI_Main', 'mailBtn')],
    [
      'UI_Territory',
      'idleNum',
      '1',
      async () => {
        await tap('UI_Main', 'homeBtn');
        await tap('UI_Home_list', '=领地');
      },
    ],
    [
      'UI_WorldBoss',
      'rtxt_challenge_count',
      '今日挑战次数:3/3',
      async () => {
        await tap('UI_Main', 'challengeBtn');
        await tap('UI_LeaderList', 'btn_worldBoss');
      },
    ],
  ] as const;
  for (const [window, name, words, enter] of entrances) {
    await play.start();
    await play.fillForm('player');
    await play.reachServers();
    await tap('UI_Login', 'loginBtn');
    await until(() => page('UI_Main'), 'the main screen');
    slow(4);
    await closed('UI_Login');
    await enter();
    await opened(window);
    expect(text(window, name)).toBe(words);
  }
});

it('a late list of homes covers neither the cart that was tapped after it nor the mail', async () => {
  await play.newPlayer({ level: 60, unlocked: 'all' });
  await tap('UI_Main', 'homeBtn');
  await tap('UI_Home_list', '=领地');
  await opened('UI_Territory');
  await pass(1);
  slow(1);
  await tap('UI_Territory', 'btn_explore');
  await tap('UI_Territory', 'car');
  await opened('UI_Territory_res');
  await pass(3);
  expect(page('UI_Territory_explore')).toBeUndefined();
  await tap('UI_Territory_res', 'btn_close');

  await tap('UI_Territory', 'btn_explore');
  await opened('UI_Territory_explore');
  await pass(1);
  slow(1);
  await tap('UI_Territory_explore', 'btn_goto');
  await tap('UI_Territory_explore', 'refreshNode');
  await opened('UI_CheckboxTips');
  await pass(3);
  expect(openPages().slice(2, 5)).toEqual(['UI_Territory_explore', 'UI_CheckboxTips', 'UI_TopEffect']);
  await tap('UI_CheckboxTips', '=取消');

  await tap('UI_Territory_explore', 'btn_goto');
  await shows('UI_Territory', '返回');
  await pass(1);
  slow(1);
  await tap('UI_Territory', 'btn_close');
  await tap('UI_Main', 'mailBtn');
  await pass(3);
  expect(page('UI_Territory_explore')).toBeUndefined();
});

it('an offer after a defeat does not cover the next fight, and comes when that is over', async () => {
  const offer = 'UI_ConditionGiftPack';
  await play.newPlayer({ level: 30, unlocked: 'all', commands: ['skiprl 10010'] });
  // Before, the first charge is offered at once.
  play.controls.moveClock(9 * DAY_SECONDS);
  await play.command('giftpacks 1');
  await pass(5);
  UIFramework.instance.closeAllPop();
  UIFramework.instance.clearAllTeam();
  const fight = async (maxHp: number) => {
    BattleData.Instance.attrs = attributes({ maxHp, atk: 300 });
    await tap('UI_Chapter', 'btnBattle');
  };
  await tap('UI_Main', 'nav_4');
  await fight(1);
  await opened('UI_Lost', 60);
  slow(0.7);
  await dismiss('UI_Lost');
  await fight(900_000);
  await opened('UI_Battle');
  await pass(3);
  expect([page(offer), part('UI_Battle', 'round')?.activeInHierarchy]).toEqual([undefined, true]);
  await opened('UI_Win', 90);
  await dismiss('UI_Win');
  await pass(1);
  await tap('UI_Chapter', 'btn_close');
  await opened(offer);
});

it('notices that come late wait until the player has chosen a server', async () => {
  await play.start();
  const { http } = host();
  vi.spyOn(host(), 'http').mockImplementation(async (address, options) => {
    if (address.includes('/notice')) await game.wait(2500);
    return http.call(host(), address, options);
  });
  await play.fillForm('friend');
  await tap('UI_Login', 'btn_notice');
  await tap('UI_Login', '=点击换区 ›');
  await opened('UI_ChooseServer');
  await pass(4);
  expect(page('UI_Notice')).toBeUndefined();
  await tap('UI_ChooseServer', 'btn_close');
  await opened('UI_Notice');
});

it('a price that is tapped again while the order is still on its way is ordered once', async () => {
  const WINDOW = 'UI_Territory_goldmine';
  const orders = () => play.sent(CMD.CS_PAY_INFO_GET_REQ);
  await play.newPlayer({ level: 60, unlocked: 'all', host: 'wechat', answers: { pay: 'cancelled' } });
  void openUI(WINDOW, 1);
  await opened(WINDOW);
  slow(6);
  await touch(part(WINDOW, 'btn_pay')!);
  await pass(3);
  await touch(part(WINDOW, 'btn_pay')!);
  await pass(6);
  expect(orders()).toBe(1);
  // After a change of mind the player can still buy.
  await tap(WINDOW, 'btn_pay');
  await pass(1);
  expect(orders()).toBe(2);
});

it('a player who comes back before the answer buys nothing for a price that has risen since', async () => {
  await play.newPlayer({ level: 60, unlocked: 'all', items: { coin: 3000, spar: 600, beastbones: 1000 } });
  const paid = async (itemId: number, buy: () => Promise<void>) => {
    const before = player.ownNum(itemId);
    await buy();
    await pass(15);
    return before - player.ownNum(itemId);
  };
  const HIRE = 'UI_Territory_peon';
  await tap('UI_Main', 'homeBtn');
  await tap('UI_Home_list', '=领地');
  await opened('UI_Territory');
  await tap('UI_Territory', 'btn_peon');
  const forWorkers = await paid(EItemId.beastbones, async () => {
    await shows(HIRE, '30');
    await pass(1);
    slow(12);
    await tap(HIRE, 'addBtn');
    await tap(HIRE, 'btn_close');
    // Longer than a closed window is kept if it waits for nothing.
    await pass(8);
    await tap('UI_Territory', 'btn_peon');
    await tap(HIRE, 'addBtn');
  });
  await tap(HIRE, 'btn_close');

  const forCarts = await paid(EItemId.coin, async () => {
    await tap('UI_Territory', 'btn_refresh');
    await opened('UI_Territory_refresh');
    // From now on the button behind the question does not ask.
    TerritoryData.Instance.refreshTips = false;
    slow(3);
    await tap('UI_Territory_refresh', 'btn_confirm');
    await tap('UI_Territory_refresh', 'btn_close');
    await tap('UI_Territory', '=免费');
  });
  await tap('UI_Territory', 'btn_close');

  const forChallenges = await paid(EItemId.spar, async () => {
    await tap('UI_Main', 'challengeBtn');
    await tap('UI_LeaderList', 'btn_mine');
    await tap('UI_Mine', 'mine_area_swtich_item_4/btn_choose');
    await pass(0.5);
    await tap('UI_Mine', 'mine_item_404/btn_choose');
    await tap('UI_MineInfo', 'btn_challenge_time');
    slow(3);
    await tap('UI_ConfirmDialog', '=确定');
    await tap('UI_MineInfo', 'btn_close');
    await tap('UI_Mine', 'btn_challenge_time');
    await pass(0.5);
    if (page('UI_ConfirmDialog')) await tap('UI_ConfirmDialog', '=确定');
  });
  expect([forWorkers, forCarts, forChallenges]).toEqual([30, 0, 50]);
});

const onTab = async (entrance: number, name: PageName, tab: string) => {
  await openEntrance(entrance, name);
  await tap(name, tab);
};

it.each<[PageName, button: string, last: string, open: () => unknown]>([
  ['UI_ValuePack_Spar', 'btn_buy', '300晶石 ￥30', () => void openUI('UI_ValuePack_Spar')],
  ['UI_FearlessRoad', 'btn_purchase', '无畏豪华礼包 ￥68', () => onTab(1005, 'UI_FearlessRoad', 'activity_tab_4')],
  ['UI_ActivityCardCall', 'btn_purchase', '结伴礼 ￥30', () => onTab(3002, 'UI_ActivityCardCall', 'tab_2')],
])('a tap on one price and then another opens the cashier for the last: %s', async (name, button, last, open) => {
  await play.newPlayer({
    unlocked: ['valuePacks', 'heroSummon', 'activities', 'seasons'],
    commands: ['activity 9002 1 2'],
  });
  await open();
  await opened(name);
  await pass(1);
  slow(2);
  for (const row of [0, 1]) await touch(part(name, `${button}[${row}]`)!);
  await pass(4);
  expect((host() as HeadlessHost).modals.map(({ content }) => content)).toEqual([last]);
});

it.each(['game', 'account'])(
  'no cashier opens over what the player has gone to since tapping a price: the %s service is late',
  async late => {
    await play.newPlayer({ level: 60, unlocked: 'all' });
    void openUI('UI_ValuePack_Spar');
    await opened('UI_ValuePack_Spar');
    await pass(1);
    if (late === 'game') slow(3);
    else slowHttp(3);
    await touch(part('UI_ValuePack_Spar', 'btn_buy[0]')!);
    await tap('UI_ValuePack_Spar', 'btn_close');
    await tap('UI_Main', 'mailBtn');
    await pass(6);
    expect((host() as HeadlessHost).modals).toEqual([]);
  },
);

it('a window that closes as soon as its goods are ordered still leads to the cashier', async () => {
  await play.newPlayer({ level: 60, unlocked: 'all' });
  void openUI('UI_SecondPay');
  await opened('UI_SecondPay');
  await pass(1);
  slowHttp(2);
  await tap('UI_SecondPay', 'btn_pay');
  await closed('UI_SecondPay');
  await pass(4);
  expect((host() as HeadlessHost).modals).toHaveLength(1);
});

it('a price that is tapped again just before its cashier opens brings no second one behind it', async () => {
  await play.newPlayer({ level: 60, unlocked: 'all' });
  void openUI('UI_ValuePack_Spar');
  await opened('UI_ValuePack_Spar');
  await pass(1);
  slowHttp(2);
  const buy = part('UI_ValuePack_Spar', 'btn_buy[0]')!;
  await touch(buy);
  await pass(1.5);
  slow(1);
  await touch(buy);
  await pass(6);
  expect((host() as HeadlessHost).modals).toHaveLength(1);
});

it('a player who leaves while data is still being fetched leaves nothing for the next one', async () => {
  await play.newPlayer({ level: 30 });
  await play.signIn();
  await play.start();
  await play.fillForm('player');
  await play.reachServers();
  expect(leftovers()).toEqual([]);
});

it('the next player on a device finds nothing of the one before, whatever that one has used', async () => {
  await play.newPlayer({ level: 30 });
  // What is left after the logout fails the test.
  useEverything();
});

it('a player who summons a second pet before the first has come gets both, one after the other', async () => {
  const commands = ['petoffers 2101 2102 2103'];
  await play.newPlayer({ level: 60, unlocked: 'all', items: { petrune: 1000 }, commands });
  void openUI('UI_PetSummon');
  await opened('UI_PetSummon');
  slow(3);
  for (const pet of [0, 1]) {
    await tap('UI_PetSummon', `btn_choose[${pet}]`);
    await pass(0.6);
    await tap('UI_PetSummon', 'pet_summon_info/btn_buy');
    await pass(0.6);
  }
  const shown = new Set<string | undefined>();
  for (let pet = 0; pet < 2; pet++) {
    await opened('UI_PetSummonResult');
    await pass(1.5);
    shown.add(text('UI_PetSummonResult', 'txt_name'));
    await tapAt(8, 8);
    await pass(1.5);
  }
  expect([shown.size, player.ownNum(EItemId.petrune)]).toEqual([2, 940]);
});
