import { type Element, Label, type NodeProps, register, Sprite, whole } from '../../../engine';
import { Chosen, colors, Tag, Text } from '../../../ui/kit';
import { UIbase } from '../../../ui/window/UIbase';
import { isSpent } from '../CardBattleSeason';
import { DamageUp, hpColors, type NewCard, picturesOf, type ShownCard } from './cardLooks';

/** The small picture of a card or boss. A tap calls `CallBack` with what it shows. */
export class SeasonCardBattleHead extends UIbase {
  static {
    register(SeasonCardBattleHead, 'SeasonCardBattleHead');
  }

  private card: ShownCard | NewCard | undefined;

  override InitUI(): void {
    this.bindTouchEnd('btn_click', () => this.CallBack(this.card));
  }

  override async Show(card: ShownCard | NewCard): Promise<void> {
    this.card = card;
    const own = 'hp' in card ? card : undefined;
    const grey = own !== undefined && isSpent(own);
    const { head, frame } = picturesOf(card);
    Object.assign(this.part('sp_icon', Sprite), { path: head, grey });
    Object.assign(this.part('sp_frame', Sprite), { path: frame, grey });
    this.part('root_pos').active = this.part('sp_selected').active = own?.lineupPos !== undefined;
    this.part('txt_pos', Label).text = String((own?.lineupPos ?? 0) + 1);
    this.part('sp_damage_up').active = own?.damageUp ?? false;
    this.part('root_hp').active = own !== undefined;
    this.part('root_new').active = 'isNew' in card;
    Object.assign(this.part('txt_hp', Label), {
      text: String(own?.hp ?? 0),
      color: grey ? hpColors.dead : hpColors.alive,
    });
  }
}

/** The layout of a `SeasonCardBattleHead`. */
export function BattleHead(props: NodeProps): Element {
  return (
    <node name="season_cardbattle_head" w={104} h={104} use={SeasonCardBattleHead} {...props}>
      <button name="btn_click" w={104} h={104} rest={0.5}>
        <shape color="#FFE2B8" radius={20} w={100} h={100} />
        <sprite name="sp_icon" w={100} h={100} />
        <sprite name="sp_frame" margins={whole} />
        <Chosen name="sp_selected" active={false} />
        <shape name="root_hp" color="#12343BD0" radius={14} w={76} h={28} y={-32}>
          <Text role="pill" size={24} name="txt_hp" />
        </shape>
        <shape name="root_pos" color={colors.green} radius={18} w={36} h={36} x={-40} y={40}>
          <Text role="count" name="txt_pos" />
        </shape>
        <DamageUp w={44} x={38} y={38} />
        <Tag name="root_new" tone="gold" text="可激活" small margins={{ x: 0, bottom: -4 }} />
      </button>
    </node>
  );
}
