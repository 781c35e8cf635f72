import { clickOf, type Element, prefab } from '../../engine';
import { Check, Column, Panel, Popup, Row, Text } from '../../ui/kit';
import { UI_NotifySetting } from './UI_NotifySetting';

function Reminder({ text, note, toggle, kind }: { text: string; note: string; toggle: string; kind: string }): Element {
  return (
    <Panel>
      <Row>
        <Column grow align="start" gap={4}>
          <Text role="heading" text={text} />
          <Text role="note" text={note} />
        </Column>
        <Text role="note" text="关" />
        <Check kind="switch" name={toggle} click={clickOf(UI_NotifySetting, 'onClickToggle', kind)} />
        <Text role="note" text="开" />
      </Row>
    </Panel>
  );
}

export default prefab(() => (
  <Popup name="UI_NotifySetting" use={UI_NotifySetting} title="提醒设置" w={620}>
    <Reminder text="竞技场" note="战败提醒" toggle="toggle_arena" kind="arena" />
    <Reminder text="领地" note="物资被盗取提醒" toggle="toggle_territory_refresh" kind="territory" />
    <Reminder text="盛宴" note="盛宴完成提醒" toggle="toggle_territory_plunder" kind="feast" />
  </Popup>
));
