import type { AdShowCallbacks } from './ads/answers';
import type { AdButtonState, AdUserType, BaseCtrl } from './ads/BaseCtrl';
import { type AdButtonType, BUTTON } from './ads/enums';
import type { AdStyle } from './HostApp';
import { services } from './startServices';

type Id = number | string;
type Loaded = (loaded: boolean) => void;

const ads = (): BaseCtrl => services().ad.running;

/** What games can ask of the script's ads. Whoever wants an ad hears how it ended, also when there is none. */
export const adOperations = {
  initAd: (): void => services().ad.init(),

  showVideo: (callbacks?: AdShowCallbacks): void => ads().showVideo(callbacks),
  createBanner: (style?: AdStyle, onLoaded?: Loaded): void => ads().createBanner(style, onLoaded),
  showBanner: (callbacks?: AdShowCallbacks): void => ads().showBanner(callbacks),
  hideBanner: (): void => ads().hideBanner(),
  showInsert: (): void => ads().showInsert(),
  hideInsert: (): void => ads().hideInsert(),
  createCustom: (id: Id, style?: AdStyle, onLoaded?: Loaded): void => ads().createCustom(id, style, onLoaded),
  showCustom: (id: Id, callbacks?: AdShowCallbacks): void => ads().showCustom(id, callbacks),
  hideCustom: (id: Id): void => ads().hideCustom(id),
  destroyCustom: (id: Id): void => ads().destroyCustom(id),

  /** The button that pays which should come next, and a tap on it. */
  buttonType: (callback: (button?: AdButtonType, state?: AdButtonState) => void): void => ads().buttonType(callback),
  buttonClick: (callbacks?: AdShowCallbacks): void => ads().buttonClick(callbacks),
  userType: (callback: (user?: AdUserType) => void): void => ads().userType(callback),
  updateUserState: (): void => ads().updateUserState(),

  // Older games still ask these.
  updateButton: (callback: (button: BUTTON) => void): void => callback(BUTTON.VIDEO),
  isTreasureBox: (): boolean => false,
  isDisplacement: (): boolean => false,
  buttonClicked(): void {},
  showForceInsert(): void {},
  closeForceInsert(): void {},
};
