import { afterEach, expect, it, vi } from 'vitest';

afterEach(() => void vi.unstubAllGlobals());

/** Runs the module in a place that lacks something. */
async function lacking(...names: string[]): Promise<void> {
  for (const name of names) vi.stubGlobal(name, undefined);
  vi.resetModules();
  await import('./environment');
}

it('turns texts into bytes and back as the standard does', async () => {
  const standard = new TextEncoder();
  await lacking('TextEncoder', 'TextDecoder');
  for (const text of ['', 'plain, 100 %41', '星野冒险 é', '👩‍🌾', 'half a pair: \ud83c.']) {
    const bytes = new TextEncoder().encode(text);
    expect([...bytes]).toEqual([...standard.encode(text)]);
    expect(new TextDecoder().decode(bytes)).toBe(text.replace('\ud83c.', '\ufffd.'));
  }
  expect(() => new TextDecoder().decode(Uint8Array.of(0x61, 0xff))).toThrow();
});

it('has a clock that neither goes back nor leaps when the device’s is set', async () => {
  const clock = vi.spyOn(Date, 'now').mockReturnValue(1000);
  await lacking('performance');
  const times = [1500, 200, 300, 86_400_300].map(time => {
    clock.mockReturnValue(time);
    return performance.now();
  });
  clock.mockRestore();
  expect(times).toEqual([500, 500, 600, 5600]);
});

it('brings the functions that older phones lack', async () => {
  const missing: [object, string][] = [
    [Object, 'hasOwn'],
    [String.prototype, 'at'],
    [Array.prototype, 'findLast'],
    [Array.prototype, 'findLastIndex'],
  ];
  const standard = missing.map(([owner, name]) => Reflect.getOwnPropertyDescriptor(owner, name)!);
  for (const [owner, name] of missing) Reflect.deleteProperty(owner, name);
  await lacking();
  const list = [1, 2, 3, 4];
  const odd = (value: number) => value % 2 === 1;
  const results = [
    [Object.hasOwn({ a: undefined }, 'a'), Object.hasOwn({}, 'toString')],
    ['星野'.at(0), '星野'.at(-1), '星野'.at(-3)],
    [list.findLast(odd), list.findLastIndex(odd), list.findLastIndex(() => false), list.findLast(() => false)],
  ];
  for (const [i, [owner, name]] of missing.entries()) Reflect.defineProperty(owner, name, standard[i]!);
  expect(results).toEqual([
    [true, false],
    ['星', '野', undefined],
    [3, 2, -1, undefined],
  ]);
});
