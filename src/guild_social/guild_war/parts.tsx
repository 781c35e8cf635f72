import { EItemId, EHerosCanyonMatchGuildType as Side } from '../../core/Enums';
import { type Element, Label, type LayoutProps, register } from '../../engine';
import { openDetail } from '../../hero/detail/openDetail';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { Column, Row, Text, type TextRole } from '../../ui/kit';
import { item_resType } from '../../ui/widgets/item_resType';
import { UIbase } from '../../ui/window/UIbase';
import { GuildFlag } from '../guild/flag/GuildFlag';
import { GuildFlagItem } from '../guild/flag/GuildFlagItem';
import { G_HerosCanyonData } from './HerosCanyonData';

export const Rules = (): Element => <RulesButton name="btn_rules" rule="UI_Rule_HerosCanyon" />;

/** The flag item's icon, which tells about the item when it is tapped. */
export const FlagIcon = ({ size = 40 }): Element => (
  <sprite w={size} h={size} use={[item_resType, { resId: EItemId.guildWarFlag }]} />
);

/** The details of a member of either guild come by the war's own request. `owner` is the part that was tapped. */
export async function showMemberDetail(owner: UIbase, guildId?: string, uid?: string): Promise<void> {
  if (!guildId || !uid) return;
  await openDetail(owner, uid, async () => (await G_HerosCanyonData.requestGuildMemberInfo(guildId, uid))?.detailInfo);
}

/** The player's challenges left; `showChallenges` fills it. */
export function Challenges(): Element {
  return (
    <row name="root_challenges" src="ui/pill_brown" h={46} padding={{ left: 20, right: 20 }}>
      <Text role="pill" text="txt_heros_canyon_29" />
      <Text role="pill" name="txt_challenge_num" />
      <Text role="pill" name="txt_challenge_max" />
    </row>
  );
}

export function showChallenges(owner: UIbase): void {
  owner.part('txt_challenge_num', Label).text = String(G_HerosCanyonData.getChallengesLeft());
  owner.part('txt_challenge_max', Label).text = `/${G_HerosCanyonData.__challenge_limit__}`;
}

/** The banner of one side with its flags won. Hidden without that side. */
export class HerosCanyonGuildInfo extends UIbase {
  static {
    register(HerosCanyonGuildInfo, 'HerosCanyonGuildInfo');
  }

  override async Show(side = Side.SELF): Promise<void> {
    const guild = G_HerosCanyonData.getBattleGuildData(side);
    this.node.active = Boolean(guild);
    if (!guild) return;
    void this.part('guild_flag_item', GuildFlagItem).Show({ configId: guild.guildFlag });
    this.part('txt_guild_name', Label).text = guild.guildName;
    this.part('txt_server_name', Label).text = guild.serviceName;
    this.part('txt_score', Label).text = String(guild.totalFlagNumber);
  }
}

/** Component `HerosCanyonGuildInfo`: `upright` with the flag above the words, else beside them. */
export function GuildInfo({ upright = false, ...props }: LayoutProps & { upright?: boolean }): Element {
  const align = upright ? 'center' : 'left';
  const line = (role: TextRole, name: string, h: number) => (
    <Text role={role} name={name} w={upright ? 230 : 176} h={h} align={align} />
  );
  const Kind = upright ? Column : Row;
  return (
    <Kind stretch={false} gap={2} {...props} use={HerosCanyonGuildInfo}>
      <GuildFlag scale={upright ? 0.7 : 0.54} />
      <column gap={2} align={upright ? 'center' : 'start'}>
        {line('scene', 'txt_guild_name', 40)}
        {line('sceneSmall', 'txt_server_name', 32)}
        <row src="ui/pill_night" h={46} gap={8} padding={{ left: 14, right: 22 }}>
          <FlagIcon size={36} />
          <Text role="pill" name="txt_score" />
        </row>
      </column>
    </Kind>
  );
}
