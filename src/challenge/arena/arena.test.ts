import { describe, expect, it } from 'vitest';
import { arenaLadder, weekOf } from '../../../server/features/arena/scores';
import { WEEK } from '../../../server/game/calendar';
import { withWorld } from '../../../server/testing/work';
import { BattleMode } from '../../battle/BattleMode';
import { EItemId } from '../../core/Enums';
import { player } from '../../data/player';
import { host, Label } from '../../engine';
import {
  answered,
  closed,
  crystals,
  dismiss,
  golden,
  opened,
  page,
  part,
  pass,
  screen,
  shows,
  startPlay,
  tap,
  tapAt,
  text,
  texts,
  tipped,
  until,
} from '../../game/testing/play';
import { CMD } from '../../net/schema';
import { colors } from '../../ui/kit';
import { ownAttributes } from '../testing/fights';
import { ArenaData } from './ArenaData';
import { ageText, bestTraits } from './arenaTexts';

const powers = () => texts('UI_ArenaMain', 'item_arenainfo/lb_power').map(Number);

describe('the arena', () => {
  const play = startPlay();

  async function openArena(items = {}): Promise<void> {
    await play.newPlayer({ level: 18, unlocked: ['challenges', 'arena'], items });
    await enterArena();
  }

  async function enterArena(): Promise<void> {
    await tap('UI_Main', 'challengeBtn');
    await tap('UI_LeaderList', 'btnArena');
    await opened('UI_ArenaMain');
    await pass(0.5);
  }

  it('offers opponents by power, and a win and a loss each take a ticket and move the scores', async () => {
    await openArena();
    expect([text('UI_ArenaMain', 'lb_ticket'), text('UI_ArenaMain', 'lb_my_rank')]).toEqual(['3/3', '未上榜']);
    expect(powers()).toEqual(powers().sort((a, b) => b - a));
    expect(powers()).toHaveLength(3);

    const manuals = player.ownNum(EItemId.mountManual);
    const rival = Number(text('UI_ArenaMain', 'item_arenainfo[0]/lb_score')!.replace('积分', ''));
    ownAttributes('overwhelming');
    await tap('UI_ArenaMain', 'item_arenainfo[0]/node_btn');
    await opened('UI_Win', 90);
    await until(() => part('UI_Win', 'layout_my/lb_jia'), 'the scores');
    const gain = Number(text('UI_Win', 'layout_my/lb_jia')!.slice(1, -1));
    expect(text('UI_Win', 'layout_enemy/lb_jian')).toBe(`(-${Math.round(gain / 2)})`);
    expect(Number(text('UI_Win', 'layout_enemy/lb_score'))).toBeLessThan(rival);
    await dismiss('UI_Win');
    expect(['lb_ticket', 'lb_my_score'].map(name => text('UI_ArenaMain', name))).toEqual(['2/3', `${1000 + gain}`]);
    expect([Number(text('UI_ArenaMain', 'lb_my_rank')) > 0, player.ownNum(EItemId.mountManual)]).toEqual([
      true,
      manuals + 3,
    ]);

    ownAttributes('hopeless');
    await tap('UI_ArenaMain', 'item_arenainfo[0]/node_btn');
    await opened('UI_LostArena', 90);
    expect(text('UI_LostArena', 'layout_enemy/lb_jian')).toBe('(0)');
    expect(['my', 'enemy'].map(side => part('UI_LostArena', `layout_${side}/lb_jian`)!.get(Label)!.color)).toEqual([
      colors.lackOnButton,
      colors.white,
    ]);
    await pass(1);
    const portrait = screen.centre(part('UI_LostArena', 'layout_enemy/sp_headImg')!);
    await tapAt(portrait.x, portrait.y);
    await closed('UI_LostArena');
    expect([BattleMode.manager, ArenaData.Instance.tickets]).toEqual([undefined, 1]);
    expect(Number(text('UI_ArenaMain', 'lb_my_score'))).toBeLessThan(1000 + gain);
    expect(player.ownNum(EItemId.mountManual), 'three for the win and one for the defeat').toBe(manuals + 4);
  });

  it('shows the whole ranking after a break, too, when its first places are fetched at the same time', async () => {
    await openArena();
    await tap('UI_ArenaMain', 'btn_rank');
    await opened('UI_Rank');
    await pass(1);
    const names = texts('UI_Rank', 'txt_name');
    expect(names.length).toBeGreaterThan(3);
    play.controls.cut();
    await play.reconnected();
    await pass(1);
    expect(texts('UI_Rank', 'txt_name')).toEqual(names);
  });

  it('sends nothing without tickets or coins, and sells tickets for crystals', async () => {
    await openArena({ [EItemId.spar]: 600 });
    ArenaData.Instance.arenaNtf!.challengeCount = 0;
    for (const button of ['item_arenainfo/node_btn', '=更换对手']) {
      await tap('UI_ArenaMain', button);
      await tap('UI_PropsGetWays', 'btn_close');
      await closed('UI_PropsGetWays');
    }
    expect([CMD.CS_PLAYER_FIGHT_INFO_REQ, CMD.CS_ARENA_MATCH_REQ].map(id => play.sent(id))).toEqual([0, 0]);

    const before = crystals();
    await tap('UI_ArenaMain', 'btn_add_ticket');
    for (let more = 0; more < 4; more++) await tap('UI_BuyDialog', 'btn_jia');
    await tap('UI_BuyDialog', 'btn_confim');
    await shows('UI_GetItem', '5');
    await dismiss('UI_GetItem');
    expect([before - crystals(), text('UI_ArenaMain', 'lb_ticket')]).toEqual([500, '8/3']);
  });

  it('begins anew in an open window when the week ends', async () => {
    await play.newPlayer({ level: 18, unlocked: ['challenges', 'arena'] });
    const left = withWorld(play.server, world => weekOf(world.now) + WEEK - world.now);
    play.controls.moveClock(left / 1000 - 60);
    withWorld(play.server, world => arenaLadder.move(world, weekOf(world.now), play.roleId, 500));
    await enterArena();
    const score = () => Number(text('UI_ArenaMain', 'lb_my_score'));
    expect(score()).toBeGreaterThan(1400);
    await pass(60);
    expect(score()).toBeLessThan(1100);
  });

  it('offers tickets in place of a revenge to a player who has none left', async () => {
    await openArena();
    await play.command('arenaattack 5000');
    await pass(1);
    ArenaData.Instance.arenaNtf!.challengeCount = 0;
    await tap('UI_ArenaMain', '=日志');
    await shows('UI_ArenaLog', '失败 积分-');
    expect(golden('UI_ArenaLog')).toEqual([]);
    await tap('UI_ArenaLog', 'btn_revenge');
    await opened('UI_BuyDialog');
  });

  it('logs a lost defence with its age, and a won revenge turns it', async () => {
    await openArena();
    const standing = () => ['lb_my_rank', 'lb_my_score'].map(name => Number(text('UI_ArenaMain', name)));
    const standingNow = async () => {
      const { selfRank, selfScore } = (await answered(ArenaData.Instance.sendArenaRankReq(1, 2)))!;
      return [selfRank, selfScore];
    };
    await play.command('arenaattack 5000');
    await pass(130);
    expect(standing(), 'the open window follows').toEqual(await standingNow());
    expect(standing()[1]).toBeLessThan(1000);
    await tap('UI_ArenaMain', '=日志');
    await shows('UI_ArenaLog', '失败 积分-');
    expect(text('UI_ArenaLog', 'lb_time')).toBe('2分钟前');
    ownAttributes('hopeless');
    expect(golden('UI_ArenaLog')).toEqual(['btn_revenge']);
    await tap('UI_ArenaLog', 'btn_revenge');
    await opened('UI_LostArena', 90);
    await dismiss('UI_LostArena');
    await shows('UI_ArenaLog', '失败 积分-');
    expect(golden('UI_ArenaLog'), 'a player who would lose again').toEqual([]);
    await play.command('setriding 20');
    await until(() => golden('UI_ArenaLog').length, 'the golden button of a player who has become stronger');
    ownAttributes('overwhelming');
    await tap('UI_ArenaLog', 'btn_revenge');
    await opened('UI_Win', 90);
    await dismiss('UI_Win');
    await shows('UI_ArenaLog', '积分+');
    expect([part('UI_ArenaLog', 'btn_revenge'), text('UI_ArenaLog', 'lb_ticket')]).toEqual([undefined, '1']);
    expect(standing()).toEqual(await standingNow());

    // Log and ranking follow while they are open.
    await play.command('arenaattack 5000');
    await shows('UI_ArenaLog', '失败 积分-');
    await tap('UI_ArenaLog', 'btn_close');
    await tap('UI_ArenaMain', '=排行榜');
    const ownScore = () => text('UI_Rank', 'root_rank_self/txt_score');
    await until(() => ownScore() === `${standing()[1]}`, 'the score of the player');
    const before = ownScore();
    await play.command('arenaattack 5000');
    await until(() => standing()[1] !== Number(before) && ownScore() === `${standing()[1]}`, 'the new score');
    await tap('UI_Rank', 'btn_close');

    // Residents also come by themselves.
    await pass(3600);
    await tap('UI_ArenaMain', '=日志');
    expect(ArenaData.Instance.report).toHaveLength(4);
  });

  it('counts a fight that the player leaves by starting the game anew, and counts it once', async () => {
    await openArena();
    const standing = () => ['lb_ticket', 'lb_my_score'].map(name => Number.parseInt(text('UI_ArenaMain', name)!, 10));
    const startAnew = async () => {
      await play.start({ storage: host().storage });
      await play.enter();
      await enterArena();
    };
    ownAttributes('hopeless');
    await tap('UI_ArenaMain', 'item_arenainfo[0]/node_btn');
    await opened('Scene_Fight', 30);
    await play.start({ storage: host().storage });
    await play.enter();
    await tipped('结果已计入');
    await enterArena();
    expect(standing()).toEqual([2, 996]);

    await play.command('arenaattack 5000');
    await tap('UI_ArenaMain', '=日志');
    await shows('UI_ArenaLog', '失败 积分-');
    ownAttributes('overwhelming');
    await tap('UI_ArenaLog', 'btn_revenge');
    await opened('Scene_Fight', 30);
    await startAnew();
    const [tickets, score] = standing();
    expect([tickets, score! > 996]).toEqual([1, true]);

    // A robot, who may be offered again. The server has the report when the game ends, the player no answer.
    play.controls.swallow('SC_ARENA_RESULT_ACK');
    ownAttributes('overwhelming');
    await play.grant({ ticket: 2 });
    await tap('UI_ArenaMain', 'item_arenainfo[2]/node_btn');
    await until(() => play.sent(CMD.CS_ARENA_RESULT_REQ) === 2, 'the report', 90);
    await startAnew();
    expect([standing()[0], play.sent(CMD.CS_ARENA_RESULT_REQ)]).toEqual([2, 3]);

    // The same, but the player has meanwhile looked at the arena on another device, where the robot is offered again.
    const robot = text('UI_ArenaMain', 'item_arenainfo[2]/lb_name');
    play.controls.swallow('SC_ARENA_RESULT_ACK');
    await tap('UI_ArenaMain', 'item_arenainfo[2]/node_btn');
    await until(() => play.sent(CMD.CS_ARENA_RESULT_REQ) === 4, 'the report', 90);
    const { storage } = host();
    await play.signIn();
    await enterArena();
    expect(texts('UI_ArenaMain', 'item_arenainfo/lb_name')).toContain(robot);
    await play.start({ storage });
    await play.enter();
    await enterArena();
    expect([standing()[0], play.sent(CMD.CS_ARENA_RESULT_REQ)]).toEqual([1, 5]);
  });

  it('counts a fight over which a new day begins and the connection is lost', async () => {
    await openArena();
    ownAttributes('overwhelming');
    await tap('UI_ArenaMain', 'item_arenainfo[0]/node_btn');
    await opened('Scene_Fight', 30);
    play.controls.moveClock(24 * 3600);
    play.line.roam('event');
    await opened('UI_Win', 90);
  });

  it('lets a player in although the report of an abandoned fight breaks every connection', async () => {
    await openArena();
    ownAttributes('hopeless');
    await tap('UI_ArenaMain', 'item_arenainfo[0]/node_btn');
    await opened('Scene_Fight', 30);
    play.line.onSend = id => id === CMD.CS_ARENA_RESULT_REQ && play.line.roam('event');
    const login = async () => {
      await play.start({ storage: host().storage });
      await play.enter();
    };
    for (let i = 0; i < 3; i++) {
      await login();
      await opened('UI_NetTipDialog', 90);
    }
    expect(play.takeErrors()).toHaveLength(3);
    await login();
    await enterArena();
  });

  it('lets the player go after a refused report, tells the outcome also when the reply was lost, and fights on with the opponents that the server has', async () => {
    await openArena();
    const fight = async () => {
      ownAttributes('overwhelming');
      await tap('UI_ArenaMain', 'item_arenainfo/node_btn');
      await opened('Scene_Fight');
    };
    play.controls.refuse('CS_ARENA_RESULT_REQ');
    await fight();
    await closed('Scene_Fight', 90);
    expect([page('UI_Win'), ArenaData.Instance.tickets]).toEqual([undefined, 3]);

    play.controls.swallow('SC_ARENA_RESULT_ACK');
    await fight();
    await opened('UI_Win', 90);
    await dismiss('UI_Win');
    await shows('UI_ArenaMain', '2/3');
    await pass(5);

    // The end screen does not wait for ever for the new opponents.
    play.controls.swallow('SC_ARENA_MATCH_ACK');
    await fight();
    await opened('UI_Win', 90);
  });
});

it.each([
  [59, '59分钟前'],
  [60, '1时0分前'],
  [23 * 60 + 58, '23时58分前'],
  [25 * 60 + 3, '1天前'],
  [26 * 24 * 60, '5天前'],
])('a report of %i minutes reads %s', (minutes, words) => expect(ageText(minutes * 60_000)).toBe(words));

it('names the highest special attribute and resistance, and none without a resistance', () => {
  const attributes = Object.entries({ 2: 9000, 102: 500, 104: 900, 112: 40, 116: 70 }).map(([key, value]) => ({
    key: Number(key),
    value,
  }));
  expect(bestTraits(attributes)?.map(({ label }) => label)).toEqual(['连击', '抗眩晕']);
  expect(bestTraits(attributes.slice(0, 3))).toBeUndefined();
});
