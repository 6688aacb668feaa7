/** A second in the lockstep game's units of time, and a frame. */
export const SECOUND = 1024;
export const FRAME_INTERVAL = 16;
export const FRAMES_A_SECOND = SECOUND / FRAME_INTERVAL;

/** Time shifted right by this many bits is whole seconds. */
export const EXPIXEL = 10;

/** A cell in its units of length, half a cell and a quarter. */
export const CELL_LOGIC_WIDTH = 1 << 17;
export const CELL_LOGIC_HALF = CELL_LOGIC_WIDTH / 2;
export const CELL_LOGIC_HALF_HALF = CELL_LOGIC_WIDTH / 4;

/** Half a cell in pixels. */
export const CELL_WIDTH_HALF = 50;
