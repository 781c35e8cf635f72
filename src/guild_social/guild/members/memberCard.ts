import { powerText } from '../../../core/common/numbers';
import { EGuildJob } from '../../../core/Enums';
import { i18nLanguage } from '../../../core/language';
import { TimeMgr } from '../../../core/TimeMgr';
import { Sprite } from '../../../engine';
import { item_role_head } from '../../../hero/heads/item_role_head';
import type { serverproto } from '../../../net/schema';
import type { GuiWindow } from '../../../ui/window/GuiWindow';
import type { Member } from '../GuildCache';
import { G_GuildData } from '../GuildData';
import { writeLabels } from '../GuildPopup';
import { isOfficer } from '../guildRules';

/** Fills the head of a `MemberHead` and the labels "txt_name" and "txt_power"; empties them without a player. */
export function showPlayer(owner: GuiWindow, player: serverproto.PlayerBriefInfo | null | undefined): void {
  const head = owner.part('item_role_head', item_role_head);
  head.node.opacity = player ? 255 : 0;
  void head.Show(String(player?.uid ?? ''), player?.headId, player?.headUrl, player?.headFrameId);
  writeLabels(owner, {
    txt_name: player?.nickName ?? '',
    txt_power: player ? powerText(Number(player.curFightPower)) : '',
  });
}

/** Marks a `MemberHead` as that of the leader or a vice leader. */
export function showJob(owner: GuiWindow, job: EGuildJob | undefined): void {
  owner.part('root_job').active = isOfficer(job);
  if (!isOfficer(job)) return;
  owner.part('sp_job', Sprite).path = job === EGuildJob.LEADER ? 'frame/bg_frame_lock' : 'frame/bg_frame_enter';
  writeLabels(owner, { txt_job: i18nLanguage('txt_guild_job', { job: i18nLanguage(`txt_guild_job_${job}`) }) });
}

/** "在线", or how long ago the member left. */
export function presenceText(offlineTime: Member['offlineTime']): string {
  const loggedOut = Number(offlineTime);
  return G_GuildData.convertGuildMemberOfflineTime(
    loggedOut && Math.max(1, TimeMgr.Instance.serverTimeSec - loggedOut),
  );
}
