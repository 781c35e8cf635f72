import { describe, expect, it, vi } from 'vitest';
import { BattleMode } from '../../battle/BattleMode';
import { E_SKILL_RANGE } from '../../battle/sim/definitions';
import { ArenaData } from '../../challenge/arena/ArenaData';
import {
  ARENA_MSG,
  EItemId,
  ELootDropAdventureStatus,
  ELootDropMonsterType,
  ELootDropNPCType,
  EPAUSEREASON,
  EUnlockId,
  HERO_MSG,
  LOOTDROP_ADVENTURE_MSG,
} from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { TableHelper } from '../../core/TableHelper';
import { assets, Button, game, host } from '../../engine';
import { EquipData } from '../../equip/EquipData';
import { fitToScreen } from '../../game/fitToScreen';
import {
  answered,
  closed,
  dismiss,
  opened,
  page,
  part,
  pass,
  shows,
  startPlay,
  tap,
  tapAt,
  text,
  texts,
  tipped,
  tips,
  touch,
  until,
} from '../../game/testing/play';
import { G_GuildData } from '../../guild_social/guild/GuildData';
import { HeroData } from '../../hero/heroes/HeroData';
import { RoleData } from '../../hero/RoleData';
import { UserData } from '../../login/UserData';
import { CMD } from '../../net/schema';
import { openUI } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import { SoundMgr } from '../../ui/sound/SoundMgr';
import { Scene_main } from '../main/Scene_main';
import { fieldTop } from '../main/Stage';
import { UI_Main } from '../main/UI_Main';
import { G_LootDropAdventureMgr as adventure } from './LootDropAdventureMgr';
import { G_LootDropNpcMgr as actors } from './LootDropNpcMgr';
import { affordableChests, type MonsterRecord, restored } from './records';

const { MONSETR } = ELootDropNPCType;

const monster = () => adventure.getNpcData(MONSETR)!;
const stones = () => Number(text('UI_Main', 'canCut'));
const topPage = () => UIFramework.getTop()?.config.name;
const lying = () => EquipData.Instance.dropArea.length;
const roundRuns = () => until(() => adventure.__status__ === ELootDropAdventureStatus.ROUND_START, 'a round');

/** One tap on the stake button, and the time that its strike takes. */
async function strike(): Promise<void> {
  const before = monster().damageTimes;
  await tap('UI_Main', 'Btn_Stake');
  await until(() => adventure.getNpcData(MONSETR)?.damageTimes !== before, 'the strike');
  await pass(0.3);
}

async function kill(): Promise<void> {
  await roundRuns();
  while (adventure.getNpcData(MONSETR) && !adventure.isFinishing) await strike();
}

/** Deals with all that lies on the field and with the popups that follow, until the next monster stands. */
async function tidyUp(): Promise<void> {
  await opened('UI_Equip_Wear');
  for (let turn = 0; turn < 200 && (lying() || topPage() !== 'UI_Main'); turn++) {
    const top = topPage();
    if (top === 'UI_Equip_Wear') {
      const button = part(top, 'Btn_wear') ?? part(top, 'Btn_cancel');
      if (button) await touch(button);
    } else if (top === 'UI_CheckboxTips') await tap(top, 'btn_confirm');
    else if (top === 'UI_LevelUp' || top === 'UI_Equip_SuitTips') await dismiss(top);
    await pass(0.6);
  }
  await roundRuns();
}

