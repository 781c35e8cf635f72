import type { ClipData, Element } from '../../engine';
import { Champion, colors, Headline, landing, Text } from '../../ui/kit';

/** The badge falls onto its place, and the words follow. */
const arrive: ClipData = {
  duration: 0.6,
  tracks: {
    badge: {
      scale: [
        [0, 0.2, 'backOut'],
        [0.35, 1],
      ],
      opacity: [
        [0, 0],
        [0.15, 255],
      ],
    },
    words: {
      scale: [
        [0, 0],
        [0.2, 0, 'backOut'],
        [0.5, 1],
      ],
    },
  },
};

/** The hero lands first, and then the badge. */
const heroAt = -104;
const arriveWithHero: ClipData = { ...arrive, tracks: { ...arrive.tracks, who: landing(heroAt) } };

/**
 * The head of a popup about a new level: its number "txt_level" before the light "sp_light", above a ribbon. `hero`: it
 * is the level of the player's hero, who stands there and cheers.
 */
export function LevelBadge({ title, hero = false }: { title: string; hero?: boolean }): Element {
  const clips = { arrive: hero ? arriveWithHero : arrive };
  // The hero jumps for joy.
  const reach = hero ? { up: 385, down: 200 } : { down: 160 };
  return (
    <clips name="ani_UI_LevelUp" of={clips} w={600} h={hero ? 460 : 300} use={[[Headline, reach]]}>
      <sprite
        name="sp_light"
        src="ui/rays"
        color={colors.shine}
        w={hero ? 760 : 560}
        h={hero ? 760 : 560}
        opacity={200}
      />
      {hero && <Champion who="hero" x={-40} y={heroAt} />}
      <node name="badge" {...(hero ? { x: 158, y: -20 } : { y: 30 })}>
        <sprite src="ui/halo" w={330} h={330} color={colors.shine} />
        <sprite src="ui/round_gold" w={190} h={190} />
        <Text role="sceneLarge" name="txt_level" size={84} outline={{ color: '#6B3A17', width: 5 }} y={6} />
      </node>
      <sprite name="words" src="ui/ribbon" w={420} h={96} y={hero ? -152 : -112}>
        <Text role="title" text={title} y={6} />
      </sprite>
    </clips>
  );
}
