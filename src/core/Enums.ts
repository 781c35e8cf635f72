/** The numbers and names that all features share. */
export * from './enums/assets';
export * from './enums/events';
export * as EGlobalId from './enums/globals';
export * from './enums/items';
export * from './enums/shop';
export * from './enums/states';
export * from './enums/unlock';
