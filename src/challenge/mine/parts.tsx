import { EItemId } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { type Element, Label, type LayoutProps, type Node, type NodeProps, Sprite } from '../../engine';
import { GuildFlagItem } from '../../guild_social/guild/flag/GuildFlagItem';
import { item_role_head } from '../../hero/heads/item_role_head';
import { RichText, Text } from '../../ui/kit';
import { Countdown } from '../../ui/widgets/Countdown';
import type { UIbase } from '../../ui/window/UIbase';
import { MineCFGUtils } from './MineCFGUtils';
import type { Occupant } from './MinePositions';

// What the windows of the mine share.

const shieldHeight = 313;

/** The dome over a protected building, which stands on the same point. */
export const Shield = (props: NodeProps): Element => (
  <sprite
    name="root_protect"
    src="UIMainWin/UI_Mine/shield"
    w={300}
    h={shieldHeight}
    ay={0.1}
    active={false}
    {...props}
  />
);

export function fitShield(shield: Node, buildingHeight: number): void {
  shield.setScale((buildingHeight + 50) / shieldHeight);
}

/** A position's points a minute; `showOutput` fills it. */
export function Output({ size = 27, ...props }: LayoutProps & { size?: number }): Element {
  return (
    <row name="root_output" gap={2} {...props}>
      <Text size={size} text="txt_mine_tips_07" />
      <Text size={size} role="gain" name="txt_output" />
      <sprite name="sp_output" w={32} h={32} fit="inside" />
      <Text size={size} text="/" />
      <Text size={size} text="txt_minute" />
    </row>
  );
}

export function showOutput(owner: UIbase, mineId: number | undefined): void {
  owner.part('txt_output', Label).text = String(MineCFGUtils.getCFGEfficiency(mineId)?.num ?? 0);
  owner.part('sp_output', Sprite).path = TableHelper.getConfig('ItemCfg', EItemId.mineBattleScore)?.Icon ?? '';
}

/** The challenges left, with the button that buys one more. */
export function ChallengesLeft(props: LayoutProps): Element {
  return (
    <row gap={6} {...props}>
      <RichText size={24} name="rtxt_challenge_time" />
      <button name="btn_challenge_time" w={44} h={44}>
        <sprite src="ui/plus" w={38} h={38} />
      </button>
    </row>
  );
}

/** A time left on a dark pill, above a list. */
export function Deadline({ template }: { template: string }): Element {
  return (
    <row src="ui/pill_brown" h={44} padding={{ left: 24, right: 24 }}>
      <Countdown name="rtxt_time" role="sceneSmall" rich template={template} />
    </row>
  );
}

/** Fills the owner's head widget and, for a holder with a guild, its flag and "txt_guild_name". */
export function showHolder(owner: UIbase, mineId: number, { user, targetUid, guildName, banner }: Occupant): void {
  const head = owner.part('item_role_head', item_role_head);
  void head.Show(targetUid, user?.headId, user?.headUrl, user?.headFrameId, !user);
  if (!user) head.SetHeadImg(MineCFGUtils.getCFGGuard(mineId)?.RobotAvatar);
  if (guildName === undefined) return;
  void owner.part('guild_flag_item', GuildFlagItem).Show({ configId: banner });
  owner.part('txt_guild_name', Label).text = guildName;
}
