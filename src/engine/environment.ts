/**
 * PixiJS asks for `navigator` while it loads. Node.js 20 and the mini-game platforms have none,
 * so this module must be imported before PixiJS everywhere.
 */
const scope = globalThis as { navigator?: unknown };
if (scope.navigator === undefined) {
  Object.defineProperty(scope, 'navigator', {
    value: { userAgent: 'headless', platform: 'headless', maxTouchPoints: 0 },
    configurable: true,
    writable: true,
  });
}

export {};
