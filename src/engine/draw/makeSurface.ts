import { report } from '../host/report';
import { CanvasSurface } from './CanvasSurface';
import { GlSurface } from './GlSurface';
import type { Surface } from './Pen';

const NIGHT = 0x1b1730;

/** WebGL, or plain canvas where there is none or where it is asked for. */
export async function makeSurface(plain: boolean): Promise<Surface> {
  if (!plain) {
    try {
      return await GlSurface.create(NIGHT);
    } catch (error) {
      report(error);
    }
  }
  return new CanvasSurface(NIGHT);
}
