import type { Id } from '../community/circles';
import type { Party } from '../community/parties';
import { publicInfo, type World } from '../community/world';
import type { Call, Router } from '../router';
import { pageOf } from './lists';

interface Body {
  value?: string;
  roomId?: Id;
  targetAccountId?: Id;
  status?: Id;
  accountIds?: Id[];
  forbidAccountId?: Id;
  forbidTime?: Id;
  currentPage?: number;
  pageSize?: number;
}

const MINUTE_MS = 60_000;

/** Rooms as pages list, find and manage them one by one. */
export function partyPages(router: Router): void {
  const on = (path: string, run: (call: Call<Body>) => unknown) => router.on<Body>('community', `/game/${path}`, run);

  const row = (room: Party, { world, me }: Call<Body>) => {
    const { id: createAccountId, nickname, headImage, sex } = world.accounts.get(room.ownerId) ?? world.guide;
    const { id, name, code, cover, gameType, lang, onlineNum } = world.parties.record(room, me);
    return {
      ...{ id, name, code, cover, gameType, lang, roomType: 0, roomUserNum: onlineNum, classificationId: gameType },
      ...{ createAccountId, nickname, createNickname: nickname, headImage, createHeadImage: headImage, sex },
    };
  };
  on('trtc/room/search', (call) => {
    const text = String(call.body.value ?? '').trim();
    const found = [...call.world.parties.rooms.values()].filter(
      ({ name, code }) => String(code) === text || name.toLowerCase().includes(text.toLowerCase()),
    );
    return pageOf(found, call.body).map((room) => ({
      ...row(room, call),
      highLightName: String(room.code) === text ? '' : text,
    }));
  });
  on('trtc/room/recommend/room/list', (call) =>
    pageOf([...call.world.parties.rooms.values()], call.body).map((room) => row(room, call)),
  );
  on('user/room/info/list', (call) =>
    (call.body.accountIds ?? []).flatMap((id) => {
      const room = call.world.parties.withUser(Number(id));
      return room ? { ...row(room, call), roomId: room.id, accountId: Number(id) } : [];
    }),
  );
  on('trtc/roomBlack/getBlackList', ({ world, me, body }) => {
    const { blacklist } = world.parties.managed(body.roomId, me);
    return pageOf([...blacklist], body).flatMap((id) => publicInfo(world.accounts.get(id) ?? world.guide));
  });

  // Who may not speak for a while

  const silence = ({ parties }: World, room: Party, { forbidAccountId }: Body, forbidTime: number) => {
    room.silenced.set(Number(forbidAccountId), forbidTime);
    parties.tell(room, 'ROOM_USER_BID_SPEAK', { data: { forbidAccountId, forbidTime, roomId: room.id } });
  };
  on('trtc/room/queryForbidSpeak', ({ world, me, body }) => {
    const until = world.parties.find(body.roomId).silenced.get(Number(body.forbidAccountId ?? me.id)) ?? 0;
    return { isForbid: Number(until > world.now()), forbidTime: until };
  });
  on('trtc/room/forbidSpeak', ({ world, me, body }) => {
    silence(world, world.parties.managed(body.roomId, me), body, world.now() + Number(body.forbidTime) * MINUTE_MS);
  });
  on('trtc/room/relieveForbidSpeak', ({ world, me, body }) => {
    silence(world, world.parties.managed(body.roomId, me), body, 0);
  });

  for (const path of ['list', 'detail', 'getUserList']) {
    on(`trtc/room/${path}`, (call) => {
      const room = call.body.roomId && call.world.parties.find(call.body.roomId);
      if (!room) return pageOf([...call.world.parties.rooms.values()], call.body).map((each) => row(each, call));
      const here = [...room.seats.filter((id) => id > 0), ...room.audiences];
      return path === 'detail' ? row(room, call) : here.map((id) => publicInfo(call.world.accounts.get(id) ?? call.me));
    });
  }
  on('trtc/room/createDismissRoom', ({ world, me, body }) => world.parties.dismiss(body.roomId, me));
  on('trtc/room/createRemoveUser', ({ world, me, body }) => {
    world.parties.leave(world.parties.managed(body.roomId, me), Number(body.targetAccountId));
  });
  on('trtc/room/updateRoomFollow', ({ world, me, body }) => {
    const owner = world.accounts.get(world.parties.find(body.roomId).ownerId);
    if (owner) world.follow(me, owner, !!Number(body.status));
  });
  on('trtc/room/detailCheck', ({ world, me, body }) => {
    world.parties.checkEntry(body.roomId, me);
  });
  on('trtc/room/addChatRoomGroup', () => ({}));
  on('trtc/createUserSig', ({ me }) => ({ userSig: `local-${me.id}` }));

  on('game/gameRoom/listGameBehavior', () => []);
}
