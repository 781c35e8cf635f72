import { type Element, prefab } from '../../../engine';
import { Column, PlaceHead, Popup, Row, Section, Text } from '../../../ui/kit';
import { RewardRow } from '../../../ui/widgets/RewardRow';
import { UI_HerosCanyonRewards } from './UI_HerosCanyonRewards';

function Block({ name, title }: { name: string; title: string }): Element {
  return (
    <Column name={name} stretch gap={10}>
      <Section text={title} />
      {[true, false].map(won => (
        <Row src={won ? 'ui/row_on' : 'ui/row'} h={132} padding={{ left: 24, right: 16, bottom: 4 }}>
          <Text role={won ? 'price' : 'body'} size={30} text={won ? 'txt_heros_canyon_18' : 'txt_heros_canyon_19'} />
          <RewardRow name={won ? 'root_win_rewards' : 'root_fail_rewards'} iconScale={0.85} align="start" grow />
        </Row>
      ))}
    </Column>
  );
}

export default prefab(() => (
  <Popup name="UI_HerosCanyonRewards" use={UI_HerosCanyonRewards} title="txt_heros_canyon_20">
    <PlaceHead place="scenery/band_castle" keeper="Spine/Partner/keeper" says="txt_heros_canyon_22" />
    <Block name="root_rewards_guild" title="txt_heros_canyon_17" />
    <Block name="root_rewards_user" title="txt_heros_canyon_21" />
  </Popup>
));
