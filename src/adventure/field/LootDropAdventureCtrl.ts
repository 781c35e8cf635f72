import { EForward, ELootDropNPCType, LOOTDROP_ADVENTURE_MSG } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { Clips, Label, register, Skeleton, type Tween, tween } from '../../engine';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { UIbase } from '../../ui/window/UIbase';
import { BattleFlag, EBattleFlagStatus } from './BattleFlag';
import { bossLandsAfter } from './hitEffects';
import { G_LootDropAdventureMgr } from './LootDropAdventureMgr';
import { bossShake, type Shake } from './LootDropNpcAct';
import { LootDropNpcHero } from './LootDropNpcHero';
import { LootDropNpcHeroPet } from './LootDropNpcHeroPet';
import { G_LootDropNpcMgr } from './LootDropNpcMgr';
import { LootDropNpcMonster } from './LootDropNpcMonster';
import type { MonsterRecord } from './records';

const { HERO, MONSETR, HERO_PET } = ELootDropNPCType;

/** The adventure field: gives the actors their places and their time, and passes taps on. Disabled, it stands still. */
export class LootDropAdventureCtrl extends UIbase {
  static {
    register(LootDropAdventureCtrl, 'LootDropAdventureCtrl');
  }

  static instance: LootDropAdventureCtrl | undefined;

  private flag!: BattleFlag;
  private m_shakeTween: Tween | undefined;
  /** The boss whose coming was shown. */
  private announced: number | undefined;

  override InitUI(): void {
    const actors = G_LootDropNpcMgr;
    actors.actorClasses = { [HERO]: LootDropNpcHero, [MONSETR]: LootDropNpcMonster, [HERO_PET]: LootDropNpcHeroPet };
    actors.root_npc_0 = this.part('root_npc_0');
    actors.root_npc_pet_0 = this.part('root_npc_pet_0');
    actors.root_npc_pet_1 = this.part('root_npc_1');
    actors.root_npc_boss = this.part('root_npc_boss');
    this.flag = new BattleFlag(this.part('root_battle_flag', Skeleton));
    void this.flag.load();
  }

  override _onLoad(): void {
    LootDropAdventureCtrl.instance = this;
    const events = LOOTDROP_ADVENTURE_MSG;
    this.on(events.ON_LOOT_DROP_ADVENTURE_ROUND_START, () => this.flag.switchTo(EBattleFlagStatus.START));
    this.on(events.ON_LOOT_DROP_ADVENTURE_ROUND_END, () => this.flag.switchTo(EBattleFlagStatus.END));
    this.on(events.ON_LOOT_DROP_ADVENTURE_CLICK, () => G_LootDropNpcMgr.attackCommand(HERO));
    this.on(events.ON_LOOT_DROP_ADVENTURE_MONSTER_KILL, this.shake);
    this.on(events.ON_LOOT_DROP_ADVENTURE_NPC_UPDATE, this.createActor);
    this.on(events.ON_LOOT_DROP_HERO_LEVE_LUP, this.celebrate);
  }

  override start(): void {
    G_LootDropNpcMgr.clear();
    for (const type of [HERO, HERO_PET, MONSETR]) this.createActor(type);
  }

  override _onDestroy(): void {
    if (LootDropAdventureCtrl.instance !== this) return;
    LootDropAdventureCtrl.instance = undefined;
    G_LootDropNpcMgr.clear();
  }

  override update(seconds: number): void {
    G_LootDropAdventureMgr.tickSpeedTimer(seconds);
    G_LootDropNpcMgr.update(seconds);
  }

  private createActor(type: ELootDropNPCType): void {
    if (type === HERO) void G_LootDropNpcMgr.createNpcHero(EForward.LEFT);
    else if (type === HERO_PET) void G_LootDropNpcMgr.createNpcHeroPet(EForward.LEFT);
    else void this.createMonster();
  }

  private async createMonster(): Promise<void> {
    const boss = G_LootDropAdventureMgr.getNpcBoss();
    await G_LootDropNpcMgr.createNpcMonster(EForward.RIGHT);
    if (this.valid && boss && boss.id !== this.announced) this.announce(boss);
  }

  /** A boss comes out of the dark with its name, and the ground shakes. */
  private announce({ id, configId }: MonsterRecord): void {
    this.announced = id;
    tween(this.part('dusk')).to(0.2, { opacity: 150 }).delay(1.3).to(0.5, { opacity: 0 });
    const banner = this.part('boss_banner');
    this.part('txt_boss', Label).text = TableHelper.getConfig('NpcCfg', configId)?.name ?? '';
    banner.active = false;
    this.scheduleOnce(() => {
      // It comes from the edge of the stage, wherever this screen has it.
      const stage = this.node.parent!.parent!.worldRect();
      banner.x = banner.parent!.toLocal(stage.x + stage.width, 0).x - banner.width / 2;
      this.shake(bossShake);
      banner.active = true;
    }, bossLandsAfter);
    this.scheduleOnce(() => {
      banner.active = false;
    }, bossLandsAfter + 1.3);
  }

  private shake({ ts, px, reset, repeat }: Shake): void {
    if (this.m_shakeTween && !this.m_shakeTween.over) return;
    const { y } = this.node;
    this.m_shakeTween = tween(this.node)
      .repeat(repeat, jolt => jolt.to(ts / 1000, { y: y + px }).to(ts / 1000, { y }))
      .to(reset / 1000, { y });
  }

  /** Light rises around the hero who has gained a level. */
  private async celebrate(): Promise<void> {
    const layout = await BundleMgr.loadPrefeb('UI/mainPage/window/levelUp/levelup_role');
    if (!layout || !this.valid) return;
    const hero = this.part('root_npc_0');
    hero.child('levelup_role')?.destroy();
    const light = hero.addChild(layout.create());
    light.setPosition(0, 150);
    await light.get(Clips)?.playOnce();
    light.destroy();
  }
}
