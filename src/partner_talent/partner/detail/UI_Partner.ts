import { GuideData } from '../../../adventure/guide/GuideData';
import { strToServerKv } from '../../../core/cellText';
import { BRIGADE_MSG, ConditionBagType, GUIDE_KEY } from '../../../core/Enums';
import { logger } from '../../../core/Logger';
import { player } from '../../../data/player';
import { Button, Label, RichText, register, ScrollView, Skeleton, stopTweens, tween } from '../../../engine';
import { RoleData } from '../../../hero/RoleData';
import { PayData } from '../../../shop/pay/PayData';
import { BundleMgr } from '../../../ui/assets/BundleMgr';
import { playEffect } from '../../../ui/effects/effects';
import { showTips } from '../../../ui/feedback/tips';
import { GameMgr } from '../../../ui/GameMgr';
import { item_tools } from '../../../ui/items/item_tools';
import { setUsable, showReady } from '../../../ui/kit';
import { openUI, openUITeam } from '../../../ui/page/opening';
import { showCornerHint, showCornerPoint } from '../../../ui/redpoint/showRedPoint';
import { Effect_Enum, playSound } from '../../../ui/sound/SoundMgr';
import { onItemChange } from '../../../ui/window/itemChanges';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { ExpFill } from '../cells/ExpBar';
import { fillHeadRow, type item_PartnerHead } from '../cells/item_PartnerHead';
import { PartnerData, type PartnerRow } from '../PartnerData';
import { attributeText, nameOf, npcOf, privilegeText, showText } from '../partnerTexts';

/** Seconds between the figure's show animations. */
const SHOW_EVERY = 10;
const quiet = { refused: 'quiet' } as const;

/** One partner at a time: invitation, gifts, bonuses and stage rewards. */
export class UI_Partner extends MiddleWindow {
  static {
    register(UI_Partner, 'UI_Partner');
  }

  private itemList: item_PartnerHead[] = [];
  private currIndex = 0;

  override InitUI(): void {
    // The window's own requests redraw it themselves, with their animations.
    const redraw = () => this.itemList.length > 0 && !this.asking && this.updateParterState();
    this.on(BRIGADE_MSG.TEAM_CHANGE, redraw);
    onItemChange(this, redraw);
  }

  override init(row: PartnerRow): this {
    this.itemList = fillHeadRow(this.part('toggleContainer'), (_, index) => this.loadSpineByIndex(index));
    this.loadSpineByIndex(this.itemList.findIndex(({ itemCfg }) => itemCfg === row));
    return this;
  }

  /** The partner who is shown. */
  private get row(): PartnerRow {
    return this.itemList[this.currIndex]!.itemCfg!;
  }

  private loadSpineByIndex(index: number): void {
    const last = this.itemList.length - 1;
    this.currIndex = Math.max(0, Math.min(last, index));
    for (const [place, head] of this.itemList.entries()) head.setSelectedEnabled(place === this.currIndex);
    setUsable(this.part('btn_left', Button), this.currIndex > 0);
    setUsable(this.part('btn_right', Button), this.currIndex < last);
    this.part('scrollView_menu', ScrollView).scrollToFraction(
      { x: this.currIndex < 4 ? 0 : 1 },
      this.isClose ? 0 : 0.2,
    );
    this.loadSpine().catch(error => logger.warn('The partner cannot be shown', error));
    this.updateParterState();
  }

  private async loadSpine(): Promise<void> {
    const skeleton = this.part('spine', Skeleton);
    this.part('lb_name', Label).text = nameOf(this.row);
    if (await BundleMgr.loadSpine(npcOf(this.row)?.skin ?? '', skeleton)) skeleton.play('ui_idle2', true);
  }

  private write(name: string, text: string): void {
    showText(this.part(name, Label), text);
  }

  /** How full the present level is. */
  private get fraction(): number {
    const team = PartnerData.Instance;
    const id = this.row.config.PartnerID;
    const needed = team.getTeamMemberCfg(id, team.levelOf(id))?.config.NeedExp;
    return needed ? (team.getPartnerData(id)?.exp ?? 0) / needed : 1;
  }

