import { App } from '../../foundation/channels/App';
import { BundleName } from '../../foundation/define/Const';

/** For each asset of a bundle, the bundles that it needs. */
type Rely = Readonly<Record<string, { readonly needpack?: readonly string[] }>>;

interface BundleInfo {
  readonly rely?: Rely;
  readonly json?: { readonly rely?: Rely };
}

/** Marks a moment in the console, in seconds with their thousandths. */
export function printTime(tag: string): void {
  console.log(`ORZ_${tag} ____: ${(Date.now() / 1000).toFixed(3)}`);
}

/** Tells developers which assets need several bundles. The common one may come on top of one other. */
export function checkUIInfo(info: BundleInfo): void {
  if (!App.DEBUG) return;
  for (const [key, { needpack = [] }] of Object.entries(info.rely ?? info.json?.rely ?? {})) {
    const isFine = needpack.length < 2 || (needpack.length === 2 && needpack.includes(BundleName.COMMON));
    if (!isFine) console.error('checkUIInfo_Rely invalid:', key, needpack);
  }
  console.warn('FinishCheckUIInfo!');
}
