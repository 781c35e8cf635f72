import { i18nLanguage } from '../../../core/language';
import { type Element, type LayoutProps, whole } from '../../../engine';
import { Input, OpenButton, Row, SmallButton, Tag, Text } from '../../../ui/kit';
import { GuildFlag } from '../flag/GuildFlag';
import { GuildRules, Line, Power } from '../parts';
import { GuildItem, type GuildItemType } from './GuildItem';

/** The layout of a `GuildItem`. */
export function GuildRow({ type, ...props }: LayoutProps & { type: GuildItemType }): Element {
  return (
    <row
      name="guild_item"
      src="ui/row"
      w={618}
      h={132}
      gap={6}
      padding={{ left: 14, right: 16, bottom: 4 }}
      {...props}
      use={[GuildItem, { __showType__: type }]}
    >
      <button name="btn_info" floating margins={whole} transition="none" />
      <node w={60} h={64}>
        <sprite name="sp_medal" w={58} h={62} />
        <Text role="heading" name="txt_rank" w={58} h={44} />
      </node>
      <GuildFlag scale={0.45} />
      <column grow w={10} gap={4}>
        <Row gap={6}>
          <Line role="heading" size={30} name="txt_name" w={184} />
          <Line role="price" size={24} name="txt_level" w={56} />
        </Row>
        <Row gap={8}>
          <Text role="note" text="txt_guild_job_2" />
          <Line size={24} name="txt_leader" w={180} h={32} />
        </Row>
      </column>
      <column w={152} gap={6}>
        <row gap={8}>
          <Text role="note" text="txt_guild_member" />
          <Text size={24} name="txt_member" />
        </row>
        <Power name="root_power" width={112} />
        <node name="root_apply" w={140} h={56}>
          <SmallButton name="btn_apply" text="txt_apply" w={140} />
          <Tag name="root_applied" tone="grey" text="txt_has_applied" />
        </node>
      </column>
    </row>
  );
}

/** The field for a guild's number, its button and the rules. */
export function SearchBar(): Element {
  return (
    <Row gap={10}>
      <Input name="editbox_search" grow w={10} maxLength={18} hint={i18nLanguage('txt_guild_search_placeholder')} />
      <OpenButton name="btn_search" text="查询" w={140} />
      <GuildRules />
    </Row>
  );
}
