/** When the texts were written, for a build that names no other day. */
const WRITTEN = '2026-12-27';

/** Who answers for the game, and where players can write to, as the legal texts name them. */
export const MAKER = import.meta.env.VITE_MAKER_NAME || '本游戏的制作者';
export const MAKER_ADDRESS = import.meta.env.VITE_MAKER_ADDRESS || '游戏发布页面上写明的联系地址';

const released = import.meta.env.VITE_TEXTS_RELEASED || WRITTEN;
const updated = import.meta.env.VITE_TEXTS_UPDATED || released;

export const RELEASED = dayInWords(released);
export const UPDATED = dayInWords(updated);
export const IN_FORCE = dayInWords(import.meta.env.VITE_TEXTS_IN_FORCE || updated);

/** A day like "2026-12-27". What is written in another way stays as it is. */
function dayInWords(day: string): string {
  return day.replace(/^(\d{4})-0?(\d{1,2})-0?(\d{1,2})$/, '$1年$2月$3日');
}
