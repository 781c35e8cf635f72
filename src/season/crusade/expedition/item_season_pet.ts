import type { KeyVal } from '../../../core/cellText';
import { i18nLanguage } from '../../../core/language';
import { TableHelper } from '../../../core/TableHelper';
import { Label, register, Skeleton, Sprite, tween } from '../../../engine';
import { showPetFigure } from '../../../pet/widgets/looks';
import { GameMgr } from '../../../ui/GameMgr';
import { item_cost } from '../../../ui/items/item_cost';
import { item_tools } from '../../../ui/items/item_tools';
import { showAffordable } from '../../../ui/items/showAffordable';
import { InfiniteCell } from '../../../ui/lists/InfiniteCell';
import { openUI } from '../../../ui/page/opening';
import { showRedPoint } from '../../../ui/redpoint/showRedPoint';
import { showSkillTags } from '../../../ui/widgets/SkillTag';
import { UIbase } from '../../../ui/window/UIbase';
import { seasonPicture } from '../../window/pageParts';
import { type Boss, canAfford } from '../CrusadeState';
import { SeasonPetData as data } from '../SeasonPetData';

/** Asks whether to pay for an unlock, or tells where to get what is short. */
function confirmUnlock({ key, val }: KeyVal, question: string, unlock: () => unknown): void {
  if (!GameMgr.Instance.checkItemEnough(key, val, true)) return;
  void openUI('UI_Confirm_Res', key, i18nLanguage(question), val, unlock, undefined, '解锁');
}

/** One seat of a boss: locked, empty or with its pet. */
export class item_season_petSeat extends UIbase {
  static {
    register(item_season_petSeat, 'item_season_petSeat');
  }

  override init(boss: Boss, seat: number): void {
    const { Id } = boss.config;
    const cost = boss.petUnlock[seat];
    this.node.active = cost !== undefined;
    if (!cost) return;
    const isOpen = data.isPetBossPosUnlock(Id, seat);
    const pet = data.seatedPet(boss, seat);
    showPetFigure(this.part('pet', Skeleton), pet);
    this.part('double').active = pet?.isDoubleDrop ?? false;
    this.part('add').active = isOpen ? !pet : !cost.key;
    this.part('add', Sprite).grey = !data.haveIdlePet();
    this.part('B_add').active = isOpen;
    this.part('unLockBtn').active = !isOpen && cost.key > 0;
    if (cost.key) void this.part('res', item_cost).Show({ Id: cost.key, num: cost.val });
    // At the lock, which stands in the middle of a larger field for the finger.
    showRedPoint(this.part('unLockBtn'), data.isPetBossUnlock(Id) && canAfford(cost) && 'hint', 36, 28);

    this.bindTouchEnd('B_add', () => openUI('UI_Season_Pet_Chose', boss, seat));
    this.bindTouchEnd('unLockBtn', () =>
      confirmUnlock(cost, 'UI_seasonPet_unlockSeat', () => this.ask(() => data.petUnlock(Id, seat))),
    );
  }
}

/** The card of one boss with its weakness, yield and seats. */
export class item_season_pet extends InfiniteCell {
  static {
    register(item_season_pet, 'item_season_pet');
  }

  private row: Boss | undefined;
  /** The boss whose lock stays from the confirmation to the end of its animation, whatever the record says. */
  private unlocking: Boss | undefined;

  override UpdateContent(boss: Boss): void {
    this.row = boss;
    const { Name, NpcId, Lable } = boss.config;
    const { key, val } = data.prizeBoss(boss);
    this.part('title', Label).text = `讨伐目标：${Name}`;
    this.part('sp_boss', Sprite).path = `Heads/${TableHelper.getConfig('NpcCfg', NpcId)?.Head}`;
    this.part('sp_lair', Sprite).path = seasonPicture(`lair_${NpcId}`);
    showSkillTags(this.part('skillTags'), String(Lable));
    this.part('clock', Label).text = `${val}/${data.periodMinutes}分钟`;
    this.part('item_tools', item_tools).init(undefined, key, val, true, 0.62, val > 0);
    for (const [seat, node] of this.part('pets').children.entries()) node.get(item_season_petSeat)!.init(boss, seat);
    this.bindTouchEnd('btn_unlock', () => {
      if (!this.unlocking) confirmUnlock(boss.bossUnlock, 'UI_seasonPet_unlockBoss', () => this.unlock(boss));
    });
    this.showLock();
  }

  private showLock(): void {
    const boss = this.row!;
    const isUnlocking = this.unlocking === boss;
    const lock = this.part('lock');
    lock.active = isUnlocking || !data.isPetBossUnlock(boss.config.Id);
    this.part('pets').active = !lock.active;
    if (!isUnlocking) lock.opacity = 255;
    const { key, val } = boss.bossUnlock;
    if (key) void this.part('res_unlock', item_cost).Show({ Id: key, num: val });
    showAffordable(this.part('btn_unlock'), key, isUnlocking ? 0 : val);
    showRedPoint(this.part('btn_unlock'), !isUnlocking && canAfford(boss.bossUnlock) && 'hint', 5, 5);
  }

  private async unlock(boss: Boss): Promise<void> {
    this.unlocking = boss;
    this.showLock();
    if (await this.ask(() => data.bossUnlock(boss.config.Id))) await this.springOpen();
    if (!this.valid) return;
    this.unlocking = undefined;
    this.showLock();
  }

  /** The padlock rattles and bursts, and the veil lifts. */
  private async springOpen(): Promise<void> {
    const padlock = tween(this.part('sp_lock'))
      .repeat(3, rattle => rattle.to(0.06, { angle: 14 }).to(0.06, { angle: -14 }))
      .to(0.3, { angle: 0, scale: 1.8 }, 'cubicOut')
      .set({ scale: 1 });
    tween(this.part('lock')).delay(0.36).to(0.28, { opacity: 0 });
    await padlock.done;
  }
}
