import { G, ke } from '../../framework';
import { CFG_ID, type MessageRow } from '.';

const { NETWORK_DISCONNECTED_1, SERVER_NOT_REACHED, SERVER_ERROR } = CFG_ID.c_msgCode;
const rowOf = (code: number | string) => ke.D.get<MessageRow>('c_msgCode', code);

/**
 * The message for the error code of a request to any server. Without an answer it is the phone's network if that is off,
 * else the way to the server; a code without a message of its own is an error of the server.
 */
export function messageFor(code: number | string): MessageRow | undefined {
  const own = rowOf(code);
  if (own) return own;
  if (String(code) !== String(ke.NO_ANSWER)) return rowOf(SERVER_ERROR);
  return rowOf(G.NetInfoUtil.state.isConnected ? SERVER_NOT_REACHED : NETWORK_DISCONNECTED_1);
}
