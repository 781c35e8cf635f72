import type { RecordTemplate } from './CFGUtils';

/** Short ways to write how a cell is read. The samples give each field its kind. */

export const number = { type: 'number' } as const;

export function record<T extends RecordTemplate>(parse: T): { type: 'object'; parse: T } {
  return { type: 'object', parse };
}

export function list<T extends RecordTemplate | number>(parse: T): { type: 'list'; parse: T } {
  return { type: 'list', parse };
}

export const numbers = list(0);

/** Items with their counts. */
export const items = list({ Id: 0, num: 0 });
