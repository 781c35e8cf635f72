import type { Row_SkillCfg } from '../../data/rows/battle';
import { Clips, Component, type Element, Label, type NodeProps, register, Sprite } from '../../engine';
import { SkillBanner } from '../../ui/kit';
import { BattleData } from '../BattleData';
import type { SkillNameScreen } from '../modes/BattleMgr';

/** Announces skills at their caster's edge of the screen, for a second at speed 1. */
export class SkillNames extends Component implements SkillNameScreen {
  static {
    register(SkillNames, 'SkillNames');
  }

  override onDisable(): void {
    for (const banner of this.node.children) banner.active = false;
  }

  showSkillName(isSelf: boolean, skill: Row_SkillCfg): void {
    const { Name, NameSprite } = skill.config;
    if (skill.isNormal || !NameSprite || !this.valid) return;
    const banner = this.node.child(isSelf ? 'selfSkillNameNode' : 'targetSkillNameNode')!;
    banner.first(Label)!.text = Name;
    banner.find('icon')!.get(Sprite)!.path = NameSprite;
    banner.active = true;
    const clips = banner.get(Clips)!;
    void clips.playOnce().then(ended => {
      if (ended) banner.active = false;
    });
    clips.speed = clips.length() * BattleData.Instance.battleSpeed;
  }
}

/** The banners of both sides, across the whole screen. */
export function SkillBanners(props: NodeProps): Element {
  return (
    <node h={84} margins={{ left: 0, right: 0 }} {...props} use={SkillNames}>
      <SkillBanner name="selfSkillNameNode" active={false} />
      <SkillBanner name="targetSkillNameNode" active={false} enemy />
    </node>
  );
}
