import { messageFor } from '../data/messages/errors';
import { ke } from '../framework';

/** The text of an error, for pages that show it themselves. */
export const reasonOf = ({ code, param }: ke.NetError): string =>
  ke.STR.placeholder(messageFor(code)?.text ?? String(code), (param ?? {}) as Record<string, unknown>);
