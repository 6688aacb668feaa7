import { awaitedPage } from '../assets/Frame';
import type { Particles } from '../particles/Particles';
import { centredEdges } from './edges';
import { Patch } from './Patch';
import type { Pen } from './Pen';
import type { Textures } from './Textures';
import { Transform } from './Transform';
import type { View } from './View';

const RAD = Math.PI / 180;

const speck = new Patch();
const carrier = { x: 0, y: 0, cos: 1, sin: 0, scaleX: 1, scaleY: 1 };
const onCarrier = new Transform();

/** The particles of an effect. All about them changes in every frame, so nothing is kept. */
export class ParticlesView implements View {
  constructor(
    readonly visual: Particles,
    private readonly textures: Textures,
  ) {}

  paint(): void {}

  draw(pen: Pen, at: Transform): void {
    const effect = this.visual;
    speck.additive = effect.data?.additive ?? false;
    for (let i = 0; i < effect.count; i++) {
      const particle = effect.at(i);
      const frame = effect.frameOf(particle);
      awaitedPage(frame)?.need?.();
      if (!frame?.page.image) continue;
      speck.set(this.textures.get(frame), centredEdges(frame, 0, 0));
      speck.color = coarse(particle.color);
      carrier.x = effect.xOf(particle);
      carrier.y = effect.yOf(particle);
      carrier.cos = Math.cos(particle.angle * RAD);
      carrier.sin = Math.sin(particle.angle * RAD);
      carrier.scaleX = carrier.scaleY = particle.size / frame.width;
      pen.patch(speck, onCarrier.carry(carrier, particle.opacity, at));
    }
  }
}

/** Sixteen steps for each channel: the plain canvas keeps a copy of the picture for every colour that it ever drew. */
function coarse(color: number): number {
  const upper = color & 0xf0f0f0;
  return upper | (upper >> 4);
}
