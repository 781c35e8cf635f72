import { TableHelper } from '../core/TableHelper';
import { TimeMgr, type Whole } from '../core/TimeMgr';
import type { serverproto } from '../net/schema';
import type { Race } from './raceRules';

export type HomeInfo = serverproto.SCRoleHomeInfoAck;
export type HomeRes = serverproto.HomeRes;
export type GatherSide = serverproto.HomeGatherInfo;

/** The id of a home or a player, in whatever form the decoder gave it. */
export type HomeId = Whole | undefined;

/** An id as decimal text. */
export const idText = (id: HomeId): string => String(id || 0);

export const sameId = (a: HomeId, b: HomeId): boolean => idText(a) === idText(b);

export const isSomebody = (id: HomeId): boolean => idText(id) !== '0';

/** Whole seconds of server time. */
export const now = (): number => TimeMgr.Instance.serverTimeSec;

export function raceOf({ win, positionPer, gatherStart, gatherEnd }: HomeRes): Race {
  return { win, positionPer, gatherStart: Number(gatherStart), gatherEnd: Number(gatherEnd) };
}

/** The robot whose home this is. */
export const robotOf = (id: HomeId) => TableHelper.getConfig('RobotCfg', Number(id));
