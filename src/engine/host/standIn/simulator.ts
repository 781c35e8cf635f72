import type { Rect } from '../Host';
import { pageDialog } from '../pageDialog';

/** A button that the platform lays over the game. */
export interface SimulatorButton {
  show(): void;
  hide(): void;
  destroy(): void;
}

/** Plays the platform's and the player's part behind a stand-in: hears every call and gives the answers. */
export interface Simulator {
  /** Chooses one of the answers that the platform could give. The first is the usual one. */
  ask<Answer extends string>(call: string, details: unknown, answers: readonly Answer[]): Promise<Answer>;
  /** The same for what a player is never asked about, such as the login: the usual answer unless told otherwise. */
  assume<Answer extends string>(call: string, details: unknown, answers: readonly Answer[]): Promise<Answer>;
  /** A call that needs no answer. */
  note(call: string, details?: unknown): void;
  button(call: string, rect: Rect, tapped: () => void): SimulatorButton;
  /** Whether the program just answers a finger. Some calls are refused at other times. */
  inTap(): boolean;
  /** Hears every finger that is lifted. */
  onTap(handler: () => void): void;
}

/** For tests: remembers each call and answers as told beforehand, else with the usual answer. */
export class ScriptedSimulator implements Simulator {
  readonly calls: { call: string; details: unknown }[] = [];

  /** Answers by call, in force until changed: `simulator.answers.pay = 'failed'`. */
  constructor(public answers: Record<string, string> = {}) {}

  /** The details of each time the call was made. */
  of(call: string): unknown[] {
    return this.calls.filter(c => c.call === call).map(c => c.details);
  }

  /** Until it ends the player is busy with the last question: looking for a friend, or watching a video. */
  busy: Promise<unknown> | undefined;

  async ask<Answer extends string>(call: string, details: unknown, answers: readonly Answer[]): Promise<Answer> {
    this.note(call, details);
    if (this.busy) await this.busy;
    return chosen(call, this.answers[call], answers) ?? answers[0]!;
  }

  assume<Answer extends string>(call: string, details: unknown, answers: readonly Answer[]): Promise<Answer> {
    return this.ask(call, details, answers);
  }

  note(call: string, details?: unknown): void {
    this.calls.push({ call, details });
  }

  /** False refuses what the platform allows only in answer to a finger. */
  tapping = true;
  private readonly tapped: (() => void)[] = [];

  inTap(): boolean {
    return this.tapping;
  }

  onTap(handler: () => void): void {
    this.tapped.push(handler);
  }

  /** The player taps somewhere. */
  async tap(): Promise<void> {
    const before = this.tapping;
    this.tapping = true;
    for (const handler of this.tapped) handler();
    await new Promise(resolve => setTimeout(resolve));
    this.tapping = before;
  }

  /** Buttons of the platform that lie over the game now, by the call that made them. */
  readonly buttons = new Map<string, { rect: Rect; shown: boolean; tap(): void }>();

  button(call: string, rect: Rect, tapped: () => void): SimulatorButton {
    this.note(call, rect);
    const button = { rect, shown: true, tap: tapped };
    this.buttons.set(call, button);
    return {
      show: () => void (button.shown = true),
      hide: () => void (button.shown = false),
      destroy: () => {
        if (this.buttons.get(call) === button) this.buttons.delete(call);
      },
    };
  }
}

/**
 * In the page: a plain dialog with one button an answer. What the address answers already (`?host=wechat&pay=failed`)
 * is not asked.
 */
export class PageSimulator implements Simulator {
  constructor(
    private readonly platform: string,
    private readonly answers: Record<string, string>,
  ) {}

  async ask<Answer extends string>(call: string, details: unknown, answers: readonly Answer[]): Promise<Answer> {
    const known = chosen(call, this.answers[call], answers);
    if (known) return known;
    // The usual answer is where dialogs have their main button.
    const buttons = [...answers].reverse();
    return buttons[await pageDialog(`${this.platform}: ${call}`, JSON.stringify(details, null, 1) ?? '', buttons)]!;
  }

  async assume<Answer extends string>(call: string, details: unknown, answers: readonly Answer[]): Promise<Answer> {
    this.note(call, details);
    return chosen(call, this.answers[call], answers) ?? answers[0]!;
  }

  note(call: string, details?: unknown): void {
    console.info(`${this.platform}: ${call}`, details ?? '');
  }

  inTap(): boolean {
    return navigator.userActivation?.isActive ?? true;
  }

  onTap(handler: () => void): void {
    addEventListener('pointerup', handler);
  }

  button(call: string, { x, y, width, height }: Rect, tapped: () => void): SimulatorButton {
    const button = document.createElement('button');
    button.title = `${this.platform}: ${call}`;
    // The platform's own is invisible; this one shows where it lies.
    button.style.cssText = `position:fixed;z-index:2;left:${x}px;top:${y}px;width:${width}px;height:${height}px;background:none;border:1px dashed #09f`;
    // Browsers also click where a finger was lifted, on the button that this very tap has brought.
    button.onpointerup = tapped;
    document.body.append(button);
    return {
      show: () => void (button.hidden = false),
      hide: () => void (button.hidden = true),
      destroy: () => button.remove(),
    };
  }
}

function chosen<Answer extends string>(
  call: string,
  wanted: string | undefined,
  answers: readonly Answer[],
): Answer | undefined {
  if (wanted === undefined) return undefined;
  const answer = answers.find(a => a === wanted);
  if (!answer) throw new Error(`"${call}" can be answered with ${answers.join(', ')}, not with ${wanted}`);
  return answer;
}
