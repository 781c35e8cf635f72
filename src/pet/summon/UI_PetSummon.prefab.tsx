import { EFreeUse } from '../../core/Enums';
import { type Element, prefab, whole } from '../../engine';
import { ShareButton } from '../../guild_social/share/ShareButton';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { CostLine } from '../../ui/items/CostLine';
import { Column, FullPage, OpenButton, RichText, Row, SmallButton, Text } from '../../ui/kit';
import { CurrencyCounter } from '../../ui/widgets/CurrencyCounter';
import { PetHead } from '../widgets/PetHeadItem';
import { OfferPanel, Plate } from './PetSummonInfo';
import { UI_PetSummon } from './UI_PetSummon';

function Header(): Element {
  return (
    <row name="root_currency" gap={10}>
      <CurrencyCounter name="currency_spar" />
      <CurrencyCounter name="currency_rune" />
    </row>
  );
}

function Guarantees(): Element {
  return (
    <Plate name="root_guarantees">
      <Row gap={16}>
        <button name="btn_total_choose" w={90} h={90}>
          <sprite src="ui/tile_empty" w={88} h={88} />
          <sprite src="ui/plus" w={46} h={46} fit="inside" />
          <PetHead name="root_total_choose" />
          <Text role="count" name="txt_total" y={-38} />
        </button>
        <Column grow align="start" gap={6}>
          <RichText role="pill" size={23} name="rtxt_total_des" w={450} h={34} stretch align="left" fit="shrink" />
          <Row h={50}>
            <RichText role="pill" size={23} name="rich_tips_privilege" w={300} h={34} grow align="left" fit="shrink" />
            <SmallButton name="btn_month_card" tone="blue" text="激活" w={100} h={50} />
          </Row>
        </Column>
      </Row>
    </Plate>
  );
}

function Refresh(): Element {
  const above = { margins: { top: -46, x: 0 } };
  return (
    <row gap={20} w={10} grow justify="end">
      <node name="root_free" w={230} h={76}>
        <ShareButton funcId={EFreeUse.petRefresh} text="免费前进" grey remains={false} />
        <row src="ui/pill_brown" h={40} padding={{ left: 16, right: 16 }} {...above}>
          <RichText role="pill" size={23} name="txt_refresh_free_count" />
        </row>
      </node>
      <node w={230} h={76}>
        <OpenButton name="btn_refresh" text="txt_summon_refresh" w={230} />
        <CostLine name="root_refresh_cost" pill h={40} {...above} />
      </node>
      {/* Takes the place of the free refresh, so that the paid one stands in the middle. */}
      <node name="root_no_free" w={224} h={10} />
    </row>
  );
}

export default prefab(() => {
  const page = (
    <FullPage
      name="UI_PetSummon"
      use={UI_PetSummon}
      scene="scenery/pet_glade"
      sceneName="frame"
      title="UI_Title_PetSummon"
      header={<Header />}
      footer={<Refresh />}
      padding={{ bottom: 36 }}
    >
      <Guarantees />
      <Row justify="between">
        <SmallButton name="btn_probability" tone="blue" text="txt_pet_refresh_probability" />
        <row src="ui/pill_light" h={48} padding={{ left: 4, right: 8 }}>
          <RulesButton name="btn_rules" rule="UI_Rule_PetSummon" h={46} />
        </row>
      </Row>
      <node grow stretch h={10}>
        <node margins={{ bottom: 110, x: 0 }}>
          <skeleton name="root_anim_refresh" src="Spine/NPC/m_ruanni" play="pet_refresh" active={false} />
          <node name="root_offers">
            <row name="root_refresh_pets" gap={4} />
            <Text role="sceneSmall" text="txt_pet_summon_tips_choose_pet" y={-80} />
          </node>
        </node>
      </node>
      <Column name="root_pet_info" stretch>
        <OfferPanel />
      </Column>
    </FullPage>
  );
  // Below the back button: on a bad line the walk takes long, and the player may leave.
  page.children.at(-1)!.children.splice(-1, 0, <block name="UI_Mask" margins={whole} active={false} />);
  return page;
});
