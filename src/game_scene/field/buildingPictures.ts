import { Sprite } from '../../engine/picture/Sprite';
import { Node } from '../../engine/tree/Node';
import { BundleName, Res } from '../../foundation/define/Const';
import { BUILD } from '../../foundation/define/GameDefine';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { RESTING_AIM } from './buildingClips';

/** What a row of any building table says about its look. */
export interface BuildingLook {
  readonly group_id: BUILD;
  readonly res: string;
}

/** The pictures have their cell in the middle, and most reach above it. An icon is brought back into its square. */
const AS_ICON = { y: -6, scale: 1 };
const BED_AS_ICON = { y: -14, scale: 0.8 };

/** Shows a building in a dialog: about 110 × 110 around the node's middle, in place of the one that was drawn there before. */
export function drawBuilding(node: Node, row: BuildingLook): void {
  const icon = node.child('building') ?? node.add(new Node('building'));
  const { y, scale } = row.group_id === BUILD.BED ? BED_AS_ICON : AS_ICON;
  icon.y = y;
  icon.scale = scale;
  updateBuildingRes(icon, row);
  restBarrel(icon, row);
}

/** Stacks the row's pictures in the children "1", "2" and "3". */
export function updateBuildingRes(node: Node, { res }: BuildingLook): void {
  const pictures = res.split('_');
  for (const [index, part] of node.children.entries()) part.active = index < pictures.length;
  for (const [index, picture] of pictures.entries()) {
    const part = node.children[index] ?? node.add(new Node(`${index + 1}`));
    if (!part.get(Sprite)) part.addComponent(Sprite);
    LoadMgr.inst.setSprite(part, BundleName.GAME, Res.BUILDING_ICON + picture);
  }
}

export function restBarrel(node: Node, row: BuildingLook): void {
  const barrel = node.child('2');
  if (barrel) barrel.angle = row.group_id === BUILD.CANNON ? RESTING_AIM : 0;
}

/** The higher levels lie on a page that the start doesn't wait for. Asked for one level ahead, they never pop in. */
export function preloadBuilding(row: BuildingLook | null): void {
  for (const picture of row?.res.split('_') ?? []) {
    LoadMgr.inst.preloadPictures(BundleName.GAME, Res.BUILDING_ICON + picture, 'frame', () => {});
  }
}
