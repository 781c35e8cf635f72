import { EGlobalId } from '../../core/Enums';
import { WXHelper } from '../../core/WXHelper';
import { game, host, register } from '../../engine';
import { serverproto } from '../../net/schema';
import { WelfarePopup } from './WelfarePopup';

/** The game's community on the platform. Only a button of the platform itself can open it. */
export class UI_GameHub extends WelfarePopup {
  static {
    register(UI_GameHub, 'UI_GameHub');
  }

  protected readonly kind = serverproto.WelfareType.WelfareTypeGameCircle;
  protected readonly reward = EGlobalId.gameCircleReward;
  /** It lies outside the scene, and would stay over every other screen. */
  private clubButton: { show(): void; hide(): void; destroy(): void } | undefined;

  /** Only now is the go button in its final place. */
  override onfadeFinished(): void {
    if (this.clubButton || this.isClose || !WXHelper.checkWxVersion('2.0.3', true)) return;
    const go = this.part('btn_go');
    const { x, y, width, height } = go.worldRect();
    const ratio = host().safeArea().screen.width / game.visibleSize.width;
    this.clubButton = host().miniGame?.createGameClubButton?.({
      x: x * ratio,
      y: (game.visibleSize.height - y - height) * ratio,
      width: width * ratio,
      height: height * ratio,
    });
    this.clubButton?.show();
  }

  override OnEnable(): void {
    this.clubButton?.show();
  }

  override OnDisable(): void {
    this.clubButton?.hide();
  }

  override _onDestroy(): void {
    this.clubButton?.destroy();
  }
}
