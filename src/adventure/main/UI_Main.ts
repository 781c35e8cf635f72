import { BattleData } from '../../battle/BattleData';
import { ArenaData } from '../../challenge/arena/ArenaData';
import { App } from '../../core/App';
import { powerText } from '../../core/common/numbers';
import {
  ARENA_MSG,
  BATTLE_MSG,
  BRIGADE_MSG,
  COMMON_MSG,
  ConditionBagType,
  DATA_CHANGE,
  EItemId,
  type EPAUSEREASON,
  EQUIP_MSG,
  EUnlockId,
  GUIDE_KEY,
  HOME_MSG,
  LOOTDROP_ADVENTURE_MSG,
  MAIL_MSG,
  ROLE_MSG,
  SDK_REPORT_MSG,
} from '../../core/Enums';
import { player } from '../../data/player';
import { Button, Clips, Label, type Node, register, tween } from '../../engine';
import { AnvilDta } from '../../equip/anvil/AnvilDta';
import { EquipData } from '../../equip/EquipData';
import { G_GuildData } from '../../guild_social/guild/GuildData';
import { MailData } from '../../guild_social/mail/MailData';
import { item_role_head } from '../../hero/heads/item_role_head';
import { RoleData } from '../../hero/RoleData';
import { UserData } from '../../login/UserData';
import { PayData } from '../../shop/pay/PayData';
import { addPowerAni, untoldPower } from '../../ui/feedback/tips';
import { showReady } from '../../ui/kit';
import { openWindow } from '../../ui/neighbours';
import { guideOpenUI, openUI, openUITeam } from '../../ui/page/opening';
import type { PageName } from '../../ui/page/pageTable';
import { UIFramework } from '../../ui/page/UIFramework';
import { E_REDPOINT_TYPE, item_redpoint } from '../../ui/redpoint/item_redpoint';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { UIbase } from '../../ui/window/UIbase';
import { showDamageTick } from '../bossSummon/LootDropDamageTick';
import { DramaMgr } from '../drama/DramaMgr';
import { G_FunUnlockMgr } from '../FunUnlockMgr';
import { G_LootDropAdventureMgr } from '../field/LootDropAdventureMgr';
import { G_LootDropNpcMgr } from '../field/LootDropNpcMgr';
import { GuideData } from '../guide/GuideData';
import { item_funUnlockCtr } from '../item_funUnlockCtr';
import { Counter } from './Counter';
import { MainWidgets } from './MainWidgets';
import { challengeWaits, homeBadge } from './mainBadges';
import { Scene_main } from './Scene_main';

/** The number of coins is padded to this many characters, so that the sign behind it keeps its place. */
const coinWidth = 10;
/** Seconds from the beginning of a gain to the new number. */
const coinDelay = 0.165;

/** Seconds between two hops of a red point. */
const hopPause = 4;

/** After these something may wait in the home. */
const homeEvents = [
  COMMON_MSG.RES_CHANGE,
  HOME_MSG.TERRITORY,
  HOME_MSG.TERRITORY_AUTO,
  HOME_MSG.TERRITORY_RES,
  BRIGADE_MSG.TEAM_CHANGE,
  BRIGADE_MSG.UNLOCK_PARTNER,
  BRIGADE_MSG.ON_GIFT_REWARD,
  BRIGADE_MSG.PARTNET_LEVEL_UP,
  BRIGADE_MSG.ON_RECEIVE_EXTRA_REWARD,
];

/** The page that the player looks at most: what the role has, and the ways to all features. */
export class UI_Main extends UIbase {
  static {
    register(UI_Main, 'UI_Main');
  }

  static override Instance: UI_Main | undefined;

  /** Flying coins land here. */
  golds!: Label;
  private coins!: Counter;
  private crystals!: Counter;
  private power!: Counter;
  /** What the bosses' ladder holds for the player is being asked for, or was refused. */
  private askedForBosses = false;

  override InitUI(): void {
    this.golds = this.part('golds', Label);
    this.coins = new Counter(this.golds, coin => String(coin).padEnd(coinWidth));
    this.crystals = new Counter(this.part('diamond', Label));
    this.power = new Counter(this.part('powerNum', Label), powerText);
    this.part('goldsAdd').active = false;
    this.part('btn_spar_add').active = !App.instance.isAudit;
  }

  override _onLoad(): void {
    this.showRole();
    this.emit(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.ANVIL);
    this.stopAutoMode();
    this.listen();
    this.emit(SDK_REPORT_MSG.track_login, 3);
  }

