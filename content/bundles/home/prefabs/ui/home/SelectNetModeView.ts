import type { NodeData } from '../../../../../../src/engine/assets/PrefabData';
import {
  at,
  button,
  cascading,
  frame,
  group,
  holding,
  panel,
  picture,
  screen,
  squashing,
  tag,
  text,
} from '../../../../../kit';
import type { TileColour } from '../../../art/menu';

const WAY = { width: 600, height: 164 };

interface Way {
  readonly colour: TileColour;
  readonly scene: string;
  readonly caption: string;
  readonly about: string;
  readonly players: string;
}

function way(name: string, { colour, scene, caption, about, players }: Way): NodeData {
  const plate: NodeData = {
    name,
    ...WAY,
    parts: [{ type: 'Sprite', mode: 'sliced', sizeMode: 'own', frame: frame('home', `tile/${colour}`) }],
  };
  return squashing(
    holding(
      plate,
      at(-192, 8, picture('_scene', 'home', `net/${scene}`)),
      at(-82, 34, text('_label', caption, 'label', { size: 42, align: 'left', width: 250 })),
      at(-82, -22, text('_about', about, 'label', { size: 24, align: 'left', width: 370 })),
      at(230, 38, tag(players, 'orange')),
    ),
  );
}

const WAYS = [
  way('btnSingle', {
    colour: 'blue',
    scene: 'coop',
    caption: '合作闯关',
    about: '门各守各的，锅一起背',
    players: '2-4人',
  }),
  way('btnBoss', {
    colour: 'red',
    scene: 'boss',
    caption: '领主之战',
    about: '四个枕头，一个大块头',
    players: '2-4人',
  }),
  way('btnCommon', {
    colour: 'plum',
    scene: 'common',
    caption: '经典对抗',
    about: '一个来吃梦，六个不让吃',
    players: '2-7人',
  }),
  way('btnSole', { colour: 'green', scene: 'sole', caption: '1v1', about: '隔壁床的，出来单挑', players: '2人' }),
].map((each, i) => at(0, 286 - i * 174, each));

export default screen('SelectNetModeView', [
  panel('选择模式', 664, 980, [
    cascading(group('#ways', WAYS)),
    at(0, -408, button('btnJoin', 'orange', '加入房间', { width: 340, icon: 'house' })),
  ]),
]);
