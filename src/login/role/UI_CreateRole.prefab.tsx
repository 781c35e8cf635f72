import { type Element, prefab, whole } from '../../engine';
import { PrimaryButton, Text } from '../../ui/kit';
import { chooses, UI_createRole } from './UI_createRole';

function Role({ figure }: { figure: string }): Element {
  return (
    <node>
      <skeleton src={`start/${figure}`} play="idle" scale={1.9} />
    </node>
  );
}

function RoleButton({ index, icon, text }: { index: number; icon: string; text: string }): Element {
  return (
    <button w={150} h={150} click={chooses(index)}>
      <sprite name="border" src="ui/tile_orange" margins={{ ...whole, bottom: -5 }} />
      <sprite name="icon" src={icon} w={112} h={112} y={6} fit="inside" />
      <sprite name="choose" src="ui/edge" margins={{ left: -8, right: -8, top: -8, bottom: -8 }} color="#FFF3A0" />
      <Text role="count" text={text} margins={{ x: 0, bottom: 4 }} />
    </button>
  );
}

export default prefab(() => (
  <node name="UI_CreateRole" use={UI_createRole}>
    <block name="root" margins={whole}>
      <sprite src="start/scene" w={1000} h={1624} ay={0} margins={{ x: 0, bottom: 0 }} />
      <Text role="title" text="选择你的旅人" size={52} margins={{ x: 0, top: 130 }} />
      <node name="roles" margins={{ x: 0, bottom: 470 }}>
        <Role figure="hero" />
        <Role figure="mage" />
      </node>
      <column
        src="ui/bubble_down"
        w={560}
        margins={{ x: 0, bottom: 960 }}
        padding={{ left: 30, right: 30, top: 20, bottom: 46 }}
      >
        <Text name="wordLbl" w={500} />
      </column>
      <row name="icons" gap={46} margins={{ x: 0, bottom: 240 }}>
        <RoleButton index={0} icon="Heads/head_110001" text="战士" />
        <RoleButton index={1} icon="Heads/head_110004" text="法师" />
      </row>
      <PrimaryButton name="btn_confirm" text="传送启动" w={360} h={104} margins={{ x: 0, bottom: 90 }} />
    </block>
  </node>
));
