import { TABLET } from '../../engine/fit';
import { isIos } from '../../engine/host/device';
import { attempt } from '../../engine/host/report';
import { stage } from '../../engine/Stage';
import { App } from '../../foundation/channels/App';
import { Singleton } from '../../foundation/Singleton';

/** Up to this width to height, a screen counts as long. */
const LONG = 0.5;
/** The screens of the iPhones with a notch, and what their notch and home bar take, all in the phone's own pixels. */
const NOTCHED_SCREENS = ['414x896', '375x812'];
const NOTCH = 44;
const HOME_BAR = 24;

/** Answers questions about the shape of the screen, as it is at the moment. */
export class FitMgr extends Singleton {
  declare static readonly inst: FitMgr;
  /** What the status bar and the home bar take from the screen, in design pixels. Known after `init`. */
  topInset = 0;
  bottomInset = 0;

  init(): void {
    const { windowWidth, statusBarHeight } = attempt(() => App.host.system()) ?? {};
    const ratio = windowWidth ? stage.width / windowWidth : 1;
    const notched = this.isIPhoneX();
    this.topInset = Math.floor((statusBarHeight || (notched ? NOTCH : 0)) * ratio);
    this.bottomInset = Math.floor((notched ? HOME_BAR : 0) * ratio);
  }

  isIpad(): boolean {
    return stage.width / stage.height >= TABLET;
  }

  isLong(): boolean {
    return stage.width / stage.height <= LONG;
  }

  /** Told by the phone's own pixels: in design pixels every phone is equally wide. */
  isIPhoneX(): boolean {
    const { width, height, scale } = stage;
    return isIos() && NOTCHED_SCREENS.includes(`${Math.round(width * scale)}x${Math.round(height * scale)}`);
  }
}
