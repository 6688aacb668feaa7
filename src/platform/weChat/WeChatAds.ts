/** The ads that WeChat offers to games. */
export interface WeChatAds {
  getMenuButtonBoundingClientRect(): { readonly bottom: number };
}
