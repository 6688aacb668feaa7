/*
 * Builds ghosts out of household things: each exported function puts its drawings together and
 * returns them as a GhostKind, without input or shared state. The table of kinds calls them while
 * its module loads, so GhostKind is imported from there as a type only; a real import would close
 * a circle. ghost() later stacks the strings, tatters behind the body, then face, overFace, hat
 * and dangle in front. Coordinates are those of the standing figure, but a Piece, an arm or a held
 * thing is drawn around its own pivot.
 */
import { bothSides, fill, limb, place, stroke } from '../../draw';
import { piece } from '../../extras';
import { colours, type Tone } from '../../palette';
import { ellipse, roundRect } from '../../paths';
import { text } from '../../text';
import { solid, toneOf, toon } from '../../toon';
import { ball, DROP, HEART, puffy, speck, spiky } from '../../trinkets';
import { thinArm } from '../claw';
import type { GhostKind } from '../kinds';

/** Things that somebody lost or left behind. */

/** A tea bag, brewed eight times, that hasn't slept since. Its cup has become its hat. */
export function teaBag(): GhostKind {
  const tea: Required<Tone> = { base: '#d08436', shade: '#8d4a22', light: '#f6c98a' };
  // The seam further down follows this hem and has to change with it: its notch at 26,-20, for
  // example, lies between the hem's points 33,-18 and 20,-17.
  const bag =
    'M-15,-124H15Q20,-124 22,-118L58,-36Q62,-24 52,-22Q52,-4 42,-4Q34,-4 33,-18Q26,-24 20,-17Q20,6 8,6Q-4,6 -4,-15' +
    'Q-10,-23 -17,-17Q-17,-2 -27,-2Q-36,-2 -36,-19Q-39,-23 -43,-20Q-62,-20 -58,-36L-22,-118Q-20,-124 -15,-124Z';
  // Runs out to 70 on both sides, beyond the flanks, so that its ends don't show on the bag. The
  // leaves do the same.
  const dry = fill('M-70,-130H70V-94Q42,-84 20,-94T-20,-94T-70,-90Z', '#f3d9a4');
  const leaves =
    fill('M-70,-42Q-40,-52 -20,-42T24,-42T70,-44V10H-70Z', '#a85c28') +
    stroke('M-38,-36l6,-3M-18,-30l6,2M4,-35l6,-3M26,-31l5,3M-48,-26l5,2M40,-36l5,3M-6,-21l5,-2', '#5f7a2e', 4);
  const crease = stroke('M0,-124L-5,-104', '#b08a52', 2, 0.7);
  // Heavy lids over dark rings: it would so much like to sleep.
  const lid = (side: 1 | -1) => {
    // The -5 is the x where a face sits unless its kind says otherwise. Side 1 runs from -1 to 30
    // and side -1 from -9 to -40, which mirrors them around -5. Giving this ghost another face.x
    // would leave lids and rings behind.
    const edge = `M${side * 4 - 5},-85Q${side * 20 - 5},-85 ${side * 35 - 5},-77`;
    // Only the lower edge is inked, after the fill, so the lid blends into the bag at the top.
    return fill(`${edge}Q${side * 34 - 5},-102 ${side * 14 - 5},-98Z`, '#dfa25c') + stroke(edge, colours.ink, 2.8);
  };
  const rings = stroke('M-42,-66Q-28,-55 -14,-66M4,-66Q18,-55 32,-66', '#7a3f5e', 5, 0.75);
  // The handle comes first so that the cup hides its two ends. The cup stands on its rim, with its
  // foot on top.
  const cup =
    limb('M28,-146C50,-152 50,-122 27,-126', 5.5, '#5fd0c0', 2.4) +
    solid(
      'M-33,-114C-34,-142 -20,-154 -13,-154H13C20,-154 34,-142 33,-114Z',
      '#5fd0c0',
      stroke('M-36,-124H36', '#fff', 6),
    ) +
    solid(roundRect(-13, -161, 26, 8, 3), '#5fd0c0');
  const tag =
    limb('M0,0V14', 2, '#fff', 1.4) +
    solid('M-9,12H9L17,21V46H-17V21Z', '#ff5a6a') +
    text(0, 40, '茶', 21, { line: 0 });
  // To tilt the hat around 0,-112, the inner place moves that point to the origin and the outer
  // one turns the cup and moves it back. Without the inner shift the cup would swing around the
  // ground point and land far from the head.
  return {
    skin: tea,
    body: toon(bag, tea, { pattern: dry + leaves + crease }),
    // biome-ignore format: a line from left to right.
    seam: [[-58, -32], [-39, -22], [-10, -20], [26, -20], [52, -24], [59, -32]],
    hat: place(0, -112, place(0, 112, cup), { turn: -9 }),
    dangle: piece(44, -132, limb('M-12,-4Q-4,-8 0,0', 2, '#fff', 1.4) + tag),
    face: { y: -78, scale: 0.9 },
    overFace: rings + lid(-1) + lid(1),
    shoulder: [40, -62],
    arms: { drawing: thinArm('#f3d9a4'), spread: 30 },
  };
}

