import { expect, it } from 'vitest';
import { GuideData } from '../adventure/guide/GuideData';
import { EItemId, EJumpType, ESeasonType } from '../core/Enums';
import { TableHelper } from '../core/TableHelper';
import { player } from '../data/player';
import { ScrollView } from '../engine';
import { BagData } from '../equip/BagData';
import { item_propsGetWays } from '../equip/bag/item_propsGetWays';
import {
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
  tips,
  until,
} from '../game/testing/play';
import { GameMgr } from '../ui/GameMgr';
import { UIFramework } from '../ui/page/UIFramework';

const play = startPlay();
const items = () => TableHelper.getAllRows('ItemCfg');
const ways = () => TableHelper.getAllRows('ItemJump');

const way = (path: string, goods = 0) =>
  ways().find(({ config }) => config.Path === path && config.GoodsId === goods)!.config.Id;

/** Opens the ways to get an item, by default one that lists the way, and takes that way. */
async function follow(wayId: number, itemId?: number): Promise<void> {
  const item = itemId ?? items().find(({ ItemJump }) => ItemJump?.some(way => way?.config.Id === wayId))?.config.Id;
  expect(item, `an item with the way ${wayId}`).toBeDefined();
  GameMgr.Instance.showPropsGetWays(item!, 1);
  await opened('UI_PropsGetWays');
  const cells = () => parts('UI_PropsGetWays', 'item_propsGetWays').map(node => node.get(item_propsGetWays)!);
  (await until(() => cells().find(({ row }) => row?.config.Id === wayId))).onClickGoto();
}

it('every way to get an item opens a window, starts a guide or gives a hint', async () => {
  await play.newPlayer({ level: 80, unlocked: 'all' });
  const usual = [...openPages(), 'UI_PropsGetWays'];
  const somethingNew = () => openPages().some(name => !usual.includes(name));
  for (const { config } of ways()) {
    if (config.JumpType === EJumpType.bagItems) continue;
    await follow(config.Id);
    const led = () => somethingNew() || tips().length > 0 || GuideData.Instance.nowGroup > 0;
    await until(led, `the way ${config.Id} to lead somewhere`, 3);
    await pass(1.5);
    GuideData.Instance.clearGuide();
    UIFramework.instance.closeAllPop();
    await until(() => !led() && !page('UI_PropsGetWays'), `the main screen after the way ${config.Id}`);
  }
}, 120_000);

it('no way leads to goods that the server would refuse', async () => {
  await play.newPlayer({ unlocked: ['guild'] });
  // Rune stones, before rune cards are open.
  await follow(way('', TableHelper.getConfig('ShopGoodsCfg', '104:5', 'GoodsItem')!.Id));
  await until(() => tips().length, 'the hint');
  await pass(1);
  expect(page('UI_ShopBuyConfim')).toBeUndefined();

  UIFramework.instance.closeAllPop();
  await pass(1);
  await follow(way('UI_ExchangeShop:4'));
  await opened('UI_GuildSearch');
  expect(page('UI_ExchangeShop')).toBeUndefined();
});

it('a shop to which a way leads brings the item into view, wherever it was scrolled before', async () => {
  await play.newPlayer({ unlocked: 'all', commands: [`season ${ESeasonType.GOBLIN}`] });
  for (const [shop, tab, cell, button, goods] of [
    ['UI_ExchangeShop', 3, 'item_shop', 'btn_buy', { 11023: '望舒碎片', 11001: '阿野碎片' }],
    ['UI_Season_Goblin', 2, 'item_goblin_exchange', 'btn_pay', { 33: '星空墨盒', 6: '符文卡包' }],
  ] as const) {
    const inView = (name: string) =>
      parts(shop, cell).some(node => screen.texts(node).includes(name) && !screen.obstacle(node.find(button)!));
    for (const [item, name] of Object.entries(goods)) {
      await follow(way(`${shop}:${tab}`), Number(item));
      await until(() => inView(name), `${name} to be in view`, 5);
    }
    UIFramework.instance.closeAllPop();
    await pass(1);
  }
});

it('the first way to get an item is on top again when the ways are reopened after scrolling', async () => {
  await play.newPlayer({ level: 60, unlocked: 'all' });
  const list = async () => {
    GameMgr.Instance.showPropsGetWays(EItemId.heroDrawTicket, 1);
    await opened('UI_PropsGetWays');
    return part('UI_PropsGetWays', 'scView_other')!.get(ScrollView)!;
  };
  const scroll = await list();
  await until(() => scroll.maxOffset.y > 0, 'more ways than fit');
  scroll.scrollToBottom();
  await tap('UI_PropsGetWays', 'btn_close');
  expect((await list()).offset.y).toBe(0);
});

it('a box in the bag has a red point, and is offered to a player who is short of what it holds', async () => {
  const [smithBox, treasureFrom40] = [804, 802];
  await play.newPlayer({ level: 20, unlocked: 'all', items: { [treasureFrom40]: 1 } });
  expect(BagData.Instance.isHaveBagRed()).toBe(false);
  await play.grant({ [smithBox]: 1 });
  expect(BagData.Instance.isHaveBagRed()).toBe(true);

  const before = player.ownNum(EItemId.speedcrystal);
  GameMgr.Instance.showPropsGetWays(EItemId.speedcrystal, before + 1);
  await shows('UI_PropsGetWays', '铁匠自选箱');
  await tap('UI_PropsGetWays', '=使用');
  await tap('UI_Bag_Choose', 'add');
  await tap('UI_Bag_Choose', 'btn');
  await opened('UI_GetItem');
  expect([player.ownNum(EItemId.speedcrystal), BagData.Instance.isHaveBagRed()]).toEqual([before + 6, false]);

  // The window stays open below the one of a source, which brings another box.
  await pass(1);
  GameMgr.Instance.showPropsGetWays(EItemId.speedcrystal, before + 100);
  await opened('UI_PropsGetWays');
  expect(part('UI_PropsGetWays', 'bag_node')).toBeUndefined();
  await play.grant({ [smithBox]: 1 });
  await tap('UI_PropsGetWays', '=使用');
  await opened('UI_Bag_Choose');
});
