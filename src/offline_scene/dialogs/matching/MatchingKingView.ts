import type { UI } from '../../../foundation/define/UIDefine';
import { MatchingScreen } from './MatchingScreen';

/** The matching screen of the ghost-king mode: four sleepers, and no ghost but those that they will send. */
export class MatchingKingView extends MatchingScreen<UI.MATCH_KING_VIEW> {
  static readonly viewName = 'ui/game/MatchingKingView';

  protected readonly secondsToStart = 0.3;
}