/** Lost the other one in the wash. */
export function sock(): GhostKind {
  const wool = toneOf('#4fd0c4');
  const path =
    'M-30,-128H44L42,-58C52,-40 48,-10 20,-8C-6,-6 -30,0 -52,0C-82,0 -84,-38 -56,-42C-42,-44 -34,-48 -33,-60Z';
  const stripes = stroke('M-40,-106H50M-30,-50Q-14,-30 -20,2M-8,-38Q2,-24 0,0', '#fff6e2', 7);
  const patches =
    fill(ellipse(-74, -18, 24, 30) + ellipse(48, -18, 25), '#ff7fa8') +
    stroke('M32,-28l11,7M29,-21l10,7M40,-31l-7,18', '#a8305e', 2);
  // The ribs start 3 above the cuff and end 2 below it, so that they cross its whole height.
  const ribs = stroke(
    'M-24,-140V-112M-12,-140V-112M0,-140V-112M12,-140V-112M24,-140V-112M36,-140V-112',
    '#d9568a',
    2.4,
  );
  // The origin is where the peg meets the top of the cuff: its jaws reach 12 further down and so
  // overlap the wool.
  const peg =
    solid('M-9,-30H-3L0,-12L3,-30H9L7,12H-7Z', '#ffd23f') +
    stroke('M0,-10V12', colours.ink, 1.8) +
    ball(0, -8, 3.5, '#dfe4f7');
  // No arm drawing is given, so arm() falls back to sleeves in the colour of the wool, here at
  // 0.72 of their size. The loose thread is a tail and lies behind the sock, which hides where it
  // starts.
  return {
    skin: wool,
    body:
      toon(path, wool, { shadeEdge: 7, pattern: stripes + patches }) +
      solid(roundRect(-35, -137, 84, 23, 8), '#ff7fa8', ribs),
    hat: place(22, -136, peg, { turn: 16 }),
    tail: piece(42, -22, limb('M0,0C14,12 30,8 28,-2C26,-10 16,-4 22,4C28,12 42,6 42,-6', 2.6, '#ff7fa8', 1.8)),
    face: { x: 3, y: -84, scale: 0.92 },
    shoulder: [34, -78],
    arms: { scale: 0.72, spread: 58 },
  };
}

/** A broken umbrella with a rain cloud of its own. */
export function umbrella(): GhostKind {
  const silk = toneOf('#ffc93a');
  const canopy =
    'M-68,-46C-68,-92 -38,-118 0,-118C38,-118 62,-98 66,-66L56,-64L60,-54L46,-44Q34,-54 22,-40Q0,-50 -22,-40Q-34,-54 -46,-43Q-56,-54 -68,-46Z';
  // One half is drawn and then mirrored. The fill goes out to 80, past the canopy's edge at 66, to
  // leave no gap along the rim.
  const panels = bothSides(
    fill('M0,-120Q44,-96 46,-40H80V-120Z', '#ff9a3c') + stroke('M0,-120Q44,-96 46,-42', colours.ink, 1.8, 0.5),
  );
  const patch = place(30, -104, speck(roundRect(-8, -6, 16, 12, 2), '#6fd0ff'), { turn: 32 });
  const rib = limb('M54,-80L76,-88L84,-74', 2.4, '#dfe4f7', 1.8);
  const cloud = solid(puffy(0, -156, 30, 11, 9), '#a4acd8');
  const rain = stroke('M-24,-136l-2,6M-12,-134l-2,7M14,-134l-2,7M26,-136l-2,6', '#8fdcff', 3);
  // The stick turns around 0,-48, just behind the scalloped edge, which is at -45 in the middle.
  // Tatters are painted before the body, so the canopy hides the joint. The broken rib comes
  // before the canopy for the same reason.
  return {
    skin: silk,
    body: rib + limb('M0,-116V-127', 4, '#dfe4f7') + toon(canopy, silk, { pattern: panels + patch }),
    tatters: [piece(0, -48, limb('M0,0V26', 4, '#dfe4f7') + limb('M0,26V36C0,52 -22,52 -22,37', 8, '#ff5a6a'))],
    hat: cloud + rain,
    face: { y: -84, scale: 0.88 },
    shoulder: [30, -54],
    arms: { drawing: thinArm('#dfe4f7'), scale: 0.85, spread: 22 },
    mote: piece(50, -30, place(0, 0, speck(DROP, '#8fdcff'), { scale: 0.7 })),
  };
}

