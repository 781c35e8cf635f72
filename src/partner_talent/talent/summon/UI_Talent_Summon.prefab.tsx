import { prefab, whole } from '../../../engine';
import { Celebration, closing, OpenButton, PrimaryButton } from '../../../ui/kit';
import { calls } from '../../../ui/window/buttons';
import { deepShadeColor } from '../../../ui/window/shade';
import { DrawPrice } from './DrawPrice';
import { ConvertedNote } from './item_talent_summon';
import { UI_Talent_Summon } from './UI_Talent_Summon';

export default prefab(() => (
  <node name="UI_Talent_Summon" use={UI_Talent_Summon}>
    <shape color={deepShadeColor} margins={whole} />
    <node name="root">
      <column gap={22}>
        <Celebration title="恭喜获得" />
        <grid name="list" w={720} columns={5} gap={10} justify="center" />
        <ConvertedNote />
        <DrawPrice pill />
        <row gap={40}>
          <OpenButton name="btn_close" text="确定" click={closing} />
          <PrimaryButton name="btnGet" text="获取" click={calls('B_get')} />
        </row>
      </column>
    </node>
  </node>
));
