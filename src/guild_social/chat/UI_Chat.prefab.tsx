import { i18nLanguage } from '../../core/language';
import { type Element, prefab } from '../../engine';
import { Column, EmptyState, GoButton, Input, List, Panel, Popup, Row, Text } from '../../ui/kit';
import { ChannelTab } from './ChatChannel';
import { EmojiDrawer } from './ChatEmojiChoose';
import { ChatCell } from './ChatItem';
import { UI_Chat } from './UI_Chat';

/** One face of the checkbox; its name says what a tap does. */
function AutoPop({ name, picture }: { name: string; picture: string }): Element {
  return (
    <button name={name} w={280} h={60} transition="none">
      <row gap={8}>
        <sprite src={picture} w={44} h={44} />
        <Text role="note" size={24} text="txt_chat_setting_auto_pop" />
      </row>
    </button>
  );
}

export default prefab(() => (
  <Popup name="UI_Chat" use={UI_Chat} titleName="txt_title" title="txt_chat_tab_world" height="screen">
    <ChatCell name="template" floating active={false} />
    <Column stretch grow h={10} gap={0}>
      <Row gap={8} align="end" padding={{ left: 16 }}>
        <ChannelTab name="chat_channel_world" text="txt_chat_tab_world" points="CHAT_CHANNEL_WORLD" />
        <ChannelTab name="chat_channel_guild" text="txt_chat_tab_guild" points="CHAT_CHANNEL_GUILD" />
        <node grow h={10} />
        <AutoPop name="btn_setting_auto_pop_on" picture="ui/check_off" />
        <AutoPop name="btn_setting_auto_pop_off" picture="ui/check_on" />
      </Row>
      <Panel kind="inset" grow padding={10} justify="center">
        <List name="root_list" gap={4}>
          <ChatCell />
        </List>
        <EmptyState name="root_empty" text="txt_chat_messages_empty" active={false} />
      </Panel>
    </Column>
    <Row gap={10}>
      <button name="btn_emoji" w={72} h={72}>
        <sprite src="UIMainWin/UI_Chat/icon_emoji" w={68} h={68} />
      </button>
      <Input name="editbox_content" grow w={10} hint={i18nLanguage('txt_chat_input_placeholder')} />
      <GoButton name="btn_send" w={164} text="txt_chat_send" textName="txt_send" />
    </Row>
    <node name="root_emoji_choose" floating w={580} h={480} margins={{ left: 30, bottom: 126 }} active={false}>
      <EmojiDrawer />
    </node>
  </Popup>
));