/** Four years of dust from under the bed, which never comes alone. */
export function dustBall(): GhostKind {
  const dust = toneOf('#b9b0d6');
  const lint = stroke('M-40,-44q6,8 14,3M22,-34q8,4 14,-4M-20,-106q6,-6 13,-2M30,-100q7,1 8,8', '#7f75a8', 2.4);
  const button =
    speck(ellipse(36, -52, 8), '#ff7fa8') + fill(ellipse(33.5, -52, 1.5) + ellipse(38.5, -52, 1.5), colours.ink);
  // The pivot lies 12 above the middle of the ball, and the inner place moves the drawing back
  // down. So young(-52, -12, 20) is centred on -52,-12 but swings from -52,-24. The eyes keep
  // their size whatever the radius.
  const young = (x: number, y: number, radius: number) => {
    const glare = bothSides(speck('M2,-1L10,-5Q10,4 5,3Z', colours.ghostEye));
    return piece(x, y - 12, place(0, 12, solid(spiky(0, 0, radius, radius, 9), '#d3cce8') + glare));
  };
  const bottleCap = solid(
    'M-19,-10Q0,-16 19,-10L24,4L16,1L12,6L4,2L0,7L-4,2L-12,6L-16,1L-24,4Z',
    '#ff5a6a',
    stroke('M-12,-8V2M0,-9V3M12,-8V2', '#fff', 2, 0.6),
  );
  // The young are tatters and peek out from behind the big ball, whereas the button is added after
  // the body and lies on top.
  return {
    skin: dust,
    body: toon(spiky(0, -74, 62, 58, 21), dust, { shadeEdge: 7, pattern: lint }) + button,
    tatters: [young(-52, -12, 20), young(28, -4, 17), young(62, -22, 19)],
    hat: place(-10, -128, bottleCap, { turn: -12 }),
    face: { y: -80, scale: 1 },
    shoulder: [44, -76],
    arms: { drawing: thinArm('#b9b0d6'), scale: 0.75, spread: 72 },
    mote: piece(56, -104, speck(spiky(0, 0, 7, 7, 6), '#d3cce8')),
  };
}

function stamp(x: number, y: number, turn: number, colour: string): string {
  // Centred on the origin, so that a stamp turns around its own middle. The picture leaves a white
  // margin of 3 on each side.
  const drawing =
    speck(roundRect(-10, -12, 20, 24, 1), '#fff') +
    fill(roundRect(-7, -9, 14, 18, 1), colour) +
    place(0, 0, fill(HEART, '#fff'), { scale: 0.45 });
  return place(x, y, drawing, { turn });
}

/** The letter that never arrived, and still wants to see the postie. */
export function lostLetter(): GhostKind {
  const paper = toneOf('#fff6e8');
  const envelope = roundRect(-58, -108, 116, 80, 7);
  // Dash and gap add up to 32, and the second colour is shifted by half of that. Along the edge
  // this gives 10 red, 6 bare, 10 blue, 6 bare. Other dash lengths need another offset to stay
  // even.
  const border = (colour: string, offset: number) =>
    `<path d="${envelope}" fill="none" stroke="${colour}" stroke-width="13" stroke-dasharray="10 22" stroke-dashoffset="${offset}"/>`;
  const postmark = stroke(`${ellipse(-38, -48, 9)}M-30,-43q4,-3 8,0t8,0`, '#7d5fe0', 1.8, 0.7);
  // The lower edge is torn in a zigzag around the length: 30 gives 30, 25, 32, 25, 30. Pages hang
  // from -36, which is 8 behind the envelope's lower edge. A positive turn swings the lower end to
  // the left, so the outer two fan outwards.
  const page = (x: number, turn: number, length: number) => {
    const slip = `M-13,0H13V${length}L6,${length - 5}L0,${length + 2}L-6,${length - 5}L-13,${length}Z`;
    return piece(x, -36, place(0, 0, solid(slip, '#d6e8ff', stroke('M-8,14H8M-8,20H5', '#6f86c8', 2)), { turn }));
  };
  // The stem runs through the origin, where the hand grips it. arm() sets it 46 * 0.85, about 39,
  // from the shoulder and turns it against the arm, so that it stays upright in each pose.
  const rose =
    limb('M0,12Q-3,-8 0,-30', 3, '#57cf6c', 1.6) +
    speck('M0,-12Q10,-22 15,-14Q9,-7 0,-12Z', '#57cf6c') +
    ball(0, -36, 11, '#f0384a') +
    stroke('M-5,-37Q0,-44 5,-37Q4,-32 -1,-34', '#ffb0b8', 2.2);
  // Starts at 50, behind the envelope that reaches to 58, so no gap opens at the root.
  const wing = solid('M50,-88C56,-116 74,-130 94,-130Q96,-116 86,-112Q92,-102 80,-98Q82,-84 50,-78Z', '#d6e8ff');
  return {
    skin: paper,
    body:
      toon(envelope, paper, { pattern: postmark, over: border('#ff5a6a', 0) + border('#4c8dff', 16) }) +
      stamp(42, -46, 12, '#57cf6c') +
      stamp(50, -102, 20, '#ff9a3c') +
      stamp(-52, -104, -16, '#a56bff'),
    tatters: [page(-30, 10, 30), page(0, 0, 36), page(30, -12, 30)],
    cloak: bothSides(wing),
    hat:
      solid('M-44,-110L-5,-143Q0,-147 5,-143L44,-110Z', '#ffe2c0') +
      place(0, -125, solid(HEART, '#f0384a'), { scale: 1.15 }),
    face: { y: -79, scale: 0.95 },
    overFace: bothSides(fill(ellipse(37, -62, 8, 5), '#ff7d8c', 0.6)),
    shoulder: [52, -62],
    arms: { drawing: thinArm('#fff6e8'), scale: 0.85, spread: 34 },
    held: { left: rose },
  };
}
