import { type Element, register, Sprite, whole } from '../../engine';
import { TurningLight } from '../../ui/effects/shine';
import { space } from '../../ui/kit';
import { GuiWindow } from '../../ui/window/GuiWindow';
import { FishData } from '../FishData';
import { type FishInfo, fishRow } from '../FishRecord';
import { swim } from '../swim';

/** A catch that is new to the tank, shown large in the water. */
export class Trophy extends GuiWindow {
  static {
    register(Trophy, 'FishTrophy');
  }

  show(fish: FishInfo): void {
    const row = fishRow(fish);
    this.part('picture', Sprite).path = row ? FishData.Instance.getFishIcon(row.config) : '';
  }
}

export function TrophyLayout(): Element {
  const edge = { left: 4, right: 4, top: 4, bottom: 4 };
  return (
    <node name="trophy" w={space.inner} h={220} use={Trophy}>
      <sprite src="UIMainWin/UI_Fish_Res/bg_tank" margins={edge} />
      <mask margins={edge}>
        <TurningLight size={520} />
      </mask>
      <sprite src="ui/view" margins={whole} />
      <clips of={{ swim: swim(2) }} play y={4}>
        <sprite name="picture" w={190} h={190} />
      </clips>
    </node>
  );
}
