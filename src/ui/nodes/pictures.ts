import { Sprite } from '../../engine/picture/Sprite';
import { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import { BundleName } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';

/** Hides the mark of a video where players see none. */
export function updateVideoIcon(node: Node): void {
  if (App.NO_AD) node.active = false;
}

export function setBtnSpr(node: Node, selected: boolean): void {
  LoadMgr.inst.setSprite(node, BundleName.GAME, `image/${selected ? 'selecet' : 'unselecet'}`);
}

/** Shows a picture as large as the node's parent has room for. The one before goes at once, not when this one has come. */
export function showFitted(node: Node, bundle: string, path: string): void {
  clearSprite(node);
  LoadMgr.inst.setSprite(node, bundle, path, fitIntoParent);
}

export function fitIntoParent(node: Node): void {
  const room = node.parent ?? node;
  const scale = Math.min(room.width / node.width, room.height / node.height);
  // A file from elsewhere may be an empty picture.
  if (Number.isFinite(scale)) node.scale = scale;
}

export function clearSprite(node: Node): void {
  const sprite = node.get(Sprite);
  if (sprite) sprite.frame = null;
}

/** The sprite of the node's child with this name, made where it is missing. */
export function getExtraSprite(node: Node, name: string): Sprite {
  const child = node.child(name) ?? node.add(new Node(name));
  child.setPosition(0, 0);
  return child.get(Sprite) ?? child.addComponent(Sprite);
}

// There is nothing to do for these yet.
export function checkIconAndTitlePos(): void {}
export function reddot(): void {}
export function getSpriteSplash(): void {}
