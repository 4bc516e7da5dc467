import type { RecordOf } from '../../src/data/records';
import { EVERYBODY } from './reader';
import type { Account, World } from './world';

/** The type that marks them in a list of parties. */
const AMONG_PARTIES = 2;
const MOST_FACES = 5;

export interface GameRoom extends RecordOf<'IMaGameDetail'> {
  id: number;
  name: string;
  langs: readonly string[];
  faces: string[];
  sign?: { title: string; cover: string };
}

/** The riddles exist in all of them, so every room can be played in any. */
export const CASTLE_LANGUAGES: readonly string[] = ['zh', 'en', 'spa'];

/** The open rooms of the partner game, which manages them itself. */
export const gameRooms = ({ world, me }: { world: World; me: Account }): GameRoom[] => {
  const { castle } = world.games;
  return castle.rooms(me).map((room) => {
    const hall = castle.halls.get(room.id);
    return {
      name: '',
      ...room,
      langs: CASTLE_LANGUAGES,
      faces: (hall?.playerIds ?? []).map((id) => world.faceFor(EVERYBODY, id).headImage),
      sign: hall && castle.signs.get(hall),
    };
  });
};

/** The same room in a list of parties. */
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
