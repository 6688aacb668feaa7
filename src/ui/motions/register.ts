import { registerTypes } from '../../engine/assets/instantiate';
import { AtlasText } from '../display/AtlasText';
import { List } from '../display/List';
import { ScrollViewUtils } from '../display/ScrollViewUtils';
import { Breathe } from './Breathe';
import { Cascade } from './Cascade';
import { DropIn } from './DropIn';
import { FadeIn } from './FadeIn';
import { IconBeside } from './IconBeside';
import { PopIn } from './PopIn';
import { Squash } from './Squash';

/** Makes the components known to prefabs that only make them look alive, and need nothing of the running game. */
export function registerUiEffects(): void {
  registerTypes({ AtlasText, List, ScrollViewUtils, Breathe, Cascade, DropIn, FadeIn, IconBeside, PopIn, Squash });
}
