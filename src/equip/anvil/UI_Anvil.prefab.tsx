import { type Element, prefab } from '../../engine';
import { Column, OpenButton, Panel, PlaceButton, Popup, PrimaryButton, RichText, Row, Text, Vista } from '../../ui/kit';
import { shownQualities } from './AnvilDta';
import { AnvilOdds } from './AnvilOdds';
import { UI_Anvil } from './UI_Anvil';

const pictures = 'UIMainWin/UI_Anvil/';

/** A line of the table. Its left bar takes the room of the right one at the top level. */
function OddsRow({ name = '', h, left, right }: { name?: string; h: number; left: string; right: string }): Element {
  return (
    <Row name={name} h={h} gap={8}>
      <Text name="tipLbl" size={26} letterSpacing={2} w={128} h={36} />
      <row name="left" src={pictures + left} w={100} h={h} grow justify="center">
        <Text role="count" name="currentLv" />
      </row>
      <sprite name="arrow" src="ui/arrow_next" w={30} h={26} />
      <row name="right" src={pictures + right} w={210} h={h} justify="center">
        <Text role="count" name="nextLv" />
      </row>
    </Row>
  );
}

function Need({ icon, number }: { icon: string; number: string }): Element {
  return (
    <row gap={8} h={42}>
      <sprite name={icon} w={40} h={40} fit="inside" />
      <Text name={number} />
    </row>
  );
}

export default prefab(() => (
  <Popup name="UI_Anvil" use={UI_Anvil} title="UI_ChestLv_Title" closeOutside gap={12}>
    <Vista picture="scenery/smithy" h={200} />
    <Panel name="odds" use={AnvilOdds} gap={10} padding={{ left: 14, right: 18, top: 16, bottom: 18 }}>
      <OddsRow name="titleNode" h={48} left="bg_window_title_s_1" right="bg_window_title_s" />
      <Column name="listNode" stretch gap={4}>
        {Array.from({ length: shownQualities }, () => (
          <OddsRow h={37} left="bg_rank_blank" right="bg_main_box_r5" />
        ))}
      </Column>
    </Panel>
    <Panel kind="inset" gap={8} padding={{ left: 12, right: 12, top: 12, bottom: 12 }}>
      <RichText name="tipLbl" size={25} maxWidth={600} />
      <row name="itemContent" h={136} gap={4} />
    </Panel>
    <node w={638} h={182}>
      <Column name="upNode" gap={8}>
        <row gap={6} h={46}>
          <Text text="升级时间：" />
          <Text role="gain" name="needTime" />
        </row>
        <Need icon="needSp" number="needNum" />
        <PrimaryButton name="upBtn" text="升级" w={250} />
      </Column>
      <Column name="upgrading" gap={8}>
        <row gap={10} h={46}>
          <Text text="升级中" />
          <Text role="gain" size={36} name="cdLbl" />
        </row>
        <row gap={36} align="end">
          <Column name="reduce" gap={8}>
            <Text role="note" name="lb_speedup_cd" w={250} h={42} />
            <OpenButton name="reduceBtn" text="减少时间" icon="ui/video" w={250} />
          </Column>
          <Column gap={8}>
            <Need icon="accSp" number="accNum" />
            <PrimaryButton name="accBtn" text="加速" w={250} />
          </Column>
        </row>
      </Column>
      <Column name="maxNode" gap={6}>
        <sprite src="FunUnlock/anvil" w={100} h={100} />
        <Text role="heading" text="txt_manji" />
      </Column>
      <PlaceButton
        name="btnFund"
        icon="Items/item_bag_coins"
        text="切磋基金"
        size={64}
        margins={{ right: 4, top: -4 }}
      />
    </node>
  </Popup>
));
