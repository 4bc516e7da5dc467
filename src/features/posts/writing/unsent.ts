import { halfWritten } from '../../../model/storage/halfWritten';
import { Writing } from './Writing';

/** What the user has written there and not sent yet, also when they have left the page, as to read something again. */
export function unsentTo(target: string, longest: number): Writing {
  const writing = halfWritten.in(`post ${target}`, () => new Writing());
  writing.longest = longest;
  return writing;
}
