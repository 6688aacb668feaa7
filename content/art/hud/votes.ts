import { centred } from '../boxes';
import { clip } from '../clip';
import { fill, inkedFill, place } from '../draw';
import { boss } from '../ghosts/boss';
import { FLOAT, ghost, measures } from '../ghosts/ghost';
import { type GhostName, ghostKinds } from '../ghosts/kinds';
import type { Picture } from '../Picture';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect } from '../paths';
import { text } from '../text';
import { toneOf, toon } from '../toon';
import { flame } from './signs';

/** The choices of the vote on how strong the ghosts are, from the meekest to hell. Each has a board and a name. */

const [WIDTH, HEIGHT] = [596, 128];
const BOARD = roundRect(-WIDTH / 2, -HEIGHT / 2, WIDTH, HEIGHT, 30);
/** Where the ghosts look out of their boards. */
const LAIR = -WIDTH / 2 + 88;
/** From the left: the names stand in what the ghosts leave free. */
const NAME_WIDTH = 380;

interface Choice {
  readonly name: string;
  readonly note: string;
  readonly tone: Tone;
  readonly lair: string;
  readonly ghosts: string;
}

/** Its face in the middle of the lair. */
function peeking(name: GhostName, scale: number, x = 0, y = 0): string {
  const { face } = measures(ghostKinds[name]);
  return place(x - face.x * scale, y + (FLOAT - face.y) * scale, ghost(name, 'peek'), { scale });
}

const HELL = toneOf('#5b1f47');

const flames = Array.from({ length: 12 }, (_, i) =>
  place(-WIDTH / 2 + 26 + i * 50, HEIGHT / 2 + 12, flame(), { scale: 0.5 + (i % 3) * 0.12 }),
).join('');

const CHOICES: readonly Choice[] = [
  { name: '温和', note: '75%', tone: tones.green, lair: '#2c7f58', ghosts: peeking('dustBall', 0.78, 0, 10) },
  { name: '普通', note: '100%', tone: tones.blue, lair: '#24608f', ghosts: peeking('drifter', 0.92, 0, 8) },
  {
    name: '凶猛',
    note: '150%',
    tone: tones.orange,
    lair: '#9a5418',
    ghosts: peeking('gnawer', 0.7, 32, -8) + peeking('glutton', 0.94, -18, 14),
  },
  {
    name: '狂暴',
    note: '200%',
    tone: tones.red,
    lair: '#8d2440',
    ghosts: peeking('flitter', 0.64, -38, -12) + peeking('twinBloom', 0.64, 40, -10) + peeking('wolf', 1.02, 0, 16),
  },
  {
    name: '地狱',
    note: '全员都选才开启',
    tone: HELL,
    lair: '#2a0d2b',
    ghosts: place(0, 100, boss('attack'), { scale: 0.62 }),
  },
];

function board({ tone, lair, ghosts }: Choice): Picture {
  const hole = ellipse(LAIR, 4, 74, 66);
  const over = (tone === HELL ? flames : '') + fill(hole, lair) + clip(hole, place(LAIR, 0, ghosts));
  return centred(
    WIDTH + 12,
    HEIGHT + 20,
    fill(roundRect(-WIDTH / 2, -HEIGHT / 2 + 8, WIDTH, HEIGHT, 30), colours.shadow, 0.4) +
      toon(BOARD, tone, { line: 6, shadeEdge: 9, over }),
  );
}

/** Numbers stand on a plate; words are only a hint. */
function title({ name, note }: Choice): Picture {
  const isNumber = note.endsWith('%');
  const plate = isNumber ? inkedFill(roundRect(22, -31, 146, 56, 28), colours.well, 4) : '';
  const hint = isNumber
    ? text(95, 12, note, 40, { colour: colours.coinGain })
    : text(72, 8, note, 27, { colour: colours.coinGain });
  return centred(NAME_WIDTH, 96, text(-108, 20, name, 62) + plate + hint);
}

export const voteBoards: readonly Picture[] = CHOICES.map(board);
export const voteNames: readonly Picture[] = CHOICES.map(title);
