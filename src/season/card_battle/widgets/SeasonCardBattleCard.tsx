import { Button, type ClipData, Clips, type Element, Label, register, Sprite, tween, whole } from '../../../engine';
import { burst, Effect, sparks } from '../../../ui/effects/lights';
import { colors, Text } from '../../../ui/kit';
import { UIbase } from '../../../ui/window/UIbase';
import { isSpent } from '../CardBattleSeason';
import { DamageUp, hpColors, picturesOf, type ShownCard } from './cardLooks';

/** Between the slots, and from their row up to where a card meets the boss. */
export const slotDistance = 176;
const reach = 215;

/** It draws back, then shoots at the boss. `side` is where its slot lies: −1, 0 or 1. */
const rush = (side: number): ClipData => ({
  duration: 0.42,
  tracks: {
    root_content: {
      x: [
        [0, 0, 'quadOut'],
        [0.24, 14 * side, 'quadIn'],
        [0.42, -side * (slotDistance - 60)],
      ],
      y: [
        [0, 0, 'quadOut'],
        [0.24, -26, 'quadIn'],
        [0.42, reach],
      ],
      angle: [
        [0, 0, 'quadOut'],
        [0.24, 22 * side],
      ],
      scale: [
        [0, 1, 'quadOut'],
        [0.24, 1.14, 'quadIn'],
        [0.42, 0.96],
      ],
    },
  },
});

const rushClips = ['left', 'mid', 'right'].map(side => `season_cardbattle_card_attack_${side}`);

const clips: Record<string, ClipData> = {
  ...Object.fromEntries(rushClips.map((name, slot) => [name, rush(slot - 1)])),
  season_cardbattle_card_hurt: {
    duration: 0.3,
    tracks: {
      root_content: {
        y: [
          [0, 0, 'quadOut'],
          [0.06, 20],
          [0.3, 0],
        ],
        angle: [
          [0, 0],
          [0.06, 7],
          [0.14, -5],
          [0.22, 3],
          [0.3, 0],
        ],
      },
    },
  },
  season_cardbattle_card_down: {
    duration: 0.16,
    tracks: {
      root_content: {
        scale: [
          [0, 1],
          [0.06, 0.92],
          [0.16, 1],
        ],
      },
    },
  },
};

const dissolveTime = 1;

/** A card of the lineup or the boss, with its movements in a fight. A tap calls `CallBack` with what it shows. */
export class SeasonCardBattleCard extends UIbase {
  static {
    register(SeasonCardBattleCard, 'SeasonCardBattleCard');
  }

  private card: ShownCard | undefined;

  override InitUI(): void {
    this.bindTouchEnd('btn_click', () => this.CallBack(this.card));
  }

  private get clips(): Clips {
    return this.node.get(Clips)!;
  }

  private set dissolved(share: number) {
    for (const name of ['sp_image', 'sp_frame']) this.part(name, Sprite).dissolved = share;
  }

  /** Without a card it is an empty slot that can still be tapped. */
  override async Show(card?: ShownCard): Promise<void> {
    this.card = card;
    this.part('root_content').active = card !== undefined;
    this.part('card_fadeout').active = this.part('card_hit').active = false;
    if (!card) return;
    const own = 'isBoss' in card ? undefined : card;
    const { image, frame } = picturesOf(card);
    this.part('btn_click', Button).enabled = own !== undefined;
    this.part('sp_image', Sprite).path = image;
    this.part('sp_frame', Sprite).path = own ? frame : 'frame/frame_card_boss_bg';
    this.part('txt_name', Label).text = own ? '' : 'BOSS';
    this.part('sp_damage_up').active = own?.damageUp ?? false;
    this.dissolved = own && isSpent(own) ? 1 : 0;
    this.SetHp(own?.hp);
  }

  SetHp(hp: number | undefined): void {
    this.part('root_hp').active = hp !== undefined;
    Object.assign(this.part('txt_hp', Label), { text: String(hp ?? 0), color: hp ? hpColors.alive : hpColors.dead });
  }

  /** `order` is the card's place among those that rush; each starts a little after the one before. */
  async AnimateDoRush(order: number): Promise<void> {
    const slot = this.card && 'lineupPos' in this.card ? this.card.lineupPos : undefined;
    if (slot === undefined || !(await tween(this.node).delay(0.1 * order).done)) return;
    await this.clips.playOnce(rushClips[slot]);
  }

  AnimationDoBeHurt(): void {
    if (!this.card || !('isBoss' in this.card)) return;
    this.clips.play('season_cardbattle_card_hurt');
    this.part('card_hit').active = true;
    this.part('card_hit', Clips).play();
  }

  async AnimateDoBack(): Promise<void> {
    const home = { x: 0, y: 0, angle: 0, scale: 1 };
    if (await tween(this.part('root_content')).to(0.2, home, 'quadOut').done)
      this.clips.play('season_cardbattle_card_down');
  }

  /** It burns away and leaves a few sparks. */
  async AnimateDoDead(): Promise<void> {
    if (!this.card) return;
    if (!('isBoss' in this.card)) this.SetHp(0);
    this.part('txt_name', Label).text = '';
    this.part('sp_damage_up').active = false;
    const burning = tween(this.node).run(dissolveTime, 0, 1, share => {
      this.dissolved = share;
    });
    if (!(await burning.done)) return;
    this.part('root_content').active = false;
    this.part('card_fadeout').active = true;
    await this.part('card_fadeout', Clips).playOnce();
  }
}

/** The layout of a `SeasonCardBattleCard`. */
export function BattleCardView({ name, w, h }: { name: string; w: number; h: number }): Element {
  const fadeOut = [
    burst({ src: 'ui/glow', size: w * 1.6, time: 0.35, color: '#FFD9A0' }),
    ...sparks({ count: 10, reach: w * 0.8, time: 0.4, size: 34, color: '#FFC23B' }),
  ];
  const hit = [
    burst({ src: 'ui/ring', size: w * 1.3, time: 0.3, color: '#FFF3C4', y: -h / 5 }),
    ...sparks({ count: 8, reach: w * 0.8, time: 0.35, size: 40, color: colors.shine, y: -h / 5 }),
  ];
  return (
    <node name={name} w={w} h={h} use={[SeasonCardBattleCard, [Clips, { clips }]]}>
      <node name="root_content" w={w} h={h} active={false}>
        <sprite name="sp_image" w={w - 8} h={h - 8} />
        <sprite name="sp_frame" margins={whole} />
        <Text role="critical" size={36} name="txt_name" y={26 - h / 2} />
        <row name="root_hp" src="ui/pill_night" w={w - 28} h={40} y={32 - h / 2} justify="center">
          <Text role="pill" size={28} name="txt_hp" />
        </row>
        <DamageUp w={58} x={w / 2 - 12} y={h / 2 - 12} />
      </node>
      <Effect name="card_hit" duration={0.35} lights={hit} />
      <Effect name="card_fadeout" duration={0.4} lights={fadeOut} />
      <button name="btn_click" margins={whole} transition="none" />
    </node>
  );
}
