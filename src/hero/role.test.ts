import { beforeEach, describe, expect, it, vi } from 'vitest';
import '../activity/luck/ActivityLuckData';
import { COMMON_MSG, DATA_CHANGE, EGlobalId, EItemType, EPrivilege, SDK_REPORT_MSG } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { loadRows } from '../data/fixture';
import { game } from '../engine';
import { CMD, type MessageClass, type Properties, serverproto } from '../net/schema';
import { G_RoleHeadData } from './heads/RoleHeadData';
import { HeroData } from './heroes/HeroData';
import { RoleData } from './RoleData';

const { GameEvent, NetEvent } = EventMgr.Instance;
const role = RoleData.Instance;
const heard: unknown[][] = [];
const told = () => heard.splice(0);

type Base = Properties<serverproto.RoleBase>;

const base = (change: Base = {}): Base => ({
  id: '12000000000000001',
  baseLevel: 4,
  baseExp: 50,
  coin: 100,
  fightPower: 900,
  ...change,
});

/** A notice as it comes out of the socket. */
function receive<T extends object>(id: CMD, type: MessageClass<T>, notice: Properties<T>): void {
  NetEvent.Dispatch(id, type.decode(type.encode(new type(notice)).finish()));
}

const startUp = (notice: Properties<serverproto.SCStartupInfoNtf> = {}) =>
  receive(CMD.SC_STARTUP_INFO_NTF, serverproto.SCStartupInfoNtf, { roleBase: base(), ...notice });
const change = (to: Base) => receive(CMD.SC_ROLE_BASE_INFO_NTF, serverproto.SCRoleBaseInfoNtf, { roleBase: base(to) });

beforeEach(() => {
  loadRows({
    GlobalCfg: [{ Id: EGlobalId.monthCardFightSpeed, Value: '1.6' }],
    RoleLvCfg: [
      { Id: 4, Exp: 200 },
      { Id: 5, Exp: 300 },
    ],
    PrivilegeCardDetailCfg: [
      { Id: 1, Type: 1, Level: 4, Privilege: '3:1' },
      { Id: 2, Type: 2, Level: 3, Privilege: '25:6' },
      { Id: 3, Type: 2, Level: 4, Privilege: '25:8' },
    ],
  });
  role.init();
  HeroData.Instance.init();
  GameEvent.Dispatch(COMMON_MSG.CLEAR_DATA);
  GameEvent.UnRegisterAll(heard);
  for (const event of [COMMON_MSG.EXP_CHANGE, COMMON_MSG.MONEY_RESET, SDK_REPORT_MSG.track_levelup]) {
    GameEvent.Register(event, (...args: unknown[]) => heard.push([event, ...args]), heard);
  }
  told();
});

