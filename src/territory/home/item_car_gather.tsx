import { type Element, Label, register, Skeleton } from '../../engine';
import { item_role_head } from '../../hero/heads/item_role_head';
import { RoleHead } from '../../hero/heads/RoleHead';
import { Text } from '../../ui/kit';
import { GuiWindow } from '../../ui/window/GuiWindow';
import { showHead } from '../looks';
import { MeMark } from '../parts';
import type { GatherSide } from '../records';
import { TerritoryData } from '../TerritoryData';

/** The workers at one end of a cart: whose they are and how many. */
export class item_car_gather extends GuiWindow {
  static {
    register(item_car_gather, 'item_car_gather');
  }

  /** Those who lead run; the others are dragged along. */
  init(info: GatherSide, leads: boolean): void {
    const mine = TerritoryData.Instance.isMe(info.homeId);
    this.part('me').active = mine;
    this.part('item_role_head').active = !mine;
    if (!mine) showHead(this.part('item_role_head', item_role_head), info);
    this.part('num', Label).text = String(info.gatherCount);
    this.part('worker', Skeleton).timeScale = leads ? 1 : 0.35;
  }
}

/** A worker on a rope. `rope` is how far it runs to the cart: up if positive, else down. */
export function Gatherer({ name, figure, rope }: { name: string; figure: string; rope: number }): Element {
  return (
    <node name={name} use={item_car_gather}>
      <shape color="#7A4E2C" radius={3} w={5} h={Math.abs(rope)} y={30 + rope / 2} />
      <skeleton name="worker" src={figure} play="run" scale={0.42} x={-6} />
      <MeMark size={44} x={44} y={62} />
      <RoleHead scale={0.42} x={44} y={62} />
      <row x={44} y={22}>
        <Text role="count" size={22} text="×" />
        <Text role="count" size={28} name="num" />
      </row>
    </node>
  );
}
