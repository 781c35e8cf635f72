import { type Element, whole } from '../../engine';
import { RoleHead } from '../../hero/heads/RoleHead';
import { Panel, Tag, Text } from '../../ui/kit';
import type { ServerListItem } from './ServerListItem';

interface ServerCardProps {
  name: string;
  use: new () => ServerListItem;
  w: number;
  h: number;
}

/** A server in a list: state, name, the account's role there, and marks at the corner. */
export function ServerCard({ name, use, w, h }: ServerCardProps): Element {
  return (
    <node name={name} w={w} h={h} use={use}>
      <button name="btn_choose" margins={whole}>
        <Panel w={10} h={10} margins={whole} />
        <node name="root_selected" margins={whole}>
          <sprite src="ui/card_on" margins={whole} />
        </node>
        <row w={10} h={10} margins={whole} gap={14} padding={{ left: 18, right: 16 }}>
          <node w={78} h={78}>
            <RoleHead scale={0.72} />
          </node>
          <column grow align="start" gap={4}>
            <row gap={10}>
              <sprite name="frame_server" src="ui/mask_round" w={20} h={20} />
              <Text role="heading" name="txt_server" size={28} />
            </row>
            <row gap={12}>
              <Text role="note" name="txt_role_name" />
              <Text role="note" name="txt_role_level" />
            </row>
          </column>
        </row>
        <row gap={6} margins={{ right: 8, top: -4 }}>
          <row name="tag_new">
            <Tag text="新服" />
          </row>
          <row name="tag_current">
            <Tag tone="green" text="txt_server_choose_04" />
          </row>
          <row name="tag_maintain">
            <Tag tone="grey" text="txt_server_choose_05" />
          </row>
        </row>
      </button>
    </node>
  );
}
