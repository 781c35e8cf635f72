import { LocalStorage } from '../core/LocalStorage';
import { assets, game, Node, prefabs } from '../engine';
import { createGMBtn } from '../login/debug/UI_gm_node';
import { fullScreenNode } from '../ui/page/fullScreen';
import type { PageName } from '../ui/page/pageTable';
import { UIFramework } from '../ui/page/UIFramework';
import { SoundMgr } from '../ui/sound/SoundMgr';
import { gameScene } from './gameScene';
import './dataObjects';
import './layouts';
// The first pages come in one go with the rest of the main scene.
import '../login/UI_Login.prefab';
import '../ui/feedback/UI_TopEffect.prefab';
import '../ui/feedback/UI_Wait.prefab';
import './UI_NetTipDialog.prefab';

/** What the player sees or needs first; loaded while the loading screen shows. Their pictures came with that screen. */
const firstPages: readonly PageName[] = ['UI_Login', 'UI_Wait', 'UI_TopEffect', 'UI_NetTipDialog'];

/** The scene in which everything after the loading screen happens: it holds the pages and the managers. */
game.defineScene('MainScene', {
  async preload(progress) {
    LocalStorage.initStorage();
    const pages = firstPages.filter(page => prefabs.has(page)).map(page => prefabs.load(page));
    const steps = [assets.open('ui'), ...pages];
    let finished = 0;
    await Promise.all(steps.map(step => step.then(() => progress(++finished / steps.length))));
  },
  build(canvas) {
    canvas.addChild(fullScreenNode('UIRoot')).add(UIFramework);
    canvas.addChild(createGMBtn());
    canvas.addChild(new Node('SoundMgr')).add(SoundMgr);
    canvas.add(gameScene);
  },
});
