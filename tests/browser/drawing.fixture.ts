/*
 * Draws a grid of small cases with the real engine and exports the colours expected at points of
 * the page. A case gets a node with a four-coloured sprite: make prepares it, a first frame is
 * drawn, later changes it, and a second frame is drawn, so the spots also test how the engine
 * updates what it has drawn already. The clock is stopped, so frames come from explicit draws.
 * loseContext draws the scene again after the context was lost, while cooldownDraws destroys the
 * cases and therefore has to come last.
 */
import type { Frame } from '../../src/engine/assets/Frame';
import { keepPicture } from '../../src/engine/assets/pictureMemory';
import { boot } from '../../src/engine/boot';
import { Clip } from '../../src/engine/layout/Clip';
import { Particles } from '../../src/engine/particles/Particles';
import { Collage, Piece } from '../../src/engine/picture/Collage';
import { flashWhite } from '../../src/engine/picture/flashWhite';
import { Graphics } from '../../src/engine/picture/Graphics';
import { Painting } from '../../src/engine/picture/Painting';
import { Sprite } from '../../src/engine/picture/Sprite';
import { stage } from '../../src/engine/Stage';
import { Label } from '../../src/engine/text/Label';
import type { Point } from '../../src/engine/tree/geometry';
import { Node } from '../../src/engine/tree/Node';

/** A colour that should show so many pixels right of the node's place and above it. */
type Spot = [x: number, y: number, colour: string];

/**
 * The spots hold for the state after later, not for the first frame. Where later is missing, the
 * second frame draws the unchanged node again.
 */
interface Case {
  name: string;
  make(node: Node, sprite: Sprite): void;
  /** A change after the first frame was drawn. */
  later?(node: Node, sprite: Sprite): void;
  spots: Spot[];
}

const NIGHT = '1b1730';
const RED = 'ff0000';
const GREEN = '00ff00';
const BLUE = '0000ff';
const WHITE = 'ffffff';

/** A picture of 40 × 40: red and green above, blue and white below. Its page has two pixels for each of ours. */
function fourColours(): Frame {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 100;
  const paper = canvas.getContext('2d') as CanvasRenderingContext2D;
  for (const [i, colour] of [RED, GREEN, BLUE, WHITE].entries()) {
    paper.fillStyle = `#${colour}`;
    // The four squares of 40 pixels start 10 pixels from the edge: i = 3 gives x = 50 and y = 50.
    // The rest of the canvas stays clear.
    paper.fillRect(10 + (i % 2) * 40, 10 + (i >> 1) * 40, 40, 40);
  }
  // In units of ours: 5 to 45 at density 2 is pixels 10 to 90, just the coloured part.
  const rect = { x: 5, y: 5, width: 40, height: 40 };
  const page = { image: canvas, density: 2 };
  return { name: 'four', page, rect, width: 40, height: 40, trimX: 0, trimY: 0, border: [10, 10, 10, 10] };
}

const frame = fourColours();

function plainFrame(colour: string): Frame {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 40;
  const paper = canvas.getContext('2d') as CanvasRenderingContext2D;
  paper.fillStyle = `#${colour}`;
  paper.fillRect(0, 0, 40, 40);
  return { ...frame, page: { image: canvas, density: 1 }, rect: { x: 0, y: 0, width: 40, height: 40 } };
}

/** A spot on a node that is turned by 30 degrees. */
function turned(x: number, y: number, colour: string): Spot {
  // A turn to the left with y upward: (34, 0) becomes (29, 17) after rounding.
  const [cos, sin] = [Math.cos(Math.PI / 6), Math.sin(Math.PI / 6)];
  return [Math.round(x * cos - y * sin), Math.round(x * sin + y * cos), colour];
}

function child(parent: Node, color = 0xffffff): Node {
  const node = parent.add(new Node());
  const sprite = node.addComponent(Sprite);
  // With its own size the node shows the 40 × 40 picture at 20 × 20, so a quarter is 10 wide.
  sprite.sizeMode = 'own';
  sprite.frame = frame;
  node.setSize(20, 20);
  node.color = color;
  return node;
}

