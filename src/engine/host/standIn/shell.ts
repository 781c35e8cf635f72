import { base64 } from '@scure/base';
import type { Host } from '../Host';
import type { NativeShell, ShellCalls, ShellMessage, ShellRequest } from '../native';
import type { ShellFiles } from './files';
import type { Simulator } from './simulator';

/** What the game publishes for the shell to call. */
interface ShellClient {
  nativeHandler?(callbackId: string, result: string): void;
}

type Calls = {
  [Name in keyof ShellCalls]: (
    ...args: [...Parameters<ShellCalls[Name]>, progress: (received: number, total: number) => void]
  ) => ReturnType<ShellCalls[Name]> | Promise<ReturnType<ShellCalls[Name]>>;
};

/**
 * Plays the native shell. Its class `GameUtils` answers logins and logouts through the global object `NativeUtils`;
 * all other static methods are only heard.
 */
export function standInShell(
  base: Host,
  simulator: Simulator,
  platform: 'android' | 'ios',
  files: ShellFiles,
): NativeShell {
  const answer = (callbackId: string, result: object) => {
    const client = (globalThis as { NativeUtils?: ShellClient }).NativeUtils;
    client?.nativeHandler?.(callbackId, JSON.stringify(result));
  };

  /** The numbers of the orders that were paid. */
  const paid = new Set<string>();

  const callStatic = async (_className: string, method: string, _signature: string | null, args: string[]) => {
    // A selector of iOS ends with colons: "startPay:payInfo:".
    const name = method.split(':')[0]!;
    if (name === 'startLogin') {
      const ok = (await simulator.ask(name, null, ['logged in', 'failed'])) === 'logged in';
      answer(args[0]!, ok ? { ret: true, uid: 'simulator-player', token: 'simulator-token' } : { ret: false });
    } else if (name === 'startLogout') {
      answer(args[0]!, { ret: (await simulator.assume(name, null, ['logged out', 'failed'])) === 'logged out' });
    } else if (name === 'startPay') {
      const order = JSON.parse(args[1]!) as { orderId: string };
      // Whether it was paid reaches the game through its server, and may take a while.
      if (paid.has(order.orderId))
        await base.showModal({ title: '支付成功', content: '正在发放，请稍候', showCancel: false });
      else if ((await simulator.ask('pay', order, ['paid', 'cancelled'])) === 'paid') paid.add(order.orderId);
    } else {
      simulator.note(name, args);
      if (name === 'copyTextToClipboard') await base.copyText(args[0]!);
    }
  };

  const calls: Calls = {
    start: () => ({
      platform,
      model: 'simulator',
      writablePath: files.writablePath,
      packagePath: files.packagePath,
    }),
    exists: path => files.exists(path),
    read(path) {
      const data = files.read(path);
      return data && base64.encode(data);
    },
    write: (path, text) => files.write(path, new TextEncoder().encode(text)),
    makeDirectory: path => files.makeDirectory(path),
    remove: path => files.remove(path),
    rename: (from, to) => files.rename(from, to),
    callStatic,
    exit: () => base.end(),
    download: (url, path, progress) => files.download(url, path, progress),
  };

  const tell = (message: ShellMessage) => shell.onmessage?.({ data: JSON.stringify(message) });
  const shell: NativeShell = {
    onmessage: null,
    async postMessage(text) {
      const { id, call, args } = JSON.parse(text) as ShellRequest;
      const progress = (...bytes: [number, number]) => tell({ id, progress: bytes });
      const result = await (calls[call] as (...args: unknown[]) => unknown)(...args, progress);
      tell({ id, result: result ?? null });
    },
  };
  base.onShow(() => tell({ event: 'resume' }));
  base.onHide(() => tell({ event: 'pause' }));
  return shell;
}
