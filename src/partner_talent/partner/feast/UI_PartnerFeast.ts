import { GuideData } from '../../../adventure/guide/GuideData';
import { secToClock2 } from '../../../core/common/durations';
import { BRIGADE_MSG, checkBoxType, EGlobalId, EItemId, GUIDE_KEY, PAY_MSG } from '../../../core/Enums';
import { TableHelper } from '../../../core/TableHelper';
import { Label, register } from '../../../engine';
import { RoleData } from '../../../hero/RoleData';
import { serverproto } from '../../../net/schema';
import { showTips } from '../../../ui/feedback/tips';
import { showReady } from '../../../ui/kit';
import { guideOpenUI, openUI } from '../../../ui/page/opening';
import { showCornerHint } from '../../../ui/redpoint/showRedPoint';
import { RewardIcons } from '../../../ui/widgets/RewardRow';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { item_PartnerHead } from '../cells/item_PartnerHead';
import { feastYield } from '../feastRules';
import { PartnerData } from '../PartnerData';
import { showText } from '../partnerTexts';
import { item_feastCellLock } from './item_feastCellLock';

const { Privilege } = serverproto;
/** Items that only stand for a reward in the preview. */
const AFFECTION = 118;

const privilege = (id: number) => RoleData.Instance.getPrivilegeVal(id) ?? 0;

/** Seats partners, shows what the feast will bring, and starts it. */
export class UI_PartnerFeast extends MiddleWindow {
  static {
    register(UI_PartnerFeast, 'UI_PartnerFeast');
  }

  override InitUI(): void {
    for (const event of [BRIGADE_MSG.ON_SELECTED_PARTNER, BRIGADE_MSG.TEAM_CHANGE, PAY_MSG.ON_PAY_SHOP_CHANGE])
      this.on(event, this.refresh);
  }

  override init(): this {
    PartnerData.Instance.chooseList = PartnerData.Instance.feastLineup;
    this.refresh();
    return this;
  }

  private refresh(): void {
    const team = PartnerData.Instance;
    // The feast has begun, though the reply that says so was lost.
    if (team.rolePartner?.feastEnd && !this.asking) {
      this.close();
      return;
    }
    this.showSeats();
    const seated = team.chooseList.length;
    const { heroExp, affection, tokens } = feastYield(TableHelper.getGlobalValue, seated);
    void this.part('layout_reward', RewardIcons).show([
      { key: EItemId.exp, value: heroExp },
      { key: AFFECTION, value: affection },
      { key: EItemId.partnerToken, value: tokens },
    ]);
    const seconds =
      Number(TableHelper.getGlobalValue(EGlobalId.feastSeconds)) - privilege(Privilege.Partner_Feast_Time);
    this.part('lb_time', Label).text = secToClock2(seconds);
    this.part('lb_attr1', Label).text =
      `队伍等级加成：盛宴获得主角经验+${privilege(Privilege.Partner_Feast_Reward_Role_Exp)}%`;
    this.part('lb_attr2', Label).text =
      `队伍等级加成：盛宴获得伙伴好感度提升+${privilege(Privilege.Partner_Feast_Reward_Exp)}%`;
    showText(
      this.part('lb_tip', Label),
      seated > 1 ? `已经上阵${seated}个伙伴,奖励主角经验+${100 * (seated - 1)}%` : '',
    );
    const left = team.rolePartner?.feastCount ?? 0;
    Object.assign(this.part('lb_num', Label), { text: String(left), color: left > 0 ? '#00A95F' : '#ff0000' });
    showReady(this.part('btn_start'), seated > 0 && left > 0, 0);
    this.part('lb_max', Label).text = `/${team.getFeastTickettNum()}`;
  }

  /** Open seats come first. */
  private showSeats(): void {
    const team = PartnerData.Instance;
    const { seats, chooseList } = team;
    const others =
      team.getAllTeamMemberCfg().filter(row => team.isUnlock(row.config.PartnerID)).length > chooseList.length;
    seats.sort((a, b) => Number(b.open) - Number(a.open));
    for (const [index, node] of this.part('layout_items').children.entries()) {
      const seat = seats[index];
      node.active = seat !== undefined;
      if (!seat) continue;
      node.child('lock')!.get(item_feastCellLock)!.bindData([seat.kind, seat.open]);
      const head = node.child('item_PartnerHead')!;
      const guest = chooseList[index];
      head.active = guest !== undefined;
      if (guest) head.get(item_PartnerHead)!.bindData(guest, index);
      showCornerHint(node, seat.open && !guest && others);
    }
  }

  onClickChooseParner(): void {
    void guideOpenUI(GUIDE_KEY.partyChoose, 'UI_SelectPartner');
  }

  feast_start(): void {
    GuideData.Instance.doGuide(GUIDE_KEY.partyStart);
    const team = PartnerData.Instance;
    const ids = team.chooseList.map(({ config }) => config.PartnerID);
    if (!team.rolePartner?.feastCount) {
      void showTips('今日开盛宴次数已用光,请明日再来');
    } else if (!ids.length) {
      void showTips('至少选择1个伙伴来一起开启盛宴');
    } else if (ids.length < team.getFeastMaxNum() && !team.ignore_tip_feast) {
      const question = '还有空位没有选择伙伴哦!\n每多上阵一个伙伴,可额外获得伙伴信物奖励和100%主角经验加成!';
      void openUI('UI_CheckboxTips', checkBoxType.feast_start, () => this.begin(ids), question);
    } else {
      void this.begin(ids);
    }
  }

  private async begin(ids: number[]): Promise<void> {
    const team = PartnerData.Instance;
    const start = async () => {
      await team.sendTeamFeastLineupReq(ids);
      return team.sendTeamFeastStartReq();
    };
    if (await this.ask(start, { refused: 'quiet' })) {
      this.close();
      this.emit(BRIGADE_MSG.FEAST_START);
    } else if (this.valid && !this.isClose) {
      this.refresh();
    }
  }
}
