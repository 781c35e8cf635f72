import { powerText } from '../../../core/common/numbers';
import { EHerosCanyonMatchGuildType as Side } from '../../../core/Enums';
import { type Element, Label, ProgressBar, register, whole } from '../../../engine';
import { Bar, SmallButton, showReady, Tag, Text } from '../../../ui/kit';
import { InfiniteCell } from '../../../ui/lists/InfiniteCell';
import { UIbase } from '../../../ui/window/UIbase';
import { npcOfHero, PlayerFigure, PlayerFigureView } from '../../rank/PlayerFigure';
import { G_HerosCanyonData } from '../HerosCanyonData';
import { showMemberDetail } from '../parts';
import { type AreaMember, hpPercent, isDead } from '../sides';

/** A member with hit points and lives. `CallBack` hears a challenge, with the member. */
export class HerosCanyonBattlePlayer extends UIbase {
  static {
    register(HerosCanyonBattlePlayer, 'HerosCanyonBattlePlayer');
  }

  private side = Side.NONE;
  private member: AreaMember | undefined;

  override InitUI(): void {
    this.bindTouchEnd('btn_challenge', () => this.CallBack(this.member));
    this.bindTouchEnd('btn_player_detail', () => {
      const guildId = G_HerosCanyonData.getBattleGuildData(this.side)?.guildId;
      return showMemberDetail(this, guildId, this.member?.slotData.uid);
    });
  }

  override async Show(side: Side, member: AreaMember): Promise<void> {
    Object.assign(this, { side, member });
    const brief = member.guildMember.briefInfo;
    const dead = isDead(member);
    const percent = hpPercent(member.slotData);
    this.part('root_avatar', PlayerFigureView).show(brief ? npcOfHero(brief.fashionId) : undefined);
    this.part('root_avatar').opacity = dead ? 110 : 255;
    this.part('root_isAlive').active = !dead;
    this.part('root_isDead').active = dead;
    this.part('btn_challenge').active =
      side === Side.TARGET && !G_HerosCanyonData.getBattleGuildData(Side.SELF)?.isAllDead;
    showReady(this.part('btn_challenge'), G_HerosCanyonData.canChallenge(member), member.slotData.uid);
    this.part('txt_name', Label).text = brief?.nickName ?? '';
    this.part('txt_power', Label).text = powerText(Number(brief?.curFightPower ?? 0));
    this.part('pb_hp', ProgressBar).progress = percent / 100;
    this.part('txt_hp', Label).text = `${percent}%`;
    this.part('txt_lives', Label).text = `x${member.slotData.lives}`;
  }
}

export interface MemberPair {
  side: Side;
  members: readonly AreaMember[];
}

/** A row of up to two cards. */
export class HerosCanyonBattleChooseCell extends InfiniteCell {
  static {
    register(HerosCanyonBattleChooseCell, 'HerosCanyonBattleChooseCell');
  }

  override UpdateContent({ side, members }: MemberPair): void {
    for (const [i, node] of this.part('root').children.entries()) {
      const member = members[i];
      const card = node.get(HerosCanyonBattlePlayer)!;
      node.active = Boolean(member);
      card.CallBack = (challenged: AreaMember) => this.CallBack(challenged);
      if (member) void card.Show(side, member);
    }
  }
}

/** Component `HerosCanyonBattlePlayer`. */
export function PlayerCard({ x = 0, scale = 1 }): Element {
  return (
    <node name="heros_canyon_battle_player" w={300} h={392} x={x} scale={scale} use={HerosCanyonBattlePlayer}>
      <sprite src="ui/card" margins={whole} />
      <button name="btn_player_detail" w={200} h={180} y={92}>
        <PlayerFigure name="root_avatar" scale={0.74} scaleX={-0.74} y={-80} />
      </button>
      <Text name="txt_name" w={270} h={36} y={-18} />
      <node name="root_isAlive">
        <row y={-52} gap={6}>
          <sprite src="ui/power" w={28} h={28} fit="inside" />
          <Text role="price" size={24} name="txt_power" />
        </row>
        <Bar name="pb_hp" textName="txt_hp" tone="red" w={240} y={-90} />
        <row gap={2} x={104} y={162}>
          <sprite src="UIMainWin/UI_HerosCanyon/life" w={32} h={32} />
          <Text role="lack" name="txt_lives" />
        </row>
      </node>
      <Tag name="root_isDead" tone="grey" text="txt_heros_canyon_28" y={-72} />
      <SmallButton name="btn_challenge" tone="gold" w={170} h={62} y={-148} text="txt_heros_canyon_06" />
    </node>
  );
}
