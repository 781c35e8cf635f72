import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { BAG_MSG, COMMON_MSG, EItemId } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { loadRows } from '../../data/fixture';
import { player } from '../../data/player';
import { headlessHost, setHost } from '../../engine';
import { RoleData } from '../../hero/RoleData';
import { CMD, type Properties, serverproto } from '../../net/schema';
import { ScriptedServer } from '../../net/scriptedServer';
import { WS } from '../../net/WS';
import { BagData } from '../BagData';

const { GameEvent, NetEvent } = EventMgr.Instance;
const bag = BagData.Instance;

const item = (Id: number, ResType: number, more: object = {}) => {
  return { Id, ResType, Quality: 1, Costitem: '', NeedLevel: 0, NeedRP: 'false', ItemJump: '', ...more };
};

const change = (itemList: Properties<serverproto.ItemData>[]) =>
  NetEvent.Dispatch(CMD.SC_ITEM_CHANGE_NTF, new serverproto.SCItemChangeNtf({ itemList }));
const stacks = () => bag.items!.map(({ id, num }) => [id, num]);

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  loadRows({
    ItemCfg: [
      item(1, 1),
      item(3, 3),
      item(109, 100, { Quality: 3 }),
      item(201, 101, { Costitem: '201:10' }),
      item(301, 151, { NeedRP: '1' }),
      item(302, 152, { NeedLevel: 40 }),
    ],
  });
  bag.init();
  const itemList = [
    { id: 1, configId: 109, num: 2 },
    { id: 2, configId: 201, num: 9 },
    { id: 3, configId: 109, num: 5 },
    { id: 4, configId: 777, num: 1 },
  ];
  NetEvent.Dispatch(CMD.SC_STARTUP_INFO_NTF, new serverproto.SCStartupInfoNtf({ roleBag: { itemList } }));
});

afterEach(() => vi.restoreAllMocks());

it('sorts its stacks, and leaves out what no table knows', () => {
  expect(stacks()).toEqual([
    [3, 5],
    [1, 2],
    [2, 9],
  ]);
  expect(console.error).toHaveBeenCalledOnce();
});

it('follows the notices; a stack that changes stays the same object', () => {
  const added: unknown[] = [];
  GameEvent.Register(BAG_MSG.BAG_ADD, (row: { id: number }) => added.push(row.id), added);
  const held = bag.find(1)!;
  change([
    { id: 1, configId: EItemId.renameTicket, num: 8 },
    { id: 3, configId: EItemId.renameTicket, num: 0 },
    { id: 9, configId: 301, num: 1 },
  ]);
  expect([held.num, added, stacks()]).toEqual([
    8,
    [9],
    [
      [1, 8],
      [2, 9],
      [9, 1],
    ],
  ]);
  GameEvent.Dispatch(COMMON_MSG.CLEAR_DATA);
  expect([bag.items, player.ownNum(EItemId.renameTicket)]).toEqual([undefined, 0]);
});

it('knows how many of anything the player owns', () => {
  RoleData.Instance.rolebase.coin = 33;
  expect([109, 1, 3, 201, 5000].map(id => player.ownNum(id))).toEqual([7, 33, 0, 9, 0]);
});

it('shows a red point where something can be done', () => {
  expect(bag.isHaveBagRed()).toBe(false);
  change([{ id: 2, configId: 201, num: 10 }]);
  expect(bag.isRowRed(bag.find(2)!)).toBe(true);
  change([{ id: 8, configId: 302, num: 1 }]);
  expect(bag.isRowRed(bag.find(8)!)).toBe(false);
  RoleData.Instance.rolebase.baseLevel = 40;
  expect(bag.isRowRed(bag.find(8)!)).toBe(true);
});

it('asks the server to use a stack, once for each chosen option, and tells of a refusal', async () => {
  const server = new ScriptedServer().on<serverproto.CSUseItemReq>(CMD.CS_USE_ITEM_REQ, (request, connection) => {
    const error = request.item.length > 1 ? 0 : 505;
    connection.push(CMD.SC_USE_ITEM_ACK, new serverproto.SCUseItemAck({ error, itemList: [{ key: 2, value: 5 }] }));
  });
  setHost(headlessHost({ sockets: server.connect }));
  await new Promise<void>(resolve => WS.connect('ws://192.localhost:1', resolve));
  const box = bag.find(1)!;
  expect(await bag.useItem(box, 0, { 0: 2, 3: 0, 5: 1 })).toMatchObject({ itemList: [{ key: 2, value: 5 }] });
  await expect(bag.useItem(box, 4)).rejects.toMatchObject({ code: 505 });
  WS.end();
  await expect(bag.useItem(box, 4)).rejects.toMatchObject({ code: 0 });
  expect(server.received.map(({ message }) => (message as serverproto.CSUseItemReq).item)).toMatchObject([
    [
      { itemId: 1, itemIdxList: [0], itemNum: 2 },
      { itemId: 1, itemIdxList: [5], itemNum: 1 },
    ],
    [{ itemId: 1, itemNum: 4 }],
  ]);
});
