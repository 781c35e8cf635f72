import { describe, expect, it } from 'vitest';
import type { Items } from '../../../server/features/items';
import { GuideData } from '../../adventure/guide/GuideData';
import { EItemId, GUIDE_KEY } from '../../core/Enums';
import { player } from '../../data/player';
import { game, type Node } from '../../engine';
import {
  closed,
  dismiss,
  opened,
  openPages,
  page,
  part,
  parts,
  pass,
  screen,
  shows,
  startPlay,
  tap,
  tapAt,
  text,
  texts,
  tipped,
  touch,
  until,
} from '../../game/testing/play';
import { CMD } from '../../net/schema';
import { item_tools } from '../../ui/items/item_tools';
import { SeasonPetData as data } from './SeasonPetData';

const play = startPlay();
const WINDOW = 'UI_Season_Pet';
const HAND_IN = 'UI_Season_Pet_HandIn';
const CHOICE = 'UI_Season_Pet_Chose';
const { season1_badge: BADGE, season1_point: POINT, item_season1_xx: SUPPLY, spar } = EItemId;

async function enter(items: Items = {}, ...commands: string[]): Promise<void> {
  await play.newPlayer({
    level: 60,
    unlocked: 'all',
    commands: ['season 1', 'addpet 2405', 'addpet 2301', ...commands],
  });
  await play.grant(items);
  await tap('UI_Main', 'item_season_UImain/root');
  await shows(WINDOW, '讨伐目标：');
}

async function takeReward(): Promise<void> {
  await opened('UI_GetItem', 10);
  await dismiss('UI_GetItem');
}

/** Taps the nth open seat in view, and gives the first idle pet in the choice, or the one on another seat. */
async function choice(nth: number, pet: 'idle' | 'seated'): Promise<Node> {
  await touch(parts(WINDOW, 'B_add')[nth]!);
  await shows(CHOICE, '+');
  const heads = parts(CHOICE, 'season_petschedule_head');
  const head = heads.find(
    node => node.child('root_tag_battle')!.active === (pet === 'seated') && !node.find('sp_selected')!.active,
  );
  return head!.find('btn_click')!;
}

const seat = async (nth: number) => touch(await choice(nth, 'idle'));

const seatedPets = () => [10011, 10012].map(boss => data.getBossPet(boss, 0)?.petId);

