import { clickOf, prefab } from '../../engine';
import { closing, Grid, OpenButton, Panel, Popup, PrimaryButton, Row, StatLine, Text } from '../../ui/kit';
import { buffSlots } from './buffCells';
import { UI_ConfirmBuff } from './UI_ConfirmBuff';

export default prefab(() => (
  <Popup name="UI_ConfirmBuff" use={UI_ConfirmBuff} title="替换确认">
    <Text text="加成栏位已满，请选择要替换的加成" />
    <Panel kind="inset" padding={{ left: 18, right: 18, top: 24, bottom: 26 }}>
      <Grid name="chooseBuffList" columns={5} centreLast>
        {buffSlots()}
      </Grid>
    </Panel>
    <StatLine stretch text="失去" valueName="txt_old" />
    <StatLine stretch text="获得" gainName="txt_new" />
    <Row justify="center" gap={48} padding={{ top: 8 }}>
      <OpenButton name="cancel" text="取消" click={closing} />
      <PrimaryButton name="confirm" text="确定" click={clickOf(UI_ConfirmBuff, 'onClickBtn', 'confirm')} />
    </Row>
  </Popup>
));
