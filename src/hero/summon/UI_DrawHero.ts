import { GuideData } from '../../adventure/guide/GuideData';
import { strToKv } from '../../core/cellText';
import { COMMON_MSG, EGlobalId, EItemId, EShopShowType, ESkipKey, GUIDE_KEY, HERO_MSG } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { i18nLanguage } from '../../core/language';
import { trackRequest } from '../../core/pendingRequests';
import { TableHelper } from '../../core/TableHelper';
import {
  Clips,
  Label,
  type Prefab,
  ProgressBar,
  RichText,
  register,
  Skeleton,
  stopTweens,
  Toggle,
  tween,
} from '../../engine';
import { UserData } from '../../login/UserData';
import type { serverproto } from '../../net/schema';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { resTips } from '../../ui/items/icons';
import { SuperPageView } from '../../ui/lists/SuperPageView';
import { openUI } from '../../ui/page/opening';
import { showCornerPoint } from '../../ui/redpoint/showRedPoint';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { showDraws } from '../../ui/widgets/DrawButtons';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import type { UIbase } from '../../ui/window/UIbase';
import { fetchFigures } from '../figure';
import { HeroData } from '../heroes/HeroData';
import { RoleData } from '../RoleData';
import { drawnHero, offerTickets } from './draws';
import { item_drawHero } from './item_drawHero';
import { item_heroBox } from './item_heroBox';

/** The animation can be skipped after this many draws. */
const drawsToSkip = 10;
/** Cards on each side of the middle one that have their pictures. */
const loadedSides = 4;
const cannon = 'Others/herodraw_cann';

const heroes = HeroData.Instance;

/** The tavern: spends tickets on heroes, and shows how near the two guarantees are. */
export class UI_DrawHero extends MiddleWindow {
  static {
    register(UI_DrawHero, 'UI_DrawHero');
  }

  /** The layout of a carousel card. */
  itemHero!: Prefab;
  itemList: item_drawHero[] = [];
  jumpAnimationTag = false;
  isLoad = false;
  /** Summons that were paid for and whose result is not on the screen yet. */
  private pending = 0;
  /** Tickets of requests that are not answered yet. */
  private asked = 0;
  /** Each press sends a request of its own; the results are shown one after the other. */
  private lastShow = Promise.resolve();

  get isBanClose(): boolean {
    return this.pending > 0;
  }

  override InitUI(): void {
    this.bindTouchEnd('btn_ticket', this.add_ticket);
    this.bindTouchEnd('btn_shop', () => openUI('UI_ExchangeShop', EShopShowType.DRAW_HERO));
    this.bindTouchEnd('btn_details', () => openUI('UI_DrawHeroDetails'));
    this.bindTouchEnd('btn_box', () => openUI('UI_ExtraReward'));
    this.part('toggle', Toggle).turned = on => this.jumpAnimation(on);
    this.on(HERO_MSG.SUMMON_CHANGE, this.onSummonChange);
    this.on(COMMON_MSG.RES_CHANGE, this.onSummonChange);
    this.on(COMMON_MSG.PAGEVIEW_TOUCH_END, this.clock);
  }

  override init(): void {
    if (this.isLoad) return;
    this.isLoad = true;
    this.onSummonChange();
    this.initPage();
    resTips(this.part('icon_own'), EItemId.heroDrawTicket);
    this.jumpAnimationTag = UserData.Instance.isHaveSkipAnim(ESkipKey.heroDraw);
    this.part('toggle', Toggle).setSilently(this.jumpAnimationTag);
  }

  override OnEnable(): void {
    this.part('center').opacity = 255;
    this.part('center', SuperPageView).showSideChild();
    this.clock();
  }

  override OnDisable(): void {
    stopTweens(this.node);
  }

  override close(): void {
    if (!this.isBanClose) super.close();
  }

  // Counters

  private onSummonChange(): void {
    this.showTicket();
    this.cardInfo();
  }

  private showTicket(): void {
    const tickets = RoleData.Instance.heroTicket;
    this.part('lb_hero_ticket', Label).text = String(tickets);
    showDraws(this, EItemId.heroDrawTicket, tickets);
  }

  private cardInfo(): void {
    const { pool, roleSummonhero } = heroes;
    if (!pool) return;
    const { baseCount = 0, exCount = 0 } = roleSummonhero ?? {};
    this.part('progressLbl', Label).text = `${baseCount}/${pool.Total}`;
    this.part('ProgressBar', ProgressBar).progress = Math.min(1, baseCount / pool.Total);
    const sureAt = strToKv(pool.Guaranteed)[0]?.key ?? 0;
    this.part('rich_tips', RichText).text = i18nLanguage('txt_guaranteed', { 0: exCount, 1: sureAt });
    showCornerPoint(this.part('btn_box'), heroes.isHaveExtraReward());
    this.part('hero_box', item_heroBox).setFull(heroes.isHaveExtraReward());
  }

  // Summoning

  call_1(): void {
    GuideData.Instance.doGuide(GUIDE_KEY.pubSinglesummon);
    void this.call(1);
  }

