import { Button, Label, register, Sprite } from '../../engine';
import { HelpPage, showPicture } from './HelpPage';
import { ServerEnums } from './ServerEnums';
import type { MainLayout, Player, Question } from './service';

/** The first page: who asks, what many ask, and where the rest is found. */
export class ServerListLayer extends HelpPage {
  static {
    register(ServerListLayer, 'ServerListLayer');
  }

  private data: MainLayout | undefined;
  private player: Player | undefined;
  private tap: (kind: ServerEnums, id: number) => void = () => {};

  setLayerData(data: MainLayout | undefined, tap: (kind: ServerEnums, id: number) => void): void {
    this.data = data;
    this.tap = tap;
    this.draw();
  }

  setUserInfo(player: Player): void {
    this.player = player;
    this.drawPlayer();
  }

  protected draw(): void {
    this.drawPlayer();
    if (!this.data) return;
    this.fill<Question>('hotQuestionsView', 'item1', this.data.hot_questions, (item, { id, title }) => {
      item.find('Label')!.get(Label)!.text = title;
      item.get(Button)!.clickEvents = [{ handler: () => this.tap(ServerEnums.ServerListTypeHot, id) }];
    });
    // Three share a row.
    const width = this.part('classesView').width / 3 - 1;
    this.fill('classesView', 'item2', this.data.classes, (item, { id, name, description, icon_url }) => {
      item.width = width;
      const content = item.child('ContentNode')!;
      content.child('Title')!.get(Label)!.text = name;
      content.child('Title1')!.get(Label)!.text = description;
      showPicture(content.child('Icon')!.get(Sprite)!, icon_url);
      content.get(Button)!.clickEvents = [{ handler: () => this.tap(ServerEnums.ServerListTypeClass, id) }];
    });
  }

  private drawPlayer(): void {
    if (!this.player) return;
    this.part('nickNameL', Label).text = this.player.nickname;
    showPicture(this.part('headIcon', Sprite), this.player.avatarurl);
  }
}
