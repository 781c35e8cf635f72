import { item_funUnlockCtr } from '../../adventure/item_funUnlockCtr';
import { Padlock } from '../../adventure/main/MainButtons';
import { EUnlockId } from '../../core/Enums';
import { Clips, clickOf, type Element, type NodeProps, whole } from '../../engine';
import { gained } from '../../ui/effects/clips';
import { Effect, pulse, sparks } from '../../ui/effects/lights';
import { Bar, colors, Text } from '../../ui/kit';
import { item_attribute } from './item_attribute';
import { item_baseAttr } from './item_baseAttr';
import { item_LevelUp } from './item_LevelUp';

function Attribute(): Element {
  return (
    <node w={148} h={38} use={item_baseAttr}>
      <Text role="note" size={22} name="baseAttr_Name" ax={0} x={-70} />
      <Text role="body" size={22} name="baseAttr_Num" ax={0} x={-24} />
      <sprite name="up" src="ui/arrow_gain" w={26} h={26} x={62} />
      <sprite name="down" src="ui/arrow_loss" w={26} h={26} x={62} />
    </node>
  );
}

/** Light over the panel while the role gains a level. Its component is `item_LevelUp`. */
function LevelUpLight(): Element {
  const time = 1.4;
  return (
    <node name="item_LevelUp" margins={{ x: 0, y: 0 }} use={item_LevelUp}>
      {Effect({
        name: 'levelUpAni_1_Node',
        duration: time,
        loop: true,
        lights: [pulse({ src: 'ui/halo', size: 420, time, color: colors.shine })],
      })}
      {Effect({
        name: 'levelUpAni_2_Node',
        duration: time,
        loop: true,
        lights: sparks({ count: 12, reach: 260, time, size: 44, color: colors.shine }),
      })}
      <node name="levelUpAni_3_Node">
        <Text role="sceneLarge" text="等级提升" color={colors.shine} />
      </node>
    </node>
  );
}

/** Level, experience and attributes of the role in one line. Its component is `item_attribute`. */
export function RolePanel({ name = 'item_attribute', ...props }: NodeProps): Element {
  return (
    <row {...props} name={name} stretch h={88} gap={10} use={item_attribute}>
      <button
        name="Btn_hero"
        w={84}
        h={84}
        click={clickOf(item_attribute, 'onClickBtn', 'B_Hero')}
        use={[item_funUnlockCtr, { unlockId: EUnlockId.heroes }]}
      >
        <sprite src="ui/tile_orange" margins={whole} />
        <sprite name="headImg" w={70} h={70} y={3} />
        <Text role="count" size={21} text="英雄" margins={{ x: 0, bottom: -2 }} />
        <Padlock margins={{ right: -6, bottom: 16 }} />
      </button>
      <column grow align="start" gap={6}>
        <Text role="body" size={26} name="levelName" w={184} h={34} align="left" />
        <Bar name="expPro" w={184} h={26} tone="blue" textName="expNum" />
        <Text
          role="gain"
          size={24}
          name="addExps"
          margins={{ right: 0, top: -4 }}
          use={[Clips, { clips: { gained } }]}
        />
      </column>
      <button name="btn_more" w={302} h={84} click={clickOf(item_attribute, 'onClickBtn', 'more')}>
        <sprite src="ui/inset" margins={whole} />
        <grid name="baseAttr" columns={2} gap={0}>
          <Attribute />
          <Attribute />
          <Attribute />
          <Attribute />
        </grid>
      </button>
      <button
        name="turnBtn"
        w={84}
        h={84}
        click={clickOf(item_attribute, 'onClickBtn', 'transfer')}
        use={[item_funUnlockCtr, { unlockId: EUnlockId.jobTransfer }]}
      >
        <sprite src="FunUnlock/transfer" w={78} h={78} y={4} />
        <Text role="count" size={21} text="晋升" margins={{ x: 0, bottom: -2 }} />
        <sprite name="transfer_bubble" src="ui/arrow_gain" w={34} h={38} margins={{ left: -6, top: -6 }} />
        <Padlock margins={{ right: -6, bottom: 16 }} />
      </button>
      <LevelUpLight />
    </row>
  );
}
