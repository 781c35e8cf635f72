import { EHerosCanyonBattleArea as Area, EHerosCanyonMatchGuildType as Side } from '../../../core/Enums';
import { type Element, register, whole } from '../../../engine';
import { item_role_head } from '../../../hero/heads/item_role_head';
import { RoleHead } from '../../../hero/heads/RoleHead';
import { SmallButton, showReady, Text } from '../../../ui/kit';
import { openUI } from '../../../ui/page/opening';
import { UIbase } from '../../../ui/window/UIbase';
import { showHead } from '../../rank/rankCells';
import { G_HerosCanyonData } from '../HerosCanyonData';
import { showMemberDetail } from '../parts';
import { type AreaMember, isDead } from '../sides';

export const areaNames = ['', '指挥所', '铁矿', '马厩', '前哨'];
export const areaPicture = (area: Area): string => `UIMainWin/UI_HerosCanyon/area_${area}`;
/** The outpost shows only its first members on the map. */
const placesOnMap = [0, 1, 3, 4, 12];

/** A place on the map: empty, a head, or a grave. */
export class HerosCanyonGuildMember extends UIbase {
  static {
    register(HerosCanyonGuildMember, 'HerosCanyonGuildMember');
  }

  override async Show(member?: AreaMember, guildId?: string): Promise<void> {
    const head = this.part('item_role_head', item_role_head);
    const brief = member && !isDead(member) ? member.guildMember.briefInfo : undefined;
    this.part('root_dead').active = Boolean(member && isDead(member));
    head.node.active = Boolean(brief);
    head.CallBack = () => showMemberDetail(this, guildId, member?.slotData.uid);
    if (brief) showHead(head, brief);
  }
}

/** One area of one side. Its button opens the list of its members. */
export class HerosCanyonGuildArea extends UIbase {
  static {
    register(HerosCanyonGuildArea, 'HerosCanyonGuildArea');
  }

  private side = Side.NONE;
  private area = Area.NONE;

  override InitUI(): void {
    for (const name of ['btn_challenge', 'btn_detail']) {
      this.bindTouchEnd(name, () => openUI('UI_HerosCanyonBattleChoose', this.side, this.area));
    }
  }

  override async Show(side = Side.SELF, area = Area.OUTPOST): Promise<void> {
    Object.assign(this, { side, area });
    this.part('btn_challenge').active = side === Side.TARGET;
    this.part('btn_detail').active = side === Side.SELF;
    const enemies = G_HerosCanyonData.getBattleMembersByArea(side, area);
    const ready = enemies.some(enemy => G_HerosCanyonData.canChallenge(enemy));
    showReady(this.part('btn_challenge'), ready, area);
    const guildId = G_HerosCanyonData.getBattleGuildData(side)?.guildId;
    const places = this.part('root_members').children.slice(0, G_HerosCanyonData.getBattleAreaMemeberMaxCount(area));
    for (const [i, place] of places.entries()) {
      const member = G_HerosCanyonData.getBattleMemberInAreaByRank(side, area, i + 1);
      void place.get(HerosCanyonGuildMember)!.Show(member, guildId);
    }
  }
}

function Place({ number }: { number: number }): Element {
  return (
    <node
      name={`heros_canyon_guild_member_${String(number).padStart(2, '0')}`}
      w={66}
      h={66}
      use={HerosCanyonGuildMember}
    >
      <shape color="#12343B38" radius={28} w={56} h={56} />
      <RoleHead scale={0.54} active={false} />
      <sprite name="root_dead" src="UIMainWin/UI_HerosCanyon/dead" w={54} h={54} active={false} />
    </node>
  );
}

/** Component `HerosCanyonGuildArea`. The commander's place is a line, and the outpost as wide as two others. */
export function GuildArea({ area, enemy }: { area: Area; enemy: boolean }): Element {
  const wide = area === Area.OUTPOST;
  const line = area === Area.COMMANDERS_QUARTERS;
  const button = { w: 108, h: 52, ...(line ? { x: 236 } : wide ? { x: -200, y: -38 } : { x: 86, y: 38 }) };
  const left = wide || line ? -250 : -108;
  const top = line ? 0 : 38;
  return (
    <node
      name={`heros_canyon_guild_area_0${area}`}
      w={wide || line ? 610 : 300}
      h={line ? 76 : 150}
      use={HerosCanyonGuildArea}
    >
      <shape color={enemy ? '#7A2A1A58' : '#12503B58'} radius={18} margins={whole} />
      <sprite src={areaPicture(area)} w={68} h={68} x={left} y={top} />
      <Text role="scene" text={areaNames[area]} ax={0} x={left + 40} y={top - 2} />
      <SmallButton name="btn_challenge" tone="gold" text="txt_heros_canyon_06" {...button} />
      <SmallButton name="btn_detail" tone="blue" text="查看" {...button} />
      <grid
        name="root_members"
        columns={Math.min(6, placesOnMap[area]!)}
        gap={2}
        rowGap={2}
        {...(wide ? { x: 92 } : { y: line ? 0 : -34 })}
      >
        {Array.from({ length: placesOnMap[area]! }, (_, i) => (
          <Place number={i + 1} />
        ))}
      </grid>
    </node>
  );
}
