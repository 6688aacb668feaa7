import { LOUDNESS, type Score, type Voice } from './Score';

/**
 * The music of the night: a waltz in D minor for a music box that keeps landing on the wrong note, G sharp, and
 * slipping up to the right one as if nothing had happened.
 */
const VOICES = {
  box: { instrument: 'musicBox', level: -1 },
  celesta: { instrument: 'celesta', level: -1 },
  bassoon: { instrument: 'bassoon', level: -2 },
  clarinet: { instrument: 'clarinet', level: -1 },
  flute: { instrument: 'flute', level: 1 },
  marimba: { instrument: 'marimba', level: -1 },
  harp: { instrument: 'harp', level: -6 },
  strings: { instrument: 'strings', level: -10 },
  plucks: { instrument: 'pizzicato', level: -7 },
  bass: { instrument: 'doubleBass', level: -4 },
  drums: { instrument: 'drums', level: -16 },
} satisfies Record<string, Voice>;

/** Eight bars. A voice that isn't named rests. */
type Section = Partial<Record<keyof typeof VOICES, string>>;

const bars = (bar: string, count = 8): string => Array(count).fill(bar).join(' | ');
/** The "pah-pah" of a waltz, one chord to the bar. */
const offbeats = (chords: string): string =>
  chords
    .split(' ')
    .map((chord) => `r:1 ${chord}. ${chord}.?`)
    .join(' | ');

// Dm | Dm | Gm | Gm | Bb | Gm6 | E7 | A7
const question: Section = {
  box: `D5:.5 F5 G#5:1 A5 | F5:2 D5:1? | G5:.5 Bb5 C#6:1 D6 | Bb5:2 G5:1? |
        F5:1.5 G5:.5? F5:1 | E5 G5 Bb5 | G#5:1.5 F5:.5? E5:1 | A5:3`,
  plucks: offbeats('D4+F4 A3+F4 Bb3+G4 Bb3+D4 Bb3+D4 Bb3+E4 G#3+D4 G3+C#4'),
  bass: 'D2:2 r:1 | A2:2 r:1 | G2:2 r:1 | D2:2 r:1 | Bb2:2 r:1 | G2:2 r:1 | E2:2 r:1 | A2 r C#2?',
};

// Dm | Dm | Gm | Eb | Dm/A | A7 | Dm | Dm
const answer: Section = {
  celesta: `D5:.5 F5 G#5:1 A5 | F5:2 D5:1? | G5:.5 Bb5 C#6:1 D6 | Eb6:2! Bb5:1 |
            A5:1.5 F5:.5? D5:1 | E5 G5 C#5 | D5:3 | r`,
  bassoon: 'r:3 | r:1 G#3.? A3.? | r:3 | r:1 G3.? Bb3.? | r:3 | r | r:1 A3.:.5 G#3. A3.:1 | F3. D3. r',
  plucks: offbeats('D4+F4 D4+F4 Bb3+G4 Eb4+G4 A3+F4 G3+C#4 D4+F4 A3+D4'),
  bass: 'D2:2 r:1 | A2:2 r:1 | G2:2 r:1 | Eb2:2 r:1 | A2:2 r:1 | A2:2 r:1 | D2:2 r:1 | D2 r A2?',
  drums: `${bars('r:1 shake shake?', 7)} | r:2 ting:1?`,
};

// Somebody comes down the stairs on tiptoe, and so does the bass.
// Dm | A/C# | F/C | G/B | Gm/Bb | Dm/A | E7/G# | A7
const tiptoe: Section = {
  bassoon: `D4.:1 A3.:.5 r D4. F4. | E4.:1! A3. r | C4. A3.:.5 r C4. F4. | D4.:1! G3. r |
            G3.:.5 A3. Bb3. C#4. D4.:1 | F4. D4. A3. | B3.:.5 r D4. r F4:1! | E4 C#4. r`,
  marimba: `D5.:1? A4.:.5? r D5.? F5.? | E5.:1 A4.? r | C5.? A4.:.5? r C5.? F5.? | D5.:1 G4.? r |
            G4.:.5? A4.? Bb4.? C#5.? D5.:1? | F5.? D5.? A4.? | B4.:.5? r D5.? r F5:1 | E5? C#5.? r`,
  box: 'r:3 | r:2 C#6:.5? E6? | r:3 | r:2 B5:.5? D6? | r:3 | r | r | r:2 E6:.5? A6?',
  plucks: offbeats('F4+A4 E4+A4 F4+A4 D4+G4 G4+Bb4 F4+A4 G#4+B4 G4+A4'),
  bass: 'D3:1 r r | C#3 r r | C3 r r | B2 r r | Bb2 r r | A2 r r | G#2 r r | A2 B2? C#3?',
  drums: bars('tock:1 r tick? | tock r:.5 tick? tick:1?', 4),
};

