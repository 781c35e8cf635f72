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

/** Milliseconds since the start. The device's clock may be set back while the game runs, which then counts as no time. */
function steadyClock(): () => number {
  let last = Date.now();
  let passed = 0;
  return () => {
    const now = Date.now();
    passed += Math.max(0, now - last);
    last = now;
    return passed;
  };
}

export {};
