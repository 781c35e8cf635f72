import { prefab } from '../../engine';
import { Grid, NamePlate, Popup, Section, StatLine, Vista } from '../../ui/kit';
import { UI_RoleMount } from './UI_RoleMount';

export default prefab(() => (
  <Popup name="UI_RoleMount" title="UI_Title_Mount" use={UI_RoleMount}>
    <Vista scene="BattleBG/scene_hills" h={480}>
      <skeleton name="root_avatar" y={-195} scale={1.15} />
      <NamePlate textName="lb_name" margins={{ left: 24, top: 18 }} />
    </Vista>
    <Section text="坐骑属性" />
    <Grid name="attr_base" columns={2} rowGap={8} justify="start">
      <StatLine name="item" textName="key" valueName="val" />
    </Grid>
  </Popup>
));
