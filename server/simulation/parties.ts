import { MINUTE_MS, SECOND_MS } from '../../src/data/durations';
import { anyOf } from '../anyOf';
import { announceLevels } from '../community/partyGifts';
import type { SimulatedAction } from '.';
import { announceEntrance } from './chatting';
import { watched } from './company';

/** With more people than this in a party, including the owner, one leaves instead of another joining. */
const CROWD = 7;
const FREE = 0;
/** Gifts for parties; the last is a surprise box. */
const PRESENTS = [10001, 10015, 10004, 10006, 10001, 1014];
const ALLOWANCE = { gold: 1000, bean: 100, dmd: 200 };

export const PARTYING = {
  /** A host who is away comes back as soon as somebody waits in their party. */
  hostParties: {
    everyMs: 2 * SECOND_MS,
    act(world) {
      for (const { room, here } of watched(world)) {
        const host = world.accounts.get(room.ownerId);
        if (!host || here.length || world.isReal(host) || world.parties.withUser(host.id)) continue;
        world.parties.enter(room.id, host);
        announceEntrance(world, room, host);
        world.parties.announceState(room);
      }
    },
  },
  /** A listener takes a seat, somebody joins, or somebody leaves. In games they only watch, and players stay. */
  moveInParties: {
    everyMs: 40 * SECOND_MS,
    act(world) {
      const { parties } = world;
      const inSight = new Set(watched(world).flatMap(({ here }) => here.map(({ id }) => id)));
      // Hosts stay in their party and players in their game; only guests move between parties.
      const isBusy = (id: number): boolean => {
        const place = parties.withUser(id);
        return (
          inSight.has(id) ||
          !!(parties.ownedBy(id) || world.games.castle.hallOf(id) || (place && parties.gameOf(place)))
        );
      };
      for (const { room, here, users } of watched(world)) {
        const isGame = !!parties.gameOf(room);
        const guests = here.filter(({ id }) => id !== room.ownerId && !(isGame && room.seats.includes(id)));
        const listener = !isGame && guests.find(({ id }) => room.audiences.has(id) && !parties.isSilenced(room, id));
        const seat = room.seats.indexOf(FREE, 1);
        const comer = anyOf(
          [...world.accounts.values()].filter(
            (account) =>
              !(
                world.isReal(account) ||
                account.isUserAdmin ||
                isBusy(account.id) ||
                !parties.isWelcome(room, account.id)
              ),
          ),
        );
        if (here.length + users.length > CROWD) parties.leave(anyOf(guests)?.id ?? 0, room);
        // The last free seats are left to real users.
        else if (listener && seat > 0 && room.seats.indexOf(FREE, seat + 1) > 0) parties.sit(room, listener.id, seat);
        else if (comer) {
          parties.enter(room.id, comer);
          announceEntrance(world, room, comer);
        } else if (guests.length > 1) parties.leave(guests.at(-1)?.id ?? 0, room);
        parties.announceState(room);
      }
    },
  },
  countMinutesOnSeats: {
    everyMs: MINUTE_MS,
    act(world) {
      for (const { room } of watched(world)) {
        const seated = room.seats.filter((id) => id > 0);
        world.contributions.add(room, seated, 'minute on a seat');
      }
    },
  },
  /** Sends a small gift to somebody on a seat, preferably a real user. */
  giveInParties: {
    everyMs: 50 * SECOND_MS,
    act(world) {
      for (const { room, here, users } of watched(world)) {
        const seated = [...users, ...here].filter(({ id }) => room.seats.includes(id));
        const giver = anyOf(here);
        const receiver = seated.find((account) => account !== giver);
        if (!giver || !receiver) continue;
        giver.wallet = { ...ALLOWANCE };
        const given = world.gifts.give(giver, [receiver], anyOf(PRESENTS) ?? 0, 1, { roomId: room.id });
        world.parties.receiveGifts(room, giver, given);
        announceLevels(world, giver, given);
        world.gifts.bringCloser(given);
      }
    },
  },
} satisfies Record<string, SimulatedAction>;
