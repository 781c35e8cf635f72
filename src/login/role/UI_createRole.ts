import { JOB_ID, ViewDirection } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { clickOf, Label, register, Skeleton, Sprite } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { UIbase, UIType } from '../../ui/window/UIbase';
import { UI_Login } from '../flow/UI_Login';
import { UserData } from '../UserData';

/** Where a new player chooses the job. The flow into the game makes the first role by itself and does not need it. */
export class UI_createRole extends UIbase {
  static {
    register(UI_createRole, 'UI_createRole');
  }

  override UItype = UIType.PopWin;
  override direction = ViewDirection.None;

  choseIndex = 0;
  /** What the roles say: numbers from 1 with their texts, as "1:…;2:…". */
  word = '';

  override _onLoad(): void {
    this.word = [1, 2].map(role => `${role}:${i18nLanguage(`txt_createrole_0${role}`)}`).join(';');
    this.bindTouchEnd('btn_confirm', () => void this.confirm());
  }

  override init(): void {
    this.choseRole(null, '0');
  }

  choseRole(_event: unknown, index: string): void {
    this.choseIndex = Number(index) || 0;
    const lines = new Map(this.word.split(';').map(line => [line.split(':')[0], line.slice(line.indexOf(':') + 1)]));
    const line = lines.get(String(this.choseIndex + 1));
    if (line) this.part('wordLbl', Label).text = line;
    this.part('roles').children.forEach((role, i) => {
      role.active = i === this.choseIndex;
      if (role.active) greet(role.first(Skeleton));
    });
    this.part('icons').children.forEach((button, i) => {
      const chosen = i === this.choseIndex;
      button.child('choose')!.active = chosen;
      for (const name of ['icon', 'border']) button.child(name)!.get(Sprite)!.grey = !chosen;
    });
  }

  async confirm(): Promise<void> {
    if (await this.ask(() => this.create())) this.close();
  }

  private async create(): Promise<boolean> {
    const job = this.choseIndex === 1 ? JOB_ID.SM : JOB_ID.HERO;
    const reply = await UserData.Instance.choseRole(job).catch(() => undefined);
    if (!reply || reply.error) {
      void showTips(reply ? `创角失败,错误码:${reply.error}` : '创角失败');
      return false;
    }
    await UI_Login.Instance?.enterGameScene(true);
    return true;
  }
}

async function greet(figure: Skeleton | null): Promise<void> {
  if (await figure?.playOnce('ui_show', 0.1)) figure?.play('idle', true, 0.15);
}

/** The button of a role. */
export const chooses = (index: number) => clickOf(UI_createRole, 'choseRole', String(index));
