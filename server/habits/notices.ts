import { PARTNER_GAME } from '../../src/data/config/partnerGame';
import { MINUTE_MS } from '../../src/data/durations';
import { inWordsOf } from '../community/words';
import type { Account, World } from '../community/world';
import type { Habit } from '.';

const MOST_NIGHTS = 12;
/** The kind of news that players can choose. */
const NEW_NIGHT = 1;

const realPeople = (world: World): Account[] => [...world.accounts.values()].filter((one) => world.isReal(one));

export const NOTICES = {
  /** Somebody at the castle has got far, and the game tells everybody who might do better. */
  playWell: {
    everyMs: 7 * MINUTE_MS,
    act(world) {
      const player = [...world.accounts.values()].find(
        (one) => !world.isReal(one) && world.whereabouts(one.id).gameUserBehaviorVo,
      );
      const night = 2 + Math.floor(Math.random() * MOST_NIGHTS);
      for (const user of realPeople(world).filter(({ id }) => world.games.castle.news.wants(id, NEW_NIGHT))) {
        const words = inWordsOf(user, {
          en: { title: 'Somebody you may know has reached a new night', who: 'Player', what: 'Night' },
          zh: { title: '你可能认识的人到达了新的一夜', who: '玩家', what: '夜晚' },
        });
        const lines = { [words.who]: player?.nickname ?? '', [words.what]: night };
        world.gameMessages.write(user, PARTNER_GAME, words.title, lines);
      }
    },
  },
  /** Agencies look for new voices, and don't last for ever. */
  scout: {
    everyMs: 11 * MINUTE_MS,
    act(world) {
      for (const { id } of realPeople(world)) world.agencies.goOn(id);
    },
  },
  /** Agencies pay their performers for the gifts that these got. */
  payPerformers: {
    everyMs: 5 * MINUTE_MS,
    act(world) {
      for (const user of realPeople(world)) world.payouts.payPerformer(user);
    },
  },
} satisfies Record<string, Habit>;
