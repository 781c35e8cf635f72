import { prefab, whole } from '../../engine';
import { PrimaryButton, Row, SmallButton, Tag, Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { item_leader } from './item_leader';

const tap = (does: keyof item_leader) => ({ component: 'item_leader', handler: 'onClickBtn', data: does });

export default prefab(() => (
  <Row
    name="item_leader"
    use={item_leader}
    src="ui/row"
    w={618}
    h={170}
    gap={8}
    padding={{ left: 10, right: 16, bottom: 4 }}
  >
    <sprite name="choose" src="ui/row_on" floating margins={whole} />
    <node w={126} h={150}>
      <sprite name="npcIcon" w={126} h={146} fit="inside" />
      <button name="tipBtnNode" w={40} h={40} margins={{ left: 0, bottom: 2 }} click={tap('tip')}>
        <sprite src="ui/info" w={38} h={38} />
      </button>
    </node>
    <column grow w={10} gap={8} align="start">
      <Text name="npcName" size={28} />
      <RewardRow name="rewards" align="start" iconScale={0.54} />
    </column>
    <node w={180} h={160}>
      <column name="current" gap={6}>
        <row name="tagNode" gap={2} scale={0.84} />
        <PrimaryButton name="btnBattle" text="挑战" w={170} click={tap('battle')} />
      </column>
      <Tag name="challenged" tone="grey" text="已挑战" />
      <column name="challenge" gap={6}>
        <sprite src="ui/lock" w={40} h={40} />
        <Text role="note" name="desLbl" w={172} />
      </column>
      <column name="wipeout" gap={3}>
        <Text role="note" size={20} name="rich_last" />
        <SmallButton name="freeBtn" text="免费" w={170} h={52} click={tap('swap')} />
        <SmallButton name="wipeBtn" tone="blue" w={170} h={52} click={tap('swap')}>
          <Text role="smallButton" name="lb_saodang" text="扫荡" />
          <sprite name="consume" w={28} h={28} />
          <Text role="smallButton" size={24} name="lb_cost" />
        </SmallButton>
        <SmallButton name="btn_month_card" tone="purple" text="获取次数" w={170} h={52} click={tap('monthCard')} />
        <column name="AD_Node">
          <SmallButton name="btn_ad" icon="ui/video" textName="lb_remain" w={170} h={50} click={tap('viewAD')} />
          <Text role="note" size={20} text="月卡可免广告" />
        </column>
      </column>
    </node>
  </Row>
));
