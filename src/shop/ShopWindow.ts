import { showTips } from '../ui/feedback/tips';
import { GameMgr } from '../ui/GameMgr';
import type { AskOptions } from '../ui/window/ask';
import { MiddleWindow } from '../ui/window/MiddleWindow';
import type { UIbase } from '../ui/window/UIbase';
import { PayData } from './pay/PayData';

/** Tells a refused request by a fixed text. */
export function tipOnRefusal(text: (code: number) => string): { refused: (code: number) => void } {
  return { refused: code => void showTips(text(code)) };
}

const purchaseFailed: AskOptions = tipOnRefusal(() => '购买失败！');

/**
 * Orders goods for a window or cell. True once the order is placed, which is before anything is paid. Another price can
 * be tapped meanwhile: the last one counts.
 */
export async function order(by: UIbase, goodsId: number, shopType: number, options = purchaseFailed): Promise<boolean> {
  const work = () => PayData.Instance.getPayInfo(goodsId, shopType, 1);
  return (await by.ask(work, { key: goodsId, ...options })) !== undefined;
}

/** A price in yuan as most windows write it. */
export const yuan = (price: number | undefined): string => `${GameMgr.Instance.getCurrencyUnit()}${price ?? 0}`;

/** The base of the shop's windows, which grow from the middle of the screen. */
export class ShopWindow extends MiddleWindow {
  /** False from the moment in which the page closes, which may be a frame before the window is destroyed. */
  protected get shown(): boolean {
    return this.valid && !this.pageClosed;
  }
}
