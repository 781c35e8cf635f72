import { type Element, Label, register, Sprite, whole } from '../../engine';
import { TurningLight } from '../../ui/effects/shine';
import { equipLooks } from '../../ui/items/equipLooks';
import { colors, space, Tag, Text } from '../../ui/kit';
import { GuiWindow } from '../../ui/window/GuiWindow';
import { FishData } from '../FishData';
import { sizeText } from '../FishPopup';
import { type FishInfo, fishRow } from '../FishRecord';
import { swim } from '../swim';

/** From this quality on a catch is worth turning light. */
const PRECIOUS = 4;

/** A catch that is new to the tank, shown large in the water, in the light of its quality. */
export class Trophy extends GuiWindow {
  static {
    register(Trophy, 'FishTrophy');
  }

  show(fish: FishInfo): void {
    const row = fishRow(fish);
    if (!row) return;
    const { Quality } = row.config;
    this.part('picture', Sprite).path = FishData.Instance.getFishIcon(row.config);
    this.part('glow', Sprite).color = equipLooks.getQualityColor(Quality);
    this.part('rays').active = Quality >= PRECIOUS || fish.variation;
    this.part('strange').active = fish.variation;
    this.part('inches', Label).text = sizeText(fish.fishSize);
  }
}

export function TrophyLayout({ h = 320 }: { h?: number }): Element {
  const edge = { left: 4, right: 4, top: 4, bottom: 4 };
  return (
    <node name="trophy" w={space.inner} h={h} use={Trophy}>
      <mask margins={edge}>
        <sprite src="UIMainWin/UI_Fish_Res/bg_tank" w={930} h={h} />
        <sprite name="glow" src="ui/glow" w={620} h={620} />
        <node name="rays">
          <TurningLight size={640} />
        </node>
      </mask>
      <sprite src="ui/view" margins={whole} />
      <clips of={{ swim: swim(2) }} play y={6}>
        <sprite name="picture" w={h * 0.81} h={h * 0.81} />
      </clips>
      <Tag name="strange" tone="purple" text="异变" margins={{ left: 20, top: 18 }} />
      <row src="ui/pill_night" h={58} angle={-8} margins={{ right: 20, bottom: 26 }} padding={{ left: 24, right: 24 }}>
        <Text role="sceneLarge" size={36} color={colors.shine} name="inches" />
      </row>
    </node>
  );
}
