import { BRIGADE_MSG, COMMON_MSG, EQUIP_MSG, EUnlockId, GUIDE_KEY, HOME_MSG } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { player } from '../../data/player';
import { register } from '../../engine';
import { EquipData } from '../../equip/EquipData';
import { RoleData } from '../../hero/RoleData';
import { UserData } from '../../login/UserData';
import { PartnerData } from '../../partner_talent/partner/PartnerData';
import { TerritoryData } from '../../territory/TerritoryData';
import { guideOpenUI, openUI } from '../../ui/page/opening';
import type { E_REDPOINT } from '../../ui/redpoint/E_REDPOINT';
import { E_REDPOINT_TYPE } from '../../ui/redpoint/item_redpoint';
import { RedPointMgr } from '../../ui/redpoint/RedPointMgr';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_FunUnlockMgr } from '../FunUnlockMgr';
import { GuideData } from '../guide/GuideData';
import { showEntry } from './HubEntry';

const changes = [
  COMMON_MSG.FUN_UNLOCK,
  COMMON_MSG.RES_CHANGE,
  COMMON_MSG.DATA_CHANGE,
  HOME_MSG.TERRITORY,
  HOME_MSG.TERRITORY_AUTO,
  BRIGADE_MSG.TEAM_CHANGE,
  BRIGADE_MSG.UNLOCK_PARTNER,
  BRIGADE_MSG.ON_GIFT_REWARD,
  BRIGADE_MSG.PARTNET_LEVEL_UP,
  BRIGADE_MSG.ON_RECEIVE_EXTRA_REWARD,
  EQUIP_MSG.SUIT_CHANGE,
];

const waits = (key: E_REDPOINT) => RedPointMgr.Instance.redPointData(key);

/** The ways to what the role owns. The hub closes behind whatever it opens. */
export class UI_Home_list extends PopWindow {
  static {
    register(UI_Home_list, 'UI_Home_list');
  }

  override _onLoad(): void {
    for (const change of changes) this.on(change, this.refresh);
  }

  override init(): void {
    this.refresh();
    if (player.isFunUnlock(EUnlockId.territory)) void this.fetchTerritory();
  }

  private async fetchTerritory(): Promise<void> {
    try {
      await TerritoryData.Instance.getInfo(UserData.Instance.id ?? '');
      if (this.valid) this.refresh();
    } catch (error) {
      logger.warn('The territory did not answer', error);
    }
  }

  private refresh(): void {
    const { idlePeonNum: idleWorkers, homeInfo } = TerritoryData.Instance;
    showEntry(this.part('btn_bag'), { open: true, badge: waits('BAG') });
    showEntry(this.part('Territory'), {
      open: player.isFunUnlock(EUnlockId.territory),
      counter: homeInfo.homeBase ? `闲置苦工:${idleWorkers}` : undefined,
      badge: idleWorkers > 0 ? E_REDPOINT_TYPE.PEON : waits('TERRITORY'),
    });
    showEntry(this.part('btn_teampartner'), {
      open: player.isFunUnlock(EUnlockId.partners),
      counter: `盛宴次数:${PartnerData.Instance.rolePartner?.feastCount ?? 0}`,
      badge: waits('TEAMPARTNER'),
    });
    showEntry(this.part('btn_drawHero'), {
      open: player.isFunUnlock(EUnlockId.heroSummon),
      counter: `招募券：${RoleData.Instance.heroTicket}`,
      badge: waits('DRAWHERO'),
    });
    showEntry(this.part('btn_suit'), {
      open: player.isFunUnlock(EUnlockId.suits),
      badge: EquipData.Instance.suitRedPoint() && 'hint',
    });
  }

  // Entries

  bag(): void {
    void this.giveWay(openUI('UI_Bag'));
  }

  async territory(): Promise<void> {
    if (!G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.territory)) return;
    // The territory goes on with the guide once it has built its carts.
    GuideData.Instance.setDelay(GUIDE_KEY.homeTerritory);
    const data = TerritoryData.Instance;
    if (!data.homeInfo.homeBase && !(await this.ask(() => data.getInfo(UserData.Instance.id ?? ''), { reads: true })))
      return;
    void this.giveWay(openUI('UI_Territory'));
  }

  brigade(): void {
    if (!G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.partners)) return;
    void this.giveWay(guideOpenUI([GUIDE_KEY.homeBrigade, GUIDE_KEY.partnerGift], 'UI_BrigadeMain'));
  }

  draw_hero(): void {
    if (!G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.heroSummon)) return;
    void this.giveWay(guideOpenUI(GUIDE_KEY.homePub, 'UI_DrawHero'));
  }

  B_suit(): void {
    if (!G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.suits)) return;
    void this.giveWay(openUI('UI_Equipsuit_Wear'));
  }
}
