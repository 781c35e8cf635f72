import { TableHelper } from '../../core/TableHelper';
import type { Row_CardCfg } from '../../data/rows/cards';

/** The pieces that the player has of a card, and how many activate or raise it: 0 at its last level. */
export function pieceProgress({ config, pb, pb2 }: Row_CardCfg): { pieces: number; cost: number } {
  const level = pb2 && TableHelper.getTableRow('CardLvCfg', [config.Quality, pb2.level], ['Quality', 'Level']);
  return { pieces: pb?.count ?? 0, cost: pb2 ? (level?.config.Cost ?? 0) : config.Num };
}
