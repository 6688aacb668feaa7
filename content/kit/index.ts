/** All that screens are made from. README.md beside this file shows how. */
export * from './bars';
export * from './buttons';
export * from './cards';
export * from './clips';
export * from './counters';
export * from './icons';
export * from './inputs';
export * from './layout';
export * from './lists';
export * from './motion';
export * from './nodes';
export * from './panels';
export * from './screen';
export * from './tabs';
export * from './tags';
export * from './texts';
export * from './triumph';
