import { GuideData } from '../../adventure/guide/GuideData';
import { secToClock } from '../../core/common/durations';
import { GUIDE_KEY, HOME_MSG } from '../../core/Enums';
import type { RowOf } from '../../core/tables';
import { Label, type Node, register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { item_tools } from '../../ui/items/item_tools';
import { colors, showReady } from '../../ui/kit';
import { openWindow } from '../../ui/neighbours';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { failingWith } from '../failingWith';
import { confirmRecall, raceColors, showLeader } from '../looks';
import { leadingSide, OWNER, type Side, VISITOR } from '../raceRules';
import { type HomeRes, isSomebody, now } from '../records';
import { TerritoryData } from '../TerritoryData';
import { item_territory_res_target } from './item_territory_res_target';

/** One cart: who pulls at it, and how many workers the player wants there. */
export class UI_Territory_res extends MiddleWindow {
  static {
    register(UI_Territory_res, 'UI_Territory_res');
  }

  private index = 0;
  private res!: HomeRes;
  private row!: RowOf<'HomeGatherCfg'>;
  /** The end at which the player pulls. */
  private side: Side = OWNER;
  private setNum = 1;

  override _onLoad(): void {
    this.on(HOME_MSG.TERRITORY_RES, this.follow);
    this.on(HOME_MSG.TERRITORY, this.follow);
  }

  override init(index: number): void {
    const data = TerritoryData.Instance;
    const res = data.nowHomeInfo?.homeRes[index];
    const row = res && data.getGatherRow(res.itemId);
    if (!row) {
      this.close();
      return;
    }
    Object.assign(this, { index, res, row });
    this.side = data.isMyHome() ? OWNER : VISITOR;
    this.setNum = this.sent || 1;
    this.part('title', Label).text = row.config.Name;
    this.part('resNum', Label).text = String(row.item.val);
    this.part('tools', item_tools).init(undefined, row.item.key, row.item.val, true, 1, false);
    this.showRace();
  }

  /** Requests are differences, so they must start from the crew as it is now, also after a lost reply. */
  private follow(): void {
    if (this.isClose) return;
    const res = TerritoryData.Instance.nowHomeInfo?.homeRes[this.index];
    if (res?.resId !== this.res.resId) {
      this.close();
      return;
    }
    this.res = res;
    this.showRace();
  }

  /** The player's workers at this cart. */
  private get sent(): number {
    const self = this.res.gather[this.side];
    return self && TerritoryData.Instance.isMe(self.homeId) ? self.gatherCount : 0;
  }

  private showRace(): void {
    const { res } = this;
    for (const side of [OWNER, VISITOR] as const)
      this.part(`target${side}`, item_territory_res_target).init(res.gather[side], res, side);
    showLeader(this.part('arrow_l'), this.part('arrow_r'), res);
    const open = this.sent > 0 || !isSomebody(res.gather[this.side]?.homeId);
    this.part('controls').active = open;
    if (!open) return;
    this.part('btn_back').active = this.sent > 0;
    this.part('idleNum', Label).text = `空闲：${TerritoryData.Instance.idlePeonNum}`;
    this.part('maxNum', Label).text = `派遣上限：${this.row.config.PeonNum}`;
    this.showAddNum();
    this.settime();
  }

  private showAddNum(): void {
    const label = this.part('addNum', Label);
    label.text = String(this.setNum);
    label.color = TerritoryData.Instance.idlePeonNum >= this.setNum - this.sent ? '#FFF0C3' : colors.lackOnButton;
    showReady(this.part('btn_get'), !this.obstacle(), this.res.resId);
    showReady(this.part('btn_sub'), this.setNum > 1, this.res.resId);
    showReady(this.part('btn_add'), !this.whyNoMore(), this.res.resId);
  }

  private settime(): void {
    const data = TerritoryData.Instance;
    const { res, setNum, side } = this;
    const other = res.gather[side === OWNER ? VISITOR : OWNER]?.gatherCount ?? 0;
    const wins = (side === OWNER ? leadingSide(setNum, other) : leadingSide(other, setNum)) === side;
    const seconds = wins
      ? data.getTime(this.row.config.Time, res, setNum, data.homeInfo)
      : Math.max(Number(res.gatherEnd) - now(), 0);
    const label = this.part('time', Label);
    label.text = secToClock(seconds);
    label.color = wins ? raceColors.winning : raceColors.losing;
    if (!seconds) this.close();
  }

  /** The stepper. */
  click(_event: unknown, step: 'sub' | 'add'): void {
    playSound(Effect_Enum.click);
    const refusal = step === 'sub' ? this.setNum <= 1 && '至少需要派遣一个' : this.whyNoMore();
    if (refusal) {
      void showTips(refusal);
      return;
    }
    this.setNum += step === 'sub' ? -1 : 1;
    this.showAddNum();
    this.settime();
  }

  private whyNoMore(): string | undefined {
    if (this.setNum - this.sent >= TerritoryData.Instance.idlePeonNum) return '没有闲置的苦工了';
    return this.setNum >= this.row.config.PeonNum ? '已经达到派遣上限' : undefined;
  }

  override _onClickBtn(event: unknown, name: string): void {
    // `get` is taken by the base.
    super._onClickBtn(event, name === 'get' ? 'gather' : name);
  }

  /** Why the crew cannot be sent as the stepper says. */
  private obstacle(): string | undefined {
    const data = TerritoryData.Instance;
    const extra = this.setNum - this.sent;
    const elsewhere = (res: HomeRes) => res.resId !== this.res.resId && data.pullsAt(res);
    if (this.res.onlyOwner && !data.isMyHome()) return '仅限主人采集';
    if (extra > data.idlePeonNum) return '苦工不够了~';
    const barred = extra && !data.isMyHome() && data.nowHomeInfo?.homeRes.some(elsewhere);
    return barred ? '不能同时采集同一玩家的领地物资' : undefined;
  }

  gather(): void {
    GuideData.Instance.doGuide(GUIDE_KEY.materialCollect);
    const extra = this.setNum - this.sent;
    const obstacle = this.obstacle();
    if (obstacle) void showTips(obstacle);
    else if (!extra) this.close();
    else void this.move(extra, '采集失败');
  }

  /** The stepper says how many come back. */
  back(): void {
    confirmRecall(this.res, () => {
      if (this.valid) void this.move(-Math.min(this.setNum, this.sent), '召回失败');
    });
  }

  private async move(change: number, failure: string): Promise<void> {
    const data = TerritoryData.Instance;
    const { homeId } = data.nowHomeInfo ?? data.homeInfo;
    const { resId } = this.res;
    // The next cart does not wait for this one.
    const options = { ...failingWith(failure), key: resId };
    if (!(await this.ask(() => data.getResStart(homeId, resId, change), options))) return;
    this.close();
    openWindow('UI_Territory')?.reset();
  }

  getGuideBtn(): Node {
    return this.part('btn_get');
  }
}
