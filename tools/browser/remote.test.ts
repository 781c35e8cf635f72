import { afterAll, expect, it, vi } from 'vitest';
import { game, type Host, setHost } from '../../src/engine';
import { remote } from './remote';

vi.stubGlobal('WebSocket', class {});
afterAll(() => vi.unstubAllGlobals());

it('the waits of a frozen game end with its steps, however long the pictures take', async () => {
  setHost({ now: () => performance.now(), onHide() {}, onShow() {} } as unknown as Host);
  game.runLive();
  game.display ??= { render() {} } as unknown as NonNullable<typeof game.display>;
  const tool = remote(game, {} as Parameters<typeof remote>[1], () => {});
  tool.freeze(true);
  let over = false;
  game.after(60, () => (over = true));
  await new Promise(resolve => setTimeout(resolve, 100));
  await tool.advance(40);
  expect(over).toBe(false);
  await tool.advance(20);
  expect(over).toBe(true);
  const before = game.time;
  tool.freeze(false);
  expect(game.time - before).toBeLessThan(50);
});
