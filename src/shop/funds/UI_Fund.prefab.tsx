import { prefab } from '../../engine';
import { ListWell, Popup, RichText, Tag } from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { BuyButton, Poster } from '../parts';
import { UI_Fund } from './UI_Fund';

export default prefab(() => (
  <Popup name="UI_Fund" use={UI_Fund} titleName="lb_title" height="screen" gap={12}>
    <Poster pictureName="img_banner" h={240}>
      <sprite name="img_title_bg" w={170} h={170} x={-236} y={44} />
      <sprite name="img_title" w={110} h={110} x={-236} y={44} fit="inside" />
      <RichText role="scene" name="rich_tips" align="left" lineHeight={42} ax={0} x={-166} y={44} />
      <BuyButton name="btn_recharge" w={230} x={-110} y={-62} textName="lb_price" click={calls('pay')} />
      <Tag name="root_bought" tone="green" text="已激活" x={-110} y={-58} scale={1.3} />
    </Poster>
    <node w={638} h={40}>
      <Tag tone="blue" text="基础福利" x={-212} />
      <Tag tone="gold" text="超值福利" x={160} />
    </node>
    <ListWell name="scrollView" cell="item_FundItem" gap={0} />
  </Popup>
));
