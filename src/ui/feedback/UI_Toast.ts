import { TimeMgr } from '../../core/TimeMgr';
import { Label, register, type Tween, tween } from '../../engine';
import { UIbase } from '../window/UIbase';
import { UIZindex } from '../window/UIZindex';

/** One message that fades out by itself. A further one takes its place and begins anew. */
export class UI_Toast extends UIbase {
  static {
    register(UI_Toast, 'UI_Toast');
  }

  static override Instance: UI_Toast | undefined;

  private tween: Tween | undefined;

  override _onLoad(): void {
    this.page!.node.z = UIZindex.UI_Toast;
  }

  override async init(text: string): Promise<void> {
    const { node } = this;
    // It would close the window under this text.
    this.tween?.stop();
    node.opacity = 0;
    this.part('txt', Label).text = text;
    await TimeMgr.Instance.awaitTime();
    if (!this.valid || this.isClose) return;
    node.opacity = 255;
    this.tween?.stop();
    this.tween = tween(node)
      .delay(1.5)
      .to(1, { opacity: 0 })
      .call(() => this.close());
  }
}
