/*
 * Builds the debug panel: titled sections of small buttons, each made from a map of node names to
 * captions. The maps pass through keys into buttons and through section into a grid, and the
 * sections stack in one column. Nothing here acts on a press; code elsewhere has to find the
 * buttons by their names.
 */
import type { NodeData } from '../../../../../src/engine/assets/PrefabData';
import {
  at,
  type ButtonColour,
  button,
  column,
  editBox,
  grid,
  hidden,
  panel,
  row,
  screen,
  text,
} from '../../../../kit';

/**
 * Four columns of 160 make 640, which just fits the panel's 664, so one more column or a wider
 * button would stick out.
 */
const COLUMNS = 4;
const WIDTH = 160;

const key = (name: string, colour: ButtonColour, caption: string): NodeData =>
  button(name, colour, caption, { size: 'small', width: WIDTH });

/**
 * Object.entries keeps the order in which string keys were written, so the order of a map is the
 * order on screen. A name made of digits only would jump to the front.
 */
const keys = (colour: ButtonColour, captions: Record<string, string>): NodeData[] =>
  Object.entries(captions).map(([name, caption]) => key(name, colour, caption));

/**
 * A grid fills row by row: four buttons take one row, and a fifth starts another and pushes down
 * all that follows.
 */
const section = (title: string, buttons: NodeData[]): NodeData =>
  column([text('_title', title, 'body'), grid(COLUMNS, buttons, { gap: 0 })], { gap: 0 });

const game = keys('orange', {
  btnAddCoin: '加金币',
  btnNextWave: '下一波',
  btnAddGhostLv: '噬眠者lv+1',
  btnGuideJump: '跳过新手引导',
});

/**
 * These seven and btnReset, which is added below in red, make two full rows of four.
 */
const progress = keys('green', {
  btnAddFreeAd: '免费卷+1',
  btnUnlockNick: '解锁称号+1',
  btnFindSkin: '发现欧气皮肤',
  btnPiece: '添加碎片',
  btnAddGradeExp100: '段位经验+100',
  btnAddGradeExp10000: '段位经验+10000',
  btnAddBattlePassExp: '通行证经验+100',
});

/**
 * The captions show the state at the start; a switch that changes its wording has to set the text
 * itself.
 */
const switches = keys('purple', {
  btnSpine: '关闭spine',
  btnGhostHP: '鬼血条',
  btnCoin: '隐藏金币',
  btnUpgrade: '隐藏升级',
  btnEffect: '关闭特效',
  btnVideo: '免视频',
  btnVideoError: '视频异常：关',
});

const online = keys('blue', {
  btnTest: '测试',
  btnNetAddLevel: '联机关卡+10',
  btnNetAddCoin: '联机加金币',
  btnReplay: '重播',
  btnUploadReplay: '上传上局数据',
  btnSave: '保存操作数据',
});

/**
 * All four share one caption, so only their names tell them apart.
 */
const retired = ['btnFromMp', 'btnMisClick', 'btnForceInsert', 'btnStrongCus'].map((name) =>
  key(name, 'grey', '废弃接口'),
);

/**
 * btnCrossWall is hidden but still counts as the eighth button of its section.
 */
const sections = column(
  [
    section('对局', game),
    section('存档', [...progress, key('btnReset', 'red', '清空存档')]),
    section('显示与视频', [...switches, hidden(key('btnCrossWall', 'purple', '显示 可穿透墙体'))]),
    section('联机与录像', online),
    button('btnSaveServer', 'blue', '保存数据到服务器', { size: 'small', width: 2 * WIDTH }),
    row([editBox('editbox', 440, 'Enter text here...'), key('btnEnter', 'blue', '加入房间')]),
    text('labRoomId', '', 'body', { width: COLUMNS * WIDTH }),
    row(retired, { name: 'retired', gap: 0 }),
  ],
  { gap: 6 },
);

/**
 * Anchored at its top edge, the column keeps its start at y 468 and grows downwards with each
 * section.
 */
export default screen('GMView', [at(0, -20, panel('调试', 664, 1130, [at(0, 468, { ...sections, anchorY: 1 })]))]);
