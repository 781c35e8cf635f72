import { logger } from '../../core/Logger';
import type { DramaRecord } from '../../data/store/cells';
import type { Node } from '../../engine';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { DramaAct } from './DramaAct';
import { DramaContext } from './DramaContext';
import type { DramaScriptBase } from './DramaScriptBase';

/** How many layouts load at a time. */
const batchSize = 10;

/** One drama being played: its objects stand below `root`, and its acts follow each other. */
export class Drama {
  readonly context: DramaContext;
  private curScript: DramaAct | undefined;

  constructor(
    readonly data: DramaRecord,
    private readonly root: Node,
  ) {
    this.context = new DramaContext(data);
  }

  /** Ends after the last act, or soon after `destroy`. */
  async play(script?: DramaScriptBase): Promise<void> {
    await this.loadResources();
    if (!this.context.ended) await script?.postInit(this.context);
    for (const act of this.data.scripts) {
      if (this.context.ended) return;
      this.curScript = new DramaAct(this.context, act);
      await this.curScript.play(script);
    }
  }

  skip(): void {
    this.curScript?.skip();
  }

  destroy(): void {
    this.context.destroy();
    this.skip();
  }

  /** The drama goes on without an object that cannot be loaded. */
  private async loadResources(): Promise<void> {
    const { resources } = this.data;
    for (let first = 0; first < resources.length; first += batchSize) {
      const batch = resources.slice(first, first + batchSize);
      const loads = await Promise.allSettled(batch.map(({ path }) => BundleMgr.loadPreSync(path)));
      loads.forEach((load, i) => {
        if (load.status === 'rejected') logger.warn(`The drama goes on without ${batch[i]!.path}`);
        else this.adopt(batch[i]!.name, load.value);
      });
    }
  }

  private adopt(name: string, node: Node): void {
    if (this.context.ended) {
      node.destroy();
      return;
    }
    node.active = false;
    this.context.addObject(name, this.root.addChild(node));
  }
}
