import type { Piece } from '../../equip/worn/WornEquipment';
import { UIFramework } from '../../ui/page/UIFramework';

/** Whether no piece is left; nothing when the pick could not begin and has to be asked for again. */
type Result = boolean | undefined;

interface Pick {
  first: Piece | undefined;
  result: Promise<Result>;
  finish(picked: Result): void;
  begun: boolean;
  urgent: boolean;
}

/** Gives the picking of dropped equipment its turn among the popups. Asking while a pick waits or runs joins it. */
export class PickQueue {
  private pick: Pick | undefined;
  /** Steps that have not left the queue of popups yet. */
  private steps = 0;

  constructor(private readonly run: (first?: Piece) => Promise<Result>) {}

  /** The player is deciding about the pieces. */
  get isRunning(): boolean {
    return this.pick?.begun ?? false;
  }

  /** An `urgent` pick does not wait for other popups. */
  request(first: Piece | undefined, urgent: boolean): Promise<Result> {
    const waiting = this.pick;
    const pick = waiting ?? this.create();
    pick.first = first ?? pick.first;
    // A forced guide holds the queue, so a pick that waits behind it has to overtake it.
    if (!waiting || (urgent && !pick.urgent && !pick.begun)) void this.enqueue(pick, urgent);
    return pick.result;
  }

  private create(): Pick {
    let settle!: (picked: Result) => void;
    const result = new Promise<Result>(resolve => {
      settle = resolve;
    });
    const finish = (picked: Result) => {
      if (this.pick?.result === result) this.pick = undefined;
      settle(picked);
    };
    this.pick = { first: undefined, result, finish, begun: false, urgent: false };
    return this.pick;
  }

  private async enqueue(pick: Pick, urgent: boolean): Promise<void> {
    pick.urgent = urgent;
    // The queue keeps one step of a name.
    const name = this.steps++ ? `pickEquip_${this.steps}` : 'pickEquip';
    let picked: Result = false;
    let ran = false;
    const step = async () => {
      if (pick.begun) return;
      pick.begun = ran = true;
      picked = await this.run(pick.first);
    };
    await UIFramework.addTeamFun(name, step, urgent);
    this.steps--;
    if (ran || !pick.begun) pick.finish(picked);
  }
}
