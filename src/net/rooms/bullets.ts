import { Layout } from '../../engine/layout/Layout';
import { stage } from '../../engine/Stage';
import type { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';
import { BundleName } from '../../foundation/define/Const';
import type { Owner } from '../../foundation/Handler';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { RandUtil } from '../../foundation/utils/RandUtil';
import { SkinMgr } from '../../progression/skins/SkinMgr';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import { setLabel } from '../../ui/nodes/labels';
import { LayerMgr, ViewLayerType } from '../../ui/views/LayerMgr';
import type { Chat, User } from '../protocol/messages';
import type { MemberColour } from './memberColours';

const SECONDS_TO_CROSS = 5;
const PREFAB = 'BulletChat';
/** Between two lines in one lane. */
const GAP = 30;
/** Who speaks while all lanes are full waits for so long at most. */
const PATIENCE = { seconds: 0.4, tries: 8 };

export interface Speaker extends Pick<User, 'nickName'> {
  readonly colour: MemberColour;
}

/** Pixels above the middle of the screen. Nothing else that has to be read shows there. */
export type Lanes = readonly number[];

/** A member's line flies across the screen two or three times, and sounds once. Nobody can shout what no table has. */
export function flyChat(owner: Owner, { msgid }: Chat, speaker: Speaker | undefined, lanes: () => Lanes): void {
  const line = SkinMgr.inst.getVoiceConfig(msgid);
  if (!line) return;
  AudioMgr.inst.playRemote(line.music);
  if (!speaker) return;
  const fly = (tries: number): void =>
    LoadMgr.inst.loadPrefab(BundleName.GAME, PREFAB, (bullet) => {
      const label = bullet.child('labText');
      setLabel(label, `${speaker.nickName}:${line.text}`);
      if (label) label.color = speaker.colour.words;
      if (takeOff(bullet, lanes())) return;
      bullet.destroy();
      if (tries > 1) TimerMgr.inst.once(PATIENCE.seconds, () => fly(tries - 1), owner);
    });
  fly(PATIENCE.tries);
  TimerMgr.inst.once(1, () => fly(1), owner);
  if (RandUtil.randInt(0, 1)) TimerMgr.inst.once(2, () => fly(1), owner);
}

/** With the match or the room: over the screen that follows, lines would only be in the way. */
export function endChat(): void {
  for (const bullet of flying()) {
    stopTweens(bullet);
    bullet.destroy();
  }
}

const flying = (): Node[] =>
  LayerMgr.inst.getLayer(ViewLayerType.MAX_LAYER)?.children.filter(({ name }) => name === PREFAB) ?? [];

/** False if it would run into another one in every lane. */
function takeOff(bullet: Node, lanes: Lanes): boolean {
  const layer = LayerMgr.inst.getLayer(ViewLayerType.MAX_LAYER);
  if (!layer) return true;
  layer.add(bullet);
  bullet.get(Layout)?.arrange();
  const others = flying();
  const start = stage.width;
  const isFree = (lane: number): boolean =>
    others.every(
      (other) => other === bullet || other.y !== lane || start - other.x >= (other.width + bullet.width) / 2 + GAP,
    );
  const lane = lanes.find(isFree);
  if (lane === undefined) return false;
  bullet.setPosition(start, lane);
  tween(bullet).to(SECONDS_TO_CROSS, { x: -start }).thenDestroy().start();
  return true;
}
