import { Common_Quality_Frame_Color, DefaultRes, ItemUseType } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { isEquipId } from '../../data/access/equipId';
import type { Row_ItemCfg } from '../../data/rows/items';
import { Button, Label, register, Sprite } from '../../engine';
import { openUI } from '../page/opening';
import { Effect_Enum, playSound } from '../sound/SoundMgr';
import { equipLooks } from './equipLooks';
import { type IconEffects, IconWidget } from './IconWidget';
import { itemLooks } from './itemLooks';

/** What the icon can show: an item, alone or as a stack of the bag, or a row of another table with the same cells. */
export interface IconRow {
  config: { Id: number | string; Icon?: string; Quality?: number; Name?: string };
  num?: number | undefined;
  useType?: ItemUseType;
}

/** The icon of an item: quality, picture, count and marks. A tap opens the item's details. */
export class item_tools extends IconWidget {
  static {
    register(item_tools, 'item_tools');
  }

  /** What is shown now. */
  item: IconRow | undefined;
  tips = false;
  private clicked: ((args: unknown[]) => void) | undefined;
  private clickArgs: unknown[] = [];

  /**
   * Shows an item: a row, or else `configId` with `num`. With `tips` the icon can be tapped. `quality` replaces that of
   * the row. The owner of an icon that begins without its content calls `showContent` later.
   */
  init(
    row?: IconRow,
    configId = 1,
    num = 1,
    tips = false,
    scale = 1,
    showNum = true,
    gray = false,
    showContent = true,
    showName = false,
    got = false,
    showEffect = true,
    quality = 0,
  ): void {
    const item = row ?? rowOf(configId, num);
    this.item = item;
    this.tips = tips;
    this.ClearClickCb();
    this.setGeted(got);
    this.setEffectLight(false);
    this.node.setScale(scale);
    this.node.get(Button)!.enabled = tips;
    this.part('piece').active = item.useType === ItemUseType.piece;

    const count = this.part('num', Label);
    count.node.active = showNum;
    count.text = String(item.num || num || 0);
    this.keepReadable(count.node);
    for (const name of ['bg', 'icon']) this.part(name, Sprite).grey = gray;

    const { effect1, effect2 } = showEffect ? this.effects(quality) : none;
    this.lights.effect1.keep(effect1);
    this.lights.effect2.keep(effect2);
    if (showContent) void this.showContent(undefined, undefined, undefined, showEffect, quality);

    const name = this.part('txt_name', Label);
    name.text = item.config.Name ?? '';
    name.color = Common_Quality_Frame_Color[item.config.Quality ?? 1] ?? Common_Quality_Frame_Color[1]!;
    this.enableName(showName);
  }

  /** Puts up pictures and lights; each may be replaced by another. Ends when the background is there. */
  async showContent(
    effects?: IconEffects,
    background?: string,
    border?: string,
    showQuality = true,
    quality = 0,
  ): Promise<void> {
    const { item } = this;
    if (!item || !this.valid) return;
    const rank = quality || item.config.Quality || 1;
    void this.put('icon', item.config.Icon || DefaultRes.item_none, DefaultRes.item_none);
    void this.put('border', border ?? itemLooks.getBorderUrl(rank));
    if (!showQuality) return;
    const looks = isEquipId(Number(item.config.Id)) ? equipLooks : itemLooks;
    await this.put('bg', background ?? looks.getBgUrl(rank));
    // Shown for something else meanwhile, or back in its pool.
    if (!this.valid || this.item !== item) return;
    await this.showEffects(effects ?? looks.getEffect(rank));
  }

  /** The tap. False when the icon has nothing to do. */
  showTips(): boolean {
    if (this.clicked) {
      this.clicked(this.clickArgs);
      return true;
    }
    if (!this.tips) return false;
    playSound(Effect_Enum.click);
    void openUI('UI_Bag_Tips', this.item as Row_ItemCfg);
    return true;
  }

  /** From now on a tap calls this with the list of the further arguments. `init` forgets it. */
  SetClickCb(clicked: (args: unknown[]) => void, ...args: unknown[]): void {
    this.clicked = clicked;
    this.clickArgs = args;
  }

  ClearClickCb(): void {
    this.clicked = undefined;
    this.clickArgs = [];
  }

  /** The light around a reward that can be claimed. */
  setEffectLight(shown: boolean): void {
    this.part('effect_light').active = shown;
  }

  enableName(shown: boolean): void {
    this.part('txt_name').active = shown;
  }

  override reset(): void {
    super.reset();
    this.item = undefined;
    this.part('piece').active = false;
    this.part('num').active = false;
  }

  private effects(quality: number): IconEffects {
    const { Id, Quality = 1 } = this.item!.config;
    return (isEquipId(Number(Id)) ? equipLooks : itemLooks).getEffect(quality || Quality);
  }
}

const none: IconEffects = { effect1: '', effect2: '' };

/** A row for an item with a count. One that no table has shows as unknown. */
function rowOf(configId: number, num: number): IconRow {
  const row = TableHelper.createTableRow('ItemCfg', configId);
  if (!row) return { config: { Id: configId }, num };
  row.bind({ id: 0, configId, num });
  return row;
}
