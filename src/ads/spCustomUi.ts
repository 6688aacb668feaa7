import type { BaseConfig } from '../foundation/channels/BaseConfig';

/** WeChat: the screens with an ad on each side. */
export function spCustomUi(): BaseConfig['SP_CUSTOM_UI'] {
  return {};
}
