import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { buildTables } from '../../../content';
import { COMMON_MSG, EPAUSEREASON, EUnlockId } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { TableHelper } from '../../core/TableHelper';
import { Config } from '../../data/store/Config';
import {
  assets,
  Button,
  game,
  headlessHost,
  host,
  Label,
  type Node,
  ProgressBar,
  prefabs,
  Skeleton,
  type SkeletonData,
  Sprite,
  setErrorSink,
  setHost,
} from '../../engine';
import { EquipData } from '../../equip/EquipData';
import { item_attribute } from '../../hero/level/item_attribute';
import { RoleData } from '../../hero/RoleData';
import { Refusal } from '../../net/Refusal';
import { CMD, type MessageClass, type Properties, serverproto } from '../../net/schema';
import { addPowerAni, showTips } from '../../ui/feedback/tips';
import { fullScreenNode } from '../../ui/page/fullScreen';
import { openUI } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import { RedPointMgr } from '../../ui/redpoint/RedPointMgr';
import { G_FunUnlockMgr } from '../FunUnlockMgr';
import { GuideData } from '../guide/GuideData';
import { TaskData } from '../TaskData';
import { item_task } from '../task/item_task';
import { isNight } from './firstPictures';
import { privilegeCardWaits } from './mainBadges';
import { PauseList } from './PauseList';
import { Scene_main } from './Scene_main';
import { enterSampleRole } from './sampleRole';
import { UI_Main } from './UI_Main';

vi.mock(import('../../ui/feedback/tips'), { spy: true });

const { GameEvent, NetEvent } = EventMgr.Instance;
const tables = buildTables() as unknown as Record<string, readonly Record<string, unknown>[]>;
const tips: unknown[][] = [];

const figure: SkeletonData = {
  bones: [{ name: 'root' }, { name: 'top_point', parent: 'root', y: 180 }],
  slots: [],
  animations: { idle: { duration: 1 } },
};

function receive<T extends object>(id: CMD, type: MessageClass<T>, notice: Properties<T>): void {
  NetEvent.Dispatch(id, type.decode(type.encode(new type(notice)).finish()));
}

/** Frames with the pauses in which what is loaded arrives. */
async function play(seconds: number): Promise<void> {
  for (let left = seconds; left > 0; left -= 0.1) {
    for (let i = 0; i < 30; i++) await Promise.resolve();
    game.step(0.1);
  }
}

const main = () => UI_Main.Instance!;
const text = (name: string) => main().part(name, Label).text;
const field = (name: string) => Scene_main.Instance!.node.find(name)!;

/** A finger taps the middle of a node. */
async function tap(node: Node): Promise<void> {
  game.step(0);
  const { x, y, width, height } = node.worldRect();
  game.touch.start(1, x + width / 2, y + height / 2);
  game.touch.end(1, x + width / 2, y + height / 2);
  await play(0.2);
}

async function arrive(grown = false): Promise<void> {
  enterSampleRole(grown);
  for (const page of ['UI_guide', 'Scene_main', 'UI_Main'] as const) {
    void openUI(page);
    await play(0.3);
  }
}

beforeAll(async () => {
  prefabs.add(import.meta.glob('../../**/*.prefab.tsx'));
  // The code of the windows is there, as after the loading bar.
  for (const page of [
    'UI_guide',
    'Scene_main',
    'UI_Main',
    'UI_FunUnlock',
    'UI_LevelUp',
    'UI_Equip_Info',
    'levelup_unlock_item',
    'npc_role',
    'npc_role_hp',
  ]) {
    await prefabs.load(page);
  }
  Config.Instance.load(table => tables[table]);
  game.defineScene('Test', { build: canvas => void canvas.addChild(fullScreenNode('UIRoot')).add(UIFramework) });
});

