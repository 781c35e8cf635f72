import { strToKv } from '../../core/cellText';
import { EItemType } from '../../core/Enums';
import type { Cells } from '../store/cells';
import { getTableRow } from '../store/lookups';
import { CFGUtils } from './CFGUtils';

/** Small accessors that several features share. */

export class LanguageCFGUtils {
  static getCFG(key: string): string | undefined {
    return getTableRow('LanguageCfg', key, 'Key')?.config.Des;
  }
}

export class ErrorCodeCFGUtils {
  /** Keys are "ErrorCode_" and the code. */
  static getCFG(key: string): string | undefined {
    return getTableRow('ErrorCodeCfg', key, 'Key')?.config.Des;
  }
}

export class RoleLvCFGUtils {
  /** The levels of the equipment that drops at a role level, with their weights. */
  static getCFGEquipLvById(level: number): { weight: number; level: number }[] {
    return strToKv(getTableRow('RoleLvCfg', level)?.config.EquipLv).map(({ key, val }) => ({
      weight: key,
      level: val,
    }));
  }
}

export class EmojiCFGUtils {
  static getCFGById(id: number): Cells<'EmojiCfg'> | undefined {
    return getTableRow('EmojiCfg', id)?.config;
  }
}

export interface ItemCount {
  Id: number;
  num: number;
}

export class DropCFGUtils {
  static getCFGById(id: number): Cells<'DropCfg'> | undefined {
    return getTableRow('DropCfg', id)?.config;
  }

  /** The items that a draw may give, each with its least count. */
  static getCFGDrop(id: number): ItemCount[] {
    return getTableRow('DropCfg', id)?.drop.map(({ key, val }) => ({ Id: key, num: val })) ?? [];
  }
}

export class ItemCFGUtils {
  static getCFGById(id: number): Cells<'ItemCfg'> | undefined {
    return getTableRow('ItemCfg', id)?.config;
  }

  /** What a gift holds; nothing for other items. */
  static getCFGRewardsById(id: number): ItemCount[] | undefined {
    const item = ItemCFGUtils.getCFGById(id);
    if (item?.ResType === EItemType.random_bag) return DropCFGUtils.getCFGDrop(item.DropId);
    if (item?.ResType === EItemType.choose_bag) return CFGUtils.pareList(item.ComposeItem, { Id: 0, num: 0 });
    return undefined;
  }
}