// A second one follows.
// Dm | A/C# | F/C | G/B | Gm/Bb | Dm/A | Gm7 | C7
const followed: Section = {
  clarinet: `D5.:1 A4.:.5 r D5. F5. | E5.:1! A4. r | C5. A4.:.5 r C5. F5. | D5.:1! G4. r |
             G4.:.5 A4. Bb4. C#5. D5.:1 | F5. D5. A4. | Bb4:.5 C5 D5:1 F5 | E5:2 G5:1`,
  bassoon: `F3:2? r:1 | r A3.:.5 C#4. E4.:1 | A3:2? r:1 | r G3.:.5 B3. D4.:1 |
            G3:3? | F3:2? A3:1? | Bb3:3? | G3:2? Bb3:1?`,
  plucks: offbeats('D4+F4 C#4+E4 C4+F4 D4+G4 Bb3+G4 D4+F4 D4+F4 C4+E4'),
  bass: 'D3:1 r r | C#3 r r | C3 r r | B2 r r | Bb2 r r | A2 r r | G2:2 r:1 | C3 G2? E2?',
  drums: `${bars('tock:1 shake shake? | tock shake:.5 tick? tick:1?', 3)} | r shake shake? | r shake? shake?`,
};

// The sleeper knows nothing of it, and dreams in F major.
// F | Am | Bb | Bbm | F/C | D7 | Gm | A7
const dream: Section = {
  flute: `A5:2 C6:1 | E5:2 A5:1? | F5 G5:.5 A5 Bb5:1 | Db6:2 Bb5:1? |
          A5:1.5 G5:.5? F5:1 | F#5 A5 C6 | Bb5:1.5 A5:.5? G5:1 | E5:2? r:1`,
  harp: `F3:.5 C4? F4 A4 F4? C4? | A3 C4? E4 A4 E4? C4? | Bb3 D4? F4 Bb4 F4? D4? | Bb3 Db4? F4 Bb4 F4? Db4? |
         A3 C4? F4 A4 F4? C4? | A3 C4? F#4 A4 F#4? D4? | G3 D4? G4 Bb4 G4? D4? | A3 C#4? E4 G4 A4 C#5`,
  strings: 'A3+F4:3 | C4+E4 | D4+F4 | Db4+F4 | C4+F4 | C4+F#4 | Bb3+G4 | C#4+G4',
  bass: 'F2:3? | A2? | Bb2? | Bb2? | C3? | D3? | G2? | A2?',
  drums: `ting:3? | ${bars('r', 7)}`,
};

// The answer once more, and now the bassoon sings along.
const together: Section = {
  ...answer,
  box: 'r:3 | r:1 A5? D6? | r:3 | r:1 G6? Eb6? | r:3 | r | r:1 A5? r | D6:3?',
  bassoon: 'F3:3? | A3:2? F3:1? | Bb3:3? | G3:2? Bb3:1? | D4:2? A3:1? | C#4:2? E3:1? | F3:2? G#3.:.5 A3. | D3.:1 r r',
  strings: 'D4+F4:3 | D4+F4 | D4+G4 | Eb4+G4 | D4+F4 | C#4+G4 | D4+F4 | r',
};

// Only the clock is awake. The tune stops at its wrong note and waits for someone to put it right.
// Dm | Dm | Eb | Eb | Dm | Bb7 | A7 | A7
const clock: Section = {
  marimba: 'D5:.5 F5 G#5:2! | r:3 | Eb5:.5 G5 A5:2! | r:3 | D5:.5 F5 G#5:1 A5 | Bb5:.5 Ab5 F5:1 D5 | E5 C#5 A4 | r:3',
  celesta: 'r:3 | r:1 A5:2? | r:3 | r:1 Bb5:2? | r:3 | r | r:2 A5:.5? Bb5? | A5? G5? E5? C#5? A4? C#5?',
  strings: 'D3+F3:3? | D3+A3? | Eb3+G3? | Eb3+Bb3? | D3+F3 | D3+Ab3 | C#3+G3 | E3+G3?',
  bass: 'D2:1 r r | D2 r A2? | Eb2 r r | Eb2 r Bb2? | D2 r r | Bb2 r r | A2 r E2? | A2 r r',
  drums: bars('tick:1 tock tick | tock tick tock', 4),
};

const FORM = [question, answer, tiptoe, followed, dream, together, clock];

export const lullaby: Score = {
  loudness: LOUDNESS.music,
  beatsPerBar: 3,
  loop: 84,
  later: true,
  parts: Object.entries(VOICES).map(([name, voice]) => ({
    ...voice,
    notes: FORM.map((section) => section[name as keyof Section] ?? bars('r:3')).join(' | '),
  })),
};
