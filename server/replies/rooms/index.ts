/*
 * Hands one router to five functions in turn, each of which can register its own replies on it.
 */
import type { Router } from '../../router';
import { backgrounds } from './backgrounds';
import { lists } from './lists';
import { management } from './management';
import { seats } from './seats';
import { visits } from './visits';

/** Replies about voice rooms, by activity. */
export function rooms(router: Router): void {
  for (const answer of [lists, visits, seats, management, backgrounds]) answer(router);
}