describe('the idle fight', () => {
  const play = startPlay();
  const chests = () => play.sent(CMD.CS_OPEN_CHEST_REQ);

  async function summonBoss(): Promise<void> {
    await tap('UI_Main', 'btn_dragon_summon');
    await tap('UI_LootDropBossSummon', 'btn_summon');
    await until(() => adventure.getNpcBoss() && actors.bothStand, 'the boss');
  }

  /** A piece waits for its turn behind a popup. Gives what ends that one. */
  async function pieceBehindPopup(): Promise<() => void> {
    await play.newPlayer();
    await kill();
    let popupOver = () => {};
    void UIFramework.addTeamFun('popup', () => new Promise<void>(end => (popupOver = end)));
    await until(() => lying() > 0, 'a piece on the ground');
    await pass(3);
    return popupOver;
  }

  const bossFighter = { level: 30, unlocked: ['bossSummon'], commands: ['addboexp 1400'] } as const;

  it('a piece that comes by itself does not keep a player who has tapped the guild from reaching it', async () => {
    await play.newPlayer({ level: 30, unlocked: ['guild'] });
    await kill();
    let answer = () => {};
    const late = new Promise<void>(resolve => (answer = resolve));
    vi.spyOn(G_GuildData, 'requestSelfGuildInfo').mockReturnValueOnce(late as never);
    await tap('UI_Main', 'nav_1');
    await opened('UI_Equip_Wear');
    answer();
    await opened('UI_GuildSearch');
  });

  it('a tap is a stone and a hit; the kill drops a piece, and the next monster waits until it is picked up', async () => {
    await play.newPlayer({ level: 30 });
    // Only the automatic mode opens several chests at once.
    Object.assign(EquipData.Instance.autoMode, { usePower: true, usePowerNum: 2 });
    const before = stones();
    await kill();
    await answered();
    expect([stones(), monster().hp, lying()]).toEqual([before - 1, 0, 1]);
    await opened('UI_Equip_Wear');
    await pass(0.5);
    await tap('UI_Equip_Wear', 'btn_close');
    await pass(2);
    expect([monster(), Scene_main.Instance!.dropNodes.length]).toEqual([undefined, 1]);

    await tap('UI_Main', 'Btn_Stake');
    await tidyUp();
    expect([stones(), chests(), Scene_main.Instance!.dropNodes.length]).toEqual([before - 1, 1, 0]);
  });

  it('a summoned boss takes ten hits, also over a restart, falls slowly and shows all that it leaves', async () => {
    await play.newPlayer(bossFighter);
    await tap('UI_Main', 'btn_dragon_summon');
    await shows('UI_LootDropBossSummon', '400/1000');
    expect(part('UI_LootDropBossSummon', 'root_boss_choose')).toBeUndefined();
    play.line.silence(3);
    await tap('UI_LootDropBossSummon', 'btn_summon');
    await tap('UI_Main', 'btn_dragon_summon');
    await tap('UI_LootDropBossSummon', 'btn_summon');
    await dismiss('UI_LootDropBossSummon');
    await until(() => adventure.getNpcBoss() && actors.bothStand, 'the boss');
    expect([text('UI_Main', 'txt_dragon_summon_num'), part('Scene_main', 'root_battle_flag')]).toEqual([
      '1',
      undefined,
    ]);

    const before = stones();
    const { damageList = [] } = monster();
    const attack = RoleData.Instance.heroConfig.atk!;
    expect(damageList.filter(hit => Math.abs(hit - attack) <= attack * 0.05 + 0.5)).toHaveLength(10);
    await strike();
    expect(texts('Scene_main', 'PopHit')).toEqual([`-${damageList[0]}`]);
    await strike();
    await strike();
    await tap('UI_Main', 'btn_dragon_summon');
    await shows('UI_LootDropBossSummon', '403/1000');
    await tap('UI_LootDropBossSummon', 'btn_summon');
    await tipped('请先击杀场上魔王');

    const { hp } = monster();
    game.events.emit('hide');
    await play.start({ storage: host().storage });
    await play.enter();
    await roundRuns();
    expect([monster().hp, monster().damageTimes, stones()]).toEqual([hp, 3, before - 3]);

    await kill();
    expect([adventure.__speed__, stones()]).toEqual([0.3, before - 10]);
    await until(() => adventure.m_drop.length, 'its loot');
    // A player who taps on while it falls still sees it all.
    await tap('UI_Main', 'Btn_Stake');
    await opened('UI_GetItemBoss');
    await pass(2);
    expect([adventure.__speed__, page('UI_Equip_Wear')]).toEqual([1.5, undefined]);
    expect(page('UI_GetItemBoss')!.find('prizeList')!.children).toHaveLength(lying() + 1);
    await dismiss('UI_GetItemBoss');
    await opened('UI_Equip_Wear');
    await pass(0.5);
    await tap('UI_Equip_Wear', 'btn_close');

    await tap('UI_Main', 'btn_dragon_summon');
    await tap('UI_LootDropBossSummon', 'btn_summon');
    await tipped('请先处理掉落装备');
    await opened('UI_Equip_Wear');
    await pass(0.5);
    await tap('UI_Equip_Wear', 'btn_close');
    await tap('UI_LootDropBossSummon', 'btn_switch_choose_right');
    await shows('UI_LootDropBossSummon', '160级解锁');
    await tap('UI_LootDropBossSummon', 'btn_summon');
    await tipped('开启条件未满足');
    expect(play.sent(CMD.CS_CHEST_SUM_MONSTER_REQ)).toBe(1);
  });

  it('the name of a boss stays below the icons of the sky when the screen is turned, and the numbers below the name', async () => {
    await play.newPlayer(bossFighter);
    await tap('UI_Main', 'btn_dragon_summon');
    await tap('UI_LootDropBossSummon', 'btn_summon');
    await until(() => adventure.getNpcBoss() && actors.bothStand, 'the boss');
    const { screenSize, policy, designSize } = game;
    const turn = (width: number, height: number) => {
      game.resize({ width, height });
      fitToScreen();
      const [name, pop] = ['txt_name', 'PopHit'].map(path => part('Scene_main', path)!.worldRect());
      return { room: fieldTop() - name!.y - name!.height, numbersBelow: name!.y - pop!.y };
    };
    const wide = turn(1024, 768);
    const upright = turn(768, 1024);
    const back = turn(1024, 768);
    game.fit(designSize, policy);
    game.resize(screenSize);
    expect(upright.room).toBeGreaterThan(-1);
    expect(upright.numbersBelow).toBeGreaterThan(100);
    expect(back).toEqual(wide);
  });

  it('a player refused a boss for a piece on the ground deals with it there, also in the automatic mode', async () => {
    await play.newPlayer({ ...bossFighter, unlocked: ['bossSummon', 'automaticFight'] });
    UI_Main.Instance!.startAutoMode();
    await tap('UI_Main', 'btn_dragon_summon');
    await until(() => lying() > 0, 'a piece on the ground');
    await pass(3);
    await tap('UI_LootDropBossSummon', 'btn_summon');
    await tipped('请先处理掉落装备');
    await opened('UI_Equip_Wear');
    await pass(0.5);
    await tap('UI_Equip_Wear', 'Btn_wear');
    await closed('UI_Equip_Wear');
    await pass(10);
    await tap('UI_LootDropBossSummon', 'btn_summon');
    await until(() => adventure.getNpcBoss() && actors.bothStand, 'the boss');
    await until(() => monster().damageTimes! > 0, 'the automatic mode to strike it');
  });

  it('a boss comes at the first tap while the automatic mode clears the ground by itself over a line that breaks', async () => {
    await play.newPlayer({ ...bossFighter, unlocked: ['bossSummon', 'automaticFight'] });
    EquipData.Instance.autoMode.quality = 9;
    UI_Main.Instance!.startAutoMode();
    await tap('UI_Main', 'btn_dragon_summon');
    await until(() => lying() > 0, 'a piece on the ground');
    play.line.loseNext('request', CMD.CS_EQUIP_DECOMPOSE_REQ);
    await tap('UI_LootDropBossSummon', 'btn_summon');
    await until(() => adventure.getNpcBoss() && actors.bothStand, 'the boss');
    expect([tips(), page('UI_Equip_Wear'), EquipData.Instance.autoModeStart]).toEqual([[], undefined, true]);
  });

  it('keeps one tap in store during a strike, however many come', async () => {
    await play.newPlayer(bossFighter);
    await summonBoss();
    await tap('UI_Main', 'Btn_Stake');
    await until(() => monster().damageTimes === 1, 'the first strike');
    const began = game.time;
    for (let i = 0; i < 3; i++) UI_Main.Instance!.attackStake({});
    await until(() => monster().damageTimes === 2, 'the second');
    // It does not wait until the first has ended.
    const { __spine__ } = actors.getNpcRole(ELootDropNPCType.HERO)!;
    expect(game.time - began).toBeLessThan(500 * __spine__!.length('attack'));
    await pass(3);
    expect(monster().damageTimes).toBe(2);
  });

  it('a hero who shoots takes over in the middle of a round and finishes it without stepping forward', async () => {
    await play.newPlayer(bossFighter);
    await summonBoss();
    await strike();
    const { damageList } = monster();
    const archer = TableHelper.getAllRows('HeroCfg')
      .map(({ config }) => config.Id)
      .find(id => {
        const npc = TableHelper.getTableRow('NpcCfg', HeroData.Instance.heroId2NpcId(id))!;
        return TableHelper.getConfig('SkillCfg', npc.normalAttackId)?.ActType === E_SKILL_RANGE.FAR;
      });
    UserData.Instance.userBase.heroId = archer;
    EventMgr.Instance.GameEvent.Dispatch(HERO_MSG.CHANGEHERO);
    await pass(0.5);
    const hero = actors.getNpcRole(ELootDropNPCType.HERO)!;
    await strike();
    expect([hero.__configId__, hero.isPosCollideBorn(), monster().damageTimes]).toEqual([archer, true, 2]);
    expect(monster().damageList).toBe(damageList);
    await kill();
    await opened('UI_GetItemBoss');
  });

  it('the automatic mode breaks down what it need not keep, stops at a tap, and ends with the stones', async () => {
    await play.newPlayer({ level: 30, unlocked: ['automaticFight'] });
    const start = async () => {
      await tap('UI_Main', 'autoModeBtn');
      await opened('UI_AutoMode');
      EquipData.Instance.autoMode.quality = 9;
      await tap('UI_AutoMode', '=开始');
      await closed('UI_AutoMode');
    };
    await start();
    await until(() => chests() === 3 && !monster(), 'the third to be gone');
    await until(() => play.sent(CMD.CS_EQUIP_DECOMPOSE_REQ) === 3, 'its piece to be broken down', 1.5);
    await until(() => chests() === 4 && !monster(), 'the fourth to be gone');
    await tap('UI_Main', 'Btn_Stake');
    expect(EquipData.Instance.autoModeStart).toBe(false);
    await tidyUp();
    expect(monster().damageTimes).toBe(0);

    await start();
    void openUI('UI_Settings');
    await opened('UI_Settings');
    await until(() => !stones() && !adventure.isFinishing, 'the last stone to be gone', 600);
    await pass(3);
    expect([page('UI_PropsGetWays'), tips()]).toEqual([undefined, []]);
    UIFramework.instance.closeAllPop();
    await opened('UI_PropsGetWays');
    await tipped('体力不足，无法继续攻击');
    expect([EquipData.Instance.autoModeStart, stones(), lying()]).toEqual([false, 0, 0]);
  }, 120_000);

  it('the automatic mode stops for full challenge tickets, if the player wants that', async () => {
    await play.newPlayer({ level: 30, unlocked: ['automaticFight', 'arena'] });
    const { arenaNtf, challengeMaxNum } = ArenaData.Instance;
    const runsWith = (tickets: number, challenge: boolean) => {
      UI_Main.Instance!.startAutoMode();
      EquipData.Instance.autoMode.challenge = challenge;
      arenaNtf!.challengeCount = tickets;
      EventMgr.Instance.GameEvent.Dispatch(ARENA_MSG.ON_ARENA_CHANGE);
      return EquipData.Instance.autoModeStart;
    };
    const cases = [
      runsWith(challengeMaxNum - 1, true),
      runsWith(challengeMaxNum, false),
      runsWith(challengeMaxNum, true),
    ];
    expect(cases).toEqual([true, true, false]);
  });

  it('a reply that comes after the monster has fallen settles the kill once, and the stones stand still meanwhile', async () => {
    await play.newPlayer({ level: 30 });
    const before = stones();
    const makeEquip = EquipData.Instance.makeEquip.bind(EquipData.Instance);
    const late = vi.spyOn(EquipData.Instance, 'makeEquip').mockImplementation(async (style, count) => {
      late.mockRestore();
      const reply = await makeEquip(style, count);
      await game.wait(4000);
      return reply;
    });
    await kill();
    await pass(3);
    expect([stones(), lying(), page('UI_Equip_Wear')]).toEqual([before - 1, 1, undefined]);
    await tidyUp();
    expect([stones(), chests()]).toEqual([before - 1, 1]);
  });

  it.each([
    ['UI_GetItem', [{ key: 1, value: 1 }]],
    ['UI_Settings', undefined],
  ] as const)(
    'a piece that drops while the player looks at %s is offered when that has been closed',
    async (name, list) => {
      await play.newPlayer();
      await kill();
      void UIFramework.push(name, list);
      await opened(name);
      await pass(3);
      expect(page('UI_Equip_Wear')).toBeUndefined();
      await dismiss(name);
      await opened('UI_Equip_Wear');
    },
  );

  it('the automatic mode waits with a better piece until the player has left a window, and then goes on', async () => {
    await play.newPlayer({ level: 30, unlocked: ['automaticFight'] });
    UI_Main.Instance!.startAutoMode();
    void openUI('UI_Settings');
    await opened('UI_Settings');
    await until(() => lying() > 0, 'a piece on the ground');
    await pass(5);
    expect([lying(), page('UI_Equip_Wear')]).toEqual([1, undefined]);
    await dismiss('UI_Settings');
    await opened('UI_Equip_Wear');
    expect(EquipData.Instance.autoModeStart).toBe(true);
  });

  it('a tap that was meant for the main screen does not close the better piece that came over it', async () => {
    await play.newPlayer({ level: 30, unlocked: ['automaticFight'] });
    UI_Main.Instance!.startAutoMode();
    const shown = await opened('UI_Equip_Wear');
    // A slow phone may take long to draw it.
    game.step(1);
    const tapBeside = async () => {
      await until(() => game.touch.hit(8, 8)?.isInside(shown), 'a tap on the popup');
      await tapAt(8, 8);
      return [page('UI_Equip_Wear') === shown, EquipData.Instance.autoModeStart];
    };
    expect(await tapBeside()).toEqual([true, true]);
    await pass(1);
    expect(await tapBeside()).toEqual([false, false]);
  });

  it('a piece whose turn comes among the popups lets a window be that the player has gone on to', async () => {
    const popupOver = await pieceBehindPopup();
    void openUI('UI_Settings');
    await opened('UI_Settings');
    popupOver();
    await pass(2);
    expect(page('UI_Equip_Wear')).toBeUndefined();
    await dismiss('UI_Settings');
    await opened('UI_Equip_Wear');
  });

  it('a piece that waits lets the player go straight from one window into the next', async () => {
    await play.newPlayer();
    await kill();
    void openUI('UI_Settings');
    await opened('UI_Settings');
    await pass(3);
    await dismiss('UI_Settings');
    await pass(0.4);
    expect([lying(), page('UI_Equip_Wear')]).toEqual([1, undefined]);
    void openUI('UI_Settings');
    await opened('UI_Settings');
    await pass(2);
    expect(page('UI_Equip_Wear')).toBeUndefined();
    await dismiss('UI_Settings');
    await opened('UI_Equip_Wear');
  });

  it('the automatic mode deals by itself with a piece that waited while the player set it up', async () => {
    await play.newPlayer({ level: 30, unlocked: ['automaticFight'] });
    await kill();
    await tap('UI_Main', 'autoModeBtn');
    await opened('UI_AutoMode');
    await until(() => lying() > 0, 'a piece on the ground');
    await pass(3);
    EquipData.Instance.autoMode.quality = 9;
    await tap('UI_AutoMode', '=开始');
    await until(() => chests() === 3 || page('UI_Equip_Wear') !== undefined, 'two more kills');
    expect([page('UI_Equip_Wear'), EquipData.Instance.autoModeStart]).toEqual([undefined, true]);
  });

  it('several pieces that wait through a lost connection are offered, and then the automatic mode goes on', async () => {
    await play.newPlayer({ level: 30, unlocked: ['automaticFight'], commands: ['anvillevel 8'] });
    Object.assign(EquipData.Instance.autoMode, { usePower: true, usePowerNum: 2 });
    UI_Main.Instance!.startAutoMode();
    void openUI('UI_Settings');
    await opened('UI_Settings');
    await until(() => lying() > 0, 'pieces on the ground');
    play.controls.cut();
    await play.reconnected();
    await pass(2);
    expect([lying(), page('UI_Equip_Wear')]).toEqual([2, undefined]);
    const before = chests();
    await dismiss('UI_Settings');
    await tidyUp();
    await until(() => chests() > before, 'the next kill');
    expect(EquipData.Instance.autoModeStart).toBe(true);
  });

  it('over a line that breaks the automatic mode breaks nothing down that the player is deciding about', async () => {
    await play.newPlayer({ level: 30, unlocked: ['automaticFight'], commands: ['anvillevel 8'] });
    UI_Main.Instance!.startAutoMode();
    await opened('UI_Equip_Wear');
    const before = chests();
    // As if it were worse than what the role wears: such a piece lies there just after it has been replaced.
    EquipData.Instance.autoMode.quality = 9;
    play.controls.cut();
    await play.reconnected();
    await pass(3);
    expect([lying(), chests() - before]).toEqual([1, 0]);
    await tap('UI_Equip_Wear', 'Btn_wear');
    await until(() => chests() > before, 'the next kill');
  });

  it('also between two passes of the automatic mode no window offers what that will sort', async () => {
    await play.newPlayer();
    await kill();
    void openUI('UI_Settings');
    await opened('UI_Settings');
    await until(() => lying() > 0, 'a piece on the ground');
    await pass(3);
    const noPass = vi.spyOn(Scene_main.Instance!, 'attackStake').mockReturnValue(undefined);
    EquipData.Instance.autoModeStart = true;
    await dismiss('UI_Settings');
    await pass(2);
    expect([lying(), page('UI_Equip_Wear')]).toEqual([1, undefined]);
    noPass.mockRestore();
  });

  it('a piece whose turn comes among the popups is left to an automatic mode that has begun meanwhile', async () => {
    const popupOver = await pieceBehindPopup();
    const noPass = vi.spyOn(Scene_main.Instance!, 'attackStake').mockReturnValue(undefined);
    EquipData.Instance.autoModeStart = true;
    popupOver();
    await pass(2);
    expect([lying(), page('UI_Equip_Wear'), EquipData.Instance.autoModeStart]).toEqual([1, undefined, true]);
    noPass.mockRestore();
  });

  it('a chest whose reply is lost is not paid for twice', async () => {
    await play.newPlayer({ level: 30 });
    const before = stones();
    play.controls.swallow('SC_OPEN_CHEST_ACK');
    await kill();
    await play.reconnected();
    await tidyUp();
    expect([stones(), chests()]).toEqual([before - 1, 1]);
  });

  it('a monster whose figure could not be fetched comes when the line is back', async () => {
    await play.newPlayer();
    await roundRuns();
    const { json } = assets.source;
    assets.source.json = () => Promise.reject(new Error('Failed to fetch'));
    const { Id } = TableHelper.getTableRow('NpcCfg', 'Monster/robot', 'spinePath')!.config;
    adventure.roundEnd(true);
    adventure.setNpcData(MONSETR, { id: -1, configId: Id, monsterType: 1, attackCount: 1 });
    await pass(1);
    expect([actors.bothStand, play.takeErrors().length]).toEqual([false, 2]);
    assets.source.json = json;
    await until(() => actors.bothStand, 'the monster');
  });

  it('a monster whose chest is refused twice gets up again, with one hit left', async () => {
    await play.newPlayer(bossFighter);
    await summonBoss();
    const { id } = monster();
    const makeEquip = EquipData.Instance.makeEquip.bind(EquipData.Instance);
    const refused = vi.spyOn(EquipData.Instance, 'makeEquip').mockImplementation(() => makeEquip(1, 99));
    await kill();
    await until(() => chests() === 2 && !adventure.isFinishing && actors.bothStand, 'the boss to get up');
    expect([monster().id, monster().damageTimes, lying()]).toEqual([id, 9, 0]);
    refused.mockRestore();
    await kill();
    await opened('UI_GetItemBoss');
  });

  it('extra rewards show for three seconds; a pause that nobody ends gives way to a tap', async () => {
    await play.newPlayer({ level: 30 });
    await kill();
    await answered();
    adventure.m_extraRewardList = [{ key: EItemId.mountManual, value: 1 }];
    Scene_main.Instance!.changeEquipPause(EPAUSEREASON.GM);
    await shows('UI_LootDropExtra', '3秒后自动关闭');
    await closed('UI_LootDropExtra', 3.5);
    await pass(2);
    expect([adventure.checkExtraRewardList(), page('UI_Equip_Wear')]).toEqual([false, undefined]);
    await tap('UI_Main', 'Btn_Stake');
    await opened('UI_Equip_Wear');
    expect(play.takeErrors().join()).toContain('触发了终极保险');
  });

  it('extra rewards that drop behind a battle wait for the main screen', async () => {
    await play.newPlayer({ level: 30, unlocked: ['chapters'] });
    await tap('UI_Main', 'nav_4');
    await tap('UI_Chapter', 'btnBattle');
    await opened('UI_Battle');
    adventure.m_extraRewardList = [{ key: EItemId.mountManual, value: 1 }];
    EventMgr.Instance.GameEvent.Dispatch(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_EXTRA_REWARDS, 0);
    await pass(1);
    expect(page('UI_LootDropExtra')).toBeUndefined();
    BattleMode.abandon();
    UIFramework.instance.closeAllPop();
    await opened('UI_LootDropExtra');
  });

  it.each(['UI_MountUnlock', 'UI_Settings'] as const)(
    'extra rewards that drop behind %s wait for the main screen',
    async name => {
      await play.newPlayer({ level: 30 });
      void openUI(name, 1);
      await opened(name);
      adventure.m_extraRewardList = [{ key: EItemId.mountManual, value: 1 }];
      EventMgr.Instance.GameEvent.Dispatch(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_EXTRA_REWARDS, 0);
      await pass(1);
      expect(page('UI_LootDropExtra')).toBeUndefined();
      await dismiss(name);
      await opened('UI_LootDropExtra');
    },
  );

  it('extra rewards that fall while a window covers those of the last monster are shown afterwards', async () => {
    await play.newPlayer({ level: 30 });
    const drop = (value: number) => {
      adventure.m_extraRewardList = [{ key: EItemId.mountManual, value }];
      EventMgr.Instance.GameEvent.Dispatch(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_EXTRA_REWARDS, 0);
    };
    drop(15);
    await opened('UI_LootDropExtra');
    void openUI('UI_Settings');
    await opened('UI_Settings');
    drop(70);
    await closed('UI_LootDropExtra');
    await dismiss('UI_Settings');
    await shows('UI_LootDropExtra', '70');
  });

  it('extra rewards of several monsters that fall behind a window are shown together', async () => {
    await play.newPlayer({ level: 30, unlocked: ['automaticFight'] });
    const makeEquip = EquipData.Instance.makeEquip.bind(EquipData.Instance);
    vi.spyOn(EquipData.Instance, 'makeEquip').mockImplementation(async (...style) => {
      const reply = await makeEquip(...style);
      return Object.assign(reply, { extraReward: chests() > 3 ? [] : [{ key: 102, value: 15 }] });
    });
    await tap('UI_Main', 'autoModeBtn');
    await opened('UI_AutoMode');
    EquipData.Instance.autoMode.quality = 9;
    await tap('UI_AutoMode', '=开始');
    void openUI('UI_Settings');
    await opened('UI_Settings');
    await until(() => chests() === 5, 'five kills');
    adventure.m_extraRewardList = [{ key: EItemId.mountManual, value: 70 }];
    for (let i = 0; i < 2; i++)
      EventMgr.Instance.GameEvent.Dispatch(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_EXTRA_REWARDS, 0);
    await dismiss('UI_Settings');
    await shows('UI_LootDropExtra', '115');
    await closed('UI_LootDropExtra', 3.5);
    await pass(2);
    expect([adventure.checkExtraRewardList(), page('UI_LootDropExtra')]).toEqual([false, undefined]);
  });

  it('the monster strikes back without effect, silently behind windows, and the hero who waits begins to fidget', async () => {
    await play.newPlayer({ level: 30 });
    const sounds = vi.spyOn(SoundMgr.prototype, 'PlaySound');
    const blows = () => sounds.mock.calls.filter(([path]) => path.startsWith('Effect/Fight/')).length;
    const before = stones();
    const hero = actors.getNpcRole(ELootDropNPCType.HERO)!.__act__!;
    await until(() => hero.getCurrentAnim() === 'hurt', 'the hero to be hit');
    await pass(20);
    expect([stones(), monster().hp, chests()]).toEqual([before, monster().maxHp, 0]);
    const heard = blows();
    expect(heard).toBeGreaterThan(0);
    await openUI('UI_Settings');
    await pass(20);
    expect(blows()).toBe(heard);
    await dismiss('UI_Settings');
    vi.spyOn(actors.getNpcRole(MONSETR)!.__timer__!, 'update').mockImplementation(() => {});
    for (const animation of ['ui_idle2', 'ui_show', 'ui_idle2']) {
      await until(() => hero.getCurrentAnim() === animation, animation);
    }
  });

  it('the hint at the summon button rests and returns, and tells of full keys at once', async () => {
    await play.newPlayer({ level: 30 });
    const hint = () => text('UI_Main', 'textBubble_lootdrop_boss');
    // The card behind it would look out on both sides.
    const card = part('UI_Main', 'root_herald');
    expect([hint(), texts('UI_Main', 'btn_dragon_summon')]).toEqual(['首次击杀必定掉落套装', ['0%']]);
    expect(card!.opacity).toBe(0);
    await pass(6);
    expect(hint()).toBeUndefined();
    expect(card!.opacity).toBe(255);
    await until(hint, 'the hint to return', 61);
    await play.command(`fununlock ${EUnlockId.bossSummon}`);
    expect(hint()).toBeUndefined();
    await play.command('addboexp 3000');
    expect(hint()).toBe('次数已满');
  });

  it('every button of a role that has everything opens a page or says why not', async () => {
    await play.newPlayer({ level: 50, unlocked: 'all' });
    const stake = part('UI_Main', 'Btn_Stake/face');
    // The activity column has a drawer and folds; its own test opens its windows.
    const column = page('UI_Main')!.find('root_activities')!.all(Button);
    const buttons = page('UI_Main')!
      .all(Button)
      .filter(button => !column.includes(button))
      .filter(({ node }) => node.activeInHierarchy && node !== stake && node.name !== 'btn_task');
    expect(buttons.length).toBeGreaterThan(15);
    for (const { node } of buttons) {
      await touch(node);
      await until(() => tips().length || topPage() !== 'UI_Main', `an answer to ${node.name}`, 3);
      await pass(0.5);
      UIFramework.instance.closeAllPop();
      await until(() => !tips().length && topPage() === 'UI_Main', 'the main screen');
    }
  }, 60_000);
});

it.each([
  [5, 10, 32, 3],
  [5, 10, 50, 5],
  [7, 10, 69, 6],
  [4, 10, 3, 1],
])('of %i chests at %i stones each, %i stones pay for %i', (wanted, cost, owned, count) => {
  expect(affordableChests(wanted, cost, owned, [1, 2, 3, 4, 5, 6])).toBe(count);
});

it.each([
  ['all hits done', { damageList: [5, 6, 7], damageTimes: 3 }, { hp: 7, damageTimes: 2 }],
  ['a hit that had not landed', { damageList: [5, 6, 7], damageTimes: 1, hp: 18 }, { hp: 13, damageTimes: 1 }],
  ['a damaged list', { damageList: [5, null], damageTimes: 1 }, {}],
])('a stored monster with %s', (_, stored, expected) => {
  const fresh: MonsterRecord = { id: 1, configId: 200001, monsterType: ELootDropMonsterType.NORMAL, attackCount: 3 };
  const { hp, damageTimes } = restored(fresh, { ...fresh, ...stored } as MonsterRecord);
  expect({ hp, damageTimes }).toEqual(expected);
});
