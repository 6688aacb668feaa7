import { beforeEach, describe, expect, test } from 'vitest';
import { Stage } from '../Stage';
import { Node } from '../tree/Node';
import { ScrollView } from './ScrollView';

let stage: Stage;
let heard: string[];

beforeEach(() => {
  stage = new Stage();
  heard = [];
});

/** A window of 100 × 100 around a place, with a content that grows from its middle. */
function list(width: number, height: number, parent: Node = stage.root, x = 50, y = 50): ScrollView {
  const node = parent.add(new Node());
  node.setPosition(x, y);
  node.setSize(100, 100);
  const view = node.addComponent(ScrollView);
  view.horizontal = width > 100;
  view.content = node.add(new Node('content'));
  view.content.setSize(width, height);
  for (const type of ['scroll-began', 'scrolling', 'scroll-ended', 'scroll-to-bottom']) {
    node.on(type, () => heard.at(-1) !== type && heard.push(type));
  }
  return view;
}

function run(seconds: number, fps = 60): void {
  for (let i = 0; i < Math.round(seconds * fps); i++) stage.step(1 / fps);
}

/** Moves a finger in equal steps, a frame each, and leaves it there. */
function drag(dx: number, dy: number, seconds = 0.2, fps = 60, x = 50, y = 50): () => void {
  const frames = Math.round(seconds * fps);
  stage.touches.start(1, x, y);
  for (let i = 1; i <= frames; i++) {
    stage.touches.move(1, x + (dx * i) / frames, y + (dy * i) / frames);
    run(1 / fps, fps);
  }
  return () => stage.touches.end(1, x + dx, y + dy);
}

/** Where the content's upper left corner lies, from the window's: to the right and down. */
function corner({ node, content }: ScrollView): number[] {
  if (!content) return [];
  const left = content.x - content.anchorX * content.width + node.anchorX * node.width;
  const top = (1 - node.anchorY) * node.height - content.y - (1 - content.anchorY) * content.height;
  return [left, top].map((v) => Math.round(v) + 0);
}

describe('the content', () => {
  test('begins in the upper left corner and stays there while it grows or fits', () => {
    const view = list(100, 50);
    expect(corner(view)).toEqual([0, 0]);
    view.content?.setSize(300, 400);
    expect([corner(view), view.maxOffset]).toEqual([[0, 0], { x: 200, y: 300 }]);
    view.scrollTo(0, 9999);
    view.content?.setSize(300, 250);
    expect([corner(view), view.offset.y]).toEqual([[0, -150], 150]);
    view.content?.setSize(10, 10);
    drag(0, 40);
    expect([corner(view), heard]).toEqual([
      [0, 0],
      ['scrolling', 'scroll-to-bottom'],
    ]);
  });

  test('goes where it is sent, at once or in time', () => {
    const view = list(300, 400);
    view.scrollTo(-100, 9999);
    expect([view.offset, corner(view)]).toEqual([{ x: -100, y: 300 }, [-100, -300]]);
    view.scrollToTop();
    view.scrollTo(-200, 0, 0.5);
    run(0.25);
    expect(view.offset.x).toBeGreaterThan(-200);
    run(0.5);
    expect([view.offset.x, corner(view)]).toEqual([-200, [-200, 0]]);
    view.scrollTo(-9999, 20);
    expect([view.offset, heard]).toEqual([
      { x: -200, y: 20 },
      ['scrolling', 'scroll-to-bottom', 'scrolling', 'scroll-began', 'scrolling', 'scroll-ended', 'scrolling'],
    ]);
  });
});

