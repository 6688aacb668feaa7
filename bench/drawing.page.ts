/*
 * Builds two test scenes twice over, once from the engine's nodes and once from plain Pixi
 * objects, and exports a pair of functions for each scene. Calling such a function moves its
 * objects one frame on and then renders them. Both halves of a pair show the same canvas image and
 * take their places from the same formulas, so their motion matches. All setup is awaited at the
 * top level, so an import of this module settles only when both scenes can draw.
 */
import 'pixi.js/unsafe-eval';
import { CanvasSource, Container, Sprite as PixiSprite, Rectangle, Text, Texture, WebGLRenderer } from 'pixi.js';
import type { Frame } from '../src/engine/assets/Frame';
import { Drawing } from '../src/engine/draw/Drawing';
import { GlSurface } from '../src/engine/draw/GlSurface';
import { Sprite } from '../src/engine/picture/Sprite';
import { Label } from '../src/engine/text/Label';
import { Node } from '../src/engine/tree/Node';
import { Root } from '../src/engine/tree/Root';

/** The engine's nodes against the same things in bare Pixi. The picture is tiny: only the script's time counts. */

const SIDE = 64;

/** Draws a frame. */
type Side = () => void;
/** Puts everything where it is after so many frames. */
type Move = (time: number) => void;

const canvas = document.createElement('canvas');
canvas.width = canvas.height = 32;
canvas.getContext('2d')?.fillRect(0, 0, 32, 32);

const rect = { x: 0, y: 0, width: 32, height: 32 };
const page = { image: canvas, density: 1 };
const frame: Frame = { name: 'box', page, rect, width: 32, height: 32, trimX: 0, trimY: 0 };
const texture = new Texture({ source: new CanvasSource({ resource: canvas }), frame: new Rectangle(0, 0, 32, 32) });

async function makeRenderer(): Promise<WebGLRenderer> {
  const renderer = new WebGLRenderer();
  await renderer.init({ width: SIDE, height: SIDE, antialias: true, skipExtensionImports: true });
  return renderer;
}

async function engine(build: (root: Root) => Move): Promise<Side> {
  const root = new Root();
  const surface = await GlSurface.create(0);
  surface.resize(SIDE, SIDE, 1);
  const drawing = new Drawing(surface, root);
  const move = build(root);
  // Each side counts its own frames from 0, so waiting while the other runs skips nothing and both
  // pass through the same places.
  let time = 0;
  return () => {
    move(time++);
    drawing.render();
  };
}

async function bare(build: (stage: Container) => Move): Promise<Side> {
  const renderer = await makeRenderer();
  const stage = new Container();
  const move = build(stage);
  let time = 0;
  return () => {
    move(time++);
    renderer.render(stage);
  };
}

function picture(parent: Node): Node {
  const node = parent.add(new Node());
  node.addComponent(Sprite).frame = frame;
  return node;
}

const barePicture = (parent: Container): PixiSprite => parent.addChild(new PixiSprite({ texture, anchor: 0.5 }));

const SPRITES = 2000;
const ACTORS = 500;

/**
 * Places wrap at 720 by 1280: item 100 at time 30 gets x = 730 % 720 = 10 and y = 1330 % 1280 =
 * 50.
 */
const x = (i: number, time: number): number => (i * 7 + time) % 720;
const y = (i: number, time: number): number => (i * 13 + time) % 1280;

/** Sprites that move, turn and fade in every frame. */
async function scene(): Promise<{ ours: Side; theirs: Side }> {
  const ours = await engine((root) => {
    // The nodes are made once, here; the returned function only changes them, so a frame's time
    // holds no construction.
    const nodes = Array.from({ length: SPRITES }, () => picture(root));
    return (time) => {
      for (const [i, node] of nodes.entries()) {
        node.x = x(i, time);
        node.y = y(i, time);
        node.angle = time + i;
        // Opacity runs from 0 to 254 where Pixi's alpha runs from 0 to 1, hence the division on
        // the other side: a sum of 300 gives 45 here and 45 / 255, about 0.18, there.
        node.opacity = (time + i) % 255;
      }
    };
  });
  const theirs = await bare((stage) => {
    const sprites = Array.from({ length: SPRITES }, () => barePicture(stage));
    return (time) => {
      for (const [i, sprite] of sprites.entries()) {
        sprite.x = x(i, time);
        sprite.y = y(i, time);
        sprite.angle = time + i;
        sprite.alpha = ((time + i) % 255) / 255;
      }
    };
  });
  return { ours, theirs };
}

/** Moving figures: a picture with a child and a name. */
async function actors(): Promise<{ ours: Side; theirs: Side }> {
  const ours = await engine((root) => {
    const figures = Array.from({ length: ACTORS }, (_, i) => {
      const figure = picture(root);
      picture(figure);
      const plate = figure.add(new Node());
      plate.y = 40;
      plate.addComponent(Label).text = `name ${i}`;
      return figure;
    });
    return (time) => {
      // Only the parent moves; its child and name follow through the tree, and the text stays as
      // it was set.
      for (const [i, figure] of figures.entries()) figure.setPosition(x(i, time), y(i, time));
    };
  });
  const theirs = await bare((stage) => {
    const figures = Array.from({ length: ACTORS }, (_, i) => {
      // A Pixi sprite is meant to be a leaf, so a container stands in for the figure and holds
      // both pictures and the name side by side.
      const figure = stage.addChild(new Container());
      barePicture(figure);
      barePicture(figure);
      figure.addChild(new Text({ text: `name ${i}`, anchor: 0.5, y: -40, style: { fontSize: 30 } }));
      return figure;
    });
    return (time) => {
      for (const [i, figure] of figures.entries()) figure.position.set(x(i, time), y(i, time));
    };
  });
  return { ours, theirs };
}

export const sides = { scene: await scene(), actors: await actors() };
