import { DataMgr } from '../core/DataMgr';
import { TimeMgr } from '../core/TimeMgr';
import { Config } from '../data/store/Config';
import { assets, createHost, game, host, setErrorSink, setHost } from '../engine';
import { openBrowserDisplay } from '../engine/display/browser';
import { loadGameFont } from '../engine/text/canvasText';
import { fitToScreen } from '../game/fitToScreen';
import { fullScreenNode } from '../ui/page/fullScreen';
import { UIFramework } from '../ui/page/UIFramework';
import '../game/dataObjects';
import '../game/layouts';
import { RoleData } from '../hero/RoleData';
import type { Sample } from './sample';

const samples = import.meta.glob<{ default: Sample }>('../**/*.sample.{ts,tsx}');

/** What has gone wrong on the stage. */
export const errors: string[] = [];

/** The sample beside a layout, where there is one. */
export async function sampleOf(name: string): Promise<Sample | undefined> {
  const key = Object.keys(samples).find(file => /([^/]+)\.sample\.tsx?$/.exec(file)?.[1] === name);
  return key ? (await samples[key]!()).default : undefined;
}

/** Puts up an empty screen. */
export async function openStage(): Promise<void> {
  setErrorSink((message, error) => errors.push(error === undefined ? message : `${message}: ${error}`));
  setHost(await createHost({ standIns: true }));
  game.defineScene('Shot', { build: () => {} });
  await game.loadScene('Shot');
  await openBrowserDisplay(document.body, 0x1d3b4a);
  fitToScreen();
}

/** Brings all that windows need but a server: fonts, tables, data objects and the page manager. */
export async function equipStage(): Promise<void> {
  await Promise.all([
    loadGameFont('latin', 'latin'),
    loadGameFont('main_font'),
    assets.open('ui'),
    assets.open('config'),
  ])
    .then(() => Config.Instance.load(table => assets.bundle('config')?.json(table)))
    .catch(error => errors.push(String(error)));

  TimeMgr.Instance.serverTime = host().wallClock();
  DataMgr.init();
  DataMgr.initAfterConfig();
  // Windows that celebrate the player show the hero.
  RoleData.Instance.rolebase.fashionId = 110001;
  game.canvas.addChild(fullScreenNode('UIRoot')).add(UIFramework);
}
