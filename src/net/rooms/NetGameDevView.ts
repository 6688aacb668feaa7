import type { UI } from '../../foundation/define/UIDefine';
import { ClosableView } from '../../ui/views/ClosableView';

/** Says that the operator hasn't opened the online game yet. */
export class NetGameDevView extends ClosableView<'ui/game/NetGameDevView', UI.NET_GAME_DEV> {
  static readonly viewName = 'ui/game/NetGameDevView';
}
