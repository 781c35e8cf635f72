import { ELocalStorage } from '../core/ELocalStorage';
import { LocalStorage } from '../core/LocalStorage';
import { logger } from '../core/Logger';
import { Refusal } from '../net/Refusal';
import { requestById } from '../net/request';
import type { CMD, MessageOf, Properties } from '../net/schema';

/** A report that gets no answer may be what breaks the connection. After this many logins it is given up. */
const mostLogins = 3;

/**
 * What the device keeps for the role that is signed in, oldest first. Each is JSON: the arguments of `requestById`, and
 * how many logins have sent it.
 */
function kept(): readonly string[] {
  return JSON.parse(String(LocalStorage.get(ELocalStorage.fightReports) ?? '[]'));
}

function keep(reports: readonly string[]): void {
  LocalStorage.set(ELocalStorage.fightReports, reports.length ? JSON.stringify(reports) : undefined);
}

async function send(report: string): Promise<object> {
  const forget = () => {
    const reports = kept();
    const place = reports.indexOf(report);
    keep(reports.filter((_, i) => i !== place));
  };
  try {
    const reply = await requestById(...(JSON.parse(report) as Parameters<typeof requestById>));
    forget();
    return reply;
  } catch (error) {
    // Without an answer it has to be sent again.
    if (!(error instanceof Refusal) || error.code) forget();
    throw error;
  }
}

/**
 * `requestById` for how a fight has ended, to be called as soon as that is decided. With `replay`, the report is sent
 * when that has ended. The fight counts whatever the player has seen of it: if the game is left before the server has
 * answered, the report goes out at the role's next login.
 */
export async function reportFight<Asked extends CMD, Id extends CMD>(
  id: Asked,
  fields: Properties<MessageOf<Asked>>,
  replyId: Id,
  replay?: Promise<unknown>,
): Promise<MessageOf<Id>> {
  const report = JSON.stringify([id, fields, replyId]);
  keep([...kept(), report]);
  if (replay) await replay;
  return (await send(report)) as MessageOf<Id>;
}

/**
 * All at once and in their order, before anything is asked that may begin another fight. Gives whether one has counted.
 */
export async function reportLeftFights(): Promise<boolean> {
  if (!kept().length) return false;
  const due = kept().flatMap(report => {
    const [id, fields, replyId, logins = 0] = JSON.parse(report);
    return logins < mostLogins ? [JSON.stringify([id, fields, replyId, logins + 1])] : [];
  });
  keep(due);
  const sent = due.map(report =>
    send(report).catch(error => void logger.warn('A fight that was left does not count', error)),
  );
  return (await Promise.all(sent)).some(Boolean);
}
