import { AdBase } from '../AdBase';

/** The ads of the native app shells. Still to come: it answers as the base does. */
export class OSAdMgr extends AdBase {}
