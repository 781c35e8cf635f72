import { type Element, type Node, whole } from '../../engine';
import { Chosen, colors, Text } from '../../ui/kit';
import { item_towerBuff } from './item_towerBuff';
import { item_towerChooseBuff } from './item_towerChooseBuff';
import { TowerData } from './TowerData';
import { BUFF_SLOTS } from './towerRules';

/** Component `item_towerBuff`. */
function BuffSlot({ side = 104 }: { side?: number }): Element {
  return (
    <node name="item_towerBuff" w={side} h={side} use={item_towerBuff}>
      <sprite src="ui/tile_empty" margins={whole} />
      <sprite name="add" src="ui/plus" w={44} h={44} active={false} />
      <column name="lock" active={false}>
        <sprite src="ui/lock" w={38} h={38} />
        <Text role="note" size={21} name="floor" />
      </column>
      <node name="buff" margins={whole} active={false}>
        <sprite name="bg" margins={whole} />
        <sprite name="sign" w={side * 0.56} h={side * 0.56} x={side * -0.12} y={side * 0.11} />
        <Text role="count" size={22} color={colors.shine} name="LV" margins={{ right: 4, top: 1 }} />
        <Text role="count" size={22} name="label" w={side - 4} h={28} fit="shrink" y={side * -0.33} />
      </node>
      <Chosen name="select" active={false} />
      <button name="btn_click" margins={whole} />
    </node>
  );
}

export const buffSlots = (side?: number): Element[] =>
  Array.from({ length: BUFF_SLOTS }, () => <BuffSlot side={side} />);

/** Fills the slots on a node with the held buffs, and gives them. */
export function showSlots(container: Node): item_towerBuff[] {
  return container.children.map((node, i) => {
    const slot = node.get(item_towerBuff)!;
    slot.init(TowerData.Instance.buffs[i], i);
    return slot;
  });
}

/** Component `item_towerChooseBuff`. */
export function BuffOffer(): Element {
  return (
    <node name="item_towerChooseBuff" w={188} h={236} use={item_towerChooseBuff}>
      <sprite src="ui/card" margins={whole} />
      <node name="buff" y={44}>
        <sprite name="bg" w={112} h={116} />
        <sprite name="sign" w={76} h={76} y={2} />
        <Text name="label" y={-80} />
      </node>
      <Text role="gain" size={40} name="value" y={-82} />
      <sprite name="up" src="UIMainWin/UI_Tower/ic_up" x={60} y={6} active={false} />
      {/* No padlock: the offer can be taken, only the slot of its number is still closed. */}
      <row name="lock" src="ui/pill_brown" h={36} padding={{ left: 12, right: 12 }} y={116} active={false}>
        <Text role="pill" size={21} name="floor" />
        <Text role="pill" size={21} text="开新栏位" />
      </row>
      <Chosen name="select" z={-1} active={false} />
      <button name="btn_click" margins={whole} />
    </node>
  );
}
