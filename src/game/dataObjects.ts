// Loads the data objects of all features, so that each is there before the first login and finds its place in the
// order in which `DataMgr` starts them. They are found by file name: NAME.ts for each name that `DataMgr` knows.
import '../net/schema/generated/classes';
import '../ChannelSdk/SdkHelper';
import '../login/arrival';
import { TimeMgr } from '../core/TimeMgr';
import { G_TimerData } from '../core/TimerData';
import { supplyPlayer } from '../data/player';

import.meta.glob(
  [
    '../**/*Data.ts',
    '../**/{AnvilDta,FunUnlockMgr,LootDropAdventureMgr,LootDropNpcMgr,MarqueeMgr,SeasonIns,SeasonScheduleCFGUtils,ShareMgr}.ts',
    '!../{core,data,engine,gallery,net,ui}/**',
  ],
  { eager: true },
);

// The tables are shared with the server, so they cannot import the client's clock.
supplyPlayer({
  serverTime: () => TimeMgr.Instance.serverTime,
  serviceStartTime: () => TimeMgr.Instance.serviceStartTime,
  timeOffset: () => G_TimerData.m_timeOffset,
});
