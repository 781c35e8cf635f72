import { supplyBattle } from '../../battle/battleSources';
import { ELocalStorage } from '../../core/ELocalStorage';
import { BASE_ATTR, COMMON_MSG, DATA_CHANGE } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { LocalStorage } from '../../core/LocalStorage';
import { logger } from '../../core/Logger';
import { supplyNeighbour } from '../../core/neighbour';
import { TableHelper } from '../../core/TableHelper';
import { openWindow } from '../../ui/neighbours';
import { TowerData } from './TowerData';
import { BuffChoice } from './towerRules';

/** Raised with the new value when automatic fighting goes on or off. */
export const AUTO_FIGHT_CHANGE = 'AutoFightChange';
export const PREFERENCES = 5;

interface Decision {
  op: BuffChoice;
  index: number;
  slot?: number;
}

/** An offered or a held buff, with how much the player wants it. */
interface TowerBuff<Data> {
  data: Data;
  priority: number;
  quality: number;
}

const compare = (a: TowerBuff<unknown>, b: TowerBuff<unknown>) => a.priority - b.priority || a.quality - b.quality;

/** The automatic climb, and the choice of buffs by the player's stored preferences. */
export class AutoTowerMgr {
  /** The attributes that can be preferred; preference k means entry k − 1. */
  static readonly ulItem: readonly BASE_ATTR[] = [
    BASE_ATTR.atk,
    BASE_ATTR.baseMaxHp,
    BASE_ATTR.baseDef,
    BASE_ATTR.baseAgi,
    BASE_ATTR.stunRate,
    BASE_ATTR.critRate,
    BASE_ATTR.comboRate,
    BASE_ATTR.avoidRate,
    BASE_ATTR.counterRate,
    BASE_ATTR.vampRate,
    BASE_ATTR.reStunRate,
    BASE_ATTR.reCritRate,
    BASE_ATTR.reComboRate,
    BASE_ATTR.reAvoidRate,
    BASE_ATTR.reCounterRate,
    BASE_ATTR.reVampRate,
    BASE_ATTR.damAddRate,
    BASE_ATTR.damReRate,
    BASE_ATTR.critDamAddRate,
    BASE_ATTR.critDamReRate,
    BASE_ATTR.healAddRate,
    BASE_ATTR.healReRate,
    BASE_ATTR.partnerAddRate,
    BASE_ATTR.partnerReRate,
  ];

  static autoBufSelect = false;
  /** The preferences, most wanted first; 0 is "any". */
  static curSettings: readonly number[] = [];
  private static fighting = false;
  private static choosing = false;

  /** Boxes open, rewards close and floors begin without a touch. */
  static get autoFight(): boolean {
    return AutoTowerMgr.fighting;
  }

  static set autoFight(on: boolean) {
    if (on === AutoTowerMgr.fighting) return;
    AutoTowerMgr.fighting = on;
    EventMgr.Instance.GameEvent.Dispatch(AUTO_FIGHT_CHANGE, on);
  }

  /** At each login, once the role is known. */
  static init(): void {
    const { GameEvent } = EventMgr.Instance;
    GameEvent.Register(COMMON_MSG.CLEAR_DATA, AutoTowerMgr.clear, AutoTowerMgr);
    GameEvent.Register(COMMON_MSG.DATA_CHANGE, AutoTowerMgr.onDataChange, AutoTowerMgr);
    AutoTowerMgr.load();
    void AutoTowerMgr.onSelectBuffs();
  }

  /** While the climb runs, what begins the next fight. */
  static nextClimb(): (() => void) | undefined {
    return AutoTowerMgr.autoFight && openWindow('UI_Tower') ? continueClimb : undefined;
  }

  /** Nothing may be chosen for the next player by this one's settings. */
  static clear(): void {
    AutoTowerMgr.autoFight = AutoTowerMgr.autoBufSelect = false;
    AutoTowerMgr.curSettings = [];
  }

  private static onDataChange(kind: DATA_CHANGE): void {
    if (kind === DATA_CHANGE.TOWER_ROLE) void AutoTowerMgr.onSelectBuffs();
  }

  static load(): void {
    const fields = String(LocalStorage.get(ELocalStorage.tower_auto_setting) ?? '').split(',');
    AutoTowerMgr.curSettings = Array.from({ length: PREFERENCES }, (_, i) => Number(fields[i]) || 0);
    AutoTowerMgr.autoBufSelect = fields[PREFERENCES] === '1';
  }

  /** Stores the preferences together with `autoBufSelect`. */
  static save(settings: readonly number[]): void {
    AutoTowerMgr.curSettings = [...settings];
    LocalStorage.set(ELocalStorage.tower_auto_setting, [...settings, Number(AutoTowerMgr.autoBufSelect)].join(','));
  }

  /** Makes the open choice if that is switched on. The record in the reply brings the next one about. */
  static async onSelectBuffs(): Promise<void> {
    const tower = TowerData.Instance;
    if (!AutoTowerMgr.autoBufSelect || AutoTowerMgr.choosing || tower.floor >= tower.maxLv) return;
    const decision = AutoTowerMgr.decide();
    if (!decision) return;
    AutoTowerMgr.choosing = true;
    await tower
      .towerBuffSelect(decision.op, decision.index, decision.slot)
      .catch(error => logger.warn('A buff of the tower was not chosen', error));
    AutoTowerMgr.choosing = false;
  }

  /** What to do with the best offer; nothing while there is none. */
  static decide(): Decision | undefined {
    const tower = TowerData.Instance;
    const [best] = AutoTowerMgr.ranked(tower.offers, ({ cfgId }) => cfgId);
    if (!best) return undefined;
    const { index } = best.data;
    const weakest = AutoTowerMgr.ranked(tower.buffs, ({ buffCfgId }) => buffCfgId).at(-1);
    if (!weakest || tower.hasRoomFor(best.data)) return { op: BuffChoice.take, index };
    const lead = compare(best, weakest) || Math.random() - 0.5;
    return lead > 0 ? { op: BuffChoice.replace, index, slot: weakest.data.slotId } : { op: BuffChoice.giveUp, index };
  }

  /** Best first. */
  private static ranked<Data extends { buffQuality: number }>(
    buffs: readonly Data[],
    idOf: (buff: Data) => number,
  ): TowerBuff<Data>[] {
    const { curSettings, ulItem } = AutoTowerMgr;
    return buffs
      .map(data => {
        const row = TableHelper.getTableRow('TowerBuffCfg', idOf(data));
        const place = curSettings.findIndex(wanted => row?.haveAttr(ulItem[wanted - 1] ?? BASE_ATTR.NONE));
        return { data, priority: place < 0 ? 0 : ulItem.length - place, quality: data.buffQuality };
      })
      .sort((a, b) => compare(b, a));
  }
}

/** Presses the tower's challenge button, unless a buff waits that the player wants to choose by hand. */
function continueClimb(): void {
  if (TowerData.Instance.canSelectBuff() && !AutoTowerMgr.autoBufSelect) AutoTowerMgr.autoFight = false;
  else void openWindow('UI_Tower')?.battle();
}

supplyNeighbour('AutoTowerMgr', () => AutoTowerMgr);
supplyBattle({
  tower: {
    floor: () => TowerData.Instance.currentCfg?.Id,
    buffs: () => TowerData.Instance.buffs,
    dayBuff: () => TowerData.Instance.DayBuff,
    report: async () => (await TowerData.Instance.towerEnd()).rewardList,
    setAutoFight(on) {
      AutoTowerMgr.autoFight = on;
    },
    continueClimb,
  },
});
