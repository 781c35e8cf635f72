import { randmonNum } from '../../core/common/values';
import { COMMON_MSG, EGlobalId } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { TableHelper } from '../../core/TableHelper';
import { Button, Clips, Component, game, Label, type Node, register } from '../../engine';
import { G_PetData } from '../../pet/PetData';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { G_LootDropAdventureMgr } from '../field/LootDropAdventureMgr';

/** `Type` of the lines that every pet may say; the others belong to one pet. */
const anyPet = 0;

/** What the battle pet says: by itself every now and then, and when it is tapped. */
export class item_textBubble extends Component {
  static {
    register(item_textBubble, 'item_textBubble');
  }

  private bg!: Node;
  /** Each line with the sum of the weights up to it. */
  private txtList: { text: string; total: number }[] = [];
  /** The game's time from which on a new line may be asked for. */
  private nextLine = 0;

  override onLoad(): void {
    this.bg = this.node.child('bg')!;
    this.bg.child('body')!.add(Button, { transition: 'none', clickEvents: [{ handler: () => this.onTap() }] });
    EventMgr.Instance.GameEvent.Register(COMMON_MSG.ON_MAIN_PET_INIT, this.takePet, this);
    this.takePet();
    this.fallSilent();
  }

  override onDestroy(): void {
    EventMgr.Instance.GameEvent.UnRegisterAll(this);
  }

  private takePet(): void {
    const pet = G_PetData.battlePet;
    if (!pet) return;
    let total = 0;
    this.txtList = TableHelper.getAllRows('PetstoryCfg')
      .filter(({ config }) => config.Type === anyPet || config.PetId === pet.configId)
      .map(({ config }) => ({ text: config.Desc, total: (total += config.Probability) }));
  }

  private onTap(): void {
    playSound(Effect_Enum.click);
    this.speak();
  }

  speak(): void {
    if (game.time < this.nextLine) return;
    const drawn = randmonNum(1, this.txtList.at(-1)?.total ?? 0);
    const line = this.txtList.find(({ total }) => total >= drawn);
    if (!line || !G_LootDropAdventureMgr.getNpcPet()) {
      this.fallSilent();
      return;
    }
    this.nextLine = game.time + Number(TableHelper.getGlobalValue(EGlobalId.petSpeechTapPauseSeconds)) * 1000;
    this.node.find('lb_txt')!.get(Label)!.text = line.text;
    this.bg.active = true;
    this.bg.get(Clips)!.play();
    this.unscheduleAll();
    this.scheduleOnce(() => this.fallSilent(), Number(TableHelper.getGlobalValue(EGlobalId.petSpeechSeconds)));
  }

  private fallSilent(): void {
    const [least, most] = String(TableHelper.getGlobalValue(EGlobalId.petSpeechPauseSeconds)).split(';').map(Number);
    this.bg.active = false;
    this.unscheduleAll();
    this.scheduleOnce(() => this.speak(), randmonNum(least, most));
  }
}
