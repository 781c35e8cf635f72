import { SdkHelper } from '../ChannelSdk/SdkHelper';
import { DataMgr } from '../core/DataMgr';
import { RES } from '../core/Enums';
import { LocalStorage } from '../core/LocalStorage';
import { enginesafeArea, safeArea } from '../core/safeArea';
import { assets, game, Node, type Prefab, prefabs } from '../engine';
import { createGMBtn } from '../login/debug/UI_gm_node';
import { BundleMgr } from '../ui/assets/BundleMgr';
import { fullScreenNode } from '../ui/page/fullScreen';
import type { PageName } from '../ui/page/pageTable';
import { UIFramework } from '../ui/page/UIFramework';
import { SoundMgr } from '../ui/sound/SoundMgr';
import { gameScene } from './gameScene';
import './layouts';
import loginPage from '../login/flow/UI_Login.prefab';
import topEffectPage from '../ui/feedback/UI_TopEffect.prefab';
import waitPage from '../ui/feedback/UI_Wait.prefab';
import netTipPage from './UI_NetTipDialog.prefab';

/** What the player sees or needs first comes in one go with the main scene. Its pictures came with the loading screen. */
const firstPages: Partial<Record<PageName, Prefab>> = {
  UI_Login: loginPage,
  UI_Wait: waitPage,
  UI_TopEffect: topEffectPage,
  UI_NetTipDialog: netTipPage,
};
for (const [name, layout] of Object.entries(firstPages)) prefabs.define(name, layout);

/** They tell the player that the network is gone, when nothing can be fetched any more. */
const messages = ['item_tipsNode', 'UI_ConfirmDialog_Login'];
void game.usable.then(() => Promise.allSettled(messages.map(name => prefabs.load(name))));

DataMgr.loadFeatures = async () => {
  await import('./dataObjects');
  gameScene.Instance?.passOnLaunch();
};

/** The login tries again, and tells the player when it fails. */
const fetchFeatures = () => void DataMgr.loadFeatures().catch(() => {});
void game.usable.then(fetchFeatures);

/** The scene in which everything after the loading screen happens: it holds the pages and the managers. */
game.defineScene('MainScene', {
  async preload(progress) {
    LocalStorage.initStorage();
    // Players who are signed in without a form need the tables and the features at once.
    if (SdkHelper.prepareLogin()) {
      void BundleMgr.loadBundle(RES.config).catch(() => {});
      fetchFeatures();
    }
    await assets.open('ui');
    progress(1);
  },
  build(canvas) {
    // Nodes of their own: pages reach to the edges of the screen and keep their content inside by themselves.
    canvas.addChild(fullScreenNode('ScreenArea')).add(safeArea);
    canvas.addChild(fullScreenNode('SafeArea')).add(enginesafeArea);
    canvas.addChild(fullScreenNode('UIRoot')).add(UIFramework);
    canvas.addChild(createGMBtn());
    canvas.addChild(new Node('SoundMgr')).add(SoundMgr);
    canvas.add(gameScene);
  },
});
