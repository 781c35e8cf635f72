import type { Children, Element } from '../../../engine';
import { Panel, Row, SmallButton, Text } from '../../../ui/kit';
import { GuildFlag } from '../flag/GuildFlag';
import { Line, Power } from '../parts';

/** The card with a guild's flag, name and numbers, as `UI_GuildInfo` fills it. */
export function GuildDetails({ beside, children }: { beside?: Element; children?: Children }): Element {
  return (
    <Panel gap={6} padding={{ left: 12, right: 18, top: 14, bottom: 18 }}>
      <Row gap={6}>
        <GuildFlag scale={0.66} />
        <column grow w={10} gap={6}>
          <Row gap={10} h={52}>
            <Text role="heading" size={34} name="txt_name" fit="line" maxWidth={300} />
            {beside}
            <node grow h={10} />
            <Text role="price" name="txt_level" />
          </Row>
          <Row gap={10} h={48}>
            <Line role="note" size={25} name="txt_id" w={10} grow />
            <SmallButton name="btn_copy" tone="blue" text="复制" w={100} h={48} />
          </Row>
          <Row gap={8}>
            <Power />
            <node grow h={10} />
            <Text role="note" size={25} text="txt_guild_member" />
            <Text name="txt_member" />
          </Row>
        </column>
      </Row>
      {children}
    </Panel>
  );
}

/** A text that players wrote, beside its caption. */
export function Written({ caption, name, children }: { caption: string; name: string; children?: Children }): Element {
  return (
    <Row gap={4} align="start" padding={{ left: 8 }}>
      <Text role="note" size={24} text={caption} />
      <Text size={24} name={name} align="left" valign="top" grow w={10} h={66} />
      {children}
    </Row>
  );
}
