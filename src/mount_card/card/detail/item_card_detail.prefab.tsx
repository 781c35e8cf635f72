import { prefab } from '../../../engine';
import {
  Bar,
  DangerButton,
  GoButton,
  Grid,
  NamePlate,
  OpenButton,
  PrimaryButton,
  Row,
  Tag,
  Text,
  Vista,
} from '../../../ui/kit';
import { calls } from '../../../ui/window/buttons';
import { AttrLine, CardPicture, SkillPanel } from '../cardFace';
import { item_card_detail } from './item_card_detail';

/** Heights within the lower part: the line of text, the bar, the buttons. */
const [textY, barY, buttonY] = [62, 20, -48];

export default prefab(() => (
  <column name="item_card_detail" w={638} h={980} gap={10} use={item_card_detail}>
    <Vista picture="scenery/altar" h={430}>
      <NamePlate textName="nameLbl" margins={{ left: 18, top: 16 }} w={170} />
      <CardPicture w={250} y={4}>
        <node name="effect" />
      </CardPicture>
    </Vista>
    <Row justify="between" padding={{ left: 6, right: 6 }}>
      <Text text="属性一览" />
      <Text role="note" text="所有卡片属性加成同时生效" />
    </Row>
    <Grid name="attrs" columns={2} rowGap={8} justify="start">
      <AttrLine />
    </Grid>
    <SkillPanel w={602} lines={2} />
    <node grow w={10} h={0} />
    <node w={638} h={176}>
      <node name="cardActive">
        <Text role="note" text="激活卡片获得技能及属性加成" y={textY} />
        <Bar name="activeProgressBar" w={520} h={32} y={barY} textName="numLbl" />
        <PrimaryButton name="activeBtn" text="激活" w={230} y={buttonY} click={calls('levelUp')} />
      </node>
      <node name="cardLevelUp">
        <node name="canLevelUpNode">
          <row gap={0} y={textY}>
            <Text role="note" text="升到" />
            <Text role="note" name="nextlv" />
            <Text role="note" text="级：" />
            <Text role="gain" size={23} name="nextlvDesc" />
          </row>
          <Bar name="levelProgressBar" w={520} h={32} y={barY} textName="numLbl" />
          <PrimaryButton name="upBtn" text="升级" w={196} x={210} y={buttonY} click={calls('levelUp')} />
        </node>
        <Tag name="maxLevelNode" tone="gold" text="卡片等级已满" y={44} scale={1.2} />
      </node>
      <OpenButton name="stageBtn" text="突破" w={196} y={buttonY} click={calls('stageUp')} />
      <GoButton name="btn_enter" text="上阵" w={196} x={-210} y={buttonY} click={calls('battleToggle')} />
      <DangerButton name="btn_leave" text="下阵" w={196} x={-210} y={buttonY} click={calls('battleToggle')} />
    </node>
  </column>
));
