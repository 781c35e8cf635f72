import { type Element, Label, register, whole } from '../../../engine';
import { Tag, Text } from '../../../ui/kit';
import { openUI } from '../../../ui/page/opening';
import { showCornerHint } from '../../../ui/redpoint/showRedPoint';
import { calls } from '../../../ui/window/buttons';
import { UIbase } from '../../../ui/window/UIbase';
import { BookIcon, item_talent_star } from '../item_talent_star';
import { TalentData } from '../TalentData';
import { TALENT_TYPE } from '../talentRules';

/** The battle book of one type. `CallBack` hears the type once its books have been opened. */
export class item_talent_slot extends UIbase {
  static {
    register(item_talent_slot, 'item_talent_slot');
  }

  private type = TALENT_TYPE.TYPE_1;

  override init(type: TALENT_TYPE): void {
    this.type = type;
    const row = TalentData.battleTalent(type);
    this.part('typeLab', Label).text = TalentData.typeLabel[type] ?? '';
    this.part('empty').active = !row;
    this.part('battle').active = row !== undefined;
    showCornerHint(this.part('root'), TalentData.canBookBattle([type]) || TalentData.canBookSlotUp(type));
    if (!row) return;
    this.part('nameLab', Label).text = row.item?.name ?? '';
    this.part('lv', Label).text = `${row.realLv}级`;
    this.part('item_talent_star', item_talent_star).init(row);
  }

  async B_chose(): Promise<void> {
    const row = TalentData.battleTalent(this.type);
    await openUI('UI_Talent_Detail', this.type, row ? TalentData.indexOf(row) : 0);
    if (this.valid) this.CallBack(this.type);
  }
}

export function BattleBookCell(): Element {
  return (
    <button name="item_talent_slot" w={138} h={196} use={item_talent_slot} click={calls('B_chose')}>
      <Tag tone="purple" textName="typeLab" y={80} />
      <node name="empty">
        <sprite src="ui/tile_empty" w={112} h={112} opacity={200} />
        <sprite src="ui/plus" w={48} h={48} />
        <Text role="sceneSmall" text="未出战" y={-82} opacity={190} />
      </node>
      <node name="battle" margins={whole}>
        <BookIcon size={112} />
        <Text role="count" size={22} name="lv" ax={0} x={-50} y={38} />
        <Text role="sceneSmall" name="nameLab" y={-82} />
      </node>
      <node name="root" w={112} h={112} />
    </button>
  );
}
