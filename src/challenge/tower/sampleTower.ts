import { enterSampleRole } from '../../adventure/main/sampleRole';
import { TimeMgr } from '../../core/TimeMgr';
import { serverproto } from '../../net/schema';
import { TowerData } from './TowerData';

const kind = (id: number) => ({ buffType: Math.floor(id / 10), buffQuality: id % 10 });

/** A record with held buffs and offers, both by `TowerBuffCfg` id. */
export function towerRecord(floor: number, held: readonly number[], offers: readonly number[]): serverproto.RoleTower {
  return new serverproto.RoleTower({
    curTowerLevel: floor,
    maxTowerLevel: floor - 1,
    buffList: held.map((buffCfgId, i) => ({ buffCfgId, buffLv: held.length - i, slotId: i + 1, ...kind(buffCfgId) })),
    selectBuff: {
      towerLevel: floor - (floor % 10),
      selectList: offers.map((cfgId, index) => ({ index, cfgId, ...kind(cfgId) })),
    },
    dayBuff: 11002,
    nextRefreshTime: TimeMgr.Instance.serverTime + 27_840_000,
  });
}

/** For pictures: a player halfway up the tower. */
export function enterSampleTower(floor: number, offers: readonly number[] = []): void {
  enterSampleRole(true);
  TowerData.Instance.roleTower = towerRecord(floor, [13, 194, 122], offers);
}
