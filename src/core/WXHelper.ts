import { host } from '../engine';

/** Versions and updates of the WeChat mini-game. Elsewhere every answer is false and nothing happens. */
export class WXHelper {
  /** 1 when `a` is the newer of two dotted versions, -1 when `b` is, 0 when they are equal. */
  static compareVersion(a: string, b: string): 1 | -1 | 0 {
    const [left, right] = [a, b].map(version => version.split('.').map(part => Number.parseInt(part, 10) || 0));
    for (let i = 0; i < Math.max(left!.length, right!.length); i++) {
      const difference = (left![i] ?? 0) - (right![i] ?? 0);
      if (difference !== 0) return difference > 0 ? 1 : -1;
    }
    return 0;
  }

  /** Whether the platform's library is at least of that version; optionally a dialog asks for a newer one. */
  static checkWxVersion(minimum: string, warn = false): boolean {
    if (host().platform !== 'wechat') return false;
    const libraryVersion = host().miniGame?.libraryVersion?.() ?? '0';
    if (WXHelper.compareVersion(libraryVersion, minimum) >= 0) return true;
    if (warn) {
      const content = '当前微信版本过低，无法使用该功能，请升级到最新微信版本后重试。';
      void host().showModal({ title: '提示', content });
    }
    return false;
  }

  /** Tells when the platform has found a newer version and when it is ready, and then offers to restart with it. */
  static update(found: () => void, ready: () => void): void {
    if (host().platform !== 'wechat') return;
    host().miniGame?.checkUpdate({
      found: has => {
        if (has) found();
      },
      ready: async apply => {
        ready();
        if (await host().showModal({ title: '更新提示', content: '新版本已经准备好，是否重启应用？' })) apply();
      },
      failed: () => {},
    });
  }
}
