import type { ClickEvent } from '../../engine';

/** A tap plays the click sound and calls the method of that name on the nearest window or cell. */
export const calls = (method: string): ClickEvent => ({ component: 'UIbase', handler: 'onClickBtn', data: method });
