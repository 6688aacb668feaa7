/*
 * Checks the node tree without drawing: when component hooks run, how points pass between spaces,
 * and how listeners are kept. The hook tests share `log`, which `family` replaces and spies fill.
 * `said` empties it on reading, so each expectation sees only what ran since the one before, and a
 * bare `said()` discards what setup logged.
 */
import { describe, expect, test, vi } from 'vitest';
import { Component } from './Component';
import { Node } from './Node';
import { Root } from './Root';

let log: string[] = [];

/**
 * Overrides every hook that the loop looks for, so an enabled spy is visited in both the update
 * and the late update pass.
 */
class Spy extends Component {
  private say(what: string): void {
    log.push(`${this.node.name}.${what}`);
  }
  override onLoad(): void {
    this.say('load');
  }
  override onEnable(): void {
    this.say('enable');
  }
  override start(): void {
    this.say('start');
  }
  override update(): void {
    this.say('update');
  }
  override lateUpdate(): void {
    this.say('late');
  }
  override onDisable(): void {
    this.say('disable');
  }
  override onDestroy(): void {
    this.say('destroy');
  }
}

function frame(root: Root): void {
  root.loop.update(0.1);
  root.loop.lateUpdate(0.1);
}

/** A running tree with `a`, below it `b`, both with a spy. */
function family(): { root: Root; a: Node; b: Node } {
  log = [];
  const root = new Root();
  const a = new Node('a');
  const b = a.add(new Node('b'));
  a.addComponent(Spy);
  b.addComponent(Spy);
  return { root, a, b };
}

const said = (): string => log.splice(0).join(' ');

describe('hooks', () => {
  test('run in their order, the load hook and the start hook only once', () => {
    const { root, a, b } = family();
    b.active = false;
    expect(said()).toBe('');
    root.add(a);
    expect(said()).toBe('a.load a.enable');
    frame(root);
    expect(said()).toBe('a.start a.update a.late');
    b.active = true;
    frame(root);
    expect(said()).toBe('b.load b.enable a.update b.start b.update a.late b.late');
    a.active = false;
    frame(root);
    expect(said()).toBe('a.disable b.disable');
    a.active = true;
    expect(said()).toBe('a.enable b.enable');
    // Removal comes first and disables from the top down while the nodes still know their root.
    // After that children are destroyed before the node's own components, hence `b.destroy` before
    // `a.destroy`.
    a.destroy();
    frame(root);
    expect(said()).toBe('a.disable b.disable b.destroy a.destroy');
    expect(a.isValid || b.isValid).toBe(false);
  });

  test('do not run when a node only gets another parent in the same tree', () => {
    const { root, a, b } = family();
    root.add(a);
    said();
    // Both places have the same root, so the node is moved without going through `remove`, and
    // settling finds it as live as before.
    root.add(b);
    expect(said()).toBe('');
    expect([a.children, root.children]).toEqual([[], [a, b]]);
  });

  test('that switch their own node off keep the rest from waking', () => {
    const { root, a } = family();
    class Shy extends Component {
      override onLoad(): void {
        this.node.active = false;
      }
    }
    // Put in front by hand, because `addComponent` would append it behind the spy, which would
    // then load and enable before the node is switched off.
    a.components.unshift(Object.assign(new Shy(), { node: a }));
    root.add(a);
    frame(root);
    expect(said()).toBe('');
  });

  test('that throw are reported and do not stop the frame', () => {
    const quiet = vi.spyOn(console, 'error').mockImplementation(() => {});
    const { root, a } = family();
    class Bad extends Component {
      override update(): void {
        throw new Error('bad');
      }
    }
    // Added before the family, so its update throws ahead of theirs in the loop. Hearing
    // `b.update` afterwards shows that the loop went on.
    root.add(new Node()).addComponent(Bad);
    root.add(a);
    said();
    frame(root);
    expect(said()).toContain('b.update');
    expect(quiet).toHaveBeenCalledOnce();
    quiet.mockRestore();
  });
});

describe('places', () => {
  test('go to the world and back: y up, counter-clockwise', () => {
    const root = new Root();
    const a = root.add(new Node());
    const b = a.add(new Node());
    Object.assign(a, { x: 100, y: 50, angle: 90, scale: 2 });
    b.x = 10;
    // In `a` the point is at 10 + 5 = 15. Scaled by 2 that is 30 along x, turned by 90 degrees 30
    // along y, and moved by (100, 50) it ends at (100, 80).
    const p = b.toWorld({ x: 5, y: 0 });
    expect(p.x).toBeCloseTo(100);
    expect(p.y).toBeCloseTo(80);
    expect(b.toLocal(p).x).toBeCloseTo(5);
  });

  test('a node holds the points of its rectangle, seen from its anchor', () => {
    const node = new Root().add(new Node());
    node.setSize(10, 20);
    node.anchorX = 0;
    node.anchorY = 1;
    const inside = [
      [1, -1],
      [9, -19],
    ];
    // With the anchor in the upper left corner the rectangle runs from 0 to 10 in x and from -20
    // to 0 in y. These points miss it on the left, above and below.
    const outside = [
      [-1, -1],
      [1, 1],
      [1, -21],
    ];
    expect(inside.every(([x = 0, y = 0]) => node.contains({ x, y }))).toBe(true);
    expect(outside.some(([x = 0, y = 0]) => node.contains({ x, y }))).toBe(false);
  });
});

test('listeners may drop each other and themselves while an event runs', () => {
  const node = new Node();
  const heard: string[] = [];
  const b = (): unknown => heard.push('b');
  node.on('x', () => {
    heard.push('a');
    // Drops all listeners of the event, `b` included. The running event still goes through the
    // list it began with, so `b` hears it once, and the second one reaches nobody.
    node.off('x');
  });
  node.on('x', b, node);
  node.emit('x');
  node.emit('x');
  expect(heard).toEqual(['a', 'b']);
});

test('a listener that is added twice for one target hears once, and for each other target too', () => {
  const node = new Node();
  const heard: string[] = [];
  function hear(this: Node): void {
    heard.push(this.name);
  }
  const [a, b] = [new Node('a'), new Node('b')];
  for (const target of [a, b, a]) node.on('x', hear, target);
  node.emit('x');
  expect(heard).toEqual(['a', 'b']);
});
