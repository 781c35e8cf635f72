import {
  type ClipData,
  Clips,
  type Element,
  type NodeProps,
  ProgressBar,
  register,
  stopTweens,
  tween,
} from '../../engine';
import { Text } from './text';
import { Bar } from './values';

/** The health of somebody who can be struck. */
export class Health extends ProgressBar {
  static {
    register(Health, 'Health');
  }

  /** What a blow has taken stays in view for a moment and then shrinks; unless all is set `atOnce`. */
  change(progress: number, atOnce = false): void {
    const lost = this.node.child('lost')!.get(ProgressBar)!;
    const before = this.progress;
    this.progress = progress;
    // Whatever else changes about a fighter does not cut short what is seen of the blow.
    if (this.progress === before && !atOnce) return;
    stopTweens(lost);
    if (atOnce || this.progress >= before) lost.progress = this.progress;
    else tween(lost).delay(0.1).to(0.25, { progress: this.progress }, 'quadIn');
  }
}

export interface HealthBarProps extends NodeProps {
  /** On the other side: red instead of green. */
  enemy?: boolean;
  w: number;
  h: number;
  progress?: number;
}

/** A bar for the component `Health`, which is on its node. */
export function HealthBar({ enemy = false, progress = 1, w, h, ...props }: HealthBarProps): Element {
  return (
    <node w={w} h={h} {...props} use={[Health, { progress }]}>
      <Bar name="lost" tone="gold" w={w} h={h} progress={progress} />
      <sprite name="bar" src={`ui/bar_${enemy ? 'red' : 'green'}`} ax={0} x={4 - w / 2} w={w - 8} h={h - 8} />
    </node>
  );
}

export interface FighterBarsProps extends NodeProps {
  /** On the other side: health is red instead of green. */
  enemy?: boolean;
  health?: number;
  mana?: number;
}

/**
 * What hangs over a fighter's head: health "Hp", mana "Mp", a row "Buf" for buffs, and "Pop" and "Aside", from where
 * numbers rise.
 */
export function FighterBars({ enemy = false, health = 1, mana = 0, ...props }: FighterBarsProps): Element {
  return (
    <node w={160} h={40} {...props}>
      <Bar name="Mp" tone="blue" w={140} h={14} y={-17} progress={mana} />
      <HealthBar name="Hp" enemy={enemy} w={160} h={22} progress={health} />
      <row name="Buf" gap={4} y={34} />
      <node name="Pop" y={86} />
      <node name="Aside" x={118} y={74} scale={0.62} />
    </node>
  );
}

/** It shoots in from its edge of the screen, stays for a moment and is gone. */
const shout = (side: number): ClipData => ({
  duration: 1.15,
  tracks: {
    stroke: {
      x: [
        [0, -520 * side, 'cubicOut'],
        [0.18, 0],
      ],
      opacity: [
        [0, 0],
        [0.08, 255],
        [0.95, 255],
        [1.15, 0],
      ],
    },
    words: {
      x: [
        [0.04, -490 * side, 'backOut'],
        [0.32, -46 * side],
      ],
      opacity: [
        [0.04, 0],
        [0.12, 255],
        [0.95, 255],
        [1.1, 0],
      ],
    },
  },
});

const shouts = { own: { shout: shout(1) }, enemy: { shout: shout(-1) } };

export interface SkillBannerProps extends NodeProps {
  enemy?: boolean;
  text?: string;
  textName?: string;
}

/** The name of a skill at its caster's edge of the screen. Its clip plays whenever it appears. */
export function SkillBanner({ enemy = false, text = '', textName = '', ...props }: SkillBannerProps): Element {
  const side = enemy ? -1 : 1;
  return (
    <node
      w={420}
      h={84}
      margins={enemy ? { right: 0 } : { left: 0 }}
      {...props}
      use={[Clips, { clips: enemy ? shouts.enemy : shouts.own, playOnShow: true }]}
    >
      <sprite name="stroke" src="ui/banner" w={420} h={84} scaleX={side} color={enemy ? '#E4553D' : '#FAA21E'} />
      <row name="words" gap={10} fromRight={enemy}>
        <sprite name="icon" w={64} h={64} />
        <Text role="sceneLarge" size={44} name={textName} text={text} />
      </row>
    </node>
  );
}