beforeEach(async () => {
  setHost(headlessHost());
  setErrorSink(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const skeletons = Object.fromEntries((tables['NpcCfg'] ?? []).map(({ spinePath }) => [spinePath, figure]));
  assets.source = { json: async () => ({ skeletons }), image: async () => null, address: file => file };
  vi.mocked(showTips).mockImplementation(async (...tip) => void tips.push(tip));
  // The guides of new functions would take the taps; these end at once.
  vi.spyOn(GuideData.Instance, 'runInTeam').mockImplementation(() => void game.after(0, () => G_FunUnlockMgr.check()));
  tips.length = 0;
  await game.loadScene('Test');
});

afterEach(async () => {
  GameEvent.Dispatch(COMMON_MSG.CLEAR_DATA);
  UIFramework.instance.clearAllTeam();
  vi.restoreAllMocks();
});

describe('arriving', () => {
  it('shows who the player is, what they have and whom they meet', async () => {
    await arrive();
    expect([text('nickName'), text('golds'), text('diamond'), text('canCut'), text('anvilLbl')]).toEqual([
      '星野的小旅人',
      '500       ',
      '60',
      '50',
      '1',
    ]);
    expect(item_attribute.Instance!.part('levelName', Label).text).toBe('1级·新叶旅人Ⅰ');
    expect(item_task.Instance!.part('progress', Label).text).toBe('(3/5)');
    const standing = ['root_npc_0', 'root_npc_pet_0', 'root_npc_1', 'root_npc_boss'].map(
      root => field(root).first(Skeleton)?.animation,
    );
    expect(standing).toEqual(['idle', undefined, 'idle', undefined]);
  });

  it('a summoned boss takes the place of the monster, and another monster that of the boss', async () => {
    await arrive();
    const monsters = () => ['root_npc_1', 'root_npc_boss'].map(root => field(root).find('txt_name')?.get(Label)?.text);
    const name = (id: number) => tables['NpcCfg']!.find(({ Id }) => Id === id)!['name'];
    const stands = (chest: Properties<serverproto.RoleChest>) =>
      receive(CMD.SC_ROLE_CHEST_NTF, serverproto.SCRoleChestNtf, { chest });
    const npc = { id: 7, configId: 200001, cost: 1 };
    expect(monsters()).toEqual([name(200001), undefined]);
    stands({ npc, boss: { id: 8, configId: 210001, cost: 10 } });
    await play(0.6);
    expect(monsters()).toEqual([undefined, name(210001)]);
    // The notices of a whole burst: only the last monster may stay.
    stands({ npc });
    stands({ npc: { id: 9, configId: 200002, cost: 1 } });
    await play(0.6);
    expect(monsters()).toEqual([name(200002), undefined]);
  });
});

it('land covers screens of every shape without a gap, and a phone needs one picture of it', async () => {
  await arrive();
  const { policy, designSize } = game;
  for (const [width, height, fit, pictures] of [
    [375, 667, 'fixed-width', 1],
    [375, 812, 'fixed-width', 1],
    [360, 880, 'fixed-width', 1],
    [768, 1024, 'fixed-height', 15],
    [1600, 900, 'fixed-height', 15],
  ] as const) {
    game.fit(designSize, fit);
    game.resize({ width, height });
    game.step(0);
    const sides = field('sides').activeInHierarchy ? field('sides').children.flatMap(side => side.children) : [];
    const land = [field('bg'), ...sides].map(node => node.worldRect()).sort((one, other) => one.x - other.x);
    expect([width, height, land.length]).toEqual([width, height, pictures]);
    expect(land[0]!.x).toBeLessThanOrEqual(0);
    expect(land.at(-1)!.x + land.at(-1)!.width).toBeGreaterThanOrEqual(game.visibleSize.width);
    for (const [i, { x, width }] of land.slice(0, -1).entries()) expect(land[i + 1]!.x).toBeCloseTo(x + width, 3);
  }
  game.fit(designSize, policy);
  game.resize({ width: 375, height: 812 });
});

it('side buttons keep their size on short phones where a platform has buttons above them, and figures leave them room', async () => {
  await arrive();
  const screen = { width: 375, height: 667 };
  const area = { x: 0, y: 60, width: 375, height: 607 };
  game.resize(screen);
  const figures = field('figures').worldScale.y;
  const safeArea = vi.spyOn(host(), 'safeArea').mockReturnValue({ area, screen });
  game.resize(screen);
  expect(main().node.find('mailBtn')!.worldScale.y).toBeGreaterThan(0.7);
  expect(field('figures').worldScale.y).toBeLessThan(figures);
  safeArea.mockRestore();
  game.resize({ width: 375, height: 812 });
});

it('a lost connection comes back with all that changed meanwhile, and new functions are presented', async () => {
  await arrive();
  const roleBase = { coin: 777, fightPower: 900, baseLevel: 4, funUnlock: { [EUnlockId.chapters]: 1 } };
  receive(CMD.SC_STARTUP_INFO_NTF, serverproto.SCStartupInfoNtf, { roleBase });
  await play(1);
  const level = item_attribute.Instance!.part('levelName', Label).text;
  expect([text('golds').trim(), text('powerNum'), level.slice(0, 2)]).toEqual(['777', '900', '4级']);
  expect([main().part('nav_4').child('lock')!.active, UIFramework.getTop()?.config.name]).toEqual([
    false,
    'UI_FunUnlock',
  ]);
});

describe('buttons', () => {
  const adventure = () => main().part('nav_4');
  const isGrey = () => adventure().first(Sprite)!.grey;

  it('a closed function tells what is missing; it opens when the server says so', async () => {
    await arrive();
    await tap(adventure());
    expect([isGrey(), tips.splice(0)]).toEqual([true, [[G_FunUnlockMgr.getUnlockTip(EUnlockId.chapters)]]]);

    receive(CMD.SC_FUN_UNLOCK_NTF, serverproto.SCFunUnlockNtf, { data: EUnlockId.chapters });
    await play(0.5);
    expect([isGrey(), UIFramework.getTop()?.config.name]).toEqual([false, 'UI_FunUnlock']);
    expect(Scene_main.Instance!.makeEquipPause).toBe(true);
    // The next one follows it.
    receive(CMD.SC_FUN_UNLOCK_NTF, serverproto.SCFunUnlockNtf, { data: EUnlockId.pets });
    await play(3.5);
    expect(UIFramework.getTop()?.ui?.part('lb_name', Label).text).toBe('随从');
    await play(3.5);
    expect([UIFramework.getTop()?.config.name, Scene_main.Instance!.makeEquipPause]).toEqual(['UI_Main', false]);
  });

  it('the icon of each new function finds its button', async () => {
    await arrive();
    const buttons = tables['FunUnlockCfg']!.map(({ Path }) => Path as string).filter(Boolean);
    expect(buttons.filter(path => !main().node.find(path)?.get(Button))).toEqual([]);
  });

  it.each([
    ['the home is closed', [], ['BAG', 'TERRITORY'], false],
    ['the bag counts alone', [EUnlockId.bag], ['BAG'], true],
    ['the territory waits for all of the home', [EUnlockId.bag, EUnlockId.territory], ['TERRITORY'], false],
    [
      'all of the home is open',
      [EUnlockId.bag, EUnlockId.territory, EUnlockId.heroSummon, EUnlockId.partners],
      ['TERRITORY'],
      true,
    ],
  ])('the home has a badge or none: %s', async (_, open, waiting, shown) => {
    await arrive();
    vi.spyOn(G_FunUnlockMgr, 'isFunUnlock').mockImplementation(id => open.includes(id));
    vi.spyOn(RedPointMgr.Instance, 'redPointData').mockImplementation(key => waiting.includes(key));
    const show = vi.spyOn(RedPointMgr.Instance, 'show');
    GameEvent.Dispatch(COMMON_MSG.RES_CHANGE);
    await play(0.2);
    expect(show.mock.calls.some(([node]) => node === main().part('homeBtn'))).toBe(shown);
  });
});

it('the pet says its own lines and those of all pets: at a tap, once in two seconds, and by itself', async () => {
  for (const layout of ['item_textBubble', 'textBubble_lootdrop_boss']) await prefabs.load(layout);
  await arrive(true);
  await play(0.5);
  const line = () => main().node.find('lb_txt')!;
  const lines = tables['PetstoryCfg']!.filter(({ Type, PetId }) => Type === 0 || PetId === 2301).map(
    ({ Desc }) => Desc,
  );
  const random = vi.spyOn(Math, 'random').mockReturnValue(0.9999);
  await tap(field('root_npc_pet_0').children[0]!);
  expect([line().activeInHierarchy, line().get(Label)!.text]).toEqual([true, lines.at(-1)]);
  random.mockReturnValue(0);
  main().onClickPet();
  expect(line().get(Label)!.text).toBe(lines.at(-1));
  await play(3.5);
  expect(line().activeInHierarchy).toBe(false);
  await play(30);
  expect([line().activeInHierarchy, line().get(Label)!.text]).toEqual([true, lines[0]]);
});

it('the words of the pet come from its head on a screen of any shape', async () => {
  for (const layout of ['item_textBubble', 'textBubble_lootdrop_boss']) await prefabs.load(layout);
  await arrive(true);
  await play(0.5);
  const height = () => {
    const pet = field('root_npc_pet_0');
    return (main().node.find('item_textBubble')!.worldPosition.y - pet.worldPosition.y) / pet.worldScale.y;
  };
  const before = height();
  game.resize({ width: 768, height: 1024 });
  await play(0.1);
  const turned = height();
  game.resize({ width: 375, height: 812 });
  expect(before).toBeGreaterThan(50);
  expect(turned).toBeCloseTo(before);
});

it.each([
  ['can be bought', 1, undefined, false, true],
  ['can be bought and was looked at', 1, undefined, true, false],
  ['needs the other card first', 2, undefined, false, false],
  ['can rise a level', 1, { curLevel: 1, killCount: 500, benefitCount: 9999 }, true, true],
  ['has benefits left', 1, { curLevel: 1, killCount: 499, benefitCount: 0 }, false, true],
  ['is used up', 1, { curLevel: 1, killCount: 499, benefitCount: 9999 }, false, false],
])('the badge of a privilege card that %s', async (_, type, card, seen, shown) => {
  await arrive();
  RoleData.Instance.privilegeCard = card && [new serverproto.PrivilegeCard({ pCardType: type, ...card })];
  vi.spyOn(RedPointMgr.Instance, 'IsOnceFlag').mockReturnValue(seen);
  expect(privilegeCardWaits(TableHelper.getConfig('PrivilegeCardCfg', type, 'Type')!)).toBe(shown);
});

describe('the role panel', () => {
  it('the bar runs to a new level, then shows where the role stands', async () => {
    await arrive();
    const panel = item_attribute.Instance!;
    const bar = () => Number(panel.part('expPro', ProgressBar).progress.toFixed(2));
    const need = RoleData.Instance.maxExp;
    const base = RoleData.Instance.rolebase;
    const becomes = (baseLevel: number, baseExp: number) =>
      receive(CMD.SC_ROLE_BASE_INFO_NTF, serverproto.SCRoleBaseInfoNtf, {
        roleBase: { id: base.id, baseLevel, baseExp },
      });
    becomes(1, need * 0.8);
    await play(0.6);
    expect(bar()).toBe(0.8);
    becomes(2, 7);
    await play(0.4);
    expect(bar()).toBeGreaterThan(0.9);
    await play(0.6);
    // A gain during the celebration does not fill the old bar again.
    becomes(2, 9);
    expect(panel.part('addExps', Label).text).toBe('+2');
    await play(3);
    const next = tables['RoleLvCfg']!.find(({ Id }) => Id === 2)!['Exp'] as number;
    expect([panel.part('levelName', Label).text.slice(0, 2), bar()]).toEqual(['2级', Number((9 / next).toFixed(2))]);
  });

  it('changes of the fight power that have gathered count as one', async () => {
    await arrive();
    const shown = vi.mocked(addPowerAni).mockClear();
    const role = RoleData.Instance;
    role.addPowerTeam = [
      { before: 210, after: 300 },
      { before: 300, after: 260 },
    ];
    role.showPowerChange = false;
    main().showAddPower();
    main().showAddPower();
    expect([shown.mock.calls, role.showPowerChange]).toEqual([[[210, 50]], true]);
  });
});

describe('popups over the main screen', () => {
  it('of several new levels one window tells the last, and only when nothing covers the main screen', async () => {
    await arrive();
    const levelUp = (newLevel: number) =>
      receive(CMD.SC_BASE_LEVEL_UP_NTF, serverproto.SCBaseLevelUpNtf, { newLevel, oldLevel: newLevel - 1 });
    void openUI('UI_Equip_Info', RoleData.Instance as never);
    await play(0.5);
    levelUp(2);
    levelUp(3);
    await play(0.5);
    expect(UIFramework.getTop()?.config.name).toBe('UI_Equip_Info');
    UIFramework.pop();
    await play(0.6);
    const window = UIFramework.getTop()!;
    expect([window.config.name, window.ui!.part('txt_level', Label).text]).toEqual(['UI_LevelUp', '3']);
    expect(Scene_main.Instance!.makeEquipPause).toBe(true);
    window.ui!.Close();
    expect(window.ui!.isClose).toBe(false);
    await play(1);
    window.ui!.Close();
    expect([UIFramework.instance.isUImain(), Scene_main.Instance!.makeEquipPause]).toEqual([true, false]);
  });

  it.each([true, false])('a new level waits for a tap, but not in the automatic mode (%s)', async automatic => {
    await arrive();
    EquipData.Instance.autoModeStart = automatic;
    receive(CMD.SC_BASE_LEVEL_UP_NTF, serverproto.SCBaseLevelUpNtf, { newLevel: 2, oldLevel: 1 });
    await play(1.5);
    expect(UIFramework.getTop()?.config.name).toBe('UI_LevelUp');
    await play(2.5);
    expect(UIFramework.instance.isUImain()).toBe(automatic);
    EquipData.Instance.autoModeStart = false;
  });

  it('a claim that fails does not hold them back', async () => {
    await arrive();
    const done = { taskId: TaskData.Instance.getNowMainTask()!.tid, taskType: 1, state: 1, progress: [{ value: 5 }] };
    receive(CMD.SC_TASK_CHANGE_NTF, serverproto.SCTaskChangeNtf, { taskChangeList: [done] });
    await play(0.3);
    expect(item_task.Instance!.canGetPrize).toBe(true);
    vi.spyOn(TaskData.Instance, 'getTaskReward').mockRejectedValue(new Refusal(505));
    await tap(item_task.Instance!.node);
    expect([UIFramework.teamPause, tips]).toEqual([false, [['error:505']]]);
  });
});

it('windows that are open to players get ready while they look, and only then', async () => {
  const asked = vi.spyOn(prefabs, 'load');
  const pages = () => asked.mock.calls.map(([name]) => name).filter(name => name === 'UI_Anvil' || name === 'UI_Fish');
  game.display = { showing: true, render() {} };
  try {
    await arrive();
    for (let i = 0; i < 5; i++) {
      await play(1);
      game.touch.start(1, 0, 0);
      game.touch.end(1, 0, 0);
    }
    expect(pages()).toEqual([]);
    await vi.waitFor(async () => {
      await play(1);
      expect(pages()).toEqual(['UI_Anvil']);
    }, 20_000);
  } finally {
    game.display = null;
  }
});

it('picking waits until no reason is left, each counted once; the end of the field lets everybody go', async () => {
  const list = new PauseList();
  const passed: string[] = [];
  const wait = (name: string, gate: Promise<void>) => void gate.then(() => passed.push(name));
  const told = async () => {
    await Promise.resolve();
    return passed.splice(0).join();
  };
  wait('free', list.wait());
  list.change(EPAUSEREASON.GUIDE);
  list.change(EPAUSEREASON.GUIDE);
  list.change(EPAUSEREASON.STORY);
  wait('first', list.wait());
  wait('second', list.wait());
  list.change(EPAUSEREASON.STORY, false);
  expect(await told()).toBe('free');
  list.change(EPAUSEREASON.GUIDE, false);
  expect(await told()).toBe('first,second');
  list.fishPause = true;
  wait('fish', list.waitFish());
  expect(await told()).toBe('');
  list.end();
  expect(await told()).toBe('fish');
});

it('the field is dark from six in the evening until six in the morning', () => {
  expect([5, 6, 17, 18].map(isNight)).toEqual([true, false, false, true]);
});
