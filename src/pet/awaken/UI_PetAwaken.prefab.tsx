import { prefab, whole } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { CostLine } from '../../ui/items/CostLine';
import { DangerButton, List, Popup, PrimaryButton, Row, SmallButton, Text, Vista } from '../../ui/kit';
import { leaving } from '../widgets/helpers';
import { RankCell } from './PetAwakenLevelICell';
import { UI_PetAwaken } from './UI_PetAwaken';

export default prefab(() => (
  <Popup
    name="UI_PetAwaken"
    use={UI_PetAwaken}
    title="UI_Title_PetAwaken"
    height="screen"
    gap={12}
    setup={leaving(130)}
  >
    <Row justify="between">
      <Text role="heading" name="txt_awaken_level" />
      <RulesButton name="btn_rules" rule="txt_petawaken_rule" h={44} />
    </Row>
    <Vista scene="scenery/summon" h={280}>
      <node y={-112} scale={0.92}>
        <skeleton name="root_avatar" />
      </node>
      <SmallButton name="btn_detail" tone="blue" text="txt_pet_02" margins={{ right: 18, bottom: 16 }} />
    </Vista>
    <column grow stretch padding={6}>
      <mask margins={{ left: 6, right: 6, top: 6, bottom: 6 }}>
        <sprite src="scenery/night_sky" w={640} h={900} />
      </mask>
      <List name="root_list" gap={0}>
        <RankCell />
      </List>
      <sprite src="ui/view" margins={whole} />
    </column>
    <Row justify="between">
      <DangerButton name="btn_reset" text="txt_reset" w={150} />
      <CostLine pill />
      <PrimaryButton name="btn_awaken" text="txt_pet_01" />
      <Text role="price" size={32} name="root_awaken_max" text="txt_pet_06" />
    </Row>
  </Popup>
));
