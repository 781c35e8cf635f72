import { towerOpponent } from '../../../../src/battle/sim';
import { BuffChoice, slotsOn, sweepTarget } from '../../../../src/challenge/tower/towerRules';
import { EUnlockId } from '../../../../src/core/Enums';
import { serverproto } from '../../../../src/net/schema';
import { battleTables, buffOf, dares, fight } from '../battles';
import type { Chore, Player } from '../Player';
import { Seconds } from '../pace';
import { best } from '../power';

type Run = serverproto.RoleTower;

/** Seconds of one climb, after which other things have their turn, and until the next climb. */
const CLIMB = 480;
const PAUSE = 1500;

async function chooseBuff(player: Player, { selectBuff, buffList, curTowerLevel }: Run): Promise<Run> {
  const hasSlot = buffList.length < slotsOn(player.tables.row('TowerCfg', curTowerLevel));
  const fitting = selectBuff!.selectList.filter(
    ({ cfgId }) => hasSlot || buffList.some(one => one.buffCfgId === cfgId),
  );
  const offer = best(fitting, ({ buffQuality }) => buffQuality);
  const opType = offer ? BuffChoice.take : BuffChoice.giveUp;
  const choice = { opType, buffIndex: offer?.index, towerLevel: selectBuff!.towerLevel };
  return (await player.ask('CLIMBING_TOWER_BUFF_SELECT', choice, Seconds.compare)).roleTower!;
}

async function winsFloor(player: Player, { curTowerLevel: towerLevel, buffList, dayBuff }: Run): Promise<boolean> {
  await player.ask('CLIMBING_TOWER_BEGIN', { towerLevel });
  const packs = buffList.map(({ buffCfgId, buffLv }): [number, number] => [
    player.tables.row('TowerBuffCfg', buffCfgId)!.BuffAttributePack,
    buffLv,
  ]);
  const target = towerOpponent(battleTables(player), towerLevel);
  return fight(player, `floor ${towerLevel}`, target, { buff: buffOf(player, dayBuff, packs) }).win;
}

/** One climb a day from where the sweep ends, and more of them while the main task asks for a floor. */
export const tower: Chore = async player => {
  if (!player.isOpen(EUnlockId.tower)) return;
  const isAsked = player.isAsked(serverproto.TaskEvent.Tower_Level_Id) || player.habits.tireless;
  if (!player.isDue('tower', isAsked ? PAUSE : undefined)) return;
  const until = player.played + CLIMB;
  let run = (await player.ask('CLIMBING_TOWER_INFO')).tower!;
  if (sweepTarget(run.curTowerLevel, run.maxTowerLevel)) {
    run = (await player.ask('CLIMBING_TOWER_SWAP', {}, Seconds.claim)).roleTower!;
  }
  while (player.played < until && dares(player, `floor ${run.curTowerLevel}`)) {
    const floor = player.tables.row('TowerCfg', run.curTowerLevel);
    if (!floor) return;
    if (run.selectBuff?.selectList.length) run = await chooseBuff(player, run);
    else if (!floor.EnemyID || (await winsFloor(player, run))) {
      run = (await player.ask('CLIMBING_TOWER_END', { towerLevel: floor.Id }, floor.EnemyID ? 0 : Seconds.claim))
        .roleTower!;
    }
    player.diary.floors = run.maxTowerLevel;
  }
};
