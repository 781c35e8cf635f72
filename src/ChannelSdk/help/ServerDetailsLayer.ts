import { Label, RichText, register } from '../../engine';
import { HelpPage } from './HelpPage';
import type { AnswerLayout } from './service';

/** One answer. The player tells whether it helped. */
export class ServerDetailsLayer extends HelpPage {
  static {
    register(ServerDetailsLayer, 'ServerDetailsLayer');
  }

  problemID = 0;
  private data: AnswerLayout | undefined;

  setLayerData(data: AnswerLayout, problemID: number, vote: (solved: boolean, id: number) => void): void {
    Object.assign(this, { data, problemID });
    for (const [name, solved] of [
      ['zanButton', true],
      ['noZanButton', false],
    ] as const) {
      this.tapped(name, () => {
        this.showThanks(true);
        vote(solved, this.problemID);
      });
    }
    this.part('content').active = true;
    this.draw();
  }

  protected draw(): void {
    this.showThanks(false);
    if (!this.data) return;
    const { info, class: of } = this.data;
    this.part('title', Label).text = of.name;
    this.part('subTitle', Label).text = of.description;
    this.part('qLable', Label).text = info.title;
    this.part('dProblemL', RichText).text = `<color=#A6AEC7>${info.answer}</color>`;
  }

  private showThanks(shown: boolean): void {
    this.part('btnNode').active = !shown;
    this.part('hasClickNode').active = shown;
  }
}
