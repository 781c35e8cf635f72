import { Component, game, register } from '../../engine';

/** Frame updates and timers for objects that are not components. Its timers are those of any component. */
export class Runner extends Component {
  static {
    register(Runner, 'Runner');
  }

  private static current: Runner | undefined;

  /** Replaced at every change, so that a callback may add or remove others while the frame runs. */
  private updateFuncs: readonly ((seconds: number) => void)[] = [];

  static get instance(): Runner {
    if (!Runner.current?.valid) Runner.current = (game.root.find('Canvas') ?? game.root).add(Runner);
    return Runner.current;
  }

  AddUpdater(update: (seconds: number) => void): void {
    this.updateFuncs = [...this.updateFuncs, update];
  }

  /** Removes the callback once, where it was added last. */
  RemoveUpdate(update: (seconds: number) => void): void {
    const last = this.updateFuncs.lastIndexOf(update);
    this.updateFuncs = this.updateFuncs.filter((_, index) => index !== last);
  }

  override update(seconds: number): void {
    for (const update of this.updateFuncs) update(seconds);
  }
}
