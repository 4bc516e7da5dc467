/*
 * Shows which backgrounds a user rents, takes payment for new rentals and reports the state of the
 * user's party pictures. Rentals are read from `me.belongings`, where an end date counts only
 * while it is still ahead. A purchase finds the price, takes the payment, lends the background and
 * only then announces the user's party.
 */
import { BACKGROUNDS, SHOP } from '../../../src/data/config/backgrounds';
import { BACKGROUND_SHOP, ROOM_PICTURE } from '../../../src/data/requests/parties';
import { BACKGROUND, lend, pay, walletTot } from '../../community/wallet';
import { DENIED, Refusal, type Router } from '../../router';
import { answers } from './replies';

/** Backgrounds of parties: some are free, others are rented. */
export function backgrounds(router: Router): void {
  const { on, reads } = answers(router);
  reads(BACKGROUND_SHOP.receiveList, ({ me, world }) => ({
    roomBgInfoTot: {
      list: BACKGROUNDS.map(([id], order) => {
        const endTime = me.belongings.find(({ itemId }) => itemId === id)?.endTime;
        const isOwned = !!endTime && endTime > world.now();
        // `wasBuy` is sent as 0 or 1 for each background, but `endTime` only while the rental
        // runs.
        return { id, order, type: SHOP.rows[id] ? 1 : 0, wasBuy: Number(isOwned), ...(isOwned && { endTime }) };
      }),
    },
  }));
  on(BACKGROUND_SHOP.buyBg, ({ me, world, body }) => {
    const id = Number(body.id);
    const good = SHOP.rows[id];
    const [price] = good?.icon_Price ?? [];
    // Refused before `pay`, so an unknown id costs nothing.
    if (!good || !price) throw new Refusal(DENIED);
    pay(me, price);
    const loan = { itemId: id, btype: BACKGROUND, hours: good.specification[0] ?? 0 };
    const endTime = lend(me, loan, world.now());
    // A background that is already in use gets its new end date.
    const room = world.parties.ownedBy(me.id);
    if (room?.bg === id) world.parties.announceState(room);
    return { roomBgInfoTot: { list: [{ id, type: 1, wasBuy: 1, endTime }] }, walletTot: walletTot(me) };
  });
  reads(ROOM_PICTURE, ({ me, world, body }) => ({
    roomImageAud: { type: Number(body.type), ...world.partyPictures.stateOf(me) },
  }));
}
