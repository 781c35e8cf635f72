/** The chat. */
export const chat: Record<string, string> = {
  txt_chat_send: '发送',
  txt_chat_input_placeholder: '点击输入内容...',
  txt_chat_messages_empty: '暂无内容～',
  txt_chat_setting_auto_pop: '主界面自动弹出消息',
  txt_chat_tab_world: '世界',
  txt_chat_tab_guild: '公会',
  txt_chat_content_type_pet_share:
    "快来看看我的随从<color={color}>【{name}】</color><br/><on click='onClicked' param='{param}'><color=#00ab65>（点击查看）</color></on>",
};
