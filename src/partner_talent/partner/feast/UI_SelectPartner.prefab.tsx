import { type Element, prefab, whole } from '../../../engine';
import { closing, Grid, Panel, Popup, PrimaryButton, Text } from '../../../ui/kit';
import { calls } from '../../../ui/window/buttons';
import { Heart, PartnerHead } from '../cells/item_PartnerHead';
import { item_SelectPartner, UI_SelectPartner } from './UI_SelectPartner';

const Cell = (): Element => (
  <button name="item_SelectPartner" w={296} h={132} rest={0.5} use={item_SelectPartner} click={calls('onClickSelect')}>
    <sprite name="bg" src="ui/card" margins={whole} />
    <PartnerHead size={100} x={-82} />
    <Text name="lb_name" color="#785a3b" size={29} ax={0} x={-18} y={26} />
    <Heart name="img_lv" textName="lb_num" size={50} x={8} y={-22} />
    <Text role="note" name="lb_tip" text="未解锁" ax={0} x={-18} y={-22} />
    <sprite name="img_mianbao" src="UIMainWin/UI_Brigade/bread" w={60} h={60} x={104} y={-24} />
  </button>
);

export default prefab(() => (
  <Popup name="UI_SelectPartner" title="选择伙伴" use={UI_SelectPartner}>
    <Panel kind="well" padding={14}>
      <Grid name="layout_cell" columns={2} gap={12}>
        {Array.from({ length: 8 }, Cell)}
      </Grid>
    </Panel>
    <PrimaryButton name="btn_confirm" text="确定" click={closing} />
  </Popup>
));
