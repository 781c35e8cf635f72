import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { buildTables } from '../../content';
import { G_FunUnlockMgr } from '../adventure/FunUnlockMgr';
import { App } from '../core/App';
import { COMMON_MSG } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { LocalStorage } from '../core/LocalStorage';
import { G_TimerData } from '../core/TimerData';
import { Config } from '../data/store/Config';
import { assets, Label, type Node, prefabs, RichText, Toggle } from '../engine';
import { folderSource } from '../engine/host/node/folders';
import { item_role_head } from '../hero/heads/item_role_head';
import { WS } from '../net/WS';
import { openStage, run, tap } from '../ui/fixture';
import type { PageName } from '../ui/page/pageTable';
import { UIFramework } from '../ui/page/UIFramework';
import type { UIbase } from '../ui/window/UIbase';
import type { UI_GM } from './debug/UI_GM';
import { item_Notice2 } from './notices/item_Notice2';
import { UI_Notice } from './notices/UI_Notice';
import { allowedCode, allowedName } from './role/names';
import { G_ServerListData } from './servers/ServerListData';
import { ServerListItem } from './servers/ServerListItem';
import { showSampleServers } from './servers/sampleServers';

async function open<T extends UIbase>(page: PageName, ...args: unknown[]): Promise<T> {
  const opening = UIFramework.push<T>(page, ...args);
  await run(1);
  return (await opening)!;
}

const texts = (node: Node) =>
  node
    .all(Label)
    .filter(label => label.node.activeInHierarchy)
    .map(({ text }) => text);
const isOpen = (page: PageName) => UIFramework.instance.getOpen(page) !== undefined;

beforeAll(async () => {
  const tables = buildTables();
  Config.Instance.load(table => structuredClone(tables[table]));
  prefabs.add(import.meta.glob(['./**/*.prefab.tsx', '../hero/**/*.prefab.tsx']));
  await Promise.all(prefabs.names().map(name => prefabs.load(name)));
});

beforeEach(() => {
  vi.restoreAllMocks();
  openStage({});
  assets.source = folderSource();
  LocalStorage.initStorage();
});

it.each([
  ['星野旅人你好', '星野旅人你好'],
  ['星野旅人你好呀', '星野旅人你好'],
  ['abcdefghijk星', 'abcdefghijk'],
  [' 云 朵_🐱!①', '云朵'],
  ['<b>&', 'b'],
])('of the name "%s" "%s" is left', (typed, left) => {
  expect(allowedName(typed)).toBe(left);
  expect(allowedCode(typed)).toMatch(/^[a-z]*$/);
});

describe('choice of servers', () => {
  beforeEach(showSampleServers);

  const names = (node: Node) =>
    node
      .all(ServerListItem)
      .filter(item => item.node.activeInHierarchy)
      .map(item => item.part('txt_server', Label).text);

  it('a player with a role sees the last played servers first, the last one on top', async () => {
    const { node } = await open('UI_ChooseServer');
    expect(names(node)).toEqual(['11服 松果集市', '9服 风车小镇', '7服 铃铛海岸']);
    const [first, second] = node.all(ServerListItem);
    const shown = ['item_role_head', 'tag_current', 'tag_new', 'tag_maintain'].map(
      name => first!.part(name).activeInHierarchy,
    );
    expect([shown, texts(first!.node)]).toEqual([
      [true, true, false, false],
      expect.arrayContaining(['星野的小旅人', '160级', '当前']),
    ]);

    const heard = vi.fn();
    EventMgr.Instance.GameEvent.Register(1002, heard, heard);
    tap(second!.node);
    await run(1);
    expect([G_ServerListData.__chooseServerId__, heard.mock.calls.length, isOpen('UI_ChooseServer')]).toEqual([
      9,
      1,
      false,
    ]);
  });

  it('a new player sees all servers, the zone of the chosen one marked', async () => {
    G_ServerListData.setChooseServerId(3);
    const { node } = await open('UI_ChooseServer');
    expect(names(node)).toEqual(['4服 琥珀矿坑', '3服 蜂蜜森林', '2服 白帆港', '1服 晨光港']);
    const marks = node.all(ServerListItem).map(item => item.part('tag_maintain').activeInHierarchy);
    expect(marks).toEqual([true, false, false, false]);
  });
});

