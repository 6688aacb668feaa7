/*
 * Draws the two pictures of the ending. `meadow` gives both the same frame: sky, stars, crescent
 * and hill inside a cloud, with a rim and a caption. The scenes `counting` and `unmasked` are
 * composed beforehand and passed in as finished drawings, on top of the hill.
 */
import { sheep } from '../../../art/bedroom/dream';
import { crescent } from '../../../art/bedroom/walls';
import { centred } from '../../../art/boxes';
import { clip } from '../../../art/clip';
import { fill, groundShadow, mirror, place, stroke } from '../../../art/draw';
import { glow } from '../../../art/effects/glow';
import { eyes } from '../../../art/ghosts/face';
import { ghost } from '../../../art/ghosts/ghost';
import { linearGradient } from '../../../art/gradients';
import { sparkle } from '../../../art/menu/modes';
import { outlined } from '../../../art/outline';
import { later, type Picture } from '../../../art/Picture';
import { colours, type Tone, tones } from '../../../art/palette';
import { ellipse, roundRect } from '../../../art/paths';
import { sleeper } from '../../../art/sleepers/sleeper';
import { text } from '../../../art/text';
import { toon } from '../../../art/toon';
import { puffy } from '../../../art/trinkets';

/** How the second dream ends: a sleeper counts sheep, and the thousandth is none. */

const DREAM = puffy(0, 0, 304, 500, 30);
const STARS = [
  [-210, -330, 16],
  [-70, -400, 11],
  [236, -190, 13],
  [-250, -120, 10],
  [90, -290, 9],
] as const;

/** A meadow at night, inside a dream's cloud. */
function meadow([above, below]: readonly [string, string], grass: Tone, scene: string, words: string): Picture {
  // The fill below refers to this gradient by its id as `url(#dream)`, so the two names have to
  // change together. The second colour is reached at 0.6 and holds from there on.
  const sky = linearGradient('dream', [
    [0, above, 1],
    [0.6, below, 1],
  ]);
  // Order is depth here, from the sky to the scene. The hill runs to 380 on either side, past the
  // picture's half width of 370, so its upright edges don't show.
  const inside =
    sky +
    fill(DREAM, 'url(#dream)') +
    STARS.map(([x, y, radius]) => sparkle(x, y, radius)).join('') +
    place(150, -360, fill(crescent(46), '#ffefb0')) +
    toon('M-380,110C-200,30 160,20 380,120V560H-380Z', grass, { line: 5, lightEdge: 14, shadeEdge: 0 }) +
    scene;
  // Both strokes follow the same edge. The lilac of 12 covers the middle of the ink of 24, which
  // leaves a dark line of 6 on each side of it.
  const rim = stroke(DREAM, colours.ink, 24) + stroke(DREAM, colours.lilac, 12);
  // Rim and words are added after the clip, or the rim would lose its outer half.
  return centred(740, 1140, clip(DREAM, inside) + rim + text(0, 392, words, 38));
}

function fence(): string {
  const wood = (path: string): string => toon(path, tones.wood, { line: 4 });
  const posts = [-62, -12, 38].map((x) => wood(roundRect(x, -110, 26, 120, 11)));
  // The posts come last and so stand in front of the rails. The rails run from -84 to 86 and the
  // posts from -62 to 64, so the rails stick out by 22 at both ends.
  return outlined(wood(roundRect(-84, -84, 170, 22, 8)) + wood(roundRect(-84, -42, 170, 22, 8)) + posts.join(''));
}

/**
 * The number is drawn outside `place`, so it stays upright and keeps its size while the sheep is
 * turned and enlarged.
 */
const counted = (x: number, y: number, turn: number, number: string): string =>
  place(x, y, outlined(sheep()), { scale: 1.7, turn }) + text(x, y - 70, number, 40, { colour: colours.coinGain });

/** Something woolly waits for its turn behind the hill. */
const lurker =
  outlined(toon(puffy(0, 0, 62, 50, 10), { base: '#fff', shade: '#dccdf2' }, { line: 4 })) +
  fill(ellipse(0, 4, 48, 26), colours.well) +
  place(0, 4, eyes(false));

/**
 * The fence's posts end at 130 - 110 = 20, and sheep 999 is placed at -110, well above them: it is
 * in mid-leap. The fence is drawn first, so the sheep pass in front of it.
 */
const counting =
  place(20, 130, fence()) +
  counted(-190, 40, -18, '998') +
  counted(10, -110, 6, '999') +
  place(206, 70, lurker, { turn: -8 }) +
  text(214, -10, '?', 64, { colour: tones.red.light }) +
  place(-110, 330, groundShadow(30, 7, 0.3) + mirror(sleeper('me', { facing: 'left' })), { scale: 1.6 });

/**
 * Glow and wolf come first, so the tumbling sheep and the sleeper lie in front of them. The shadow
 * shares the wolf's `place` and grows with it: its 50 becomes 140.
 */
const unmasked =
  place(30, -60, glow('aura', 380)) +
  place(40, 190, groundShadow(50, 9, 0.3) + ghost('wolf', 'attack'), { scale: 2.8 }) +
  text(-40, -340, '1000!', 84, { colour: tones.red.base }) +
  place(-230, 60, outlined(sheep()), { scale: 1.1, turn: 30 }) +
  place(190, 280, outlined(mirror(sheep())), { scale: 1.2, turn: -12 }) +
  place(-150, 324, sleeper('me', { mood: 'scared', armsUp: true }), { scale: 1.4, turn: -10 });

export default later({
  'ending/1': meadow(['#2c2f96', '#7f9cf5'], { base: '#5fbf86', light: '#a8f2b2' }, counting, '数着数着，快睡着了'),
  'ending/2': meadow(['#240c44', '#a8326e'], { base: '#4a3a86', light: '#8468dc' }, unmasked, '第一千只，不是羊！'),
});
