import type { RewardedVideoStandIn } from '../RewardedVideoStandIn';
import type { WeChatStandIn } from '../WeChatStandIn';
import { askOnSheet } from './sheet';

/** Lets a developer answer what WeChat lays over the game. */
export function talkInWeChat(app: WeChatStandIn): void {
  // Taken before `Object.assign` puts the new ones in their place, or each would call itself.
  // `call` gives them back their `this`.
  const { login, createRewardedVideoAd } = app;
  Object.assign(app, {
    login(answers) {
      login.call(app, answers);
      setTimeout(() => app.answerLogin());
    },
    async showModal({ title, content, success }) {
      const button = await askOnSheet(`${title}\n${content}`, ['取消', '确定']);
      success?.({ confirm: button === 1 });
    },
    async shareAppMessage({ title = '', query = '' }) {
      app.hide();
      await askOnSheet(`A friend gets "${title}" ${query}`, ['send', 'back']);
      app.show();
    },
    createRewardedVideoAd: (options) => endOnSheet(createRewardedVideoAd.call(app, options)),
  } satisfies Partial<WeChatStandIn>);
}

/** The developer says how the video ends. */
export function endOnSheet(video: RewardedVideoStandIn): RewardedVideoStandIn {
  const { show } = video;
  // Changes this one video only, and asks again at each `show`. Button 0 finishes, 1 aborts and 2
  // fails.
  video.show = async () => {
    await show.call(video);
    const ends = [() => video.finish(), () => video.abort(), () => video.fail()];
    askOnSheet('A video plays', ['watch it', 'leave early', 'it fails']).then((end) => ends[end]?.());
  };
  return video;
}
