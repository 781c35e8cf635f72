import { COMMON_MSG, EConfirmType } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { type Node, RichText, register } from '../../engine';
import { BundleMgr } from '../assets/BundleMgr';
import { type Price, showPayable } from '../items/showAffordable';
import { setTone } from '../kit';
import { PopWindow } from '../window/PopWindow';
import { UIbase } from '../window/UIbase';

/**
 * Asks before an action. The caller hears the answer by `CallBack`: 1 for yes, 0 for no, false for the cross.
 * Names that players wrote go through `escapeText` before they enter the text.
 */
export class UI_ConfirmDialog extends PopWindow {
  static {
    register(UI_ConfirmDialog, 'UI_ConfirmDialog');
  }

  m_type = EConfirmType.cancel_and_confirm;
  private question: () => string = () => '';
  /** Counts what was put into the dialog: what arrives late is not shown. */
  private content = 0;

  override _onLoad(): void {
    this.bindTouchEnd('btn_cancel', () => this.Close(0));
    this.bindTouchEnd('btn_confirm', () => this.Close(1));
    this.on(COMMON_MSG.DATA_CHANGE, this.showQuestion);
  }

  /** A further question takes the place of an open one: its opener must not get the answer to the former. */
  override get __hasShowed__(): boolean {
    return false;
  }

  /** `text` is a function where it names something that may change while the player reads, such as a price. */
  override async Show(type = EConfirmType.cancel_and_confirm, text: string | (() => string) = ''): Promise<void> {
    this.m_type = type;
    setTone(this.part('btn_confirm'), 'gold');
    this.showPrice(() => []);
    this.part('btn_cancel').active = type === EConfirmType.cancel_and_confirm;
    this.question = typeof text === 'string' ? () => text : text;
    this.showQuestion();
    void this.SetContent();
    await super.Show(type, text);
  }

  private showQuestion(): void {
    const label = this.part('rtxt', RichText);
    label.text = this.question();
    label.node.active = label.text !== '';
  }

  /** Tells what a yes costs: its button is grey while the player has too little. The caller takes the payment. */
  showPrice(price: Price): void {
    showPayable(this.part('btn_confirm'), price);
  }

  /** Puts a layout below the text, in place of what was there, and shows its window with the arguments. */
  async SetContent(path = '', ...args: unknown[]): Promise<UIbase | undefined> {
    const id = ++this.content;
    const root = this.part('root_content');
    for (const child of [...root.children]) if (child.name !== 'rtxt') child.destroy();
    if (!path) return undefined;
    let node: Node;
    try {
      node = await BundleMgr.loadPreSync(path);
    } catch (error) {
      logger.error(`The content ${path} of a dialog cannot be shown`, error);
      return undefined;
    }
    if (id !== this.content || !root.valid) {
      node.destroy();
      return undefined;
    }
    root.addChild(node);
    const window = node.get(UIbase) ?? undefined;
    await window?.Show(...args);
    return window;
  }
}
