/** The state of the chat lines that rooms offer. */
export const ROOM_LINES = 1;
