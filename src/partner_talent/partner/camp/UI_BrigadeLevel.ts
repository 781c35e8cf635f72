import { TableHelper } from '../../../core/TableHelper';
import type { RowOf } from '../../../core/tables';
import { Label, register } from '../../../engine';
import { TableView, TableViewCell } from '../../../ui/lists/TableView';
import { levelState, showLevel } from '../../../ui/widgets/LevelRow';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { PartnerData } from '../PartnerData';
import { attributeText, privilegeText } from '../partnerTexts';

/** A team level: its condition and what it grants. */
export class item_brigadeLevel extends TableViewCell {
  static {
    register(item_brigadeLevel, 'item_brigadeLevel');
  }

  override updateData(index: number, { config }: RowOf<'TeamLvCfg'>): void {
    const team = PartnerData.Instance;
    const total = team.getTotalLv();
    const reached = team.teamLevel > index;
    const write = (name: string, text: string, color?: string) => {
      const label = this.node.find(name)!.get(Label)!;
      label.text = text;
      if (color) label.color = color;
    };
    const tone = reached ? '#00ab65' : '#9d7e67';
    showLevel(this, levelState(config.Id, team.teamLevel), total / config.Condition);
    write('lb_level', `${config.Id}级`);
    write('lb_tip', `伙伴好感度之和达到${config.Condition}级`);
    write(
      'lb_progress',
      `(${Math.min(total, config.Condition)}/${config.Condition})`,
      total >= config.Condition ? '#00ab65' : '#ee0404',
    );
    write('lb_attri', attributeText(config.LvAttribute), tone);
    write('lb_attr2', privilegeText(config.ExtraPrivilege), tone);
    this.node.find('privilege')!.active = config.ExtraPrivilege !== '';
  }
}

/** All team levels, opened at the present one. */
export class UI_BrigadeLevel extends MiddleWindow {
  static {
    register(UI_BrigadeLevel, 'UI_BrigadeLevel');
  }

  override init(_totalLevel?: number): this {
    this.scheduleOnce(() => {
      const team = PartnerData.Instance;
      const list = this.part('listView', TableView);
      list.setData(TableHelper.getAllRows('TeamLvCfg'));
      list.reloadData();
      list.scrollTo(team.getTotalLv() > 3 ? Math.max(0, team.teamLevel - 1) : 0, 0.1);
    }, 0);
    return this;
  }
}
