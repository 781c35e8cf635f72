import { game, Label, type Node, stopTweens, type TouchInfo, tween } from '../../engine';

/** The loading screen's only dialog: something failed, try again or leave. It stands over its own nodes. */
export class ConfirmDialog {
  constructor(private readonly _root: Node) {
    this.hide();
  }

  get shown(): boolean {
    return this._root.active;
  }

  /** While the dialog is shown, further calls change nothing. */
  show(message: string, onRetry?: () => void): void {
    if (this.shown || !this._root.valid) return;
    this._root.active = true;
    this.button('btn_cancel', '退出游戏', () => game.end());
    this.button('btn_confirm', '重试', () => onRetry?.());
    this._root.child('root/rtxt')!.get(Label)!.text = message;
    const panel = this._root.child('root')!;
    panel.setScale(0.8);
    tween(panel).to(0.2, { scale: 1 }, 'backOut');
  }

  hide(): void {
    this._root.active = false;
  }

  private button(name: string, text: string, tapped: () => void): void {
    const button = this._root.child(`root/root_btns/${name}`)!;
    button.child('root/txt_')!.get(Label)!.text = text;
    for (const type of ['touch-start', 'touch-end', 'touch-cancel'] as const) button.off(type);
    const press = (scale: number) => {
      stopTweens(button);
      tween(button).to(0.08, { scale });
    };
    button.on('touch-start', () => press(0.93));
    button.on('touch-cancel', () => press(1));
    button.on('touch-end', touch => {
      press(1);
      if (isOn(button, touch)) tapped();
    });
  }
}

/** A finger that slid off the button before it left the glass has changed its mind. */
function isOn(button: Node, { x, y }: TouchInfo): boolean {
  const rect = button.worldRect();
  return x >= rect.x && x <= rect.x + rect.width && y >= rect.y && y <= rect.y + rect.height;
}
