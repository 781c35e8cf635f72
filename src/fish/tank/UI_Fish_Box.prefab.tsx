import { fishTypeLabel } from '../../data/rows/fish';
import { prefab, whole } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { Currency, OpenButton, Popup, PrimaryButton, Row, space, Tag } from '../../ui/kit';
import { tankTypes } from '../fishRules';
import { Seat } from './item_fish_tank';
import { UI_Fish_Box } from './UI_Fish_Box';

/** The seats of each type at the top level. */
const seats = [4, 3, 2, 2];

export default prefab(() => (
  <Popup name="UI_Fish_Box" use={UI_Fish_Box} title="水族箱" gap={12}>
    <Row justify="between">
      <Currency icon="Common/ic_res_fish_coin" textName="resNum" />
      <RulesButton rule="UI_FishBox_Rule" />
    </Row>
    {tankTypes.map(type => (
      <node w={space.inner} h={196}>
        <sprite src="UIMainWin/UI_Fish_Res/bg_tank" margins={{ left: 3, right: 3, top: 3, bottom: 3 }} />
        <sprite src="ui/view" margins={whole} />
        <Tag tone="blue" text={fishTypeLabel(type)!} margins={{ left: 10, top: 8 }} />
        <row name={`list_${type}`} gap={10} y={-16}>
          {Array.from({ length: seats[type - 1]! }, (_, index) => (
            <Seat index={index + type / 3} />
          ))}
        </row>
      </node>
    ))}
    <Row justify="center" gap={50} padding={{ top: 6 }}>
      <OpenButton name="btn_levelAdd" text="等级加成" w={230} h={84} />
      <PrimaryButton name="Btn_levelUp" text="升级" w={230} h={84} />
    </Row>
  </Popup>
));
