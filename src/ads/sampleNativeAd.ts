/*
 * Builds a native ad record from one of three fixed samples, picked by `randArray`. The counts
 * `icons` and `images` stay out of the record and become lists of numbered picture addresses
 * instead.
 */
import { randArray } from '../foundation/utils/picks';
import type { NativeAdRecord } from './NativeAdRecord';

const INSTALL = { clickBtnTxt: '点击安装', interactionType: 2 };
const LOOK = { clickBtnTxt: '点击查看', interactionType: 1 };

const SAMPLES = [
  { name: 'pillow', title: '云朵枕头', desc: '一沾枕头就入梦', ...INSTALL, creativeType: 8, icons: 1, images: 3 },
  { name: 'lamp', title: '月亮夜灯', desc: '留一盏灯，安心到天亮', ...LOOK, creativeType: 8, icons: 0, images: 3 },
  { name: 'clock', title: '数羊闹钟', desc: '每天都被温柔叫醒', ...INSTALL, creativeType: 3, icons: 1, images: 1 },
] as const;

/** A made-up native ad, for where the host that delivers real ones is missing. */
export function sampleNativeAd(adId: string): NativeAdRecord {
  const { name, icons, images, ...sample } = randArray<(typeof SAMPLES)[number]>(SAMPLES);
  const iconUrlList = addresses(`${name}-icon`, icons);
  const imgUrlList = addresses(name, images);
  // `adId` comes from the caller and the rest from the sample. A sample with no icons, such as the
  // lamp, gets an empty `iconUrlList`, so `icon` falls back to an empty string.
  return { ...sample, adId, icon: iconUrlList[0] ?? '', iconUrlList, imgUrlList, logoUrl: address('logo') };
}

function address(picture: string): string {
  return `https://ads.example/${picture}.png`;
}

function addresses(picture: string, count: number): string[] {
  return Array.from({ length: count }, (_, i) => address(`${picture}-${i + 1}`));
}
