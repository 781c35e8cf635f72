import { type Element, Label, type NodeProps, register } from '../../engine';
import { item_role_head } from '../../hero/heads/item_role_head';
import { RoleHead } from '../../hero/heads/RoleHead';
import type { serverproto } from '../../net/schema';
import { Text } from '../../ui/kit';
import { GuiWindow } from '../../ui/window/GuiWindow';
import { showHead } from '../looks';
import { MeMark, WorkerCount } from '../parts';
import { type GatherSide, isSomebody, sameId } from '../records';
import { TerritoryData } from '../TerritoryData';

/** One side of a job. */
export class item_territory_peon_info extends GuiWindow {
  static {
    register(item_territory_peon_info, 'item_territory_peon_info');
  }

  init(side: GatherSide | undefined, job: serverproto.GatherAction): void {
    const taken = side !== undefined && isSomebody(side.homeId);
    this.part('gather').active = taken;
    this.part('nickName').active = !taken;
    if (!taken) return;
    this.part('me').active = TerritoryData.Instance.isMe(side.homeId);
    this.part('num', Label).text = String(side.gatherCount);
    showHead(this.part('item_role_head', item_role_head), sameId(side.homeId, job.homeId) ? job : side);
  }
}

export function JobSide(props: NodeProps): Element {
  return (
    <node w={110} h={130} {...props} use={item_territory_peon_info}>
      <node name="gather">
        <RoleHead scale={0.72} y={20} />
        <MeMark size={40} x={-36} y={48} />
        <WorkerCount textName="num" y={-40} />
      </node>
      <Text role="note" name="nickName" text="暂无对手" />
    </node>
  );
}
