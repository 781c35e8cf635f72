import { CameraMgr } from '../../../battle/view/CameraMgr';
import { DRAMA_MSG, EForward, ELootDropNPCType, EUnlockId } from '../../../core/Enums';
import { EventMgr } from '../../../core/EventMgr';
import { arrangeNow, game, Node, Skeleton, tween } from '../../../engine';
import { openWindow } from '../../../ui/neighbours';
import { G_FunUnlockMgr } from '../../FunUnlockMgr';
import { land } from '../../field/hitEffects';
import { LootDropAdventureCtrl } from '../../field/LootDropAdventureCtrl';
import { G_LootDropNpcMgr } from '../../field/LootDropNpcMgr';
import { Scene_main } from '../../main/Scene_main';
import type { DramaAct } from '../DramaAct';
import type { DramaContext } from '../DramaContext';
import { DramaScriptBase } from '../DramaScriptBase';

const { HERO, HERO_PET, MONSETR } = ELootDropNPCType;

const nightHour = 19;
const actorLayer = 'LOOT_NPC';
/** The position of the drama file that lies in the middle of the field, on its ground. */
const middle = { x: 375, y: 650 };
/** Width that the scene takes, from the fallen hero to the dragon's wing. Narrower screens show all of it smaller. */
const breadth = 760;
/** The objects that stand among the figures of the field. */
const onField = ['long', 'angle', 'chest', 'hurt', 'hurt2'];
/** Milliseconds after which the drama begins without the hero. */
const heroPatience = 10_000;

const announce = (message: DRAMA_MSG) => EventMgr.Instance.GameEvent.Dispatch(DRAMA_MSG.EVENT, message);

/** The opening: on the field at night a double of the hero meets the black dragon. Then the first guide follows. */
export class DramaScript1001 extends DramaScriptBase {
  override _check(): boolean {
    return true;
  }

  override async preInit(): Promise<void> {
    void Scene_main.Instance?.showBg(nightHour);
    CameraMgr.instance.removeLayer(actorLayer);
    announce(DRAMA_MSG.PREINIT);
    // What other players write would lie over the fallen hero.
    this.hide(openWindow('UI_Main')?.node.find('root_chat'));
    this.addRevertFunc(() => {
      CameraMgr.instance.addLayer(actorLayer);
      announce(DRAMA_MSG.LOOTDRP_SUMMON);
    });
  }

  override async postInit(context: DramaContext): Promise<void> {
    await super.postInit(context);
    const end = game.time + heroPatience;
    while (!G_LootDropNpcMgr.getNpcRole(HERO) && game.time < end && !context.ended) await game.nextFrame();
    const field = LootDropAdventureCtrl.instance;
    const hero = field && !context.ended && G_LootDropNpcMgr.getNpcRoot(HERO, EForward.LEFT);
    if (!hero) return;
    // Only now: the field makes its actors when it starts.
    field.enabled = false;
    this.addRevertFunc(() => {
      if (field.valid) field.enabled = true;
    });
    const stage = hero.parent!.addChild(new Node('drama'));
    context.addObject(stage.name, stage);
    this.fitToWidth(stage);
    const double = stage.addChild(new Node(hero.name));
    double.setPosition(hero.x, hero.y);
    double.setScale(hero.scaleX, hero.scaleY);
    context.addObject('HERO', double);
    context.toWorld = ({ x, y }) => stage.toWorld(x - middle.x, y - middle.y);
    for (const node of onField.map(name => context.objMap.get(name))) if (node) stage.addChild(node);
    this.hide(hero);
    this.hide(G_LootDropNpcMgr.getNpcRoot(HERO_PET, EForward.LEFT));
    this.hide(G_LootDropNpcMgr.getNpcRoot(MONSETR, EForward.RIGHT));
    const figure = await G_LootDropNpcMgr.createDouble(HERO, EForward.LEFT, double);
    if (!figure?.valid) return;
    land(figure);
    double.walk(node => {
      node.layer = 'UI_2D';
    });
  }

  /** Also when the phone is folded meanwhile. */
  private fitToWidth(stage: Node): void {
    const shrink = () => stage.setScale(Math.min(1, game.visibleSize.width / breadth / stage.parent!.worldScale.x));
    shrink();
    game.events.on('resize', shrink);
    this.addRevertFunc(() => game.events.off('resize', shrink));
  }

  private hide(root: Node | null | undefined): void {
    if (!root) return;
    root.active = false;
    this.addRevertFunc(() => {
      root.active = true;
    });
  }

  override async onActStart({ scriptData }: DramaAct): Promise<void> {
    if (scriptData.name === '黑龙图标') this.markSummonButton();
  }

  /** The dragon's icon flies to the hidden button, wherever this screen has it. */
  private markSummonButton(): void {
    const icon = this.context?.objMap.get('btnDragon');
    const button = openWindow('UI_Main')?.node.find('btn_dragon_summon');
    if (!icon || !button) return;
    const { active } = button;
    button.active = true;
    arrangeNow();
    const { x, y } = button.worldPosition;
    button.active = active;
    // It moves with the buttons when the screen turns.
    const mark = button.parent!.addChild(new Node('summonButton'));
    mark.floating = true;
    mark.setWorldPosition(x, y);
    this.context!.addObject(mark.name, mark);
  }

  override async onActEnd({ scriptData }: DramaAct): Promise<void> {
    if (scriptData.name === '黑龙图标') announce(DRAMA_MSG.LOOTDRP_SUMMON);
    if (scriptData === this.context?.data.scripts.at(-1)) await this.walkHome();
  }

  /** The double goes to where the hero stands, so that nobody sees them change places. */
  private async walkHome(): Promise<void> {
    const double = this.context?.objMap.get('HERO');
    const hero = double && G_LootDropNpcMgr.getNpcRoot(HERO, EForward.LEFT);
    if (!hero) return;
    double.first(Skeleton)?.play('run', true);
    void tween(double.parent!).to(0.3, { scale: 1 });
    await tween(double).to(0.3, { x: hero.x, y: hero.y }).done;
  }

  override onEnd(): void {
    super.onEnd();
    G_FunUnlockMgr.funUnlockIdList.push(EUnlockId.idleFight);
    G_FunUnlockMgr.check();
  }
}
