import { logger } from '../../core/Logger';
import { game, type Node, register, Sprite } from '../../engine';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { Bgm_Enum, SoundMgr } from '../../ui/sound/SoundMgr';
import { UIbase, UIType } from '../../ui/window/UIbase';
import { BattleMode } from '../BattleMode';

/** The scenery reaches so far beyond the screen, for when the field shakes. */
const overhang = 24;

/** The field on which all battles but the tower's are shown. */
export class Scene_Fight extends UIbase {
  static {
    register(Scene_Fight, 'Scene_Fight');
  }

  static Instance: Scene_Fight | undefined;

  override UItype = UIType.PopWin;

  /** Holds scenery, fighters and effects. */
  get field(): Node {
    return this.part('field');
  }

  /** Starts the fight music and shows the scenery. Without its picture the battle goes on before a dark screen. */
  async setBG(path: string): Promise<void> {
    SoundMgr.Instance.shieldSound = true;
    void SoundMgr.Instance.PlayMusic(Bgm_Enum.fight);
    const scenery = this.part('BG', Sprite);
    const { node } = scenery;
    const { width, height } = game.visibleSize;
    node.setScale(Math.max(1, width / node.width, (height + overhang) / node.height));
    BundleMgr.setSpf(scenery);
    await BundleMgr.loadSpriteFrame(path, scenery, true).catch(error =>
      logger.error('No scenery for the battle', error),
    );
  }

  /** Whoever closes the field under a battle ends that battle, or the next one could never begin. */
  override OnDisable(): void {
    BattleMode.leave();
  }
}