describe('a finger', () => {
  test('moves the content, throws it, and the next one stops it', () => {
    const view = list(100, 5000);
    const letGo = drag(0, 60);
    const dragged = view.offset.y;
    expect(dragged).toBeGreaterThan(45);
    expect(dragged).toBeLessThanOrEqual(60);
    letGo();
    run(0.1);
    expect(view.offset.y).toBeGreaterThan(dragged + 20);
    stage.touches.start(2, 50, 50);
    const stopped = view.offset.y;
    run(0.5);
    expect(view.offset.y).toBe(stopped);
    expect(heard).toEqual(['scroll-began', 'scrolling', 'scroll-ended']);
  });

  test('that rests before it leaves throws nothing, nor does one without inertia', () => {
    const view = list(100, 5000);
    let letGo = drag(0, 60);
    run(0.5);
    const { y } = view.offset;
    letGo();
    run(1);
    expect(view.offset.y - y).toBeLessThan(1);
    view.inertia = false;
    letGo = drag(0, 60);
    const end = view.offset.y;
    letGo();
    run(1);
    expect(view.offset.y).toBe(end);
  });

  test('throws as far on a slow phone as on a fast one', () => {
    const ends = [20, 30, 60, 120].map((fps) => {
      const view = list(100, 5000);
      drag(0, 100, 0.2, fps)();
      run(3, fps);
      const { y } = view.offset;
      view.node.destroy();
      return y;
    });
    expect(Math.min(...ends)).toBeGreaterThan(250);
    expect(Math.max(...ends) - Math.min(...ends)).toBeLessThan(2);
  });

  test('stretches an edge, which pulls back', () => {
    const view = list(100, 150);
    const letGo = drag(0, 200);
    expect(view.offset.y).toBeGreaterThan(80);
    expect(view.offset.y).toBeLessThan(150);
    letGo();
    run(1.5);
    expect(view.offset.y).toBe(50);
    expect(heard).toEqual(['scroll-began', 'scrolling', 'scroll-to-bottom', 'scrolling', 'scroll-ended']);
  });

  test('presses a button until it scrolls, and scrolls only the list that goes its way', () => {
    const outer = list(100, 1000);
    const inner = list(1000, 100, outer.content as Node, 0, 450);
    const button = inner.content?.add(new Node()) as Node;
    button.setSize(1000, 100);
    const pressed: string[] = [];
    for (const type of ['touchstart', 'touchend', 'touchcancel']) button.on(type, () => pressed.push(type));
    const offsets = (): number[] => [inner.offset.x, outer.offset.y];

    drag(4, 8)();
    expect([pressed.splice(0), offsets()]).toEqual([
      ['touchstart', 'touchend'],
      [0, 0],
    ]);
    for (const hits of [button, null]) {
      // Without the button, the finger begins on the inner list itself.
      if (!hits) button.active = false;
      drag(-40, 5);
      run(0.5);
      stage.touches.move(1, 10, 99);
      stage.touches.end(1, 10, 99);
      run(1);
      const [x = 0, y] = offsets();
      expect([x < -25, y]).toEqual([true, 0]);
      drag(5, 40);
      run(0.5);
      stage.touches.end(1, 55, 90);
      run(1);
      expect([inner.offset.x, outer.offset.y > 25]).toEqual([x, true]);
      inner.scrollTo(0, 0);
      outer.scrollToTop();
    }
    expect(pressed).toEqual(['touchstart', 'touchcancel', 'touchstart', 'touchcancel']);
  });

  test('goes on dragging and throwing a list that uses its items again', () => {
    const view = list(100, 300);
    let rows = 0;
    view.node.on('scrolling', () => {
      if (view.offset.y < view.maxOffset.y) return;
      view.offset = { x: 0, y: view.offset.y - 100 };
      rows++;
    });
    drag(0, 400, 0.3)();
    run(3);
    expect(rows).toBeGreaterThan(6);
    expect(heard).not.toContain('scroll-to-bottom');
  });

  test('loses a list that is closed meanwhile', () => {
    const view = list(100, 150);
    const letGo = drag(0, 200);
    view.node.active = false;
    expect([view.offset.y, heard.at(-1)]).toEqual([50, 'scroll-ended']);
    letGo();
    view.node.active = true;
    drag(0, -40);
    expect(view.offset.y).toBeLessThan(30);
  });
});

test('a bar shows the part in view, and hides when all fits', () => {
  const view = list(100, 400);
  const bar = view.node.add(new Node());
  bar.setSize(6, 0);
  view.bar = bar;
  expect([bar.active, bar.height, bar.y]).toEqual([true, 40, 30]);
  view.content?.setSize(100, 200);
  view.scrollTo(0, 9999);
  expect([bar.height, bar.y]).toEqual([50, -25]);
  view.content?.setSize(100, 100);
  expect(bar.active).toBe(false);
});
