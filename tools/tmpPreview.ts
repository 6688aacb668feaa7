import sharp from 'sharp';
import { place } from '../content/art/draw';
import { bang, cloud, freedSoul } from '../content/art/effects/hauntings';
import { flowerBed, ghostTopiary, hedge } from '../content/art/map/obstacles';
import { mapSkins, mapTiles } from '../content/art/map/tiles';
import { wrapSvg } from '../content/art/svg';

const all = [
  hedge(),
  flowerBed(),
  ghostTopiary(),
  place(-50, -50, mapTiles(mapSkins[1])[11]!),
  place(-50, -50, mapTiles(mapSkins[8])[11]!),
  freedSoul(),
]
  .map((s, i) => place(70 + i * 120, 80, s))
  .join('');
await sharp(
  Buffer.from(wrapSvg({ svg: '<rect width="760" height="160" fill="#363b5d"/>' + all, width: 760, height: 160 })),
)
  .png()
  .toFile('/tmp/room/fx.png');
