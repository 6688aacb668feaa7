import { Container, Sprite as PixiSprite } from 'pixi.js';
import { awaitedPage, type Frame } from '../assets/Frame';
import type { Particle } from '../particles/Particle';
import type { Particles } from '../particles/Particles';
import type { Node } from '../tree/Node';
import { BoxView } from './BoxView';
import type { Textures } from './Textures';

/** The particles of an effect, below the node's children: one sprite for each, used again and again. */
export class ParticlesView extends BoxView {
  private readonly specks = new Container<PixiSprite>();

  constructor(node: Node) {
    super(node);
    this.specks.zIndex = -1;
    this.addChild(this.specks);
  }

  show(effect: Particles, textures: Textures): void {
    const { specks } = this;
    specks.blendMode = effect.data?.additive ? 'add' : 'normal';
    let used = 0;
    for (let i = 0; i < effect.count; i++) {
      const particle = effect.at(i);
      const frame = effect.frameOf(particle);
      awaitedPage(frame)?.need?.();
      if (!frame?.page.image) continue;
      const speck = specks.children[used++] ?? specks.addChild(new PixiSprite());
      speck.texture = textures.get(frame);
      speck.position.set(effect.xOf(particle), -effect.yOf(particle));
      dress(speck, particle, frame);
    }
    // To hide a sprite or take it away would make Pixi plan the whole picture anew.
    for (; used < specks.children.length; used++) {
      const spare = specks.children[used] as PixiSprite;
      spare.alpha = 0;
      spare.scale.set(0);
    }
  }
}

function dress(speck: PixiSprite, particle: Particle, { width, height, trimX, trimY, rect }: Frame): void {
  speck.anchor.set((width / 2 - trimX) / rect.width, (height / 2 - trimY) / rect.height);
  speck.scale.set(particle.size / width);
  speck.angle = -particle.angle;
  speck.alpha = particle.opacity / 255;
  speck.tint = coarse(particle.color);
}

/** Sixteen steps for each channel: the plain renderer keeps a copy of the picture for every colour that it ever drew. */
function coarse(color: number): number {
  const upper = color & 0xf0f0f0;
  return upper | (upper >> 4);
}
