import { App } from './channels/App';
import type { Channel } from './channels/Channel';

const instances = new Map<unknown, Singleton>();

/**
 * Something the program has exactly one of, made when it is first asked for. Each class tells the type of its own:
 * `declare static readonly inst: GuideMgr;`
 */
// biome-ignore lint/complexity/noStaticOnlyClass: the classes that derive from it have the rest.
export abstract class Singleton {
  static get inst(): Singleton {
    return Singleton.getInstance.call(this as unknown as new () => Singleton);
  }

  /** A class that is bound to another channel than this build's gets an instance whose operations all do nothing. */
  static getInstance<T extends Singleton>(this: new () => T, channel?: Channel): T {
    const known = instances.get(this);
    if (known) return known as T;
    const made = new this();
    if (channel !== undefined && channel !== App.CHANNEL) silence(made);
    instances.set(this, made);
    return made;
  }
}

function silence(manager: Singleton): void {
  for (let type = Object.getPrototypeOf(manager); type !== Singleton.prototype; type = Object.getPrototypeOf(type)) {
    for (const [name, { value }] of Object.entries(Object.getOwnPropertyDescriptors(type))) {
      if (typeof value === 'function' && name !== 'constructor') Object.assign(manager, { [name]: () => {} });
    }
  }
}