  private updateParterState(): void {
    const team = PartnerData.Instance;
    const { PartnerID: id, CostItem, UnlockCondition, LvAttribute } = this.row.config;
    const level = team.levelOf(id);
    const current = team.getTeamMemberCfg(id, level) ?? this.row;
    const atTop = team.isPartnerMaxLv(id);
    const unlocked = atTop || team.isUnlock(id);

    this.part('progressBar', ExpFill).show(this.fraction);
    this.write('lb_progress', atTop ? '已满级' : `${team.getPartnerData(id)?.exp ?? 0}/${current.config.NeedExp}`);
    this.write('lb_heart', String(level));
    this.write('lb_heart_tip', atTop ? '满级' : unlocked ? '' : '未解锁');
    this.write('lb_heart_progress', atTop ? `(${level}/${team.getPartnerMaxLv(id)})` : '');
    this.write('lb_nextlv', atTop ? '' : unlocked ? '下一等好感度:' : '解锁属性:');
    const gain = unlocked ? team.getTeamMemberCfg(id, level + 1)?.config.LvAttribute : LvAttribute;
    this.write('lb_nextlv_heart', attributeText(gain));

    this.part('btn_gift').active = this.part('layout_use').active = unlocked;
    this.part('btn_unlock').active = !unlocked;
    showCornerHint(this.part('btn_gift'), team.canLvUpNext(id));
    showReady(this.part('btn_gift'), !atTop && player.ownNum(CostItem) > 0, id);
    showCornerHint(this.part('btn_unlock'), team.canUnlock(id));
    showReady(this.part('btn_unlock'), team.canUnlock(id), id);
    const waits = !unlocked && !team.canUnlock(id);
    this.write('lb_unlock_tip', waits ? `转职到${RoleData.Instance.getTransferName(UnlockCondition)}阶段后解锁` : '');
    this.part('item_gift', item_tools).init(undefined, CostItem, player.ownNum(CostItem), true, 0.85);

    this.showBonus(current, atTop);
    this.showStageReward(atTop);
  }

  /** The next bonus level; at the last level the highest bonuses reached. */
  private showBonus({ config }: PartnerRow, atTop: boolean): void {
    const team = PartnerData.Instance;
    const next = team.getExtra(config.Id)?.config;
    const bonus = (column: 'ExtraAttribute' | 'ExtraPrivilege') =>
      atTop ? team.levelRows(config.PartnerID).findLast(row => row.config[column])?.config[column] : next?.[column];
    this.write('lb_stage', atTop ? `恭喜${nameOf(this.row)}好感级已满` : next ? `好感度等级达到${next.Level}级` : '');
    this.write('lb_stage_progress', next ? `(${config.Level}/${next.Level})` : '');
    this.write('lb_attri1', attributeText(bonus('ExtraAttribute')));
    this.write('lb_attri2', privilegeText(bonus('ExtraPrivilege')));
  }

  private showStageReward(atTop: boolean): void {
    const team = PartnerData.Instance;
    const [waiting] = team.getPartnerData(this.row.config.PartnerID)?.levelExtra ?? [];
    const next = atTop ? undefined : team.getExtraReward(this.row.config.Id)?.config;
    const reward = waiting ?? strToServerKv(next?.ExtraReward ?? '')[0];
    this.part('layout_extra_reward').active = reward !== undefined;
    if (!reward) return;
    const item = this.part('item_reward', item_tools);
    item.init(undefined, reward.key, reward.value, true, 0.8);
    showCornerPoint(item.node, waiting !== undefined);
    this.part('btn_receive').active = waiting !== undefined;
    this.part('stage_tip').active = !waiting;
    const run = (text: unknown, color: string) => `<color=${color}>${text}</color>`;
    const words =
      run('好感度', '#FFF0C3') + run(`<size=28> ${next?.Level ?? ''} </size>`, '#F82D1C') + run('级可领取', '#FFF0C3');
    this.part('rh_tip', RichText).text = `<outline color=#00000077 width=4>${words}</outline>`;
  }

  // Effects

