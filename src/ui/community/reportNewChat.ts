import { G, ke } from '../../framework';
import type { Id } from '../../model/ids';

/** Where a private chat was started, by the numbers of the statistics. */
const BEGINS_AT = {
  people: 1,
  newFriend: 2,
  profile: 3,
  room: 4,
  post: 5,
  tip: 6,
  sharing: 7,
  match: 8,
  home: 9,
  listOverGame: 10,
  game: 11,
} as const;

/** Reports a new private chat to the statistics. */
export const reportNewChat = (
  place: keyof typeof BEGINS_AT,
  chat_receiver: Id | undefined,
  uid: Id | undefined,
): void =>
  G.biCommunity.event('begin_chat', {
    chat_type: BEGINS_AT[place],
    chat_receiver,
    im_room_id: `${ke.IM.TALK.private}:${G.accCtrl.data.uid}:${uid}`,
  });
