import { TableHelper } from '../../core/TableHelper';
import { type ClipData, Clips, type Element, Label, type NodeProps, register, Sprite } from '../../engine';
import { Tag, Text } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { UIbase } from '../../ui/window/UIbase';
import { type DiceCellRow, shownReward } from './ActivityDiceCFGUtils';
import { G_ActivityLuckData as luck } from './ActivityLuckData';
import { showCount } from './counts';

/** A cell of the board. `CallBack` gets its row when it is chosen for a free move. */
export class item_luck_dice_reward extends UIbase {
  static {
    register(item_luck_dice_reward, 'item_luck_dice_reward');
  }

  private row: DiceCellRow | undefined;
  private soldOut = false;
  private lit = false;
  private choosing = false;

  override InitUI(): void {
    this.bindTouchEnd('btn_receive', () => this.CallBack(this.row));
    this.bindTouchEnd('icon', () => {
      if (this.row) void openUI('UI_Bag_Tips', TableHelper.getTableRow('ItemCfg', shownReward(this.row).Id));
    });
  }

  override async Show(row: DiceCellRow): Promise<void> {
    this.row = row;
    const { Id, num } = shownReward(row);
    this.part('lb_prop_num', Label).text = String(num);
    this.part('sp_icon', Sprite).path = TableHelper.getConfig('ItemCfg', Id)?.Icon ?? '';
    this._updateState();
  }

  _updateState(): void {
    if (!this.row) return;
    const { Limit } = this.row;
    const left = luck.getCellLeft(this.row);
    this.soldOut = left === 0;
    this.part('root_limit').active = Limit > 0;
    if (Limit > 0) showCount(this.part('lb_num', Label), left, Limit, !this.soldOut);
    this.part('sp_sold_out').active = this.soldOut;
    this.draw();
  }

  /** Whether the token stands here. A cell that has run out stays dark. */
  setLight(on: boolean): void {
    this.lit = on;
    this.draw();
  }

  /** The blinking frame. */
  isActiveLight(on: boolean): void {
    this.part('img_select_light').active = on;
  }

  /** Whether the player is choosing a cell for a free move. */
  setChooseState(on: boolean): void {
    this.choosing = on;
    this.part('btn_receive').active = on;
    this.isActiveLight(on && !this.soldOut);
    this.draw();
  }

  private draw(): void {
    const limited = Boolean(this.row?.Limit);
    const light = (this.lit || this.choosing) && !this.soldOut;
    this.part('bg_normal').active = !limited;
    this.part('bg_normal_limit').active = limited;
    this.part('bg_light').active = light && !limited;
    this.part('bg_light_limit').active = light && limited;
    this.part('img_coordinate').active = light && !this.choosing;
  }
}

const blink: ClipData = {
  duration: 1,
  loop: true,
  tracks: {
    '': {
      opacity: [
        [0, 200],
        [0.5, 80],
        [1, 200],
      ],
    },
  },
};

export const cellSize = { w: 112, h: 106 } as const;

export function Token(props: NodeProps): Element {
  return <sprite src="UIMainWin/UI_Activity/luck/token" w={47} h={65} {...props} />;
}

export function BoardCell(props: NodeProps): Element {
  return (
    <node {...cellSize} {...props} use={item_luck_dice_reward}>
      <sprite name="bg_normal" src="UIMainWin/UI_Activity/luck/cell" />
      <sprite name="bg_normal_limit" src="UIMainWin/UI_Activity/luck/cell_limit" active={false} />
      <sprite name="bg_light" src="UIMainWin/UI_Activity/luck/cell_light" active={false} />
      <sprite name="bg_light_limit" src="UIMainWin/UI_Activity/luck/cell_limit_light" active={false} />
      <button name="icon" {...cellSize}>
        <sprite name="sp_icon" w={68} h={68} y={6} fit="inside" />
      </button>
      <Text role="count" name="lb_prop_num" w={94} h={30} align="right" y={-26} />
      <shape name="sp_sold_out" color="#1B1008A0" radius={20} w={112} h={102} y={2} active={false} />
      <row name="root_limit" src="ui/card" h={32} y={44} gap={2} padding={{ right: 8 }} active={false}>
        <Tag text="限量" small />
        <Text name="lb_num" size={20} />
      </row>
      <sprite
        name="img_select_light"
        src="ui/edge"
        w={124}
        h={116}
        y={2}
        color="#FFF3A0"
        use={[Clips, { clips: { blink }, playOnShow: true }]}
        active={false}
      />
      <Token name="img_coordinate" x={-38} y={-12} active={false} />
      <button name="btn_receive" {...cellSize} active={false} />
    </node>
  );
}
