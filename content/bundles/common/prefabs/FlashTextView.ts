/*
 * A line of text on the toast's bubble, with a moon over its upper left corner.
 */
import { group, pin, richText, sized, sliced, withParts } from '../../../kit';

const [WIDTH, HEIGHT] = [640, 70];

/** The picture has room around its line. */
const ground = pin({ top: -4, bottom: -4, left: -4, right: -4 }, sliced('_ground', 'toast', WIDTH + 8, HEIGHT + 8));
const moon = pin({ left: -10, top: -18 }, sized('_moon', 'common', 'toast/moon', 52));
/**
 * Of the 640, 72 stay free, which leaves 568 for the words.
 */
const words = { ...richText('RichText', '金币不够啦，再睡一会儿吧', WIDTH - 72), color: 0xffffff };

export default withParts(group('FlashTextView', [ground, moon, words], WIDTH, HEIGHT), { type: 'FlashTextView' });
