import type { RecordOf } from '../../src/data/records';
import type { World } from './world';

/** How a list of parties marks them. */
const AMONG_PARTIES = 2;
const MOST_FACES = 5;

export interface GameRoom extends RecordOf<'IMaGameDetail'> {
  id: number;
  name: string;
  /** Whatever people speak: the riddles are the same. */
  langs: readonly string[];
  faces: string[];
  sign?: { title: string; cover: string };
}

/** The open rooms of the partner game, which keeps them itself. */
export const gameRooms = ({ games: { castle }, accounts }: World): GameRoom[] =>
  castle.rooms().map((room) => {
    const hall = castle.halls.get(room.id);
    return {
      name: '',
      ...room,
      langs: ['zh', 'en', 'spa'],
      faces: (hall?.playerIds ?? []).flatMap((id) => accounts.get(id)?.headImage ?? []),
      sign: hall && castle.signs.get(hall),
    };
  });

/** The same room as it stands among the parties. */
export const amongParties = ({ id, name, sign, ownerId, curUserCount, faces }: GameRoom): RecordOf<'IRoomDetail'> => ({
  id,
  jumpId: id,
  name: sign?.title ?? name,
  cover: sign?.cover,
  ownerId,
  type: AMONG_PARTIES,
  onlineNum: curUserCount,
  audienceNum: curUserCount,
  headImgList: faces.slice(0, MOST_FACES),
});
