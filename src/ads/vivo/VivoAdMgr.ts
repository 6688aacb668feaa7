import { AdBase } from '../AdBase';

/** The ads of vivo. Still to come: it answers as the base does. */
export class VivoAdMgr extends AdBase {}
