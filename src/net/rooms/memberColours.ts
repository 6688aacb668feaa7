/** Each member's colour: on his blanket in the room, and in the match on his bed, around his head and in what he shouts. */
export interface MemberColour {
  readonly cloth: number;
  /** The colour of his words: light enough to be read at night. */
  readonly words: number;
}

/** In the order of the beds, as these are drawn. */
const BLANKETS: readonly MemberColour[] = [
  { cloth: 0x4c8dff, words: 0x8fbcff },
  { cloth: 0xff6f91, words: 0xffa9bd },
  { cloth: 0x3fcf9a, words: 0x8df0c8 },
  { cloth: 0xffb02e, words: 0xffd684 },
  { cloth: 0xa56bff, words: 0xcfaeff },
  { cloth: 0xe95b4b, words: 0xff9a88 },
];

export const LAIR: MemberColour = { cloth: 0xb04fd0, words: 0xe08cf5 };

/** On the beds of their room, and in the match also over their ghosts. */
export const DUEL_CAMPS = {
  blue: { cloth: 0x4fb3ff, words: 0xaedfff },
  red: { cloth: 0xff5a6a, words: 0xffb0b8 },
} as const satisfies Record<string, MemberColour>;

export function blanketOf(bed: number): MemberColour {
  return BLANKETS[bed % BLANKETS.length] as MemberColour;
}
