import { COMMON_MSG } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { TableHelper } from '../../core/TableHelper';
import { escapeText, game, RichText, register, stopTweens, tween } from '../../engine';
import type { serverproto } from '../../net/schema';
import { UIbase } from '../../ui/window/UIbase';
import { G_MarqueeMgr } from './MarqueeMgr';

const USUAL_SPEED = 100;

/** The text of a notice, its passes and the seconds between them. A row of the table overrides the notice's own. */
function playOf({ typ, name, noticeColor, noticeCount, noticeInterval }: serverproto.GMNoticeInfo) {
  if (!typ) return { text: noticeColor, passes: noticeCount, pause: noticeInterval };
  const { Text = '', PlayTime = 0, Time = 0 } = TableHelper.getConfig('MarqueeCfg', typ) ?? {};
  return { text: Text.replace('{Name}', () => escapeText(name)), passes: PlayTime, pause: Time };
}

/** The marquee: scrolls the lines that `MarqueeMgr` hands out across the main screen, and reports the end of each. */
export class item_notice extends UIbase {
  static {
    register(item_notice, 'item_notice');
  }

  override InitUI(): void {
    this.on(COMMON_MSG.NOTICE_CHANGE, this.play);
  }

  override start(): void {
    G_MarqueeMgr.resume();
  }

  private async play(notice: serverproto.GMNoticeInfo): Promise<void> {
    logger.log('[item_notice]', notice.typ);
    const { text, passes, pause } = playOf(notice);
    this.part('richText', RichText).text = text;
    for (let pass = 0; text && pass < Math.max(1, passes); pass++) {
      if (!(await this.scroll(pass ? pause : 0, notice.noticeSpeed || USUAL_SPEED))) return;
    }
    G_MarqueeMgr.end();
  }

  /** False when it was cut short, by the end of the main screen or by another line. */
  private scroll(pause: number, speed: number): Promise<boolean> {
    const { width } = game.visibleSize;
    const [band, layout] = [this.part('band'), this.part('layout')];
    const show = (shown: boolean) => () => {
      band.opacity = shown ? 255 : 0;
    };
    stopTweens(layout);
    band.width = width;
    layout.x = width / 2;
    return tween(layout)
      .delay(pause)
      .call(show(true))
      .to(width / speed, { x: -width / 2 - this.part('richText').width })
      .call(show(false)).done;
  }
}
