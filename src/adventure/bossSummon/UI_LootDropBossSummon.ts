import { App } from '../../core/App';
import {
  COMMON_MSG,
  DATA_CHANGE,
  EGlobalId,
  ELootDropMonsterType,
  ERechargeMonthId,
  EShopShowType,
  EUnlockId,
  GUIDE_KEY,
  LOOTDROP_ADVENTURE_MSG,
  PAY_MSG,
  ROLE_MSG,
} from '../../core/Enums';
import { logger } from '../../core/Logger';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { GlobalCFGUtils } from '../../data/access/GlobalCFGUtils';
import { player } from '../../data/player';
import { game, Label, ProgressBar, RichText, register, Skeleton, Sprite } from '../../engine';
import { AnvilDta } from '../../equip/anvil/AnvilDta';
import { EquipData } from '../../equip/EquipData';
import { RoleData } from '../../hero/RoleData';
import { PayData } from '../../shop/pay/PayData';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { openWindow } from '../../ui/neighbours';
import { openUI } from '../../ui/page/opening';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_LootDropAdventureMgr } from '../field/LootDropAdventureMgr';
import { GuideData } from '../guide/GuideData';
import { ChallengeBossCFGUtils } from './ChallengeBossCFGUtils';
import type { BossChoice } from './LootDropChooseItem';

/** Choose a boss and call it onto the field for a key. Stones that are spent bring the next key. */
export class UI_LootDropBossSummon extends PopWindow {
  static {
    register(UI_LootDropBossSummon, 'UI_LootDropBossSummon');
  }

  private m_bossId: number | undefined;
  private m_bossChooseData: BossChoice[] = [];

  override InitUI(): void {
    super.InitUI();
    this.part('root_boss_choose_list', InfiniteList).CallBack = ({ Id }: BossChoice) => this.select(Id);
    this.bindTouchEnd('btn_switch_choose_left', () => this.moveSelection(-1));
    this.bindTouchEnd('btn_switch_choose_right', () => this.moveSelection(1));
    this.bindTouchEnd('btn_summon', this._onBtnSummon);
    this.bindTouchEnd('btn_rules', () => GameMgr.Instance.showUIExpain('UI_Rule_LootDropBossSummon'));
    this.bindTouchEnd('btn_probability', () => GameMgr.Instance.showUIExpain(this.boss?.DropShow ?? ''));
    this.bindTouchEnd('btn_shop', () => openUI('UI_ExchangeShop', EShopShowType.LOOTDROP_BOSS_SUMMON));
    this.bindTouchEnd('btn_month_card', () => this.offerCard(ERechargeMonthId.MONTH));
    this.bindTouchEnd('btn_privilege', () =>
      this.offerCard(
        PayData.Instance.getMonthPayItem(ERechargeMonthId.MONTH_DOUBLE) ? undefined : ERechargeMonthId.MONTH_DOUBLE,
      ),
    );
    this.on(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_DAMAGE_COUNT_CHANGE, this.showProgress);
    this.onChangeOf(DATA_CHANGE.ROLE_CHEST, () => this.showProgress());
    // The equipment among the rewards has the player's level, and the best of it the anvil's quality.
    this.on(COMMON_MSG.ROLE_LEVEL_UP, this.showRewards);
    this.on(ROLE_MSG.ANVIL_LEVEL, this.showQuality);
    this.on(PAY_MSG.ON_PAY_SHOP_CHANGE, () => {
      this.showPrivilege();
      this.showProgress();
    });
  }

  override init(): void {
    this.m_bossId = undefined;
    const last = G_LootDropAdventureMgr.getUnlockBossList().at(-1);
    if (last) this.select(last);
    this.showQuality();
    this.showPrivilege();
    this.showProgress();
  }

  override onfadeFinished(): void {
    GuideData.Instance.runDelay(GUIDE_KEY.homeBoss);
  }

  private get boss() {
    return ChallengeBossCFGUtils.getCFGBossById(this.m_bossId ?? 0);
  }

  // The choice

  private select(id: number): void {
    if (id === this.m_bossId) return;
    this.m_bossId = id;
    const { boss } = this;
    const npc = ChallengeBossCFGUtils.getCFGNPCById(id);
    const avatar = this.part('root_boss_avatar', Skeleton);
    const { x, y } = ChallengeBossCFGUtils.getCFGOffset(id) ?? { x: 0, y: 0 };
    avatar.node.setPosition(x, y);
    avatar.play('idle', true);
    if (npc) BundleMgr.loadSpine(npc.spinePath, avatar).catch(error => logger.error(`Boss ${id} has no figure`, error));
    this.part('txt_boss_name', Label).text = npc?.name ?? '';
    this.part('sp_scene', Sprite).path = boss?.Path ? `UIMain/${boss.Path}` : '';
    this.showRewards();
    this.part('btn_summon').first(Sprite)!.grey = !G_LootDropAdventureMgr.checkBossIsUnlock(id);
    this.showChoices();
  }

  /** There is a choice once the first boss has been beaten. */
  private showChoices(): void {
    const ids = ChallengeBossCFGUtils.getCFGBossIds();
    const shown = G_LootDropAdventureMgr.checkBossChallenged(ids[0] ?? 0);
    this.part('root_boss_choose').active = shown;
    if (!shown) return;
    this.m_bossChooseData = ids.map(Id => ({
      Id,
      isChoosed: Id === this.m_bossId,
      isUnlock: G_LootDropAdventureMgr.checkBossIsUnlock(Id),
    }));
    const index = ids.indexOf(this.m_bossId!);
    const list = this.part('root_boss_choose_list', InfiniteList);
    list.setRows(this.m_bossChooseData, true);
    list.ScrollToCell(index, 0.2);
    this.part('btn_switch_choose_left').active = index > 0;
    this.part('btn_switch_choose_right').active = index < ids.length - 1;
  }