describe('notices', () => {
  const notice = (title: string, top: number) => ({
    title,
    top,
    beginTime: '2024-05-01 00:00:00',
    text: `<b>${title}</b>`,
  });
  const rows = () => UI_Notice.Instance!.node.all(item_Notice2);
  const openRows = () => rows().map(row => row.layout_info.active);

  it('the most important one comes first and is open; of those that the player opens one stays open', async () => {
    await open('UI_Notice', [notice('a', 1), notice('b', 5), notice('c', 5)]);
    expect(rows().map(row => [row.part('lb_title', Label).text, row.part('lb_time', Label).text])).toEqual([
      ['b', '2024-05-01 '],
      ['c', '2024-05-01 '],
      ['a', '2024-05-01 '],
    ]);
    expect(openRows()).toEqual([true, false, false]);
    rows()[1]!.onClickArrow();
    expect(openRows()).toEqual([true, true, false]);
    rows()[2]!.onClickArrow();
    expect(openRows()).toEqual([true, false, true]);
    rows()[0]!.onClickArrow();
    expect(openRows()).toEqual([false, false, false]);
  });

  it('says nothing while the platform reviews the game', async () => {
    vi.spyOn(App.instance, 'isAudit', 'get').mockReturnValue(true);
    await open('UI_Notice', [notice('a', 1)]);
    expect(rows()).toEqual([]);
  });
});

it.each(['UI_Privacy', 'UI_Agreement'] as const)(
  '%s: the lines are in their order, however late they come',
  async page => {
    const { node } = await open(page);
    await run(1);
    const written = [...node.all(RichText), ...node.all(Label)].map(({ text }) => text);
    const lines = written.filter(text => /^[一二三四五六七八九十]、/.test(text));
    expect(lines.map(line => line[0]).join('')).toBe('一二三四五六七');
    const shown = node.find('lb_txt')!.parent!.children.filter(line => line.active);
    expect(shown.length).toBeGreaterThan(15);
    expect(shown.every(line => line.opacity === 255)).toBe(true);
    const heights = shown.map(({ y }) => y);
    expect(heights).toEqual([...heights].sort((a, b) => b - a));
  },
);

it('a reminder is off until it was asked for, and asked for again after it was off', async () => {
  LocalStorage.set('cur_user_uid', '7', true);
  const { node } = await open('UI_NotifySetting');
  const toggle = node.find('toggle_arena')!;
  const state = () => [toggle.get(Toggle)!.checked, LocalStorage.get('notify_arena')];
  expect(state()).toEqual([false, undefined]);
  for (const expected of [
    [true, 1],
    [false, 0],
    [true, 1],
  ]) {
    tap(toggle);
    await run(0.3);
    expect(state()).toEqual(expected);
  }
});

it('in review mode nobody changes the head', async () => {
  vi.spyOn(App.instance, 'isAudit', 'get').mockReturnValue(true);
  const { node } = await open('UI_Settings');
  node.find('item_role_head')!.get(item_role_head)!.CallBack();
  tap(node.find('btn_change')!);
  await run(0.5);
  expect([isOpen('UI_RoleHead'), node.find('changeImg')!.active]).toEqual([false, false]);
});

describe('debug window', () => {
  let sent: string[];

  beforeEach(() => {
    sent = [];
    vi.spyOn(WS, 'sendMsg').mockImplementation(
      (async (_id: number, message: { gmCmd: string }) => void sent.push(message.gmCmd)) as never,
    );
  });

  it('sends prepared commands and sets in their order', async () => {
    const window = await open<UI_GM>('UI_GM');
    window._onClickBtn(null, 'addCommon');
    window._onClickBtn(null, 'common_2');
    expect(texts(window.node)).toContain('2.加装备');
    window._onClickBtn(null, 'commit');
    window._onClickBtn(null, 'shortcut_4');
    expect(sent.map(command => command.split(' ')[0])).toEqual(['addequip', 'setjs', 'addres']);
  });

  it('ends the presentations by itself, and tells nobody', async () => {
    const window = await open<UI_GM>('UI_GM');
    const reset = vi.spyOn(G_FunUnlockMgr, 'resetData');
    vi.spyOn(G_TimerData, 'requestServerTime').mockResolvedValue();
    window._onClickBtn(null, 'common_8');
    window._onClickBtn(null, 'commit');
    await expect.poll(() => reset.mock.calls.length).toBe(1);
    expect(sent).toEqual([]);
  });

  it('signs in as a test account, but not without its name', async () => {
    const window = await open<UI_GM>('UI_GM');
    const heard = vi.fn();
    EventMgr.Instance.GameEvent.Register(COMMON_MSG.RE_LOGIN, heard, heard);
    window._onClickBtn(null, 'common_9');
    window.node.find('pramEdit')!.get('EditBox')!['text' as never] = '  ' as never;
    window._onClickBtn(null, 'commit');
    expect(heard).not.toHaveBeenCalled();
    window._onClickBtn(null, 'common_9');
    window._onClickBtn(null, 'commit');
    expect([heard.mock.calls.length, LocalStorage.get('account', true), LocalStorage.get('isTestLogin', true)]).toEqual(
      [1, 'test001', '1'],
    );
    expect(sent).toEqual([]);
  });
});
