import type { Host } from '../Host';
import { type HeadlessHost, type HeadlessOptions, headlessHost } from '../headless';
import { alipayHost } from '../mini/alipay';
import { wechatHost } from '../mini/wechat';
import { nativeHost } from '../native';
import { fullStorage } from '../storage';
import { standInAlipay } from './alipay';
import { type ConfirmPayment, confirmAt, standInCashier, withCashier } from './cashier';
import { type MemoryFiles, memoryFiles } from './files';
import { keptFiles } from './keptFiles';
import type { StandInDevice } from './mini';
import { standInShell } from './shell';
import { PageSimulator, ScriptedSimulator, type Simulator } from './simulator';
import { standInWechat } from './wechat';

export const STAND_INS = ['wechat', 'alipay', 'android', 'ios', 'editor'] as const;
export type StandInName = (typeof STAND_INS)[number];

const usualPhone: StandInDevice = {
  system: 'android',
  model: 'simulator',
  benchmarkLevel: 30,
  libraryVersion: '3.0.0',
  clientVersion: '10.6.0',
};

/**
 * The game's host for a platform, talking to a played platform instead of the real one.
 * Everything that the platform would do by itself happens through `base`.
 */
async function standIn(
  name: StandInName,
  base: Host,
  simulator: Simulator,
  device: StandInDevice,
  files: () => MemoryFiles,
): Promise<Host> {
  if (name === 'editor') return { ...base, platform: 'editor' };
  if (name === 'android' || name === 'ios') return await nativeHost(standInShell(base, simulator, name, files()), base);
  const host =
    name === 'wechat'
      ? await wechatHost(standInWechat(base, simulator, device))
      : await alipayHost(standInAlipay(base, simulator, device));
  return { ...host, audio: base.audio };
}

/** Stands in for a platform in the page: a person answers in plain dialogs. */
export async function pageStandIn(
  name: StandInName,
  page: Host,
  packaged: Record<string, string>,
  server?: string,
): Promise<Host> {
  const { query } = page.launchOptions();
  const launch = { scene: Number(query['scene'] ?? 0) || 0, query };
  const { system, model } = await page.device();
  // A computer passes for a phone.
  const device = ['android', 'ios'].includes(system) ? { ...usualPhone, system, model } : usualPhone;
  const native = name === 'android' || name === 'ios' ? await keptFiles(packaged) : undefined;
  const base: Host = {
    ...page,
    launchOptions: () => launch,
    ...(query['storage'] === 'full' && { storage: fullStorage(page.storage) }),
    // What was written a moment ago must be there after the restart.
    restart: () => void Promise.resolve(native?.saved()).finally(page.restart),
  };
  const simulator = withCashier(new PageSimulator(name, query), server ? confirmAt(server, page.http) : undefined);
  return standIn(name, base, simulator, device, () => native!.files);
}

export { standInCashier };

export interface ScriptedOptions extends Omit<HeadlessOptions, 'platform' | 'device'> {
  device?: Partial<StandInDevice>;
  /** Answers of the platform by call; see `ScriptedSimulator`. */
  answers?: Record<string, string>;
  /** Files of the installation in the native shell. */
  packaged?: Record<string, string>;
  /** The shell's disk; given again, it outlives a restart. */
  files?: MemoryFiles;
  confirmPayment?: ConfirmPayment;
}

/** A played platform for tests. `player` shows, hides and cuts off the game, `simulator` holds the calls and the answers. */
export async function scriptedHost(
  name: StandInName,
  { device, answers, packaged, files, confirmPayment, ...options }: ScriptedOptions = {},
): Promise<{ host: Host; simulator: ScriptedSimulator; player: HeadlessHost }> {
  const player = headlessHost(options);
  const simulator = new ScriptedSimulator(answers);
  const phone = { ...usualPhone, ...device };
  const host = await standIn(
    name,
    player,
    withCashier(simulator, confirmPayment),
    phone,
    () => files ?? memoryFiles(packaged),
  );
  return { host, simulator, player };
}
