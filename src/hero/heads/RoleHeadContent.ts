import { SdkHelper } from '../../ChannelSdk/SdkHelper';
import { i18nLanguage } from '../../core/language';
import { register } from '../../engine';
import { isAvatarUrl } from './avatars';
import { type Choice, ChooserPanel } from './ChooserPanel';
import { HeadCFGUtils } from './HeadCFGUtils';
import { item_role_head } from './item_role_head';
import type { ChooserEntry } from './RoleHeadChooseCell';
import { G_RoleHeadData } from './RoleHeadData';

/** The tab of the heads. Where the platform has a picture of the player, that one has a row of its own. */
export class RoleHeadContent extends ChooserPanel {
  static {
    register(RoleHeadContent, 'RoleHeadContent');
  }

  /** 0 while the platform's picture is chosen. */
  private m_choosedHeadId = 0;
  private m_choosedHeadUrl: string | undefined;

  protected choose(entry?: Partial<ChooserEntry>): void {
    const inUse = G_RoleHeadData.getCurRoleHeadUseData();
    this.m_choosedHeadUrl = entry ? entry.headUrl : inUse?.headUrl;
    this.m_choosedHeadId = this.m_choosedHeadUrl ? 0 : (entry?.configId ?? inUse?.headId ?? 0);
  }

  /** Back to the head in use; one that was just unlocked stays chosen, ready to be used. */
  protected override onBagChange(): void {
    // The item is spent a moment before the head is there.
    if (this.asking || this.m_choosedHeadUrl) return;
    if (!G_RoleHeadData.checkHeadIdIsUnlock(this.m_choosedHeadId)) this.choose();
  }

  protected rows(): ChooserEntry[][] {
    const entries = [...HeadCFGUtils.getCFGHeads().values()].map(({ config: { Id } }) => ({
      configId: Id,
      isChoosed: Id === this.m_choosedHeadId,
      isUnlock: G_RoleHeadData.checkHeadIdIsUnlock(Id),
    }));
    const rows = this.sortedRows(entries, id => G_RoleHeadData.rdpCheckHeadChooseItem(id));
    const headUrl = SdkHelper.getAvatarUrl();
    if (headUrl && isAvatarUrl(headUrl)) {
      rows.push([{ configId: 0, isChoosed: this.m_choosedHeadUrl !== undefined, isUnlock: true, headUrl }]);
    }
    return rows;
  }

  protected showChoice(): Choice {
    const heads = G_RoleHeadData;
    const { m_choosedHeadId: id, m_choosedHeadUrl: url } = this;
    const head = HeadCFGUtils.getCFGHeadById(id);
    void this.part('preview', item_role_head).Show('', id, url, heads.getCurRoleHeadFrameUseId());
    return {
      name: head?.Name ?? i18nLanguage('txt_rolehead_platform'),
      source: head?.Desc ?? '',
      unlocked: url !== undefined || heads.checkHeadIdIsUnlock(id),
      inUse: url ? heads.getCurRoleHeadUsingIsPlatform() : heads.checkHeadIdIsUsing(id),
      cost: heads.getHeadUnlockCost(id) || undefined,
      hours: head?.Time ?? 0,
      endTime: heads.getHeadEndTime(id),
      unlockedCount: heads.getCurRoleHeadUnlockList()?.length ?? 0,
      count: HeadCFGUtils.getCFGHeadCount(),
    };
  }

  protected use(): Promise<void> {
    if (!this.m_choosedHeadUrl) return G_RoleHeadData.requestRoleHeadUse(this.m_choosedHeadId, 0);
    void G_RoleHeadData.requestPlatformHeadUrl(SdkHelper.getAvatarUrl() || this.m_choosedHeadUrl);
    return G_RoleHeadData.requestRoleHeadUse(undefined, 1);
  }

  protected unlock(): Promise<void> {
    return G_RoleHeadData.requestRoleHeadUnlock(this.m_choosedHeadId);
  }
}