  private moveSelection(step: number): void {
    const next = this.m_bossChooseData[this.m_bossChooseData.findIndex(({ isChoosed }) => isChoosed) + step];
    if (next) this.select(next.Id);
  }

  // What a summon brings and costs

  private showRewards(): void {
    const rewards = (this.boss?.ShowReward ?? []).map(({ Id, value }) => ({ key: Id, value }));
    void this.part('lootdrop_rewards', RewardIcons).show(rewards, { showCount: false });
  }

  private showQuality(): void {
    const quality = TableHelper.getTableRow('ChestLvCfg', AnvilDta.Instance.level)?.bossExtraDrop[0]?.quality || 1;
    const row = TableHelper.getConfig('EquipQualityCfg', quality);
    const name = `<color=${row?.StrColor ?? '#ffffff'}>[${row?.Des ?? ''}]</color>`;
    this.part('rtxt_tips_equip', RichText).text = i18nLanguage('LootDropSummon_Tips01', { 0: name });
  }

  private showPrivilege(): void {
    const review = App.instance.isAudit;
    const noCard = !review && !RoleData.Instance.monthCard;
    const tip = this.part('rtxt_tips_privilege', RichText);
    tip.text = i18nLanguage(noCard ? 'LootDropSummon_Tips03' : 'LootDropSummon_Tips14');
    tip.node.parent!.active = !review;
    for (const name of ['btn_privilege', 'bg_line']) this.part(name).active = noCard;
  }

  private showProgress(): void {
    const { bossKey, bossKeyMax, bossKeyExp } = RoleData.Instance.roleChest;
    const need = GlobalCFGUtils.get(EGlobalId.expPerBossKey);
    const hits = G_LootDropAdventureMgr.getLootDropDamageCount();
    const exp = bossKey < bossKeyMax ? Math.min(bossKeyExp + hits, need) : bossKeyExp;
    this.part('txt_pb_cost', Label).text = `${exp}/${need}`;
    this.part('pb_mask', ProgressBar).progress = exp / need;
    const keys = i18nLanguage('LootDropSummon_Tips04', { num: bossKey, limit: bossKeyMax });
    this.part('rtxt_tips_summon_num', RichText).text = keys;
    const canSummon = bossKey > 0 || RoleData.Instance.monthCard;
    this.part('btn_summon').active = canSummon;
    this.part('btn_month_card').active = !canSummon && !App.instance.isAudit;
  }

  private offerCard(card: ERechargeMonthId | undefined): void {
    if (player.isFunUnlock(EUnlockId.valuePacks)) void openUI('UI_ValuePack_MonthLife', card);
    else void showTips('LootDropSummon_Tips15');
  }

  // Summoning

  private async _onBtnSummon(): Promise<void> {
    GuideData.Instance.doGuide(GUIDE_KEY.bossSummon);
    // The server refuses a boss while the chest of a fallen monster is on its way.
    const unsettled = this.boss && (!EquipData.Instance.autoClick || obstacleTo(this.boss) === dropsLie);
    if (unsettled && !(await this.ask(groundSettled))) return;
    const { boss } = this;
    const obstacle = boss && obstacleTo(boss);
    if (boss && !obstacle) {
      // A player who comes back before the answer cannot summon a second boss.
      void this.ask(() => G_LootDropAdventureMgr.requestChestSumMonsterReq(ELootDropMonsterType.BOSS, boss.Id));
      this.Close();
      return;
    }
    if (obstacle) void showTips(obstacle);
    else logger.error('No boss is chosen for the summon');
    openWindow('UI_guide')?.over();
    // Offered here: by the time the player is back from the field, the automatic mode has dropped the next piece.
    if (obstacle === dropsLie) void openUI('UI_Equip_Wear');
  }
}

const dropsLie = 'LootDropSummon_Tips07';
/** Milliseconds that a summon waits at most for pieces that need no decision: they go with the answers to come. */
const settlingTime = 10_000;

/** True as soon as a fallen monster has left its pieces and the automatic mode has broken down what it does not keep. */
async function groundSettled(): Promise<boolean> {
  const equipment = EquipData.Instance;
  const isSorted = () => equipment.autoModeStart && !equipment.dropArea.every(piece => equipment.autoCheck(piece));
  const end = game.time + settlingTime;
  while (game.time < end && (!equipment.autoClick || isSorted())) await game.nextFrame();
  return true;
}

/** The language key of what speaks against a summon now. */
function obstacleTo({ Id, PreBossID }: { Id: number; PreBossID: number }): string | undefined {
  const adventure = G_LootDropAdventureMgr;
  if (!adventure.checkBossIsUnlock(Id)) return 'LootDropSummon_Tips12';
  if (adventure.getNpcBoss()) return 'LootDropSummon_Tips05';
  if (EquipData.Instance.getDropAreaEquip()) return dropsLie;
  if (RoleData.Instance.roleChest.bossKey <= 0) return 'LootDropSummon_Tips06';
  if (PreBossID && !adventure.checkBossChallenged(PreBossID)) return 'LootDropSummon_Tips13';
  return undefined;
}
