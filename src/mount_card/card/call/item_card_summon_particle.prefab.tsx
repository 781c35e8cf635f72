import { effect, sparks } from '../../../ui/effects/lights';

/** Sparks that keep flying from a whole card. */
export default effect(() => ({
  name: 'item_card_summon_particle',
  duration: 1.6,
  loop: true,
  lights: sparks({ count: 9, reach: 190, time: 1.5, size: 44, color: '#FFF3C4' }),
}));
