import { clickOf, prefab, whole } from '../../engine';
import { Grid, Input, OpenButton, Panel, Popup, PrimaryButton, Row, Scroll, SmallButton, Text } from '../../ui/kit';
import { UI_GM } from './UI_GM';

const click = (action: string) => clickOf(UI_GM, 'onClickBtn', action);

export default prefab(() => (
  <Popup name="UI_GM" use={UI_GM} title="GM">
    <Text role="note" name="serverTime" />
    <Panel>
      <Row>
        <Text role="heading" name="txtLbl" />
        <Text role="note" name="sent" w={10} h={30} grow fit="shrink" />
        <SmallButton tone="blue" text="常用指令" click={click('addCommon')} />
      </Row>
      <Row>
        <Input name="CmdEdit" w={200} hint="指令名称" />
        <Input name="pramEdit" grow hint="参数" />
      </Row>
    </Panel>
    <Row justify="center" gap={24}>
      <OpenButton w={210} text="切换微信登录" click={click('clear')} />
      <PrimaryButton text="发送" click={click('commit')} />
      <OpenButton name="btn_debug" w={130} text="图集" />
    </Row>
    <Panel kind="inset">
      <Grid name="shortcutNode" columns={2} gap={12}>
        <SmallButton name="shortcutItem" w={286} tone="blue" text=" " active={false} />
      </Grid>
    </Panel>
    <node name="commonBig" floating margins={whole}>
      <button name="btn_closeCommon" margins={whole} transition="none">
        <shape color="#0B1B22A0" radius={26} margins={whole} />
      </button>
      <Panel w={420} stretch={false}>
        <Scroll maxHeight={700}>
          <column name="commonNode" gap={10} w={380}>
            <SmallButton name="commonItem" w={360} tone="blue" text=" " active={false} />
          </column>
        </Scroll>
      </Panel>
    </node>
  </Popup>
));
