import { SdkHelper } from '../ChannelSdk/SdkHelper';
import { ThirdSDK } from '../ChannelSdk/ThirdSDK';
import { App } from '../core/App';
import { LocalStorage } from '../core/LocalStorage';
import { type Host, setHost } from '../engine';
import { nodeHost, nodeSockets } from '../engine/host/node/nodeHost';
import type { SocketFactory } from '../engine/host/sockets';
import { type ScriptedOptions, type StandInName, scriptedHost } from '../engine/host/standIn';
import { confirmAt, standInCashier } from '../engine/host/standIn/cashier';
import { UserData } from './UserData';

/** Where the build looks for the local server. */
const builtIn = 'http://127.0.0.1:8788';

/** Lets a test see what is under way. */
interface Network {
  sockets: SocketFactory;
  track<T>(response: Promise<T>): Promise<T>;
}

const plainNetwork: Network = { sockets: nodeSockets, track: response => response };

/** Takes away what a process that has just begun does not have yet. The host is there already. */
export function beginProcess(): void {
  Object.assign(App, { _instance: undefined });
  Object.assign(ThirdSDK, { sdk: undefined });
  Object.assign(SdkHelper, { ThirdSDK: undefined });
  LocalStorage.initStorage();
}

/**
 * For tests with a game server of their own: a process begins on a platform, with what an earlier run left on the
 * device. Gives the player's side of a platform that is played.
 */
export async function beginOn(
  name: 'browser' | StandInName,
  server: () => string,
  {
    storage,
    answers,
    launch,
    network = plainNetwork,
  }: Pick<ScriptedOptions, 'storage' | 'answers' | 'launch'> & { network?: Network } = {},
) {
  const { sockets } = network;
  const route = (target: { http: Host['http'] }) => {
    const { http } = target;
    // No time limit: on a busy machine a login may take longer than a player would wait.
    target.http = (url, request) => network.track(http(url.replace(builtIn, server()), { ...request, timeout: 0 }));
  };
  const confirmPayment = (orderId: string) => network.track(confirmAt(server(), nodeHost().http)(orderId));
  const played =
    name === 'browser' ? undefined : await scriptedHost(name, { sockets, storage, answers, launch, confirmPayment });
  const machine = played?.host ?? nodeHost({ platform: 'browser', sockets, storage, launch: { query: answers ?? {} } });
  route(played && (name === 'wechat' || name === 'alipay') ? played.player : machine);
  if (!played) machine.cashier = standInCashier(machine, builtIn);
  setHost(machine);
  beginProcess();
  UserData.Instance.forgetAccount();
  return played;
}
