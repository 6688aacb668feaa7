/** The states of the chat lines: those that rooms offer, and those of a match. */
export const ROOM_LINES = 1;
export const MATCH_LINES = 2;
