import { powerText } from '../../core/common/numbers';
import { ARENA_MSG, DATA_CHANGE, EGlobalId } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { player } from '../../data/player';
import { Label, register } from '../../engine';
import { RoleData } from '../../hero/RoleData';
import { serverproto } from '../../net/schema';
import { GameMgr } from '../../ui/GameMgr';
import { resTips } from '../../ui/items/icons';
import { colors } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { ArenaData, arenaCost } from './ArenaData';
import { challenge, offerTickets } from './duels';
import { item_arenainfo } from './item_arenainfo';

const powerOf = ({ rankInfo }: serverproto.ArenaInfo) => Number(rankInfo?.briefInfo?.curFightPower ?? 0);

/** The arena: its first place, the player's own standing and the opponents to challenge. */
export class UI_ArenaMain extends MiddleWindow {
  static {
    register(UI_ArenaMain, 'UI_ArenaMain');
  }

  override _onLoad(): void {
    this.on(ARENA_MSG.ON_ARENA_CHANGE, () => this.isClose || this.init());
    this.onChangeOf(DATA_CHANGE.ROLE, () => this.showOwn());
  }

  override init(): void {
    const refreshCost = arenaCost(EGlobalId.arenaRefreshPrice);
    resTips(this.part('cost_icon'), arenaCost(EGlobalId.arenaFightPrice).id);
    resTips(this.part('lb_refresh_icon'), refreshCost.id);
    this.part('lb_refresh_cost', Label).text = String(refreshCost.num);
    this.showOwn();
    this.showFirst();
    this.showOpponents();
  }

  private showOwn(): void {
    const { tickets, challengeMaxNum, arenaRankList } = ArenaData.Instance;
    const { id, num } = arenaCost(EGlobalId.arenaRefreshPrice);
    this.part('lb_ticket', Label).text = `${tickets}/${challengeMaxNum}`;
    this.part('lb_my_rank', Label).text = String(arenaRankList?.selfRank || i18nLanguage('txt_rank_none'));
    this.part('lb_my_score', Label).text = String(arenaRankList?.selfScore ?? 0);
    this.part('lb_my_power', Label).text = powerText(RoleData.Instance.getPower());
    this.part('lb_refresh_cost', Label).color = player.ownNum(id) < num ? colors.lackOnButton : colors.white;
  }

  private showFirst(): void {
    const [first] = ArenaData.Instance.arenaRankList?.rankList ?? [];
    const seated = Boolean(first?.briefInfo);
    this.part('item_first').active = seated;
    this.part('item_first_empty').active = !seated;
    if (seated) this.part('item_first', item_arenainfo).bindData(first!);
  }

  private showOpponents(): void {
    const opponents = ArenaData.Instance.arenaMatch?.matchInfo.sort((a, b) => powerOf(b) - powerOf(a)) ?? [];
    this.part('layout_challenge').children.forEach((node, i) => {
      const opponent = opponents[i];
      node.active = opponent !== undefined;
      if (!opponent) return;
      const row = node.get(item_arenainfo)!;
      row.bindDataMatch(opponent);
      row.CallBack = () => this.ask(() => challenge(opponent));
    });
  }

  // Buttons

  async refresh(): Promise<void> {
    const { id, num } = arenaCost(EGlobalId.arenaRefreshPrice);
    if (!GameMgr.Instance.checkItemEnough(id, num, true)) return;
    if (!(await this.ask(() => ArenaData.Instance.sendArenaRefreshMatch()))) return;
    this.init();
    UIFramework.renew();
  }

  add_ticket(): void {
    offerTickets();
  }

  rank(): void {
    void openUI('UI_Rank', serverproto.RankType.Rank_No);
  }

  async log(): Promise<void> {
    if (!(await this.ask(() => ArenaData.Instance.sendArenaLogReq(), { reads: true }))) return;
    void openUI('UI_ArenaLog');
  }

  reward(): void {
    void openUI('UI_ArenaReward');
  }

  changeMount(): void {
    void openUI('UI_MountSelect');
  }
}
