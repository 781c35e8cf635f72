import { Label, RichText, register, Sprite, tween } from '../../engine';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { GuideData } from '../guide/GuideData';
import type { StoryLine } from './StoryMgr';

/** `SpeakSite` of a line. */
const left = 1;
const right = 2;

/** How far the middle of the panel is from the lower edge of the screen, and how far it reaches up and down from there. */
const panelHeight = 190;
const reachUp = 118;
const reachDown = 126;

/** How far the words are from the middle of the panel, away from the speaker. */
const besideSpeaker = 95;

/** A dialogue: each line is typed out beside its speaker. A tap completes the line, the next one goes on. */
export class UI_Story extends MiddleWindow {
  static {
    register(UI_Story, 'UI_Story');
  }

  static override Instance: UI_Story | undefined;

  override startScale = 0.9;

  /** The lines that have not begun. */
  stepObjList: StoryLine[] = [];
  currStep: StoryLine | undefined;
  /** A line is being typed. */
  isRuning = false;
  /** Seconds for each character. */
  interval = 0.05;
  private cb: (() => void) | undefined;
  private richtext!: RichText;
  /** Seconds since the line began. */
  private typed = 0;

  override InitUI(): void {
    this.richtext = this.part('richtext', RichText);
    tween(this.part('arrow')).forever(bob => bob.by(0.25, { y: 8 }, 'circOut').by(0.25, { y: -8 }, 'circIn'));
  }

  /** `cb` runs when the window closes, also when somebody else closes it. */
  override init(lines: StoryLine[], cb?: () => void): this {
    this.cb = cb;
    this.stepObjList = lines;
    this.interval = 1 / (lines[0]?.SpeakSpeed || 20);
    this.isRuning = false;
    // A drama is what the player looks at while its figures speak.
    this.part('shade').active = this.page?.config.name !== 'UI_DramaStory';
    this.stepAside();
    this.runStory();
    return this;
  }

  /** The panel stands below or above the button that it speaks about, unless that is out of its way or fills the screen. */
  private stepAside(): void {
    const screen = this.node.worldRect();
    const topic = GuideData.Instance.topic?.worldRect();
    const low = topic ? topic.y - screen.y : 0;
    const high = topic ? low + topic.height : 0;
    const isCovered = low < panelHeight + reachUp && high > panelHeight - reachDown && high < screen.height / 2;
    const aside = low > reachUp + reachDown ? low - reachUp : high + reachDown;
    const bottom = isCovered ? aside : panelHeight;
    const root = this.part('root');
    if (root.margins?.bottom !== bottom) root.margins = { x: 0, bottom };
  }

  override OnDisable(): void {
    const { cb } = this;
    this.cb = undefined;
    cb?.();
  }

  /** Begins the next line. */
  runStory(): void {
    const line = this.isRuning ? undefined : this.stepObjList.shift();
    if (!line) return;
    this.currStep = line;
    const onLeft = line.SpeakSite === left;
    this.part('left_node').active = onLeft;
    this.part('right_node').active = line.SpeakSite === right;
    this.part('leftRoleName', Label).text = line.Name;
    this.part('rightRoleName', Label).text = line.Name;
    this.part(onLeft ? 'leftRoleImg' : 'rightRoleImg', Sprite).path = `Herodraw/${line.Img}`;
    this.part('words').x = onLeft ? besideSpeaker : -besideSpeaker;
    this.richTextAni(line.SpeakContent);
  }

  /** The whole line is laid out first, so that no word jumps to the next row while it is typed. */
  private richTextAni(text: string): void {
    this.richtext.text = text;
    this.richtext.shown = 0;
    this.typed = 0;
    this.setTyping(true);
  }

  private setTyping(on: boolean): void {
    this.isRuning = on;
    this.part('arrow').opacity = on ? 0 : 255;
    if (!on) this.richtext.shown = this.richtext.characterCount;
  }

  override update(seconds: number): void {
    // The window of the button may still be opening, and the phone may be folded.
    this.stepAside();
    if (!this.isRuning) return;
    this.typed += seconds;
    const letters = Math.floor(this.typed / this.interval);
    if (letters > this.richtext.characterCount) this.setTyping(false);
    else this.richtext.shown = letters;
  }

  onClickContent(): void {
    if (this.isRuning) this.setTyping(false);
    else if (this.stepObjList.length) this.runStory();
    else this.close();
  }
}
