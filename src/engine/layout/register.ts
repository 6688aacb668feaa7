/*
 * Importing this registers nothing: each class is tied to its name only when registerLayouts runs.
 * The names are spelled out as strings, so renaming a class leaves the name that prefabs use
 * unchanged.
 */
import { registerComponent } from '../assets/instantiate';
import { FrameAnimation } from '../picture/FrameAnimation';
import { ProgressBar } from '../picture/ProgressBar';
import { Clip } from './Clip';
import { Layout } from './Layout';
import { ScrollView } from './ScrollView';
import { Widget } from './Widget';

/** Makes what lays out and moves nodes known to prefabs. */
export function registerLayouts(): void {
  registerComponent('Clip', Clip);
  registerComponent('Widget', Widget);
  registerComponent('Layout', Layout);
  registerComponent('ScrollView', ScrollView);
  registerComponent('ProgressBar', ProgressBar);
  registerComponent('FrameAnimation', FrameAnimation);
}
