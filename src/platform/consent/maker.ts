/** Who answers for the game, and where players can write to, as the legal texts name them. */
export const MAKER = import.meta.env.VITE_MAKER_NAME || '本游戏的制作者';
export const MAKER_ADDRESS = import.meta.env.VITE_MAKER_ADDRESS || '游戏发布页面上写明的联系地址';

/** To be changed with the texts. */
export const RELEASED = '2026年12月27日';
export const UPDATED = '2026年12月27日';
export const IN_FORCE = '2026年12月27日';
