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

it('has a clock that never goes back', async () => {
  const clock = vi.spyOn(Date, 'now').mockReturnValue(1000);
  await lacking('performance');
  const times = [1500, 200, 300].map(time => {
    clock.mockReturnValue(time);
    return performance.now();
  });
  clock.mockRestore();
  expect(times).toEqual([500, 500, 600]);
});
