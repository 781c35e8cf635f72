import type { AnimationData } from '../../../src/engine/assets/format';
import { fights } from './fights';
import type { Fight, Gait } from './kinds';
import { cry, die, feast, hover, hurt, idle, lookAround, run, show, stun } from './standing';

export type { Fight, Gait };

/** The same from the saddle: feet hang beside the mount, the body stays in its seat. */
function riding(data: AnimationData): AnimationData {
  const bones = { ...data.bones };
  const { figure } = bones;
  const held = (value: number) => [{ time: 0, value }];
  bones['foot_f'] = { x: held(-4), y: held(2), angle: held(-12) };
  delete bones['foot_b'];
  delete bones['shadow'];
  const half = (keys: { time: number; value: number; ease?: string }[]) =>
    keys.map(key => ({ ...key, value: Math.round(key.value * 40) / 100 }));
  bones['figure'] = {
    ...(figure?.angle && { angle: half(figure.angle) }),
    ...(figure?.scaleX && { scaleX: figure.scaleX }),
    ...(figure?.scaleY && { scaleY: figure.scaleY }),
  };
  return { ...data, bones, slots: { ...data.slots, shadow: { alpha: held(0) }, foot_b: { alpha: held(0) } } };
}

/** Every animation that the game asks a figure for. */
export function acts(gait: Gait, fight: Fight): Record<string, AnimationData> {
  const own = fights[fight];
  const standing: Record<string, AnimationData> = {
    idle: idle(gait),
    ui_idle2: lookAround(gait),
    ui_show: show(),
    run: run(gait),
    hurt: hurt(),
    stun: stun(),
    die: die(gait),
    attack: own.attack(),
    attack2: own.attack2(),
    attack3: own.attack3(),
    finish: own.finish(),
    skill: own.skill(),
    sit_eat: feast(),
    cryidle: cry(),
  };
  const all: Record<string, AnimationData> = {};
  for (const [name, data] of Object.entries(standing)) {
    all[name] = gait === 'float' && name !== 'run' && name !== 'die' ? hover(data, 0.22, 34) : data;
    if (!['sit_eat', 'cryidle', 'ui_show', 'ui_idle2'].includes(name)) all[`ride_${name}`] = riding(all[name]!);
  }
  return all;
}
