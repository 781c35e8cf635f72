import { EFreeUse } from '../../../core/Enums';
import { prefab } from '../../../engine';
import { ShareButton } from '../../../guild_social/share/ShareButton';
import { RulesButton } from '../../../ui/dialogs/RulesButton';
import { Column, Currency, Popup, Row, SmallButton, Text, Vista } from '../../../ui/kit';
import { DrawButtons } from '../../../ui/widgets/DrawButtons';
import { calls } from '../../../ui/window/buttons';
import { GuaranteeBar } from './parts';
import { UI_CardCall } from './UI_CardCall';

export default prefab(() => (
  <Popup
    name="UI_CardCall"
    title="卡片召唤"
    use={UI_CardCall}
    gap={12}
    footer={<ShareButton name="btnShare" funcId={EFreeUse.cardSummon} text="免费召唤" w={260} />}
  >
    <Row>
      <Currency icon="Common/ic_res_spar" textName="sparNum" plus="btn_spar" />
      <Currency iconName="icon_ticket" textName="runeNum" plus="btn_ticket" />
      <node grow h={10} />
      <RulesButton name="info" rule="CardSummonRule" />
    </Row>
    <Vista picture="scenery/altar" h={470}>
      <mask w={626} h={458}>
        <node name="effect" y={10} />
      </mask>
      <SmallButton
        name="btn_probability"
        tone="blue"
        textName="proBtn"
        w={250}
        margins={{ left: 18, bottom: 18 }}
        click={calls('probability')}
      />
      <SmallButton
        name="btn_cardShop"
        tone="purple"
        text="魔尘商店"
        margins={{ right: 18, bottom: 18 }}
        click={calls('B_shop')}
      />
    </Vista>
    <Column gap={2}>
      <row gap={6}>
        <Text role="heading" text="当前卡池" />
        <Text role="price" numbers={null} size={36} name="currentLbl" />
        <Text role="heading" text="级" />
      </row>
      <row name="levelUpInfo" gap={3}>
        <Text role="note" text="再抽" />
        <Text role="gain" size={23} name="nextTime" />
        <Text role="note" text="次，卡池升级为" />
        <Text role="gain" size={23} name="nextlevel" />
        <Text role="note" text="级" />
      </row>
      <Text role="note" name="maxLevel" text="(已满级)" />
    </Column>
    <node w={638} h={240}>
      <Column name="bottom" gap={8}>
        <GuaranteeBar markName="minCard" />
        <DrawButtons clicks={[calls('B_call_1'), calls('B_call_5')]} />
      </Column>
    </node>
  </Popup>
));
