import type { item_airship } from '../../activity/online_prize/item_airship';
import { OnlinePrizeData } from '../../activity/online_prize/OnlinePrizeData';
import { App, E_APP_ABILITY } from '../../core/App';
import { COMMON_MSG, DATA_CHANGE, DRAMA_MSG, EChatChannel, SMALL_EFFECT } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { getPoolNodeByUrl, nodeBackToPool } from '../../core/pool/ObjectPool';
import { TableHelper } from '../../core/TableHelper';
import { Component, type Node, type Point, register } from '../../engine';
import type { ChatEntrace } from '../../guild_social/chat/ChatEntrace';
import { G_PetData } from '../../pet/PetData';
import type { PetHeadItem } from '../../pet/widgets/PetHeadItem';
import type { item_privilegeCard } from '../../shop/privilege/item_privilegeCard';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import type { item_textBubble } from '../bubbles/item_textBubble';
import type { textBubble_lootdrop_boss } from '../bubbles/textBubble_lootdrop_boss';
import { privilegeCardWaits } from './mainBadges';

/**
 * Widgets of other features that start by themselves, each with the node of the main screen's layout on which it stands.
 */
const hosted: readonly (readonly [layout: string, place: string])[] = [
  ['UI_MainActivity', 'root_activities'],
  ['item_season_UImain', 'root_season'],
  ['item_herald', 'root_herald'],
  ['item_notice', 'root_notice'],
];

/** What the main screen calls on the widgets that it starts, by the name of their component. */
interface Widgets {
  ChatEntrace: ChatEntrace;
  PetHeadItem: PetHeadItem;
  item_privilegeCard: item_privilegeCard;
  item_airship: item_airship;
  item_textBubble: item_textBubble;
  textBubble_lootdrop_boss: textBubble_lootdrop_boss;
}

function widget<K extends keyof Widgets>(node: Node | undefined, name: K): Widgets[K] | undefined {
  return (node?.valid && (node.get<Component>(name) as unknown as Widgets[K])) || undefined;
}

/** How many power changes can show at once without waiting for their layout. */
const readyPowerChanges = 3;

/** Puts the widgets of other features on the main screen and keeps them going. */
export class MainWidgets extends Component {
  static {
    register(MainWidgets, 'MainWidgets');
  }

  /** By place and name, so that each is made once however often it is asked for. */
  private readonly made = new Map<string, Promise<Node | undefined>>();

  override onLoad(): void {
    const { GameEvent } = EventMgr.Instance;
    GameEvent.Register(COMMON_MSG.FUN_UNLOCK, this.onUnlock, this);
    GameEvent.Register(COMMON_MSG.PRIVILEGE_CHANGE, this.UpdatePrivilegeRp, this);
    GameEvent.Register(COMMON_MSG.ANVIL_LEVEL_UP, this.showBtnGroup, this);
    GameEvent.Register(COMMON_MSG.DATA_CHANGE, this.onDataChange, this);
    GameEvent.Register(COMMON_MSG.ON_MAIN_PET_INIT, this.placePetBubble, this);
    GameEvent.Register(DRAMA_MSG.EVENT, this.onDrama, this);
  }

  override onDestroy(): void {
    EventMgr.Instance.GameEvent.UnRegisterAll(this);
  }

  override start(): void {
    for (const [layout, place] of hosted) void this.put(layout, place);
    void this.showPet();
    void this.put('chat_entrace', 'root_chat').then(node => widget(node, 'ChatEntrace')?.Show(EChatChannel.WORLD));
    void this.put('textBubble_lootdrop_boss', 'layout_bubble').then(node =>
      widget(node, 'textBubble_lootdrop_boss')?.Show(
        this.node.find('btn_dragon_summon')!,
        this.node.find('root_herald')!,
      ),
    );
    this.onlinePrize();
    void this.showBtnGroup();
    // Not while the main screen opens.
    this.scheduleOnce(() => {
      getPoolNodeByUrl(SMALL_EFFECT.item_powerChange, readyPowerChanges).then(
        nodes => nodes.forEach(nodeBackToPool),
        error => logger.error('The change of the fight power cannot be prepared', error),
      );
    }, 0.5);
  }

