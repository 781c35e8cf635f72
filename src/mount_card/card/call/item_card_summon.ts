import { EGlobalId, EItemId, ESeasonType, EUnlockId, SMALL_EFFECT } from '../../../core/Enums';
import { TableHelper } from '../../../core/TableHelper';
import { GlobalCFGUtils } from '../../../data/access/GlobalCFGUtils';
import { player } from '../../../data/player';
import { Clips, Label, type Point, register, Sprite, stopTweens, tween } from '../../../engine';
import { SeasonIns } from '../../../season/core/SeasonIns';
import { playEffect } from '../../../ui/effects/effects';
import { showItemIcon } from '../../../ui/items/icons';
import { UIFramework } from '../../../ui/page/UIFramework';
import { Effect_Enum, playSound } from '../../../ui/sound/SoundMgr';
import { UIbase } from '../../../ui/window/UIbase';
import { CardsData } from '../CardsData';

/** Calls earn points while a card battle season runs in which the player takes part. */
function earnsSeasonScore(): boolean {
  const running = [ESeasonType.CARD_BATTLE, ESeasonType.SEASON5].some(type => SeasonIns.getActivityIsStarting(type));
  return running && player.isFunUnlock(EUnlockId.seasons) && UIFramework.instance.getOpen('UI_CardCall') !== undefined;
}

/** A card that grows in face down and turns over. A whole one glows in the colour of its quality. */
export class item_card_summon extends UIbase {
  static {
    register(item_card_summon, 'item_card_summon');
  }

  private quality = 1;
  private count = 0;
  private lit = false;

  /** A `count` of 0 shows the card itself instead of its pieces. `delay` is in seconds. */
  override init(pieceId: number, count: number, target: Point, delay = 0, scale = 1): void {
    const { node } = this;
    const card = TableHelper.getConfig('CardCfg', pieceId, 'CardPiece');
    const cards = CardsData.Instance;
    stopTweens(node);
    node.active = card !== undefined;
    if (!card) return;
    Object.assign(this, { quality: card.Quality, count, lit: count >= card.Num });
    this.part('backAni', Clips).stop();
    this.part('back').scaleX = 1;
    this.part('front').scaleX = 0;
    this.part('lights').active = this.part('rootSeasonScore').active = false;
    this.part('icon', Sprite).path = card.CardImg;
    this.part('bg', Sprite).path = `${cards.getColorImg(card.Quality)}_bg`;
    this.part('nameLab', Label).text = card.SummonName;
    this.part('piece').active = count > 0;
    this.part('num', Label).text = String(count);
    node.setScale(0);
    tween(node)
      .delay(delay)
      .call(() => this.part('back', Clips).play())
      .to(0.3, { x: target.x, y: target.y, scale }, 'cubicOut')
      .delay(0.2)
      .call(() => void this.end());
  }

  /** Turns the card over. */
  async end(): Promise<void> {
    if (!(await this.part('backAni', Clips).playOnce()) || !this.node.activeInHierarchy) return;
    if (this.lit) this.glow();
    if (this.count && earnsSeasonScore()) this.showSeasonScore();
  }

  private glow(): void {
    const lights = this.part('lights');
    playSound(Effect_Enum.getitem);
    lights.active = true;
    for (const light of lights.children) {
      light.child('light')!.get(Sprite)!.path = CardsData.Instance.getColorLight(this.quality);
      void playEffect(light.child('particles')!, SMALL_EFFECT.item_card_summon_particle);
    }
  }

  private showSeasonScore(): void {
    const scores = GlobalCFGUtils.get(
      this.count === 1 ? EGlobalId.seasonPieceDrawScores : EGlobalId.seasonWholeDrawScores,
    );
    this.part('rootSeasonScore').active = true;
    this.part('txt_season_score', Label).text = String(
      scores.find(({ quality }) => quality === this.quality)?.score ?? 0,
    );
    showItemIcon(EItemId.seasonCardBattleScore, this.part('sp_item', Sprite), null, true);
  }
}
