/*
 * Hands the engine's component classes to `registerTypes` in one table, so that prefabs can name
 * them. It has to run before `instantiate` meets one of these names, as the tests do it.
 */
import { registerTypes } from './assets/instantiate';
import { Clip } from './layout/Clip';
import { Layout } from './layout/Layout';
import { ScrollView } from './layout/ScrollView';
import { Widget } from './layout/Widget';
import { Particles } from './particles/Particles';
import { FrameAnimation } from './picture/FrameAnimation';
import { Graphics } from './picture/Graphics';
import { Painting } from './picture/Painting';
import { ProgressBar } from './picture/ProgressBar';
import { Sprite } from './picture/Sprite';
import { Skeleton } from './skeleton/Skeleton';
import { EditBox } from './text/EditBox';
import { Label } from './text/Label';
import { RichText } from './text/RichText';
import { InputBlocker } from './touch/InputBlocker';

/** Makes the engine's own components known to prefabs. */
export function registerEngine(): void {
  // Each key is the word a prefab writes as `type`, such as 'ProgressBar'. Renaming a class here
  // renames it for prefabs too.
  registerTypes({
    Sprite,
    Graphics,
    Painting,
    Particles,
    Skeleton,
    InputBlocker,
    Clip,
    Widget,
    Layout,
    ScrollView,
    ProgressBar,
    FrameAnimation,
    Label,
    RichText,
    EditBox,
  });
}
