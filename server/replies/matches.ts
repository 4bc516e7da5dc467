/*
 * Serves the ways to start a conversation: random matches and the preferences for them, people who
 * are busy in a room or a game, and ready phrases and questions. Partners and the remaining number
 * of matches come from `world.matches`. The only state kept here is each user's turn in the
 * questions, in a map that the router remembers.
 */
import { CHAT_SHORTCUTS, SHORTCUT_LIST } from '../../src/data/requests/chats';
import { MATCHES, PEOPLE_TO_MEET } from '../../src/data/requests/matches';
import { SEX_PREFERENCES } from '../community/preferences';
import { playmates } from '../community/whereabouts';
import { inLanguageOf } from '../community/words';
import type { Account } from '../community/world';
import type { Reader, Router } from '../router';

const FIRST = 1;
/** How many users are shown at a time. */
const SOME = 6;

const PHRASES = {
  en: ['Seen any good films lately?', 'How was your day?', 'What are you listening to?', 'Tea or coffee?'],
  zh: ['在干嘛呢？', '今天过得怎么样？', '最近看了什么好电影？', '在听什么歌？'],
};
const QUESTIONS = {
  en: [
    'Where would you go if tomorrow were a holiday?',
    'Which song do you know by heart?',
    'What made you laugh last?',
    'Which smell takes you back to your childhood?',
    'What would you learn if you had a whole year?',
  ],
  zh: [
    '如果明天放假，你最想去哪里？',
    '哪首歌你从头到尾都会唱？',
    '最近一次大笑是因为什么？',
    '什么味道会让你想起小时候？',
    '如果有一整年的时间，你想学什么？',
  ],
};
const SHORTCUTS = { en: ['Say hi', 'Quick words', 'Exchange answers'], zh: ['打招呼', '常用语', '交换答案'] };
/**
 * Each name serves as content and icon, and its position as the id: the first becomes id 0 with
 * the icon `localGif:shlo`.
 */
const GREETINGS = ['shlo', 'dhpy', 'cgig'].map((name, id) => ({ id, content: name, icon: `localGif:${name}` }));

const left = ({ world, me }: Reader) => ({ accTot: { data: { matchCount: world.matches.left(me) } } });
/** Those who are in a room or a game now. */
const playingOf = ({ world, me }: Reader, accounts: readonly Account[]) => {
  const isBusy = ({ id }: Account) => Object.values(world.whereabouts(id, me)).some(Boolean);
  // Cut after filtering, so idle accounts do not use up the six places, and before the records are
  // built, so none are made in vain.
  return { accountInfoMap: playmates(world, accounts.filter(isBusy).slice(0, SOME), me) };
};

/** Random chats, preferences, and questions to start a conversation. */
export function matches(router: Router): void {
  const { on, reads } = router.community();

  reads(PEOPLE_TO_MEET.matchesLeft, left);
  on(MATCHES.findMatch, (call) => {
    const { world, me, body } = call;
    // The last argument tells a repeated search from a first one: a `matchCount` of 2 gives true,
    // while 1 or a missing count gives false.
    const { partner, among } = world.matches.find(me, body.likeType, Number(body.matchCount) > FIRST);
    const accountInfoMap = world.people(partner ? [partner] : [], me);
    // Every record carries the size of the pool. Without a partner the map is empty and the loop
    // does nothing.
    for (const record of Object.values(accountInfoMap)) record.poolPeople = among;
    // `left` runs after the search, so the number already takes this match into account.
    return { user_match_play: { accountInfoMap }, ...left(call) };
  });
  on(MATCHES.saveMatchLikeType, ({ me, body }) => {
    // Each kind is checked on its own: a missing or unknown value leaves the stored one as it is,
    // and the others are still saved.
    for (const kind of SEX_PREFERENCES)
      if ([1, 2, 3].includes(Number(body[kind]))) me.preferences[kind] = Number(body[kind]);
    // An empty language is ignored, so it cannot clear an earlier choice.
    if (body.likeLangType) me.preferences.likeLangType = String(body.likeLangType);
    return { accTot: { data: me.preferences } };
  });
  on(MATCHES.saveMessage, () => ({}));

  reads(PEOPLE_TO_MEET.forChat, (call) => {
    const { world, me } = call;
    const friends = world.whoOf(world.talks.friendsOf(me.id));
    return {
      userList: playingOf(call, friends),
      userList_party_play: playingOf(call, world.matches.strangersTo(me)),
    };
  });

  /** How many questions each user has received, so that the next one differs. */
  const asked = router.remember('questions', new Map<number, number>());
  // Building the reply uses up a question, so even a plain read moves the user on to the next one.
  const shortcuts = ({ me }: Reader) => {
    const [hello, words, swap] = inLanguageOf(me, SHORTCUTS);
    const questions = inLanguageOf(me, QUESTIONS);
    // Starts at 0 and is never reset; the remainder below wraps it. With five questions, turns 0
    // to 4 go through the list and turn 5 shows the first again. The turn is kept when the user
    // changes the language.
    const turn = asked.get(me.id) ?? 0;
    asked.set(me.id, turn + 1);
    const phrases = inLanguageOf(me, PHRASES).map((content, id) => ({ id, content }));
    return {
      chatShortcutTot: {
        list: [
          { id: 1, type: 1, name: hello, sort: 1, infos: GREETINGS },
          { id: 2, type: 2, name: words, sort: 2, infos: phrases },
          { id: 3, type: 3, name: swap, sort: 3, infos: [{ id: 1, content: questions[turn % questions.length] }] },
        ],
      },
    };
  };
  reads(SHORTCUT_LIST, shortcuts);
  // Shares the function with the list above, so both requests advance the same turn.
  on(CHAT_SHORTCUTS.getExchangeAnswer, shortcuts);
}
