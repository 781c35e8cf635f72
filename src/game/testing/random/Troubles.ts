import { CMD } from '../../../net/schema';
import { WS } from '../../../net/WS';
import type { Play } from '../play';
import { pass } from '../time';

/**
 * Requests without which there is no game; what becomes of their failure is tested with the login. What the player holds
 * of the territory's goods comes only with the home.
 */
const SPARED = /LOGIN|RECONNECT|PING|CREATE_ROLE|GM_COMMAND|ROLE_HOME_INFO/;
/** The chance of trouble for a kind of request that has had none yet, and for one that has had much. */
const FIRST_CHANCE = 0.5;
const LEAST_CHANCE = 0.04;
/** The most connections in a row that fail or die within seconds: after five the game gives up. */
const DEAD_CONNECTIONS = 3;
/** The chance that a new connection dies, too, while the game logs in on it. */
const DYING_AGAIN = 0.2;
/** The chance that the player leaves the game before a tap. */
const LEAVING = 0.01;

const KINDS = ['refused', 'delayed', 'unheard', 'unanswered', 'half answered'] as const;
type Kind = (typeof KINDS)[number];

/**
 * A phone's line and a moody server: requests are refused, replies delayed, connections die before the server has heard
 * a request, before anything of its answer arrives or between a notice and the reply, and now and then the player looks at
 * something else.
 */
export class Troubles {
  readonly counts: Record<Kind | 'left', number> = {
    refused: 0,
    delayed: 0,
    unheard: 0,
    unanswered: 0,
    'half answered': 0,
    left: 0,
  };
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
      if (this.mayBreak && !WS.restoring && !SPARED.test(CMD[id]!)) this.consider(id);
    };
  }

  /** The game needs a chance to come back. */
  private get mayBreak(): boolean {
    const { restored, socketTime } = WS.reConnectInfo;
    return this.enabled && !(WS.reconnecting && Math.max(restored, socketTime) >= DEAD_CONNECTIONS);
  }

  private consider(id: CMD): void {
    const before = this.byRequest.get(id) ?? 0;
    if (this.random() >= Math.max(LEAST_CHANCE, FIRST_CHANCE / (1 + before))) return;
    const { controls, line } = this.play;
    const request = CMD[id] as keyof typeof CMD;
    const kind = KINDS[Math.floor(this.random() * KINDS.length)]!;
    if (kind === 'refused') controls.refuse(request);
    else if (kind === 'delayed') line.silence(0.3 + 60 * this.random() ** 4);
    else if (kind === 'unanswered') this.roam();
    else this.roamWith(kind === 'unheard' ? 'onSend' : 'onReceive');
    this.byRequest.set(id, before + 1);
    this.counts[kind]++;
    this.tell(`(${kind}: ${request})`);
  }

  /** Ends them. What has begun is waited out. */
  async end(): Promise<void> {
    this.enabled = false;
    while (this.play.line.isDown) await pass(1);
  }

  /** The network changes as the next message leaves the game, or behind the next one that arrives. */
  private roamWith(moment: 'onSend' | 'onReceive'): void {
    const { line } = this.play;
    line[moment] = () => {
      line[moment] = () => {};
      if (this.mayBreak) this.roam();
    };
  }

  private roam(): void {
    const notice = (['event', 'state', 'none'] as const)[Math.floor(3 * this.random())];
    // A new hole right behind the last one would make one of minutes, in which the game rightly gives up.
    this.play.line.roam(notice, WS.restoring || this.random() < 0.5 ? 0 : 30 * this.random() ** 3);
    if (this.random() < DYING_AGAIN) this.roamWith('onSend');
  }

  /** Sometimes the player looks at something else on the phone. */
  async leave(): Promise<void> {
    if (!this.enabled || this.random() > LEAVING) return;
    const seconds = 2 + 600 * this.random() ** 4;
    const closes = this.random() < 0.5;
    this.counts.left++;
    this.tell(`(leaves the game for ${seconds.toFixed()} s${closes ? ', its connection is closed' : ''})`);
    await this.play.line.leave(seconds, closes);
  }
}
