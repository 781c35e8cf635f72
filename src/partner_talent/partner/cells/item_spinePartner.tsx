import { MountPoints } from '../../../battle/view/MountPoints';
import { runAction1 } from '../../../core/common/nodes';
import { BRIGADE_MSG } from '../../../core/Enums';
import { logger } from '../../../core/Logger';
import { TableHelper } from '../../../core/TableHelper';
import { type Element, type NodeProps, type Point, ProgressBar, register, Skeleton } from '../../../engine';
import { BundleMgr } from '../../../ui/assets/BundleMgr';
import { GameMgr } from '../../../ui/GameMgr';
import { ItemIcon } from '../../../ui/items/ItemIcon';
import { item_tools } from '../../../ui/items/item_tools';
import { Bar } from '../../../ui/kit';
import { openUI } from '../../../ui/page/opening';
import { calls } from '../../../ui/window/buttons';
import { UIbase } from '../../../ui/window/UIbase';
import { PartnerData, type PartnerRow } from '../PartnerData';
import { npcOf } from '../partnerTexts';

const HERO_SCALE = 0.62;
const GIFT_SCALE = 0.5;
/** Seconds between a standing partner's greetings, at least and at most. */
const GREETING = { least: 7, most: 18 };

/** A figure in the camp: a partner with its gift bubble, or the hero. At the feast it eats, under a loaf and a bar. */
export class item_spinePartner extends UIbase {
  static {
    register(item_spinePartner, 'item_spinePartner');
  }

  itemCfg: PartnerRow | undefined;
  private isLoad = false;
  private size = HERO_SCALE;
  /** 1 looks to the right, -1 to the left. */
  private facing = 1;
  /** The animation that plays, or will once the skeleton is there. */
  private wanted = 'ui_idle2';
  private untilGreeting = GREETING.most * Math.random();

  override InitUI(): void {
    for (const event of [BRIGADE_MSG.TEAM_CHANGE, BRIGADE_MSG.FEAST_START]) this.on(event, this.checkReward);
    this.schedule(() => this.tick(), 1);
  }

  async bindData(row: PartnerRow): Promise<void> {
    if (row === this.itemCfg) return;
    this.itemCfg = row;
    this.size = row.config.Scale;
    if (!(await this.load(npcOf(row)?.skin ?? ''))) return;
    const bubble = this.part('bg_gift');
    new MountPoints(this.skeleton).getMount('top_point').addChild(bubble);
    bubble.setPosition(0, 80);
    this.checkReward();
  }

  async showHero(npcId: number | undefined): Promise<void> {
    await this.load(TableHelper.getTableRow('NpcCfg', npcId)?.skin ?? '');
  }

  /** Puts the figure on a spot, turned towards `lookAt`. Lower figures stand in front. */
  place({ x, y }: Point, lookAt: number, animation: 'ui_idle2' | 'sit_eat'): void {
    this.node.setPosition(x, y);
    this.node.z = -y;
    this.facing = x > lookAt ? -1 : 1;
    this.turn();
    this.changeAnim(animation);
  }

  changeAnim(name: string): void {
    if (this.isLoad && name !== this.wanted) this.skeleton.play(name, true);
    this.wanted = name;
    this.part('bread').active = name === 'sit_eat';
    this.showFeast();
    this.checkReward();
  }

  isHaveGift(): boolean {
    return this.itemCfg !== undefined && PartnerData.Instance.hasGift(this.itemCfg.config.PartnerID);
  }

  onClickReward(): void {
    const id = this.itemCfg?.config.PartnerID ?? 0;
    const claim = async () => {
      const { reward } = await PartnerData.Instance.sendPartnerGiftRewardReq(id);
      GameMgr.Instance.showReward(reward);
      this.emit(BRIGADE_MSG.ON_GIFT_REWARD);
    };
    void this.ask(claim, { refused: 'quiet' });
  }

  onClickOpen(): void {
    if (this.itemCfg) void openUI('UI_Partner', this.itemCfg);
    void this.greet();
  }

  private get skeleton(): Skeleton {
    return this.part('spine', Skeleton);
  }

  private async load(path: string): Promise<boolean> {
    this.isLoad = false;
    this.turn();
    try {
      if (!(await BundleMgr.loadSpine(path, this.skeleton))) return false;
    } catch (error) {
      logger.warn(`The figure ${path} cannot be shown`, error);
      return false;
    }
    this.isLoad = true;
    this.skeleton.play(this.wanted, true);
    return true;
  }

  /** The bubble hangs on a bone, but keeps its size and is never mirrored. */
  private turn(): void {
    this.part('spine').setScale(this.size * this.facing, this.size);
    this.part('bg_gift').setScale(this.facing / this.size, 1 / this.size);
  }

  private checkReward(): void {
    const bubble = this.part('bg_gift');
    const shown = this.isLoad && this.isHaveGift();
    if (shown === bubble.active) return;
    bubble.active = shown;
    const [gift] = PartnerData.Instance.getPartnerData(this.itemCfg?.config.PartnerID ?? 0)?.giftReward ?? [];
    if (!shown || !gift) return;
    const item = this.part('item', item_tools);
    item.init(undefined, gift.key, gift.value, false, GIFT_SCALE);
    item.node.setPosition(0, 6);
    runAction1(item.node, GIFT_SCALE);
  }

  private tick(): void {
    this.showFeast();
    if (--this.untilGreeting <= 0) void this.greet();
  }

  private async greet(): Promise<void> {
    this.untilGreeting = GREETING.least + (GREETING.most - GREETING.least) * Math.random();
    if (!this.isLoad || this.skeleton.animation !== 'ui_idle2') return;
    await this.skeleton.playOnce('ui_show');
    if (this.valid) this.skeleton.play(this.wanted, true);
  }

  /** The bar measures this feast, which a privilege may have made shorter than the table's. */
  private showFeast(): void {
    const { feastLeft, rolePartner } = PartnerData.Instance;
    if (!feastLeft || !rolePartner) return;
    const totalTime = rolePartner.feastEnd - rolePartner.feastStart;
    this.part('bar_feast', ProgressBar).progress = Math.max(0.1, 1 - feastLeft / totalTime);
  }
}

/** Its origin is at the figure's feet. */
export function CampFigure(props: NodeProps): Element {
  return (
    <node name="item_spinePartner" {...props} use={item_spinePartner}>
      <button name="btn_open" w={96} h={130} y={62} transition="none" click={calls('onClickOpen')} />
      <skeleton name="spine" />
      <button name="bg_gift" w={84} h={92} active={false} click={calls('onClickReward')}>
        <sprite src="ui/bubble_down" w={88} h={96} />
        <ItemIcon name="item" />
      </button>
      <node name="bread" y={146} active={false}>
        <Bar name="bar_feast" tone="gold" w={76} h={20} x={12} />
        <sprite src="UIMainWin/UI_Brigade/bread" w={38} h={38} x={-32} y={2} />
      </node>
    </node>
  );
}
