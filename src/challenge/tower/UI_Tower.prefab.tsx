import { WarCards } from '../../battle/ui/item_war_card_list';
import { SkillBanners } from '../../battle/ui/SkillNames';
import { clickOf, type Element, prefab, whole } from '../../engine';
import {
  DangerButton,
  GoButton,
  OpenButton,
  PlaceButton,
  PrimaryButton,
  RichText,
  Row,
  SafeArea,
  SmallButton,
  Text,
} from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { buffSlots } from './buffCells';
import { BuffTips } from './item_buffTips';
import { UI_Tower } from './UI_Tower';

const click = (name: string) => clickOf(UI_Tower, 'onClickBtn', name);
const big = { w: 280, h: 90 };

const places = [
  ['rank', 'UIMainWin/UI_Arena/ic_rank', '排行榜'],
  ['selectMount', 'UIMainWin/UI_Arena/ic_mount', '坐骑'],
  ['selecthero', 'UIMainWin/UI_Tower/ic_hero', '英雄'],
  ['desc', 'UIMainWin/UI_Tower/ic_rules', '玩法'],
] as const;

function Prize({ name, text }: { name: string; text: string }): Element {
  return (
    <row src="ui/inset" w={10} grow h={100} gap={4} padding={{ left: 14, right: 6 }}>
      <Text size={23} text={text} w={52} />
      <RewardRow name={name} grow align="start" />
    </row>
  );
}

function ReadyPanel(): Element {
  return (
    <node name="readyUI">
      <column ay={0} y={8} w={734} gap={8}>
        <row name="dayBuffRoot" src="ui/pill_night" h={50} gap={8} padding={{ left: 22, right: 14 }}>
          <button name="btn_dayBuff" margins={whole} transition="none" click={click('clickbuffinfo')} />
          <RichText role="pill" size={24} name="dayBuffDes" />
          <sprite src="ui/info" w={30} h={30} />
        </row>
        <column src="ui/panel" stretch gap={10} padding={{ left: 26, right: 26, top: 24, bottom: 30 }}>
          <Row h={56} padding={{ left: 6 }}>
            <Text role="heading" name="enemyName" />
            <row name="enemySkill" gap={6} />
            <node grow h={10} />
            <SmallButton name="enemyAttr" tone="blue" w={110} text="属性" click={click('attr')} />
          </Row>
          <Row>
            <Prize name="firstPrize" text="首通奖励" />
            <Prize name="passPrize" text="通关奖励" />
          </Row>
          <Row src="ui/inset" h={112} gap={4} padding={{ left: 14, right: 8 }}>
            <Text size={23} text="当前加成" w={52} />
            <scroll w={10} h={108} grow horizontal>
              <row name="buffList" h={108} gap={6} padding={{ left: 4, right: 4 }}>
                {buffSlots(88)}
              </row>
            </scroll>
          </Row>
          <node name="readyUIBtns" stretch h={92}>
            <DangerButton name="closeBtn" w={160} text="返回" margins={{ left: 0, y: 0 }} click={click('leave')} />
            <PrimaryButton name="battle" {...big} text="挑战" click={click('battle')} />
            <PrimaryButton name="openbox" {...big} text="打开宝箱" click={click('openbox')} />
            <GoButton name="clean" {...big} text="扫荡" click={click('clean')} />
            <PrimaryButton name="chooseBuff" {...big} text="选择加成" click={click('chooseBuff')} />
            <OpenButton name="auto" w={184} text="一键选择" margins={{ right: 0, y: 0 }} click={click('auto')} />
          </node>
        </column>
      </column>
    </node>
  );
}

function BattlePanel(): Element {
  return (
    <node name="battleUI">
      <SmallButton name="changeSpeed" w={132} h={68} x={-280} y={100} textName="speed" click={click('changeSpeed')} />
      <row src="ui/pill_night" h={52} y={190} padding={{ left: 26, right: 26 }}>
        <Text role="pill" size={28} name="round" />
      </row>
      <OpenButton name="skipBattle" y={100} w={240} text="跳过战斗" click={click('jump')} />
      <row name="jumpRound" y={100} gap={2}>
        <Text role="scene" name="num" />
        <Text role="scene" text="回合后可跳过战斗" />
      </row>
    </node>
  );
}

export default prefab(() => (
  <node name="UI_Tower" use={UI_Tower}>
    <node name="screen" use={SafeArea}>
      <column gap={2} margins={{ left: 16, top: 18 }}>
        <row src="ui/ribbon" padding={{ left: 60, right: 54, top: 10, bottom: 22 }}>
          <Text role="title" size={38} text="试炼塔" />
        </row>
        <Text role="sceneSmall" name="resetTime" />
      </column>
      <row name="places" gap={10} margins={{ right: 16, top: 24 }}>
        {places.map(([name, icon, text]) => (
          <PlaceButton name={name} icon={icon} text={text} size={68} click={click(name)} />
        ))}
      </row>
      {/* Below the feet: above them lie the bars, the number of the floor and the cards. */}
      <SkillBanners name="skillNames" y={-230} />
      <WarCards name="cards" margins={{ left: 0, right: 0, top: 160 }} />
      <node margins={{ x: 0, bottom: 0 }}>
        <ReadyPanel />
        <BattlePanel />
      </node>
      <BuffTips />
    </node>
  </node>
));
