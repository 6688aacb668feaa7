import notice from '../../../content/legal/privacyNotice.txt?raw';
import policy from '../../../content/legal/privacyPolicy.txt?raw';
import agreement from '../../../content/legal/userAgreement.txt?raw';

/** When the texts were written, for a build that names no other day. */
const WRITTEN = '2026-12-27';

const released = import.meta.env.VITE_TEXTS_RELEASED || WRITTEN;
const updated = import.meta.env.VITE_TEXTS_UPDATED || released;

/** What stands between braces in the texts. */
const FACTS: Readonly<Record<string, string>> = {
  制作者: import.meta.env.VITE_MAKER_NAME || '本游戏的制作者',
  联系地址: import.meta.env.VITE_MAKER_ADDRESS || '游戏发布页面上写明的联系地址',
  发布日期: dayInWords(released),
  更新日期: dayInWords(updated),
  生效日期: dayInWords(import.meta.env.VITE_TEXTS_IN_FORCE || updated),
};

/** The short privacy notice. */
export const PrivacyHW = linesOf(notice);
export const User = linesOf(agreement);
/**
 * Stores ask for the full privacy policy at an address, so each build writes it as a page. No screen shows it: marked as
 * pure, it isn't among what players download.
 */
export const Privacy = /* @__PURE__ */ linesOf(policy);

/** A line for each heading and each paragraph. */
function linesOf(text: string): readonly string[] {
  const filled = text.replace(/\{(.+?)\}/g, (gap, name) => FACTS[name] ?? gap);
  return filled.split('\n').flatMap((line) => line.trim() || []);
}

/** A day like "2026-12-27". What is written in another way stays as it is. */
function dayInWords(day: string): string {
  return day.replace(/^(\d{4})-0?(\d{1,2})-0?(\d{1,2})$/, '$1年$2月$3日');
}
