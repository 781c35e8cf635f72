import { App } from '../../core/App';
import { ELocalStorage } from '../../core/ELocalStorage';
import { COMMON_MSG, E_FundType, EPrivilege, EShopShowType, EUnlockId, FISH_MSG, PAY_MSG } from '../../core/Enums';
import { LocalStorage } from '../../core/LocalStorage';
import { TimeMgr } from '../../core/TimeMgr';
import { attrName, attrNumString } from '../../data/access/attributes';
import { player } from '../../data/player';
import { Clips, game, Label, register, Sprite, stopTweens, tween } from '../../engine';
import { baseAttributes } from '../../equip/power';
import { RoleData } from '../../hero/RoleData';
import { PayData } from '../../shop/pay/PayData';
import { showTips } from '../../ui/feedback/tips';
import { itemLooks } from '../../ui/items/itemLooks';
import { showReady } from '../../ui/kit';
import { openWindow } from '../../ui/neighbours';
import { openUI } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import type { Waiting } from '../../ui/redpoint/checks';
import { showCornerPoint, showRedPoint } from '../../ui/redpoint/showRedPoint';
import { UICloseType, UIType } from '../../ui/window/UIbase';
import { FishData } from '../FishData';
import { CastBroken } from '../FishLoop';
import { type FishInfo, fishRow } from '../FishRecord';
import { E_FISH_TYPE } from '../fishRules';
import { dayEnd } from '../gameDay';
import type { PondView } from '../views';
import { PondScene } from './PondScene';

/** Seconds that the weather banner stays, and that it takes to fold and the buttons to appear. */
const bannerTime = 1;
const foldTime = 0.2;
/** Milliseconds between two looks whether the player is back at the pond. */
const lookTime = 100;

/** The pond: casting, the levels, the weather, and the ways to all other fishing windows. */
export class UI_Fish extends PondScene implements PondView {
  static {
    register(UI_Fish, 'UI_Fish');
  }

  override UItype = UIType.PopWin;
  override UICloseType = UICloseType.destroy;

  override _onLoad(): void {
    this.node.addChild(this.part('weatherUI'));
    this.on(FISH_MSG.CHANGE, this.initInfo);
    for (const event of [
      COMMON_MSG.RES_CHANGE,
      COMMON_MSG.PRIVILEGE_CHANGE,
      PAY_MSG.ON_FUND_INFO_CHANGE,
      PAY_MSG.ON_PAY_SHOP_CHANGE,
    ])
      this.on(event, this.initRes);
    const buttons = {
      Btn_fish: this.B_fish,
      Btn_automatic: this.B_automatic,
      Btn_rod: this.B_rod,
      Btn_bait: this.B_bait,
      Btn_box: this.B_tank,
      Btn_weather: this.B_weather,
      Btn_order: this.B_order,
      Btn_illustrated: this.B_illustrated,
      Btn_fundFish: this.B_fund,
      Btn_tequan: this.B_tequan,
      Btn_shop: this.B_shop,
      Btn_attr: this.B_attr,
    };
    for (const [button, handler] of Object.entries(buttons)) this.bindTouchEnd(button, () => handler.call(this));
  }

  override init(): void {
    if (this.isClose) this.prepareBanner();
    this.initInfo();
    this.showAngler();
    this.idle();
    this.pondExp.init();
    this.showAutoMode();
    holdEquipment(true);
  }

  override _beforeOpen(): void {
    const data = FishData.Instance;
    data.pond = this;
    data.fishUIActive = true;
    this.setRodFish();
  }

  override _afterOpen(): void {
    const banner = this.part('weatherUI');
    if (!banner.active) {
      // A cast that has waited for the window ends in this frame.
      this.scheduleOnce(() => this.showFish());
      return;
    }
    tween(banner)
      .delay(bannerTime)
      .to(foldTime, { scaleY: 0 })
      .call(() => {
        banner.active = false;
        tween(this.part('root'))
          .to(foldTime, { opacity: 255 })
          .call(() => this.showFish());
      });
  }

  override OnDisable(): void {
    const data = FishData.Instance;
    if (data.pond === this) data.fishUIActive = false;
    holdEquipment(false);
  }

  override _onDestroy(): void {
    const data = FishData.Instance;
    if (data.view === this) this.OnDisable();
    if (data.pond === this) data.pond = undefined;
  }

  /** The catch hangs on the hook while the player is busy with a window over the pond, or has left. */
  async showGet(fish: FishInfo): Promise<void> {
    const data = FishData.Instance;
    while (data.view === this && UIFramework.getTop() !== this.page) await game.wait(lookTime);
    if (data.view === this) await this.offer(fish);
  }

  private offer(fish: FishInfo): Promise<void> {
    return new Promise((handled, reject) => {
      const broken = () => reject(new CastBroken());
      const type = fishRow(fish)?.config.Type;
      if (type === undefined) {
        void showTips('出错了~');
        broken();
        return;
      }
      const opening =
        type === E_FISH_TYPE.type_5
          ? openUI('UI_Fish_Get_Sundries', fish, handled, broken)
          : FishData.Instance.canInput(fish)
            ? openUI('UI_Fish_Get', fish, handled, broken)
            : openUI('UI_Fish_Compare', fish, 0, undefined, handled, broken);
      opening.then(popup => popup ?? broken(), reject);
    });
  }

  fishEffect(): void {
    this.part('effect_fishing', Clips).play();
  }

  showAutoMode(): void {
    this.part('effect_auto').active = FishData.Instance.autoModeStart;
  }