/** One particle of 20 × 20 that has flown 25 up and turned left. It has a second to live. */
function particle(parent: Node, additive: boolean): Particles {
  const effect = parent.add(new Node()).addComponent(Particles);
  effect.frameOf = () => frame;
  effect.data = {
    pictures: [],
    additive,
    max: 1,
    rate: 1,
    duration: 1,
    life: 2,
    emitter: { kind: 'gravity', speed: 25 },
    direction: 90,
    startSize: 20,
    startSpin: 90,
    startColor: [0, 255, 255, 255],
  };
  // One step of a second: rate 1 makes the particle, which has used up half of its life of 2.
  effect.lateUpdate(1);
  return effect;
}

const spriteOf = (node: Node): Sprite => node.get(Sprite) as Sprite;

const group = (parent: Node): Node => parent.add(new Node());

/** A clip of 34 × 34. */
function clipped(parent: Node, x: number, y: number): Node {
  const node = group(parent);
  node.setPosition(x, y);
  node.setSize(34, 34);
  node.addComponent(Clip);
  return node;
}

function flood(parent: Node, color: number): void {
  group(parent).addComponent(Graphics).rect(-40, -40, 80, 80, { color });
}

/** A black cover over the picture, with a hole of a quarter of its size in a corner. */
function cover(painting: Painting, pixels: number, corner: 0 | 1): void {
  painting.node.setSize(40, 40);
  const cut = (paper: CanvasRenderingContext2D): void => {
    paper.globalCompositeOperation = 'destination-out';
    paper.fillRect((corner * pixels) / 2, (corner * pixels) / 2, pixels / 2, pixels / 2);
  };
  // blacken is handed over as the ground, and cut makes the hole in it. Its 20 × 20 is enough for
  // the 8 and the 20 pixels that the cases use.
  painting.paint(pixels, pixels, cut, blacken);
}

const blacken = (paper: CanvasRenderingContext2D): void => paper.fillRect(0, 0, 20, 20);

/** A black quarter in a corner. */
function blot(painting: Painting, corner: 0 | 1): void {
  painting.node.setSize(40, 40);
  painting.paint(8, 8, (paper) => paper.fillRect(corner * 4, corner * 4, 4, 4));
}

const paintingOf = (node: Node): Painting => node.children[0]?.get(Painting) as Painting;

const whole: Spot[] = [
  [-15, 15, RED],
  [15, 15, GREEN],
  [-15, -15, BLUE],
  [15, -15, WHITE],
];

/** Its page comes once it has been asked for. */
function lateFrame(): Frame {
  // The image stays null until need has been called twice, so the first request alone brings
  // nothing.
  let asked = 0;
  const page = {
    density: 2,
    get image(): unknown {
      return asked > 1 ? frame.page.image : null;
    },
    need: (): void => void asked++,
  };
  // The page goes in as it is. Spreading it would read the getter once and keep null for good.
  return { ...frame, page };
}

/** In place of the node's own picture: two pieces on one carrier, the second still without a picture. */
function collage(node: Node, picture = frame): Collage {
  spriteOf(node).frame = null;
  const made = node.add(new Node()).addComponent(Collage);
  const carrier = { x: 0, y: 0, cos: 1, sin: 0, scaleX: 1, scaleY: 1 };
  // Both pieces share one carrier object, so a change to it moves the two together.
  made.pieces = [Object.assign(new Piece('back', carrier), { frame: picture }), new Piece('front', carrier)];
  return made;
}

const collageOf = (node: Node): Collage => node.children[0]?.get(Collage) as Collage;
const pieceOf = (node: Node, i: number): Piece => collageOf(node).pieces[i] as Piece;

function collageCase(name: string, change: (node: Node) => void, spots: Spot[]): Case {
  // The collage sits two levels down: change gets the child, and collageOf finds the collage in
  // that child's first child. Both sprites above it lose their picture, so only the pieces draw.
  const make = (node: Node): void => {
    spriteOf(node).frame = null;
    collage(child(node));
  };
  return { name: `collage: ${name}`, make, later: (node) => change(node.children[0] as Node), spots };
}

