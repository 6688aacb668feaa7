/*
 * Builds those parts of a host's API that put something before the player, as plain objects for
 * the caller to merge into its app. Questions go to the phone's page through `phone.ask`, which
 * resolves to the index of the tapped button. The video classes first let their base class show,
 * then use that index to pick one of the endings it provides.
 */
import type { Answers, Modal, ShareMessage } from '../../src/platform/MiniGameHost';
import type { HostStandIn } from '../HostStandIn';
import { KuaishouVideoStandIn } from '../KuaishouVideoStandIn';
import { RewardedVideoStandIn } from '../RewardedVideoStandIn';
import type { WeChatStandIn } from '../WeChatStandIn';
import type { Remote } from './connect';
import type { PhoneSide } from './sides';

/** As `page.css` draws it. */
const MENU_BUTTON_BOTTOM = 66;

interface ModalOptions extends Modal {
  readonly showCancel?: boolean;
  readonly confirmText?: string;
  readonly cancelText?: string;
}

/** Whatever the host lays over the game for the player to answer. */
export function talkOf(phone: Remote<PhoneSide>) {
  return {
    showModal(options: ModalOptions): void {
      const { title = '', content, showCancel = true, confirmText = '确定', cancelText = '取消' } = options;
      // Confirm is last in both cases: index 1 of two buttons, or index 0 when `showCancel` is
      // false and it stands alone. The check below relies on this order.
      const buttons = showCancel ? [cancelText, confirmText] : [confirmText];
      phone.ask(`${title}\n${content}`.trim(), buttons).then((button) => {
        options.success?.({ confirm: button === buttons.length - 1 });
      });
    },
    showToast: ({ title }: { title: string }) => void phone.toast(title),
    createRewardedVideoAd: ({ adUnitId }: { adUnitId: string }): RewardedVideoStandIn =>
      new AskedVideo(adUnitId, phone),
    restartMiniProgram: () => void phone.restart(),
  };
}

/** What WeChat's own stand-in leaves to the test that holds it. */
export function weChatTalkOf(app: { readonly account?: string; hide(): void; show(): void }, phone: Remote<PhoneSide>) {
  const share = async ({ title = '', query = '', imageUrl = '' }: ShareMessage): Promise<void> => {
    // The game is hidden while the sheet is open and shown again after either button, so it isn't
    // told whether the player sent or went back.
    app.hide();
    const picture = imageUrl || 'a picture of the screen';
    await phone.ask(`A friend gets "${title}" ${query}\nwith ${picture}`, ['send', 'back']);
    app.show();
  };
  return {
    getMenuButtonBoundingClientRect: () => ({ bottom: MENU_BUTTON_BOTTOM }),
    shareAppMessage: (message: ShareMessage) => void share(message),
    // The account itself serves as the code. The timer makes the answer come after `login` has
    // returned.
    login: ({ success }: Parameters<WeChatStandIn['login']>[0]) =>
      void setTimeout(() => success?.({ code: app.account ?? '' })),
  };
}

/** Kuaishou's videos work in another way than all others. */
export function kuaishouTalkOf(app: HostStandIn, phone: Remote<PhoneSide>) {
  return {
    createRewardedVideoAd: ({ adUnitId }: { adUnitId: string }) => new AskedKuaishouVideo(adUnitId, app, phone),
  };
}

class AskedKuaishouVideo extends KuaishouVideoStandIn {
  constructor(
    unit: string,
    app: HostStandIn,
    private readonly phone: Remote<PhoneSide>,
  ) {
    super(unit, app);
  }

  override async show(answers: Answers): Promise<void> {
    await super.show(answers);
    // The order must match the buttons: 0 finishes, 1 aborts. The question isn't awaited, so
    // `show` resolves while the video still plays.
    const ends = [() => this.finish(), () => this.abort()];
    this.phone.ask('A video plays', ['watch it', 'leave early']).then((end) => ends[end]?.());
  }
}

/** The developer says how it ends. */
class AskedVideo extends RewardedVideoStandIn {
  constructor(
    unit: string,
    private readonly phone: Remote<PhoneSide>,
  ) {
    super(unit);
  }

  override async show(): Promise<void> {
    // If this rejects, no question is asked, as there is no video to end.
    await super.show();
    const ends = [() => this.finish(), () => this.abort(), () => this.fail()];
    this.phone.ask('A video plays', ['watch it', 'leave early', 'it fails']).then((end) => ends[end]?.());
  }
}
