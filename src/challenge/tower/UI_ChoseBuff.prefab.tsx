import { clickOf, prefab } from '../../engine';
import { DangerButton, Grid, Panel, Popup, PrimaryButton, RichText, Row, Section, Text } from '../../ui/kit';
import { BuffOffer, buffSlots } from './buffCells';
import { UI_ChoseBuff } from './UI_ChoseBuff';

export default prefab(() => (
  <Popup name="UI_ChoseBuff" use={UI_ChoseBuff} title="选择加成">
    <Row name="chooseBuffList" justify="center" gap={24} padding={{ top: 22, bottom: 6 }}>
      <BuffOffer />
      <BuffOffer />
      <BuffOffer />
    </Row>
    <Panel name="choseInfo">
      {/* The description says it, too. */}
      <Text role="heading" name="label" active={false} />
      <RichText name="desc" />
    </Panel>
    <Section text="当前加成" />
    <Panel kind="inset">
      <Grid name="buffList" columns={5}>
        {buffSlots()}
      </Grid>
    </Panel>
    <Row justify="center" gap={6}>
      <Text text="剩余选择次数:" />
      <Text role="gain" name="chanceNum" />
    </Row>
    <Row justify="center" gap={48}>
      <DangerButton name="cancel" text="都不要" click={clickOf(UI_ChoseBuff, 'onClickBtn', 'cancel')} />
      <PrimaryButton name="confirm" text="确定" click={clickOf(UI_ChoseBuff, 'onClickBtn', 'confirm')} />
    </Row>
  </Popup>
));