  private listen(): void {
    // Also after a lost connection, which may have taken the notices of changes with it.
    this.on(COMMON_MSG.ROLE_DATA_STARTUP, this.showRole);
    this.on(EQUIP_MSG.START, this.showSuit);
    this.on(COMMON_MSG.MONEY_RESET, this.showCoins);
    this.on(COMMON_MSG.MONEY_CHANGE, this.gainCoins);
    this.on(COMMON_MSG.SPAR_CHANGE, this.showCrystals);
    this.on(COMMON_MSG.STONE_CHANGE, this.showStones);
    this.on(COMMON_MSG.ON_NICKNAME_CHANGE, this.showName);
    this.on(ROLE_MSG.POWER_RESET, this.showPower);
    this.on(ROLE_MSG.ANVIL_LEVEL, this.showAnvil);
    this.on(EQUIP_MSG.SUIT_CHANGE, this.showSuit);
    this.on(MAIL_MSG.MAIL_CHANGE, this.showMailRedPoint);
    this.on(BATTLE_MSG.BOSS_CHALLENGE_SWAP, this.showChallengeRedPoint);
    this.on(ARENA_MSG.ON_ARENA_CHANGE, this.onArenaChange);
    this.on(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_DAMAGE_COUNT_CHANGE, this.onHitCount);
    this.on(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_EXTRA_REWARDS, this.showChestRewards);
    // A monster may come with the hits of an earlier visit.
    this.on(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_ADVENTURE_ROUND_START, this.showStones);
    for (const event of homeEvents) this.on(event, this.showHomeRedPoint);
    this.on(COMMON_MSG.FUN_UNLOCK, () => {
      this.showSuit();
      this.showBadges();
    });
    this.on(COMMON_MSG.DATA_CHANGE, (kind: DATA_CHANGE) => {
      if (kind === DATA_CHANGE.ROLE_CHEST) {
        this.showStones();
        this.showAnvil();
      }
      this.showBadges();
    });
  }

  /** The widgets of the layout are loaded by now. */
  override start(): void {
    const head = this.part('item_role_head', item_role_head);
    void head.Show();
    head.CallBack = () => {
      // The settings would lie between the drama's figures and its dialogues.
      if (!openWindow('UI_Drama')?.node.active) void openUI('UI_Settings');
    };
    this.showBadges();
    ArenaData.Instance.sendArenaReq();
    G_FunUnlockMgr.checkCache();
    this.schedule(() => this.hopMostUrgent(), hopPause);
  }

  /** Each login opens the main screen, which may have outlived the last one. */
  override init(): void {
    this.node.get(DramaMgr)?.check();
  }

  /** Nothing covers the main screen any more. */
  override OnEnable(): void {
    G_FunUnlockMgr.check();
    PayData.Instance.checkMainConditonBag();
  }

  // What the role has

  private showRole(): void {
    this.showName();
    this.showCoins();
    this.showCrystals();
    this.showPower();
    this.showStones();
    this.showAnvil();
    this.showSuit();
  }

  private showName(): void {
    this.part('nickName', Label).text = UserData.Instance.userBase.nick_name ?? '';
  }

  private showCoins(): void {
    this.coins.show(RoleData.Instance.rolebase.coin);
  }

  private gainCoins(amount: number): void {
    this.part('coin', Clips).play();
    const gain = this.part('goldsAdd');
    gain.get(Label)!.text = `+${amount}`;
    gain.active = true;
    gain.get(Clips)!.play();
    this.scheduleOnce(() => this.showCoins(), coinDelay);
  }

  private showCrystals(): void {
    this.crystals.show(RoleData.Instance.rolebase.spar);
  }

  private showPower(): void {
    const power = RoleData.Instance.getPower() - untoldPower();
    this.power.show(power);
    void PayData.Instance.checkConditionBag(ConditionBagType.Type_Power, power);
  }

  private showStones(): void {
    this.part('canCut', Label).text = RoleData.Instance.stoneString;
    const breath = this.part('breath', Clips);
    const canHit = RoleData.Instance.stoneNum > 0;
    if (!canHit) breath.stop();
    else if (!breath.playing) breath.play();
    // Its tap also offers what lies on the ground.
    showReady(this.part('face'), canHit || EquipData.Instance.dropArea.length > 0, 0);
  }

  private showAnvil(): void {
    this.part('anvilLbl', Label).text = `${AnvilDta.Instance.lv}`;
  }

