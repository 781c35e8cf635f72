import { type Element, prefab, whole } from '../../engine';
import { Bar, Check, colors, OpenButton, PrimaryButton, Row, space, Tag, Text } from '../../ui/kit';
import { Slot } from '../shared/RewardSlot';
import { Dice } from './DiceResult';
import { BoardCell, cellSize, Token } from './item_luck_dice_reward';
import { luck_dice, MILESTONES } from './luck_dice';

const bar = { left: -206, length: 470, y: -34 };

/** Each is where its share of the bar ends. */
function Milestone(index: number): Element {
  return (
    <node name={`milestone_${index}`} x={bar.left + (bar.length * (index + 1)) / MILESTONES}>
      <Slot name={`reward_${index}`} size={0.62} y={17} />
      <sprite src="ui/pill_brown" w={58} h={30} y={bar.y} />
      <Text role="pill" size={21} name={`score_${index}`} y={bar.y} />
    </node>
  );
}

/** The positions of the cells as they lie, clockwise; 0 is no cell. */
const ring = [
  [1, 2, 3, 4, 5],
  [16, 0, 0, 0, 6],
  [15, 0, 0, 0, 7],
  [14, 0, 0, 0, 8],
  [13, 12, 11, 10, 9],
];

function Board(): Element {
  return (
    <node w={space.inner} h={10} grow>
      <sprite src="UIMainWin/UI_Activity/luck/board" margins={whole} />
      <sprite src="UIMainWin/UI_Activity/luck/stage" w={340} h={340} />
      <column w={10} h={10} margins={whole} padding={{ top: 14, bottom: 10 }}>
        {ring.map(positions => (
          <row h={10} grow gap={9}>
            {positions.map(position => (position ? <BoardCell name={`cell_${position}`} /> : <node {...cellSize} />))}
          </row>
        ))}
      </column>
      <node x={-132} y={136}>
        <Tag tone="gold" text="起点" />
        <node x={56} y={4}>
          <Token name="img_coordinate_start" />
        </node>
      </node>
      <Dice name="dice_result_node" y={12} />
      <Text
        role="sceneSmall"
        name="txt_choose"
        text="请点击想要前往的格子"
        color={colors.shine}
        y={-76}
        active={false}
      />
      <Check name="toggle" dark text="跳过动画" x={-54} y={-128} />
    </node>
  );
}

function Action(button: Element, count: string, icon?: string): Element {
  return (
    <column gap={0}>
      <row gap={6} h={34}>
        {icon ? <sprite src={icon} w={30} h={30} /> : <Text role="note" text="积分" />}
        <Text name={count} size={25} />
      </row>
      {button}
    </column>
  );
}

export default prefab(() => (
  <column name="luck_dice" use={luck_dice} w={space.inner} h={880} gap={6}>
    <node w={space.inner} h={120}>
      <sprite src="ui/card" margins={whole} />
      <column x={-258} gap={0}>
        <Text role="note" size={22} text="已投掷" />
        <Text role="price" size={36} name="lb_score" />
      </column>
      <Bar name="progressBar" tone="gold" w={bar.length} h={22} x={bar.left + bar.length / 2} y={bar.y} />
      <node name="layout_rewards">{Array.from({ length: MILESTONES }, (_, index) => Milestone(index))}</node>
    </node>
    <Board />
    <Row justify="center">
      {Action(<OpenButton name="btn_move" text="自由移动" w={202} />, 'lb_dice_auto')}
      {Action(<OpenButton name="btn_draw_single" text="投掷骰子" w={202} />, 'lb_dice_single', 'Common/ic_res_dice')}
      {Action(
        <PrimaryButton name="btn_draw_multiple" text="投掷骰子" w={202} />,
        'lb_dice_multiple',
        'Common/ic_res_dice',
      )}
    </Row>
    <Text role="note" size={21} text="活动结束后，剩余骰子将自动投出，奖励通过邮件发放" />
  </column>
));
