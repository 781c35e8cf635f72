import { register, Sprite } from '../../../engine';
import { UIbase } from '../../../ui/window/UIbase';
import { GuildCFGUtils } from '../GuildCFGUtils';

/** Side of the widget at scale 1. */
export const flagSide = 230;

export interface FlagEntry {
  /** A `GuildFlagCfg` id, such as a guild's `banner`. */
  configId?: number;
  isChoosed?: boolean;
  showFrame?: boolean;
  isUsing?: boolean;
  enableClick?: boolean;
  /** Without it the widget keeps the scale of its layout. */
  scale?: number;
}

/** A guild's flag. With `enableClick`, a tap hands its entry to `CallBack`. */
export class GuildFlagItem extends UIbase {
  static {
    register(GuildFlagItem, 'GuildFlagItem');
  }

  private entry: FlagEntry = {};

  override InitUI(): void {
    this.bindTouchEnd('btn_click', () => this.CallBack(this.entry));
  }

  override async Show(entry: FlagEntry): Promise<void> {
    this.UpdateContent(entry);
  }

  UpdateContent(entry: FlagEntry): void {
    this.entry = entry;
    const icon = GuildCFGUtils.getCFGGuildFlag(entry.configId || 1)?.GuildFlagIcon;
    this.part('sp_flag', Sprite).path = icon ? `UIMainWin/UI_Guild/${icon}` : '';
    this.part('sp_frame').active = Boolean(entry.showFrame);
    this.part('sp_choosed').active = Boolean(entry.isChoosed);
    this.part('root_using').active = Boolean(entry.isUsing);
    this.part('btn_click').active = Boolean(entry.enableClick);
    if (entry.scale === undefined) return;
    this.part('root_scaled').setScale(entry.scale);
    this.node.setSize(flagSide * entry.scale, flagSide * entry.scale);
  }
}
