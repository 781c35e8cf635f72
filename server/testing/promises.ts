import { readFileSync } from 'node:fs';
import { CMD } from '../../src/net/schema';
import { replyTo } from '../game/Dispatcher';
import type { Feature } from '../game/Feature';

type Ids = Record<string, CMD>;

const page = readFileSync(new URL('../../docs/protocol.md', import.meta.url), 'utf8');

/** By reply: the notices before it, as the table in `docs/protocol.md` tells those who write other servers. */
const promised = new Map<CMD | undefined, CMD[]>();
for (const [, notice, requests = ''] of page.matchAll(/^\| `(\w+)` \|.*\|(.*)\|$/gm)) {
  // Words after a request say when it brings the notice; without any it always does.
  for (const [, request] of requests.matchAll(/`(\w+)`(?=,| $)/g)) {
    const reply = replyTo((CMD as unknown as Ids)[`CS_${request}_REQ`]!);
    promised.set(reply, [...(promised.get(reply) ?? []), (CMD as unknown as Ids)[`SC_${notice}_NTF`]!]);
  }
}

/** Joins the features of a test server, as the last one, and finds the requests for which the table no longer holds. */
export function keepsPromises(findings: Map<string, string>): Feature {
  return {
    conclude({ unit, role }) {
      const { states, events, reply } = unit.noticesOf(role.id);
      const sent = [...states.values(), ...events].map(({ id }) => id);
      // A request may find nothing to change.
      if (!reply || !sent.length) return;
      for (const notice of promised.get(reply.id) ?? []) {
        const finding = `docs/protocol.md promises ${CMD[notice]} before ${CMD[reply.id]}`;
        if (!sent.includes(notice)) findings.set(finding, finding);
      }
    },
  };
}
