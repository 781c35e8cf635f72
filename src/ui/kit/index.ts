export * from './buttons';
export * from './controls';
export * from './text';
export * from './theme';
export * from './values';
export * from './windows';
