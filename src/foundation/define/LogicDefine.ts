export * from './game/camps';
export { CELL_WIDTH, GRID_CELLS } from './game/cells';
export * from './logic/buffs';
export * from './logic/difficulty';
export * from './logic/match';
export * from './logic/monsters';
export * from './logic/scale1024';
export * from './logic/units';