  /** The widget of that name at a place; nothing when its layout cannot be loaded. */
  private put(layout: string, place: string, name = layout): Promise<Node | undefined> {
    const key = `${place}/${name}`;
    let node = this.made.get(key);
    if (!node) this.made.set(key, (node = this.make(layout, place, name)));
    return node;
  }

  private async make(layout: string, place: string, name: string): Promise<Node | undefined> {
    const prefab = await BundleMgr.loadPrefeb(layout);
    if (!prefab || !this.valid) return undefined;
    const node = prefab.create();
    node.name = name;
    return this.node.find(place)!.addChild(node);
  }

  private onUnlock(): void {
    void this.showBtnGroup();
    void this.showPet();
  }

  private onDataChange(kind: DATA_CHANGE): void {
    if (kind === DATA_CHANGE.PET_DATA) void this.showPet();
  }

  /** The boss's button and the bubbles stay out of the opening drama until it has introduced the boss. */
  private onDrama(kind: DRAMA_MSG): void {
    if (kind !== DRAMA_MSG.PREINIT && kind !== DRAMA_MSG.LOOTDRP_SUMMON) return;
    for (const name of ['btn_dragon_summon', 'layout_bubble']) {
      this.node.find(name)!.active = kind === DRAMA_MSG.LOOTDRP_SUMMON;
    }
  }

  // The pet

  /** The pet button shows the battle pet in place of its own picture. */
  private async showPet(): Promise<void> {
    const pet = G_PetData.isUnlock ? G_PetData.battlePet : undefined;
    const place = this.node.find('root_pet')!;
    place.active = Boolean(pet);
    place.parent!.child('palce')!.active = !pet;
    const head = pet && widget(await this.put('pet_head_item', 'root_pet'), 'PetHeadItem');
    if (!head) return;
    // Its level could not be read at this size.
    void head.Show({ configId: pet.configId, level: 0, starLevel: pet.starLevel, isOwn: true, hideTags: true });
    head.EnableBtnClick(false);
  }

  private async placePetBubble(head: Point): Promise<void> {
    const bubble = await this.put('item_textBubble', 'layout_bubble');
    if (bubble?.valid) bubble.setWorldPosition(head.x, head.y);
  }

  letPetSpeak(): void {
    widget(this.node.find('item_textBubble') ?? undefined, 'item_textBubble')?.speak();
  }

  // Privilege cards

  private privilegeCards() {
    return TableHelper.getAllConfigs('PrivilegeCardCfg');
  }

  private async showBtnGroup(): Promise<void> {
    for (const [i, row] of this.privilegeCards().entries()) {
      widget(await this.put('item_privilegeCard', 'btn_group', `btn_${i + 1}`), 'item_privilegeCard')?.init(row);
    }
    if (this.valid) this.UpdatePrivilegeRp();
  }

  private UpdatePrivilegeRp(): void {
    const group = this.node.find('btn_group')!;
    for (const [i, row] of this.privilegeCards().entries()) {
      const frame = group.child(`btn_${i + 1}`)?.find('frame_main_small');
      if (!frame) continue;
      showRedPoint(frame, privilegeCardWaits(row) && 'hint', -10, -10);
    }
  }

  // The online prize

  /** Looks every second whether a prize can be taken, until the airship that brings it shows. */
  readonly onlinePrize = (): void => {
    this.unschedule(this.onlinePrize);
    if (!App.instance.hasAbility(E_APP_ABILITY.SHARE)) return;
    const ship = this.node.find('airNode')!.children[0];
    if (OnlinePrizeData.Instance.getCanGet()) {
      void this.launchAirship(ship);
      return;
    }
    widget(ship, 'item_airship')?.disappear();
    this.scheduleOnce(this.onlinePrize, 1);
  };

  private async launchAirship(present: Node | undefined): Promise<void> {
    // A ship that has flown off has left the tree, and the next prize needs another.
    const last = await this.made.get('airNode/item_airship');
    if (last && !present) this.made.delete('airNode/item_airship');
    widget(await this.put('item_airship', 'airNode'), 'item_airship')?.init();
  }
}
