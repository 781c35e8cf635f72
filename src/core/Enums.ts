/** The numbers and names that all features share. */
export * from './enums/events';