describe('the pet crusade', () => {
  it('unlocks a boss, trades seats, earns supplies and hands them in at a member’s price', async () => {
    await enter({}, 'joinguild 3');
    await touch(parts(WINDOW, 'btn_unlock')[0]!);
    await tap('UI_Confirm_Res', '=解锁');
    await until(() => data.isPetBossUnlock(10012), 'the unlock');
    const locks = parts(WINDOW, 'lock').length;
    await pass(1);
    expect([parts(WINDOW, 'lock').length, data.badge]).toEqual([locks - 1, 100]);

    for (const nth of [0, 1]) {
      await seat(nth);
      await closed(CHOICE);
    }
    const [first, second] = seatedPets();
    const pet = screen.centre(await choice(0, 'seated'));
    await pass(1);
    const left: CMD[] = [];
    play.line.onSend = id => left.push(id);
    await tapAt(pet.x, pet.y);
    // A player who quits the game now leaves no seat empty.
    expect(left.filter(id => id === CMD.CS_RO_SEASON_PET_EXPEDITION_REQ)).toHaveLength(4);
    await tipped('上阵成功');
    await closed(CHOICE);
    expect([seatedPets(), play.sent(CMD.CS_RO_SEASON_PET_EXPEDITION_REQ)]).toEqual([[second, first], 6]);

    // One step is refused: the list shows that a pet is idle now, and it can be seated again.
    const exchange = await choice(0, 'seated');
    play.controls.refuse('CS_RO_SEASON_PET_EXPEDITION_REQ');
    await touch(exchange);
    await pass(1);
    const heads = parts(CHOICE, 'season_petschedule_head');
    const idle = heads.filter(head => !head.child('root_tag_battle')!.active);
    expect(heads.length - idle.length).toBe(1);
    await touch(idle[0]!.find('btn_click')!);
    await closed(CHOICE);
    expect(seatedPets()).toEqual([second, first]);

    await tap(WINDOW, 'btn_getPrize');
    await tipped('没有可领取的奖励');
    const rate = Number.parseInt(text(WINDOW, 'clock')!, 10);
    expect(data.rdpCheckEntrance()).not.toBe(true);
    await pass(610);
    expect(data.rdpCheckEntrance(), 'red: there is income').toBe(true);
    await tap(WINDOW, 'btn_income');
    await tap('UI_Season_Crusade_Income', 'getBtn');
    await takeReward();
    await shows('UI_Season_Crusade_Income', '暂时没有');
    await tap('UI_Season_Crusade_Income', 'btn_close');
    expect(rate).toBeGreaterThan(0);
    expect(player.ownNum(SUPPLY)).toBe(2 * rate);

    await tap(WINDOW, 'btn_season_rsupply');
    await until(() => part(HAND_IN, 'other/B_handIn'), 'the members');
    const best = Math.max(...data.rewardInfo!.other.map(({ price }) => price[SUPPLY]!));
    expect(best).toBeGreaterThan(data.getPetSeasonResPrice(SUPPLY));
    // The best price has changed since.
    data.rewardInfo!.other.at(-1)!.price[SUPPLY] = 99;
    await tap(HAND_IN, 'item_season_canHandIn/click');
    await shows(HAND_IN, '99');
    const { x, y } = screen.centre(part(HAND_IN, 'other/B_handIn')!);
    await tapAt(x, y);
    await tipped('价格已变更，上交失败');
    await until(() => !texts(HAND_IN).includes('99'), 'the new prices');
    expect(player.ownNum(SUPPLY)).toBe(2 * rate);
    // They arrive once more while the finger is down.
    await pass(1);
    game.touch.start(1, x, y);
    void data.getPetRewardInfo();
    await pass(0.2);
    game.touch.end(1, x, y);
    await takeReward();
    expect([data.score, player.ownNum(SUPPLY)]).toEqual([2 * rate * best, 0]);
    await tap(HAND_IN, 'self/B_handIn');
    await tipped('没有可以上交的补给');
  });

  it('sells quick crusades, refreshes prices at a rising cost, and survives a refusal and a lost reply', async () => {
    await enter({ [BADGE]: 3000, [spar]: 5000 });
    await tap(WINDOW, 'btn_season_battle');
    await tap('UI_CheckboxTips', '=确认');
    await tipped('没有任何讨伐目标');

    play.controls.swallow('SC_RO_SEASON_PET_EXPEDITION_ACK');
    await seat(0);
    await play.reconnected();
    await closed(CHOICE);
    await tap(WINDOW, 'btn_season_battle');
    data.petBuyTen = true;
    await tap('UI_CheckboxTips', '=确认');
    await takeReward();
    expect([data.badge, player.ownNum(SUPPLY)]).toEqual([300, 120 * data.prizeBoss(data.getPetBossList()[0]!).val]);

    await tap(WINDOW, 'btn_season_rsupply');
    play.controls.refuse('CS_RO_SEASON_PET_REWARD_SUBMIT_REQ');
    await tap(HAND_IN, 'self/B_handIn');
    await tipped('价格已变更，上交失败');
    expect([data.score, page('UI_GetItem')]).toEqual([0, undefined]);

    // The chosen amount stays when the prices change.
    await tap(HAND_IN, 'leftBtn');
    const chosen = text(HAND_IN, 'useLbl');
    await tap(HAND_IN, 'btn_refresh');
    play.line.silence(4);
    await tap('UI_Confirm_Res_Toggle', '=刷新');
    await pass(2);
    await tap(HAND_IN, 'btn_refresh');
    await shows('UI_Confirm_Res_Toggle', '免费');
    await until(() => data.refreshCost?.val === 50, 'the next price');
    await tap('UI_Confirm_Res_Toggle', '=刷新');
    await shows('UI_Confirm_Res_Toggle', '/50');
    await tap('UI_Confirm_Res_Toggle', '=取消');
    data.refreshTips = false;
    const costs: number[] = [];
    while (part(HAND_IN, 'btn_refresh') && costs.length < 12) {
      const before = player.ownNum(spar);
      await tap(HAND_IN, 'btn_refresh');
      await pass(2);
      costs.push(before - player.ownNum(spar));
    }
    expect(costs).toEqual([50, 100, 200, 200, 200, 200, 200, 200, 200]);
    expect(text(HAND_IN, 'useLbl')).toBe(chosen);
    expect(Number(chosen)).toBeLessThan(player.ownNum(SUPPLY));
  });

  it('guides from the entrance to the quick crusade, and pays a task for an unlocked seat', async () => {
    await play.newPlayer({ level: 60, unlocked: 'all', commands: ['season 1'] });
    void GuideData.Instance.run(61);
    await pass(0.5);
    await tap('UI_Main', 'item_season_UImain/root');
    await pass(2);
    expect(GuideData.Instance.nowStepKey).toBe(GUIDE_KEY.season1Quick);

    await tap(WINDOW, 'unLockBtn');
    await tap('UI_Confirm_Res', '=解锁');
    await until(() => parts(WINDOW, 'B_add').length === 2, 'the second seat');
    await tap(WINDOW, 'tab_3');
    await tap(WINDOW, '=领取');
    await takeReward();
    expect(data.badge).toBe(150);
  });

  it('warns before a pet on an expedition is dismissed', async () => {
    await enter();
    await seat(0);
    await until(() => data.haveExpeditionPet(), 'a pet on its way');
    await tap(WINDOW, 'btn_close');
    await tap('UI_Main', 'btn_pet');
    const told: boolean[] = [];
    for (const pet of [0, 1]) {
      await tap('UI_Pet', `pet_list_grid/btn_click[${pet}]`);
      await tap('UI_Pet', 'btn_dismiss');
      await shows('UI_ConfirmDialog', '遣散随从将返还');
      told.push(texts('UI_ConfirmDialog').some(line => line.includes('正在讨伐')));
      await tap('UI_ConfirmDialog', 'btn_cancel');
    }
    expect(told.sort()).toEqual([false, true]);
  });

  it('counts no supplies of an earlier run of the same season', async () => {
    await enter({}, `addres ${SUPPLY} 12`);
    expect(player.ownNum(SUPPLY)).toBe(12);
    await play.command('season 1');
    await until(() => player.ownNum(SUPPLY) === 0, 'the new run');
  });

  it('draws limited prizes first, lowers their counts, and closes when the season changes', async () => {
    await enter({ [POINT]: 820_000 });
    await tap(WINDOW, 'tab_1');
    await tap(WINDOW, 'B_toggleAni');
    await tipped('再抽10次可跳过');
    play.controls.refuse('CS_ROLE_LIMIT_DRAW_REQ');
    await tap(WINDOW, 'btn_lottery');
    await tipped('出错啦~');
    await pass(0.5);
    expect(parts(WINDOW, 'item_season_boxBubble')).toHaveLength(12);

    await tap(WINDOW, 'B_toggleTen');
    const shown = () => texts(WINDOW, 'list').filter(line => line.startsWith('限量'));
    const before = shown();
    while (data.limitPrizeNum === 6) {
      await tap(WINDOW, 'btn_lottery');
      await opened('UI_GetItem', 10);
      await pass(1.5);
      const drawn = data.prizes.filter(({ config }) => data.getLimitNum(config.Id));
      const first = part('UI_GetItem', 'item_tools')!.get(item_tools)!.item!.config.Id;
      if (drawn.length) expect(drawn.map(({ reward }) => reward!.key)).toContain(first);
      await dismiss('UI_GetItem');
    }
    expect(shown()).not.toEqual(before);
    expect(data.score).toBe(820_000 - 20_000 * data.seasonPet!.drawData!.totalCount);

    await tap(WINDOW, 'btn_lottery');
    await tap(WINDOW, 'btn_close');
    await opened('UI_GetItem', 0.5);
    await takeReward();

    await tap('UI_Main', 'item_season_UImain/root');
    await tap(WINDOW, 'tab_1');
    await tap(WINDOW, 'B_weight');
    await shows('UI_Season_Box_Probability', '0.3%');
    await play.command('season 2');
    await closed('UI_Season_Box_Probability');
    await closed(WINDOW);
  });

  it('shows nobody else what was drawn by a player who has signed out during the animation', async () => {
    await enter({ [POINT]: 20_000 });
    await tap(WINDOW, 'tab_1');
    await tap(WINDOW, 'btn_lottery');
    await until(() => data.score === 0, 'the draw');
    play.controls.kick();
    await tap('UI_NetTipDialog', 'btn_confirm');
    await pass(10);
    expect(openPages()).not.toContain('UI_GetItem');
  });
});
