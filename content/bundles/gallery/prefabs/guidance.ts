/*
 * Shows the guidance prefabs of other bundles together in one stretched group, reusing their data
 * so that a change to them is seen here.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { at, card, group, picture, stretched } from '../../../kit';
import toast from '../../common/prefabs/FlashTextView';
import finger from '../../game/prefabs/finger';
import tips from '../../guide/prefabs/GuideGameTipsView';

const LONG_TOAST = '网络不太稳定，刚才的进度已经保存在这台手机上了，等网络恢复以后会自动同步，请放心继续游戏';

/**
 * Copies each level down to the text part, so the imported toast keeps its own words. The height
 * of 136 is set by hand and has to suit LONG_TOAST.
 */
const longToast: NodeData = {
  ...toast,
  height: 136,
  children: toast.children?.map((child) => ({
    ...child,
    parts: child.parts?.map((part) => (part.type === 'RichText' ? { ...part, text: LONG_TOAST } : part)),
  })),
};

const ground = (path: string): NodeData => picture('_ground', 'gallery', path, { scaleX: 1.4, scaleY: 2.4 });

/**
 * Three grounds at x -230, 0 and 230, each under its own finger.
 */
const pointedAt = [ground('floor/honey/0'), ground('floor/corridor'), card('_card', 210, 250, [])].map((thing, i) =>
  at((i - 1) * 230, -330, group('_sample', [thing, at(-30, 50, finger)])),
);

/** What talks to the player over the game: the tip, toasts, and the finger on every ground that it meets. */
export default stretched(group('guidance', [tips, at(0, 160, toast), at(0, -20, longToast), ...pointedAt]));
