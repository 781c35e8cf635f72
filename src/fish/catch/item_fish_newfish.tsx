import { num2StrWithUnits } from '../../core/common/numbers';
import { type Element, Label, register } from '../../engine';
import { colors, space, Tag, Text } from '../../ui/kit';
import { FishData } from '../FishData';
import type { FishInfo } from '../FishRecord';
import { FishCard, FishCardLayout } from './FishCard';

const loss = '#DA3A3A';

/** The card of a catch, with what it would do to the fight power. */
export class item_fish_newfish extends FishCard {
  static {
    register(item_fish_newfish, 'item_fish_newfish');
  }

  diffPower = 0;

  init(fish: FishInfo, replaced?: FishInfo): void {
    const data = FishData.Instance;
    this.showFish(fish);
    this.part('new').active = data.isNew(fish);
    this.diffPower = data.powerGain(fish, replaced);
    const gains = this.diffPower >= 0;
    this.part('power').active = this.diffPower !== 0;
    const text = `${gains ? '+' : '-'}${num2StrWithUnits(Math.abs(this.diffPower))}`;
    Object.assign(this.part('powerNum', Label), { text, color: gains ? colors.green : loss });
  }
}

export function NewFishCard(): Element {
  const power = (
    <column name="power" gap={2} padding={{ top: 20, right: 6 }}>
      <Text role="note" text="战力" />
      <Text role="heading" name="powerNum" />
    </column>
  );
  return (
    <FishCardLayout name="newFish" w={space.inner} use={item_fish_newfish} aside={power}>
      <Tag name="new" text="新" margins={{ right: 8, top: -8 }} />
    </FishCardLayout>
  );
}
