import { secToClock } from '../../core/common/durations';
import { Label, register } from '../../engine';
import type { serverproto } from '../../net/schema';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { failingWith } from '../failingWith';
import { item_territory_tools } from '../item_territory_tools';
import { confirmRecall, raceColors, showFrame, showLeader, showLevel } from '../looks';
import { visit } from '../navigation';
import { OWNER, VISITOR } from '../raceRules';
import { now, robotOf } from '../records';
import { TerritoryData } from '../TerritoryData';
import { item_territory_peon_info } from './item_territory_peon_info';
import { UI_Territory_peon } from './UI_Territory_peon';

/** A cart at which the player's workers pull. */
export class item_territory_peon extends InfiniteCell {
  static {
    register(item_territory_peon, 'item_territory_peon');
  }

  private info: serverproto.GatherAction | undefined;

  override _onLoad(): void {
    this.schedule(() => this.clock(), 1);
  }

  override UpdateContent(job: serverproto.GatherAction): void {
    this.init(job);
  }

  override init(job: serverproto.GatherAction): void {
    const data = TerritoryData.Instance;
    const res = job.homeRes;
    const row = res && data.getGatherRow(res.itemId);
    this.info = job;
    if (!row) return;
    this.part('leftPlayer', item_territory_peon_info).init(res.gather[OWNER], job);
    this.part('rightPlayer', item_territory_peon_info).init(res.gather[VISITOR], job);
    showLeader(this.part('arrow_l'), this.part('arrow_r'), res);
    showLevel(this.part('lv', Label), row.config.ResLv);
    showFrame(this.part('effect'), row.config.ResLv);
    this.part('item', item_territory_tools).init(undefined, row.item.key, row.item.val, true, 0.8);
    const owner = data.isMe(job.homeId) ? '我' : job.homeName || (robotOf(job.homeId)?.RobotName ?? '他人');
    this.part('nickName', Label).text = `${owner}的领地`;
    this.clock();
  }

  clock(): void {
    const res = this.info?.homeRes;
    const winner = res?.gather[res.win];
    if (!winner) return;
    const time = this.part('time', Label);
    time.text = secToClock(Math.max(Number(res.gatherEnd) - now(), 0));
    time.color = TerritoryData.Instance.isMe(winner.homeId) ? raceColors.winning : '#ee0404';
  }

  goto(): void {
    void visit('UI_Territory_peon', this.info?.homeId);
  }

  back(): void {
    const data = TerritoryData.Instance;
    const { homeId, homeRes: res } = this.info ?? {};
    const self = res?.gather.find(side => data.isMe(side.homeId));
    if (!res || !self) return;
    const recall = () => data.getResStart(homeId, res.resId, -self.gatherCount);
    const options = { ...failingWith('召回失败'), key: res.resId };
    confirmRecall(res, () => void UI_Territory_peon.Instance?.ask(recall, options));
  }
}
