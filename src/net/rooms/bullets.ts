import { stage } from '../../engine/Stage';
import { tween } from '../../engine/tween/tween';
import { BundleName } from '../../foundation/define/Const';
import { CHAT_COLOR } from '../../foundation/define/GameDefine';
import type { Owner } from '../../foundation/Handler';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { RandUtil } from '../../foundation/utils/RandUtil';
import { SkinMgr } from '../../progression/skins/SkinMgr';
import { AudioMgr } from '../../shell/audio/AudioMgr';
import { setLabel } from '../../shell/nodes/labels';
import { LayerMgr, ViewLayerType } from '../../shell/views/LayerMgr';
import type { Chat, User } from '../protocol/messages';

const SECONDS_TO_CROSS = 5;
const [LOWEST, HIGHEST] = [200, 500];
/** A line that follows another one this closely goes half of all that height above or below it. */
const LINE_HEIGHT = 64;
const PREFAB = 'BulletChat';

/** A member's line flies across the screen two or three times, and sounds once. Nobody can shout what no table has. */
export function flyChat(owner: Owner, { msgid }: Chat, speaker: Pick<User, 'nickName'> | undefined): void {
  const line = SkinMgr.inst.getVoiceConfig(msgid);
  if (!line) return;
  AudioMgr.inst.playRemote(line.music);
  if (!speaker) return;
  const fly = (): void => flyOnce(`${speaker.nickName}:${line.text}`);
  fly();
  TimerMgr.inst.once(1, fly, owner);
  if (RandUtil.randInt(0, 1)) TimerMgr.inst.once(2, fly, owner);
}

let lastHeight = 0;

function flyOnce(text: string): void {
  LoadMgr.inst.loadPrefab(BundleName.GAME, PREFAB, (bullet) => {
    const layer = LayerMgr.inst.getLayer(ViewLayerType.MAX_LAYER);
    if (!layer) return;
    const label = bullet.child('labText');
    setLabel(label, text);
    if (label) label.color = RandUtil.randArray(CHAT_COLOR) ?? CHAT_COLOR[0];
    bullet.setPosition(stage.width, freeHeight());
    layer.add(bullet);
    tween(bullet)
      .to(SECONDS_TO_CROSS, { x: -stage.width })
      .call(() => bullet.destroy())
      .start();
  });
}

function freeHeight(): number {
  const height = RandUtil.randInt(LOWEST, HIGHEST);
  const isFree = Math.abs(height - lastHeight) >= LINE_HEIGHT;
  const half = (HIGHEST - LOWEST) / 2;
  lastHeight = isFree ? height : height + (height < LOWEST + half ? half : -half);
  return lastHeight;
}
