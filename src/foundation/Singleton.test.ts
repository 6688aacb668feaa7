/*
 * Checks how singletons are kept and silenced, and when a handler runs its callback. `Ads` stands
 * for a manager: it counts its constructions and records what its method was asked to do.
 */
import { expect, test } from 'vitest';
import { Node } from '../engine/tree/Node';
import { App } from './channels/App';
import { Channel } from './channels/Channel';
import { Handler } from './Handler';
import { Singleton } from './Singleton';

class Ads extends Singleton {
  static made = 0;
  shown = ['first'];

  constructor() {
    super();
    Ads.made++;
  }

  show(name: string): boolean {
    this.shown.push(name);
    return true;
  }
}

test('each class has one instance of its own', () => {
  class Banners extends Ads {}
  expect(Ads.getInstance()).toBe(Ads.getInstance());
  expect(Banners.getInstance()).not.toBe(Ads.getInstance());
  // Four requests, but one construction for each of the two classes.
  expect(Ads.made).toBe(2);
});

test('a manager of another channel is there and does nothing', () => {
  // Fresh classes, since an instance is kept for good under its class. `show` is inherited, so
  // silencing has to reach up the prototypes.
  const [here, elsewhere] = [class extends Ads {}, class extends Ads {}];
  const live = here.getInstance(App.CHANNEL);
  const still = elsewhere.getInstance(Channel.QQ);
  expect([live.show('second'), still.show('second')]).toEqual([true, undefined]);
  // The silenced manager was still constructed and has its fields; only its methods were replaced.
  expect([live.shown, still.shown]).toEqual([['first', 'second'], ['first']]);
});

test('a handler gives its own arguments first and runs only while its host is alive', () => {
  const heard: unknown[] = [];
  function hear(this: unknown, ...args: number[]): void {
    heard.push(this, ...args);
  }
  const node = new Node();
  const handler = Handler.create(hear, node, 1, 2);
  expect(handler.exec(3)).toEqual({ success: true, reason: 0 });
  expect(heard).toEqual([node, 1, 2, 3]);
  node.destroy();
  expect(handler.exec(3)).toEqual({ success: false, reason: 0 });
  // The refused call added nothing to the owner and three numbers heard before.
  expect(heard).toHaveLength(4);
  expect(Handler.create(hear).exec().success).toBe(true);
});
