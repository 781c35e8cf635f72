import { G_FunUnlockMgr } from '../../../adventure/FunUnlockMgr';
import { GuideData } from '../../../adventure/guide/GuideData';
import { BRIGADE_MSG, EUnlockId, GUIDE_KEY } from '../../../core/Enums';
import { TableHelper } from '../../../core/TableHelper';
import { Label, type Node, register, ScrollView, Sprite } from '../../../engine';
import { RoleData } from '../../../hero/RoleData';
import { showTips } from '../../../ui/feedback/tips';
import { GameMgr } from '../../../ui/GameMgr';
import { colors, showReady } from '../../../ui/kit';
import { guideOpenUI, openUI } from '../../../ui/page/opening';
import type { PageName } from '../../../ui/page/pageTable';
import { UIFramework } from '../../../ui/page/UIFramework';
import { showCornerHint, showRedPoint } from '../../../ui/redpoint/showRedPoint';
import { Effect_Enum, playSound } from '../../../ui/sound/SoundMgr';
import { CountdownText } from '../../../ui/widgets/Countdown';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { fillHeadRow } from '../cells/item_PartnerHead';
import { item_spinePartner } from '../cells/item_spinePartner';
import { PartnerData, type PartnerRow } from '../PartnerData';
import { attributeText, privilegeText, showText } from '../partnerTexts';
import { CAMP, FIRE, heroHome, partnerHomes, posList, role_pos } from './campSpots';

/** The least width of the scene, and the room right of its last figure. */
const SCENE = { least: 600, margin: 60 };

/** The guide's targets in the windows above the camp: a page and a node in it. */
const guideTargets: Partial<Record<GUIDE_KEY, [PageName, string]>> = {
  [GUIDE_KEY.brigadePartner]: ['UI_BrigadeMain', 'item_PartnerHead'],
  [GUIDE_KEY.partnerUnlock]: ['UI_Partner', 'btn_unlock'],
  [GUIDE_KEY.partnerGift]: ['UI_Partner', 'btn_gift'],
  [GUIDE_KEY.brigadeParty]: ['UI_BrigadeMain', 'btn_feast'],
  [GUIDE_KEY.partyChoose]: ['UI_PartnerFeast', 'seat'],
  [GUIDE_KEY.chooseFirst]: ['UI_SelectPartner', 'item_SelectPartner'],
  [GUIDE_KEY.chooseClose]: ['UI_SelectPartner', 'btn_confirm'],
  [GUIDE_KEY.partyStart]: ['UI_PartnerFeast', 'btn_start'],
};

/** The partners' camp with the team level and the feast. */
export class UI_BrigadeMain extends MiddleWindow {
  static {
    register(UI_BrigadeMain, 'UI_BrigadeMain');
  }

  /** In table order. */
  private partnerList: item_spinePartner[] = [];
  /** The tap that opened the window must not reach a head. */
  private loaded = false;

  override InitUI(): void {
    const figures = this.part('partnerList').children.slice(0, partnerHomes.length);
    this.partnerList = figures.map(node => node.get(item_spinePartner)!);
    this.on(BRIGADE_MSG.TEAM_CHANGE, () => {
      this.refresh();
      // The way to the feast began with the first partner, who has joined.
      if (GuideData.Instance.nowStepKey === GUIDE_KEY.brigadeParty) GuideData.Instance.findWay();
    });
    this.on(BRIGADE_MSG.FEAST_START, () => {
      PartnerData.Instance.clearChooseList();
      this.part('scrollView', ScrollView).scrollToLeft(0.2);
    });
    this.part('scrollView', ScrollView).events.on('scroll', this.onScrollEvent, this);
  }

  override init(): this {
    this.showHeads();
    void this.part('role_node', item_spinePartner).showHero(RoleData.Instance.npcId);
    this.refresh();
    this.scheduleOnce(() => {
      this.loaded = true;
    }, 0.1);
    return this;
  }

  getGuideTarget(key: GUIDE_KEY): Node | null | undefined {
    const team = PartnerData.Instance;
    const heads = team.sortPartnerList(team.getAllTeamMemberCfg());
    const joined = heads.findIndex(({ config }) => team.isUnlock(config.PartnerID));
    if (key === GUIDE_KEY.brigadePartner && GuideData.Instance.nextStepKey === GUIDE_KEY.partnerGift) {
      // A gift needs a partner who has joined; those who could join come before them.
      return this.part('toggleContainer').children[Math.max(joined, 0)];
    }
    // Nobody could sit at the feast yet: the way there begins with the first partner.
    const [page, name] =
      guideTargets[key === GUIDE_KEY.brigadeParty && joined < 0 ? GUIDE_KEY.brigadePartner : key] ?? [];
    return page && name ? UIFramework.instance.getOpen(page)?.node.find(name) : undefined;
  }

  private refresh(): void {
    this.showScene();
    this.showLevel();
    this.showFeast();
    this.onScrollEvent();
  }

  private showHeads(): void {
    fillHeadRow(this.part('toggleContainer'), (row: PartnerRow) => {
      if (this.loaded) void guideOpenUI(GUIDE_KEY.brigadePartner, 'UI_Partner', row);
    });
  }

