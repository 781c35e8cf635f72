import { prefab } from '../../engine';
import { RoleHead } from '../../hero/heads/RoleHead';
import { ListWell, PlaceHead, Popup, SmallButton, Text } from '../../ui/kit';
import { MineChallengeLogCell, UI_MineChallengeLog } from './UI_MineChallengeLog';

const button = { w: 124, h: 60 };

export default prefab(() => (
  <Popup name="UI_MineChallengeLog" use={UI_MineChallengeLog} title="txt_mine_tips_02" height="screen">
    <PlaceHead place="scenery/band_mine" keeper="Spine/Hero/aye" foe="Spine/Hero/yeyu" />
    <ListWell gap={4} empty="txt_mine_log_empty">
      <row
        name="mine_challenge_log_cell"
        src="ui/row"
        w={618}
        h={130}
        gap={10}
        padding={{ left: 14, right: 16, bottom: 4 }}
        use={MineChallengeLogCell}
      >
        <node w={96} h={96}>
          <RoleHead scale={0.8} />
        </node>
        <column w={10} grow align="start" gap={6}>
          <Text size={29} name="txt_name" w={10} h={40} stretch align="left" />
          <Text role="note" name="txt_desc" w={10} h={32} stretch align="left" />
        </column>
        <column gap={4}>
          <Text role="note" size={21} name="txt_time" />
          <SmallButton name="btn_avenge" tone="gold" text="txt_mine_tips_24" {...button} />
          <SmallButton name="btn_beatback" tone="blue" text="txt_mine_tips_25" {...button} />
        </column>
      </row>
    </ListWell>
  </Popup>
));
