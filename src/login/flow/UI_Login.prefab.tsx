import { clickOf, type Element, type NodeProps, prefab, whole } from '../../engine';
import { Gleam } from '../../ui/effects/shine';
import { Input, Panel, PlaceButton, PrimaryButton, RichText, Row, Text } from '../../ui/kit';
import { LoadingStrip, loadingHeight } from './LoadingStrip';
import { UI_Login } from './UI_Login';
import { form } from './Welcome';

const click = (action: string) => clickOf(UI_Login, 'onClickBtn', action);

const link = (text: string, param: string, color: string) =>
  `<on click='onClicked' param='${param}'><u><color=${color}>${text}</color></u></on>`;

const agreement = (color: string) =>
  `我已详细阅读并同意${link('用户协议', 'agreement', color)}和${link('隐私政策', 'privacy', color)}`;

/** A checkbox before the sentence on the terms. */
function Consent({ box, mark, label, color, dark, ...props }: ConsentProps): Element {
  return (
    <row gap={10} {...props}>
      <button name={box} w={60} h={60} click={click('btn_agreement')}>
        <sprite src="ui/check_off" w={44} h={44} />
        <sprite name={mark} src="ui/check_on" w={44} h={44} />
      </button>
      <RichText role={dark ? 'sceneSmall' : 'note'} name={label} text={agreement(color)} />
    </row>
  );
}

interface ConsentProps extends NodeProps {
  box: string;
  mark: string;
  label: string;
  color: string;
  dark?: boolean;
}

/** The chosen server; a tap chooses another. */
function ServerPlate(): Element {
  return (
    <node name="server" w={500} h={86} margins={{ x: 0, bottom: 326 }}>
      <button name="choseServerBtn" margins={whole} click={click('changeServer')}>
        <Panel kind="sheet" w={10} h={10} margins={whole} padding={{ left: 28, right: 26, bottom: 5 }} justify="center">
          <Row gap={12}>
            <shape name="server_state" radius={11} w={22} h={22} color="#359932" />
            <Text role="heading" name="serverName" />
            <node grow h={10} />
            <Text role="note" text="点击换区 ›" />
          </Row>
        </Panel>
      </button>
    </node>
  );
}

function EnterButton(): Element {
  const size = { w: 424, h: 128 };
  return (
    <button name="loginBtn" {...size} margins={{ x: 0, bottom: 182 }} click={click('login')}>
      <sprite src="ui/button_gold" margins={whole} />
      <Text role="button" text="进入游戏" size={56} letterSpacing={6} y={7} />
      <Gleam {...size} every={3.6} />
    </button>
  );
}

/** Asks for account and password where no platform knows the player. */
function AccountForm(): Element {
  return (
    <column
      name="loginFrom"
      src="ui/panel"
      w={610}
      gap={16}
      padding={{ left: 44, right: 44, top: 64, bottom: 34 }}
      margins={{ x: 0, top: form.top }}
    >
      <Row gap={18}>
        <Text role="heading" text="账号" />
        <Input name="account" grow hint="账号最多输入18个字符" maxLength={18} kind="account" />
      </Row>
      <Row gap={18}>
        <Text role="heading" text="密码" />
        <Input name="password" grow hint="密码最多输入18个字符" maxLength={18} kind="password" />
      </Row>
      <Text role="lack" name="txt_problem" active={false} />
      <PrimaryButton name="btn_sdkUser" textName="txt_sdkUser" w={330} h={88} />
      <Consent box="btn_agreement_form" mark="sp_agree_form" label="rtxt_form_tips" color="#D9731F" />
      <row src="ui/ribbon" padding={{ left: 78, right: 72, top: 10, bottom: 22 }} margins={{ top: -40, x: 0 }}>
        <Text role="title" text="登录" />
      </row>
    </column>
  );
}

export default prefab(() => (
  <node name="UI_Login" use={UI_Login}>
    <block name="BG" margins={whole} />
    <node name="loading" margins={{ x: 0, bottom: loadingHeight }}>
      <LoadingStrip name="progress" text="LoadText" />
      <Text role="scene" name="tips" y={54} />
    </node>
    <node name="root_bottom" w={10} h={10} margins={whole}>
      <ServerPlate />
      <EnterButton />
      <node margins={{ x: 0, bottom: 240 }}>
        <Text role="scene" name="lb_tip" size={32} />
      </node>
      <PrimaryButton name="btn_login" text="重新登录" w={330} h={96} margins={{ x: 0, bottom: 200 }} />
      <column name="root_agreement" gap={2} margins={{ x: 0, bottom: 18 }}>
        <Consent box="btn_agreement" mark="sp_agree" label="rtxt_agreement_tips" color="#FDC130" dark />
        <Text role="sceneSmall" name="txt_tips_01" size={20} />
        <Text role="sceneSmall" name="txt_tips_02" size={20} />
        <RichText role="sceneSmall" name="rtxt_app_tips" size={20} />
        <Text role="sceneSmall" name="txt_edition_cn" active={false} />
      </column>
    </node>
    <node name="root_top" w={10} h={10} margins={whole}>
      <button name="btn_cadpa_age" w={88} h={112} margins={{ left: 24, top: 30 }} click={click('btn_cadpa_age')}>
        <sprite src="start/age" />
      </button>
      <row gap={10} margins={{ right: 18, top: 28 }}>
        <PlaceButton name="btn_helper" text="客服" click={click('helper')} active={false} />
        <PlaceButton name="btn_account" icon="start/account" text="换账号" click={click('account')} />
        <PlaceButton name="btn_notice" icon="start/notice" text="公告" click={click('notice')} />
      </row>
      <AccountForm />
      <Text role="sceneSmall" name="Ver" size={20} margins={{ left: 126, top: 40 }} opacity={190} />
    </node>
  </node>
));
