import { ke } from '../../framework';

/** The `code` of `Failed` when a server has refused the request: a message says why. */
export const REFUSED = 'refused';

/**
 * For whatever shows `Failed` in place of its content: that says enough about a request without an answer, while the
 * reason of a refusal is still shown. Returns the `code` for `Failed`.
 */
export function leaveToPage(failure: unknown): number | string {
  if (ke.isRefusal(failure)) return REFUSED;
  ke.quietly(failure);
  return (ke.OBJ.getValue(failure, 'code') as number | string | undefined) ?? ke.NO_ANSWER;
}
