import { assets, type Progress, prefabs } from '../../engine';

/** Hours from which on it is light and dark over the field, by the player's own clock. */
const dawn = 6;
const dusk = 18;

export function isNight(hour = new Date().getHours()): boolean {
  return hour >= dusk || hour < dawn;
}

/** What lies behind the figures of the field, and what before them. */
export function sceneryOf(night: boolean): { back: string; front: string } {
  const name = `UIMain/bg_main_${night ? 'night' : 'day'}`;
  return { back: `${name}after`, front: `${name}front` };
}

export const firstHero = 'Spine/Hero/aye';

/** Stand on nearly everybody's main screen, but in no layout: offers, privileges and the season. */
const usual = ['ic_activity_1001', 'ic_activity_1003', 'ic_quanyika', 'ic_main_event_card'].map(
  name => `UIMain/${name}`,
);

/** Fetches the images of the main screen ahead, so that it stands there complete when it opens. */
export async function fetchFirstPictures(layouts: readonly string[], progress?: Progress): Promise<void> {
  const { back, front } = sceneryOf(isNight());
  const hero = await assets.findSkeleton(firstHero);
  const parts = hero?.slots.flatMap(({ sprite }) => sprite ?? []) ?? [];
  const shown = layouts.flatMap(name => prefabs.get(name)?.pictures() ?? []);
  await assets.fetchImages([back, front, ...parts, ...shown, ...usual], progress);
}