describe('the role', () => {
  it('arrives without being announced as a change', () => {
    const seen = vi.fn();
    GameEvent.Register(COMMON_MSG.ROLE_DATA_STARTUP, seen, heard);
    startUp({ roleChest: { chestKey: 3 }, rolePrivilege: { privilege: { 10: 3 }, priList: [] } });
    expect(told()).toEqual([]);
    expect([role.addLevelTeam, role.addExpTeam, role.addPowerTeam]).toEqual([[], [], []]);
    expect([role.rolebase.coin, role.getPower(), role.stoneNum, role.getPrivilegeVal(EPrivilege.battleSpeed)]).toEqual([
      100, 900, 3, 3,
    ]);
    expect([String(role.rolebase.id), role.maxLevel, role.speedAdd]).toEqual(['12000000000000001', 5, 1.6]);
    expect(seen.mock.lastCall![0]).toBeInstanceOf(serverproto.SCStartupInfoNtf);
  });

  it('rises a level: the old bar fills up first, and a second rise waits', () => {
    startUp();
    change({ baseLevel: 5, baseExp: 20 });
    expect(told()).toEqual([[COMMON_MSG.EXP_CHANGE, 150, 200], [SDK_REPORT_MSG.track_levelup]]);
    change({ baseLevel: 6, baseExp: 20 });
    expect(role.addLevelTeam).toEqual([{ before: 4, after: 5 }]);
    expect(role.rolebase.baseLevel).toBe(6);
  });

  it('keeps gains back while equipment is broken down, and power while it is worn', () => {
    startUp();
    role.startDecompare();
    role.showPowerChange = false;
    change({ coin: 170, baseExp: 60, fightPower: 950 });
    expect(told()).toEqual([]);
    expect(role.addExpTeam).toEqual([{ before: 50, after: 60 }]);
    expect(role.addPowerTeam).toEqual([{ before: 900, after: 950 }]);
    role.stopDecompare();
    change({ coin: 200, baseExp: 60, fightPower: 950 });
    expect(told()).toEqual([[COMMON_MSG.MONEY_RESET, 30]]);
  });

  it('counts money, its own resources and nothing else', () => {
    startUp({
      roleBase: base({
        spar: 7,
        resList: [
          { key: 7, value: 12 },
          { key: 35, value: 3 },
        ],
      }),
    });
    // Gold, crystals, experience, dust, dice (the activity's), and an item of the bag.
    expect([1, 2, 3, 7, 35, 100].map(id => role.getCurrency(id))).toEqual([100, 7, 0, 12, 0, -1]);
  });

  it('reads the privilege card that hurries the anvil', () => {
    startUp({ rolePrivilege: { privilege: {}, priList: [{ pCardType: 2, curLevel: 4 }] } });
    expect([role.GetPrivilegeCardATime(), role.GetPrePrivilegeCardATime()]).toEqual([8, 6]);
  });

  it('is forgotten when the player signs out', () => {
    startUp({ roleBase: base({ battleAttrList: [{ key: 2, value: 80 }] }), roleChest: { chestKey: 3 } });
    expect(role.heroConfig.atk).toBe(80);
    role.Transfering = true;
    role.showPowerChange = false;
    GameEvent.Dispatch(COMMON_MSG.CLEAR_DATA);
    expect([role.heroConfig, role.rolebase.coin, role.stoneNum]).toEqual([{}, 0, 0]);
    expect([role.Transfering, role.showPowerChange, role.privilegeCard]).toEqual([false, true, undefined]);
  });
});

describe('heads', () => {
  const frame = (Id: number, Unlock: number, Time: number, Attribute: string, Resolve = '') => {
    return { Id, Unlock, Time, Attribute, Resolve, Name: '', Desc: '', Icon: '', Animation: '' };
  };
  const head = (Id: number, Unlock: string) => ({ Id, Unlock, Time: 0, Icon: `Heads/${Id}`, Resolve: '' });
  const show = (roleHead: Properties<serverproto.RoleHead>) =>
    receive(CMD.SC_HEAD_INFO_CHANGE_NTF, serverproto.SCHeadInfoChangeNtf, { roleHead });

  beforeEach(() =>
    loadRows({
      AttributeCfg: [
        { Id: 22, Name: 'multMaxHp' },
        { Id: 24, Name: 'multAtk' },
      ],
      HeadCfg: [head(401, ''), head(402, '1:110002'), head(500, '2:500')],
      HeadFrameCfg: [
        frame(300, 0, 0, ''),
        frame(302, 302, 0, '24:20', '2:100'),
        frame(303, 303, 720, '22:20'),
        frame(305, 305, 0, '24:20', '2:100'),
      ],
    }),
  );

  it('show the picture of the platform only from its own servers', () => {
    const url = 'https://thirdwx.qlogo.cn/mmopen/1/132';
    for (const [headUrl, shown] of [
      [url, url],
      ['', undefined],
      ['http://thirdwx.qlogo.cn/a', undefined],
      ['https://qlogo.cn.example.com/a', undefined],
      ['https://example.com/?https://qlogo.cn/', undefined],
      ['https://a@example.com/.qlogo.cn/', undefined],
    ]) {
      show({ headInfo: { headId: 401, headUrl } });
      expect(G_RoleHeadData.getCurRoleHeadUseData()?.headUrl).toBe(shown);
      expect(G_RoleHeadData.checkHeadIdIsUsing(401)).toBe(!shown);
    }
  });

  it('tell what unlocks them, and what their items are still good for', () => {
    expect([401, 402, 500].map(id => G_RoleHeadData.getHeadUnlockCost(id))).toEqual([
      false,
      false,
      { Id: 500, num: 1 },
    ]);
    const offers = () => [302, 303].map(item => G_RoleHeadData.headOffer(item, EItemType.head_frame));
    expect(offers()).toEqual([undefined, undefined]);
    show({ frameInfo: { headFrameId: 302, frameList: [302, 303, 305].map(frameId => ({ frameId, endTime: -1 })) } });
    expect(offers()).toEqual(['resolve', 'renew']);
    expect(G_RoleHeadData.getHeadFrameEndTime(303)).toBe(-1);
    expect(G_RoleHeadData.getHeadAttributes()).toEqual([
      { key: 24, val: 40 },
      { key: 22, val: 20 },
    ]);
  });
});

