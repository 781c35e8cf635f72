import { BattleMode, EBattleMode } from '../../battle/BattleMode';
import { item_war_card } from '../../battle/ui/item_war_card';
import { showChance } from '../../battle/ui/showChance';
import { powerText } from '../../core/common/numbers';
import { DATA_CHANGE, E_FundType, EUnlockId, GUIDE_KEY, PAY_MSG, SMALL_PREFEB } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { player } from '../../data/player';
import type { Row_LevelCfg } from '../../data/rows/heroes';
import { Label, ProgressBar, RichText, register, Skeleton, Sprite } from '../../engine';
import { serverproto } from '../../net/schema';
import { PayData } from '../../shop/pay/PayData';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { showTips } from '../../ui/feedback/tips';
import { fillNodeFromPool } from '../../ui/items/fillNodeFromPool';
import { openUI, openUINoTeam } from '../../ui/page/opening';
import { GetCurCharpterLvHeroBuff, GetHeroBuffDes } from '../../ui/playerRules';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { showSkillTags } from '../../ui/widgets/SkillTag';
import { PopWindow } from '../../ui/window/PopWindow';
import { GuideData } from '../guide/GuideData';
import { AdventureCtrl } from './AdventureCtrl';
import { AdventureData } from './AdventureData';

/** Levels of a group; the last one has its boss. */
const MaxStepLv = 5;
/** Heights of the marker over a step and over the boss's head. */
const arrowHeight = 37.3;
const bossArrowHeight = 52;
/** The function under which the funds open. */
const fundFunction = EUnlockId.levelFund;

/** The level to fight next: its opponent, its place in the group of five, its rewards and the next chapter reward. */
export class UI_Chapter extends PopWindow {
  static {
    register(UI_Chapter, 'UI_Chapter');
  }

  get lbTitle(): Label {
    return this.part('lbTitle', Label);
  }

  override _onLoad(): void {
    this.onChangeOf(DATA_CHANGE.ADVENTURE, () => {
      // A won level shows when its battle is over. One whose report was lost shows when the connection is back.
      if (BattleMode.manager) this.RefreshTopReward();
      else if (this.node.activeInHierarchy) this.OnEnable();
    });
    this.on(PAY_MSG.ON_PAY_SHOP_CHANGE, this.showFund);
    this.on(PAY_MSG.ON_FUND_INFO_CHANGE, this.showFund);
  }

  /** Also when a battle or a window above it has closed. */
  override OnEnable(): void {
    const { currentCfg: level, currentNpcCfg: npc, completed } = AdventureData.Instance;
    const { Id, LevelName, UIBg, FS, label, LevelReward, Pet, HeroBuffId } = level.config;
    this.lbTitle.text = AdventureData.Instance.getChapterNameById(Id);
    this.part('lbChapterName', Label).text = LevelName;
    this.part('battleBg', Sprite).path = `BattleBG/${UIBg}`;
    this.part('lbNpcName', Label).text = npc?.name ?? '';
    this.part('lbPower', Label).text = powerText(FS);
    this.part('btnBattle').active = !completed;
    showChance(this.part('btnBattle'), EBattleMode.PVE);
    this.part('txt_completed').active = completed;
    this.part('npcNode').setScale(npc?.UIScale || 1);
    void this.showFigure('npcNode', npc?.spinePath);
    const pet = Pet ? TableHelper.getConfig('PetCfg', Number(Pet.split(':')[0])) : undefined;
    void this.showFigure('pet_anim', pet && TableHelper.getConfig('NpcCfg', pet.PetImg)?.spinePath);
    showSkillTags(this.part('tagNode'), label);
    void this.showCards(level);
    void this.part('rewards', RewardIcons).show(LevelReward);
    const buff = GetHeroBuffDes(HeroBuffId) ?? '';
    this.part('buffroot').active = buff !== '';
    this.part('buffdes', RichText).text = buff;
    this.showFund();
    this.showSteps(level);
    this.RefreshTopReward();
    if (!completed) void BattleMode.prepare(EBattleMode.PVE);
  }

  private async showFigure(name: string, path: string | undefined): Promise<void> {
    const skeleton = this.part(name, Skeleton);
    skeleton.node.active = Boolean(path);
    try {
      if (path && (await BundleMgr.loadSpine(path, skeleton))) skeleton.play('idle', true);
    } catch (error) {
      logger.warn(`The figure ${path} cannot be shown`, error);
    }
  }

