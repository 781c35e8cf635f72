import { prefab, whole } from '../../engine';
import { SmallButton, Text } from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { TerritoryItem } from '../item_territory_tools';
import { LeaderArrows } from '../parts';
import { item_territory_peon } from './item_territory_peon';
import { JobSide } from './item_territory_peon_info';

export default prefab(() => (
  <sprite name="item_territory_peon" src="ui/card" w={618} h={204} use={item_territory_peon}>
    <node margins={whole}>
      <Text name="nickName" w={300} h={36} align="left" ax={0} x={-286} y={72} />
      <Text name="time" ax={1} x={284} y={72} />
      <node x={-76} y={-20}>
        <JobSide name="leftPlayer" x={-160} />
        <LeaderArrows gap={166} scale={0.86} y={14} />
        <TerritoryItem name="item" y={14} />
        <node name="effect" w={88} h={88} y={14} />
        <Text name="lv" size={25} y={-46} />
        <JobSide name="rightPlayer" x={160} />
      </node>
      <SmallButton name="btn_goto" w={128} text="前往" x={224} y={14} click={calls('goto')} />
      <SmallButton name="btn_back" tone="red" w={128} text="召回" x={224} y={-52} click={calls('back')} />
    </node>
  </sprite>
));
