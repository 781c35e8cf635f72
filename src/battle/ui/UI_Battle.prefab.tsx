import { prefab } from '../../engine';
import { OpenButton, SafeArea, SmallButton, Text } from '../../ui/kit';
import { FighterPlate } from './FighterPlate';
import { WarCards } from './item_war_card_list';
import { SkillBanners } from './SkillNames';
import { UI_Battle } from './UI_Battle';

export default prefab(() => (
  <node name="UI_Battle" use={UI_Battle}>
    <node name="screen" use={SafeArea}>
      <row src="ui/ribbon" padding={{ left: 80, right: 76, top: 10, bottom: 22 }} margins={{ top: 28, x: 0 }}>
        <Text role="title" size={36} letterSpacing={2} name="sceneName" text="战斗" />
      </row>
      <row src="ui/pill_night" h={46} gap={8} padding={{ left: 24, right: 24 }} margins={{ top: 112, x: 0 }}>
        <Text role="pill" text="第" />
        <Text role="pill" name="round" text="1/15" />
        <Text role="pill" text="回合" />
      </row>
      <FighterPlate name="selfPlate" margins={{ left: 22, top: 168 }} />
      <FighterPlate name="enemyPlate" enemy margins={{ right: 22, top: 168 }} />
      <node name="worldBoss_stage" margins={{ top: 440, x: 0 }} />
      <SkillBanners name="skillNames" y={210} />
      <WarCards name="cards" margins={{ left: 0, right: 0, top: 272 }} />
      <column name="controls" gap={14} align="end" margins={{ right: 22, bottom: 48 }}>
        <SmallButton name="changeSpeed" w={132} h={68} textName="speed" text="X1" />
        <OpenButton name="skip" w={132} h={72} text="txt_battle_skip" />
        <Text role="sceneSmall" name="jumpRound" text="回合后可跳过战斗" />
      </column>
    </node>
  </node>
));
