import { conversationOf } from '../../server/community/parties';
import { GAME_STATUS, VOICE_ROOM_MESSAGE_TYPE as LINE } from '../../src/data/config/rooms';
import { PACK } from '../../src/framework/im';
import type { Try } from './Strangers';

const ROOM = '/community/game/trtc/room';

/** What guests could do to a party. */
export const IN_PARTIES: Readonly<Record<string, Try>> = {
  'throw guests out of a party that they have left themselves': async ({ ask, person, world }) => {
    const [owner, helper, guest] = [person('Olga'), person('Mallory'), person('Gil')];
    const party = world.parties.open(owner, { name: 'Open house' });
    for (const one of [helper, guest]) world.parties.enter(party.id, one);
    party.admins.add(helper.id);
    const throwOut = () =>
      ask(helper, `${ROOM}/kickOutRoomUser/common`, { roomId: party.id, targetAccountId: guest.id });
    await ask(helper, `${ROOM}/userLeaveRoom`, { roomId: party.id });
    const isOut = (await throwOut()).status === 1;
    world.parties.enter(party.id, helper);
    return isOut || (await throwOut()).status !== 1;
  },
  'go on in the chat of a party that has silenced them': async (strangers) => {
    const { parties } = strangers.world;
    const [owner, mallory] = [strangers.person('Olga'), strangers.person('Mallory')];
    const party = parties.open(owner, { name: 'Open house' });
    for (const one of [owner, mallory]) parties.enter(party.id, one);
    const [phone, other] = [await strangers.connect(mallory), await strangers.connect(owner)];
    for (const one of [phone, other]) await one.ask('enterRoom', { roomId: conversationOf(party) });
    let heard = 0;
    other.registerPackHandler(PACK.message, ({ data }) => {
      if (JSON.stringify(data).includes(String(mallory.id))) heard++;
    });
    party.silenced.set(mallory.id, Number.POSITIVE_INFINITY);
    for (const id of [1, 2, 3]) {
      const value = { type: LINE.FOLLOW_MSG, accountId: String(mallory.id) };
      const contents = [{ type: 'VOICECHAT_GROUP_MESSAGE', value: JSON.stringify(value) }];
      await phone.sendPack({ type: PACK.message, id: `${conversationOf(party)}:follow${id}`, data: { contents } });
    }
    return heard !== 1;
  },
  'keep players away from a party by a game that nobody plays': async ({ ask, person, world }) => {
    const [owner, mallory] = [person('Olga'), person('Mallory')];
    const party = world.parties.open(owner, { name: 'Draw with us', gameType: 2 });
    world.parties.sit(world.parties.enter(party.id, mallory), mallory.id, 1);
    await ask(mallory, '/community/game/sud/startGame/v2', {
      roomId: party.id,
      gameTypeStatus: GAME_STATUS.running,
    });
    return party.gameTypeStatus === GAME_STATUS.running;
  },
};
