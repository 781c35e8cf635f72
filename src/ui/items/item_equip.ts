import { TableHelper } from '../../core/TableHelper';
import type { EquipRecord, Row_EquipCfg } from '../../data/rows/items';
import { Button, Label, register, Sprite } from '../../engine';
import { openUI } from '../page/opening';
import { Effect_Enum, playSound } from '../sound/SoundMgr';
import { showChildren } from './cells';
import { equipLooks } from './equipLooks';
import { suitBadge } from './equipRows';
import { IconWidget } from './IconWidget';

const dim = '#989898';
const bright = '#FFFFFF';

/** The icon of a piece of equipment: quality, picture, level, stars and the badge of its suit. */
export class item_equip extends IconWidget {
  static {
    register(item_equip, 'item_equip');
  }

  /** Whether a tap opens the details. */
  tips = false;
  item: EquipRecord | undefined;
  config: Row_EquipCfg | undefined;

  /** Ends when the lights are there. The owner of an icon that begins without its content calls `showContent` later. */
  async init(
    record: EquipRecord,
    config?: Row_EquipCfg,
    tips = false,
    scale = 1,
    showName = false,
    showContent = true,
    showLevel = true,
    gray = false,
  ): Promise<void> {
    this.tips = tips;
    this.config = config;
    this.item = record;
    this.node.setScale(scale);
    this.node.get(Button)!.enabled = tips;
    if (showContent) void this.showContent();

    const tint = gray ? dim : bright;
    for (const name of ['bg', 'icon', 'border', 'suitIcon']) this.part(name, Sprite).color = tint;
    const level = this.part('level', Label);
    level.text = `${record.equipLevel}级`;
    level.node.active = showLevel;
    this.keepReadable(level.node);
    for (const star of showChildren(this.part('stars'), equipLooks.getQualityStar(record)))
      star.get(Sprite)!.color = tint;

    const badge = suitBadge(record.suitId);
    this.part('suitIcon').active = badge !== '';
    if (badge) void this.put('suitIcon', badge);

    const name = this.part('txt_name', Label);
    name.node.active = showName;
    if (showName) name.text = this.row?.config.Name ?? '';

    await this.showEffects(equipLooks.getEffect(record.quality));
  }

  /** Puts up the pictures. Ends when that of the piece is there. */
  async showContent(): Promise<void> {
    const { item } = this;
    if (!item || !this.valid) return;
    void this.put('bg', equipLooks.getBgUrl(item.quality));
    void this.put('border', equipLooks.getBorderUrl(item.quality));
    await this.put('icon', this.row?.config.Icon ?? '');
  }

  showTips(): void {
    if (!this.tips) return;
    playSound(Effect_Enum.click);
    void openUI('UI_Equip_Info', this.item);
  }

  private get row(): Row_EquipCfg | undefined {
    return this.config ?? TableHelper.getTableRow('EquipCfg', this.item?.configId);
  }
}
