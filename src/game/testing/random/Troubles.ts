import { game } from '../../../engine';
import { CMD } from '../../../net/schema';
import { WS } from '../../../net/WS';
import type { Play } from '../play';
import { part } from '../screen';
import { delayMessages, FRAME, track } from '../time';

/** Requests without which there is no game; what becomes of their failure is tested with the login. */
const SPARED = /LOGIN|RECONNECT|PING|CREATE_ROLE|GM_COMMAND/;
/** The chance of trouble for a kind of request that has had none yet, and for one that has had much. */
const FIRST_CHANCE = 0.5;
const LEAST_CHANCE = 0.04;
/** Seconds of silence that the client takes for a dead connection. */
const STALL = 17;

const KINDS = ['refused', 'delayed', 'lost', 'cut'] as const;
type Kind = (typeof KINDS)[number];

/** A bad network and a moody server: requests are refused, replies delayed and lost, connections cut. */
export class Troubles {
  readonly counts: Record<Kind, number> = { refused: 0, delayed: 0, lost: 0, cut: 0 };
  /** Nothing goes wrong while this is off. */
  enabled = false;
  private excusedUntil = Number.NEGATIVE_INFINITY;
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

  /** Whether the network has just been so bad that the client is right to give the connection up. */
  get mayGiveUp(): boolean {
    return game.time < this.excusedUntil;
  }

  private consider(roleId: string, id: CMD): void {
    // A connection that breaks five times in a row is given up, and rightly so.
    if (WS.reconnecting && WS.reConnectInfo.socketTime >= 3) return;
    const before = this.byRequest.get(id) ?? 0;
    if (this.random() >= Math.max(LEAST_CHANCE, FIRST_CHANCE / (1 + before))) return;
    const { controls } = this.play;
    const request = CMD[id] as keyof typeof CMD;
    const reply = request.replace(/^CS_(.*)_REQ$/, 'SC_$1_ACK');
    const kind = KINDS[Math.floor(this.random() * KINDS.length)]!;
    if (kind === 'refused') controls.refuse(request);
    else if (kind === 'cut') this.cut(roleId);
    else if (kind === 'delayed') this.delay();
    else if (reply in CMD) controls.swallow(reply as keyof typeof CMD);
    else return;
    this.byRequest.set(id, before + 1);
    this.counts[kind]++;
    this.tell(`(${kind}: ${request})`);
  }

  /** The request is served, but its reply never arrives. In a frame, so that the machine's speed has no say in it. */
  private cut(roleId: string): void {
    delayMessages(2 * FRAME);
    game.after(0, () => {
      // A full re-login has one attempt.
      if (part('UI_Wait', 'bg')) this.excusedUntil = Math.max(this.excusedUntil, game.time + STALL * 1000);
      void track(Promise.resolve(this.play.controls.cut(roleId)));
    });
  }

  /** Mostly while the player taps on; now and then for longer than the client waits. */
  private delay(): void {
    const stalls = this.random() < 0.1;
    if (stalls) this.excusedUntil = game.time + 2 * STALL * 1000;
    delayMessages(stalls ? STALL : 0.3 + 4 * this.random());
  }
}
