import type { PassiveAttribute } from '../../data/access/PetCFGUtils';
import { game, Label, type Node, prefab, register } from '../../engine';
import { Text } from '../../ui/kit';
import { UIbase } from '../../ui/window/UIbase';
import { G_PetData } from '../PetData';
import { levelText } from '../widgets/looks';
import { passiveTotal } from './PetPassiveItem';

/** How far a tip stands above the middle of its slot. */
const RISE = 15;
/** How far the middle of its bubble may be from the middle of the screen. */
const REACH = 210;

/** The bubble that tells what a passive gives. */
export class PetPassiveTips extends UIbase {
  static {
    register(PetPassiveTips, 'PetPassiveTips');
  }

  override async Show(line: PassiveAttribute): Promise<void> {
    const { name } = G_PetData.describe(line);
    this.part('txt_title', Label).text = `${name} ${levelText(line.level || 1)}`;
    this.part('txt_desc', Label).text = `${name} ${passiveTotal(line)}`;
    const x = this.node.worldPosition.x - game.visibleSize.width / 2;
    this.part('root').x = Math.max(-REACH, Math.min(REACH, x)) - x;
  }
}

export const tipLayout = prefab(() => (
  <node name="pet_passive_tips" floating use={PetPassiveTips}>
    <column name="root" src="ui/sheet" ay={0} y={36} w={290} gap={6} padding={{ top: 18, bottom: 24 }}>
      <Text name="txt_title" />
      <Text role="gain" name="txt_desc" />
    </column>
  </node>
));

/** Gives the `CallBack` for a window's passive slots: it shows one tip at a time, which any touch takes away. */
export function passiveTips({ node }: UIbase): (line: unknown, slot: unknown) => void {
  const remove = () => node.child('pet_passive_tips')?.destroy();
  node.capture('touch-end', remove);
  return (line, slot) => {
    remove();
    const tip = node.addChild(tipLayout.create());
    const { x, y } = (slot as Node).worldPosition;
    tip.setWorldPosition(x, y + RISE);
    void tip.get(PetPassiveTips)!.Show(line as PassiveAttribute);
  };
}
