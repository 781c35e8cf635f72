import type { Properties, serverproto } from '../../net/schema';
import { displayLength } from '../../ui/text/displayLength';

/** In length units: a Chinese character counts as two. */
export const TEXT_LIMIT = 80;

/** A written line without its white space. Empty also when none of its characters can be seen. */
export function chatText(line: string): string {
  const text = line.replace(/\s/g, '');
  return /^[\p{Control}\p{Default_Ignorable_Code_Point}\u2800]*$/u.test(text) ? '' : text;
}

export const isTooLong = (text: string): boolean => displayLength(text) > TEXT_LIMIT;

/** What a shared pet carries: its id, and its owner's pet record. */
export interface PetShare {
  id: number;
  rolePet: Properties<serverproto.RolePet>;
}

/** The content of a pet share. Of all pets it keeps the shared one and the assisting ones. */
export function petShareText(id: number, rolePet: Properties<serverproto.RolePet>): string {
  const shown = [id, ...(rolePet.helpLineup ?? [])];
  const pet = Object.fromEntries(Object.entries(rolePet.pet ?? {}).filter(([petId]) => shown.includes(Number(petId))));
  return JSON.stringify({ id, rolePet: { ...rolePet, pet } });
}
