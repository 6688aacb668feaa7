import { PlatBase } from '../PlatBase';

/** What ByteDance's apps do for the game. Still to come: it answers as the base does. */
export class ByteMgr extends PlatBase {}
