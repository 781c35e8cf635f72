import { reportError } from '../log';
import type { Host } from './Host';
import type { AlipayPlatform } from './mini/alipay';
import type { WechatPlatform } from './mini/wechat';
import type { NativeShell } from './native';

export interface HostChoice {
  /** Lets the address choose a stand-in: `?host=wechat`, `alipay`, `native` (or `ios`), `editor`. For develop builds. */
  standIns?: boolean;
  /** What the native stand-in finds in its installation: text by path. */
  packaged?: Record<string, string>;
}

/** Global objects of the platforms; at most one is there. */
interface Platforms {
  wx?: WechatPlatform;
  my?: AlipayPlatform;
  GameShell?: NativeShell;
}

/**
 * The host of the place where the program runs. Only that one's code is loaded.
 * Rejects when a platform withholds what the game cannot do without (its random bytes).
 */
export async function createHost({ standIns = false, packaged = {} }: HostChoice = {}): Promise<Host> {
  const { wx, my, GameShell } = globalThis as Platforms;
  // A page may have anything under such short names.
  if (wx?.createInnerAudioContext) return (await import('./mini/wechat')).wechatHost(wx);
  if (my?.createInnerAudioContext) return (await import('./mini/alipay')).alipayHost(my);

  const page = (await import('./web')).webHost();
  if (GameShell) return (await import('./native')).nativeHost(GameShell, page);
  const wanted = page.launchOptions().query['host'];
  if (!standIns || !wanted) return page;

  const { pageStandIn, STAND_INS } = await import('./standIn');
  const name = STAND_INS.find(n => n === (wanted === 'native' ? 'android' : wanted));
  if (name) return pageStandIn(name, page, packaged);
  reportError(`?host=${wanted}: there are stand-ins for native, ${STAND_INS.join(', ')}`);
  return page;
}
