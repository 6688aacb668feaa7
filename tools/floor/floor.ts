/**
 * The oldest browsers that the game runs in: Android's as of spring 2020, and those of iPhones since the 6s. From here come
 * the syntax of every build and what `plugin.ts` refuses in it.
 */
export const FLOOR = { chrome: 80, ios: 14 };

/** The same in the bundler's words. */
export const TARGET = Object.entries(FLOOR).map(([browser, version]) => browser + version);
