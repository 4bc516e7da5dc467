import { CURRENCY } from '../../src/data/config/currency';
import { STAR_SECRET } from '../../src/data/config/parties';
import { EXPOSURE } from '../../src/data/config/recharge';
import type { SyncData } from '../../src/data/records';
import type { Card } from '../community/company';
import { pay, walletTot } from '../community/wallet';
import { whereabouts } from '../community/whereabouts';
import { languageOf } from '../community/words';
import { type Account, ownRecord } from '../community/world';
import { type Call, Refusal, type Router } from '../router';

type Id = number | string;
const STAR_GONE = 4151;
const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
const DAY_MS = 24 * HOUR_MS;
/** Stars that may be sent, and picked, in a day without paying. */
const FREE = 3;
/** At one time in a strip of people. */
const SOME = 6;

interface Body {
  accountId?: Id;
  [field: string]: unknown;
}

/** Meeting people: messages to strangers, cards and matches. */
export function company(router: Router): void {
  const on = (path: string, run: (call: Call<Body>) => SyncData) => router.on<Body>('community', path, run);

  // Messages to nobody in particular

  const price = (money = 0) => [CURRENCY.diamond, money] as const;
  /** What everybody has done in the sky today; the first few times are free. */
  const done = new Map<string, { starCount: number; pickStarCount: number }>();
  const today = ({ world, me }: Call<Body>) => {
    const key = `${me.id} ${Math.floor(world.now() / DAY_MS)}`;
    const counts = done.get(key) ?? { starCount: 0, pickStarCount: 0 };
    done.set(key, counts);
    return counts;
  };
  const counted = (call: Call<Body>) => ({ ...today(call), emissionFreeCount: FREE, extractFreeCount: FREE });
  on('/game/starrySky/takeStar', (call) => {
    const { world, me, body } = call;
    if (today(call).starCount >= FREE) pay(me, price(STAR_SECRET.single?.$emission_Price));
    today(call).starCount++;
    world.company.throwStar(me, String(body.starContent ?? ''));
    return { walletTot: walletTot(me), starrySky: counted(call) };
  });
  on('/game/starrySky/pickStarlight', (call) => {
    const { world, me } = call;
    const star = world.company.pickStar(me);
    if (!star) throw new Refusal(STAR_GONE);
    if (today(call).pickStarCount >= FREE) pay(me, price(STAR_SECRET.single?.$extract_Price));
    today(call).pickStarCount++;
    const { sex, headImage, uid } = world.accounts.get(star.from) ?? world.guide;
    const { id, content, from: createAccountId, time: createTime } = star;
    const found = { id, content, lang: languageOf(content), createAccountId, createTime, sex, headImage, uid };
    return { walletTot: walletTot(me), starrySky: { ...found, ...counted(call) } };
  });
  on('/game/starrySky/replyOrThrow', ({ world, body }) => {
    const star = world.company.stars.find(({ id }) => id === Number(body.starlightId));
    if (star && body.type === 0) delete star.heldBy;
    return {};
  });
  on('/game/starrySky/starList', (call) => {
    const texts = call.world.company.stars.map(({ content }) => content);
    const list = call.body.starType === 1 ? { guideStar: texts } : { universalStar: texts };
    return { starrySky: { ...list, ...counted(call) } };
  });
  on('/game/starrySky/hasStarlight', ({ world, me }) => ({
    starrySky: { hasStar: Number(world.company.stars.some(({ from, heldBy }) => from !== me.id && !heldBy)) },
  }));

  // Cards on the wall

  const cardList = ({ world, me }: Call<Body>, cards: readonly Card[]) => ({
    list: cards.map(({ light: _paid, ...card }) => ({ ...card, lang: languageOf(card.content) })),
    accountInfoMap: Object.fromEntries(
      Object.entries(
        world.people(
          cards.flatMap(({ accountId }) => world.accounts.get(accountId) ?? []),
          me,
        ),
      ).map(([id, person]) => [id, { ...person, lastLoginTime: world.now() - (Number(id) % 5) * HOUR_MS }]),
    ),
  });
  const OPEN = 1;
  const EXPOSED = 5;
  on('/user/expandWall/list', (call) => {
    const isWanted = ({ accountId, status }: Card) => status === OPEN && accountId !== call.me.id;
    return { expandWallList: cardList(call, [...call.world.company.cards.values()].filter(isWanted)) };
  });
  on('/user/expandWall/findMyExpandCard', (call) => {
    const card = call.world.company.cards.get(Number(call.body.accountId ?? call.me.id));
    return { myExpandList: cardList(call, card ? [card] : []) };
  });
  on('/user/expandWall/sendExpandCard', (call) => {
    const { content = '', imageUrl = '' } = call.body;
    return { myExpandList: cardList(call, [call.world.company.putCard(call.me, String(content), String(imageUrl))]) };
  });
  on('/user/expandWall/updateExpandStatus', (call) => {
    const card = call.world.company.cards.get(call.me.id);
    if (card) card.status = Number(call.body.status);
    return { myExpandList: cardList(call, card ? [card] : []) };
  });
  on('/user/expandWall/replyExpandCard', () => ({}));

  const lit = (call: Call<Body>, cards: ReturnType<typeof call.world.company.lit>): SyncData => ({
    expandCardLightList: {
      list: cards.map(({ id, accountId, content, imageUrl, status, light }, at) => ({
        ...{ cardId: id, accountId, content, imageUrl, sort: at + 1, status: status === OPEN ? EXPOSED : status },
        ...light,
        lang: languageOf(content),
      })),
      accountInfoMap: cardList(call, cards).accountInfoMap,
    },
    dataInfoTot: {
      expandCardLightPayIdList: Object.keys(EXPOSURE.rows).map(Number),
      hadExpandCardFirstPay: Number(call.world.company.buyers.has(call.me.id)),
    },
  });
  const ownLight = (call: Call<Body>) =>
    lit(
      call,
      call.world.company.lit().filter(({ accountId }) => accountId === call.me.id),
    );
  on('/user/expandCardLight/list', (call) => lit(call, call.world.company.lit()));
  on('/user/expandCardLight/myExpandCardLight', ownLight);
  on('/user/expandCardLight/save', (call) => {
    const { world, me, body } = call;
    world.company.light(me, Number(body.timeType ?? 0), Number(body.addPrice ?? 0));
    return { ...ownLight(call), walletTot: walletTot(me), accTot: { data: ownRecord(me) } };
  });
  on('/user/expandCardLight/predictCount', ({ world, me, body }) => {
    const time = EXPOSURE.rows[Number(body.timeType)]?.diamond ?? 0;
    const sum = Number(body.totalPrice ?? 0) + time + Number(body.addPrice ?? 0);
    return { dataInfoTot: { predictSort: world.company.placeFor(me.id, sum) } };
  });

  // Matches

  const strangers = ({ world, me, body }: Call<Body>): Account[] => {
    const sex = Number(body.likeType ?? 3);
    return [...world.accounts.values()].filter(
      (other) => other !== me && other.sex && (sex === 3 || other.sex === sex),
    );
  };
  on('/user/chatMatch/update/match', (call) => {
    const found = strangers(call);
    const partner = found[Math.floor(Math.random() * found.length)];
    const accountInfoMap = call.world.people(partner ? [partner] : [], call.me);
    for (const record of Object.values(accountInfoMap)) record.poolPeople = found.length;
    return { user_match_play: { accountInfoMap } };
  });
  /** Those of them who are in a room now, and where. */
  const playingOf = ({ world, me }: Call<Body>, accounts: readonly Account[]) => {
    const found = accounts.filter(({ id }) => world.parties.withUser(id)).slice(0, SOME);
    const records = Object.entries(world.people(found, me));
    return {
      accountInfoMap: Object.fromEntries(
        records.map(([id, one]) => [id, { ...one, ...whereabouts(world, Number(id)) }]),
      ),
    };
  };
  on('/user/chatPageDrainage', (call) => ({
    userList: playingOf(
      call,
      call.world.follows.friendsOf(call.me.id).flatMap((id) => call.world.accounts.get(id) ?? []),
    ),
    userList_party_play: playingOf(call, strangers(call)),
  }));
  on('/user/chatMatch/save/likeType', () => ({}));
  on('/user/chatMatch/save/messageCount', () => ({}));

  const PHRASES = ['在干嘛呢？', 'Seen any good films lately?', '今天过得怎么样？', 'What are you listening to?'];
  const GREETINGS = ['shlo', 'dhpy', 'cgig'].map((name, id) => ({ id, content: name, icon: `localGif:${name}` }));
  const phrases = (): SyncData => ({
    chatShortcutTot: {
      list: [
        { id: 1, type: 1, name: 'Say hi', sort: 1, infos: GREETINGS },
        { id: 2, type: 2, name: 'Quick words', sort: 2, infos: PHRASES.map((content, id) => ({ id, content })) },
        { id: 3, type: 3, name: 'Swap answers', sort: 3, infos: [{ id: 1, content: '如果明天放假，你最想去哪里？' }] },
      ],
    },
  });
  on('/user/chatShortcut/init', phrases);
  on('/user/chatShortcut/exchangeAnswer', phrases);
}
