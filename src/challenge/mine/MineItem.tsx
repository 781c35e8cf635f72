import { GuideData } from '../../adventure/guide/GuideData';
import { DATA_CHANGE, EMineStatus, GUIDE_KEY, MINE_MSG } from '../../core/Enums';
import { logger } from '../../core/Logger';
import {
  type Element,
  Label,
  type Node,
  type NodeProps,
  type Outline,
  ProgressBar,
  register,
  Sprite,
} from '../../engine';
import { GuildFlag } from '../../guild_social/guild/flag/GuildFlag';
import { G_GuildData } from '../../guild_social/guild/GuildData';
import { item_role_head } from '../../hero/heads/item_role_head';
import { RoleHead } from '../../hero/heads/RoleHead';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { showTips } from '../../ui/feedback/tips';
import { Bar, colors, outlines, Tag, Text } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { UIbase } from '../../ui/window/UIbase';
import { MineCFGUtils } from './MineCFGUtils';
import { G_MineData } from './MineData';
import type { Occupant } from './MinePositions';
import { pictureOf } from './mineTexts';
import { fitShield, Shield, showHolder } from './parts';

/** Red marks the last challenger, whom the player looks for. */
function nameLook({ targetUid, guildId }: Occupant): { color: string; outline: Outline } {
  if (G_MineData.getOthersChallengeSelf(targetUid)) return { color: '#ee0404', outline: outlines.light };
  return { color: guildId && guildId === G_GuildData.__selfGuildId__ ? '#5a90ff' : '#ffffff', outline: outlines.night };
}

/** A position on the map: its building, its holder, and its lock or protection. */
export class MineItem extends UIbase {
  static {
    register(MineItem, 'MineItem');
  }

  private m_mineId = 0;
  private shield!: Node;

  override InitUI(): void {
    this.shield = this.part('root_protect');
    this.bindTouchEnd('btn_choose', this.choose);
    this.part('item_role_head', item_role_head).CallBack = () => this.choose();
    this.onChangeOf(DATA_CHANGE.MINE_DATA, () => this.showStatus());
    this.on(MINE_MSG.EVENT, (kind: MINE_MSG) => kind === MINE_MSG.MINE_CHALLENGE_LOG_UPDATE && this.showBadges());
  }

  override async Show(id: number): Promise<void> {
    const isNew = id !== this.m_mineId;
    this.m_mineId = id;
    this.showStatus();
    if (isNew) await this.showBuilding().catch(error => logger.warn('A building cannot be shown', error));
  }

  override update(): void {
    this.shield.active = G_MineData.getMineIsProtecting(this.m_mineId);
  }

  private async showBuilding(): Promise<void> {
    const sprite = this.part('sp_icon', Sprite);
    const path = pictureOf(MineCFGUtils.getCFGById(this.m_mineId)?.Icon);
    if (!path) return;
    await BundleMgr.loadSpriteFrame(path, sprite);
    if (!this.valid) return;
    const { width, height } = sprite.node;
    this.part('btn_choose').setSize(width, height);
    this.part('sp_shadow').setSize(width + 50, 0.4 * (width + 50));
    this.part('root_badges').y = height + 20;
    fitShield(this.shield, height);
  }

  private showStatus(): void {
    const locked = G_MineData.getMineStatus(this.m_mineId) === EMineStatus.LOCK;
    this.part('root_unlock').active = locked;
    if (locked) {
      const { current, need } = G_MineData.getMineUnlockProgress(this.m_mineId)!;
      this.part('bar_unlock', ProgressBar).progress = current / need;
      this.part('txt_unlock', Label).text = `${current}/${need}`;
    }
    this.showBadges();
  }

  private showBadges(): void {
    const holder = G_MineData.getMineOccupyUser(this.m_mineId);
    this.part('root_badges').active = Boolean(holder);
    if (!holder) return;
    this.part('root_self').active = holder.isSelf;
    this.part('root_other').active = !holder.isSelf;
    this.part('root_guild').active = holder.hasGuild;
    showHolder(this, this.m_mineId, holder);
    const text = holder.user?.nickName ?? MineCFGUtils.getCFGGuard(this.m_mineId)?.RobotName ?? '';
    Object.assign(this.part('txt_name', Label), { text, ...nameLook(holder) });
  }

  private choose(): void {
    const status = G_MineData.getMineStatus(this.m_mineId);
    if (status === EMineStatus.LOCK) void showTips('txt_mine_tips_33');
    // Until the positions have come the finger stays where it is.
    if (status === EMineStatus.NONE) GuideData.Instance.keepGuide();
    if (status === EMineStatus.LOCK || status === EMineStatus.NONE) return;
    GuideData.Instance.setDelay(GUIDE_KEY.stormRuins);
    void openUI('UI_MineInfo', this.m_mineId);
  }
}

/** The building stands on the node's origin. */
export function MinePlace(props: NodeProps): Element {
  return (
    <node {...props} use={MineItem}>
      <sprite name="sp_shadow" src="UIMainWin/UI_Mine/shadow" w={10} h={10} y={6} />
      <button name="btn_choose" w={130} h={165} ay={0}>
        <sprite name="sp_icon" ay={0} />
      </button>
      <Shield />
      <row name="root_unlock" y={-22} gap={4} active={false}>
        <sprite src="UIMainWin/UI_Mine/ic_lock" w={40} h={40} />
        <Bar name="bar_unlock" tone="gold" w={230} h={34} textName="txt_unlock" />
      </row>
      <node name="root_badges" y={185} active={false}>
        <row y={14} gap={2}>
          <node w={64} h={64}>
            <RoleHead scale={0.54} />
          </node>
          <column align="start">
            <row name="root_guild" h={28}>
              <GuildFlag scale={0.14} />
              <Text role="sceneSmall" size={20} color={colors.shine} name="txt_guild_name" fit="line" maxWidth={130} />
            </row>
            <Tag name="root_self" tone="green" text="txt_mine_tips_39" />
            <row name="root_other" src="ui/pill_night" h={34} padding={{ left: 12, right: 12 }}>
              <Text role="sceneSmall" size={21} name="txt_name" fit="line" maxWidth={130} />
            </row>
          </column>
        </row>
      </node>
    </node>
  );
}