const cases: Case[] = [
  { name: 'collage on a page that comes later', make: (node) => collage(node, lateFrame()), spots: whole },
  collageCase(
    'a carrier moves, turns and is mirrored',
    (node) => {
      // The red point (-10, 15) is halved and mirrored to (5, 15), turned left to (-15, 5) and
      // moved to (-5, 25), the first spot.
      Object.assign(pieceOf(node, 0).carrier, { x: 10, y: 20, cos: 0, sin: 1, scaleX: -0.5 });
    },
    [
      [-5, 25, RED],
      [-5, 15, GREEN],
      [25, 25, BLUE],
      [25, 15, WHITE],
      [0, 0, NIGHT],
    ],
  ),
  collageCase(
    'it turns with its node',
    (node) => {
      Object.assign(pieceOf(node, 0).carrier, { x: 20 });
      node.angle = 90;
    },
    [
      [-15, 5, RED],
      [-15, 35, GREEN],
      [15, 5, BLUE],
      [15, -10, NIGHT],
    ],
  ),
  collageCase(
    'a tinted piece comes, beside its carrier',
    (node) => {
      Object.assign(pieceOf(node, 1), { frame, x: -20, y: 20, color: 0xff0000 });
      // The cases that give or take a frame call this; those that change a carrier or an opacity
      // do without.
      collageOf(node).changed();
    },
    [
      [-35, 35, RED],
      [-15, 35, '000000'],
      [-15, 15, RED],
      [15, 15, GREEN],
    ],
  ),
  collageCase(
    'a piece goes',
    (node) => {
      pieceOf(node, 0).frame = null;
      collageOf(node).changed();
    },
    [[15, 15, NIGHT]],
  ),
  collageCase(
    'a piece fades',
    (node) => {
      pieceOf(node, 0).opacity = 0;
    },
    [[15, 15, NIGHT]],
  ),
  collageCase('it fades with its node', (node) => (node.opacity = 0), [[15, 15, NIGHT]]),
  collageCase('a hit', (node) => flashWhite(node, 1000), [[15, 15, 'ccffcc']]),
  { name: 'on a page that comes later', make: (_, sprite) => (sprite.frame = lateFrame()), spots: whole },
  { name: 'plain', make: () => {}, spots: whole },
  {
    name: 'effectScale on top of a scale',
    // Both scales multiply: half the width is 20 × 0.8 × 0.6 = 9.6, so 6 is inside and 11 outside.
    // With 0.6 alone it would be 12.
    make: (node) => (node.scale = 0.8),
    later: (node) => (node.effectScale = 0.6),
    spots: [
      [6, 6, GREEN],
      [11, 11, NIGHT],
    ],
  },
  {
    name: 'turned, with a scaled child',
    make: (node) => {
      node.angle = 90;
      child(node).scale = 0.5;
    },
    spots: [
      [-15, 15, GREEN],
      [15, 15, WHITE],
      [-15, -15, RED],
      [3, 3, WHITE],
    ],
  },
  {
    name: 'with empty edges cut off',
    make: (_, sprite) => {
      // The ink begins 20 from the left and at the top of a 60 × 60 picture, so about the centre
      // it spans x -10 to 30 and y -10 to 30.
      sprite.frame = { ...frame, width: 60, height: 60, trimX: 20, trimY: 0 };
    },
    spots: [
      [-15, 15, NIGHT],
      [-5, 25, RED],
      [25, -5, WHITE],
      [25, -15, NIGHT],
    ],
  },
  {
    name: 'sliced: edges keep their size',
    make: (node, sprite) => {
      sprite.mode = 'sliced';
      sprite.sizeMode = 'own';
      // The side borders stay 10 wide and the middle 20 stretches to 40. Red and green still meet
      // at x = 0.
      node.setSize(60, 20);
    },
    spots: [
      [-28, 8, RED],
      [-3, 8, RED],
      [3, 8, GREEN],
      [28, -8, WHITE],
      [-3, 15, NIGHT],
    ],
  },
  {
    name: 'sliced: as high as its picture',
    make: (node, sprite) => {
      // The left border of 25 holds the 20 red columns and 5 green ones, unstretched: from -35 red
      // ends at -15, and green shows at -12. A picture stretched as a whole would be red there.
      Object.assign(sprite, { mode: 'sliced', sizeMode: 'own', frame: { ...frame, border: [25, 10, 5, 10] } });
      node.setSize(70, 40);
    },
    spots: [
      [-18, 18, RED],
      [-12, 3, GREEN],
      [33, -18, WHITE],
      [0, 22, NIGHT],
    ],
  },
  {
    name: 'sliced: no seam where a border ends within a pixel',
    make: (node, sprite) => {
      Object.assign(sprite, { mode: 'sliced', sizeMode: 'own' });
      // Half of 61 is 30.5, so the borders end at 20.5 on either side, in the middle of a pixel.
      node.setSize(61, 61);
    },
    spots: [
      [-21, 10, RED],
      [10, 21, GREEN],
      [20, -20, WHITE],
    ],
  },
  {
    name: 'sliced and turned: no seam between the parts',
    make: (node, sprite) => {
      // One plain colour, so another colour on a line where parts meet can only be a gap. Those
      // lines lie at 30 - 10 = 20 from the centre.
      Object.assign(sprite, { mode: 'sliced', sizeMode: 'own', frame: plainFrame(RED) });
      node.setSize(60, 60);
      node.angle = 30;
    },
    // Along the four lines where its borders end, and outside.
    spots: [
      ...[-20, -12, -5, 3, 9, 14, 20].flatMap((along): Spot[] =>
        [-20, 20].flatMap((line): Spot[] => [turned(along, line, RED), turned(line, along, RED)]),
      ),
      turned(34, 0, NIGHT),
      turned(0, -34, NIGHT),
    ],
  },
  {
    name: 'sliced: borders that meet leave no hole',
    make: (node, sprite) => {
      // Borders of 10 and 30 use up the 40 columns, so the middle has no width in the picture but
      // still has to fill x from -25 to 5.
      Object.assign(sprite, { mode: 'sliced', sizeMode: 'own', frame: { ...frame, border: [10, 10, 30, 30] } });
      node.setSize(70, 70);
    },
    spots: [[-10, 10, RED]],
  },
  {
    name: 'filled from the left',
    make: (_, sprite) => Object.assign(sprite, { mode: 'filled', fillRange: 0.75 }),
    spots: [
      [-15, 15, RED],
      [5, 15, GREEN],
      [15, 15, NIGHT],
    ],
  },
  {
    name: 'filled from above',
    make: (_, sprite) =>
      Object.assign(sprite, { mode: 'filled', fillAxis: 'vertical', fillStart: 1, fillRange: -0.25 }),
    spots: [
      [-15, 15, RED],
      [15, 5, NIGHT],
      [-15, -15, NIGHT],
    ],
  },
  {
    name: 'filled clockwise from the top, without cutting its child',
    make: (node, sprite) => {
      // A quarter turn from the right is the top, and the negative range goes clockwise, which
      // leaves the upper right quarter.
      Object.assign(sprite, { mode: 'filled', fillAxis: 'radial', fillStart: 0.25, fillRange: -0.25 });
      // It lies in the part that the fill leaves out, and must show there whole.
      child(node).x = -12;
    },
    spots: [
      [15, 15, GREEN],
      [15, -15, NIGHT],
      [-15, 15, NIGHT],
      [-15, -4, BLUE],
    ],
  },
  {
    name: 'filled all the way round',
    make: (_, sprite) => Object.assign(sprite, { mode: 'filled', fillAxis: 'radial', fillStart: 0.1 }),
    spots: [...whole, [22, 0, NIGHT]],
  },
  {
    name: 'a cooldown that runs down: stretched, tinted, and no larger than its ink',
    make: (node, sprite) => {
      // The ink fills 40 of the 50 units, from -15 to 25 across. At a width of 75 that is -22.5 to
      // 37.5, so -20 shows red and -26 nothing.
      sprite.frame = { ...frame, width: 50, height: 50, trimX: 10, trimY: 0 };
      Object.assign(sprite, { mode: 'filled', fillAxis: 'radial', fillStart: 0.25 });
      node.setSize(75, 50);
      node.color = 0xffff00;
    },
    later: (_, sprite) => (sprite.fillRange = 0.75),
    spots: [
      [-20, 22, RED],
      [-26, 22, NIGHT],
      [4, -5, '000000'],
      [34, -12, 'ffff00'],
      [34, -18, NIGHT],
      [20, 15, NIGHT],
    ],
  },
  {
    name: 'a cooldown that has run out',
    make: (_, sprite) => Object.assign(sprite, { mode: 'filled', fillAxis: 'radial' }),
    later: (_, sprite) => (sprite.fillRange = 0),
    spots: whole.map(([x, y]) => [x, y, NIGHT]),
  },
  {
    name: 'hit: white in its own shape',
    make: (node, sprite) => {
      // This rect starts at the clear edge of the page, so 5 units at the left and top are empty.
      // The flash must not fill them: -18 stays dark.
      sprite.frame = { ...frame, rect: { x: 0, y: 0, width: 40, height: 40 } };
      child(node).setPosition(25, 0);
    },
    later: (node) => flashWhite(node),
    spots: [
      [-10, 10, 'ffcccc'],
      [-18, 10, NIGHT],
      [30, 5, 'ccffcc'],
    ],
  },
  {
    name: 'a glow adds its light, and its child does not',
    make: (node) => child(child(node)).setPosition(15, 0),
    later: (node) => {
      const glow = node.children[0] as Node;
      spriteOf(glow).additive = true;
      // The glow's green on the node's red gives yellow at -8. The child comes to x = 5 and covers
      // the node's green at 2 with plain red, not yellow.
      glow.x = -10;
    },
    spots: [
      [-8, 5, 'ffff00'],
      [2, 5, RED],
    ],
  },
  {
    name: 'what follows a glow and a shape does not add its light',
    make: (node) => {
      spriteOf(child(node)).additive = true;
      node.add(new Node()).addComponent(Graphics).rect(0, 0, 30, 30, { color: 0x0000ff });
      // If adding light were still on, red over the blue shape would show as ff00ff.
      child(node).setPosition(15, 15);
    },
    spots: [[10, 20, RED]],
  },
  {
    name: 'a painting, painted over',
    make: (node) => blot(node.add(new Node()).addComponent(Painting), 0),
    later: (node) => blot(paintingOf(node), 1),
    spots: [
      [-15, 15, RED],
      [15, -15, '000000'],
    ],
  },
  {
    name: 'a painting, painted over on the same ground',
    make: (node) => cover(node.add(new Node()).addComponent(Painting), 8, 0),
    // The hole moves to the lower right; the old one at the upper left has to be closed again by
    // the ground.
    later: (node) => cover(paintingOf(node), 8, 1),
    spots: [
      [-15, 15, '000000'],
      [15, -15, WHITE],
    ],
  },
  {
    name: 'a painting, painted over in another size',
    make: (node) => cover(node.add(new Node()).addComponent(Painting), 8, 1),
    later: (node) => cover(paintingOf(node), 20, 0),
    spots: [
      [-15, 15, RED],
      [15, -15, '000000'],
    ],
  },
  {
    name: 'a painting that has ended',
    make: (node) => cover(node.add(new Node()).addComponent(Painting), 8, 0),
    later: (node) => paintingOf(node).destroy(),
    spots: whole,
  },
  {
    name: 'layers in each other: moved, sorted, hidden and faded',
    make: (node) => {
      const field = group(node);
      child(group(field), 0xff0000);
      child(group(field), 0x0000ff);
      child(group(field), 0).setPosition(-25, 0);
      child(group(field), 0).setPosition(0, -25);
    },
    later: (node) => {
      const field = node.children[0] as Node;
      const [red, , hidden, faded] = field.children as [Node, Node, Node, Node];
      field.setPosition(10, 10);
      // It came before blue, so only its z brings it on top. Where hidden and faded lie, the
      // node's own picture has to show.
      red.z = 1;
      hidden.active = false;
      faded.opacity = 0;
    },
    spots: [
      [15, 5, RED],
      [-15, 15, RED],
      [15, -15, WHITE],
    ],
  },
  {
    name: 'a node that gets a clip, and a child from outside',
    make: (node) => {
      node.add(new Node()).setSize(20, 20);
      child(node, 0x0000ff).setPosition(5, 15);
    },
    later: (node) => {
      const [box, blue] = node.children as [Node, Node];
      box.addComponent(Clip);
      // blue leaves node for box and keeps its place of (5, 15), now cut at 10: it shows at 8 and
      // not at 13.
      box.add(blue);
    },
    spots: [
      [8, 8, BLUE],
      [13, 8, GREEN],
    ],
  },
  {
    name: 'more pages than sixteen texture units hold',
    make: (node) => {
      for (let i = 0; i < 32; i++) {
        const dot = child(node);
        // Each call makes a canvas of its own, so this case alone brings 32 pages into one frame.
        spriteOf(dot).frame = fourColours();
        dot.setPosition((i % 6) * 12 - 30, Math.floor(i / 6) * 12 - 30);
        dot.setSize(12, 12);
      }
    },
    spots: Array.from({ length: 32 }, (_, i) => [(i % 6) * 12 - 33, Math.floor(i / 6) * 12 - 27, RED]),
  },
  {
    name: 'grey',
    make: (_, sprite) => {
      sprite.grey = true;
    },
    spots: [
      [-15, 15, '4c4c4c'],
      [15, -15, WHITE],
    ],
  },
  {
    name: 'tinted, which its child is not',
    make: (node) => {
      node.color = 0xff00ff;
      child(node);
    },
    spots: [
      [15, 15, '000000'],
      [15, -15, 'ff00ff'],
      [5, 5, GREEN],
    ],
  },
  {
    name: 'tinted with a colour that has more than three bytes',
    make: (node) => {
      node.color = 0x12ff00ff;
      group(node).addComponent(Graphics).rect(0, 0, 10, 10, { color: 0x12ff0000 });
    },
    spots: [
      [15, 15, '000000'],
      [15, -15, 'ff00ff'],
      [5, 5, RED],
    ],
  },
  {
    name: 'clear, and so is its child',
    make: (node) => {
      node.opacity = 0;
      child(node);
    },
    spots: [
      [15, 15, NIGHT],
      [5, 5, NIGHT],
    ],
  },
  {
    name: 'a clip that cuts shapes',
    make: (node) => {
      node.addComponent(Clip);
      node.add(new Node()).addComponent(Graphics).rect(0, 0, 30, 30, { color: 0xff00ff });
    },
    spots: [
      [5, 15, 'ff00ff'],
      [25, 15, NIGHT],
      [-15, 15, RED],
    ],
  },
  {
    name: 'a clip in a clip, and what follows each',
    make: (node, sprite) => {
      sprite.frame = null;
      const outer = clipped(node, 0, 0);
      // The inner clip reaches from -2 to 32, the outer one to 17, so red shows at 10 and not at
      // 20.
      flood(clipped(outer, 15, 15), 0xff0000);
      child(outer).setPosition(-15, -15);
      // This clip begins at 19, beyond the outer one, so nothing of the flood may show.
      flood(clipped(outer, 36, -36), 0x0000ff);
      child(node).setPosition(-25, 25);
    },
    spots: [
      [10, 10, RED],
      [20, 10, NIGHT],
      [-5, 5, NIGHT],
      [-10, -10, GREEN],
      [-20, -10, NIGHT],
      [15, -15, NIGHT],
      [-30, 30, RED],
    ],
  },
  {
    name: 'shapes: round, hollow and crossing themselves',
    make: (node, sprite) => {
      sprite.frame = null;
      // Both diagonals and the right side, with the left open: the lines cross at (-20, -20), and
      // (-34, -20) stays empty.
      const cross = [-35, -5, -5, -35, -5, -5, -35, -35];
      group(node)
        .addComponent(Graphics)
        .rect(5, 5, 30, 30, { color: 0xff0000 }, 15)
        .rect(-32, 8, 24, 24, { color: 0x00ff00, lineWidth: 6 }, 12)
        .rect(5, -35, 30, 30, { color: 0x0000ff }, 14)
        .line(
          [0, 2, 4, 6].map((i) => ({ x: cross[i], y: cross[i + 1] }) as Point),
          { color: 0xffffff, lineWidth: 8 },
        );
    },
    spots: [
      [25, 22, RED],
      [33, 33, NIGHT],
      [-20, 20, NIGHT],
      [-20, 32, GREEN],
      [22, -17, BLUE],
      [6, -7, NIGHT],
      [-20, -19, WHITE],
      [-34, -20, NIGHT],
    ],
  },
  {
    name: 'more pictures in a clip than are drawn in one go',
    make: (node) => {
      const box = clipped(node, 15, 15);
      for (let i = 0; i < 9000; i++) child(box).setSize(1, 1);
      // It comes after the 9000 and still has to be cut, at 15 + 17 = 32.
      flood(box, 0x0000ff);
    },
    spots: [
      [25, 25, BLUE],
      [35, 25, NIGHT],
      [-15, 15, RED],
    ],
  },
  {
    name: 'children by z, then in their order, also when that changes',
    make: (node) => {
      child(node, 0x0000ff).z = 1;
      child(node, 0xff0000);
    },
    later: (node) => {
      (node.children[0] as Node).z = 0;
    },
    spots: [[5, -5, RED]],
  },
  {
    name: 'a picture that comes late, on a node that has a child already',
    make: (node, sprite) => {
      sprite.destroy();
      child(node, 0xff0000);
    },
    later: (node) => {
      // The picture belongs under the child although it came later: (5, -5) is red and not white.
      node.addComponent(Sprite).frame = frame;
    },
    spots: [
      [15, 15, GREEN],
      [5, -5, RED],
    ],
  },
  {
    name: 'hidden, shown again, taken out and put back',
    make: (node) => {
      child(node, 0xff0000);
    },
    later: (node) => {
      const red = node.children[0] as Node;
      red.active = false;
      red.remove();
      node.active = false;
      // It wakes up while it has no parent, and its old parent is itself hidden when it comes
      // back.
      red.active = true;
      node.add(red);
      node.active = true;
    },
    spots: [
      [15, 15, GREEN],
      [5, -5, RED],
    ],
  },
  {
    name: 'changed while it was out of the tree',
    make: (node) => {
      child(node, 0x0000ff).name = 'blue';
      child(node, 0xff0000).name = 'red';
      child(node).name = 'white';
    },
    later: (node, sprite) => {
      node.remove();
      node.child('white')?.destroy();
      (node.child('blue') as Node).z = 1;
      sprite.grey = true;
      stage.root.add(node);
    },
    spots: [
      [15, 15, '969696'],
      [5, -5, BLUE],
    ],
  },
  {
    name: 'a particle, turned and tinted',
    make: (node) => particle(node, false),
    spots: [
      [-5, 30, GREEN],
      [5, 30, '00ffff'],
      [5, 18, BLUE],
    ],
  },
  { name: 'a particle that adds its light', make: (node) => particle(node, true), spots: [[5, 18, '00ffff']] },
  {
    name: 'a particle that has ended',
    make: (node) => particle(node, false),
    later: (node) => node.children[0]?.get(Particles)?.lateUpdate(2),
    spots: [[5, 30, NIGHT]],
  },
  {
    name: 'a text that turns grey',
    make: (node) => {
      const text = node.add(new Node());
      text.color = 0x00ff00;
      // The outline of 30 covers the middle with green, so the spot doesn't depend on the shape of
      // the letter. Grey turns it into 0.587 × 255 = 150, or 96 in hex.
      Object.assign(text.addComponent(Label), { text: 'x', size: 20, outline: { color: 0x00ff00, width: 30 } });
    },
    later: (node) => Object.assign(node.children[0]?.get(Label) ?? {}, { grey: true }),
    spots: [[0, 0, '969696']],
  },
  {
    name: 'gone',
    make: (node) => {
      child(node);
    },
    later: (node) => node.destroy(),
    spots: [
      [15, 15, NIGHT],
      [5, -5, NIGHT],
    ],
  },
];

