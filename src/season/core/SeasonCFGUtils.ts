import { TableHelper } from '../../core/TableHelper';
import { CFGUtils } from '../../data/access/CFGUtils';

/** The table of seasons. */
export class SeasonCFGUtils {
  static getCFGBySeasonId(seasonId: number | undefined) {
    return seasonId ? TableHelper.getConfig('SeasonCfg', seasonId) : undefined;
  }

  static getCFGActivityTitle(seasonId: number | undefined): string {
    return SeasonCFGUtils.getCFGBySeasonId(seasonId)?.Name ?? '';
  }

  static getCFGActivityBanner(seasonId: number | undefined): string | undefined {
    return SeasonCFGUtils.getCFGBySeasonId(seasonId)?.Banner;
  }

  static getCFGActivityBannerPreview(seasonId: number | undefined): string | undefined {
    return SeasonCFGUtils.getCFGBySeasonId(seasonId)?.Preview;
  }

  /** The pictures of the season's pages, by the number of their slot. */
  static getCFGActivityBGImage(seasonId: number | undefined): { Id: number; image: string }[] {
    return CFGUtils.pareList(SeasonCFGUtils.getCFGBySeasonId(seasonId)?.BGImage ?? '', { Id: 0, image: '' });
  }
}

/** The gift packs of the seasons. */
export class SeasonGiftCFGUtils {
  static getCFGByActivityId(seasonId: number) {
    return TableHelper.getTableRows('SeasonPetGiftCfg', seasonId, 'SeasonId').map(({ config }) => config);
  }

  static getCFGById(goodsId: number) {
    return TableHelper.getConfig('SeasonPetGiftCfg', goodsId);
  }

  /** `type` is a `PayGoodsQuota`. */
  static getCFGBuyLimit(goodsId: number): { type: number; num: number } {
    const none = { type: 0, num: 0 };
    return CFGUtils.parseObject(SeasonGiftCFGUtils.getCFGById(goodsId)?.Limit ?? '', none) ?? none;
  }
}

/** The tiers of rank rewards. */
export class SeasonPetRankCFGUtils {
  static getCFGBySeasonId(seasonId: number) {
    return TableHelper.getTableRows('SeasonPetRankCfg', seasonId, 'SeasonId').map(({ config }) => config);
  }

  static getCFGById(id: number) {
    return TableHelper.getConfig('SeasonPetRankCfg', id);
  }

  static getCFGRank(id: number): { start: number; end: number } {
    const none = { start: 0, end: 0 };
    return CFGUtils.parseObject(SeasonPetRankCFGUtils.getCFGById(id)?.Rank ?? '', none) ?? none;
  }
}

/** The task groups. */
export class SeasonPetTaskCFGUtils {
  static getCFGBySeasonId(seasonId: number) {
    return TableHelper.getTableRows('SeasonPetTaskCfg', seasonId, 'SeasonId').map(({ config }) => config);
  }

  static getCFGById(id: number) {
    return TableHelper.getConfig('SeasonPetTaskCfg', id);
  }

  static getCFGTaskList(id: number): number[] {
    return CFGUtils.pareList(SeasonPetTaskCFGUtils.getCFGById(id)?.TaskList ?? '', 0);
  }
}