  private showSuit(): void {
    this.part('suitEffect').active = EquipData.Instance.usedSuitId !== 0;
    const waits = player.isFunUnlock(EUnlockId.suits) && EquipData.Instance.suitRedPoint();
    showRedPoint(this.part('root_suit'), waits && 'hint');
  }

  /** What the player has seen in a window of rewards counts once it flies into its counter: call the result then. */
  replayGain(itemId: number, gain: number): (() => void) | undefined {
    const counter = { [EItemId.coin]: this.coins, [EItemId.spar]: this.crystals }[itemId];
    return counter?.replay(gain);
  }

  /** Plays all changes of the fight power that have gathered as one. From now on each is shown at once. */
  showAddPower(): void {
    const role = RoleData.Instance;
    role.showPowerChange = true;
    const changes = role.addPowerTeam.splice(0);
    const first = changes[0];
    if (first) addPowerAni(first.before, changes.at(-1)!.after - first.before);
    this.showPower();
  }

  // Badges

  private showBadges(): void {
    this.showHomeRedPoint();
    this.showChallengeRedPoint();
    this.showMailRedPoint();
  }

  private showHomeRedPoint(): void {
    const button = this.part('homeBtn');
    showRedPoint(button, homeBadge(button.get(item_funUnlockCtr)!.unlockId));
  }

  private showChallengeRedPoint(): void {
    if (!player.isFunUnlock(EUnlockId.challenges)) return;
    showRedPoint(this.part('challengeBtn'), challengeWaits());
    if (this.askedForBosses || BattleData.Instance.bossChallengeInfo || !player.isFunUnlock(EUnlockId.bossChallenge))
      return;
    this.askedForBosses = true;
    void BattleData.Instance.reqBossChallengeInfo(() => this.valid && this.showChallengeRedPoint());
  }

  showMailRedPoint(): void {
    const waits = player.isFunUnlock(EUnlockId.mail) && MailData.Instance.judgeShowRedPoint();
    showRedPoint(this.part('mailBtn'), waits);
  }

  /** Of all that can be taken, the lowest hops: it stands closest to the fight. */
  private hopMostUrgent(): void {
    if (!UIFramework.instance.isUImain()) return;
    const heights = this.node
      .all(item_redpoint)
      .filter(({ node, type }) => type === E_REDPOINT_TYPE.POINT && node.activeInHierarchy)
      .map(({ node }): [Node | undefined, number] => [node.children[0], node.worldPosition.y]);
    const [lowest] = heights.sort((a, b) => a[1] - b[1])[0] ?? [];
    if (lowest) tween(lowest).to(0.18, { y: 6 }, 'quadOut').to(0.32, { y: 0 }, 'quadIn');
  }

  // The fight

  /** One blow, by a tap or, without an event, by the automatic mode. */
  attackStake(event?: unknown): void {
    if (event && openWindow('UI_Drama')?.node.active) return;
    const blow = this.part('Btn_Stake', Clips);
    if (event || !blow.playing) blow.play();
    Scene_main.Instance?.attackStake(event);
  }

  override update(): void {
    const { autoModeStart, autoClick } = EquipData.Instance;
    if (autoModeStart && autoClick) this.attackStake();
  }

  /** A hit has taken a stone (`change` is -1), or hits no longer count. */
  private onHitCount(change?: number): void {
    if (!this.node.activeInHierarchy) return;
    this.showStones();
    void PayData.Instance.checkConditionBag(ConditionBagType.Type_DayLabor);
    if (!change) return;
    // The layer lies above the panels, where it shares a draw call with what else flies.
    const layer = this.part('root_lootdrop_damage_ticks');
    const { x, y } = this.part('tick_origin').worldPosition;
    layer.setWorldPosition(x, y);
    void showDamageTick(layer, change);
  }

  /** What a chest held besides the equipment on the ground. */
  private showChestRewards(monsterId: number): void {
    const { m_drop, m_extraRewardList } = G_LootDropAdventureMgr;
    // The automatic mode goes on behind battles and windows, which its loot must not cover.
    const onTop = UIFramework.instance.isUImain();
    const show = (page: PageName, ...args: unknown[]) =>
      onTop ? void openUITeam(page, ...args) : this.emit(COMMON_MSG.AUTO_POP_WIN, page, ...args);
    if (m_drop.length) show('UI_GetItemBoss', m_drop);
    if (m_extraRewardList.length) show('UI_LootDropExtra', m_extraRewardList, monsterId);
  }

