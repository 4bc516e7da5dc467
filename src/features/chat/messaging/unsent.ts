import { G, ke } from '../../../framework';
import { loadChunk } from '../../../host/loadChunk';
import { halfWritten } from '../../../model/storage/halfWritten';
import { forgetDrafts } from '../../../ui/inputPanel/partyDrafts';
import { chatArchive } from '../archive/ChatArchive';
import type { PrivateMessageParams } from './privateMessage';

const MARK = 'unsent:';

/** What the app itself has written for its user says `how` it is sent; everything else is moderated first. */
type Kept = ke.IM.Pack & { how?: Partial<PrivateMessageParams> };

/** Those of this run, as a phone without space stores nothing. */
const inMemory = new Map<string, Kept>();

/** The user's messages that the server has not confirmed. The list survives restarts. */
export const unsent = {
  /** Includes the content, as the app may be closed before the message database has stored it. */
  add(id: string, pack: Kept): Promise<unknown> {
    inMemory.set(id, pack);
    const [key, text] = [MARK + id, JSON.stringify(pack)];
    // With a connection it is sent at once, even by a phone without space.
    return G.imMgr?.ws.connected ? G.LocalStorage.setItem(key, text) : G.LocalStorage.keep(key, text);
  },
  /** Undefined if an earlier version has stored the content only in the message database. */
  async read(id: string): Promise<Kept | undefined> {
    const pack = inMemory.get(id) ?? ke.recordFromJson<Kept>(await G.LocalStorage.getItem(MARK + id));
    return pack.id === id ? (pack as Kept) : undefined;
  },
  delete(id: string): Promise<void> {
    inMemory.delete(id);
    return G.LocalStorage.removeItem(MARK + id);
  },
  async in(roomId: string): Promise<string[]> {
    return (await unsent.all()).filter((id) => ke.IM.getRoomId(id) === roomId);
  },
  async all(own = G.accCtrl.data.uid): Promise<string[]> {
    const keys = await G.LocalStorage.getAllKeys();
    const stored = keys.filter((key) => key.startsWith(MARK)).map((key) => key.slice(MARK.length));
    // Within a conversation, ids are in chronological order.
    return [...new Set([...stored, ...inMemory.keys()])].filter((id) => ke.IM.getSenderId(id) === String(own)).sort();
  },
};

/** Deletes the user's messages from this phone. On a busy one, the login ends meanwhile. */
export async function forgetMessages(): Promise<void> {
  const { uid, id = '' } = G.accCtrl.data;
  const forgotten = [
    G.imMgr?.$dbOper.forget(),
    chatArchive.forget(String(uid)),
    forgetDrafts(id),
    halfWritten.forgetAll(),
  ];
  const ids = await unsent.all(uid);
  await Promise.all([...ids.map(unsent.delete), ...forgotten]);
}

const FIRST_WAIT_MS = 3000;
let wait = FIRST_WAIT_MS;
let next: ke.Timer | undefined;

/** After reconnecting, sends them at once, on any page. */
export function sendUnsent(): Promise<void> {
  ke.clearTimeout(next);
  next = undefined;
  wait = FIRST_WAIT_MS;
  return sendWaiting();
}
async function sendWaiting(): Promise<void> {
  const ids = await unsent.all();
  if (!ids.length) return;
  const { catchUp } = await loadChunk(() => import('../session/catchUp'));
  const rooms = new Set(ids.map((id) => ke.IM.getRoomId(id) ?? ''));
  await Promise.all([...rooms].map(catchUp));
}
/** Retries after a failure despite a connection, with increasing delays. */
export function sendUnsentSoon(): void {
  const client = G.imMgr;
  if (next || !client?.ws.connected) return;
  next = ke.setTimeout(() => {
    next = undefined;
    if (client === G.imMgr && client.ws.connected) void sendWaiting();
  }, wait);
  wait *= 2;
}
