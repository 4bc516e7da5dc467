/*
 * Runs the archive and the message store against an installed test host, with only the user
 * lookup, receipts, events and notices replaced by mocks. Both tests use the same database, and
 * the second builds on the conversations that the first leaves behind, so their order matters.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { LANG } from '../../../data';
import { ke } from '../../../framework';
import { installHost } from '../../../framework/im/testing';
import { fillG } from '../../../framework/testing';
import { getUsersInfo } from '../../../model/rest/services';
import { messageStore } from '../centre/messageStore';
import { type ArchivedMessage, ChatArchive, chatArchive } from './ChatArchive';
import { statements } from './statements';

vi.mock('../../../model/rest/services', () => ({ getUsersInfo: vi.fn() }));

const ME = 'u1';
const read = vi.fn();
const event = vi.fn();
const askNotices = vi.fn();
/**
 * Changeable, because the second test logs the user out by clearing `uid`.
 */
const accCtrl = { data: { uid: ME as string | undefined } };

beforeAll(async () => {
  await installHost();
  const log = ke.LOG.create('test');
  const chatListMgr = { askNotices };
  const app = { LANG, accCtrl, imInfoCtrl: { read }, biCommunity: { event }, log, chatListMgr };
  fillG(app as unknown as Parameters<typeof fillG>[0]);
});
afterAll(() => vi.restoreAllMocks());

/**
 * An unread text from `u2` by default; the timestamp also gives the id and the words, so 30
 * becomes `m30` with `words 30`.
 */
const message = (timestamp: number, more: Partial<ArchivedMessage> = {}): ArchivedMessage => ({
  messageId: `m${timestamp}`,
  messageSender: 'u2',
  messageRecipient: ME,
  messageType: 'TEXT',
  messageContent: `words ${timestamp}`,
  timestamp,
  ...more,
});
const store = (given: ArchivedMessage, isRead = false) => chatArchive.insertNewMsg(given.messageId, given, ME, isRead);

it('counts each message once, in any order, for each user separately', async () => {
  const answer = { messageSender: ME, messageRecipient: 'u2' };
  const broken = { messageType: 'GIFT', messageContent: 'no JSON' };
  // Of these, 30, 10 and 20 count. The second 30 is a duplicate and 40 is the user's own, which
  // leaves 3 unread with `words 40` as the newest text.
  const all = [message(30), message(30), message(10), message(40, answer), message(20, broken)];
  // All are started without waiting for each other, so the counts are right only if the archive
  // queues its writes.
  await Promise.all(all.map((given) => store(given)));
  await store(message(50, { messageSender: 'u3' }), true);
  await chatArchive.insertNewMsg('other', message(60, { messageRecipient: 'u9' }), 'u9');
  const talks = await chatArchive.getMsgList(ME);
  expect(talks.map(({ messageSender, lastMessage, finalRead }) => [messageSender, lastMessage, finalRead])).toEqual([
    ['u2', 'words 40', 3],
    ['u3', 'words 50', 0],
  ]);
  const [talk] = talks;
  // With 2 unread, the own `m40` is skipped and the receipts go to `m30` and `m20`, but not to
  // `m10`.
  if (talk) await chatArchive.readMsg(undefined, { ...talk, finalRead: 2 });
  expect(read.mock.calls.map(([receipt]) => receipt.messageId)).toEqual(['m30', 'm20']);
  // A second instance reads the same database, and the count of `u9` is untouched by what `u1` has
  // read.
  expect((await new ChatArchive().getMsgList('u9')).map(({ finalRead }) => finalRead)).toEqual([1]);
  // The async wrapper turns an error thrown at once into a rejection, which `rejects` needs.
  await expect(async () => statements.dropTable('user_msg; DROP TABLE x')).rejects.toThrow('no name');
});

it("adds up all unread messages, keeps conversations without a user's data, and is empty after a logout", async () => {
  const { state, actions } = messageStore;
  const { getMessage, updateSysRedDot, updateSystemMsg, updateChatMsg, clearAllMsg } = actions;
  await store(message(70, { messageSender: 'u4', messageContent: LANG.new_friend_chat_hello }));
  askNotices.mockResolvedValue({ fan: { unreadNum: 2, date: 5 }, sysGameHelperVo: { unreadNum: 9 } });
  vi.mocked(getUsersInfo).mockImplementation(async (uids) =>
    (uids as string[]).map((uid) => ({ uid, accountId: `a${uid}`, nickname: `N${uid}` })),
  );
  getMessage(ME);
  // One unread message from `u4` and 2 fan notices; the conversations with `u2` and `u3` have none
  // left, and the 9 of the game helper stay out.
  await expect.poll(() => state.data.message.unread).toBe(3);
  expect(state.data.message.msgList.slice(0, 2).map(({ contacts }) => contacts)).toEqual(['Nu4', 'Nu3']);
  // Clearing the same notices twice must not subtract them twice: 3 becomes 1, not less.
  for (const _twice of [1, 2]) updateSysRedDot('fan');
  updateSystemMsg({ unreadNum: 9 }, 'sysGameHelper');
  expect(state.data.message.unread).toBe(1);

  const talk = { messageSender: 'u5', lastMessage: LANG.new_friend_chat_hello, finalRead: 1, timestamp: '80' };
  updateChatMsg(talk, ME);
  await expect.poll(() => state.data.message.unread).toBe(2);
  // The new count replaces the old one of this conversation, so the total rises from 2 to 3 and
  // not to 4.
  updateChatMsg({ ...talk, finalRead: 2 }, ME);
  await expect.poll(() => state.data.message.unread).toBe(3);

  // Logs out while this request is still under way; the wait below gives late answers time to
  // arrive, and they must not fill the emptied list again.
  getMessage(ME);
  accCtrl.data.uid = undefined;
  clearAllMsg();
  await new Promise((done) => setTimeout(done, 50));
  expect(state.data.message).toMatchObject({ msgList: [], unread: 0 });
});
