import { BRIGADE_MSG } from '../../../core/Enums';
import { TableHelper } from '../../../core/TableHelper';
import { type Element, Label, type Node, type NodeProps, register, Sprite, whole } from '../../../engine';
import { Chosen, Text } from '../../../ui/kit';
import { showCornerPoint } from '../../../ui/redpoint/showRedPoint';
import { calls } from '../../../ui/window/buttons';
import { onItemChange } from '../../../ui/window/itemChanges';
import { UIbase } from '../../../ui/window/UIbase';
import { partnerHomes } from '../camp/campSpots';
import { PartnerData, type PartnerRow } from '../PartnerData';

type Pick = (row: PartnerRow, index: number) => void;

/** A partner's head on the tile of its quality. In a head row it also shows its level and its red point. */
export class item_PartnerHead extends UIbase {
  static {
    register(item_PartnerHead, 'item_PartnerHead');
  }

  itemCfg: PartnerRow | undefined;
  private index = 0;
  private cb: Pick | undefined;

  override InitUI(): void {
    this.on(BRIGADE_MSG.TEAM_CHANGE, this.refresh);
    onItemChange(this, () => this.refresh());
  }

  /** Without `cb` the head is only a picture. */
  bindData(row: PartnerRow, index: number, cb?: Pick): void {
    this.itemCfg = row;
    this.index = index;
    this.cb = cb;
    const { HeadID, Quality } = row.config;
    this.part('icon', Sprite).path = TableHelper.getTableRow('HeadCfg', HeadID)?.config.Icon ?? '';
    this.part('bg', Sprite).path = PartnerData.Instance.getBgUrl(Quality);
    this.part('border', Sprite).path = PartnerData.Instance.getBorderUrl(Quality);
    this.refresh();
  }

  setSelectedEnabled(on: boolean): void {
    this.part('selected').active = on;
  }

  onClickHead(): void {
    if (this.itemCfg) this.cb?.(this.itemCfg, this.index);
  }

  private refresh(): void {
    if (!this.itemCfg) return;
    const team = PartnerData.Instance;
    const id = this.itemCfg.config.PartnerID;
    const unlocked = team.isUnlock(id);
    const inRow = this.cb !== undefined;
    for (const name of ['bg', 'icon', 'border']) this.part(name, Sprite).grey = !unlocked;
    this.part('heart').active = inRow && unlocked;
    this.part('lb_heart', Label).text = String(team.levelOf(id));
    const waits = team.isPartnerHaveStageRewad(id) || ((team.canUnlock(id) || team.canLvUpNext(id)) && 'hint');
    showCornerPoint(this.node, inRow && waits);
  }
}

/** A level on a heart. */
export function Heart({ size = 46, textName, ...props }: NodeProps & { size?: number; textName: string }): Element {
  return (
    <node w={size} h={size} {...props}>
      <sprite src="UIMainWin/UI_Brigade/heart" w={size} h={size} />
      <Text role="count" name={textName} size={Math.max(20, Math.round(size * 0.46))} y={2} />
    </node>
  );
}

export function PartnerHead({
  size = 104,
  tappable = false,
  ...props
}: NodeProps & { size?: number; tappable?: boolean }): Element {
  const own = { name: 'item_PartnerHead', w: size, h: size, use: item_PartnerHead, ...props };
  const parts = [
    <sprite name="bg" margins={whole} />,
    <sprite name="icon" w={size * 0.84} h={size * 0.84} fit="inside" />,
    <sprite name="border" margins={whole} />,
    <Chosen name="selected" active={false} />,
    <Heart name="heart" textName="lb_heart" size={size > 90 ? 48 : 40} margins={{ right: -4, bottom: -12 }} />,
  ];
  return tappable ? (
    <button {...own} click={calls('onClickHead')}>
      {parts}
    </button>
  ) : (
    <node {...own}>{parts}</node>
  );
}

/** The heads of a head row, one for each partner. */
export const rowOfHeads = (size: number): Element[] => partnerHomes.map(() => <PartnerHead size={size} tappable />);

/** Binds the heads of a row in the order of `sortPartnerList`. */
export function fillHeadRow(row: Node, pick: Pick): item_PartnerHead[] {
  const team = PartnerData.Instance;
  return team.sortPartnerList(team.getAllTeamMemberCfg()).map((partner, index) => {
    const head = row.children[index]!.get(item_PartnerHead)!;
    head.bindData(partner, index, pick);
    return head;
  });
}
