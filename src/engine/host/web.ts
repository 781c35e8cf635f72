import { hasSameFiles } from '../assets/published';
import type { Host, LaunchOptions } from './Host';
import { fetchHttp } from './http';
import { pageDialog } from './pageDialog';
import { standardSockets } from './sockets';
import { patientStorage } from './storage';
import { webAudio } from './webAudio';

function systemName(agent: string): string {
  const names: [RegExp, string][] = [
    [/android/i, 'android'],
    [/iphone|ipad|ipod/i, 'ios'],
    [/windows/i, 'windows'],
    [/mac os/i, 'mac'],
  ];
  return names.find(([pattern]) => pattern.test(agent))?.[1] ?? 'linux';
}

/** Covers what no notch or bar of the phone takes of the page: browsers tell of them in styles only. */
function clearPart(): HTMLElement {
  const part = document.createElement('div');
  const edges = ['top', 'right', 'bottom', 'left'].map(side => `env(safe-area-inset-${side}, 0px)`);
  part.style.cssText = `position: fixed; visibility: hidden; inset: ${edges.join(' ')}`;
  return document.body.appendChild(part);
}

/** The page in a desktop or mobile browser. */
export function webHost(): Host {
  const launch: LaunchOptions = { scene: 0, query: Object.fromEntries(new URLSearchParams(location.search)) };
  const clear = clearPart();
  const onVisibility = (state: DocumentVisibilityState, run: () => void) =>
    document.addEventListener('visibilitychange', () => {
      if (document.visibilityState === state) run();
    });
  return {
    platform: 'browser',
    storage: patientStorage({
      // The browser may refuse the very name.
      get: key => localStorage.getItem(key),
      set: (key, value) => localStorage.setItem(key, value),
      remove: key => localStorage.removeItem(key),
    }),
    now: () => performance.now(),
    wallClock: () => Date.now(),
    connect: standardSockets,
    http: fetchHttp,
    randomBytes: length => crypto.getRandomValues(new Uint8Array(length)),
    isOnline: async () => navigator.onLine,
    device: async () => ({ system: systemName(navigator.userAgent), model: navigator.userAgent }),
    launchOptions: () => launch,
    safeArea() {
      const { x, y, width, height } = clear.getBoundingClientRect();
      return { area: { x, y, width, height }, screen: { width: innerWidth, height: innerHeight } };
    },
    onShow: handler => onVisibility('visible', () => handler(launch)),
    onHide: handler => onVisibility('hidden', handler),
    async showModal({ title, content, showCancel = true, confirmText = '确定', cancelText = '取消', until }) {
      const buttons = showCancel ? [cancelText, confirmText] : [confirmText];
      return (await pageDialog(title, content, buttons, until)) === buttons.length - 1;
    },
    async copyText(text) {
      try {
        await navigator.clipboard.writeText(text);
        return true;
      } catch {
        return false;
      }
    },
    openUrl(url) {
      // Addresses come from servers: nothing but pages is opened.
      if (/^https?:/i.test(url)) open(url, '_blank', 'noopener');
    },
    async isReplaced() {
      // The names of files change with what is in them.
      const program = document.querySelector('script[type=module][src]')?.getAttribute('src');
      // Asked for as `restart` does: where a cache still answers that with the former page, the new one is out of reach.
      const response = await fetch(location.href, { cache: 'no-cache' });
      if (!program) return false;
      // While a host is being filled, the page itself may be missing: nobody knows yet.
      if (!response.ok) throw new Error(`The page is missing: status ${response.status}`);
      const page = await response.text();
      return !page.includes(program) || !hasSameFiles(page);
    },
    restart: () => location.reload(),
    end() {
      // Only windows that a script opened may close themselves; the others go blank.
      close();
      location.replace('about:blank');
    },
    audio: webAudio(),
  };
}
