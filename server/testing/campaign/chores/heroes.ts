import { EItemId, EUnlockId } from '../../../../src/core/Enums';
import type { serverproto } from '../../../../src/net/schema';
import type { Chore, Player } from '../Player';
import { Seconds } from '../pace';
import { best } from '../power';

const POOL = 2;

async function recruit(player: Player): Promise<void> {
  while (player.owned(EItemId.heroDrawTicket)) {
    const count = player.owned(EItemId.heroDrawTicket) >= 5 ? 5 : 1;
    await player.ask('ROLE_SUMMON_ACTION', { poolId: POOL, count }, Seconds.summon);
  }
  const { Total } = player.tables.find('SummonCfg', { PoolId: POOL })!;
  if (player.records.roleSummonhero.baseCount >= Total) await player.ask('ROLE_SUMMON_REWARD', {}, Seconds.summon);
}

/** Recruits with every ticket, breaks through, levels the lowest hero first, and fights with the best. */
export const heroes: Chore = async player => {
  if (!player.isOpen(EUnlockId.heroes)) return;
  if (player.isOpen(EUnlockId.heroSummon)) await recruit(player);
  const { tables } = player;
  const state = () => player.records.roleHero;
  const quality = ({ configId }: serverproto.HeroData) => tables.row('HeroCfg', configId)!.Quality;
  const stageOf = ({ configId, stage }: serverproto.HeroData) =>
    tables.find('HeroStageCfg', { HeroId: configId, StageLv: stage })!;
  for (const { Id: configId, CardPiece } of tables.rows('HeroCfg')) {
    const hero = () => state().heroData[configId];
    if (!hero() && player.canPay(CardPiece)) await player.ask('HERO_LEVEL_UP', { configId }, Seconds.claim);
    while (hero() && player.canPay(stageOf(hero()!).Cost))
      await player.ask('HERO_STAGE_UP', { configId }, Seconds.claim);
  }
  for (;;) {
    const growing = Object.values(state().heroData).filter(hero => hero.level < stageOf(hero).MaxLv);
    const hero = best(growing, ({ level }) => -level);
    if (!hero || !player.canPay(tables.find('HeroLvCfg', { Quality: quality(hero), Level: hero.level })?.Cost)) break;
    await player.ask('HERO_LEVEL_UP', { configId: hero.configId });
  }
  const { configId } = player.choose(Object.values(state().heroData), hero => 3 * quality(hero) + hero.stage)!;
  if (configId !== state().battleHero) await player.ask('HERO_BATTLE', { configId, opt: true });
  const reward = tables.row('HeroPointRewardCfg', (state().drawReward.at(-1) ?? 0) + 1);
  if (reward && state().point >= reward.PointNum) {
    await player.ask('HERO_POINT_REWARD', { configId: reward.Id }, Seconds.claim);
  }
};
