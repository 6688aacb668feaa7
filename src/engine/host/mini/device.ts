import { runtime } from './runtime';

export const isIos = (): boolean => runtime.getSystemInfoSync().platform === 'ios';
