import { clickOf, prefab } from '../../engine';
import { Column, OpenButton, Popup, PrimaryButton, RoundButton, Row, Text } from '../kit';
import { CountTrack } from '../widgets/CountSlider';
import { calls } from '../window/buttons';
import { DialogButtons, Question, question } from './parts';
import { UI_BuyDialog } from './UI_BuyDialog';

export default prefab(() => (
  <Popup name="UI_BuyDialog" use={UI_BuyDialog} titleName="lb_title" w={620} gap={28}>
    <Column gap={18} align="center">
      <Text name="lb_desc" {...question} />
      <Question name="richtext_desc" />
      <Row name="layout_desc" stretch={false} gap={10}>
        <Text name="desc1" size={29} />
        <sprite name="desc_icon" w={46} h={46} fit="inside" />
        <Text name="desc2" size={29} />
      </Row>
    </Column>
    <Column name="layout_slide" gap={12} align="center">
      <Row stretch={false} gap={2}>
        <Text role="heading" name="lb_num" />
        <Text role="note" name="lb_num_max" />
      </Row>
      <Row stretch={false} gap={34}>
        <RoundButton name="btn_jian" tone="blue" w={60} icon="ui/minus" click={calls('jian')} />
        <CountTrack name="slider" length={280} slide={clickOf(UI_BuyDialog, 'onDragSliger')} />
        <RoundButton name="btn_jia" tone="blue" w={60} icon="ui/plus" click={calls('jia')} />
      </Row>
    </Column>
    <row name="layout_cost" src="ui/pill_brown" h={54} gap={10} padding={{ left: 10, right: 24 }}>
      <sprite name="item_icon" w={44} h={44} fit="inside" />
      <Text role="pill" name="lb_costnum" />
    </row>
    <DialogButtons>
      <OpenButton name="btn_cancel" textName="lb_cancel" click={calls('close')} />
      <PrimaryButton name="btn_confim" textName="lb_confim" click={calls('confim')} />
    </DialogButtons>
  </Popup>
));
