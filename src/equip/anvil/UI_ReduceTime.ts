import { ANVIL_ACC_TYPE, COMMON_MSG, EGlobalId, EItemId, SHARE_MSG } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { Label, register } from '../../engine';
import { ShareRegister } from '../../guild_social/share/ShareRegister';
import { RoleData } from '../../hero/RoleData';
import { showErrorTip } from '../../ui/feedback/failure';
import { GameMgr } from '../../ui/GameMgr';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { AnvilDta } from './AnvilDta';

/** Crystals for one reduction. */
const price = () => Number(TableHelper.getGlobalValue(EGlobalId.anvilHalfHourPriceInSpar));

/** Shortens the anvil's upgrade for crystals or for a video. */
export class UI_ReduceTime extends MiddleWindow {
  static {
    register(UI_ReduceTime, 'UI_ReduceTime');
  }

  override _onLoad(): void {
    this.bindTouchEnd('reduce', this.buy);
    this.on(COMMON_MSG.SPAR_CHANGE, this.init);
    this.on(SHARE_MSG.DATA_CHANGE, this.init);
    this.on(COMMON_MSG.ANVIL_LEVEL_UP, () => this.isClose || this.close());
    this.on(SHARE_MSG.ON_SHARE, (funcId: number, _behavior: number, success: boolean) => {
      if (funcId === AnvilDta.Instance.reduceFuncId && success) void this.reduce(ANVIL_ACC_TYPE.TYPE_AD, 0);
    });
  }

  override init(): this {
    const { spar } = RoleData.Instance.rolebase;
    const number = this.part('lb_num', Label);
    number.text = `${spar}/${price()}`;
    number.color = spar >= price() ? '#00A95F' : '#ff0000';
    const free = ShareRegister.getFuncFreeTime(AnvilDta.Instance.reduceFuncId);
    this.part('lb_left', Label).text = i18nLanguage('txt_chestlv_num', { 0: free });
    return this;
  }

  private buy(): void {
    if (GameMgr.Instance.checkItemEnough(EItemId.spar, price(), true))
      void this.reduce(ANVIL_ACC_TYPE.TYPE_SPAR, price());
  }

  private async reduce(style: ANVIL_ACC_TYPE, count: number): Promise<void> {
    const refused = (code: number) => {
      logger.log('减少时间失败,err:', code);
      showErrorTip(code);
    };
    if (await this.ask(() => AnvilDta.Instance.acclerateAnvil(style, count), { refused })) this.close();
  }
}
