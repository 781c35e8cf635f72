import { expect, it, vi } from 'vitest';
import { EditBox, game, prefab } from '..';
import { useFingers, useKeyboard } from './miniGame';

it('writes into an edit box with the keyboard of a chat platform', () => {
  const calls: unknown[] = [];
  const heard: Record<string, (event: never) => void> = {};
  const listen = (name: string) => (handler: (event: never) => void) => void (heard[name] = handler);
  useKeyboard({
    showKeyboard: ({ defaultValue, maxLength }) => calls.push(['show', defaultValue, maxLength]),
    updateKeyboard: ({ value }) => calls.push(['update', value]),
    hideKeyboard: () => calls.push(['hide']),
    onKeyboardInput: listen('input'),
    onKeyboardConfirm: listen('confirm'),
    onKeyboardComplete: listen('complete'),
    onTouchStart: listen('touch'),
  });
  const write = (value: string) => heard['input']!({ value } as never);
  const node = game.root.addChild(prefab(() => <edit w={300} h={60} text="旅" maxLength={4} />).create());
  const box = node.get(EditBox)!;

  box.focus();
  write('星野冒险家');
  expect(box.text).toBe('星野冒险');
  // The keyboard shows the text elsewhere.
  expect(node.child('text')!.opacity).toBe(255);
  heard['confirm']!({} as never);
  heard['complete']!({} as never);
  expect(calls).toEqual([['show', '旅', 4], ['update', '星野冒险'], ['hide']]);

  box.focus();
  heard['touch']!({} as never);
  write('late');
  expect([box.focused, box.text]).toEqual([false, '星野冒险']);
});

// One platform tells which fingers an event is about, the other only which are on the glass.
it.each([true, false])('follows two fingers; the event names its own: %s', named => {
  const heard: Record<string, (event: never) => void> = {};
  const listen = (name: string) => (handler: (event: never) => void) => void (heard[name] = handler);
  useFingers({
    onTouchStart: listen('start'),
    onTouchMove: listen('move'),
    onTouchEnd: listen('end'),
    onTouchCancel: listen('cancel'),
  });
  const calls: unknown[] = [];
  for (const name of ['start', 'move', 'end', 'cancel'] as const) {
    vi.spyOn(game.touch, name).mockImplementation((id: number) => void calls.push([name, id]));
  }
  const finger = (identifier: number) => ({ identifier, clientX: 10, clientY: 20 });
  const tell = (name: string, own: number, onGlass: number[]) => {
    const event = { touches: onGlass.map(finger), ...(named && { changedTouches: [finger(own)] }) };
    heard[name]!(event as never);
  };
  tell('start', 0, [0]);
  tell('start', 1, [0, 1]);
  tell('end', 0, [1]);
  tell('cancel', 1, []);
  tell('start', 0, [0]);
  vi.restoreAllMocks();
  expect(calls).toEqual([
    ['start', 0],
    ['start', 1],
    ['end', 0],
    ['cancel', 1],
    ['start', 0],
  ]);
});
