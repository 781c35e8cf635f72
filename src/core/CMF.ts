import * as dates from './common/dates';
import * as durations from './common/durations';
import { httpRequest } from './common/http';
import * as nodes from './common/nodes';
import * as numbers from './common/numbers';
import * as values from './common/values';
import { getPoolNodeByUrl, nodeBackToPool, nodeChildrenBackToPool } from './pool/ObjectPool';
import { TimeMgr } from './TimeMgr';

/** What is left of something valid for `days` days from a time in milliseconds. */
function clockToText(days: number, start: number): string {
  return durations.validityText(days, start, TimeMgr.Instance.serverTimeSec);
}

/**
 * The common functions of all features under one name. Our own code imports them from their modules, so some of them are
 * reached only from here.
 */
export class CMF {
  static readonly Instance = {
    ...dates,
    ...durations,
    ...nodes,
    ...numbers,
    ...values,
    clockToText,
    request: httpRequest,
    getPoolNodeByUrl,
    nodeBackToPool,
    nodeChildrenBackToPool,
  };
}
