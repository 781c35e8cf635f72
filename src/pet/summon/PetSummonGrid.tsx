import { type Element, prefab, register, Skeleton, Sprite, stopTweens, tween } from '../../engine';
import { Effect, wheel } from '../../ui/effects/lights';
import { Tag } from '../../ui/kit';
import { UIbase } from '../../ui/window/UIbase';
import { G_PetData, type Offer } from '../PetData';
import { shownQuality, showPetFigure } from '../widgets/looks';

const ringColors = ['#57d054', '#66a6ed', '#d866ed', '#fc9957', '#f15d5d'];

/** One pet on offer, standing in a ring of its quality. `CallBack` hears a tap. */
export class PetSummonGrid extends UIbase {
  static {
    register(PetSummonGrid, 'PetSummonGrid');
  }

  private chosen = false;

  override InitUI(): void {
    this.bindTouchEnd('btn_choose', () => this.CallBack());
  }

  override async Show(offer: Offer): Promise<void> {
    const quality = shownQuality(offer);
    this.part('root_has_summon').active = offer.buyStatus === 1;
    this.part('sp_new').active = !G_PetData.isPetOwned(offer.configId);
    this.part('sp_avatar_circle', Sprite).color = ringColors[quality - 1]!;
    this.part('pet_show4').active = quality === 4;
    this.part('pet_show5').active = quality === 5;
    showPetFigure(this.part('root_avatar', Skeleton), offer);
  }

  /** The ring of the chosen one pulses, and a pointer bobs above it. */
  OnChoose(chosen: boolean): void {
    if (chosen === this.chosen) return;
    this.chosen = chosen;
    const ring = this.part('root_circle');
    const pointer = this.part('sp_choosed_tag');
    this.part('root_choosed_tag').active = chosen;
    stopTweens(ring);
    stopTweens(pointer);
    ring.opacity = 255;
    pointer.y = 0;
    if (!chosen) return;
    tween(ring).forever(steps => steps.to(0.6, { opacity: 50 }).to(0.6, { opacity: 255 }));
    tween(pointer).forever(steps => steps.to(1, { y: 10 }, 'cubicOut').to(0.5, { y: 0 }, 'cubicOut'));
  }
}

function Aura({ name, color }: { name: string; color: string }): Element {
  const lights = [wheel({ size: 330, color, time: 12 })];
  return (
    <node name={name} y={100} active={false}>
      <Effect name="aura" duration={12} loop lights={lights} />
    </node>
  );
}

export const offerLayout = prefab(() => (
  <node name="pet_summon_grid" w={228} h={10} use={PetSummonGrid}>
    <Aura name="pet_show4" color="#FFD75E" />
    <Aura name="pet_show5" color="#FF7B6B" />
    <node name="root_circle">
      <sprite name="sp_avatar_circle" src="UIMainWin/UI_Pet/ring" w={206} h={70} />
    </node>
    <node scale={0.92}>
      <skeleton name="root_avatar" />
    </node>
    <Tag name="sp_new" text="新" x={72} y={190} />
    <Tag name="root_has_summon" tone="grey" text="txt_has_summon" y={-22} />
    <node name="root_choosed_tag" y={262} active={false}>
      <sprite name="sp_choosed_tag" src="UIMainWin/UI_Pet/arrow" w={52} h={46} fit="inside" angle={-90} />
    </node>
    <button name="btn_choose" w={210} h={280} y={100} transition="none" />
  </node>
));
