import { item_war_card } from '../../battle/ui/item_war_card';
import { DATA_CHANGE, EConfirmType, EGlobalId, SMALL_PREFEB, WORLD_BOSS_MSG } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { GlobalCFGUtils } from '../../data/access/GlobalCFGUtils';
import { PetCFGUtils } from '../../data/access/PetCFGUtils';
import {
  type Element,
  Label,
  ProgressBar,
  RichText as Rich,
  register,
  Skeleton,
  stopTweens,
  tween,
} from '../../engine';
import { GuildFlag } from '../../guild_social/guild/flag/GuildFlag';
import { GuildFlagItem } from '../../guild_social/guild/flag/GuildFlagItem';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { GameMgr } from '../../ui/GameMgr';
import { showSpine } from '../../ui/heroFigure';
import { fillNodeFromPool } from '../../ui/items/fillNodeFromPool';
import { showPayable } from '../../ui/items/showAffordable';
import { Bar, colors, RichText, RoundButton, Text, Vista } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { UIbase } from '../../ui/window/UIbase';
import { G_WorldBossData } from './WorldBossData';

const scales = { dragon: 1.6, leader: 1.55, rider: 1.1 };
/** Seconds between two attacks of a guild's leader. */
const attackPause = 5;
const confirmContent = 'UI/mainPage/window/worldBoss/worldBoss_encourage_confirm_content';

/** The boss with pet and cards, its guild, anger and shield, and the button that encourages it. */
export class WorldBossInfo extends UIbase {
  static {
    register(WorldBossInfo, 'WorldBossInfo');
  }

  /** What the figures show, so that nothing is loaded twice. */
  private shownFigure = '';
  private shownPet: number | undefined;

  override InitUI(): void {
    this.bindTouchEnd('btn_encourage', this.offerEncouragement);
    this.on(WORLD_BOSS_MSG.ON_WORLD_BOSS_DATA_UPDATE, this.Show);
    this.on(WORLD_BOSS_MSG.ON_WORLD_BOSS_RANK_UPDATE, this.showNextGuild);
    // Only members of the boss's guild can encourage it.
    this.onChangeOf(DATA_CHANGE.GUILD_DATA, this.showAnger);
  }

  override async Show(): Promise<void> {
    this.showFigure();
    this.showGuild();
    this.showNextGuild();
    this.showAnger();
    await Promise.all([this.showPet(), this.showCards()]).catch(error =>
      logger.warn("The boss's pet or cards cannot be shown", error),
    );
  }

  private showFigure(): void {
    const npcId = G_WorldBossData.getCurrentBossNpcId();
    const mountId = G_WorldBossData.getCurrentBossMountId();
    const leader = G_WorldBossData.getCurrentBossGuildPreInfo();
    this.part('txt_name', Label).text = leader?.nickName ?? TableHelper.getConfig('NpcCfg', npcId)?.name ?? '';
    const figure = `${npcId}/${mountId}`;
    if (!npcId || figure === this.shownFigure) return;
    this.shownFigure = figure;
    const skeleton = this.part('spine_boss', Skeleton);
    stopTweens(skeleton.node);
    void showSpine(skeleton, npcId, mountId, hero => {
      skeleton.node.setScale(mountId ? scales.rider : leader ? scales.leader : scales.dragon);
      if (!leader) return;
      const [attack, idle] = mountId ? ['ride_attack', 'ride_idle'] : ['attack', 'idle'];
      tween(skeleton.node).forever(steps =>
        steps
          .call(() => hero.play(attack, false))
          .delay(hero.length(attack))
          .call(() => hero.play(idle, true))
          .delay(attackPause),
      );
    });
  }

  private async showPet(): Promise<void> {
    const petId = G_WorldBossData.getCurrentBossPetNpc()?.configId;
    if (petId === this.shownPet) return;
    this.shownPet = petId;
    const skeleton = this.part('spine_pet', Skeleton);
    const npc = PetCFGUtils.getCFGPetNPCById(PetCFGUtils.getCFGPetById(petId ?? 0)?.PetImg ?? 0);
    BundleMgr.setSpine(skeleton, null);
    if (!npc?.spinePath || !(await BundleMgr.loadSpine(npc.spinePath, skeleton))) return;
    skeleton.node.setScale(npc.UIScale || 1);
    skeleton.play('idle', true);
  }

  private async showCards(): Promise<void> {
    const cards = G_WorldBossData.getCurrentBossCards().flatMap(({ configId, stage }) => {
      const row = TableHelper.getTableRow('CardCfg', configId);
      return row ? [{ row, stage }] : [];
    });
    const container = this.part('root_cards');
    if (!(await fillNodeFromPool(SMALL_PREFEB.item_war_card, container, cards.length))) return;
    for (const [index, { row, stage }] of cards.entries()) {
      container.children[index]?.get(item_war_card)?.init(row, { x: -200, y: 40 }, stage);
    }
  }

