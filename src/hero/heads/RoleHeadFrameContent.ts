import { Label, register } from '../../engine';
import { GameMgr } from '../../ui/GameMgr';
import { colors } from '../../ui/kit';
import { type Choice, ChooserPanel } from './ChooserPanel';
import { HeadFrameFGUtils } from './HeadCFGUtils';
import { item_role_head } from './item_role_head';
import type { ChooserEntry } from './RoleHeadChooseCell';
import { G_RoleHeadData } from './RoleHeadData';

/** The tab of the head frames. */
export class RoleHeadFrameContent extends ChooserPanel {
  static {
    register(RoleHeadFrameContent, 'RoleHeadFrameContent');
  }

  private m_choosedHeadFrameId = 0;

  protected choose(entry?: Partial<ChooserEntry>): void {
    this.m_choosedHeadFrameId = entry?.configId ?? G_RoleHeadData.getCurRoleHeadFrameUseId() ?? 0;
  }

  protected rows(): ChooserEntry[][] {
    const entries = [...HeadFrameFGUtils.getCFGHeadFrames().values()].map(({ config: { Id } }) => ({
      configId: Id,
      isChoosed: Id === this.m_choosedHeadFrameId,
      isUnlock: G_RoleHeadData.checkHeadFrameIdIsUnlock(Id),
    }));
    return this.sortedRows(entries, id => G_RoleHeadData.rdpCheckHeadFrameChooseItem(id));
  }

  protected showChoice(): Choice {
    const heads = G_RoleHeadData;
    const id = this.m_choosedHeadFrameId;
    const frame = HeadFrameFGUtils.getCFGHeadFrameById(id);
    const unlocked = heads.checkHeadFrameIdIsUnlock(id);
    const head = heads.getCurRoleHeadUseData();
    void this.part('preview', item_role_head).Show('', head?.headId, head?.headUrl, id);
    const bonus = frame?.Attribute;
    const line = this.part('txt_attribute', Label);
    line.node.active = Boolean(bonus);
    line.text = bonus ? GameMgr.Instance.attrsToStr([{ key: bonus.Id, val: bonus.value }]) : '';
    line.color = unlocked ? colors.green : colors.soft;
    return {
      name: frame?.Name ?? '',
      source: frame?.Desc ?? '',
      unlocked,
      inUse: heads.checkHeadFrameIdIsUsing(id),
      cost: frame?.Unlock ? heads.getHeadFrameUnlockCost(id) : undefined,
      hours: frame?.Time ?? 0,
      endTime: heads.getHeadFrameEndTime(id),
      unlockedCount: heads.getCurRoleHeadFrameUnlockList()?.length ?? 0,
      count: HeadFrameFGUtils.getCFGHeadFrameCount(),
    };
  }

  protected use(): Promise<void> {
    return G_RoleHeadData.requestRoleHeadFrameUse(this.m_choosedHeadFrameId);
  }

  protected unlock(): Promise<void> {
    return G_RoleHeadData.requestRoleHeadFrameUnlock(this.m_choosedHeadFrameId);
  }
}
