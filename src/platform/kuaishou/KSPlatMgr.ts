import { PlatBase } from '../PlatBase';

/** What Kuaishou does for the game. Still to come: it answers as the base does. */
export class KSPlatMgr extends PlatBase {}
