/** The instruments of the sound font that the game uses, by their General MIDI programs (counted from 0). */
export const INSTRUMENTS = {
  celesta: 8,
  glockenspiel: 9,
  musicBox: 10,
  marimba: 12,
  xylophone: 13,
  doubleBass: 32,
  pizzicato: 45,
  harp: 46,
  timpani: 47,
  strings: 49,
  tuba: 58,
  mutedTrumpet: 59,
  bassoon: 70,
  clarinet: 71,
  flute: 73,
  /** Its notes are the names in `DRUMS`. */
  drums: 0,
} as const;

export const DRUMS = { tick: 76, tock: 77, shake: 82, ting: 81 } as const;

/** The two resonances of the mouth that make each vowel, in hertz. */
export const VOWELS = { u: [340, 750], o: [480, 880], a: [820, 1250], e: [520, 1850] } as const;

interface Layer {
  /** Decibels against the other layers, which all start out equally loud. */
  readonly level?: number;
}

export interface Voice extends Layer {
  readonly instrument: keyof typeof INSTRUMENTS;
}

/** What one instrument plays. README.md explains the notes. */
export interface Part extends Voice {
  readonly notes: string;
}

/** A sound that no instrument makes. Each list of values is a path that it glides along, from its start to its end. */
export interface Tone extends Layer {
  /** "round" has a few soft overtones, "buzz" has them all. Noise is a band around `hz`. */
  readonly wave: 'sine' | 'round' | 'buzz' | 'noise';
  readonly hz: readonly number[];
  readonly seconds: number;
  /** When it starts, in seconds: once for every entry. */
  readonly at?: readonly number[];
  /** Its strength from 0 to 1. Without one it is struck and dies away. */
  readonly effectScale?: readonly number[];
  readonly vowels?: readonly (keyof typeof VOWELS)[];
  readonly vibrato?: { readonly hz: number; readonly semitones: number };
  /** How often in a second its strength trembles: a growl, a creak, a rumble. */
  readonly flutter?: number;
}

export interface Score {
  /** In LUFS: one of `LOUDNESS`. */
  readonly loudness: number;
  /** Beats in a minute; 120 unless it is given. */
  readonly tempo?: number;
  /** Where it is given, every bar is checked against it. */
  readonly beatsPerBar?: number;
  /** The seconds of one round. A multiple of 3 is a whole number of MP3 frames, so that all rounds are encoded alike. */
  readonly loop?: number;
  /** The start doesn't wait for it. For what is long, and needn't begin on the dot. */
  readonly later?: true;
  readonly parts?: readonly Part[];
  readonly tones?: readonly Tone[];
}

/** The more often the player hears something, the softer it is. `own` is for what concerns nobody but him. */
export const LOUDNESS = { event: -17, action: -20, music: -21, own: -22, constant: -24, distant: -27 } as const;
