import { Singleton } from '../Singleton';
import { App } from './App';
import type { Channel } from './Channel';

/** The one instance of the class that serves this build's channel; `usual` serves those without a class of their own. */
export function byChannel<T extends object>(
  classes: { readonly [channel in Channel]?: new () => NoInfer<T> },
  usual: new () => T,
): T {
  return Singleton.getInstance.call(classes[App.CHANNEL] ?? usual) as T;
}
