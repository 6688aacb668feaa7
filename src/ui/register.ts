import { registerTypes } from '../engine/assets/instantiate';
import { AtlasText } from './display/AtlasText';
import { List } from './display/List';
import { ScrollViewUtils } from './display/ScrollViewUtils';
import { Breathe } from './motions/Breathe';
import { Cascade } from './motions/Cascade';
import { DropIn } from './motions/DropIn';
import { FadeIn } from './motions/FadeIn';
import { IconBeside } from './motions/IconBeside';
import { PopIn } from './motions/PopIn';
import { Squash } from './motions/Squash';

/** Makes the components known to prefabs that only make them look alive, and need nothing of the running game. */
export function registerUiEffects(): void {
  registerTypes({ AtlasText, List, ScrollViewUtils, Breathe, Cascade, DropIn, FadeIn, IconBeside, PopIn, Squash });
}
