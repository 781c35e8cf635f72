import { ANVIL_ACC_TYPE, EFreeUse, EGlobalId, EItemId, ERechargeMonthId, EUnlockId } from '../../src/core/Enums';
import { CMD, serverproto } from '../../src/net/schema';
import type { Feature } from '../game/Feature';
import { refuse, request } from '../game/requests';
import type { Turn } from '../game/Turn';
import { chestOf, showChest } from './chest';
import { amounts, pay } from './items';
import { privilege } from './privileges';
import { videoUse } from './share';
import { holdsCard } from './shop/cards';

const { ErrorCode, Privilege, TaskEvent } = serverproto;

/** What a video, or its price in crystals, takes off the wait; and the seconds between videos without the lifetime card. */
const VIDEO_SECONDS = 1800;
const VIDEO_COOLDOWN = 1800;

const seconds = ({ now }: Turn) => Math.floor(now / 1000);

/** Takes what a reduction of the wait costs and gives the seconds that it brings. */
function reduction(turn: Turn, style: number, count: number): number {
  const { tables } = turn.game;
  const chest = chestOf(turn.role);
  switch (style) {
    case ANVIL_ACC_TYPE.TYPE_USE: {
      const [key = EItemId.speedcrystal, each = 300] = tables.global(EGlobalId.anvilSpeedUp).split(';').map(Number);
      if (count < 1) refuse();
      // The wait has gone on while the player chose: items that it no longer needs stay in the bag.
      const value = Math.min(count, Math.ceil((chest.upEndTime - seconds(turn)) / each));
      pay(turn, [{ key, value }]);
      return value * each;
    }
    case ANVIL_ACC_TYPE.TYPE_SPAR:
      if (count !== tables.globalNumber(EGlobalId.anvilHalfHourPriceInSpar)) refuse();
      pay(turn, [{ key: EItemId.spar, value: count }]);
      return VIDEO_SECONDS;
    case ANVIL_ACC_TYPE.TYPE_AD:
      if (seconds(turn) < chest.nextVideo && !holdsCard(turn, ERechargeMonthId.LIFE)) {
        refuse(ErrorCode.ERROR_AD_CONDITION_NOT_ENOUGH);
      }
      videoUse(turn, EFreeUse.anvilTime);
      chest.nextVideo = seconds(turn) + VIDEO_COOLDOWN;
      return VIDEO_SECONDS;
    default:
      return refuse();
  }
}

function endUpgradeIfDue(turn: Turn): void {
  const chest = chestOf(turn.role);
  if (!chest.upEndTime || chest.upEndTime > seconds(turn)) return;
  chest.upEndTime = 0;
  chest.level++;
  showChest(turn);
}

/** For a card that is bought or raised while an upgrade runs: takes this percentage off that, too. */
export function shortenUpgrade(turn: Turn, percent: number): void {
  const chest = chestOf(turn.role);
  const row = turn.game.tables.row('ChestLvCfg', chest.level);
  if (!chest.upEndTime || !row) return;
  chest.upEndTime -= Math.round((row.CostTime * percent) / 100);
  endUpgradeIfDue(turn);
  showChest(turn);
}

/** The anvil, whose level decides what lies in the chests. An upgrade costs coins and then takes its time. */
export const anvil: Feature = {
  unlock: EUnlockId.anvil,

  requests: [
    request(CMD.CS_CHEST_LEVEL_UP_REQ, CMD.SC_CHEST_LEVEL_UP_ACK, turn => {
      const chest = chestOf(turn.role);
      const { CostItem, CostTime } = turn.game.tables.row('ChestLvCfg', chest.level) ?? refuse();
      if (!CostItem || chest.upEndTime) refuse();
      pay(turn, amounts(CostItem));
      chest.upEndTime =
        seconds(turn) + Math.round(CostTime * (1 - privilege(turn, Privilege.Partner_Chest_TimeCut) / 100));
      showChest(turn);
      return undefined;
    }),

    request(CMD.CS_CHEST_TIME_REDUCE_REQ, CMD.SC_CHEST_TIME_REDUCE_ACK, (turn, { style, count }) => {
      const chest = chestOf(turn.role);
      if (!chest.upEndTime) refuse();
      chest.upEndTime -= reduction(turn, style, count);
      endUpgradeIfDue(turn);
      showChest(turn);
      return undefined;
    }),
  ],

  commands: {
    anvillevel(turn, [level = 1]) {
      if (!turn.game.tables.row('ChestLvCfg', level)) refuse();
      Object.assign(chestOf(turn.role), { level, upEndTime: 0 });
      showChest(turn);
    },
  },

  measures: { [TaskEvent.Chest_Level]: role => chestOf(role).level },

  settle: endUpgradeIfDue,

  // The free videos are back.
  newDay: showChest,
};
