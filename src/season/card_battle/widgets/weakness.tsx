import { type Element, game, Label, type Node, register, Sprite } from '../../../engine';
import { Text } from '../../../ui/kit';
import { UIbase } from '../../../ui/window/UIbase';
import { seasonPicture } from '../../window/pageParts';
import { SeasonCardWeakCFGUtils } from '../SeasonCardCFGUtils';

const TIPS = 'season_weakness_tips';
const iconSize = 56;

/** The bubble that names a weakness. The next touch anywhere puts it away. */
export class SeasonWeaknessTips extends UIbase {
  static {
    register(SeasonWeaknessTips, 'SeasonWeaknessTips');
  }

  private stopListening: (() => void) | undefined;

  override onEnable(): void {
    this.stopListening = game.touch.observe(phase => {
      if (phase === 'touch-start') this.part('bubble').active = false;
    });
  }

  override onDisable(): void {
    this.stopListening?.();
  }

  override async Show(id: number, icon: Node): Promise<void> {
    const { x, y } = icon.toWorld(0, iconSize / 2);
    this.node.setWorldPosition(x, y);
    this.part('txt_tips', Label).text = SeasonCardWeakCFGUtils.getCFGById(id)?.Desc ?? '';
    this.part('bubble').active = true;
  }
}

/** The icon of a boss's weakness. A tap shows the `WeaknessTips` of the page or popup that it is in. */
export class SeasonCardWeaknessItem extends UIbase {
  static {
    register(SeasonCardWeaknessItem, 'SeasonCardWeaknessItem');
  }

  __id__ = 0;

  override InitUI(): void {
    this.bindTouchEnd('btn_weakness', this.showTips);
  }

  override async Show(id: number): Promise<void> {
    this.__id__ = id;
    const icon = SeasonCardWeakCFGUtils.getCFGById(id)?.Icon;
    this.part('sp_weakness', Sprite).path = icon ? seasonPicture(icon) : '';
  }

  private showTips(): void {
    let owner = this.node.parent;
    while (owner && !owner.child(TIPS)) owner = owner.parent;
    if (this.__id__) void owner?.child(TIPS)?.get(SeasonWeaknessTips)?.Show(this.__id__, this.node);
  }
}

export function WeaknessIcon(): Element {
  return (
    <node name="season_card_weakness_item" w={iconSize} h={iconSize} use={SeasonCardWeaknessItem}>
      <button name="btn_weakness" w={iconSize} h={iconSize}>
        <sprite name="sp_weakness" w={iconSize} h={iconSize} />
      </button>
    </node>
  );
}

/** The last child of a node that holds `WeaknessIcon`s. */
export function WeaknessTips(): Element {
  return (
    <node name={TIPS} floating use={SeasonWeaknessTips}>
      <node name="bubble" y={50} active={false}>
        <sprite src="ui/sheet" w={170} h={76} />
        <sprite src="ui/sheet_tail" y={-35} />
        <Text name="txt_tips" y={3} />
      </node>
    </node>
  );
}
