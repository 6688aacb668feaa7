import { PlatBase } from '../PlatBase';

/** What Huawei's phones do for the game. Still to come: it answers as the base does. */
export class HWMgr extends PlatBase {}
