import { logger } from '../../core/Logger';
import { game, type Node, register, Sprite, stopTweens } from '../../engine';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { Bgm_Enum, playMusic, SoundMgr } from '../../ui/sound/SoundMgr';
import { UIbase, UIType } from '../../ui/window/UIbase';
import { BattleMode } from '../BattleMode';

/** How far the scenery reaches beyond the screen, for when the field shakes. */
const overhang = 24;
/** The screen for which the places on the field were made, and the height of the feet there, from the middle. */
const plainHeight = 1334;
const plainFeet = -245;
/** The player's side stands further out than the other; moved this far to the right, both have the same room. */
const middle = 16;
/** The width from one pet to the other, with all that belongs to them: the pets stand outermost. */
const fieldWidth = 704;
/** Share of the screen's height that lies below the feet. */
const ground = 0.27;

/** The field on which all battles but the tower's are shown. */
export class Scene_Fight extends UIbase {
  static {
    register(Scene_Fight, 'Scene_Fight');
  }

  static override Instance: Scene_Fight | undefined;

  override UItype = UIType.PopWin;

  /** Holds scenery, fighters and effects. */
  get field(): Node {
    return this.part('field');
  }

  override InitUI(): void {
    game.events.on('resize', this.placeFighters, this);
  }

  override _onDestroy(): void {
    game.events.offTarget(this);
  }

  /** Starts the fight music and shows the scenery. Without its picture the battle goes on before a dark screen. */
  async setBG(path: string): Promise<void> {
    SoundMgr.Instance.shieldSound = true;
    playMusic(Bgm_Enum.fight);
    const scenery = this.part('BG', Sprite);
    this.placeFighters();
    BundleMgr.setSpf(scenery);
    await BundleMgr.loadSpriteFrame(path, scenery, true).catch(error =>
      logger.error('No scenery for the battle', error),
    );
  }

  /** Tall screens have more room for the fighters, who would otherwise look small in the middle. */
  private placeFighters(): void {
    const { width, height } = game.visibleSize;
    const { field } = this;
    const scenery = this.part('BG');
    // A shake would take the field back to where it stood before.
    stopTweens(field);
    const size = Math.max(1, Math.min(height / plainHeight, width / fieldWidth));
    field.setScale(size);
    field.setPosition(middle, (ground - 0.5) * height - plainFeet * size);
    // Scenery and fighters move together, so that these stand where the picture has room for them.
    const across = (width + 2 * field.x) / scenery.width;
    const down = (height + overhang - 2 * field.y) / scenery.height;
    scenery.setScale(Math.max(1, across, down) / size);
  }

  /** Closing the field under a battle ends that battle, or the next one could never begin. */
  override OnDisable(): void {
    BattleMode.leave();
  }
}
