import type { DramaAct } from './DramaAct';
import type { DramaContext } from './DramaContext';

/** The code of a drama: it prepares the scene, hears of the acts, and undoes its preparations afterwards. */
export class DramaScriptBase {
  protected context: DramaContext | undefined;
  private readonly revertFuncs: (() => void)[] = [];

  constructor(readonly id: number) {}

  /** Whether the drama should play now, for a player who has not watched it. */
  _check(): boolean {
    return false;
  }

  /** Before the drama's page opens. */
  async preInit(): Promise<void> {}

  /** The objects are loaded; the first act waits for this. */
  async postInit(context: DramaContext): Promise<void> {
    this.context = context;
  }

  async onActStart(_act: DramaAct): Promise<void> {}

  async onActEnd(_act: DramaAct): Promise<void> {}

  /** The drama was watched to its end. One that is broken off only gets `revertAll`. */
  onEnd(): void {
    this.revertAll();
  }

  addRevertFunc(undo: () => void): void {
    this.revertFuncs.push(undo);
  }

  revertAll(): void {
    for (const undo of this.revertFuncs.splice(0)) undo();
  }
}
