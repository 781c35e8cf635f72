import { EItemId } from '../../core/Enums';
import { Label, register, Sprite } from '../../engine';
import type { Reward } from '../../ui/GameMgr';
import { showItemIcon } from '../../ui/items/icons';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { HeroData } from '../heroes/HeroData';
import { offerTickets } from './draws';
import { item_drawResult } from './item_drawResult';

/** Seconds until the first card turns, and between two cards. */
const firstTurn = 0.1;
const nextTurn = 0.06;
/** The best card turns then, the last of all, so that it is seen before the window can be closed. */
const lastTurn = 0.74;
/** Seconds for which its back trembles before that. */
const suspense = 0.5;

/** What one or five summons brought, on cards that turn over. */
export class UI_DrawHeroResult extends MiddleWindow {
  static {
    register(UI_DrawHeroResult, 'UI_DrawHeroResult');
  }

  /** Seconds for which a tap does not close the window. */
  minCloseTime = 0;

  override InitUI(): void {
    this.bindTouchEnd('bg', () => this.minCloseTime || this.close());
  }

  override init(reward: readonly Reward[], exReward: readonly Reward[] = []): void {
    const single = reward.length === 1;
    this.part('draw_result1').active = single;
    this.part('draw_result5').active = !single;
    const cards: item_drawResult[] = [];
    for (const [i, node] of this.part(single ? 'draw_result1' : 'draw_result5').children.entries()) {
      const entry = reward[i];
      node.active = entry !== undefined;
      if (!entry) continue;
      const card = node.get(item_drawResult)!;
      card.bindData(entry);
      cards.push(card);
    }
    // The best one keeps the player waiting.
    const best = Math.max(...cards.map(({ rank }) => rank));
    const last = best >= 3 ? cards.find(({ rank }) => rank === best) : undefined;
    const others = cards.filter(card => card !== last);
    for (const [i, card] of others.entries()) card.turnOver(firstTurn + i * nextTurn);
    last?.turnOver(lastTurn, suspense);
    const [coins] = exReward;
    this.part('extra').active = coins !== undefined;
    this.part('lb_num', Label).text = coins ? String(coins.value) : '';
    showItemIcon(coins?.key ?? EItemId.heroCoin, this.part('icon_coin', Sprite));
    playSound(Effect_Enum.getitem);
    this.minCloseTime = 1;
  }

  override update(seconds: number): void {
    this.minCloseTime = Math.max(0, this.minCloseTime - seconds);
  }

  override _afterClose(): void {
    offerTickets();
    HeroData.Instance.showChipResolve();
  }

  /** However the window went, the next result may follow. */
  override OnDisable(): void {
    this.CallBack();
  }
}
