import { PlatBase } from '../PlatBase';

/** What Xiaomi's phones do for the game. Still to come: it answers as the base does. */
export class XMMgr extends PlatBase {}
