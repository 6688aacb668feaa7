/** The colours of the game, by what they are for. */
export const colours = {
  /** Every outline and every stroke around a text. */
  ink: '#1b1730',
  shadow: '#0c0824',
  /** Darkness over rooms and walls. */
  night: '#150d42',

  corridor: '#363b5d',
  corridorTile: '#3a3f63',
  corridorTileLit: '#40466e',

  wallTop: '#8468dc',
  wallRim: '#ad96f7',
  wallFarEdge: '#6c53c4',
  wallFront: '#5a469f',
  wallFoot: '#3a2b72',

  floorHoney: '#d39a5c',
  floorClay: '#c07a4c',

  lilac: '#f6ecff',
  lilacLip: '#d7c3f0',
  card: '#ffffff',
  cardRim: '#c9b4f2',
  /** Behind counters and prices. */
  well: '#2a2158',
  /** Names and effects on cards. */
  textDark: '#3a2470',
  textSoft: '#6f5e99',

  coin: '#ffc62e',
  energy: '#59e0ff',
  /** Numbers that rise from what was earned. */
  coinGain: '#ffe27a',
  energyGain: '#9af0ff',

  ghost: '#9b6cf5',
  ghostEye: '#ff2f4e',
  skin: '#ffdcbc',
} as const;

/** One material under light from the top left: its own colour, its darker lower edge, its lit upper rim. */
export interface Tone {
  readonly base: string;
  readonly shade?: string;
  readonly light?: string;
}

export const tones = {
  orange: { base: '#ffb03a', shade: '#d67b12', light: '#ffd98a' },
  green: { base: '#57cf6c', shade: '#36a14e', light: '#a8f2b2' },
  blue: { base: '#4fb3ff', shade: '#2b7fc7', light: '#aedfff' },
  purple: { base: '#7d5fe0', shade: '#5a3fb4', light: '#b5a0ff' },
  red: { base: '#ff5a6a', shade: '#c4364d', light: '#ffb0b8' },
  grey: { base: '#a9a3c4', shade: '#7d7799', light: '#cfcae2' },

  gold: { base: '#ffd23f', shade: '#e0951a', light: '#fff3a8' },
  brass: { base: '#ffc93a', shade: '#d28a17', light: '#fff2a6' },
  wood: { base: '#b9763f', shade: '#85502a', light: '#dba06a' },
  linen: { base: '#fff6e2', shade: '#e2cfee' },
  skin: { base: colours.skin, shade: '#f0b48f' },
  pink: { base: '#ff5a8a', shade: '#c23366', light: '#ff9dbb' },
} as const satisfies Record<string, Tone>;
