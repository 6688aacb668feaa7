import type { SystemInfo } from '../../platform/host';

/** Negative when `a` is older than `b`, 0 when both are the same. "2.9" is older than "2.10", and the same as "2.9.0". */
export function compareVersion(a: string, b: string): number {
  const [left, right] = [parts(a), parts(b)];
  for (let i = 0; i < Math.max(left.length, right.length); i++) {
    const difference = (left[i] ?? 0) - (right[i] ?? 0);
    if (difference !== 0) return difference;
  }
  return 0;
}

function parts(version: string): number[] {
  return version.split('.').map((part) => Number.parseInt(part, 10) || 0);
}

/** Whether the host offers what came with its version `minVersion`. That version itself is enough. */
export function isVersionBigger(minVersion: string, systemInfo: SystemInfo | null | undefined): boolean {
  if (!systemInfo) {
    console.error('no system info');
    return false;
  }
  const version = systemInfo.SDKVersion;
  return version ? compareVersion(version, minVersion) >= 0 : false;
}
