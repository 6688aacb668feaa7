import { AlipayStandIn } from '../AlipayStandIn';
import { HostStandIn } from '../HostStandIn';
import { STAND_INS } from '../standIns';
import { WeChatStandIn } from '../WeChatStandIn';
import { drawAds } from './adBoxes';
import { askOnSheet, toast } from './sheet';
import { endOnSheet, talkInWeChat } from './weChat';

// Puts a host under the page of the game as it is developed. Whatever the host would ask the player, a sheet asks.

const name = import.meta.env.STAND_IN ?? 'weChat';
const { globals, StandIn } = STAND_INS[name];
const app = new StandIn();

if ('account' in app) app.account = accountOfBrowser();
if ('player' in app) app.player = async (question) => (await askOnSheet(question, ['yes', 'no'])) === 0;
if ('showToast' in app) app.showToast = ({ title }) => toast(title);
if (app instanceof WeChatStandIn) talkInWeChat(app);
if (app instanceof AlipayStandIn) {
  const { createRewardedAd } = app;
  app.createRewardedAd = (options) => endOnSheet(createRewardedAd.call(app, options));
}
if ('system' in app) {
  const { innerWidth: windowWidth, innerHeight: windowHeight } = window;
  Object.assign(app, { system: { ...app.system, windowWidth, windowHeight, screenWidth: windowWidth } });
}
if (app instanceof HostStandIn) {
  watchPage(app);
  drawAds(app);
}

for (const each of globals) Object.assign(globalThis, { [each]: app });
// For the console: `standIn.mood = 'silent'`, `standIn.answer()`.
Object.assign(globalThis, { standIn: app });
document.title += ` · ${name}`;

function watchPage(shown: Pick<HostStandIn, 'show' | 'hide'>): void {
  document.addEventListener('visibilitychange', () => (document.hidden ? shown.hide() : shown.show()));
}

/** Each browser is a player of its own, who stays the same. */
function accountOfBrowser(): string {
  const key = 'standInAccount';
  const account = localStorage.getItem(key) ?? `${name}-${Math.random().toString(36).slice(2)}`;
  localStorage.setItem(key, account);
  return account;
}