const clock = await boot();
// From here on, a frame is drawn when clock.draw is called.
clock.stop();

/** Most cases show this page, which lies where the game's own pages do. */
let reading: Promise<ImageBitmap>;
const readPage = (): Promise<ImageBitmap> => {
  reading = createImageBitmap(fourColours().page.image as HTMLCanvasElement);
  return reading;
};
// Changes the shared page object itself, so frames copied from frame by spreading get the kept
// picture too. It has to happen before the cases are made.
Object.assign(frame.page, { image: await keepPicture(readPage, frame.page.density) });

const made = cases.map(({ make }, i) => {
  const node = stage.root.add(new Node());
  // Seven in a row, 90 apart: case 8 stands at x = 150 and 150 below the top.
  node.setPosition(60 + (i % 7) * 90, stage.height - 60 - Math.floor(i / 7) * 90);
  const sprite = node.addComponent(Sprite);
  sprite.frame = frame;
  make(node, sprite);
  return { node, sprite };
});
// Without this frame, later would change nodes that the engine has not drawn yet.
clock.draw();
for (const [i, { later }] of cases.entries()) {
  const { node, sprite } = made[i] as (typeof made)[number];
  later?.(node, sprite);
}
clock.draw();

/** What should show, in pixels of the page from its upper left corner. */
export const spots = cases.flatMap(({ name, spots }, i) =>
  spots.map(([x, y, colour]) => ({
    name,
    colour,
    x: 60 + (i % 7) * 90 + x,
    y: 60 + Math.floor(i / 7) * 90 - y,
  })),
);

