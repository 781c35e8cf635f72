import { EHerosCanyonBattleArea as Area, DATA_CHANGE, EHerosCanyonMatchGuildType as Side } from '../../../core/Enums';
import { Label, register, Sprite } from '../../../engine';
import { InfiniteList } from '../../../ui/lists/InfiniteList';
import { PopWindow } from '../../../ui/window/PopWindow';
import { ActivityHerosCanyonCFGUtils } from '../ActivityHerosCanyonCFGUtils';
import { G_HerosCanyonData } from '../HerosCanyonData';
import { showChallenges } from '../parts';
import { type AreaMember, isDead } from '../sides';
import { areaNames, areaPicture } from './areaWidgets';
import { HerosCanyonBattlePlayer, type MemberPair } from './playerCards';

/** The members of one area, the living ones first. */
export class UI_HerosCanyonBattleChoose extends PopWindow {
  static {
    register(UI_HerosCanyonBattleChoose, 'UI_HerosCanyonBattleChoose');
  }

  __type__ = Side.NONE;
  private area = Area.NONE;

  private get captain(): HerosCanyonBattlePlayer {
    return this.part('root_captain').children[0]!.get(HerosCanyonBattlePlayer)!;
  }

  override _onLoad(): void {
    const challenge = (member: AreaMember) => this.ask(() => G_HerosCanyonData.startChallenge(member));
    this.part('root_list', InfiniteList).CallBack = this.captain.CallBack = challenge;
    this.onChangeOf(DATA_CHANGE.HEROS_CANYON, () =>
      G_HerosCanyonData.getBattleEnable() ? this.refresh() : this.close(),
    );
  }

  override init(side = Side.TARGET, area = Area.OUTPOST): void {
    this.__type__ = side;
    this.area = area;
    this.part('sp_area', Sprite).path = areaPicture(area);
    this.part('txt_area', Label).text = areaNames[area]!;
    this.part('root_header').active = side === Side.TARGET;
    this.part('txt_score', Label).text = `${ActivityHerosCanyonCFGUtils.getWinReward(area).num} `;
    this.refresh();
  }

  private refresh(): void {
    const side = this.__type__;
    const members = [...G_HerosCanyonData.getBattleMembersByArea(side, this.area)];
    members.sort((a, b) => Number(isDead(a)) - Number(isDead(b)));
    showChallenges(this);
    this.part('root_captain').active = members.length === 1;
    this.part('root_list').active = members.length > 1;
    this.part('root_empty').active = members.length === 0;
    if (members.length === 1) void this.captain.Show(side, members[0]!);
    if (members.length < 2) return;
    const pairs: MemberPair[] = [];
    for (let i = 0; i < members.length; i += 2) pairs.push({ side, members: members.slice(i, i + 2) });
    this.part('root_list', InfiniteList).setRows(pairs, true);
  }
}
