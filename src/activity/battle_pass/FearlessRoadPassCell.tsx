import { type Element, Label, type LayoutProps, prefab, register } from '../../engine';
import { Text } from '../../ui/kit';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { ListPage } from '../shared/ActivityWindow';
import { fillLine, shareBetween } from '../shared/ProgressLine';
import { RewardSlot, Slot } from '../shared/RewardSlot';
import { G_FearlessRoadPassData } from './FearlessRoadPassData';
import { LuxuryOffer, TrackHeads } from './LuxuryOffer';
import { ActivityPassCFGUtils, Track } from './passTables';

/** Where the columns of a level are. */
export const columns = { free: -212, line: -62, luxury: 150 } as const;

/** How far the bar runs beyond the first and the last level, in points. */
const OVERHANG = 100;

const slotLayout = prefab(() => <Slot name="fearlessroad_pass_reward" />);

/** How much of a level's stretch of the bar is filled. It runs from halfway to the level before to halfway to the next. */
export function levelFill(points: number, need: number, previous?: number, next?: number): number {
  const lower = previous === undefined ? need - OVERHANG : (previous + need) / 2;
  const upper = next === undefined ? need + OVERHANG : (need + next) / 2;
  return !points && !need ? 0.5 : shareBetween(points, lower, upper);
}

/** A level of a pass. `CallBack` hears a tap on a reward that can be claimed. */
export class FearlessRoadPassCell extends InfiniteCell {
  static {
    register(FearlessRoadPassCell, 'FearlessRoadPassCell');
  }

  override UpdateContent({ Id, activityId }: { Id: number; activityId: number }): void {
    const level = ActivityPassCFGUtils.getCFGById(Id);
    if (!level) return;
    const points = G_FearlessRoadPassData.getPoint(activityId);
    const [previous, next] = [Id - 1, Id + 1].map(id => ActivityPassCFGUtils.getCFGById(id)?.Point);
    fillLine(this.part('root_pb'), levelFill(points, level.Point, previous, next));
    this.part('txt_point', Label).text = String(level.Point);
    this.part('node_point_on').active = points >= level.Point;
    this.showTrack(activityId, Id, Track.free, level.Free);
    this.showTrack(activityId, Id, Track.luxury, level.Luxury);
  }

  private showTrack(activityId: number, levelId: number, track: Track, items: { Id: number; num: number }[]): void {
    const holder = this.part(`root_reward_${track}`);
    const status = G_FearlessRoadPassData.getRewardStatus(activityId, levelId, track);
    const locked = track === Track.luxury && !G_FearlessRoadPassData.getLuxuryUnlock(activityId);
    while (holder.children.length < items.length) {
      holder.addChild(slotLayout.create()).get(RewardSlot)!.CallBack = () => this.CallBack();
    }
    holder.children.forEach((node, index) => {
      node.active = index < items.length;
      if (node.active) node.get(RewardSlot)!.show(items[index]!, status, locked);
    });
  }
}

/** The layout of both passes. */
export function PassPage(props: LayoutProps): Element {
  return (
    <ListPage cell="fearlessroad_pass_cell" rowGap={0} {...props}>
      {LuxuryOffer({
        children: [
          <row gap={6}>
            <sprite src="Common/ic_res_pass_exp" w={36} h={36} />
            <Text text="挑战经验" />
            <Text role="price" size={30} name="txt_points" />
          </row>,
          <Text role="note" size={21} text="完成挑战任务可获得挑战经验，增加进度" />,
        ],
      })}
      <TrackHeads {...columns} />
    </ListPage>
  );
}
