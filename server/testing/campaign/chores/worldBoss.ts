import { E_FUNC_RESULT_TYPE } from '../../../../src/battle/sim';
import { EUnlockId } from '../../../../src/core/Enums';
import { fight } from '../battles';
import type { Chore } from '../Player';

/** Fights all the day's battles. */
export const worldBoss: Chore = async player => {
  if (!player.isOpen(EUnlockId.worldBoss) || !player.isDue('world boss')) return;
  const { battleCount, battleTotal } = (await player.ask('W_BOSS_INFO')).roleWBoss!;
  for (let fought = battleCount; fought < battleTotal; fought++) {
    const { battleId, wBoss } = await player.ask('W_BOSS_START_BATTLE');
    const { NpcId, AttributePack } = player.tables.row('WBossCfg', wBoss!.bossId)!;
    const target = { npcId: NpcId, attributes: AttributePack };
    const { rounds, context } = fight(player, 'world boss', target, { record: true, targetNeverFalls: true }).record!;
    const damage = rounds
      .flatMap(({ actions }) => actions.flatMap(({ results }) => results))
      .filter(({ type, target }) => type === E_FUNC_RESULT_TYPE.HURT && target === context.targetActor.instanceId)
      .reduce((sum, { value = 0 }) => sum - Math.min(value, 0), 0);
    await player.ask('W_BOSS_BATTLE_RESULT', { battleId, damage }, 0);
  }
};
