import { formatNumber } from '../../core/common/numbers';
import { type Element, Label, type LayoutProps, ProgressBar } from '../../engine';
import type { ItemEntry } from '../items/bindItems';
import { Bar, Row, SmallButton, Tag, Text } from '../kit';
import type { GuiWindow } from '../window/GuiWindow';
import { RewardIcons, RewardRow } from './RewardRow';

export interface TaskRowProps extends LayoutProps {
  /** False for goals that have no place to go to. */
  goto?: boolean;
  /** What a claimed task reads. */
  doneText?: string;
}

/**
 * The cell of a task or reward tier: title, rewards, progress, and one of the buttons "btn_reward" and "btn_goto" or
 * the mark "root_has_completed". Children, such as a share button, take the place of the buttons.
 */
export function TaskRow({ goto = true, doneText = 'txt_got', children, ...props }: TaskRowProps): Element {
  return (
    <Row src="ui/row" w={618} h={165} gap={16} padding={{ left: 20, right: 20, bottom: 4 }} {...props}>
      <column grow w={10} gap={6}>
        <Text name="txt_title" size={28} align="left" w={10} h={38} stretch />
        <RewardRow name="root_rewards" align="start" />
      </column>
      <column gap={10}>
        <Bar name="pb" textName="txt_progress" w={156} h={28} />
        <node w={156} h={60}>
          <SmallButton name="btn_reward" text="txt_receive" w={156} h={60} active={false} />
          {goto && <SmallButton name="btn_goto" tone="blue" text="txt_goto" w={156} h={60} />}
          <Tag name="root_has_completed" tone="grey" text={doneText} active={false} />
          {children}
        </node>
      </column>
    </Row>
  );
}

export interface TaskView {
  title: string;
  progress: number;
  target: number;
  rewards: string | readonly ItemEntry[] | undefined;
  state: 'open' | 'claimable' | 'claimed';
}

/** Fills the cell whose layout is a `TaskRow`. The cell binds the buttons itself. */
export function showTaskRow(cell: GuiWindow, { title, progress, target, rewards, state }: TaskView): void {
  const short = (count: number) => formatNumber(count, 5, 1, true);
  cell.part('txt_title', Label).text = title;
  cell.part('txt_progress', Label).text = `${short(progress)}/${short(target)}`;
  cell.part('pb', ProgressBar).progress = target > 0 ? Math.min(1, progress / target) : 1;
  void cell.part('root_rewards', RewardIcons).show(rewards, { got: state === 'claimed' });
  const claim = cell.part('btn_reward');
  claim.active = state === 'claimable';
  cell.part('root_has_completed').active = state === 'claimed';
  const goto = claim.parent!.child('btn_goto');
  if (goto) goto.active = state === 'open';
}
