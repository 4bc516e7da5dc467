/*
 * Measures two costs of messaging: sending a pack, against only the serialising, encryption and
 * hashing it needs, and opening a long stored conversation, against a short one. The host is
 * installed first, because its SQL function fills the tables of both conversations. Both
 * comparisons run alternately through `timesAsLong`.
 */
import { ecb } from '@noble/ciphers/aes.js';
import { utf8ToBytes } from '@noble/ciphers/utils.js';
import { MD5 } from '../../src/framework/core';
import { IMMgr } from '../../src/framework/im';
import { DbOper } from '../../src/framework/im/DbOper';
import { installHost } from '../../src/framework/im/testing';
import { PACK } from '../../src/framework/im/types';
import { LOCAL_KEYS } from '../../src/host/browser/keys';
import { timesAsLong } from './built/turns';
import type { Ratio } from './records';

const PACKS = 2000;
/**
 * Both sizes are larger than a page of 20, so both openings read a full page. With 1,000 times as
 * many messages, work that grows with the conversation would push the ratio far above its limit.
 */
const SMALL = 50;
const LARGE = 50_000;
const PAGE = 20;

const MESSAGE = { type: 'text', contents: [{ text: 'See you at eight in the room of Mia, bring your guitar!' }] };

/** Compares building, signing and encoding a pack with the necessary serialising, hashing and encryption alone. */
async function packs(): Promise<Ratio> {
  const client = new IMMgr();
  client.setCfg({ appId: 'vimbo', userId: 'guide' });
  const sent: string[] = [];
  // Replaces the connection with one that only collects the texts, so no network is part of the
  // measurement.
  Object.assign(client.ws, { connection: { connected: true, send: (text: string) => sent.push(text), destroy() {} } });
  const real = () =>
    Promise.all(Array.from({ length: PACKS }, () => client.sendPack({ type: PACK.heartbeat, data: MESSAGE })));
  // This unmeasured run provides the sample pack from which the bare version takes its frame.
  await real();

  const key = utf8ToBytes(LOCAL_KEYS.imPayloadKey);
  // `frame` keeps all fields except the data and the signature, which the bare version computes
  // for each pack.
  const { data, sign, ...frame } = JSON.parse(sent[0] ?? '{}');
  const bare = () => {
    for (let count = 0; count < PACKS; count++) {
      // The message is encrypted and put into the frame, the MD5 is taken of that text, and the
      // frame is serialised again with the signature. The signature can't cover itself, hence two
      // passes.
      const code = btoa(String.fromCharCode(...ecb(key).encrypt(utf8ToBytes(JSON.stringify(MESSAGE)))));
      const text = JSON.stringify({ ...frame, data: code });
      sent.push(JSON.stringify({ ...frame, data: code, sign: MD5.encode(text) }));
    }
  };
  const ratio = await timesAsLong(real, bare);
  client.destroy();
  return ['a pack built, signed and encoded, against its bare JSON, MD5 and AES', ratio, 1.5];
}

/** Opens a conversation with that many stored messages, as after a restart. */
async function stored(sql: (text: string) => unknown, count: number): Promise<() => Promise<void>> {
  // Each size has its own user and so its own table, as the table's name contains the hash of the
  // user's id.
  const me = `reader${count}`;
  const room = `1:friend,${me}`;
  const store = Object.assign(new DbOper(), { mgr: { userId: me } });
  // The first message is saved through the store, because the insert below needs an existing
  // table.
  await store.saveMsg({ id: `1:friend,${me}:first`, roomId: room, idx: 1, cms: 1 }, true);
  const table = `im_${MD5.encode(me)}_msg_1`;
  // Counts from 2, as message 1 is already there: for 50 messages it adds 49 rows. One statement
  // replaces thousands of single saves.
  sql(`WITH RECURSIVE place(idx) AS (SELECT 2 UNION ALL SELECT idx + 1 FROM place WHERE idx < ${count})
    INSERT INTO "${table}" (id, roomId, idx, cms, contents)
    SELECT '1:friend,${me}:' || idx, '${room}', idx, idx, '[{"text":"Hello"}]' FROM place`);
  return async () => {
    // A new store for each opening, so that nothing an earlier one holds in its fields can help.
    const fresh = Object.assign(new DbOper(), { mgr: { userId: me } });
    const last = await fresh.findLastMsg(room);
    await fresh.findMsgList_noIndex(room);
    const page = await fresh.findMsgListBack(room, Number(last?.idx), PAGE);
    // The page must be full and begin with the newest message, index 50 in the short conversation.
    // Otherwise a failed lookup would count as a fast opening.
    if (page.length !== PAGE || page[0]?.idx !== count) throw new Error('the conversation did not open');
  };
}

export async function messagesBench(): Promise<Ratio[]> {
  const sql = await installHost();
  const opening = await timesAsLong(await stored(sql, LARGE), await stored(sql, SMALL));
  return [await packs(), [`opening a conversation of ${LARGE} messages, against one of ${SMALL}`, opening, 1.5]];
}
