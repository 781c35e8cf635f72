export * from './buttons';
export * from './controls';
export * from './lists';
export * from './text';
export * from './theme';
export * from './usable';
export * from './values';
export * from './windows';
