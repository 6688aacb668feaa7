import type { UI } from '../../foundation/define/UIDefine';
import { ClosableView } from '../../ui/views/ClosableView';

/** Tells that the player's next ghost is twice as quick. The gift is stored before this opens. */
export class EggCrazyView extends ClosableView<'EggCrazyView', UI.EGG_CRAZY_VIEW> {
  static readonly viewName = 'EggCrazyView';
}
