import { prefab } from '../../engine';
import { Currency, FullPage, Panel, Section } from '../../ui/kit';
import { PriceButton } from '../../ui/widgets/PriceButton';
import { RewardRow } from '../../ui/widgets/RewardRow';

export default prefab(() => (
  <FullPage
    name="KitPage"
    title="远征"
    scene="BattleBG/scene_meadow"
    header={<Currency tone="night" icon="Common/ic_res_spar" text="3460" />}
    footer={<PriceButton text="挑战" />}
  >
    <node grow w={10} />
    <Panel kind="sheet">
      <Section text="通关奖励" />
      <RewardRow wrap iconScale={0.85} />
    </Panel>
  </FullPage>
));
