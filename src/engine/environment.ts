/**
 * Supplies what libraries and our own code take for granted but Node.js 20 or the mini-game platforms lack, only as far
 * as they use it. PixiJS asks for `navigator` while it loads, so this module must be imported before PixiJS everywhere.
 */
const scope = globalThis as Record<string, unknown>;

function supply(name: string, make: () => unknown): void {
  if (scope[name] !== undefined) return;
  Object.defineProperty(scope, name, { value: make(), configurable: true, writable: true });
}

supply('navigator', () => ({ userAgent: 'headless', platform: 'headless', maxTouchPoints: 0 }));
supply('performance', () => ({ now: steadyClock() }));
supply('queueMicrotask', () => (run: () => void) => void Promise.resolve().then(run));
supply(
  'TextEncoder',
  () =>
    class {
      encode(text: string): Uint8Array {
        const whole = text.replace(/\p{Surrogate}/gu, '\ufffd');
        const bytes = encodeURIComponent(whole).match(/%..|./g) ?? [];
        return Uint8Array.from(bytes, byte => (byte[1] ? Number.parseInt(byte.slice(1), 16) : byte.charCodeAt(0)));
      }
    },
);
supply(
  'TextDecoder',
  () =>
    class {
      /** Always strict: what is no UTF-8 throws. */
      decode(bytes: Uint8Array): string {
        let text = '';
        for (const byte of bytes) text += `%${byte.toString(16).padStart(2, '0')}`;
        return decodeURIComponent(text);
      }
    },
);

const { hasOwnProperty: has } = Object.prototype;

/** Functions of the language that phones got in 2022. */
const young: [owner: object, name: string, run: (...args: never[]) => unknown][] = [
  [Object, 'hasOwn', (owner: object, name: PropertyKey) => has.call(owner, name)],
  ...[Array.prototype, String.prototype, Object.getPrototypeOf(Int8Array.prototype) as object].map(
    owner => [owner, 'at', at] as (typeof young)[number],
  ),
  [
    Array.prototype,
    'findLast',
    function (this: unknown[], test: (value: unknown, index: number) => unknown) {
      return this[this.findLastIndex(test)];
    },
  ],
  [
    Array.prototype,
    'findLastIndex',
    function (this: unknown[], test: (value: unknown, index: number) => unknown) {
      let i = this.length - 1;
      while (i >= 0 && !test(this[i], i)) i--;
      return i;
    },
  ],
];
for (const [owner, name, value] of young) {
  if (!(name in owner)) Object.defineProperty(owner, name, { value, configurable: true, writable: true });
}

function at(this: ArrayLike<unknown>, index: number): unknown {
  return this[index < 0 ? this.length + index : index];
}

/** Milliseconds. While the game is awake it looks at the clock more often than this. */
const LONGEST_LOOK = 5000;

/**
 * Milliseconds since the start. The device's clock may be set back or forward while the game runs, which then counts as
 * next to no time. So does the phone's sleep, as in many browsers.
 */
function steadyClock(): () => number {
  let last = Date.now();
  let passed = 0;
  return () => {
    const now = Date.now();
    passed += Math.min(Math.max(0, now - last), LONGEST_LOOK);
    last = now;
    return passed;
  };
}

export {};
