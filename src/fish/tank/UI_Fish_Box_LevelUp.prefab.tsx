import { fishTypeLabel } from '../../data/rows/fish';
import { prefab } from '../../engine';
import { Column, Grid, Panel, Popup, PrimaryButton, Row, StatLine, Tag, Text } from '../../ui/kit';
import { tankTypes } from '../fishRules';
import { UI_Fish_Box_LevelUp } from './UI_Fish_Box_LevelUp';

export default prefab(() => (
  <Popup name="UI_Fish_Box_LevelUp" use={UI_Fish_Box_LevelUp} title="水族箱升级">
    <Row justify="center" gap={20}>
      <sprite src="UIMainWin/UI_Fish_Res/ic_tank" w={120} h={120}>
        <node name="effectNode" />
      </sprite>
      <Text role="heading" text="当前等级" />
      <Text role="price" size={48} name="nowLevel" />
    </Row>
    <Grid columns={2} gap={12}>
      {tankTypes.map(type => (
        <StatLine text={`${fishTypeLabel(type)}数量:`} valueName={`now_${type}`} gainName={`add_${type}`} />
      ))}
    </Grid>
    <Panel name="next">
      <Text text="升到下一级激活属性" />
      <Text role="gain" size={32} name="nextLevel" />
    </Panel>
    <Column name="canLevelUp" gap={6}>
      <row gap={8}>
        <sprite src="Common/ic_res_fish_coin" w={38} h={38} />
        <Text name="lb_costnum" />
      </row>
      <PrimaryButton name="Btn_levelUp" text="升级" w={280} h={88} />
    </Column>
    <Tag name="maxNode" tone="gold" text="已满级" scale={1.3} />
  </Popup>
));
