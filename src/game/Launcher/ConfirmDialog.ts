import { Button, game, Label, type Node, RichText, tween } from '../../engine';

/** The loading screen's only dialog: something failed, try again or leave. */
export class ConfirmDialog {
  constructor(private readonly _root: Node) {
    this.hide();
  }

  /** While the dialog is shown, further calls change nothing. */
  show(message: string, onRetry?: () => void): void {
    if (this._root.active || !this._root.valid) return;
    this._root.active = true;
    this.setButton('btn_cancel', '退出游戏', () => game.end());
    this.setButton('btn_confirm', '重试', () => onRetry?.());
    const panel = this._root.child('root')!;
    panel.child('rtxt')!.get(RichText)!.text = message;
    panel.setScale(0.8);
    tween(panel).to(0.2, { scale: 1 }, 'backOut');
  }

  hide(): void {
    this._root.active = false;
  }

  private setButton(name: string, text: string, tapped: () => void): void {
    const button = this._root.child(`root/root_btns/${name}`)!;
    button.child('root/txt_')!.get(Label)!.text = text;
    button.get(Button)!.clickEvents = [{ handler: tapped }];
  }
}
