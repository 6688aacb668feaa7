import { Sprite } from '../engine/picture/Sprite';
import { Node } from '../engine/tree/Node';
import { LoadMgr } from '../foundation/loading/LoadMgr';

const PICTURE = '_remotePicture';

/** Shows a picture from any address in a frame, as large as it fits. One that comes late doesn't replace a newer one. */
export function showRemotePicture(frame: Node, url: string | undefined): void {
  frame.child(PICTURE)?.destroy();
  if (!url) return;
  const picture = frame.add(new Node(PICTURE));
  picture.addComponent(Sprite);
  LoadMgr.inst.setExternalSprite(picture, url, () => {
    picture.scale = Math.min(frame.width / picture.width, frame.height / picture.height);
  });
}
