import { App } from '../../foundation/channels/App';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { DELAY_CLOSE, FIT_BUTTONS, SHOW_BUTTONS } from '../../foundation/define/UIDefine';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import type { BaseView } from './BaseView';

/** Seconds. No switch of the operator's may hold a player in a screen for longer. */
const LONGEST_DELAY = 10;

/** Some screens show their close button only after a while. */
export function delayShowClose(view: BaseView): void {
  const entry = DELAY_CLOSE[view.uiKey];
  const button = App.DELAY_SHOW_CLOSE && entry && view.entries[entry.button ?? 'btnClose'];
  if (!button) return;
  button.active = false;
  const seconds = Number(getLimitConfig().wzyc) || Number(App.LIMIT_CONFIG.wzyc) || 0;
  const appear = (): void => {
    button.active = true;
  };
  TimerMgr.inst.once(Math.min(seconds, LONGEST_DELAY), appear, view);
}

/** Some channels want some buttons otherwise than the others. */
export function fitButton({ uiKey, entries }: BaseView): void {
  if (!App.menus.fitsButtons) return;
  const fit = FIT_BUTTONS[uiKey];
  const name = (fit ?? SHOW_BUTTONS[uiKey])?.btn1;
  const button = name && entries[name];
  if (!button) return;
  const model = fit && entries[fit.btn2];
  if (!fit) button.active = true;
  if (!model) return;
  button.y = model.y;
  button.setSize(model.width, model.height);
}
