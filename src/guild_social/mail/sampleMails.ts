import { strToServerKv } from '../../core/cellText';
import { TimeMgr } from '../../core/TimeMgr';
import { serverproto } from '../../net/schema';
import { type Mail, MailState } from './mailRules';

/** A mail that was sent `hours` ago, for samples and tests. */
export function sampleMail(id: number, configId: number, hours: number, rewards = '', state = MailState.unread): Mail {
  const beginTime = Math.floor(TimeMgr.Instance.serverTime - hours * 3_600_000);
  return new serverproto.MailContent({ id, configId, state, beginTime, rewardList: strToServerKv(rewards) });
}
