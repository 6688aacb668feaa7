/*
 * Builds the egg-smashing screen with all its stages at once: three pictures of the egg, a hammer,
 * a progress bar with its button, and the reward. What belongs to later stages starts hidden, so
 * the code only has to switch nodes on and off by name.
 */
import { at, bar, button, group, hidden, icon, picture, rays, row, screen, text } from '../../../kit';

/**
 * The three eggs and the rays share this spot, so a swap of pictures doesn't make the egg jump.
 */
const EGG = { x: 0, y: 90 };
const inPlace = (name: string, art: string) => at(EGG.x, EGG.y, picture(name, 'game', `smash/${art}`));

/** The player opens a golden egg with a hammer, tap by tap. */
export default screen('ContinueClickView', [
  at(0, 440, text('_title', '敲开金蛋领金币', 'title')),
  hidden(at(EGG.x, EGG.y, rays(620, 'light'))),
  inPlace('egg0', 'egg0'),
  hidden(inPlace('egg1', 'egg1')),
  hidden(inPlace('egg2', 'egg2')),
  hidden(at(EGG.x, EGG.y + 190, icon('coin', 120, 'star'))),
  // Its grip is what it turns around.
  hidden({ ...at(250, 150, picture('hammer', 'game', 'smash/hammer')), anchorX: 0.85, anchorY: 0.15 }),
  at(0, -190, bar('progressBar', 440, { colour: 'amber', caption: '100%', labelName: 'labPro' })),
  at(0, -250, group('power', [text('_hint', '快速点击，金蛋就要裂开啦', 'label')])),
  at(0, -420, button('btnClick', 'orange', '敲！', { size: 'large' })),
  hidden(at(0, -300, group('rewardNode', [row([icon('coin', 72), text('labNum', '30', 'banner')])]))),
  hidden(group('btnClose', [], 68, 68)),
  hidden(group('Layout', [])),
]);
