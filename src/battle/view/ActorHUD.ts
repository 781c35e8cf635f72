import { BASE_ATTR, EGlobalId, SMALL_PREFEB } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { getPoolNodeByUrl, nodeChildrenBackToPool } from '../../core/pool/ObjectPool';
import { TableHelper } from '../../core/TableHelper';
import { GlobalCFGUtils } from '../../data/access/GlobalCFGUtils';
import { Node, type Point, ProgressBar, Sprite } from '../../engine';
import { Health } from '../../ui/kit';
import { LogicActor, type LogicActorBase } from '../sim';
import layout from './Enemy.prefab';
import { item_pop } from './pops/item_pop';

/** How far the mana bar hangs below the middle of the layout. */
const manaDepth = 18;
const iconSize = 36;

/** The row of buff icons, in the order in which their buffs first appeared. */
export class UIBuf {
  private readonly items = new Map<number, Node>();

  constructor(readonly rootNode: Node) {}

  addBuf(bufId: number): void {
    const icon = TableHelper.getTableRow('BuffCfg', bufId)?.config.Icon;
    if (!icon) return;
    let node = this.items.get(bufId);
    if (!node) {
      node = this.rootNode.addChild(new Node(`${bufId}`));
      node.setSize(iconSize, iconSize);
      node.add(Sprite, { fit: 'inside' }).path = `Buff/${icon}`;
      this.items.set(bufId, node);
    }
    node.active = true;
  }

  removeBuf(bufId: number): void {
    const node = this.items.get(bufId);
    if (node) node.active = false;
  }
}

/** Hit points, mana and buffs over a hero's head, and the numbers that rise from there. */
export class ActorHUD {
  readonly node = layout.create();
  readonly uiBuf = new UIBuf(this.node.child('Buf')!);
  readonly hpBar = this.node.child('Hp')!.get(Health)!;
  readonly mpBar = this.node.child('Mp')!.get(ProgressBar)!;
  private readonly popNode = this.node.child('Pop')!;
  /** For numbers that are not those of the blow itself: smaller, and towards the middle of the field. */
  private readonly asideNode = this.node.child('Aside')!;

  /** @param top the top of the figure's head in the world */
  constructor(
    private readonly actor: LogicActorBase,
    parent: Node,
    top: Point,
  ) {
    const offset = GlobalCFGUtils.get(EGlobalId.lifeBarOffset);
    parent.addChild(this.node);
    this.node.setWorldPosition(top.x + offset.x, top.y + offset.y + manaDepth);
    this.asideNode.x *= actor.isSelf ? 1 : -1;
    this.hpBar.node.child('bar')!.get(Sprite)!.path = actor.isSelf ? 'ui/bar_green' : 'ui/bar_red';
    const endless = actor instanceof LogicActor && actor.isAlwaysAlive;
    this.showHP(!endless);
    // A hero with only a normal attack has no use for mana.
    this.showMP(!endless && actor.skillCount > 1);
    this.hpBar.change(actor.healthy, true);
    this.updateMP();
  }

  updateHP(): void {
    this.hpBar.change(this.actor.healthy);
  }

  updateMP(): void {
    this.mpBar.progress = this.actor.getPropVal(BASE_ATTR.mp) / (this.actor.getPropVal(BASE_ATTR.maxMp) || 1);
  }

  showHP(shown: boolean): void {
    this.hpBar.node.active = shown;
  }

  showMP(shown: boolean): void {
    this.mpBar.node.active = shown;
  }

  /** Numbers that are on their way rise to their end. */
  show(shown: boolean): void {
    for (const part of this.node.children)
      if (part !== this.popNode && part !== this.asideNode) part.opacity = shown ? 255 : 0;
  }

  showPopText(value: number, aside = false): void {
    this.pop(SMALL_PREFEB.item_pop_hit, value, aside);
  }

  showPopText_heal(value: number, aside = false): void {
    this.pop(SMALL_PREFEB.item_pop_heal, value, aside);
  }

  showPopTextCrit(value: number, aside = false): void {
    this.pop(SMALL_PREFEB.item_pop_crit, value, aside);
  }

  /** The word for a combo, counterattack, dodge or stun, by the attribute that is its chance. */
  showPopPic(attr: BASE_ATTR): void {
    this.pop(SMALL_PREFEB.item_pop_pic, attr);
  }

  private pop(url: string, value: number, aside = false): void {
    getPoolNodeByUrl(url).then(
      ([node]) => node?.get(item_pop)?.init(aside ? this.asideNode : this.popNode, value),
      error => logger.error(`${url} cannot be shown`, error),
    );
  }

  onDestroy(): void {
    for (const anchor of [this.popNode, this.asideNode]) nodeChildrenBackToPool(anchor);
    this.node.destroy();
  }
}
