import { EXPOSURE } from '../../src/data/config/recharge';
import { EXPOSURE_FORECAST, EXPOSURES, WALL } from '../../src/data/requests/wall';
import { ownRecord } from '../community/accountRecords';
import { CARD, type Card } from '../community/cards';
import { isPreferred } from '../community/preferences';
import { languageRead } from '../community/reader';
import { walletTot } from '../community/wallet';
import type { Reader, Router } from '../router';

const owners = ({ world, me }: Reader, shown: readonly Card[]) => {
  const accounts = shown.flatMap(({ accountId }) => world.accounts.get(accountId) ?? []);
  const people = world.people(accounts, me);
  return Object.fromEntries(
    accounts.map((account) => [account.id, { ...people[account.id], lastLoginTime: world.lastSeen(account, me) }]),
  );
};
const record = ({ world }: Reader, card: Card) => {
  const { light: _paid, ...shown } = card;
  const status = card.status === CARD.live && world.cards.isLit(card) ? CARD.lit : card.status;
  return { ...shown, status, lang: languageRead(card.content, world.accounts.get(card.accountId)) };
};
const list = (call: Reader, shown: readonly Card[]) => ({
  list: shown.map((card) => record(call, card)),
  accountInfoMap: owners(call, shown),
});
const one = (call: Reader, card: Card | undefined) => ({ myExpandList: list(call, card ? [card] : []) });
/** Highlighted cards with their position; one under review has none yet. */
const lights = (call: Reader, shown: readonly Card[]) => {
  const { world, me } = call;
  const places = world.cards.lit().map(({ id }) => id);
  return {
    expandCardLightList: {
      list: shown.map((card) => ({
        ...record(call, card),
        ...card.light,
        id: undefined,
        updateTime: undefined,
        cardId: card.id,
        sort: places.indexOf(card.id) + 1,
      })),
      accountInfoMap: owners(call, shown),
    },
    dataInfoTot: {
      expandCardLightPayIdList: Object.keys(EXPOSURE.rows).map(Number),
      hadExpandCardFirstPay: Number(world.cards.buyers.has(me.id)),
    },
  };
};
/** Without the cards of those whom the user has blocked, and of those who have blocked the user. */
const forReader = <One extends Card>({ world, me }: Reader, cards: readonly One[]): One[] =>
  cards.filter(({ accountId }) => world.talks.mayMeet(me.id, accountId));
const ownLight = (call: Reader) => {
  const { cards: wall } = call.world;
  const card = wall.of(call.me.id);
  return lights(call, card && wall.isLit(card) ? [card] : []);
};

/** The wall of cards, and paid highlights. */
export function cards(router: Router): void {
  const { on, reads } = router.community();

  reads(WALL.getExpandWallList, (call) => {
    const { world, me, body } = call;
    // Highlighted cards are already shown above the others.
    const isWanted = (card: Card) => {
      const owner = world.accounts.get(card.accountId);
      return owner && owner !== me && !world.cards.isLit(card) && isPreferred(owner, body.expandWallLikeType);
    };
    const wanted = forReader(call, world.cards.live()).filter(isWanted);
    // Users polish their cards to bring them back to the front.
    wanted.sort((one, other) => other.updateTime - one.updateTime);
    return { expandWallList: list(call, wanted) };
  });
  reads(WALL.findMyExpandCard, (call) => {
    const { world, me, body } = call;
    const owner = Number(body.accountId ?? me.id);
    // For other users only cards that are on the wall.
    const { cards: wall } = world;
    return one(
      call,
      owner === me.id ? wall.of(owner) : forReader(call, wall.live()).find(({ accountId }) => accountId === owner),
    );
  });
  on(WALL.sendMyExpandList, (call) => {
    const { world, me, body } = call;
    world.bans.checkWords(me);
    return one(call, world.cards.put(me, String(body.content ?? ''), String(body.imageUrl ?? '')));
  });
  on(WALL.updateExpandStatus, (call) => {
    const { world, me, body } = call;
    world.cards.change(me, Number(body.status));
    return one(call, world.cards.of(me.id));
  });
  on(WALL.replyExpandCard, () => ({}));

  reads(EXPOSURES.receiveList, (call) => lights(call, forReader(call, call.world.cards.lit())));
  reads(EXPOSURES.findMine, ownLight);
  on(EXPOSURES.addExpandCardLight, (call) => {
    const { world, me, body } = call;
    const agreed = body.price === undefined ? undefined : Number(body.price);
    world.cards.light(me, Number(body.timeType ?? 0), Number(body.addPrice ?? 0), agreed);
    return { ...ownLight(call), walletTot: walletTot(me), accTot: { data: ownRecord(me) } };
  });
  reads(EXPOSURE_FORECAST.predictCount, ({ world, me, body }) => {
    const more = (EXPOSURE.rows[Number(body.timeType)]?.diamond ?? 0) + Number(body.addPrice ?? 0);
    return { dataInfoTot: { predictSort: world.cards.placeFor(me, more) } };
  });
}
