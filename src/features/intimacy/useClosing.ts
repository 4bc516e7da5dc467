import { ke } from '../../framework';
import { useListener } from '../../framework/rx';

/** Ends what lies over the screen when one of these is heard, and at a logout in any case. */
export const useClosing = (close: () => void, events: readonly string[] = []): void =>
  useListener(ke.emitter, ['LOGIN_EXPIRE', ...events], close);
