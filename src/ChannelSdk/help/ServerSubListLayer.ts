import { Button, Label, register } from '../../engine';
import { HelpPage } from './HelpPage';
import type { ClassLayout, Question } from './service';

/** The questions of one class. */
export class ServerSubListLayer extends HelpPage {
  static {
    register(ServerSubListLayer, 'ServerSubListLayer');
  }

  classID = 0;
  private data: ClassLayout | undefined;
  private tap: (id: number) => void = () => {};

  setLayerData(data: ClassLayout, classID: number, tap: (id: number) => void): void {
    Object.assign(this, { data, classID, tap });
    this.part('content').active = true;
    this.draw();
  }

  protected draw(): void {
    if (!this.data) return;
    const { name, description } = this.data.class;
    this.part('title', Label).text = name;
    this.part('subTitle', Label).text = description;
    this.fill<Question>('hotQuestionsView', 'item1', this.data.questions, (item, { id, title }) => {
      item.find('Label')!.get(Label)!.text = title;
      item.get(Button)!.clickEvents = [{ handler: () => this.tap(id) }];
    });
  }
}
