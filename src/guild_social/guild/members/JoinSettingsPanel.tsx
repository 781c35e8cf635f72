import { i18nLanguage } from '../../../core/language';
import type { Element } from '../../../engine';
import { Input, Panel, RoundButton, Row, Text } from '../../../ui/kit';
import { Line } from '../parts';
import { GuildSettingLevel, GuildSettingVerify } from './joinSettings';

/** The two widgets that say how players join a guild. */
export function JoinSettings(): Element {
  return (
    <Panel gap={10} padding={{ left: 26, right: 22, top: 16, bottom: 18 }}>
      <Row name="guild_setting_verify" use={GuildSettingVerify}>
        <Line text="入会审批" w={10} grow />
        <RoundButton name="btn_switch_verify_left" tone="blue" icon="ui/arrow_left" w={60} />
        <row src="ui/inset" w={230} h={60} justify="center">
          <Text name="txt_verify" />
        </row>
        <RoundButton name="btn_switch_verify_right" tone="blue" icon="ui/arrow_right" w={60} />
      </Row>
      <Row name="guild_setting_level" use={GuildSettingLevel}>
        <Line text="入会要求" w={10} grow />
        <Input
          name="editbox_level"
          w={230}
          h={64}
          align="center"
          maxLength={6}
          hint={i18nLanguage('txt_guild_input_level_placeholder')}
        />
        <Text text="级" w={60} h={38} />
      </Row>
    </Panel>
  );
}
