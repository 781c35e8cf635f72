import { type ButtonProps, clickOf, type Element, prefab } from '../../engine';
import { RoleHead } from '../../hero/heads/RoleHead';
import {
  Badge,
  Check,
  Column,
  DangerButton,
  Grid,
  OpenButton,
  Panel,
  Popup,
  RoundButton,
  Row,
  SmallButton,
  Text,
} from '../../ui/kit';
import { BoxWords } from '../../ui/widgets/Setting';
import { UI_Settings } from './UI_Settings';

const click = (action: string) => clickOf(UI_Settings, 'onClickBtn', action);

function MenuButton({ text, action, ...props }: ButtonProps & { text: string; action: string }): Element {
  return <OpenButton w={196} text={text} click={click(action)} {...props} />;
}

function Switch({ name, text }: { name: string; text: string }): Element {
  return (
    <column gap={10}>
      <Text text={text} use={BoxWords} />
      <Check kind="switch" name={name} />
    </column>
  );
}

/** The player who is signed in. */
function Player(): Element {
  return (
    <Panel padding={{ left: 22, right: 22, top: 22, bottom: 22 }}>
      <Row gap={22}>
        <column gap={8}>
          <RoleHead scale={1.1} />
          <column name="changeImg">
            <SmallButton name="btn_change" w={120} tone="blue" text="换头像">
              <Badge of="ROLE_HEAD_SETTING" />
            </SmallButton>
          </column>
        </column>
        <Column grow align="start" gap={12}>
          <Row gap={12} stretch={false}>
            <Text role="heading" name="lb_nickname" size={36} fit="line" maxWidth={370} />
            <RoundButton name="btn_rename" w={56} icon="ui/pencil" tone="blue" click={click('rename')} />
          </Row>
          <Row gap={14} justify="between">
            <Text name="lb_level" />
            <SmallButton name="btn_sync_head" w={150} tone="blue" text="同步头像" active={false} />
          </Row>
          <Row gap={14} stretch={false}>
            <Text role="note" name="lb_uuid" />
            <SmallButton w={92} tone="blue" text="复制" click={click('copy')} />
          </Row>
        </Column>
      </Row>
    </Panel>
  );
}

export default prefab(() => (
  <Popup name="UI_Settings" use={UI_Settings} title="设置">
    <Player />
    <Panel kind="inset" padding={{ top: 18, bottom: 20, left: 40, right: 40 }}>
      <Row justify="between">
        <Switch name="toggle_music" text="音乐" />
        <Switch name="toggle_effect" text="音效" />
        <Switch name="toggle_frame" text="高帧率" />
      </Row>
    </Panel>
    <Grid name="menu" columns={3} gap={16}>
      <MenuButton name="nav_1" text="公告" action="notice" />
      <MenuButton name="nav_2" text="兑换码" action="redeemcode" />
      <MenuButton name="nav_3" text="授权提醒" action="auth" />
      <MenuButton name="nav_4" text="用户协议" action="agreement" />
      <MenuButton name="nav_5" text="隐私政策" action="privacy" />
      <MenuButton name="nav_6" text="客服" action="helper" />
      <MenuButton name="nav_7" text="更换服务器" action="server" />
    </Grid>
    <Row gap={20}>
      <Column grow align="start" gap={4}>
        <Text role="note" name="lb_server" />
        <Text role="note" name="lb_version" />
      </Column>
      <DangerButton name="btn_logout" w={196} text="登出账号" />
    </Row>
    <Text
      role="note"
      size={20}
      lineHeight={25}
      w={570}
      text="图标：Fluent Emoji (MIT)；Lorc、Delapouite 等，game-icons.net (CC BY 3.0)"
    />
  </Popup>
));
