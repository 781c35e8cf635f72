import type { Host } from '../Host';
import type { NativeShell, ShellFiles } from '../native';
import type { Simulator } from './simulator';

/** What the game publishes for the shell to call. */
interface ShellClient {
  nativeHandler?(callbackId: string, result: string): void;
}

/**
 * Plays the native shell. Its class `GameUtils` answers logins and logouts through the global object `NativeUtils`;
 * all other calls are only heard.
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
  return {
    platform,
    model: 'simulator',
    files,
    async callStatic(_className, method, _signature, args) {
      // A selector of iOS ends with colons: "startPay:payInfo:".
      const name = method.split(':')[0]!;
      if (name === 'startLogin') {
        const ok = (await simulator.ask(name, null, ['logged in', 'failed'])) === 'logged in';
        answer(args[0]!, ok ? { ret: true, uid: 'simulator-player', token: 'simulator-token' } : { ret: false });
      } else if (name === 'startLogout') {
        answer(args[0]!, { ret: (await simulator.assume(name, null, ['logged out', 'failed'])) === 'logged out' });
      } else if (name === 'startPay') {
        // Whether it was paid reaches the game through its server.
        await simulator.ask('pay', JSON.parse(args[1]!), ['paid', 'cancelled']);
      } else {
        simulator.note(name, args);
        if (name === 'copyTextToClipboard') await base.copyText(args[0]!);
      }
    },
    onResume: handler => base.onShow(() => handler()),
    onPause: handler => base.onHide(handler),
    exit: () => base.end(),
  };
}
