import { calculation } from '../../../core/common/numbers';
import { ERewardStatus, GUILD_MSG } from '../../../core/Enums';
import { type Element, type Node, ProgressBar, prefab, register, Sprite, tween } from '../../../engine';
import { Bar, Dot, Panel, Row, Text } from '../../../ui/kit';
import { RewardIcons, RewardRow } from '../../../ui/widgets/RewardRow';
import { UIbase } from '../../../ui/window/UIbase';
import { type ActivityBox, GuildCFGUtils } from '../GuildCFGUtils';
import { G_GuildData } from '../GuildData';
import { writeLabels } from '../GuildPopup';

/** Each box owns an equal stretch of the bar and is at its end. */
const barWidth = 550;
const bubble = { iconStep: 86, padding: 14, y: 88 };

const isDue = ({ Id }: ActivityBox) => G_GuildData.getGuildActiveRewardStatus(Id) === ERewardStatus.CAN_RECIEVE;

/** One box on the bar. `CallBack` hears its row at a tap. */
export class GuildActivityRewardItem extends UIbase {
  static {
    register(GuildActivityRewardItem, 'GuildActivityRewardItem');
  }

  private box: ActivityBox | undefined;

  override InitUI(): void {
    this.bindTouchEnd('btn_box', () => this.CallBack(this.box));
    tween(this.part('sp_glow')).forever(turn => turn.by(1, { angle: -40 }));
  }

  override async Show(box: ActivityBox): Promise<void> {
    this.box = box;
    writeLabels(this, { txt_need: box.GuildActive });
    this.part('sp_box', Sprite).path = `UIMainWin/UI_Guild/${box.BoxIcon}`;
    this.part('sp_received').active = G_GuildData.getGuildActiveRewardStatus(box.Id) === ERewardStatus.RECIEVED;
    this.part('sp_glow').active = this.part('sp_due').active = isDue(box);
  }
}

const boxLayout = prefab(() => (
  <node name="guild_activity_reward_item" use={GuildActivityRewardItem}>
    <sprite name="sp_glow" src="ui/rays_small" color="#FFD06A" w={150} h={150} active={false} />
    <button name="btn_box" w={84} h={84}>
      <sprite name="sp_box" w={84} h={84} />
      <sprite name="sp_received" src="ui/got" w={46} h={46} x={16} y={-14} active={false} />
      <Dot name="sp_due" w={28} h={28} margins={{ top: 0, right: 0 }} active={false} />
    </button>
    <Text size={24} name="txt_need" y={-56} />
  </node>
));

/** The bubble that lists what a box holds. */
export class GuildActivityRewardItemTips extends UIbase {
  static {
    register(GuildActivityRewardItemTips, 'GuildActivityRewardItemTips');
  }

  override async Show({ Reward }: ActivityBox): Promise<void> {
    this.node.active = true;
    this.part('root_rewards').width = Reward.length * bubble.iconStep;
    await this.part('root_rewards', RewardIcons).show(Reward);
  }
}

/** The guild's activity points of the day, with the boxes that they open. */
export class GuildActivityRewards extends UIbase {
  static {
    register(GuildActivityRewards, 'GuildActivityRewards');
  }

  override InitUI(): void {
    this.on(GUILD_MSG.ON_GUILD_RES_CHANGE, () => this.node.activeInHierarchy && this.draw());
  }

  override async Show(): Promise<void> {
    this.DisableAchiveRewardTips();
    this.draw();
  }

  DisableAchiveRewardTips(): void {
    this.tips.active = false;
  }

  draw(): void {
    const points = G_GuildData.getGuildActivePoint();
    const boxes = GuildCFGUtils.getCFGGuildActive();
    const thresholds = boxes.map(({ GuildActive }) => GuildActive);
    writeLabels(this, { txt_points: points });
    this.part('bar_points', ProgressBar).progress = calculation(thresholds, points);
    const root = this.part('root_boxes');
    boxes.forEach((box, i) => {
      const node = root.children[i] ?? root.addChild(boxLayout.create());
      node.x = barWidth * ((i + 1) / boxes.length - 0.5);
      const item = node.get(GuildActivityRewardItem)!;
      item.CallBack = () => (isDue(box) ? this.claim() : this.showTips(box, node.x));
      void item.Show(box);
    });
  }

  private get tips(): Node {
    return this.part('guild_activity_reward_item_tips');
  }

  private async claim(): Promise<void> {
    await this.ask(() => G_GuildData.requestGuildActiveRewards());
    if (this.valid) this.draw();
  }

  private showTips(box: ActivityBox, x: number): void {
    const halfWidth = (box.Reward.length * bubble.iconStep) / 2 + bubble.padding;
    this.tips.x = Math.min(x, barWidth / 2 + 56 - halfWidth);
    void this.tips.get(GuildActivityRewardItemTips)!.Show(box);
  }
}

export function ActivityPanel(): Element {
  return (
    <Panel name="guild_activity_rewards" use={GuildActivityRewards} gap={0} padding={{ left: 22, top: 14, bottom: 8 }}>
      <Row gap={8}>
        <sprite src="Items/item_guild_activity" w={44} h={44} fit="inside" />
        <Text text="今日公会活跃度" />
        <Text role="price" size={32} name="txt_points" />
      </Row>
      <node w={616} h={158}>
        <node x={-32} y={-4}>
          <Bar name="bar_points" tone="gold" w={barWidth} />
          <node name="root_boxes" />
          <row
            name="guild_activity_reward_item_tips"
            use={GuildActivityRewardItemTips}
            src="ui/sheet"
            y={bubble.y}
            padding={{ left: bubble.padding, right: bubble.padding, top: 12, bottom: 18 }}
          >
            <RewardRow name="root_rewards" w={bubble.iconStep} />
          </row>
        </node>
      </node>
    </Panel>
  );
}