  call_5(): void {
    void this.call(5);
  }

  private async call(count: number): Promise<void> {
    if (RoleData.Instance.heroTicket < count) {
      offerTickets();
      GameMgr.Instance.showPropsGetWays(EItemId.heroDrawTicket, count);
      return;
    }
    // The tickets are going into the summons under way.
    if (RoleData.Instance.heroTicket < this.asked + count) return;
    this.pending++;
    this.asked += count;
    let reply: serverproto.SCRoleSummonActionAck;
    try {
      reply = await heroes.summon(count);
    } catch (reason) {
      logger.warn('The summon failed', reason);
      this.pending--;
      if (this.valid) void showTips('出错了');
      return;
    } finally {
      this.asked -= count;
    }
    // While the shot is fired, whatever the cards will show is fetched.
    const figures = reply.reward.flatMap(({ key }) => drawnHero(key)?.NPCID ?? []);
    fetchFigures(figures).catch(error => logger.warn('The drawn heroes were not fetched ahead', error));
    this.lastShow = this.lastShow
      .then(() => this.showGetReward(reply))
      .catch(error => logger.error('The result of a summon cannot be shown', error));
  }

  /** Ends when the player has closed the result. */
  private async showGetReward({ reward, exReward }: serverproto.SCRoleSummonActionAck): Promise<void> {
    let result: UIbase | null = null;
    const hasClosed = () => !this.valid || this.isClose;
    try {
      if (!hasClosed()) {
        this.showTicket();
        this.part('center').opacity = 0;
        const best = Math.max(3, ...reward.map(({ key }) => drawnHero(key)?.Quality ?? 0));
        if (!this.jumpAnimationTag) await trackRequest(this.playDrawAnim(best));
      }
      // What was paid for is shown even when the window has closed meanwhile.
      if (hasClosed()) return GameMgr.Instance.showBought([...reward, ...exReward]);
      result = await openUI('UI_DrawHeroResult', reward, exReward);
    } finally {
      this.pending--;
      if (!result && this.valid) this.part('anim_node').active = false;
    }
    if (result) await new Promise(closed => (result.CallBack = closed));
    if (!this.valid) return;
    this.part('anim_node').active = false;
    this.OnEnable();
  }

  /** The better the best hero, the longer and the more colourful the shot. */
  private async playDrawAnim(quality: number): Promise<void> {
    const shot = this.part('cannon');
    const skeleton = this.part('herodraw_cann', Skeleton);
    const grade = Math.min(quality, 5) - 2;
    this.part('anim_node').active = shot.active = true;
    const loaded = await BundleMgr.loadSpine(cannon, skeleton).catch(error => logger.warn('No draw animation', error));
    if (loaded && this.valid) {
      for (const [i, light] of this.part('lights').children.entries()) light.active = i === grade - 1;
      this.part('lights').children[grade - 1]!.get(Clips)!.play();
      playSound(Effect_Enum.transfer);
      await skeleton.playOnce(`herodraw_0${grade}`);
    }
    // The night sky stays behind the result.
    if (this.valid) shot.active = false;
  }

  private jumpAnimation(on: boolean): void {
    const missing = drawsToSkip - (heroes.roleSummonhero?.totalCount ?? 0);
    if (missing > 0) {
      this.part('toggle', Toggle).setSilently(false);
      void showTips('txt_herosummon_poptips02', { 0: missing });
      return;
    }
    this.jumpAnimationTag = on;
    void UserData.Instance.saveSkipAnim(ESkipKey.heroDraw, on);
  }

  add_ticket(): void {
    GameMgr.Instance.showPropsGetWays(EItemId.heroDrawTicket, 1);
  }

  // The carousel

  private initPage(): void {
    const content = this.part('center').child('content')!;
    const ids = String(TableHelper.getGlobalValue(EGlobalId.heroShowcase)).split(';').map(Number);
    this.itemList = ids
      .filter(id => id > 0)
      .sort((a, b) => b - a)
      .map(id => {
        const card = content.addChild(this.itemHero.create()).get(item_drawHero)!;
        card.setHeroId(id);
        return card;
      });
    this.part('center', SuperPageView).init_data({
      content,
      deltaX: 220,
      scrollSpeed: 300,
      centerScale: 1,
      minScale: 0.8,
      circlePage: this.itemList.length >= 2,
      sideNum: 6,
      cb: index => this.onScrollToIndex(index),
    });
  }

  private onScrollToIndex(index: number): void {
    const near = this.part('center', SuperPageView).calculateIdxList(index, this.itemList.length, loadedSides);
    for (const place of near) this.itemList[place]!.load();
  }

  /** Begins the wait for the carousel's next step anew. */
  private clock(): void {
    stopTweens(this.node);
    const seconds = Number(TableHelper.getGlobalValue(EGlobalId.heroShowcaseSeconds)) || 10;
    tween(this.node).forever(step =>
      step.delay(seconds).call(() => this.part('center', SuperPageView).scrollToRight()),
    );
  }
}
