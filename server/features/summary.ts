import type { Role } from '../game/Role';
import { growth } from './growth';
import { headOf } from './heads';

/** What the server list shows of a role. */
export function roleSummary(role: Role): object {
  const { level, jobId } = growth(role);
  const { headId, frameId } = headOf(role);
  return { NickName: role.name, Level: level, JobCfgId: jobId, HeadIcon: headId, HeadFrame: frameId };
}
