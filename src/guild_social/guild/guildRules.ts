import { EGuildJob } from '../../core/Enums';
import { displayLength, truncateString } from '../../ui/text/displayLength';

export { displayLength };

/** In length units: a Chinese character counts as two. */
const NAME_LIMIT = 12;
export const NOTICE_LIMIT = 120;

export const MAX_VICE_LEADERS = 2;
export const GUILDS_PER_PAGE = 30;
export const LOG_LIMIT = 200;

/** The `eventType` of a line of the guild's log. */
export enum GuildLogType {
  joined = 1,
  left,
  kicked,
  madeViceLeader,
  madeMember,
  madeLeader,
}

/** Leader and vice leaders handle applications, settings and the notice. */
export function isOfficer(job: EGuildJob | undefined): boolean {
  return job === EGuildJob.LEADER || job === EGuildJob.VICE_LEADER;
}

/** The text as corrected by the first rule for guild names that it breaks; nothing when it breaks none. */
export function correctedName(text: string): string | undefined {
  if (text.includes(' ')) return text.replace(/\s/g, '');
  if (!/^[a-zA-Z\u4e00-\u9fa5]+$/.test(text)) return text.replace(/[^a-zA-Z\u4e00-\u9fa5]/g, '');
  return displayLength(text) > NAME_LIMIT ? truncateString(text, NAME_LIMIT) : undefined;
}

/** The same for the notice and the declaration, in which every character is allowed. */
export function correctedNotice(text: string): string | undefined {
  const trimmed = text.trim();
  return !trimmed || displayLength(trimmed) > NOTICE_LIMIT ? truncateString(trimmed, NOTICE_LIMIT) : undefined;
}
