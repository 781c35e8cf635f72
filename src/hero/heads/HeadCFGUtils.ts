import { logger } from '../../core/Logger';
import { TableHelper } from '../../core/TableHelper';
import type { CellsOf, RowOf } from '../../core/tables';

/** The table of heads. */
export class HeadCFGUtils {
  static getCFGHeads(): ReadonlyMap<number | string, RowOf<'HeadCfg'>> {
    return TableHelper.getTable('HeadCfg')?.table ?? new Map();
  }

  static getCFGHeadById(id: number): CellsOf<'HeadCfg'> | undefined {
    return TableHelper.getTableRow('HeadCfg', id)?.config;
  }

  /** The head that everybody has: the first one that needs no unlocking. */
  static getCFGDefaultUseId(): number | undefined {
    return [...HeadCFGUtils.getCFGHeads().values()].find(({ config }) => !config.Unlock)?.config.Id;
  }

  static getCFGHeadCount(): number {
    return HeadCFGUtils.getCFGHeads().size;
  }

  /** The picture of a head; that of the default head where there is none. */
  static getCFGIconPath(id: number | undefined): string | undefined {
    const icon = id && HeadCFGUtils.getCFGHeadById(id)?.Icon;
    if (icon) return icon;
    logger.error(`[HeaDCFGUtils] getCFGIconPath error - id: ${id} config is not exist`);
    return HeadCFGUtils.getCFGHeadById(HeadCFGUtils.getCFGDefaultUseId() ?? 0)?.Icon || undefined;
  }
}

/** The table of head frames. */
export class HeadFrameFGUtils {
  static getCFGHeadFrames(): ReadonlyMap<number | string, RowOf<'HeadFrameCfg'>> {
    return TableHelper.getTable('HeadFrameCfg')?.table ?? new Map();
  }

  static getCFGHeadFrameById(id: number): CellsOf<'HeadFrameCfg'> | undefined {
    return TableHelper.getTableRow('HeadFrameCfg', id)?.config;
  }

  /** The frame that everybody has. */
  static getCFGDefaultUseId(): number | undefined {
    return [...HeadFrameFGUtils.getCFGHeadFrames().values()].find(({ config }) => !config.Unlock)?.config.Id;
  }

  static getCFGHeadFrameCount(): number {
    return HeadFrameFGUtils.getCFGHeadFrames().size;
  }
}
