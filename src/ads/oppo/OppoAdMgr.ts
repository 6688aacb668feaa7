import { AdBase } from '../AdBase';

/** The ads of OPPO. Still to come: it answers as the base does. */
export class OppoAdMgr extends AdBase {}