  private playLvUpAnimation(): void {
    playSound(Effect_Enum.levelup);
    void playEffect(this.part('levelup_role'), 'levelup_role');
    const light = this.part('effect_light');
    stopTweens(light);
    light.x = -400;
    tween(light).to(0.8, { x: 800 });
  }

  private readonly playPartnerAnimation = async (): Promise<void> => {
    this.unschedule(this.playPartnerAnimation);
    this.scheduleOnce(this.playPartnerAnimation, SHOW_EVERY);
    const skeleton = this.part('spine', Skeleton);
    if (skeleton.animation !== 'ui_idle2') return;
    await skeleton.playOnce('ui_show');
    if (this.valid) skeleton.play('ui_idle2', true);
  };

  // Buttons

  left(): void {
    this.loadSpineByIndex(this.currIndex - 1);
  }

  right(): void {
    this.loadSpineByIndex(this.currIndex + 1);
  }

  info_attr(): void {
    void openUI('UI_PartnerAttri', this.row.config.PartnerID);
  }

  async unlock(): Promise<void> {
    const { row } = this;
    const { PartnerID } = row.config;
    if (!PartnerData.Instance.canUnlock(PartnerID)) return void showTips('解锁条件不足');
    // Before the answer: by then a soft guide would have taken the tap for one that leads elsewhere.
    GuideData.Instance.setDelay(GUIDE_KEY.partnerUnlock);
    const unlock = async () => {
      await PartnerData.Instance.sendPartnerUnlockReq(PartnerID);
      void this.welcome(row);
      return true;
    };
    const unlocked = await this.ask(unlock, { ...quiet, key: PartnerID });
    if (this.valid) this.updateParterState();
    if (unlocked) void this.playPartnerAnimation();
  }

  /** Also for a player who has left the window before the answer. */
  private async welcome(row: PartnerRow): Promise<void> {
    const { PartnerID, LvAttribute } = row.config;
    this.emit(BRIGADE_MSG.UNLOCK_PARTNER, row);
    // In the queue of popups, so that the offer waits until it was closed.
    await openUITeam('UI_Unlock', `新伙伴·${nameOf(row)}`, LvAttribute, npcOf(row)?.skin, 'ui_idle2');
    void GuideData.Instance.runDelay(GUIDE_KEY.partnerUnlock);
    PayData.Instance.checkConditionBag(ConditionBagType.Type_PartnerUnlock, PartnerID);
  }

  /** Gives what the level still needs, or all that is owned. */
  async gift(): Promise<void> {
    GuideData.Instance.doGuide(GUIDE_KEY.partnerGift);
    const team = PartnerData.Instance;
    const { row } = this;
    const id = row.config.PartnerID;
    if (team.isPartnerMaxLv(id)) return void showTips('该伙伴已满级');
    const { CostItem, NeedExp } = (team.getTeamMemberCfg(id, team.levelOf(id)) ?? row).config;
    const missing = NeedExp - (team.getPartnerData(id)?.exp ?? 0);
    const count = Math.min(missing, player.ownNum(CostItem));
    const give = async () => {
      if (count) return team.sendPartnerLevelUpReq(id, count);
      GameMgr.Instance.showPropsGetWays(CostItem, 1);
      return undefined;
    };
    const reply = await this.ask(give, { ...quiet, key: id });
    if (reply && row === this.row) {
      this.part('progressBar', ExpFill).grow(this.fraction, count === missing && !team.isPartnerMaxLv(id));
      this.playLvUpAnimation();
      void this.playPartnerAnimation();
    }
    if (this.valid) this.updateParterState();
    if (!reply) return;
    this.emit(BRIGADE_MSG.DATA_CHANGE, row);
    this.emit(BRIGADE_MSG.PARTNET_LEVEL_UP, row);
  }

  async receive(): Promise<void> {
    const id = this.row.config.PartnerID;
    const claim = async () => {
      const { reward } = await PartnerData.Instance.sendPartnerLvExtraRewardReq(id);
      GameMgr.Instance.showReward(reward);
      this.emit(BRIGADE_MSG.ON_RECEIVE_EXTRA_REWARD);
    };
    await this.ask(claim, { ...quiet, key: id });
    if (this.valid) this.updateParterState();
  }
}
