/*
 * Puts a small version label on the scene, then fills in its text once the version JSON has loaded
 * from the resources bundle.
 */
import { Widget } from '../engine/layout/Widget';
import { Label } from '../engine/text/Label';
import { Node } from '../engine/tree/Node';
import { App } from '../foundation/channels/App';
import { LoadMgr } from '../foundation/loading/LoadMgr';

/** Writes the version into the top left corner, on the channels that have one. */
export function initVersion(scene: Node): void {
  if (!App.VERSION) return;
  const node = scene.add(new Node('version'));
  node.opacity = 180;
  node.anchorX = 0;
  node.setSize(31, 18);
  const widget = node.addComponent(Widget);
  widget.left = 0;
  widget.top = 0;
  const label = node.addComponent(Label);
  label.size = 15;
  const write = (_: Error | null, content?: { version: string }): void => {
    // The answer can come after the label has stopped being valid, and a load without content has
    // nothing to show; both leave the text alone.
    if (content && label.isValid) label.text = `VERSION:${App.VERSION}.${content.version}`;
  };
  LoadMgr.inst.loadAssetFromBundle('resources', 'version', write, 'json');
}
