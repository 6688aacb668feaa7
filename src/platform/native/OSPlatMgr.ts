import { PlatBase } from '../PlatBase';

/** What the native shells do for the game. Still to come: it answers as the base does. */
export class OSPlatMgr extends PlatBase {}