  /** Everybody stands at home; during a feast the hero and the guests sit at the fire. */
  private showScene(): void {
    const team = PartnerData.Instance;
    const guests = team.feastLeft ? team.feastLineup : [];
    const rows = team.getAllTeamMemberCfg();
    let reach = 0;
    for (const [index, figure] of this.partnerList.entries()) {
      const row = rows[index];
      figure.node.active = row !== undefined && team.isUnlock(row.config.PartnerID);
      if (!row || !figure.node.active) continue;
      const home = partnerHomes[index]!;
      const seat = posList[guests.indexOf(row)];
      void figure.bindData(row);
      figure.place(seat ?? home, FIRE.x, seat ? 'sit_eat' : 'ui_idle2');
      reach = Math.max(reach, home.x, SCENE.least);
    }
    const hero = this.part('role_node', item_spinePartner);
    hero.place(guests.length ? role_pos : heroHome, FIRE.x, guests.length ? 'sit_eat' : 'ui_idle2');
    this.part('content').width = reach ? Math.min(CAMP.width, reach + SCENE.margin) : SCENE.least;
    this.part('eff_fire').active = team.feastLeft > 0;
  }

  private showLevel(): void {
    const team = PartnerData.Instance;
    const next = TableHelper.getTableRow('TeamLvCfg', team.teamLevel + 1)?.config;
    showCornerHint(this.part('btn_teamlv'), team.isTeamLvUp());
    this.part('btn_teamlv').active = next !== undefined;
    showReady(this.part('btn_teamlv'), team.isTeamLvUp(), team.teamLevel);
    this.part('lb_team_lv', Label).text = `Lv.${team.teamLevel}`;
    this.part('lb_attri1', Label).text = next ? `升级后：${attributeText(next.LvAttribute)}` : '已满级';
    showText(this.part('lb_attri2', Label), privilegeText(next?.ExtraPrivilege));
    showText(this.part('lb_nextlv', Label), next ? `下一等级: 好感度之和${next.Condition}级` : '');
    const progress = this.part('lb_progress', Label);
    const total = team.getTotalLv();
    showText(progress, next ? `(${Math.min(total, next.Condition)}/${next.Condition})` : '');
    progress.color = next && total >= next.Condition ? '#00A95F' : '#ff0000';
  }

  private showFeast(): void {
    const team = PartnerData.Instance;
    const { feastCount = 0, feastEnd = 0 } = team.rolePartner ?? {};
    const running = team.feastLeft > 0;
    const waits = team.isHaveFeastRewad();
    const calls = waits || (team.isHaveFeastNum() && 'hint');
    this.part('feast_face', Sprite).path = calls ? 'ui/round_gold' : 'ui/round_blue';
    const count = this.part('lb_feast_num', Label);
    count.text = String(feastCount);
    count.color = feastCount ? colors.white : '#ff6d6d';
    this.part('badge').active = !running && !waits;
    this.part('feast_tip').active = !feastCount && !feastEnd;
    this.part('feasting_anim').active = running;
    this.part('feast_reward_anim').active = waits;
    this.part('lb_feast', Label).text = running ? '盛宴进行中' : waits ? '领取奖励' : '盛宴';
    showRedPoint(this.part('feast_face'), calls);
    const clock = this.part('lb_dt', CountdownText);
    clock.node.active = running;
    if (running) clock.until(feastEnd * 1000, () => this.refresh());
    else clock.stop();
  }

  /** The arrow points to a gift beyond the right edge. */
  onScrollEvent(): void {
    const view = this.part('scrollView', ScrollView);
    const edge = view.offset.x + view.node.width;
    this.part('btn_arrow').active = this.partnerList.some(figure => figure.node.x > edge && figure.isHaveGift());
  }

  // Buttons

  feast(): void {
    // The reward is on its way, and the button offers the next feast already.
    if (this.asking) return;
    const team = PartnerData.Instance;
    if (team.isHaveFeastRewad()) void this.takeFeastReward();
    else if (team.rolePartner?.feastStart) void showTips('盛宴中');
    else if (G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.partnerFeast))
      void guideOpenUI(GUIDE_KEY.brigadeParty, 'UI_PartnerFeast');
  }

  private async takeFeastReward(): Promise<void> {
    const claim = async () => {
      const reply = await PartnerData.Instance.sendTeamFeastRewardReq();
      void openUI('UI_FeastReward', reply);
      return reply;
    };
    if (await this.ask(claim, { refused: 'quiet' })) this.showHeads();
  }

  async teamlvup(): Promise<void> {
    const refused = () => void showTips('未满足升级条件');
    if (!(await this.ask(() => PartnerData.Instance.sendTeamLevelUpReq(), { refused }))) return;
    playSound(Effect_Enum.levelup);
    this.emit(BRIGADE_MSG.PARTNET_LEVEL_UP);
  }

  info(): void {
    GameMgr.Instance.showUIExpain('UI_TeamDes');
  }

  team_info(): void {
    void openUI('UI_BrigadeLevel', PartnerData.Instance.getTotalLv());
  }

  arrow(): void {
    this.part('scrollView', ScrollView).scrollToRight(0.1);
  }
}
