import { describe, expect, it, vi } from 'vitest';
import { happen } from '../../../server/game/events';
import { withRole } from '../../../server/testing/work';
import { EItemId } from '../../core/Enums';
import { player } from '../../data/player';
import { Toggle } from '../../engine';
import { openEntrance, takeReward } from '../../game/testing/activities';
import {
  answered,
  closed,
  crystals,
  golden,
  opened,
  page,
  part,
  pass,
  shows,
  startPlay,
  tap,
  text,
  texts,
  tipped,
  until,
} from '../../game/testing/play';
import { CMD, serverproto } from '../../net/schema';
import { GameMgr } from '../../ui/GameMgr';
import { openUI } from '../../ui/page/opening';
import { G_ActivityData } from '../registry/ActivityData';
import { G_ActivityLuckData as luck } from './ActivityLuckData';

const WINDOW = 'UI_Luck';
const MOVE = 'UI_Luck_Auto_Move';
const ROLL = CMD.CS_OPERATION_ACTIVITY_ROLL_DICE_REQ;
const positions = Array.from({ length: 16 }, (_, index) => index + 1);

const cellsWith = (name: string) => positions.filter(position => part(WINDOW, `cell_${position}/${name}`));
const token = () => cellsWith('img_coordinate');

describe('the luck dice', () => {
  const play = startPlay();

  async function open(dice: number, position = 0, throws = 0, crystals = 0): Promise<void> {
    const commands = ['activity 5001 1', `addres 35 ${dice}`, `luckdice ${position} ${throws}`];
    await play.newPlayer({ unlocked: ['activities'], items: { spar: crystals }, commands });
    await openEntrance(1012, WINDOW);
  }

  /** From now on the server's die shows this number. */
  const loadDie = (pips: number) => vi.spyOn(play.server.game, 'random').mockReturnValue((pips - 0.5) / 6);

  async function beginFreeMove(): Promise<void> {
    await tap(WINDOW, 'btn_move');
    await tap(MOVE, 'btn_use');
    await closed(MOVE);
  }

  async function moveTo(position: number): Promise<void> {
    await tap(WINDOW, `cell_${position}/btn_receive`);
    await tap('UI_BuyDialog', '=确定');
  }

  it('walks over the end of the ring, and shows the reward when the token has arrived', async () => {
    await open(2, 15);
    loadDie(3);
    await tap(WINDOW, 'btn_draw_single');
    await pass(0.5);
    await tap(WINDOW, 'btn_draw_single');
    const walked = new Set<number>();
    await until(() => walked.add(token()[0]!) && page('UI_GetItem'), 'the reward');
    expect([...walked]).toEqual([15, 16, 1, 2]);
    expect(await takeReward()).toEqual(['5']);
    expect([play.sent(ROLL), text(WINDOW, 'lb_dice_single'), text(WINDOW, 'lb_dice_auto')]).toEqual([
      1,
      '1/1',
      '1/300',
    ]);
  });

  it('throws ten in turn for one popup; a limited cell pays until it has run out', async () => {
    await open(9);
    expect(golden(WINDOW), 'the throw that the dice pay for').toEqual(['btn_draw_single']);
    const ways = vi.spyOn(GameMgr.Instance, 'showPropsGetWays');
    await tap(WINDOW, 'btn_draw_multiple');
    await opened('UI_PropsGetWays');
    await tap('UI_PropsGetWays', 'btn_close');
    expect([ways.mock.calls, Boolean(part(WINDOW, 'img_coordinate_start'))]).toEqual([[[35, 10]], true]);
    await tap(WINDOW, 'toggle');
    await tipped('再掷10个骰子可跳过动画');
    expect(part(WINDOW, 'toggle')!.get(Toggle)!.checked).toBe(false);

    await play.grant({ luckDice: 2 });
    loadDie(4);
    await tap(WINDOW, 'btn_draw_multiple');
    await opened('UI_GetItem', 20);
    // Cells 4 and 16 pay once, cell 8 three times and cell 12 twice.
    expect((await takeReward()).sort()).toEqual(['1', '110', '30']);
    expect([play.sent(ROLL), token(), cellsWith('sp_sold_out')]).toEqual([10, [8], [4, 16]]);
    expect([text(WINDOW, 'cell_8/lb_num'), part(WINDOW, 'img_coordinate_start')]).toEqual(['5/8', undefined]);

    await tap(WINDOW, 'toggle');
    await tap(WINDOW, 'btn_draw_single');
    await opened('UI_GetItem', 1.6);
    expect(token()).toEqual([12]);
  });

  it('shows what a broken batch has won, and goes on after a lost reply or a closed window', async () => {
    await open(13);
    loadDie(1);
    const throwDice = luck.throwDice.bind(luck);
    const thrown = vi.spyOn(luck, 'throwDice').mockImplementation(() => {
      if (thrown.mock.calls.length === 3) play.controls.refuse('CS_OPERATION_ACTIVITY_ROLL_DICE_REQ');
      return throwDice();
    });
    await tap(WINDOW, 'btn_draw_multiple');
    expect(await takeReward()).toEqual(['150', '5']);
    expect([play.sent(ROLL), token()]).toEqual([3, [2]]);
    thrown.mockRestore();

    play.controls.swallow('SC_OPERATION_ACTIVITY_ROLL_DICE_ACK');
    await tap(WINDOW, 'btn_draw_single');
    await play.reconnected();
    expect(await takeReward()).toEqual(['3000']);
    expect([token(), text(WINDOW, 'lb_dice_multiple')]).toEqual([[3], '10/10']);

    await tap(WINDOW, 'btn_draw_single');
    await tap(WINDOW, 'btn_close');
    // Elsewhere the player is not interrupted.
    await tap('UI_Main', 'item_role_head/btn_click');
    await pass(5);
    await tap('UI_Settings', 'btn_close');
    expect(await takeReward()).toEqual(['100']);
  });

  it('sells a free move for 300 points, to any cell that still pays', async () => {
    await open(1, 1, 600);
    await beginFreeMove();
    expect([cellsWith('img_select_light').length, token()]).toEqual([16, []]);
    await moveTo(4);
    expect(await takeReward()).toEqual(['100']);

    await beginFreeMove();
    await tap(WINDOW, 'cell_4/btn_receive');
    await tipped('当前位置无法到达');
    loadDie(1);
    await tap(WINDOW, 'btn_draw_single');
    await tipped('自由移动状态已取消');
    await takeReward();

    play.controls.refuse('CS_OPERATION_ACTIVITY_FREE_DICE_REQ');
    await beginFreeMove();
    await moveTo(13);
    await until(() => token()[0] === 5, 'the token at its place');
    await beginFreeMove();
    await moveTo(13);
    expect(await takeReward()).toEqual(['30']);
    expect([token(), text(WINDOW, 'lb_dice_auto'), cellsWith('btn_receive')]).toEqual([[13], '1/300', []]);
    await expect(asked(luck.sendReceiveRewardReq(1))).resolves.toBe(serverproto.ErrorCode.ERROR_RES_NOT_ENOUGH);
  });

  it('pays a throw-count reward once; at the end the dice go and unclaimed rewards are mailed', async () => {
    await open(5, 1, 50);
    await tap(WINDOW, 'reward_0/btn_claim');
    expect(await takeReward()).toEqual(['50']);
    expect([0, 1, 2].map(index => Boolean(part(WINDOW, `reward_${index}/btn_claim`)))).toEqual([false, true, false]);
    const { ERROR_ACTIVITIES_HAS_REWARD, ERROR_ACTIVITIES_REWARD_NOT } = serverproto.ErrorCode;
    const claim = (id: number) => asked(G_ActivityData.requestOperationActivityReward(5001, 13, id));
    expect([await claim(10001), await claim(10003)]).toEqual([
      ERROR_ACTIVITIES_HAS_REWARD,
      ERROR_ACTIVITIES_REWARD_NOT,
    ]);

    await play.command('activity 5002 1');
    await shows(WINDOW, '卡片幸运棋');
    expect([text(WINDOW, 'lb_score'), player.ownNum(EItemId.luckDice), text(WINDOW, 'cell_8/lb_num')]).toEqual([
      '0',
      0,
      '12/12',
    ]);
    await tap(WINDOW, 'btn_move');
    await opened(MOVE);
    await pass(0.5);
    await play.command('activity 5002 0');
    await closed(WINDOW);
    await closed(MOVE);
    await expect(asked(luck.throwDice())).resolves.toBe(serverproto.ErrorCode.ERROR_ACTIVITIES_NOT);
    void openUI('UI_Mail');
    await shows('UI_Mail', '随从幸运棋奖励补发');
  });

  it('gives dice for tasks and gifts, anew each day', async () => {
    await open(0, 0, 0, 250);
    withRole(play.server, play.roleId, turn => happen(turn, serverproto.TaskEvent.Open_Chest_Count, 150));
    await until(() => part(WINDOW, 'tab_1/item_redpoint'), 'the red point of the tasks');
    await tap(WINDOW, 'tab_1');
    await shows(WINDOW, '后任务重置');
    await tap(WINDOW, 'btn_reward');
    expect(await takeReward()).toEqual(['8']);

    await tap(WINDOW, 'tab_2');
    await tap(WINDOW, 'btn_free');
    await takeReward();
    expect([texts(WINDOW, 'txt_title')[0], part(WINDOW, 'tab_2/item_redpoint')]).toEqual(['晶石礼包', undefined]);
    await tap(WINDOW, 'btn_cost_item');
    await takeReward();
    expect([text(WINDOW, 'txt_buy_limit'), player.ownNum(EItemId.luckDice), crystals()]).toEqual([
      '每日限购：1',
      22,
      10,
    ]);
    await tap(WINDOW, 'btn_cost_item');
    await tap('UI_PropsGetWays', 'btn_close');

    await pass(86_400);
    await until(() => luck.rdpCheckGift(), 'the free gift of the next day');
    withRole(play.server, play.roleId, turn => happen(turn, serverproto.TaskEvent.Open_Chest_Count, 50));
    await until(() => luck.rdpCheckTask(), 'a task that is done again');
  });
});

/** The code with which a request is refused; 0 when it succeeds. */
const asked = (request: Promise<unknown>): Promise<number> =>
  answered(
    request.then(
      () => 0,
      error => error.code,
    ),
  );
