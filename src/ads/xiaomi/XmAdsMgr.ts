import { AdBase } from '../AdBase';

/** The ads of Xiaomi. Still to come: it answers as the base does. */
export class XmAdsMgr extends AdBase {}