describe('heroes', () => {
  const stage = (StageLv: number, Cost: string, Skill: string) => {
    return { Id: StageLv, HeroId: 130001, StageLv, Cost, Skill, MaxLv: 5 * StageLv };
  };
  const hero = { PassiveSkillForMark: '900101', Passive: '1', PassiveIcon: '', Quality: 2 };

  beforeEach(() => {
    loadRows({
      AttributePackCfg: [{ Id: 1, multAtk: 10 }],
      HeroCfg: [
        { ...hero, Id: 110001, CardPiece: '11001:10', NPCID: 7, HeadId: 401 },
        { ...hero, Id: 130001, CardPiece: '13001:10', NPCID: 8, HeadId: 402 },
      ],
      HeadCfg: [{ Id: 402, Icon: 'Heads/head_130001', Unlock: '', Resolve: '' }],
      HeroLvCfg: [
        { Id: 1, Quality: 2, Level: 1, Cost: '21:5', PassiveLvUp: '1:0' },
        { Id: 2, Quality: 2, Level: 2, Cost: '', PassiveLvUp: '1:3' },
      ],
      HeroStageCfg: [stage(1, '13001:5', '23131:1'), stage(2, '13001:5', '23131:1;23132:1'), stage(3, '', '23131:2')],
      HeroPointRewardCfg: [1, 2, 3].map(Id => ({ Id, PointNum: 25 * (Id - 1), Rewards: '20:1' })),
      SummonCfg: [{ Id: 4, Total: 150 }],
      SkillCfg: [2313101, 2313102, 2313201, 900101].map(Id => {
        return { Id, SourceVal: '', Function: '', PassiveTrigger: '', PassiveTurns: 0, UsedType: 1 };
      }),
    });
  });

  it('fall back on the first hero until a role is there', () => {
    expect(HeroData.Instance.nowHero).toMatchObject({ configId: 110001, id: 0, level: 1, stage: 1 });
    expect(HeroData.Instance.heroSkill().map(skill => skill?.config.Id)).toEqual([900101]);
  });

  it('answer what they can do', () => {
    const heroes = HeroData.Instance;
    const own = (stage: number, point: number, drawReward: number[]) =>
      startUp({
        roleHero: {
          heroData: { 130001: { configId: 130001, id: 1, level: 2, stage } },
          chipData: { 13001: { count: 50 } },
          battleHero: 130001,
          point,
          drawReward,
        },
        roleSummonhero: { baseCount: stage === 3 ? 150 : 149 },
      });
    own(3, 29, [1]);
    const row = heroes['row'](130001)!;
    // The last stage costs nothing that could be paid.
    expect([heroes.canStageUp(row), heroes.canActive(row), heroes.canGetScoreReward()]).toEqual([false, true, true]);
    expect(heroes.isHaveDrawHeroRed()).toBe(true);
    own(1, 49, [1, 2]);
    expect([heroes.canStageUp(row), heroes.canGetScoreReward(), heroes.isHaveDrawHeroRed()]).toEqual([
      true,
      false,
      false,
    ]);
    expect([heroes.getHeroIcon(130001), heroes.getMaxLevel(130001, 2), heroes.getMaxStage(130001)]).toEqual([
      'Heads/head_130001',
      10,
      3,
    ]);
    expect(heroes.attrs()).toEqual([{ key: 24, val: 30 }]);
    expect([heroes.starInfo(10), heroes.starInfo(11)]).toEqual([
      { num: 5, color: 'UIMainWin/UI_Hero/frame_stars_2' },
      { num: 1, color: 'UIMainWin/UI_Hero/frame_stars_3' },
    ]);
    const first = heroes['stageRow'](130001, 1)!;
    expect(heroes.skillNextLV(first, 2313101)?.config.StageLv).toBe(3);
    expect([heroes.skillMaxLV(first, 2313101), heroes.skillMinStage(130001, 2313201)?.config.StageLv]).toEqual([2, 2]);
  });
});

it('a burst of notices wakes the listeners of the role once', () => {
  const seen = vi.fn();
  GameEvent.Register(COMMON_MSG.DATA_CHANGE, seen, seen);
  startUp();
  change({ coin: 1 });
  game.step(0.2);
  expect(seen.mock.calls.filter(([kind]) => kind === DATA_CHANGE.ROLE)).toHaveLength(1);
});