  /** The player may have asked to stop before tickets that drop are lost. */
  private onArenaChange(): void {
    this.showChallengeRedPoint();
    const arena = ArenaData.Instance;
    const full = arena.arenaNtf && arena.arenaNtf.challengeCount >= arena.challengeMaxNum;
    if (full && EquipData.Instance.autoMode.challenge) this.stopAutoMode();
  }

  startAutoMode(): void {
    this.setAutoMode(true);
    // The attack button ends the mode from now on.
    UIFramework.renew();
  }

  stopAutoMode(): void {
    Scene_main.Instance?.pickUpOver();
    this.setAutoMode(false);
  }

  private setAutoMode(on: boolean): void {
    EquipData.Instance.autoModeStart = on;
    this.part('effect').active = on;
  }

  /** Holds back the picking of dropped equipment; the automatic mode goes on. */
  pauseAutoMode(reason: EPAUSEREASON): void {
    Scene_main.Instance?.changeEquipPause(reason);
  }

  resumeAutoMode(reason: EPAUSEREASON): void {
    Scene_main.Instance?.changeEquipPause(reason, false);
  }

  // Widgets of other features

  /** Begins to look for the next online prize. */
  onlinePrize(): void {
    this.node.get(MainWidgets)!.onlinePrize();
  }

  onClickPet(): void {
    this.node.get(MainWidgets)!.letPetSpeak();
  }

  // Buttons

  B_autoMode(): void {
    if (!Scene_main.Instance?.dropNodes.length && !G_LootDropNpcMgr.bothStand) return;
    this.stopAutoMode();
    void guideOpenUI(GUIDE_KEY.mainAuto, 'UI_AutoMode');
  }

  B_showHomeList(): void {
    void guideOpenUI(GUIDE_KEY.mainHome, 'UI_Home_list');
  }

  B_challenge(): void {
    void guideOpenUI(GUIDE_KEY.mainChallenge, 'UI_LeaderList');
  }

  B_gotoFight(): void {
    this.openUnlocked(EUnlockId.chapters, 'UI_Chapter', GUIDE_KEY.mainVenture);
  }

  async _onBtnGuild(): Promise<void> {
    if (!G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.guild)) return;
    // The answer may take a while; further taps must not ask again.
    const button = this.part('nav_1', Button);
    if (!button.interactable) return;
    button.interactable = false;
    GuideData.Instance.setDelay(GUIDE_KEY.mainGuild);
    try {
      await G_GuildData.requestSelfGuildInfo();
    } finally {
      button.interactable = true;
    }
    const page = G_GuildData.__selfGuildId__ ? 'UI_Guild' : 'UI_GuildSearch';
    void guideOpenUI(GUIDE_KEY.mainGuild, page);
  }

  _onBtnPet(): void {
    this.openUnlocked(EUnlockId.pets, 'UI_Pet', GUIDE_KEY.mainPet);
  }

  B_mount(): void {
    this.openUnlocked(EUnlockId.mounts, 'UI_MountInfo', GUIDE_KEY.mainMount);
  }

  B_anvil(): void {
    void guideOpenUI(GUIDE_KEY.mainStakelv, 'UI_Anvil');
  }

  async B_cards(): Promise<void> {
    if (!G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.cards)) return;
    const window = await guideOpenUI(GUIDE_KEY.mainCard, 'UI_Card');
    window?.showCardsList();
  }

  B_fish(): void {
    this.openUnlocked(EUnlockId.fishing, 'UI_Fish', GUIDE_KEY.mainFish);
  }

  async B_goToMail(): Promise<void> {
    const mails = MailData.Instance;
    if (mails.isKnown || (await this.ask(() => mails.initMail(), { key: 'mail', reads: true }))) void openUI('UI_Mail');
  }

  B_spar(): void {
    if (!App.instance.isAudit) this.openUnlocked(EUnlockId.valuePacks, 'UI_ValuePack_Spar');
  }

  B_suit(): void {
    const page = EquipData.Instance.usedSuitId ? 'UI_Equipsuit_Desc' : 'UI_Equipsuit_Wear';
    void openUI(page);
  }

  private openUnlocked(id: EUnlockId, page: PageName, ...steps: GUIDE_KEY[]): void {
    if (G_FunUnlockMgr.checkUnlockAndTip(id)) void guideOpenUI(steps, page);
  }
}
