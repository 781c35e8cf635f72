import type { Content } from '../content';
import { cardContent } from './cards';
import { petContent } from './pets';

/** What players collect beside their heroes. */
export const collections: Content = { ...petContent, ...cardContent };
