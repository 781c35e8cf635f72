import { EItemId, EUnlockId } from '../../../../src/core/Enums';
import { SUMMON_ROW, TALENT_POOL, TALENT_TYPES } from '../../../../src/partner_talent/talent/talentRules';
import { amounts } from '../../../features/items';
import type { Chore, Player } from '../Player';
import { Seconds } from '../pace';
import { best } from '../power';

async function draw(player: Player): Promise<void> {
  const price = amounts(player.tables.row('SummonCfg', SUMMON_ROW)!.Cost)[0]!.value;
  while (player.owned(EItemId.starInk) >= price) {
    const count = player.owned(EItemId.starInk) >= 10 * price ? 10 : 1;
    await player.ask('ROLE_SUMMON_ACTION', { poolId: TALENT_POOL, count }, Seconds.summon);
  }
  while (player.habits.videos && player.records.roleTalent.freeCount) {
    await player.ask('ROLE_SUMMON_ACTION', { poolId: TALENT_POOL, count: 1, free: true }, player.videoSeconds);
  }
}

/** Draws with all ink, raises books and combos, fills empty glyph slots, and fights with the rarest books. */
export const talents: Chore = async player => {
  if (!player.isOpen(EUnlockId.talents)) return;
  await draw(player);
  const { tables } = player;
  const state = () => player.records.roleTalent;
  const typeOf = (bookId: number) => tables.row('TalentCfg', bookId)!.Type;
  const ids = Object.keys(state().talentBookList).map(Number);
  for (const talentBookId of ids) {
    const book = () => state().talentBookList[talentBookId]!;
    const row = () => tables.find('TalentLvCfg', { TalentId: talentBookId, Level: book().bookLevel })!;
    while (row().Cost && book().pieces >= row().Cost) await player.ask('TALENT_BOOK_UPGRADE', { talentBookId });
    for (let slotId = 1; slotId <= row().SlotNum; slotId++) {
      if (book().bookSlot[slotId]) continue;
      const loose = Object.keys(state().glyphsList).map(id => tables.row('GlyphsCfg', Number(id))!);
      const glyph = best(
        loose.filter(({ Type }) => Type === typeOf(talentBookId)),
        ({ Level }) => Level,
      );
      if (glyph) await player.ask('TALENT_BOOK_USE_GLYPH', { talentBookId, slotId, glyphsId: glyph.Id }, Seconds.claim);
    }
  }
  for (const { ComboId: comboId, ComboLv, ComboTalent } of tables.rows('TalentComboCfg')) {
    if ((state().comboLevel[comboId] ?? 0) !== ComboLv - 1) continue;
    if (amounts(ComboTalent).some(({ key, value }) => (state().talentBookList[key]?.bookLevel ?? 0) < value)) continue;
    await player.ask(ComboLv > 1 ? 'TALENT_BOOK_COMBO_UPGRADE' : 'TALENT_BOOK_COMBO_UNLOCK', { comboId });
  }
  for (const type of TALENT_TYPES) {
    const talentBookId = player.choose(
      ids.filter(id => typeOf(id) === type),
      id => tables.row('ItemCfg', id)!.Quality,
    );
    if (talentBookId && talentBookId !== state().battleTalent[type]) {
      await player.ask('TALENT_BOOK_ON_BATTLE', { talentBookId });
    }
  }
};
