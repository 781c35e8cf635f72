import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { EHotfixStatus, EHotfixStatusFailedCode, G_Hotfix } from '../../core/hotfix/Hotfix';
import { game, type HeadlessHost, headlessHost, Label, type Node, RichText, setHost } from '../../engine';
import { Launcher } from './Launcher';
import { launcherLayout } from './layout';

let host: HeadlessHost;
/** Ends the loading of the main scene. */
let finish: (error?: Error) => void;

beforeEach(async () => {
  host = headlessHost({ platform: 'browser' });
  setHost(host);
  const prepare = () =>
    new Promise<void>((resolve, reject) => {
      finish = error => (error ? reject(error) : resolve());
    });
  game.defineScene('MainScene', { build: () => {} });
  game.defineScene('Launcher', { build: canvas => canvas.addChild(launcherLayout(prepare).create()) });
  await game.loadScene('Launcher');
  await settle();
});

afterEach(() => {
  Launcher.instance?.node.destroy();
  vi.restoreAllMocks();
});

/** Lets everything that waits for a promise go on. */
const settle = () => new Promise(resolve => setTimeout(resolve));

const part = (path: string): Node => Launcher.instance!.node.child(path)!;
const text = (path: string) => (part(path).get(Label) ?? part(path).get(RichText))!.text;
const dialog = () =>
  part('UI_ConfirmDialog').active
    ? [
        text('UI_ConfirmDialog/root/rtxt'),
        text('UI_ConfirmDialog/root/root_btns/btn_cancel/root/txt_'),
        text('UI_ConfirmDialog/root/root_btns/btn_confirm/root/txt_'),
      ]
    : null;

function tap(button: string): void {
  game.step(1);
  const { x, y } = part(`UI_ConfirmDialog/root/root_btns/${button}`).worldPosition;
  game.touch.start(1, x, y);
  game.touch.end(1, x, y);
}

describe('loading screen', () => {
  it('waits at 70 % for the main scene, then fills up, enters it and stays until the login screen is there', async () => {
    game.step(0.1);
    expect(text('Loading_item/LoadBar/LoadText')).toBe('50%');
    for (let i = 0; i < 5; i++) game.step(0.1);
    expect(text('Loading_item/LoadBar/LoadText')).toBe('70%');
    finish();
    await settle();
    game.step(0.1);
    await settle();
    expect([text('Loading_item/LoadBar/LoadText'), game.sceneName]).toEqual(['100%', 'MainScene']);
    const { node } = Launcher.instance!;
    expect(node.activeInHierarchy).toBe(true);
    Launcher.instance!.onLoginLoaded();
    expect([node.valid, Launcher.instance]).toEqual([false, undefined]);
  });

  it('offers to try again or to leave when the main scene cannot be loaded', async () => {
    vi.spyOn(console, 'error').mockImplementationOnce(() => {});
    finish(new Error('offline'));
    await settle();
    expect(dialog()).toEqual(['下载失败', '退出游戏', '重试']);
    tap('btn_confirm');
    expect([host.restarts, host.ended]).toEqual([1, false]);
    tap('btn_cancel');
    expect(host.ended).toBe(true);
  });

  it('asks after half a minute without progress, and goes on by itself when it comes after all', async () => {
    game.step(1);
    for (let i = 0; i < 29; i++) game.step(1);
    expect(dialog()).toBeNull();
    game.step(1);
    game.step(1);
    expect(dialog()?.[0]).toBe('下载失败');
    finish();
    await settle();
    expect(dialog()).toBeNull();
  });

  it('covers screens of every shape', () => {
    const { policy, designSize } = game;
    for (const [width, height, fit] of [
      [400, 1000, 'fixed-width'],
      [1000, 1400, 'fixed-width'],
      [1600, 900, 'fixed-height'],
      [2400, 900, 'fixed-height'],
    ] as const) {
      game.fit(designSize, fit);
      game.resize({ width, height });
      game.step(0);
      const scene = part('Welcome/scene');
      const land = [scene.children[1]!, ...scene.child('sides')!.children].map(node => node.worldRect());
      const { width: wide, height: high } = game.visibleSize;
      expect(Math.min(...land.map(({ x }) => x))).toBeLessThanOrEqual(0);
      expect(Math.max(...land.map(({ x, width }) => x + width))).toBeGreaterThanOrEqual(wide);
      expect(land[0]!.y).toBeCloseTo(0);
      expect(land[0]!.height).toBeGreaterThanOrEqual(high - 0.001);
    }
    game.fit(designSize, policy);
    game.resize({ width: 375, height: 812 });
  });
});

describe('hot update on the loading screen', () => {
  it('shows the download, and how it failed', async () => {
    const status = vi.spyOn(G_Hotfix, '__hotfixStatus__', 'get').mockReturnValue(EHotfixStatus.Downlading);
    const progress = vi.spyOn(G_Hotfix, '__progress__', 'get');
    progress.mockReturnValue({ percent: 0.5, tips: '(1.7.0.6 - 1.7.0.7) 1/2KB' });
    game.step(0.1);
    expect(text('Loading_item/LoadBar/LoadText')).toBe('(1.7.0.6 - 1.7.0.7) 1/2KB');
    // A connection may die without a word.
    for (let i = 0; i < 31; i++) game.step(1);
    expect(dialog()?.[0]).toBe('下载失败');
    progress.mockReturnValue({ percent: 1, tips: '(1.7.0.6 - 1.7.0.7) 2/2KB' });
    game.step(0.1);
    expect(dialog()).toBeNull();
    status.mockReturnValue(EHotfixStatus.Failed);
    const code = EHotfixStatusFailedCode.TryDownloadAssetsCountMax;
    vi.spyOn(G_Hotfix, '__hotfixStatusFailedCode__', 'get').mockReturnValue(code);
    game.step(0.1);
    expect(dialog()).toEqual(['下载失败 (-5)', '退出游戏', '重试']);
    // The player may have no network yet, and then goes on with the present version.
    const cleared = vi.spyOn(G_Hotfix, 'clearDownloadedAssets');
    tap('btn_confirm');
    await expect.poll(() => host.restarts).toBe(1);
    expect(cleared).not.toHaveBeenCalled();
  });
});
