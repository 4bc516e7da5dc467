/*
 * Opens a stage and returns functions that all work on its one world: they create accounts, make
 * friends, fill a party and start phones at their main tabs. Each started phone is kept in a map
 * with its memory, through which `memory` finds what it stored and `close` finds the phones to
 * stop.
 */
import type { Memory } from '../../../e2e/phone/Memory';
import { type DeskPhone, startPhone } from '../../../e2e/phone/startPhone';
import type { Line } from '../../../e2e/support/badLine';
import { loggedIn } from '../../../e2e/support/login';
import { openStage } from '../../../e2e/support/phone';
import { DOMESTIC } from '../../../e2e/support/simulatedPhones';
import { Traffic } from '../../../e2e/support/traffic';
import type { Party } from '../../../server/community/parties';
import type { Account } from '../../../server/community/world';
import { type Platform, refreshBundle } from '../../phoneBundle';

export const pause = (ms: number) => new Promise<void>((done) => setTimeout(done, ms));
export type Town = Awaited<ReturnType<typeof openTown>>;

/** After the start, the tabs load the rest of their pages. */
const START_MS = 6000;

/** A community with as many people as a measure needs, and its simulated phones. */
export async function openTown(line?: Line) {
  // The variable is set only while the stage opens. Removing it right after keeps this line out of
  // a town that is opened later without one.
  if (line) process.env.LINE = line;
  const stage = await openStage();
  delete process.env.LINE;
  const { world } = stage.community;
  // Numbering starts at 0 in each call, so two calls with the same name repeat nicknames. The
  // sexes alternate between 1 and 2.
  const people = (count: number, name: string): Account[] =>
    Array.from({ length: count }, (_, at) =>
      world.createAccount({ nickname: `${name} ${at}`, sex: 1 + (at % 2), headImage: world.guide.headImage }),
    );
  const phones = new Map<DeskPhone, Memory>();
  return {
    world,
    people,
    traffic: new Traffic(stage.http),
    /** Interrupts the connections for messages, as a tunnel does; phones open new ones. */
    cutMessages: () => stage.community.im.closeAll(),
    friendsOf(one: Account, count: number): Account[] {
      const friends = people(count, 'Friend');
      for (const friend of friends) {
        // Friends follow each other, so both directions are set.
        world.follows.set(one.id, friend.id, true);
        world.follows.set(friend.id, one.id, true);
      }
      return friends;
    },
    party(count: number): Party {
      // The count includes the host: `party(10)` creates one host and nine guests.
      const [host, ...guests] = people(count, 'Guest');
      const room = world.parties.open(host!, { name: 'The whole town' });
      for (const guest of guests) world.parties.enter(room.id, guest);
      // The index of a free seat also picks the guest, so nobody sits twice. If the highest free
      // seat is 7, `guests[7]` must exist, which takes a count of at least 9.
      for (const [seat, user] of room.seats.entries()) if (!user) world.parties.sit(room, guests[seat]!.id, seat);
      return room;
    },
    /** A phone at its main tabs. */
    async phone(platform: Platform, user = world.guide): Promise<DeskPhone> {
      refreshBundle(platform);
      const memory = loggedIn(world, user);
      const phone = startPhone({ platform, url: stage.url, memory, launch: DOMESTIC });
      // Noted before the wait, so that `close` also stops a phone that never gets to its tabs.
      phones.set(phone, memory);
      await phone.see('Recommended Friends');
      await pause(START_MS);
      return phone;
    },
    /** What that phone has stored. */
    memory: (phone: DeskPhone): Memory => phones.get(phone)!,
    async close() {
      for (const phone of phones.keys()) phone.stop();
      await stage.close();
    },
  };
}
