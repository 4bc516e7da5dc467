import type { SyncData } from '../../src/data/records';
import { type Call, Refusal, type Router } from '../router';

type Id = number | string;
interface Search {
  groupId?: Id;
  [field: string]: unknown;
}

/** Rooms for games, and the games themselves. */
export function playing(router: Router): void {
  const on = (path: string, run: (call: Call<Search>) => SyncData) => router.on<Search>('community', path, run);

  // Groups that talk while they play

  const GROUP = '/game/game/gameRoom';
  const groups = new Map<string, Set<string>>();
  const group = ({ body }: Call<Search>) => {
    const id = String(body.groupId);
    const members = groups.get(id) ?? new Set<string>();
    groups.set(id, members);
    return { id, members };
  };
  on(`${GROUP}/enterCheck/common`, ({ body }) => ({ dataInfoTot: { code: 700_000 + Number(body.groupId) } }));
  on(`${GROUP}/enter/common`, (call) => {
    const { id, members } = group(call);
    members.add(String(call.me.id));
    const room = { id, groupId: id, code: 700_000 + Number(id), memberVostaIdList: [...members] };
    return { gameRoomDetailTot: { map: { [id]: room } } };
  });
  on(`${GROUP}/leave/common`, ({ me }) => {
    for (const members of groups.values()) members.delete(String(me.id));
    return {};
  });
  on(`${GROUP}/microphoneControl/common`, () => ({}));
  const WHOLE_DAY_S = 86_400;
  on(`${GROUP}/getAntiAddictionTime/common`, () => ({ dataInfoTot: { antiAddictionTime: WHOLE_DAY_S } }));

  on('/game/ma/findByAppId', () => ({ maTot: { list: [] } }));
  on('/game/ma/game/list/common', () => ({ gameYYWZTot: { map: {}, typeMap: { 1: [] } } }));
  on('/game/ma/game/recharge', () => {
    throw new Refusal(4143);
  });
}
