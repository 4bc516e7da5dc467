import { G } from '../../../framework';
import { Writing } from './Writing';

/** By the user who has written it. */
const unsent = new WeakMap<object, Map<string, Writing>>();

/** What the user has written there and not sent yet, also when they have left the page, as to read something again. */
export function unsentTo(target: string, longest: number): Writing {
  const all = unsent.get(G.accCtrl) ?? new Map<string, Writing>();
  unsent.set(G.accCtrl, all);
  const writing = all.get(target) ?? new Writing();
  writing.longest = longest;
  all.set(target, writing);
  return writing;
}