  /** Offers a catch that has been waiting, unless the loop is about to. */
  private showFish(): void {
    const data = FishData.Instance;
    if (data.view === this && data.pendingCatch && !data.autoModeStart) void data.getFish(false);
  }

  /** The first opening of a day begins with the weather. */
  private prepareBanner(): void {
    const { serverTime, serverTimeSec } = TimeMgr.Instance;
    const last = Number(LocalStorage.get(ELocalStorage.fish_weather)) || 0;
    const due = !last || dayEnd(last * 1000) !== dayEnd(serverTime);
    const [banner, root] = [this.part('weatherUI'), this.part('root')];
    stopTweens(banner);
    stopTweens(root);
    banner.active = due;
    banner.setScale(1);
    root.opacity = due ? 0 : 255;
    if (due) LocalStorage.set(ELocalStorage.fish_weather, serverTimeSec);
  }

  private initInfo(): void {
    const data = FishData.Instance;
    const { weather, rodRow } = data;
    this.part('pondLevel', Label).text = `渔场等级：${data.pondLevel}级`;
    this.part('rodLevel', Label).text = `${data.rodLevel}级`;
    this.part('tankLevel', Label).text = `${data.tankLevel}级`;
    if (rodRow) this.part('rodIcon', Sprite).path = data.getRodIconUrl(rodRow.config);
    if (weather) {
      this.part('weatherBg', Sprite).path = data.getWeatherBg(weather);
      for (const place of ['weather', 'banner']) {
        this.part(`${place}Icon`, Sprite).path = data.getWeatherIcon(weather);
        this.part(`${place}Title`, Label).text = `今日天气：${weather.Name}`;
        this.part(`${place}Desc`, Label).text = weather.Desc;
      }
    }
    const bait = data.baitItemInfo(data.baitConfigInfo?.ItemId ?? 0);
    this.part('baitBg', Sprite).path = data.getBaitBgUrl(bait?.Quality ?? 0);
    this.part('baitBorder', Sprite).path = itemLooks.getBorderUrl(bait?.Quality ?? 1);
    this.part('baitIcon', Sprite).path = bait?.Icon ?? '';
    // The catch may have been handled by a request whose reply was lost.
    if (!data.pendingCatch) this.clearRodFish();
    const totals = data.getTotalAttr();
    baseAttributes.forEach(({ flat }, i) => {
      this.part(`title_${i}`, Label).text = attrName(flat);
      this.part(`num_${i}`, Label).text =
        `+${attrNumString(totals.find(({ key }) => key === flat) ?? { key: flat, val: 0 })}`;
    });
    this.initRes();
  }

  private initRes(): void {
    const data = FishData.Instance;
    const pay = PayData.Instance;
    this.part('baitNum', Label).text = String(data.curBaitNum);
    showReady(this.part('Btn_fish'), data.canFish, 0);
    const fundShown = player.isFunUnlock(EUnlockId.fishingFund) && !pay.isFundReceiveAllReward(E_FundType.fund_fish);
    this.part('Btn_fundFish').active = fundShown;
    this.part('Btn_tequan').active = this.part('Btn_automatic').active = !App.instance.isAudit;
    const tackle: Record<string, Waiting> = {
      Btn_rod: data.canRaiseRod && 'hint',
      Btn_bait: data.haveBait && data.curBaitNum <= 0 && 'hint',
      Btn_box: data.canRaiseTank && 'hint',
      Btn_automatic: data.privilegeReward,
    };
    for (const [button, on] of Object.entries(tackle)) showCornerPoint(this.part(button), on);
    showRedPoint(this.part('Btn_order'), data.haveFinishOrder);
    showRedPoint(this.part('Btn_tequan'), data.privilegeReward);
    showRedPoint(this.part('Btn_fundFish'), fundShown && pay.isFundReceiveReward(E_FundType.fund_fish));
  }

  private B_fish(): void {
    void FishData.Instance.getFish();
  }

  private B_rod(): void {
    void openUI('UI_Fish_Rod');
  }

  private B_bait(): void {
    void openUI('UI_Fish_Bait');
  }

  private B_tank(): void {
    void openUI('UI_Fish_Box');
  }

  private B_weather(): void {
    void openUI('UI_Fish_Weather');
  }

  private B_order(): void {
    void openUI('UI_Fish_Order');
  }

  private B_illustrated(): void {
    void openUI('UI_Fish_Illustrated');
  }

  private B_fund(): void {
    void openUI('UI_Fund', E_FundType.fund_fish);
  }

  private B_tequan(): void {
    void openUI('UI_ValuePack_Fish');
  }

  private B_shop(): void {
    void openUI('UI_ExchangeShop', EShopShowType.FISH);
  }

  private B_attr(): void {
    void openUI('UI_AttributePackage', FishData.Instance.getTotalAttr());
  }

  private B_automatic(): void {
    if (player.isFunUnlock(EUnlockId.automaticFishing) || RoleData.Instance.getPrivilegeVal(EPrivilege.fasterFishing)) {
      FishData.Instance.stopAutoMode();
      void openUI('UI_Fish_AutoMode');
      return;
    }
    void showTips('txt_fish_poptips02');
    if (player.isFunUnlock(EUnlockId.fishingPacks)) this.B_tequan();
  }
}

/** While the pond is open, the field offers no equipment to wear. */
function holdEquipment(on: boolean): void {
  const field = openWindow('Scene_main');
  if (field) field.fishPause = on;
}
