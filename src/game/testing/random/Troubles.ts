import { CMD } from '../../../net/schema';
import type { Play } from '../play';
import { delayMessages } from '../time';

/** Requests without which there is no game; what becomes of their failure is tested with the login. */
const SPARED = /LOGIN|RECONNECT|PING|CREATE_ROLE|GM_COMMAND/;
/** The chance of trouble for a kind of request that has had none yet, and for one that has had much. */
const FIRST_CHANCE = 0.3;
const LEAST_CHANCE = 0.02;

const KINDS = ['refused', 'delayed', 'lost', 'cut'] as const;
type Kind = (typeof KINDS)[number];

/** A bad network and a moody server: requests are refused, replies delayed and lost, connections cut. */
export class Troubles {
  readonly counts: Record<Kind, number> = { refused: 0, delayed: 0, lost: 0, cut: 0 };
  /** Nothing goes wrong while this is off. */
  enabled = false;
  private readonly byRequest = new Map<CMD, number>();

  constructor(
    private readonly play: Play,
    private readonly random: () => number,
    private readonly tell: (what: string) => void,
  ) {
    const faults = play.server.game.faults!;
    const { beforeRequest } = faults;
    faults.beforeRequest = (roleId, id, message) => {
      beforeRequest?.(roleId, id, message);
      if (this.enabled && !SPARED.test(CMD[id]!)) this.consider(roleId, id);
    };
  }

  private consider(roleId: string, id: CMD): void {
    const before = this.byRequest.get(id) ?? 0;
    if (this.random() >= Math.max(LEAST_CHANCE, FIRST_CHANCE / (1 + before))) return;
    const { controls } = this.play;
    const request = CMD[id] as keyof typeof CMD;
    const reply = request.replace(/^CS_(.*)_REQ$/, 'SC_$1_ACK');
    const kind = KINDS[Math.floor(this.random() * KINDS.length)]!;
    if (kind === 'refused') controls.refuse(request);
    else if (kind === 'cut') controls.cut(roleId);
    // Mostly while the player taps on; now and then for longer than the client waits.
    else if (kind === 'delayed') delayMessages(this.random() < 0.1 ? 17 : 0.3 + 4 * this.random());
    else if (reply in CMD) controls.swallow(reply as keyof typeof CMD);
    else return;
    this.byRequest.set(id, before + 1);
    this.counts[kind]++;
    this.tell(`(${kind}: ${request})`);
  }
}
