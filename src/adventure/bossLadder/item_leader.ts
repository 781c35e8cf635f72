import { BattleData } from '../../battle/BattleData';
import { BattleMode, EBattleMode } from '../../battle/BattleMode';
import { showChance } from '../../battle/ui/showChance';
import { App, E_APP_ABILITY } from '../../core/App';
import { clamp } from '../../core/common/numbers';
import { EFreeUse, ERechargeMonthId } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import type { Cells } from '../../data/store/cells';
import { Label, register, Sprite } from '../../engine';
import { ShareMgr } from '../../guild_social/share/ShareMgr';
import { RoleData } from '../../hero/RoleData';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { openUI } from '../../ui/page/opening';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { showSkillTags } from '../../ui/widgets/SkillTag';
import { getSwapCost, sendSwapMsg } from './sweep';

const ladder = () =>
  BattleData.Instance.bossChallengeInfo ?? { curLevel: 1, swapCount: 0, totalSwapCount: 0, adSwapCount: 0 };

/** A boss of the ladder: to be challenged, to be swept, beaten before, or still locked. */
export class item_leader extends InfiniteCell {
  static {
    register(item_leader, 'item_leader');
  }

  private boss!: Cells<'BossLvCfg'>;

  override UpdateContent(boss: Cells<'BossLvCfg'>): void {
    this.boss = boss;
    const { curLevel } = ladder();
    const role = RoleData.Instance;
    const promoted = role.rolebase.jobStage >= boss.TransferStage;
    const current = boss.Id === curLevel && promoted;
    const beaten = boss.Id < curLevel;
    const swept = boss.Id === curLevel - 1;
    this.part('npcIcon', Sprite).path = `NpcBody/${boss.Head}`;
    this.part('npcName', Label).text = `${boss.Id}. ${TableHelper.getConfig('NpcCfg', boss.NpcID)?.name ?? ''}`;
    for (const name of ['current', 'choose', 'tipBtnNode']) this.part(name).active = current;
    this.part('challenged').active = beaten && !swept;
    this.part('challenge').active = !beaten && !current;
    this.part('wipeout').active = swept;
    this.part('desLbl', Label).text = promoted
      ? '挑战前一首领后解锁'
      : i18nLanguage('BossLvUnlockDes_1', { 0: role.getTransferName(boss.TransferStage) });
    if (current) showSkillTags(this.part('tagNode'), boss.label);
    showChance(this.part('btnBattle'), EBattleMode.BOSS_CHALLENGE);
    if (swept) this.updateSwapBtn();
    void this.part('rewards', RewardIcons).show(beaten ? boss.SwapReward : boss.LevelReward);
  }

  private updateSwapBtn(): void {
    const { swapCount: left, totalSwapCount, adSwapCount } = ladder();
    const hasCard = RoleData.Instance.monthCard;
    const price = getSwapCost(this.boss.Id);
    const free = left > 0 && left === totalSwapCount;
    this.part('rich_last', Label).text = `今日扫荡次数：${left}`;
    this.part('freeBtn').active = free;
    showRedPoint(this.part('freeBtn'), free);
    const paid = this.part('wipeBtn');
    paid.active = !free && (left > 0 || hasCard);
    paid.first(Sprite)!.grey = left === 0;
    this.part('consume').active = this.part('lb_cost').active = left > 0;
    this.part('consume', Sprite).path = TableHelper.getConfig('ItemCfg', price?.id)?.MiniIcon ?? '';
    this.part('lb_cost', Label).text = `${price?.num ?? 0}`;
    this.part('btn_month_card').active = left === 0 && !hasCard && !App.instance.isAudit;
    this.part('AD_Node').active = adSwapCount > 0 && App.instance.hasAbility(E_APP_ABILITY.VIDEO);
    this.part('lb_remain', Label).text = `剩余: ${adSwapCount}`;
  }

  // Buttons

  /** The battle mode claims the reward of a win and shows the result. */
  battle(): void {
    void this.ask(() => BattleData.Instance.reqBossChallenge(() => void BattleMode.Enter(EBattleMode.BOSS_CHALLENGE)));
  }

  swap(): void {
    const price = getSwapCost(this.boss.Id);
    if (ladder().swapCount === 0) void showTips('txt_boss_notenough');
    else if (!price?.num) void this.ask(() => sendSwapMsg());
    else if (!GameMgr.Instance.checkItemEnough(price.id, price.num, true)) return;
    else if (BattleData.Instance.ignoreLeaderConfirm) void this.ask(() => sendSwapMsg());
    else void openUI('UI_LeaderConfirm', this.boss.Id);
  }

  /** The window sends the sweep once the video was watched. */
  viewAD(): void {
    const left = ladder().adSwapCount;
    const videos = TableHelper.getTableRow('AdvertisementCfg', EFreeUse.bossSweep)?.behaviors.length ?? 0;
    if (left > 0) ShareMgr.shareById(EFreeUse.bossSweep, clamp(videos - left, 0, videos));
  }

  monthCard(): void {
    void openUI('UI_ValuePack_MonthLife', ERechargeMonthId.MONTH);
  }

  tip(): void {
    const attributes = TableHelper.getConfig('AttributePackCfg', this.boss.AttributePackID);
    if (attributes) void openUI('UI_Attribute', attributes);
    else logger.error(`npcPakCfg is null,aid = ${this.boss.AttributePackID}`);
  }
}
