import { BattleMode, EBattleMode } from '../../battle/BattleMode';
import { BattlePlayer } from '../../battle/replay/BattlePlayer';
import { openResult } from '../../battle/ui/openResult';
import { EGlobalId, EItemId } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { game } from '../../engine';
import type { serverproto } from '../../net/schema';
import { showFailure } from '../../ui/feedback/failure';
import { GameMgr } from '../../ui/GameMgr';
import { ArenaData, arenaCost, type Challenge } from './ArenaData';

/** Milliseconds for which the end of a fight waits for the new opponents. */
const matchWait = 3000;
const mostTickets = 99;

/** The outcome is reported when the replay is over. What `report` throws is shown, and the battle is left. */
async function fight(
  challenge: Challenge,
  uid: string,
  report: (win: boolean, replay: Promise<unknown>) => Promise<object>,
): Promise<void> {
  if (BattleMode.manager) return;
  const { isRobot, report: avenged } = challenge.otherData;
  ArenaData.Instance.currChallengeObj = challenge;
  await BattleMode.Enter(EBattleMode.ARENA, undefined, win => {
    const { manager } = BattleMode;
    const reported = report(win, manager!.replay);
    // A failure is shown when the replay is over.
    reported.catch(() => {});
    BattlePlayer.onEndCB = async () => {
      BattlePlayer.onEndCB = undefined;
      const result = await reported.finally(() => {
        if (avenged) ArenaData.Instance.currChallengeObj = undefined;
      });
      ArenaData.Instance.changed();
      if (!manager?.isRunning) return;
      await openResult(win ? 'UI_Win' : 'UI_LostArena', avenged ? 'initVsRevenge' : 'initVs', result, uid, isRobot);
    };
  });
}

async function playerChallenge(
  brief: serverproto.PlayerBriefInfo,
  report?: serverproto.ArenaBattleReport,
): Promise<Challenge> {
  const { fightInfo } = await ArenaData.Instance.sendArenaPlayerFightInfo(String(brief.uid));
  if (!fightInfo) throw new Error(`请求玩家数据:${brief.uid}`);
  const otherData = { isRobot: false, fashionId: fightInfo.fashionId, report };
  return { name: brief.nickName, playerFightInfo: fightInfo, otherData, mountId: brief.curMountId };
}

function robotChallenge({ nickName, fashionId }: serverproto.PlayerBriefInfo, configId: number): Challenge {
  const row = TableHelper.getConfig('RobotCfg', configId);
  const otherData = { isRobot: true, fashionId, configId, npcCfgId: row?.RobotAvatar };
  return { name: nickName, otherData, mountId: row?.Mount ?? 0 };
}

/** Fights one of the matched opponents. Rejects when the opponent's snapshot does not come. */
export async function challenge({ rankInfo, isRobot, configId }: serverproto.ArenaInfo): Promise<void> {
  const arena = ArenaData.Instance;
  const brief = rankInfo?.briefInfo;
  if (!brief) return;
  const uid = String(brief.uid);
  await fight(isRobot ? robotChallenge(brief, configId) : await playerChallenge(brief), uid, async (win, replay) => {
    const result = await arena.sendArenaResult(uid, win, replay);
    await Promise.race([
      new Promise(matched => arena.sendArenaReq(() => matched(arena.changed()))),
      game.wait(matchWait),
    ]);
    return result;
  });
}

/** Fights the attacker of a lost defence; a win changes the entry. */
export async function revenge({ attackInfo, report }: serverproto.ArenaBRView): Promise<void> {
  if (!attackInfo || !report) return;
  await fight(await playerChallenge(attackInfo, report), String(report.attackUid), (win, replay) =>
    ArenaData.Instance.sendArenaRevengeResult(win, replay),
  );
}

/** Asks how many tickets to buy, and buys them. */
export function offerTickets(): void {
  const { id, num } = arenaCost(EGlobalId.arenaTicketPrice);
  GameMgr.Instance.showCommonDialog({
    title: '购买次数',
    confimText: '购买',
    cancelText: '取消',
    costId: id,
    slider: { maxNum: mostTickets, currNum: 1, ratio: num },
    confimCallback(count = 1) {
      ArenaData.Instance.sendArenaBuyTicket(count).then(
        () => GameMgr.Instance.showReward([{ key: EItemId.ticket, value: count }]),
        showFailure,
      );
    },
  });
}
