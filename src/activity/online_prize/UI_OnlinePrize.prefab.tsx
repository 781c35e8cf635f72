import { EFreeUse } from '../../core/Enums';
import { prefab } from '../../engine';
import { ShareButton } from '../../guild_social/share/ShareButton';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { Popup, SmallButton, Text } from '../../ui/kit';
import { UI_OnlinePrize } from './UI_OnlinePrize';

/** The middles of the sectors, clockwise from the top. */
const places = Array.from({ length: 8 }, (_, i) => ((i + 0.5) * Math.PI) / 4);
const radius = 186;

export default prefab(() => (
  <Popup name="UI_OnlinePrize" use={UI_OnlinePrize} title="在线奖励">
    <node w={600} h={600}>
      <sprite src="UIMainWin/UI_OnlinePrize/wheel" w={600} h={600} />
      <node name="root_items">
        {places.map(angle => (
          <ItemIcon x={radius * Math.sin(angle)} y={radius * Math.cos(angle)} scale={0.8} />
        ))}
      </node>
      <sprite name="pointer" src="UIMainWin/UI_OnlinePrize/pointer" w={130} h={240} />
    </node>
    <row gap={10}>
      <Text text="剩余次数" />
      <Text role="gain" size={32} name="txt_chance" />
    </row>
    <node w={290} h={88}>
      <ShareButton funcId={EFreeUse.onlinePrize} text="观看广告" shareText="分享" remains={false} grey w={290} h={88} />
      <block name="share_lock" w={320} h={100} active={false} />
    </node>
    <row gap={16}>
      <Text role="note" name="root_skip_hint" text="月卡特权：可跳过广告" />
      <SmallButton name="btn_pay" tone="blue" text="月卡特权" w={160} />
    </row>
  </Popup>
));
