import * as comparing from './comparing';
import * as counting from './counting';
import * as diagnostics from './diagnostics';
import * as flights from './flights';
import * as pictures from './pictures';
import * as pulses from './pulses';
import * as touches from './touches';
import * as vibration from './vibration';

/** The effects that screens and scenes have in common; each topic has a module of its own. */
export const GameUtils = {
  ...touches,
  ...pulses,
  ...flights,
  ...counting,
  ...pictures,
  ...vibration,
  ...comparing,
  ...diagnostics,
};
