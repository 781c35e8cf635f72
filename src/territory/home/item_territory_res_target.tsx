import { type Element, Label, type NodeProps, register } from '../../engine';
import { item_role_head } from '../../hero/heads/item_role_head';
import { RoleHead } from '../../hero/heads/RoleHead';
import { Text } from '../../ui/kit';
import { GuiWindow } from '../../ui/window/GuiWindow';
import { labelIn, showHead } from '../looks';
import { MeMark, WorkerCount } from '../parts';
import { OWNER, type Side } from '../raceRules';
import { type GatherSide, type HomeRes, isSomebody, robotOf, sameId } from '../records';
import { TerritoryData } from '../TerritoryData';

/** One side of a race in the cart's popup. */
export class item_territory_res_target extends GuiWindow {
  static {
    register(item_territory_res_target, 'item_territory_res_target');
  }

  init(info: GatherSide | undefined, res: HomeRes, side: Side): void {
    const data = TerritoryData.Instance;
    const crew = isSomebody(info?.homeId) ? info : undefined;
    const mine = data.isMe(crew?.homeId);
    const name = this.part('nickName', Label);
    this.part('on').active = this.part('numLb').active = crew !== undefined;
    this.part('vacant').active = !crew;
    this.part('me').active = mine;
    this.part('item_role_head').active = crew !== undefined && !mine;
    name.node.active = !mine;
    if (!crew) {
      name.text = res.onlyOwner || (side === OWNER && !data.isMyHome()) ? '仅限主人采集' : '无人采集';
      return;
    }
    const home = sameId(crew.homeId, data.nowHomeInfo?.homeId) ? data.nowHomeInfo : undefined;
    name.text = crew.name || home?.homeBase?.homeName || (robotOf(crew.homeId)?.RobotName ?? '');
    labelIn(this.part('numLb')).text = String(crew.gatherCount);
    if (!mine) showHead(this.part('item_role_head', item_role_head), crew);
  }
}

export function RaceSide(props: NodeProps): Element {
  return (
    <sprite src="ui/inset" w={236} h={216} {...props} use={item_territory_res_target}>
      <sprite name="on" src="ui/card" w={236} h={216} />
      <sprite name="vacant" src="UIMainWin/UI_Territory/ic_peon" w={84} h={84} y={40} grey opacity={90} />
      <MeMark size={100} y={30} />
      <RoleHead scale={0.86} y={44} />
      <Text name="nickName" size={25} w={212} h={34} y={-28} />
      <WorkerCount name="numLb" y={-70} />
    </sprite>
  );
}
