/** The ad units of this build's channel; empty where it has none. */
export const Ad = { VIDEO: '', INSERT: '', INSERT_VIDEO: '' };
