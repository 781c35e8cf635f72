import { EUnlockId } from '../../core/Enums';
import { clickOf, type Element, type NodeProps, prefab, whole } from '../../engine';
import { Gleam } from '../../ui/effects/shine';
import { Badge, Bar, colors, Panel, PlaceButton, Popup, PrimaryButton, RichText, Row, Text, Vista } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { item_funUnlockCtr } from '../item_funUnlockCtr';
import { Padlock } from '../main/MainButtons';
import { UI_Chapter } from './UI_Chapter';

const tap = (does: keyof UI_Chapter) => clickOf(UI_Chapter, 'onClickBtn', does);
const needs = (unlockId: EUnlockId): NodeProps => ({ use: [item_funUnlockCtr, { unlockId }] });

function Opponent(): Element {
  return (
    <Vista sceneName="battleBg" h={480}>
      <skeleton name="pet_anim" x={150} y={-150} scale={0.8} scaleX={-0.8} />
      <node y={-150} scaleX={-1}>
        <skeleton name="npcNode" />
      </node>
      <column gap={6} margins={{ x: 0, top: 16 }}>
        <Text role="sceneLarge" size={36} name="lbNpcName" />
        <row name="tagNode" gap={8} />
      </column>
      <column gap={10} margins={{ left: 26, top: 18 }}>
        <PlaceButton name="btn_rank" icon="UIMain/ic_rank" text="排行榜" size={64} click={tap('onClick_btn_rank')} />
        <PlaceButton
          name="btnChapterReward"
          icon="UIMain/item_box_5"
          text="章节奖励"
          size={64}
          click={tap('chapterReward')}
        >
          <Badge of="NEW_CHAPTER_REWARD" right={-4} top={-4} />
        </PlaceButton>
        <PlaceButton
          name="adventure"
          icon="Common/ic_res_bag_coins"
          text="冒险基金"
          size={64}
          click={tap('onClick_btn_adventure')}
        />
      </column>
      <Text role="sceneSmall" name="lbChapterName" margins={{ left: 22, bottom: 24 }} />
      <grid name="enemyCards" columns={1} gap={8} margins={{ right: 18, top: 20 }} />
      <button name="btn_tip" w={280} h={48} margins={{ x: 0, bottom: 16 }} click={tap('tip')}>
        <row src="ui/pill_night" h={46} gap={8} padding={{ left: 18, right: 8 }}>
          <Text role="pill" size={24} text="推荐战力" />
          <Text role="pill" name="lbPower" color={colors.shine} />
          <sprite src="ui/info" w={34} h={34} />
        </row>
      </button>
    </Vista>
  );
}

const barWidth = 500;
const stepX = (step: number) => ((step - 3) * barWidth) / 4;

/** The five levels of the group, with the head of its boss at the end. */
function Steps(): Element {
  return (
    <node w={638} h={136}>
      <node x={-12} y={-28}>
        <Bar name="ProgressBar" tone="gold" w={barWidth} h={24} />
        {[1, 2, 3, 4].map(step => (
          <button
            name={`Idx_${step}`}
            w={52}
            h={52}
            x={stepX(step)}
            click={clickOf(UI_Chapter, 'onClickIdx', `${step}`)}
          >
            <sprite src="ui/round_grey" margins={whole} />
            <sprite name={`idx${step}_enable`} src="ui/round_gold" margins={whole} />
            <Text role="count" text={`${step}`} y={3} />
          </button>
        ))}
        <node name="Idx_5" x={stepX(5)}>
          <sprite src="ui/round_red" w={84} h={84} />
          <sprite name="sp_headImg" w={64} h={64} y={3} fit="inside" />
        </node>
        <node name="SelectorRoot">
          <node name="SelectArrow">
            <sprite src="ui/arrow_next" w={26} h={26} angle={-90} />
            <Text role="price" name="txt_Level" y={27} />
          </node>
        </node>
      </node>
    </node>
  );
}

function Rewards(): Element {
  return (
    <Row>
      <Panel grow w={10} stretch={false} gap={8}>
        <Text size={25} text="关卡奖励" />
        <RewardRow name="rewards" />
      </Panel>
      <Panel name="RewardRoot" grow w={10} stretch={false} gap={8}>
        <node name="AniNode" floating>
          <Gleam w={305} h={146} />
        </node>
        <Text role="note" size={25} name="disTitles" />
        <Text role="gain" size={25} name="reward_enable" text="点击领取" />
        <RewardRow name="TopRewardList" />
        <button
          name="BgReward"
          floating
          margins={whole}
          transition="none"
          click={clickOf(UI_Chapter, 'OnClickReward')}
        />
        <Badge of="NEW_CHAPTER_REWARD" right={-6} top={-6} />
      </Panel>
    </Row>
  );
}

export default prefab(() => (
  <Popup name="UI_Chapter" titleName="lbTitle" use={UI_Chapter} gap={12}>
    <Opponent />
    <button name="buffroot" w={638} h={46} click={tap('onClick_btn_buff')}>
      <row src="ui/pill_night" h={46} gap={8} padding={{ left: 12, right: 18 }}>
        <sprite name="buff" src="ui/star_on" w={32} h={32} />
        <RichText role="pill" size={24} name="buffdes" />
      </row>
    </button>
    <Steps />
    <Rewards />
    <node w={638} h={104}>
      <PlaceButton
        name="SelectHero"
        icon="FunUnlock/hero_draw"
        text="更换英雄"
        size={68}
        x={-250}
        click={tap('onClick_btn_hero')}
        {...needs(EUnlockId.heroes)}
      >
        <Padlock margins={{ right: 4, bottom: 26 }} />
      </PlaceButton>
      <PrimaryButton name="btnBattle" text="战斗" w={280} h={92} click={tap('battle')} />
      <Text role="heading" name="txt_completed" text="已全部通关" />
      <PlaceButton
        name="btn_mount"
        icon="FunUnlock/mount"
        text="更换坐骑"
        size={68}
        x={250}
        click={tap('changeMount')}
        {...needs(EUnlockId.mounts)}
      />
    </node>
  </Popup>
));
