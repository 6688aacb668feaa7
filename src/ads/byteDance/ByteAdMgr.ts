import { AdBase } from '../AdBase';

/** The ads of ByteDance. Still to come: it answers as the base does. */
export class ByteAdMgr extends AdBase {}
