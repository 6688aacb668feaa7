import { REMOTE } from '../../foundation/define/const/Def';

/** Where sounds that aren't part of a bundle lie on the resource server, or beside the game's page. */
export const REMOTE_SOUNDS = `${REMOTE}/sounds_v1.0`;
