import { Node } from '../../engine/tree/Node';
import { stopTweens } from '../../engine/tween/tween';
import { BOSS_SKIN, BOSS_SKIN_ONLINE, BundleName, SKIN_TYPE } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { Head } from '../../game_scene/hud/Head';
import { SkinMgr } from '../../progression/skins/SkinMgr';
import { SpineMgr } from '../../ui/effects/SpineMgr';
import { setLabel } from '../../ui/nodes/labels';
import { loopRotate } from '../../ui/nodes/pulses';
import { showEach } from '../../ui/nodes/showEach';
import type { Binding } from '../../ui/views/binding';
import { cheeringPicture, type NameTag, type Outcome } from './outcome';

type Ui = Binding<'game/ResultsView'>;

/** The boss is drawn larger than the others, and still tops them. */
const LARGE: Readonly<Partial<Record<number, number>>> = { [BOSS_SKIN]: 0.6, [BOSS_SKIN_ONLINE]: 0.72 };

/**
 * Shows dawn or night over the town, who cheers or dances there, and what is to be told of the game. At the hidden ending,
 * a picture of its own takes the winner's place.
 */
export function drawOutcome(ui: Ui, outcome: Outcome, isHiddenEnding: boolean): void {
  const { isWin, coin, title } = outcome;
  stopTweens(ui.imgLight);
  loopRotate(ui.imgLight);
  setLabel(ui.labNum, coin);
  setLabel(ui.labContent, isWin ? Lg.RESULT.WON : Lg.RESULT.LOST);
  ui.won.active = isWin;
  ui.lost.active = !isWin;
  LoadMgr.inst.setSprite(ui.imgTitle, BundleName.DIALOG, title);
  showFigures(ui, outcome);
  showWinner(ui, outcome, isHiddenEnding);
}

function showFigures(ui: Ui, outcome: Outcome): void {
  const { figures = [], sleepers } = outcome;
  const hasFace = showFace(ui, outcome);
  // A single face tells more, and leaves no room for the others.
  const hasSleepers = showSleepers(ui, hasFace ? [] : sleepers);
  ui.figures.active = figures.length > 0 || hasFace || hasSleepers;
  showEach([ui.figure0, ui.figure1], figures, (card, [caption, value]) => {
    setLabel(card.child('_caption'), caption);
    setLabel(card.child('_figure'), value);
  });
}

function showSleepers(ui: Ui, sleepers: Outcome['sleepers'] = []): boolean {
  showEach(ui.sleepers.children, sleepers, (node, sleeper) => {
    const head = new Head(node);
    head.picture = sleeper.head;
    head.isDead = sleeper.isLost;
  });
  ui.sleepers.active = sleepers.length > 0;
  return ui.sleepers.active;
}

/** The rival in a duel, or whose fault a lost night is. */
function showFace({ face, imgFace, labFace, labFaceCaption }: Ui, { rival, culprit }: Outcome): boolean {
  face.active = rival !== undefined || culprit !== undefined;
  setLabel(labFaceCaption, rival ? Lg.RESULT.RIVAL : Lg.RESULT.CULPRIT);
  if (rival) {
    LoadMgr.inst.setSprite(imgFace, BundleName.GAME, `head/${rival.head}`);
    setLabel(labFace, rival.name);
  } else if (culprit !== undefined) {
    LoadMgr.inst.setSprite(imgFace, BundleName.GAME, `head/boss_${culprit}`);
    setLabel(labFace, SkinMgr.inst.getCfgByIndex(SKIN_TYPE.GHOST, culprit - 1)?.name ?? Lg.RESULT.BOSS);
  }
  return face.active;
}

function showWinner(ui: Ui, outcome: Outcome, isHiddenEnding: boolean): void {
  const { haveSleepersWon, winner, tag, friends, dancer } = outcome;
  ui.dawnSky.active = ui.dawnTown.active = haveSleepersWon;
  ui.nightSky.active = ui.nightTown.active = !haveSleepersWon;
  showEach([ui.friend0, ui.friend1], friends, (place, friend) => {
    LoadMgr.inst.setSprite(place.child('_picture'), BundleName.DIALOG, cheeringPicture(friend.skin));
    showTag(place.child('_tag'), friend.tag);
  });
  showTag(ui.ownTag, dancer === undefined ? tag : undefined);
  // Each in his skin, but for the double of whoever is in the middle.
  ui.ghost0.active = dancer !== 2;
  ui.ghost1.active = dancer !== 3;
  LoadMgr.inst.setSprite(ui.imgHand, BundleName.DIALOG, winner);
  ui.imgHand.active = !isHiddenEnding && dancer === undefined;
  for (const last of [...ui.dancer.children]) last.destroy();
  if (dancer !== undefined) dance(ui.dancer, dancer);
  ui.eggNode.active = isHiddenEnding;
}

function showTag(node: Node | undefined, tag: NameTag | undefined): void {
  if (!node) return;
  node.active = tag !== undefined;
  if (!tag) return;
  setLabel(node.child('_name'), tag.name);
  const plate = node.child('_plate');
  if (plate) plate.color = tag.colour;
}

/** The ghost that the player has just seen at his bed, or has played. */
function dance(place: Node, skin: number): void {
  const ghost = place.add(new Node(`boss${skin}`));
  ghost.scale = LARGE[skin] ?? 1;
  const skeleton = SpineMgr.inst.createSpine(ghost, ghost.name);
  skeleton.play('dance', { loop: true });
  // The bed that it hops on has one already.
  skeleton.setSlotColor('shadow', 0, 0);
}
