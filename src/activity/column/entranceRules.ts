import { App, E_APP_ABILITY } from '../../core/App';
import { COMMON_MSG, EUnlockId, EAcitivityType as Kind } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { secondsUntil } from '../../core/TimeMgr';
import { G_HerosCanyonData } from '../../guild_social/guild_war/HerosCanyonData';
import { openUI, openUITeam } from '../../ui/page/opening';
import type { PageName } from '../../ui/page/pageTable';
import { askRedPoint } from '../../ui/redpoint/checks';
import { G_ActivityCardCallData } from '../card_call/ActivityCardCallData';
import { G_CelebrationData } from '../celebration/CelebrationData';
import { G_HeraldData } from '../herald/HeraldData';
import { G_ActivityOpeningData } from '../opening/ActivityOpeningData';
import { G_ActivityData } from '../registry/ActivityData';
import { ActivityGiftCFGUtils } from '../registry/ActivityGiftUtils';
import { G_SevenDaySignInData } from '../seven_day/SevenDaySignInData';
import { G_WelfareData } from '../welfare/WelfareData';
import type { EntranceRow } from './ActivityEntCFGUtils';
import { openedToday } from './dailyPopups';
import { type EntranceRule, earliest } from './EntranceRule';
import { offerRules } from './offerRules';

/** Shows while one of the kinds runs, and counts down to the first end. */
function timed(...types: Kind[]): Pick<EntranceRule, 'types' | 'timer'> {
  return {
    types,
    timer: ({ ActivityId }) =>
      earliest(types.map(type => secondsUntil(G_ActivityData.getActivityEndTime(type, ActivityId)))),
  };
}

const giftWindows: Record<number, PageName> = {
  1: 'UI_TimeLimitedGift_01',
  2: 'UI_TimeLimitedGift_02',
  3: 'UI_TimeLimitedGift_03',
  4: 'UI_TimeLimitedGift_04',
};

const giftWindow = ({ ActivityId }: EntranceRow): PageName | undefined =>
  giftWindows[Number(ActivityGiftCFGUtils.getCFGByActivityId(ActivityId)[0]?.Preset)];

function unseenGiftWindow(row: EntranceRow): PageName | undefined {
  const page = giftWindow(row);
  return page && !openedToday(page) ? page : undefined;
}

const timeLimitedGift: EntranceRule = {
  ...timed(Kind.TIME_LIMITED_GIFT),
  when: ({ ActivityId }) => !App.instance.isAudit && G_ActivityData.rdpCheckGift(Kind.TIME_LIMITED_GIFT, ActivityId),
  redPoint: row => unseenGiftWindow(row) && 'hint',
  tap(row) {
    const page = giftWindow(row);
    return page && openUI(page, row.ActivityId);
  },
  popup: {
    on: 'appear',
    open(row) {
      const page = unseenGiftWindow(row);
      if (page) EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.AUTO_POP_WIN, page, row.ActivityId);
    },
  },
};

const cardCall = (type: Kind): EntranceRule => ({
  unlock: EUnlockId.cardBattles,
  types: [type],
  redPoint: ({ ActivityId }) => G_ActivityCardCallData.rdpCheck(type, ActivityId),
  tap: ({ ActivityId }) => openUI('UI_ActivityCardCall', type, ActivityId),
});

/** The rule of each row of `ActivityEntCfg`, by id. */
export const entranceRules: Record<number, EntranceRule> = {
  ...offerRules,

  1004: {
    unlock: EUnlockId.recharge,
    ...timed(Kind.RECHARGE_ACCUMULATE, Kind.RECHARGE_ACCUMULATE_DAY),
    redPoint: () => askRedPoint('ACTIVITY_1004'),
    tap: () => openUI('UI_RechargeAccumulate'),
  },

  1005: {
    unlock: EUnlockId.activities,
    types: [Kind.PASS_WEEK, Kind.PASS_MONTH, Kind.TASK, Kind.SIGNIN, Kind.GIFT],
    redPoint: () => askRedPoint('ACTIVITY_1005'),
    tap: () => openUI('UI_FearlessRoad'),
  },

  1007: {
    unlock: EUnlockId.functionHerald,
    when: () => !G_HeraldData.isReceivedAll(),
    redPoint: () => G_HeraldData.isHaveReward(),
    tap: () => openUI('UI_FunUnlockReward'),
  },

  1009: {
    unlock: EUnlockId.welfare,
    when: () => App.instance.hasAbility(E_APP_ABILITY.SHARE),
    redPoint: () => G_WelfareData.isHaveReward(),
    tap: () => openUI('UI_Welfare'),
    popup: { on: 'start', open: () => G_WelfareData.checkShareToGroup() },
  },

  1010: {
    unlock: EUnlockId.activities,
    ...timed(Kind.CELEBRATION),
    redPoint: () => G_CelebrationData.isCelebrationRedPoint(),
    tap: () => openUI('UI_Celebration'),
  },

  1011: {
    unlock: EUnlockId.activities,
    ...timed(Kind.OPENING),
    redPoint: () => G_ActivityOpeningData.isHaveRedPoint(),
    tap: () => G_ActivityOpeningData.openActivityOpening(),
  },

  1012: {
    unlock: EUnlockId.activities,
    ...timed(Kind.LUCK),
    redPoint: () => askRedPoint('ACTIVITY_1012'),
    tap: () => openUI('UI_Luck'),
  },

  1014: {
    unlock: EUnlockId.signIn,
    when: () => G_SevenDaySignInData.getAllSignInDays() < G_SevenDaySignInData.__signInDays__,
    redPoint: () => G_SevenDaySignInData.getCanSignInDays() > 0,
    tap: () => openUI('UI_SevenDaySignIn'),
    popup: { on: 'appear', open: () => openedToday('UI_SevenDaySignIn') || openUITeam('UI_SevenDaySignIn') },
  },

  1017: {
    unlock: EUnlockId.guildWar,
    when: () => G_HerosCanyonData.isRunning(),
    redPoint: () => askRedPoint('HEROS_CANYAN_ENTRACE'),
    tap: () => openUI('UI_HerosCanyon'),
    popup: {
      // The war's state comes some time after the login.
      on: 'appear',
      open() {
        if (!openedToday('UI_HerosCanyonAdv')) G_HerosCanyonData.enableShowAdv();
        return G_HerosCanyonData.isDisableAdv() || openUITeam('UI_HerosCanyonAdv');
      },
    },
  },

  1018: cardCall(Kind.CARD_CALL),
  3001: cardCall(Kind.CARD_CALL_NEW),
  3002: cardCall(Kind.CARD_CALL_NEW),
  ...Object.fromEntries([2001, 2002, 2003, 2004, 2005, 2006, 2007, 2008].map(id => [id, timeLimitedGift])),
};
