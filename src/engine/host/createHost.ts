import { reportError } from '../log';
import type { Host } from './Host';
import type { NativeShell } from './native';
import { webHost } from './web';

export interface HostChoice {
  /** Lets the address choose a stand-in: `?host=wechat`, `alipay`, `native` (or `ios`), `editor`. For develop builds. */
  standIns?: boolean;
  /** What the native stand-in finds in its installation: text by path. */
  packaged?: Record<string, string>;
  /** Address of the local game server, which the stand-ins tell of payments. */
  server?: string;
}

/** The host of a page, in a browser or in the native shell. Other hosts' code is loaded on demand. */
export async function createHost({ standIns = false, packaged = {}, server }: HostChoice = {}): Promise<Host> {
  const { GameShell } = globalThis as { GameShell?: NativeShell };
  const page = webHost();
  if (GameShell) return await (await import('./native')).nativeHost(GameShell, page);
  const wanted = page.launchOptions().query['host'];
  if (standIns && server) {
    page.cashier = { pay: async order => (await import('./standIn')).standInCashier(page, server).pay(order) };
  }
  if (!standIns || !wanted) return page;

  const { pageStandIn, STAND_INS } = await import('./standIn');
  const name = STAND_INS.find(n => n === (wanted === 'native' ? 'android' : wanted));
  if (name) return pageStandIn(name, page, packaged, server);
  reportError(`?host=${wanted}: there are stand-ins for native, ${STAND_INS.join(', ')}`);
  return page;
}
