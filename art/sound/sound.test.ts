import { describe, expect, it } from 'vitest';
import { buildTables } from '../../content';
import { Drama } from '../../content/adventure/stories';
import { Effect_Enum, musicParts } from '../../src/ui/sound/sounds';
import { effects } from './effects';
import { loudness } from './loudness';
import { music } from './music';
import { RATE, type Wave } from './synth';

const peak = (wave: Wave) => wave.reduce((most, value) => Math.max(most, Math.abs(value)), 0);

/** Largest step between neighbours: a click is one that stands out. */
const step = (wave: Wave) =>
  wave.reduce((most, value, i) => (i ? Math.max(most, Math.abs(value - wave[i - 1]!)) : most), 0);

describe('sounds', () => {
  it('exist for every name in code, skills and dramas, and none is made in vain', () => {
    const inDramas = JSON.stringify(Drama).match(/Effect\/(UI|Fight)\/\w+/g) ?? [];
    const hits = buildTables().FunctionCfg.flatMap(({ Sound }) => (Sound ? `Effect/Fight/${Sound}` : []));
    const played = new Set([...Object.values(Effect_Enum), ...Object.values(musicParts).flat(), ...hits, ...inDramas]);
    expect([...played].sort()).toEqual(Object.keys({ ...effects, ...music }).sort());
  });

  it.each(Object.entries(effects))('%s is about as loud as the others and ends in silence', (_, make) => {
    const wave = make();
    expect(peak(wave)).toBeLessThan(0.85);
    expect(loudness(wave)).toBeGreaterThan(-23);
    expect(loudness(wave)).toBeLessThan(-13);
    expect(peak(wave.slice(-0.005 * RATE))).toBeLessThan(0.01);
  });

  it.each(Object.entries(musicParts))('%s plays for two minutes behind the sounds, without a click', (_, parts) => {
    const waves = parts.map(part => music[part]!());
    expect(waves.reduce((sum, wave) => sum + wave.length / RATE, 0)).toBeGreaterThan(120);
    waves.forEach((wave, i) => {
      expect(loudness(wave)).toBeGreaterThan(-24);
      expect(loudness(wave)).toBeLessThan(-18);
      const next = waves[(i + 1) % waves.length]!;
      const near = Math.max(step(wave.slice(-0.05 * RATE)), step(next.slice(0, 0.05 * RATE)));
      expect(Math.abs(next[0]! - wave.at(-1)!)).toBeLessThan(near);
    });
  });
});
