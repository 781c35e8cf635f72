import { EGlobalId, EItemId, EUnlockId } from '../../../../src/core/Enums';
import { CARD_POOL, LINEUP, openSlots } from '../../../../src/mount_card/card/cardRules';
import { amounts } from '../../../features/items';
import type { Chore, Player } from '../Player';
import { Seconds } from '../pace';

async function summon(player: Player): Promise<void> {
  while (player.owned(EItemId.runeCard)) {
    const count = player.owned(EItemId.runeCard) >= 5 ? 5 : 1;
    await player.ask('ROLE_SUMMON_ACTION', { poolId: CARD_POOL, count }, Seconds.summon);
  }
  while (player.habits.videos && player.has.cards.freeSummon) {
    await player.ask('ROLE_SUMMON_ACTION', { poolId: CARD_POOL, count: 1, free: true }, player.videoSeconds);
  }
}

/** Summons with every slate, raises all cards and bonds, and gives breakthroughs to the best cards, which fight. */
export const cards: Chore = async player => {
  if (!player.isOpen(EUnlockId.cards)) return;
  if (player.isOpen(EUnlockId.cardBattles)) await summon(player);
  const { tables, has } = player;
  for (const { Id: cardId, CardPiece, Num, Quality } of tables.rows('CardCfg')) {
    for (;;) {
      const card = has.cards.cardData[cardId];
      const cost = card ? tables.find('CardLvCfg', { Quality, Level: card.level })!.Cost : Num;
      if (!cost || (has.cards.chipData.find(({ id }) => id === CardPiece)?.count ?? 0) < cost) break;
      await player.ask('CARD_LEVEL_UP', { cardId });
    }
  }
  for (const { ComboId: comboId, ComboLv, ComboCard } of tables.rows('CardComboCfg')) {
    if ((has.cards.comboData.find(({ id }) => id === comboId)?.level ?? 0) !== ComboLv - 1) continue;
    if (amounts(ComboCard).some(({ key, value }) => (has.cards.cardData[key]?.level ?? 0) < value)) continue;
    await player.ask('CARD_COMBO_UP', { comboId });
  }
  const quality = (id: number) => tables.row('CardCfg', id)!.Quality;
  const owned = Object.keys(has.cards.cardData).map(Number);
  const ranked = player.habits.careless ? owned : owned.sort((a, b) => quality(b) - quality(a));
  const lineup = ranked.slice(0, openSlots(tables.global(EGlobalId.cardSlotRoleLevels).split(';'), player.level));
  if (lineup.join() !== (has.cards.lineups[LINEUP]?.lineup ?? []).join()) {
    await player.ask('CARD_EDIT_LINEUP', { lineupId: LINEUP, data: { lineup } }, Seconds.compare);
  }
  for (const cardId of ranked) {
    const price = () =>
      tables.find('CardStageCfg', { CardID: cardId, StageLv: has.cards.cardData[cardId]!.stage })!.Cost;
    while (player.canPay(price())) await player.ask('CARD_STAGE_UP', { cardId }, Seconds.claim);
  }
};
