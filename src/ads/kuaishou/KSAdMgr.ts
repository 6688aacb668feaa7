import { AdBase } from '../AdBase';

/** The ads of Kuaishou. Still to come: it answers as the base does. */
export class KSAdMgr extends AdBase {}
