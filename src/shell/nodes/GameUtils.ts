import * as checks from './checks';
import * as counting from './counting';
import * as flights from './flights';
import * as phone from './phone';
import * as pictures from './pictures';
import * as pulses from './pulses';
import * as touches from './touches';

/** The effects that screens and scenes have in common; each topic has a module of its own. */
export const GameUtils = {
  ...touches,
  ...pulses,
  ...flights,
  ...counting,
  ...pictures,
  ...phone,
  ...checks,
};
