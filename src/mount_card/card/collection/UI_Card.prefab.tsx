import { type ClipData, type Element, prefab, whole } from '../../../engine';
import { RulesButton } from '../../../ui/dialogs/RulesButton';
import { OpenButton, Panel, Popup, PrimaryButton, Row, Scroll, Text } from '../../../ui/kit';
import { item_scroll_dc } from '../../../ui/lists/item_scroll_dc';
import { calls } from '../../../ui/window/buttons';
import { CardPicture } from '../cardFace';
import { item_battle_card } from './item_battle_card';
import { UI_Card } from './UI_Card';

const [w, h] = [176, 239];

/** Two flashes around the collection: a card is chosen there. */
const hint: ClipData = {
  duration: 1.4,
  tracks: { '': { opacity: [0, 255, 60, 255, 0].map((opacity, i) => [i * 0.35, opacity] as const) } },
};

function Slot(): Element {
  return (
    <button name="slot" w={w} h={h} use={item_battle_card} click={calls('')}>
      <column name="empty" src="ui/inset" w={w} h={h} justify="center" gap={12}>
        <sprite src="ui/plus" w={56} h={56} />
        <Text role="note" text="未上阵" />
      </column>
      <column name="lock" src="ui/inset" w={w} h={h} justify="center" gap={12}>
        <sprite src="ui/lock" w={56} h={56} fit="inside" />
        <Text role="note" name="lockLbl" />
      </column>
      <CardPicture name="battle" w={w} pictureName="pic" />
    </button>
  );
}

export default prefab(() => (
  <Popup
    name="UI_Card"
    title="符文卡"
    use={UI_Card}
    height="screen"
    gap={12}
    padding={{ left: 26, right: 26, top: 68, bottom: 36 }}
    footer={
      <row gap={40}>
        <OpenButton name="carryBtn" text="连携" click={calls('carry')} />
        <PrimaryButton name="callBtn" text="召唤" click={calls('call')} />
      </row>
    }
  >
    <Row name="cards" justify="center" gap={32}>
      <Slot />
      <Slot />
      <Slot />
    </Row>
    <Panel gap={0} padding={{ left: 18, right: 18, top: 4, bottom: 14 }}>
      <Row justify="between" h={50}>
        <Text text="卡片总属性" />
        <RulesButton name="info" rule="CardRule" />
      </Row>
      <Scroll name="attrsView" maxHeight={128}>
        <grid name="attrs" w={602} columns={3} gap={6} rowGap={0} justify="start">
          <row w={196} h={32} gap={6}>
            <Text role="note" size={22} name="Label" />
            <Text role="gain" size={22} name="num" />
          </row>
        </grid>
      </Scroll>
      <Text role="note" name="noAttrs" text="当前没有激活任何卡片" />
    </Panel>
    <Panel kind="well" grow h={10} padding={4}>
      <scroll name="scView" w={10} h={10} grow stretch use={item_scroll_dc}>
        <grid
          name="cardsList"
          w={630}
          columns={5}
          gap={12}
          rowGap={14}
          padding={{ left: 11, right: 11, top: 16, bottom: 12 }}
        />
      </scroll>
      <clips name="addCardLight" of={{ hint }} opacity={0} floating margins={whole}>
        <sprite src="ui/chosen" margins={{ left: -6, right: -6, top: -6, bottom: -6 }} />
      </clips>
    </Panel>
  </Popup>
));
