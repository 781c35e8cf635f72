import { type Element, prefab, whole } from '../../engine';
import { TurningLight } from '../../ui/effects/shine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { Grid, Popup, RichText, Text } from '../../ui/kit';
import { BannerLine, bannerSize } from '../shared/ActivityWindow';
import { SevenDaySignInItem } from './SevenDaySignInItem';
import { UI_SevenDaySignIn } from './UI_SevenDaySignIn';

const LAST_DAY = 7;

function Day(day: number): Element {
  const last = day === LAST_DAY;
  return (
    <node name={`sevenDaySignInItem_${day}`} use={SevenDaySignInItem} w={last ? bannerSize.w : 204} h={204}>
      <sprite name="frame" src="ui/card" margins={whole} />
      <shape name="sp_complete_mask" color="#8D562C38" radius={20} margins={whole} />
      {last && (
        <mask margins={{ left: 8, right: 8, top: 8, bottom: 8 }}>
          <TurningLight size={420} />
        </mask>
      )}
      <row src={last ? 'ui/tag_red' : 'ui/tag_gold'} h={40} padding={{ left: 18, right: 18, bottom: 2 }} y={70}>
        <Text role="count" name="txt_day" />
      </row>
      <ItemIcon y={-4} />
      <Text name="txt_item" size={24} y={-70} maxWidth={last ? 400 : 180} />
      <button name="btn_click" margins={whole} />
    </node>
  );
}

export default prefab(() => (
  <Popup name="UI_SevenDaySignIn" use={UI_SevenDaySignIn} title="七日签到" gap={13}>
    <node {...bannerSize}>
      <sprite src="UIMainWin/UI_Activity/banner/img_banner_seven_days" {...bannerSize} />
      <sprite src="ui/view" margins={whole} />
      <RichText role="scene" size={34} name="txt_tips" align="left" ax={0} margins={{ left: 22, top: 20 }} />
      <BannerLine>
        <Text role="pill" size={23} name="txt_login_days" />
      </BannerLine>
    </node>
    <Grid columns={3} gap={13}>
      {[1, 2, 3, 4, 5, 6].map(Day)}
    </Grid>
    {Day(LAST_DAY)}
  </Popup>
));
