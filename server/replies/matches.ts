import type { SyncData } from '../../src/data/records';
import { playmates } from '../community/whereabouts';
import { SEX_WISHES, type Wishes } from '../community/wishes';
import type { Account } from '../community/world';
import type { Call, Router } from '../router';

interface Body extends Wishes {
  /** Which attempt of a search this is. */
  matchCount?: number;
}
const FIRST = 1;
/** At one time in a strip of people. */
const SOME = 6;

const PHRASES = ['在干嘛呢？', 'Seen any good films lately?', '今天过得怎么样？', 'What are you listening to?'];
const GREETINGS = ['shlo', 'dhpy', 'cgig'].map((name, id) => ({ id, content: name, icon: `localGif:${name}` }));

/** Strangers to talk with, whom people wish for, and how to begin. */
export function matches(router: Router): void {
  const on = (path: string, run: (call: Call<Body>) => SyncData) => router.on<Body>('community', `/user/${path}`, run);

  const left = ({ world, me }: Call<Body>): SyncData => ({ accTot: { data: { matchCount: world.matches.left(me) } } });
  on('chatMatch/search/matchCount', left);
  on('chatMatch/update/match', (call) => {
    const { world, me, body } = call;
    const { partner, among } = world.matches.find(me, body.likeType, Number(body.matchCount) > FIRST);
    const accountInfoMap = world.people(partner ? [partner] : [], me);
    for (const record of Object.values(accountInfoMap)) record.poolPeople = among;
    return { user_match_play: { accountInfoMap }, ...left(call) };
  });
  on('chatMatch/save/likeType', ({ me, body }) => {
    for (const kind of SEX_WISHES) if ([1, 2, 3].includes(Number(body[kind]))) me.wishes[kind] = Number(body[kind]);
    if (body.likeLangType) me.wishes.likeLangType = String(body.likeLangType);
    return { accTot: { data: me.wishes } };
  });
  on('chatMatch/save/messageCount', () => ({}));

  /** Those of them who are in a room or a game now. */
  const playingOf = ({ world, me }: Call<Body>, accounts: readonly Account[]) => {
    const isBusy = ({ id }: Account) => !!world.parties.withUser(id) || !!world.games.castle.behaviourOf(id);
    return { accountInfoMap: playmates(world, accounts.filter(isBusy).slice(0, SOME), me) };
  };
  on('chatPageDrainage', (call) => {
    const { world, me } = call;
    const friends = world.follows.friendsOf(me.id).flatMap((id) => world.accounts.get(id) ?? []);
    return {
      userList: playingOf(call, friends),
      userList_party_play: playingOf(call, world.matches.strangersTo(me)),
    };
  });

  const phrases = (): SyncData => ({
    chatShortcutTot: {
      list: [
        { id: 1, type: 1, name: 'Say hi', sort: 1, infos: GREETINGS },
        { id: 2, type: 2, name: 'Quick words', sort: 2, infos: PHRASES.map((content, id) => ({ id, content })) },
        { id: 3, type: 3, name: 'Swap answers', sort: 3, infos: [{ id: 1, content: '如果明天放假，你最想去哪里？' }] },
      ],
    },
  });
  on('chatShortcut/init', phrases);
  on('chatShortcut/exchangeAnswer', phrases);
}