  private showGuild(): void {
    const guild = G_WorldBossData.getCurrentGuild();
    this.part('root_guild').active = Boolean(guild);
    if (!guild) return;
    this.part('txt_guild_name', Label).text = guild.guildName;
    void this.part('guild_flag_item', GuildFlagItem).Show({ configId: guild.banner });
  }

  private showNextGuild(): void {
    const name = G_WorldBossData.getNextGuildBoss()?.guildBase?.guildName;
    this.part('root_guild_next').active = name !== undefined;
    this.part('txt_guild_next', Label).text = i18nLanguage('txt_worldboss_guild_next', { name: name ?? '' });
  }

  private showAnger(): void {
    const { curHp, curShield, total } = G_WorldBossData.getBossHpProgress();
    const [anger, shield] = total ? [curHp / total, curShield / total] : [0, 0];
    this.part('bar_anger', ProgressBar).progress = anger;
    this.part('bar_shield').active = curShield > 0;
    this.part('bar_shield', ProgressBar).progress = shield;
    const shieldText = curShield > 0 ? `<color=#39a762>(+${Math.round(shield * 100)})%</color>` : '';
    this.part('rtxt_anger', Rich).text = `<color=#fff0c3>${Math.round(anger * 100)}%</color>${shieldText}`;
    const weak = total > 0 && curHp === 0;
    this.part('txt_anger_none').active = weak;

    const count = G_WorldBossData.getBossEncourageCount();
    const button = this.part('btn_encourage');
    button.active = Boolean(count);
    const price = () => [GlobalCFGUtils.get(EGlobalId.worldBossEncouragementPrice)];
    showPayable(button, price, G_WorldBossData.checkEncourageEnable());
    this.part('txt_encourage_num', Label).text = count ? `${count.limit - count.num}/${count.limit}` : '';
  }

  private async offerEncouragement(): Promise<void> {
    if (!G_WorldBossData.checkEncourageEnable(true)) return;
    const dialog = await openUI('UI_ConfirmDialog', EConfirmType.cancel_and_confirm, '');
    if (!dialog) return;
    dialog.CallBack = agreed => agreed && this.ask(() => this.encourage());
    dialog.showPrice(() => [GlobalCFGUtils.get(EGlobalId.worldBossEncouragementPrice)]);
    await dialog.SetContent(confirmContent);
  }

  /** The boss may have fallen while the player thought it over. */
  private async encourage(): Promise<void> {
    const { Id, num } = GlobalCFGUtils.get(EGlobalId.worldBossEncouragementPrice);
    if (!GameMgr.Instance.checkItemEnough(Id, num, true)) return;
    try {
      await G_WorldBossData.requestBossInfo();
      if (this.valid && G_WorldBossData.checkEncourageEnable(true)) await G_WorldBossData.requestBossAddShield();
    } finally {
      if (this.valid) this.showAnger();
    }
  }
}

export function BossPanel(): Element {
  const pill = { src: 'ui/pill_night', h: 46, gap: 4, active: false };
  return (
    <Vista name="worldBoss_info" scene="BattleBG/scene_temple" h={660} use={WorldBossInfo}>
      <skeleton name="spine_boss" y={-236} />
      <node x={-196} y={-252} scale={0.9}>
        <skeleton name="spine_pet" />
      </node>
      <column gap={4} margins={{ top: 16, x: 0 }}>
        <row>
          <Text role="sceneLarge" size={36} name="txt_name" />
          <Text role="scene" color="#FF5A6E" name="txt_anger_none" text="txt_worldboss_anger_none" active={false} />
        </row>
        <row src="ui/pill_night" h={64} gap={10} padding={{ left: 22, right: 20 }}>
          <Text role="pill" size={24} text="txt_worldboss_anger" />
          <column w={330} gap={1}>
            <Bar name="bar_anger" tone="red" w={330} h={30} />
            <Bar name="bar_shield" tone="green" w={330} h={20} active={false} />
          </column>
          <RichText role="pill" size={24} name="rtxt_anger" />
        </row>
      </column>
      <row name="root_guild" {...pill} padding={{ left: 6, right: 18 }} margins={{ top: 136, left: 18 }}>
        <GuildFlag scale={0.2} />
        <Text role="pill" size={24} name="txt_guild_name" />
      </row>
      <row name="root_guild_next" {...pill} padding={{ left: 20, right: 20 }} margins={{ bottom: 16, x: 0 }}>
        <Text role="pill" size={24} color={colors.shine} name="txt_guild_next" />
      </row>
      <RoundButton name="btn_encourage" w={92} icon="UIMainWin/UI_Arena/ic_power" x={-246} y={66} active={false}>
        <row y={-54} gap={4}>
          <Text role="sceneSmall" text="txt_encourage" />
          <Text role="sceneSmall" name="txt_encourage_num" />
        </row>
      </RoundButton>
      <column name="root_cards" gap={36} margins={{ top: 140, right: 20 }} />
    </Vista>
  );
}
