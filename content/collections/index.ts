import type { Content } from '../content';
import { cardContent } from './cards';
import { mountContent } from './mounts';
import { partnerContent } from './partners';
import { petContent } from './pets';
import { talentContent } from './talents';

/** What players collect beside their heroes. */
export const collections: Content[] = [petContent, cardContent, mountContent, partnerContent, talentContent];
