import { AdBase } from '../AdBase';

/** The ads of Huawei. Still to come: it answers as the base does. */
export class HwAdMgr extends AdBase {}
