import { voteBoards, voteNames } from '../../../art/hud/votes';
import { later, type Picture } from '../../../art/Picture';

const numbered = (folder: string, pictures: readonly Picture[]) =>
  Object.fromEntries(pictures.map((picture, i) => [`${folder}/${i + 1}`, picture]));

/** By the ids of `GAME_HARD_INFO`. */
export default later({ ...numbered('hardImage', voteBoards), ...numbered('hardName', voteNames) });
