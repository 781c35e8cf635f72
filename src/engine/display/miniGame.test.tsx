import { expect, it } from 'vitest';
import { EditBox, game, prefab } from '..';
import { useKeyboard } from './miniGame';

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
