import { BaseConfig } from './BaseConfig';
import { Channel } from './Channel';

/** A channel without a profile has the usual values. */
const PROFILES: { readonly [channel in Channel]?: new () => BaseConfig } = {};

/** The settings of the channel that this build is for. */
export const App: BaseConfig = new (PROFILES[Channel[import.meta.env.CHANNEL]] ?? BaseConfig)();
