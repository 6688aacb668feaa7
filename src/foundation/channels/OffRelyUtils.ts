import { isVersionBigger } from '../utils/compareVersion';

/** What a profile needs of `Utils`, which itself needs the finished profile. */
export const OffRelyUtils = { isVersionBigger };
