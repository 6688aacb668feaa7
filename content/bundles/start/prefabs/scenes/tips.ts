import { group, paragraph, pin, stretched } from '../../../../kit';

const ADVICE = '健康游戏提示：挑好游戏玩，护好个人信息，不轻信陌生人\n玩一会儿就歇歇眼睛，安排好时间，今晚也要早点睡';

const advice = pin({ bottom: 20 }, paragraph('_advice', ADVICE, 672, 'message', { size: 18, colour: '#b9aae6' }));

// Advice asks for no consent: the button has nothing to show.
export default stretched(group('tips', [advice, group('btnAgree', [])]));
