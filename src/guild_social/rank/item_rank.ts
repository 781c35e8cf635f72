import { AdventureData } from '../../adventure/chapter/AdventureData';
import { register } from '../../engine';
import { serverproto } from '../../net/schema';
import { RankCell, type RankEntry } from './rankCells';

/** The adventure's score is a level, which is named on two lines. */
export function scoreText(score: RankEntry['score'], type: serverproto.RankType | undefined): string {
  if (type !== serverproto.RankType.Risk_Battle) return String(score ?? 0);
  return AdventureData.Instance.getChapterNameById(Number(score), true);
}

/** A row of the rank window. */
export class item_rank extends RankCell {
  static {
    register(item_rank, 'item_rank');
  }

  override UpdateContent(entry: RankEntry & { type?: serverproto.RankType }): void {
    super.UpdateContent({ ...entry, score: scoreText(entry.score, entry.type) });
  }
}
