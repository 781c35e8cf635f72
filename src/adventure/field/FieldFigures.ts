import { COMMON_MSG, DATA_CHANGE, HERO_MSG, LOOTDROP_ADVENTURE_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { Helper } from '../../core/Helper';
import { logger } from '../../core/Logger';
import { Clips, Component, Label, type Node, register, Skeleton, tween } from '../../engine';
import { HeroData } from '../../hero/heroes/HeroData';
import { RoleData } from '../../hero/RoleData';
import { UserData } from '../../login/UserData';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { neighbour } from '../../ui/neighbours';

/** Who stands at a place of the field. `key` tells two monsters of the same kind apart. */
interface Standing {
  npcId: number;
  key: string;
}

interface Place {
  /** The node of the layout on which the figure stands. */
  root: string;
  who(): Standing | undefined;
  /** Figures are drawn looking to the right; monsters look back at the hero. */
  mirrored?: boolean;
}

const standing = (npcId: number | undefined): Standing | undefined => (npcId ? { npcId, key: `${npcId}` } : undefined);

const enemy = (kind: 'boss' | 'npc'): Standing | undefined => {
  const { boss, npc } = RoleData.Instance.roleChest;
  // A summoned boss stands before the common monster.
  const monster = kind === 'boss' ? boss : boss ? null : npc;
  return monster ? { npcId: monster.configId, key: `${monster.configId}/${monster.id}` } : undefined;
};

const places: readonly Place[] = [
  { root: 'root_npc_0', who: () => standing(HeroData.Instance.heroId2NpcId(UserData.Instance.userBase.heroId ?? 0)) },
  { root: 'root_npc_pet_0', who: () => standing(neighbour('PetData')?.getBattlePetNpcId) },
  { root: 'root_npc_1', who: () => enemy('npc'), mirrored: true },
  { root: 'root_npc_boss', who: () => enemy('boss'), mirrored: true },
];

/** Changes of data after which somebody else may stand there. */
const kinds: readonly unknown[] = [DATA_CHANGE.ROLE_CHEST, DATA_CHANGE.PET_DATA];

/** Keeps the hero, his pet and the monster that the server names standing on the field. */
export class FieldFigures extends Component {
  static {
    register(FieldFigures, 'FieldFigures');
  }

  private readonly shown = new Map<Place, string | undefined>();

  override onLoad(): void {
    const { GameEvent } = EventMgr.Instance;
    GameEvent.Register(COMMON_MSG.ROLE_DATA_STARTUP, this.refresh, this);
    GameEvent.Register(HERO_MSG.CHANGEHERO, this.refresh, this);
    GameEvent.Register(COMMON_MSG.DATA_CHANGE, (kind: DATA_CHANGE) => kinds.includes(kind) && this.refresh(), this);
    GameEvent.Register(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_HERO_LEVE_LUP, this.celebrate, this);
    this.refresh();
  }

  override onDestroy(): void {
    EventMgr.Instance.GameEvent.UnRegisterAll(this);
  }

  refresh(): void {
    for (const place of places) {
      const who = place.who();
      if (this.shown.get(place) === who?.key) continue;
      this.shown.set(place, who?.key);
      void this.put(place, who);
    }
  }

  private async put(place: Place, who: Standing | undefined): Promise<void> {
    const root = this.node.child(place.root)!;
    const isCurrent = () => this.valid && this.shown.get(place) === who?.key;
    try {
      const figure = who && (await createFigure(who.npcId, place.mirrored));
      if (!isCurrent()) {
        figure?.destroy();
        return;
      }
      root.clear();
      if (!figure) return;
      root.addChild(figure);
      if (place.mirrored) await addHealth(root, figure, who.npcId, isCurrent);
    } catch (error) {
      logger.error(`The figure ${who?.npcId} cannot stand on the field`, error);
      // The next notice tries again.
      if (isCurrent()) this.shown.delete(place);
    }
  }

  /** Light rises around the hero who has gained a level. */
  private async celebrate(): Promise<void> {
    const hero = this.node.child('root_npc_0')!;
    hero.child('levelup_role')?.destroy();
    const light = await BundleMgr.loadPreSync('UI/mainPage/window/levelUp/levelup_role');
    if (!this.valid) return;
    light.setPosition(0, 150);
    hero.addChild(light);
    await light.get(Clips)?.playOnce();
    light.destroy();
  }
}

async function createFigure(npcId: number, mirrored = false): Promise<Node> {
  const row = Helper.getConfig('NpcCfg', npcId);
  if (!row) throw new Error(`NpcCfg has no row ${npcId}`);
  const figure = await BundleMgr.loadPreSync('Scene/mainPage/npc_role');
  const skeleton = figure.get(Skeleton)!;
  await BundleMgr.loadSpine(row.spinePath, skeleton);
  skeleton.play('idle', true);
  const size = row.TrainScale || 1;
  figure.setScale(mirrored ? -size : size, size);
  figure.opacity = 0;
  tween(figure).to(0.25, { opacity: 255 });
  return figure;
}

/** Name and health float over the monster's head, upright and of one size whatever the monster's own. */
async function addHealth(root: Node, figure: Node, npcId: number, isCurrent: () => boolean): Promise<void> {
  const bar = await BundleMgr.loadPreSync('Scene/mainPage/npc_role_hp');
  if (!isCurrent()) {
    bar.destroy();
    return;
  }
  const head = figure.get(Skeleton)!.boneAt('top_point');
  bar.setPosition(0, (head?.y ?? 200) * figure.scaleY + 18);
  bar.find('txt_name')!.get(Label)!.text = Helper.getConfig('NpcCfg', npcId)?.name ?? '';
  root.addChild(bar);
}