  private async showCards({ cards }: Row_LevelCfg): Promise<void> {
    const row = this.part('enemyCards');
    if (!(await fillNodeFromPool(SMALL_PREFEB.item_war_card, row, cards.length))) return;
    cards.forEach(({ key, val: stage }, i) => {
      const card = TableHelper.getTableRow('CardCfg', key);
      if (card) row.children[i]?.get(item_war_card)?.init(card, { x: -200, y: 40 }, stage);
    });
  }

  private showFund(): void {
    const pay = PayData.Instance;
    const fund = E_FundType.fund_adventure;
    const button = this.part('adventure');
    button.active = player.isFunUnlock(fundFunction) && pay.isFundUnlock(fund) && !pay.isFundReceiveAllReward(fund);
    showRedPoint(button, pay.isFundReceiveReward(fund));
  }

  /** From 1 to 5. */
  private get step(): number {
    return ((AdventureData.Instance.currentCfg.config.Order - 1) % MaxStepLv) + 1;
  }

  private showSteps({ config: level }: Row_LevelCfg): void {
    const { step } = this;
    this.part('ProgressBar', ProgressBar).progress = (step - 1) / (MaxStepLv - 1);
    for (let mark = 1; mark < MaxStepLv; mark++) this.part(`idx${mark}_enable`).active = step >= mark;
    this.part('SelectorRoot').x = this.part(`Idx_${step}`).x;
    this.part('SelectArrow').y = step === MaxStepLv ? bossArrowHeight : arrowHeight;
    this.part('txt_Level', Label).text = `${level.Chapter}-${level.Order}`;
    // Where the table ends within a group, the level's own opponent stands in.
    const last = TableHelper.getConfig('LevelCfg', level.Id + MaxStepLv - step) ?? level;
    const boss = TableHelper.getConfig('NpcCfg', last.NpcID);
    if (!boss?.Head) logger.error('找NpcCfg不到头像！！', boss?.name);
    this.part('sp_headImg', Sprite).path = `Heads/${boss?.Head || 'head_110001'}`;
  }

  private RefreshTopReward(): void {
    const { hasUntakeReward: claimable, rewardLevels } = AdventureData.Instance;
    const shown = rewardLevels[0]?.config;
    this.part('RewardRoot').active = shown !== undefined;
    if (!shown) return;
    // While the reward can be claimed, the whole box takes the tap; else its icons tell what they are.
    for (const name of ['reward_enable', 'AniNode', 'BgReward']) this.part(name).active = claimable;
    const got = AdventureData.Instance.chapterRewards.includes(shown.Id);
    const condition = this.part('disTitles', Label);
    condition.node.active = !claimable;
    condition.text = i18nLanguage(got ? 'txt_got' : 'txt_adventure_level_reward', { 0: shown.Chapter, 1: shown.Order });
    void this.part('TopRewardList', RewardIcons).show(shown.ChapReward, { got });
  }

  // Buttons

  battle(): void {
    GuideData.Instance.doGuide(GUIDE_KEY.ventureChallenge);
    if (!AdventureData.Instance.completed) void BattleMode.Enter(EBattleMode.PVE);
  }

  OnClickReward(): void {
    const { hasUntakeReward, rewardLevels } = AdventureData.Instance;
    if (!hasUntakeReward) return;
    void this.ask(async () => {
      const { itemList } = await AdventureCtrl.instance.sendGetChapterReward(rewardLevels[0]!.config.Id);
      void openUINoTeam('UI_GetItem', itemList);
    });
  }

  onClickIdx(_touch: unknown, index: string): void {
    playSound(Effect_Enum.click);
    const ahead = Number(index) - this.step;
    if (ahead) void showTips(ahead > 0 ? 'txt_adventure_level_prompt' : '关卡已通关');
  }

  chapterReward(): void {
    void openUI('UI_ChapterAward');
  }

  tip(): void {
    void openUI('UI_Attribute', AdventureData.Instance.currentNpcPackCfg);
  }

  onClick_btn_adventure(): void {
    void openUI('UI_Fund', E_FundType.fund_adventure);
  }

  onClick_btn_rank(): void {
    void openUI('UI_Rank', serverproto.RankType.Risk_Battle);
  }

  onClick_btn_hero(): void {
    void openUI('UI_RoleSelect', GetCurCharpterLvHeroBuff());
  }

  onClick_btn_buff(): void {
    const buff = GetCurCharpterLvHeroBuff();
    if (buff > 0) void openUI('UI_RoleBuffDetails', buff);
  }

  changeMount(): void {
    void openUI('UI_MountSelect');
  }
}
