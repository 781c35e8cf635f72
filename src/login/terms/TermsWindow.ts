import { zIndex } from '../../core/common/nodes';
import { logger } from '../../core/Logger';
import { G_PACK_CHANNEL } from '../../core/PackDefine';
import { TableHelper } from '../../core/TableHelper';
import { buildAgain, type Node, register, TextBase } from '../../engine';
import { textStyles } from '../../ui/kit/theme';
import { PopWindow } from '../../ui/window/PopWindow';
import { loadTables } from '../tables';

/** Endings of the documents' keys, by the channel that distributes the game. */
const documents: Record<string, string> = { dorvk: 'qov', tarsek: 'rimu', VAZ: 'VAZ', SDKGlimmer: 'main' };

/** The document's name, and the names of its parts. */
const heading = /^(《[^》]+》[^，。]{0,8}|[一二三四五六七八九十]+、.{1,16})$/;

/** Milliseconds between two lines: those that are seen at once come one after the other. */
const lineDelay = (line: number) => line * (line <= 10 ? 30 : 10);

/** Shows a legal document line by line, each a copy of the line "lb_txt" of the layout. */
export abstract class TermsWindow extends PopWindow {
  static {
    register(TermsWindow, 'TermsWindow');
  }

  /** First part of the document's key. */
  protected abstract readonly document: string;

  override start(): void {
    void this.write().catch(error => logger.error(`${this.document} cannot be shown`, error));
  }

  private async write(): Promise<void> {
    await loadTables();
    if (!this.valid) return;
    const key = `${this.document}_${documents[G_PACK_CHANNEL] ?? 'qov'}`;
    const text = TableHelper.getTableRow('UserProtocleCfg', key, 'Key')?.config.Des;
    const template = this.part('lb_txt');
    text?.split('\n').forEach((line, i) => {
      if (line) this.scheduleOnce(() => this.addLine(template, line, i), lineDelay(i) / 1000);
    });
  }

  private addLine(template: Node, text: string, place: number): void {
    const line = buildAgain(template);
    Object.assign(line.get(TextBase)!, { text, ...(heading.test(text) && textStyles.heading) });
    line.opacity = 0;
    line.active = true;
    template.parent!.addChild(line);
    // Short lines are written sooner than long ones before them.
    zIndex(line, place);
    this.scheduleOnce(() => {
      line.opacity = 255;
    }, 0.01);
  }
}
