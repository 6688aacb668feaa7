import 'pixi.js/unsafe-eval';
import { CanvasSource, Container, Sprite as PixiSprite, Rectangle, Texture, WebGLRenderer } from 'pixi.js';
import type { Frame } from '../src/engine/assets/Frame';
import { Drawing } from '../src/engine/draw/Drawing';
import { Sprite } from '../src/engine/picture/Sprite';
import { Node } from '../src/engine/tree/Node';
import { Root } from '../src/engine/tree/Root';

const canvas = document.createElement('canvas');
canvas.width = canvas.height = 64;
const paper = canvas.getContext('2d') as CanvasRenderingContext2D;
paper.fillRect(0, 0, 64, 64);

const rect = { x: 0, y: 0, width: 32, height: 32 };
const frame: Frame = {
  name: 'f',
  page: { image: canvas, density: 1 },
  rect,
  width: 32,
  height: 32,
  trimX: 0,
  trimY: 0,
};
const texture = new Texture({ source: new CanvasSource({ resource: canvas }), frame: new Rectangle(0, 0, 32, 32) });

type Side = (t: number) => void;

async function renderer(): Promise<WebGLRenderer> {
  const r = new WebGLRenderer();
  await r.init({ width: 64, height: 64, skipExtensionImports: true });
  return r;
}

async function engine(build: (root: Root) => Side): Promise<Side> {
  const root = new Root();
  const drawing = new Drawing(await renderer(), root);
  const move = build(root);
  return (t) => {
    move(t);
    drawing.render();
  };
}

async function bare(build: (stage: Container) => Side): Promise<Side> {
  const r = await renderer();
  const stage = new Container();
  const move = build(stage);
  return (t) => {
    move(t);
    r.render(stage);
  };
}

const sceneEngine = (root: Root): Side => {
  const nodes = Array.from({ length: 2000 }, () => {
    const node = root.add(new Node());
    node.addComponent(Sprite).frame = frame;
    return node;
  });
  return (t) => {
    for (let i = 0; i < nodes.length; i++) {
      const n = nodes[i] as Node;
      n.x = (i * 7 + t) % 720;
      n.y = (i * 13 + t) % 1280;
      n.angle = t + i;
      n.opacity = (t + i) % 255;
    }
  };
};

const sceneBare = (stage: Container): Side => {
  const sprites = Array.from({ length: 2000 }, () => stage.addChild(new PixiSprite({ texture, anchor: 0.5 })));
  return (t) => {
    for (let i = 0; i < sprites.length; i++) {
      const s = sprites[i] as PixiSprite;
      s.x = (i * 7 + t) % 720;
      s.y = (i * 13 + t) % 1280;
      s.angle = t + i;
      s.alpha = ((t + i) % 255) / 255;
    }
  };
};

const actorsEngine = (root: Root): Side => {
  const nodes = Array.from({ length: 500 }, () => {
    const node = root.add(new Node());
    node.addComponent(Sprite).frame = frame;
    const child = node.add(new Node());
    child.addComponent(Sprite).frame = frame;
    const plate = node.add(new Node());
    plate.y = 40;
    plate.addComponent(Sprite).frame = frame;
    return node;
  });
  return (t) => {
    for (let i = 0; i < nodes.length; i++) {
      const n = nodes[i] as Node;
      n.x = (i * 7 + t) % 720;
      n.y = (i * 13 + t) % 1280;
    }
  };
};

const actorsBare = (stage: Container): Side => {
  const boxes = Array.from({ length: 500 }, () => {
    const box = stage.addChild(new Container());
    box.addChild(new PixiSprite({ texture, anchor: 0.5 }));
    box.addChild(new PixiSprite({ texture, anchor: 0.5 }));
    const plate = box.addChild(new PixiSprite({ texture, anchor: 0.5 }));
    plate.y = -40;
    return box;
  });
  return (t) => {
    for (let i = 0; i < boxes.length; i++) {
      const b = boxes[i] as Container;
      b.x = (i * 7 + t) % 720;
      b.y = (i * 13 + t) % 1280;
    }
  };
};

const median = (list: number[]): number => [...list].sort((a, b) => a - b)[list.length >> 1] as number;

async function compare(ours: Side, theirs: Side, control: Side): Promise<unknown> {
  const times: number[][] = [[], [], []];
  let t = 0;
  for (let round = 0; round < 24; round++) {
    for (const [i, side] of [ours, theirs, control].entries()) {
      const begun = performance.now();
      for (let k = 0; k < 30; k++) side(t++);
      times[i]?.push((performance.now() - begun) / 30);
      await new Promise((r) => setTimeout(r));
    }
  }
  const [a, b, c] = times.map((list) => median(list.slice(4))) as [number, number, number];
  return { ours: a, theirs: b, control: c / b, ratio: a / b };
}

Object.assign(window, {
  results: (async () => ({
    scene: await compare(await engine(sceneEngine), await bare(sceneBare), await bare(sceneBare)),
    actors: await compare(await engine(actorsEngine), await bare(actorsBare), await bare(actorsBare)),
  }))(),
});
