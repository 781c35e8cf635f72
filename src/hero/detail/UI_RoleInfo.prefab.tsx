import { type Element, type NodeProps, prefab, type Use } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { equipLooks } from '../../ui/items/equipLooks';
import { EquipIcon } from '../../ui/items/ItemIcon';
import { Column, OpenButton, Panel, Popup, Row, Stars, Text, Vista } from '../../ui/kit';
import { RoleHead } from '../heads/RoleHead';
import { CardEntrace, MountEntrace, PetEntrace } from './entrances';
import { item_card_roleinfo } from './item_card_roleinfo';
import { equipSlots, item_equipGrid_EX } from './item_equipGrid_EX';
import { item_Mount_RoleInfo } from './item_Mount_RoleInfo';
import { UI_RoleInfo } from './UI_RoleInfo';

const side = 94;
const step = 104;

/** Four slots down each side of the figure, and four below it. */
function place(slot: number): { x: number; y: number } {
  if (slot > 8) return { x: (slot - 10.5) * step, y: -2 * step };
  return { x: slot > 4 ? 256 : -256, y: (2 - ((slot - 1) % 4)) * step };
}

function Slot({ slot }: { slot: number }): Element {
  return (
    <node name={String(slot)} w={side} h={side} {...place(slot)}>
      <sprite name="ic_Stay_tuned" src="ui/tile_empty" w={side} h={side}>
        <Text role="note" name="palce" text={equipLooks.getEquipType(slot)} />
      </sprite>
      <node name="Equip" active={false}>
        <EquipIcon />
      </node>
    </node>
  );
}

/** The tile under a player's mount, pet or card. It stays empty when there is none. */
function Place({ text, children, ...props }: NodeProps & { text: string }): Element {
  return (
    <node w={116} h={146} {...props}>
      <sprite src="ui/tile_empty" w={108} h={108} y={16} />
      <node y={16}>{children}</node>
      <Text role="note" text={text} y={-58} />
    </node>
  );
}

/** The button lies over the tile, whose parts belong to the window. */
function Entrance({ name, use, children }: NodeProps & { use: Use }): Element {
  return (
    <button name={name} w={116} h={116} use={use}>
      {children}
    </button>
  );
}

export default prefab(() => (
  <Popup name="UI_RoleInfo" title="UI_Title_RoleInfo" use={UI_RoleInfo} gap={12}>
    <Row gap={16} align="start">
      <RoleHead />
      <Column align="start" gap={4} grow>
        <Text role="heading" name="lb_name" />
        <Text role="note" name="lb_job" />
        <row gap={6}>
          <sprite src="ui/power" w={34} h={34} fit="inside" />
          <Text role="price" name="lb_power" />
        </row>
      </Column>
      <RulesButton name="btn_rules" rule="UI_Rule_RoleInfo" />
    </Row>
    <Panel name="btn_guild_info" padding={{ left: 18, right: 18, top: 8, bottom: 10 }} active={false}>
      <Row>
        <node name="root_flag" w={70} h={76} scale={0.52} />
        <Text name="lb_guild_name" fit="line" maxWidth={250} />
        <node grow h={10} />
        <Text role="note" name="lb_guild_level" />
        <Text role="note" name="lb_guild_members" />
      </Row>
    </Panel>
    <Vista scene="BattleBG/scene_castle" h={550}>
      <node y={-135} scale={0.86}>
        <skeleton name="avatar" />
      </node>
      <node name="item_equipGrid" use={item_equipGrid_EX}>
        {equipSlots.map(slot => (
          <Slot slot={slot} />
        ))}
      </node>
    </Vista>
    <Row gap={14}>
      <Place text="坐骑">
        <node name="item_Mount_RoleInfo" use={item_Mount_RoleInfo}>
          <node name="root_mount" active={false}>
            <sprite name="bg" w={108} h={108} />
            <sprite name="mount" w={88} h={88} fit="inside" />
            <sprite name="border" w={108} h={108} />
            <Text role="count" name="lb_stage" size={21} y={-36} />
          </node>
        </node>
        <Entrance name="btn_mount" use={MountEntrace} />
      </Place>
      <Place text="随从">
        <node name="root_pet" active={false} />
        <Entrance name="btn_pet" use={PetEntrace} />
      </Place>
      <Place text="符文卡">
        <Entrance name="btn_card" use={CardEntrace}>
          <node name="root_card" active={false}>
            <node name="item_card_roleinfo" use={item_card_roleinfo}>
              <sprite name="icon" w={100} h={100} fit="inside" />
              <sprite name="border" w={108} h={108} />
              <Stars name="stars" size={18} y={38} />
              <Text role="count" name="lv" size={21} y={-36} />
            </node>
          </node>
        </Entrance>
      </Place>
      <node grow h={10} />
      <OpenButton name="btn_attr" text="属性" />
    </Row>
    <Row justify="center" gap={40} h={30}>
      <Text role="note" name="lb_server" />
      <Text role="note" name="lb_region" />
    </Row>
  </Popup>
));
