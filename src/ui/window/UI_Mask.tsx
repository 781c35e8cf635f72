import { EditBox, game, prefab, prefabs, register, whole } from '../../engine';
import { shadeColor } from './shade';
import { UIbase } from './UIbase';

/**
 * The darkness behind a popup. A tap on it closes the popup. While the player writes, it only ends that: it is meant to
 * put the keyboard away, and the text would be lost.
 */
export class UI_Mask extends UIbase {
  static {
    register(UI_Mask, 'UI_Mask');
  }

  touched: () => void = () => {};

  override InitUI(): void {
    let writing: EditBox | undefined;
    this.part('root').on('touch-start', () => {
      writing = game.root.all(EditBox).find(box => box.focused);
      writing?.blur();
    });
    this.bindTouchEnd('root', () => writing || this.touched());
  }

  /** 0 to 255. A mask that cannot be seen still takes touches. */
  SwitchOpacity(value = 255): void {
    if (this.valid) this.node.opacity = value;
  }
}

/** Popups may move: the darkness goes on beyond the screen's edges. */
const beyond = { left: -750, right: -750, top: -750, bottom: -750 };

const layout = prefab(() => (
  <node name="UI_Mask" use={UI_Mask} margins={whole}>
    <button name="root" transition="none" margins={beyond}>
      <shape color={shadeColor} margins={whole} />
    </button>
  </node>
));
prefabs.define('UI/common/UI_Mask', layout);

/** A mask for a popup, not yet in its tree. */
export function createMask(touched: () => void): UI_Mask {
  const mask = layout.create().get(UI_Mask)!;
  mask.touched = touched;
  return mask;
}
