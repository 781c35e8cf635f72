import { expect, it } from 'vitest';
import { undrawable } from './font';

it('finds the characters of texts that no font of the game has', () => {
  const code = "const names = ['3★泰坦', '勇者Ⅳ', '￥6 ›', '彩鳑鲏 😀', `设置 → 公告`]; // ↑";
  expect(undrawable(code).sort()).toEqual(['→', '鲏', '鳑']);
});
