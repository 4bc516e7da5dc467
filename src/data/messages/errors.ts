import { ke } from '../../framework';
import { CFG_ID, type MessageRow } from '.';

const { NETWORK_DISCONNECTED_1, SERVER_ERROR } = CFG_ID.c_msgCode;
const rowOf = (code: number | string) => ke.D.get<MessageRow>('c_msgCode', code);

/**
 * The message for the error code of a request; a code without one of its own is an error of the server.
 *
 * "The current network is unavailable" means that a request to the gateway got no answer: the phone is offline, or the
 * server is down or too slow. Everything else shows it only while the phone is offline (`G.NetInfoUtil.state`).
 */
export const messageFor = (code: number | string): MessageRow | undefined =>
  rowOf(code) ?? rowOf(String(code) === String(ke.NO_ANSWER) ? NETWORK_DISCONNECTED_1 : SERVER_ERROR);
