import { EFreeUse } from '../../../core/Enums';
import { prefab } from '../../../engine';
import { ShareButton } from '../../../guild_social/share/ShareButton';
import { CostLine } from '../../../ui/items/CostLine';
import { Bar, Check, Column, colors, Popup, PrimaryButton, Row, Text, Vista } from '../../../ui/kit';
import { calls } from '../../../ui/window/buttons';
import { QUALITY_ODDS } from '../talentRules';
import { DrawPrice } from './DrawPrice';
import { UI_Talent_Get } from './UI_Talent_Get';

const qualities = [
  ['优秀', '#00AB65'],
  ['精良', '#3F78E0'],
  ['史诗', '#B043D6'],
  ['传说', '#E58A00'],
] as const;

export default prefab(() => (
  <Popup name="UI_Talent_Get" title="专精天赋" use={UI_Talent_Get} gap={14}>
    <Row>
      <CostLine name="cost_ink" pill />
      <CostLine name="cost_spar" pill />
    </Row>
    <Vista scene="scenery/summon" h={500}>
      <sprite src="UIMainWin/UI_Talent/desk" w={264} h={143} y={-130} />
      <node name="effect">
        <skeleton name="boxsp" src="Spine/Others/effect_zj_lft" play="idle" y={-90} scale={1.3} />
      </node>
      <node name="musi">
        <skeleton name="npc_musi" src="Spine/NPC/npc_musi" play="idle" y={-190} scale={1.2} />
        <skeleton name="effect_zj_lft" src="Spine/Others/effect_zj_lft" play="animation2" y={-90} scale={1.3} />
      </node>
      <Bar name="progressBar" tone="purple" w={360} y={-218} />
      <row src="ui/pill_night" h={48} gap={4} padding={{ left: 24, right: 24 }} margins={{ top: 22, x: 0 }}>
        <Text role="pill" text="再抽" />
        <Text role="pill" size={30} color={colors.shine} name="minTime" />
        <Text role="pill" text="次，必定出现传说专精" />
      </row>
    </Vista>
    <row src="ui/inset" stretch h={54} gap={14} justify="center">
      <Text role="note" text="获取概率：" />
      {qualities.map(([name, color], index) => (
        <Text role="note" color={color} text={`${name}${QUALITY_ODDS[index]}%`} />
      ))}
    </row>
    <node w={638} h={60}>
      <Check name="ten" text="连续十次" x={-220} />
      <Check name="jump" text="跳过动画" x={96} />
    </node>
    <Row gap={50} justify="center" align="end">
      <ShareButton name="btnFree" funcId={EFreeUse.talentSummon} text="免费获取" w={250} grey />
      <Column gap={4} w={250}>
        <DrawPrice />
        <PrimaryButton name="btnGet" text="获取" w={250} click={calls('B_get')} />
      </Column>
    </Row>
    <block name="mask" w={2000} h={3000} floating />
  </Popup>
));