/**
 * getContext gives the context that the canvas has already, not a new one. The canvases made for
 * the pictures above aren't in the document.
 */
const webgl = (): WebGL2RenderingContext =>
  document.querySelector('canvas')?.getContext('webgl2') as WebGL2RenderingContext;

/** Takes the graphics card away and gives it back, as a phone does while the game is in the background. */
export async function loseContext(): Promise<void> {
  const gl = webgl();
  const card = gl.getExtension('WEBGL_lose_context') as WEBGL_lose_context;
  const after = (type: string) => new Promise((go) => gl.canvas.addEventListener(type, () => setTimeout(go)));
  card.loseContext();
  // The event comes in a later task, so listening after the call is early enough, and the context
  // can be restored only once it is lost.
  await after('webglcontextlost');
  card.restoreContext();
  await after('webglcontextrestored');
  // If the picture was read again, this is that new reading.
  await reading;
  for (let frames = 0; frames < 3; frames++) await new Promise(requestAnimationFrame);
  clock.draw();
}

/** The draw calls of a frame that shows nothing but nine buttons, each with a running cooldown. */
export function cooldownDraws(): number {
  // Clears the grid, so the spots no longer hold after this call.
  for (const { node } of made) node.destroy();
  const cooldowns = Array.from({ length: 9 }, (_, i) => {
    const button = child(stage.root);
    button.setPosition(100, 100 + i * 30);
    return Object.assign(spriteOf(child(button, 0x808080)), { mode: 'filled', fillAxis: 'radial' });
  });
  // A first frame with full circles: only the next one, with ranges from 0.1 to 0.9, is counted.
  clock.draw();
  for (const [i, cooldown] of cooldowns.entries()) cooldown.fillRange = (i + 1) / 10;
  const gl = webgl();
  const drawElements = gl.drawElements.bind(gl);
  let draws = 0;
  gl.drawElements = (...what) => {
    draws++;
    drawElements(...what);
  };
  clock.draw();
  return draws;
}
