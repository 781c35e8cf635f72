import { turning } from '../../adventure/main/MainButtons';
import { COMMON_MSG, EUnlockId, FISH_MSG, PAY_MSG } from '../../core/Enums';
import { player } from '../../data/player';
import { Button, type Element, register } from '../../engine';
import { colors, Text } from '../../ui/kit';
import { E_REDPOINT_TYPE } from '../../ui/redpoint/item_redpoint';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { UIbase } from '../../ui/window/UIbase';
import { FishData } from '../FishData';
import type { EntryView } from '../views';

/** On the main screen's fishing button: the red point, the mark of a waiting catch, and the sign of automatic fishing. */
export class item_fish_MainUI extends UIbase implements EntryView {
  static {
    register(item_fish_MainUI, 'item_fish_MainUI');
  }

  override start(): void {
    const data = FishData.Instance;
    data.entry = this;
    const { RES_CHANGE, FUN_UNLOCK, PRIVILEGE_CHANGE } = COMMON_MSG;
    for (const event of [
      FISH_MSG.CHANGE,
      RES_CHANGE,
      FUN_UNLOCK,
      PRIVILEGE_CHANGE,
      PAY_MSG.ON_FUND_INFO_CHANGE,
      PAY_MSG.ON_PAY_SHOP_CHANGE,
    ])
      this.on(event, this.init);
    this.init();
    this.toggleAni(data.autoModeStart);
  }

  override _onDestroy(): void {
    if (FishData.Instance.entry === this) FishData.Instance.entry = undefined;
  }

  override init(): void {
    this.node.parent!.get(Button)!.transition = player.isFunUnlock(EUnlockId.fishing) ? 'scale' : 'none';
    this.showRedPoint();
  }

  showRedPoint(): void {
    const kind = FishData.Instance.fishRed;
    const waits = kind === E_REDPOINT_TYPE.FISH;
    this.part('auto_main').opacity = waits ? 0 : 255;
    showRedPoint(this.node, kind, waits ? -10 : -5, waits ? -38 : -5);
  }

  toggleAni(on: boolean): void {
    this.part('auto_main').active = on;
    this.showRedPoint();
  }
}

export function FishBadge(): Element {
  return (
    <node name="item_fish_MainUI" w={78} h={78} y={11} use={item_fish_MainUI}>
      <node name="auto_main" active={false}>
        <clips of={{ turning }} play>
          <sprite src="ui/rays_small" w={118} h={118} color={colors.shine} opacity={170} />
        </clips>
        <Text role="count" size={20} text="自动中" y={-22} />
      </node>
    </node>
  );
}
