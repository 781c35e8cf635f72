import { describe, expect, it } from 'vitest';
import { strToServerKv } from '../../core/cellText';
import { EItemId, EShopId, EShopShowType } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { player } from '../../data/player';
import { Button, Label } from '../../engine';
import {
  answered,
  closed,
  crystals,
  dismiss,
  golden,
  opened,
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
import { CMD } from '../../net/schema';
import { GameMgr } from '../../ui/GameMgr';
import { colors } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { sortList } from './GoodsWindow';
import { ShopData } from './ShopData';
import { goodsTimeText, renewalText } from './shopTimes';
import { UI_ShopMain } from './UI_ShopMain';

type ShopPage = 'UI_ShopMain' | 'UI_ExchangeShop';

const rowOf = (id: number) => TableHelper.getConfig('ShopGoodsCfg', id)!;
const STAMINA = 10001;

const names = (of: ShopPage = 'UI_ShopMain') => texts(of, 'item_shop/lb_name');

async function open(name: ShopPage, argument?: number): Promise<void> {
  void openUI(name, argument);
  await opened(name);
  await pass(1.2);
}

describe('the item shops', () => {
  const play = startPlay();

  it('sell at the discount, count the quota down and put what is sold out last', async () => {
    await play.newPlayer({ items: { spar: 5000 } });
    const [start, stamina] = [crystals(), player.ownNum(EItemId.stamina)];
    const { PayForNum, DiscountPayForNum, Proportion } = rowOf(STAMINA);
    await open('UI_ShopMain');
    expect(names().slice(0, 3)).toEqual(['体力', '祈愿石板', '金币']);
    expect(texts('UI_ShopMain', 'item_shop[0]')).toEqual(
      expect.arrayContaining([`${Proportion / 10}折`, `${PayForNum}`, `${DiscountPayForNum}`, '日限购:5']),
    );

    await tap('UI_ShopMain', 'item_shop[0]/btn_buy');
    for (let i = 0; i < 2; i++) await tap('UI_ShopBuyConfim', 'rightBtn');
    expect(text('UI_ShopBuyConfim', 'lb_costnum')).toBe(`${3 * DiscountPayForNum}`);
    await tap('UI_ShopBuyConfim', 'btn_confim');
    await dismiss('UI_GetItem');
    expect([start - crystals(), player.ownNum(EItemId.stamina) - stamina]).toEqual([3 * DiscountPayForNum, 600]);
    expect([text('UI_ShopMain', 'item_shop[0]/lb_limit'), text('UI_ShopMain', 'currency1/num')]).toEqual([
      '日限购:2',
      String(crystals()),
    ]);

    await tap('UI_ShopMain', 'item_shop[0]/btn_buy');
    await tap('UI_ShopBuyConfim', 'btn_confim');
    await dismiss('UI_GetItem');
    expect(text('UI_ShopMain', 'item_shop[0]/lb_limit')).toBe('日限购:1');

    // The connection takes the reply with it.
    play.controls.swallow('SC_SHOP_BUY_ITEM_ACK');
    await tap('UI_ShopMain', 'item_shop[0]/btn_buy');
    await tap('UI_ShopBuyConfim', 'btn_confim');
    await play.reconnected();
    await dismiss('UI_GetItem');
    await closed('UI_ShopBuyConfim');
    await shows('UI_ShopMain', '已售罄');

    await tap('UI_ShopMain', 'btn_close');
    await open('UI_ShopMain');
    expect([names()[0], names().at(-1)]).toEqual(['祈愿石板', '体力']);
    void ShopData.Instance.showShopBuyConfim(STAMINA);
    await tipped('可购买次数不足');
  });

  it('open before their goods have come: a further tap on a slow line would meet what lies below', async () => {
    await play.newPlayer({ unlocked: 'all' });
    play.controls.delay('SC_SHOP_INFO_ACK', 3000);
    await tap('UI_Main', 'item_activity_1003/btn_click');
    await until(() => part('UI_ShopMain', 'scrollView'), 'the shop', 1);
    play.controls.delay('SC_SHOP_INFO_ACK', 0);
    await shows('UI_ShopMain', '祈愿石板');
  });

  it('do not sell an illusion that the player has got while they were open, and then show it as sold out', async () => {
    await play.newPlayer({ items: { spar: 9999 }, unlocked: 'all' });
    await open('UI_ShopMain');
    const [start, place] = [crystals(), names().indexOf('极光雪橇幻化')];
    play.controls.grant(play.roleId, [{ key: 206, value: 1 }]);
    await tap('UI_ShopMain', `item_shop[${place}]/btn_buy`);
    await tap('UI_ShopBuyConfim', 'btn_confim');
    await shows('UI_ShopMain', '已售罄');
    expect(crystals()).toBe(start);
  });

  it('send a player who is short of crystals to the ways to get them, which lead into the shops', async () => {
    await play.newPlayer({ unlocked: ['valuePacks'] });
    await open('UI_ShopMain');
    await tap('UI_ShopMain', 'item_shop[1]/btn_buy');
    await opened('UI_ShopBuyConfim');
    expect(part('UI_ShopBuyConfim', 'lb_costnum')!.get(Label)!.color).toBe(colors.lackOnButton);
    await tap('UI_ShopBuyConfim', 'btn_confim');
    await shows('UI_PropsGetWays', '充值');
    expect(play.sent(CMD.CS_SHOP_BUY_ITEM_REQ)).toBe(0);
    await tap('UI_PropsGetWays', 'btn_close');

    GameMgr.Instance.showPropsGetWays(EItemId.speedcrystal, 1);
    await shows('UI_PropsGetWays', '杂货店购买');
    const row = texts('UI_PropsGetWays', 'item_propsGetWays/lb_title').indexOf('杂货店购买');
    await tap('UI_PropsGetWays', `item_propsGetWays[${row}]/=前往`);
    await shows('UI_ShopBuyConfim', '加速水晶');
  });

  it('have their own titles, hand out free goods with a tap and tell what a product still needs', async () => {
    await play.newPlayer({ unlocked: ['guild', 'fishing', 'bossSummon', 'heroSummon'] });
    const { FISH, GUILD, DRAW_HERO, LOOTDROP_BOSS_SUMMON } = EShopShowType;
    for (const [type, title] of [
      [FISH, '渔具专卖店'],
      [GUILD, '公会商店'],
      [DRAW_HERO, '普通兑换'],
    ] as const) {
      await open('UI_ExchangeShop', type);
      expect([text('UI_ExchangeShop', 'lb_window_title'), part('UI_ExchangeShop', 'toggleContainer')]).toEqual([
        title,
        undefined,
      ]);
      if (type === DRAW_HERO) {
        await tap('UI_ExchangeShop', 'item_shop[1]/btn_buy');
        await tipped('尚未激活该英雄，无法兑换');
      }
      await tap('UI_ExchangeShop', 'btn_close');
    }

    await open('UI_ExchangeShop', LOOTDROP_BOSS_SUMMON);
    await shows('UI_ExchangeShop', '成功后解锁');
    const waits = () => [
      Boolean(part('UI_ExchangeShop', 'item_shop[0]/item_redpoint')),
      ShopData.Instance.rdpCheckShop(EShopId.boss),
    ];
    expect(waits()).toEqual([true, true]);
    await tap('UI_ExchangeShop', 'item_shop[0]/btn_buy');
    await dismiss('UI_GetItem');
    expect(waits()).toEqual([false, false]);
  });

  it('sell what asks for a level as soon as that is reached', async () => {
    await play.newPlayer({ level: 19, items: { spar: 1000 } });
    await open('UI_ShopMain');
    const buyable = golden('UI_ShopMain').length;
    await play.grant({ exp: play.server.game.tables.row('RoleLvCfg', 19)!.Exp });
    expect(golden('UI_ShopMain')).toHaveLength(buyable + 1);
  });

  it('follow the coins of each shop, on the counter as in the prices', async () => {
    await play.newPlayer({ level: 60, unlocked: 'all' });
    const { DRAW_HERO, LOOTDROP_BOSS_SUMMON, MINE } = EShopShowType;
    for (const [shop, coin] of [
      [DRAW_HERO, EItemId.heroCoin],
      [LOOTDROP_BOSS_SUMMON, EItemId.luckyCoin],
      [MINE, EItemId.mineBattleScore],
    ] as const) {
      await open('UI_ExchangeShop', shop);
      await play.grant({ [coin]: 50_000 });
      const lacking = part('UI_ExchangeShop', 'content')!
        .all(Label)
        .filter(({ node, color }) => node.name === 'lb_current_price' && color === colors.lackOnButton);
      expect([shop, text('UI_ExchangeShop', 'currency1/num'), lacking.length]).toEqual([shop, '50000', 0]);
      await tap('UI_ExchangeShop', 'btn_close');
      await closed('UI_ExchangeShop');
    }
  });

  it('refresh the black market at rising prices, bring the goods back after a refusal and renew by the clock', async () => {
    await play.newPlayer({ items: { spar: 5000 } });
    const prices = strToServerKv(TableHelper.getConfig('ShopCfg', EShopId.blackMarket)!.PayForRefresh).map(
      ({ value }) => value,
    );
    await open('UI_ShopMain', EShopId.blackMarket);
    expect(text('UI_ShopMain', 'lb_time')).toMatch(/^5时59分钟\d+秒后刷新商品$/);
    const refresh = async (meanwhile = () => {}) => {
      const before = crystals();
      await tap('UI_ShopMain', 'btn_refresh');
      await opened('UI_BuyDialog');
      meanwhile();
      play.line.silence(1);
      await tap('UI_BuyDialog', '=确定');
      expect(names()).toEqual([]);
      await until(() => part('UI_ShopMain', 'letter2')!.y > 0, 'the letters to hop', 1);
      await until(() => names().length === 6, 'the goods');
      return before - crystals();
    };
    expect([await refresh(), await refresh(), await refresh()]).toEqual(prices.slice(0, 3));

    // The client does not hear that its crystals are gone, so it is the server that refuses.
    const goods = names();
    await refresh(() => {
      play.controls.swallow('SC_ROLE_BASE_INFO_NTF');
      play.controls.grant(play.roleId, [{ key: EItemId.spar, value: -crystals() }]);
    });
    await tipped('errCode:391');
    expect(names()).toEqual(goods);

    const fetches = play.sent(CMD.CS_SHOP_INFO_REQ);
    const { refreshTime } = ShopData.Instance.shopMap.get(EShopId.blackMarket)!;
    await pass(6 * 3600);
    await answered();
    expect(Number(ShopData.Instance.shopMap.get(EShopId.blackMarket)!.refreshTime) - Number(refreshTime)).toBe(
      11 * 3600,
    );
    expect(play.sent(CMD.CS_SHOP_INFO_REQ) - fetches).toBeLessThan(3);

    // Five o'clock: players do not replace goods that they have not seen, at another price than they have read.
    await play.grant({ spar: 5000 });
    await tap('UI_ShopMain', 'btn_refresh');
    await shows('UI_BuyDialog', `${prices[3]}刷新`);
    await pass(11 * 3600);
    await until(
      () => ShopData.Instance.shopMap.get(EShopId.blackMarket)?.refreshCount === 0,
      'the goods of the new day',
    );
    await tap('UI_BuyDialog', '=确定');
    await shows('UI_BuyDialog', `${prices[0]}刷新`);
    expect(crystals()).toBe(5000);
  });

  it('ask no longer about goods that have left the black market, and offer the quota of the new day', async () => {
    await play.newPlayer({ items: { spar: 1000 } });
    await open('UI_ShopMain', EShopId.blackMarket);
    await tap('UI_ShopMain', 'item_shop[0]/btn_buy');
    await opened('UI_ShopBuyConfim');
    const goods = sortList(ShopData.Instance.shopMap.get(EShopId.blackMarket)!.goodsId)[0]!;
    while (ShopData.Instance.shopMap.get(EShopId.blackMarket)!.goodsId.includes(goods)) await pass(3600);
    await closed('UI_ShopBuyConfim');

    await open('UI_ShopMain');
    await answered(ShopData.Instance.sendShopBuyItemReq(STAMINA, 4, 1));
    void openUI('UI_ShopBuyConfim', STAMINA);
    await opened('UI_ShopBuyConfim');
    const more = () => part('UI_ShopBuyConfim', 'rightBtn')!.get(Button)!.interactable;
    expect(more()).toBe(false);
    await pass(86_400);
    await until(more, 'the new quota');
  });

  it('stay with the shop to whose tab the player returned before the other one had come', async () => {
    await play.newPlayer();
    await open('UI_ShopMain');
    const window = UI_ShopMain.Instance!;
    for (const [taps, shown] of [
      [[2, 1], 1],
      [[2], 2],
    ] as const) {
      for (const shop of taps) window.onClickTab(shop);
      await pass(1);
      expect(window.currShopId).toBe(shown);
    }
  });

  it('show their goods also when they are closed and opened again before these have come', async () => {
    await play.newPlayer();
    play.line.silence(3);
    void openUI('UI_ShopMain');
    await tap('UI_ShopMain', 'btn_close');
    await closed('UI_ShopMain');
    await open('UI_ShopMain');
    expect(names()).toEqual([]);
    await pass(4);
    expect(names()).toContain('体力');
  });

  it('sell the next goods, too, while the answer to the last purchase is on its way, and each of them once', async () => {
    await play.newPlayer({ items: { spar: 5000 } });
    const start = crystals();
    await open('UI_ShopMain');
    play.line.silence(4);
    // Stamina and gold.
    for (const cell of [0, 2, 0]) {
      await tap('UI_ShopMain', `item_shop[${cell}]/btn_buy`);
      await tap('UI_ShopBuyConfim', 'btn_confim');
      await tap('UI_ShopBuyConfim', 'btn_close');
    }
    await pass(6);
    expect(start - crystals()).toBe(rowOf(STAMINA).DiscountPayForNum + rowOf(10002).PayForNum);
  });

  it('keep the goods of two shops apart that are asked for at once', async () => {
    await play.newPlayer();
    void ShopData.Instance.sendShopInfoReq(EShopId.grocer);
    void ShopData.Instance.sendShopInfoReq(EShopId.fishing);
    await answered();
    expect([1, 6].map(id => ShopData.Instance.shopMap.get(id)?.goodsId[0])).toEqual([10001, 60001]);
  });
});

it.each([
  [90061, '1天1时刷新', '1天1时1分钟1秒后刷新商品'],
  [86400, '1天0时刷新', '1天0时0分钟0秒后刷新商品'],
  [3661, '1时1分钟刷新', '1时1分钟1秒后刷新商品'],
  [61, '1分钟1秒后刷新', '1分钟1秒后刷新商品'],
])('%i seconds left read %s and %s', (seconds, goods, renewal) => {
  expect([goodsTimeText(seconds), renewalText(seconds)]).toEqual([goods, renewal]);
});
