import type { MiniGameHost } from '../MiniGameHost';
import type { WeChatAds } from './WeChatAds';

/** What the game uses of WeChat. */
export interface WeChat extends MiniGameHost, WeChatAds {}
