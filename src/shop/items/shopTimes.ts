import { splitDuration } from '../../core/common/durations';

/** The time left of a time-limited product, in its two largest units. */
export function goodsTimeText(seconds: number): string {
  const { d, h, m, s } = splitDuration(seconds);
  if (d) return `${d}天${h}时刷新`;
  return h ? `${h}时${m}分钟刷新` : `${m}分钟${s}秒后刷新`;
}

/** The time until a shop draws new goods. */
export function renewalText(seconds: number): string {
  const { d, h, m, s } = splitDuration(seconds);
  return `${d ? `${d}天` : ''}${d || h ? `${h}时` : ''}${m}分钟${s}秒后刷新商品`;
}
