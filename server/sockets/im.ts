import { createHash, randomUUID } from 'node:crypto';
import type { WebSocket } from 'ws';
import { CFG_ID } from '../../src/data/messages';
import type { Pack } from '../../src/framework/im';
import type { Group } from '../community/groups';
import { kindOf, letterOf, type Written } from '../community/letters';
import { ANONYMOUS, type Message, PRIVATE, peopleOf, type Range, roomIdOf, typeOf } from '../community/messages';
import { chatRoomOf, conversationOf, type Party } from '../community/parties';
import { COMMENT, lineBy } from '../community/partyLines';
import { speakingTo } from '../community/reader';
import type { Account, World } from '../community/world';
import { soon } from '../failures';
import { LARGEST } from '../largest';
import type { Connection } from './connection';
import { CODEC, decode, encode } from './payload';

const { USER_NOT_EXIST } = CFG_ID.c_msgCode;
/** The types of packs. */
const PACK = { message: '1', notification: '2', login: '3', request: '4', heartbeat: '5' };
const PARTY = '2';
const ERROR = {
  badSign: 'sign',
  notLoggedIn: 10,
  notAllowed: 'not allowed',
  unreadable: 'unreadable',
  /** Phones keep what was refused with an object, and send it again. */
  notNow: { isLater: true },
};
/** Requests about a party's chat that only its guests may send. */
const LISTENS = ['enterRoom', 'fetchHist'];
/** How many lines of real users somebody who comes back sees again. */
const MOST_HEARD = 20;
const LONGEST_ID = 200;

const md5 = (text: string): string => createHash('md5').update(text).digest('hex');
const textOf = (value: unknown): string => (typeof value === 'object' ? JSON.stringify(value) : String(value));

function signOf({ sign: _sign, ...pack }: Pack): string {
  const __appKey = md5([pack.type, pack.token, pack.id].filter(Boolean).join(','));
  const fields = Object.entries({ ...pack, __appKey }).filter(([, value]) => value !== null && value !== undefined);
  fields.sort(([a], [b]) => (a < b ? -1 : 1));
  return md5(fields.map(([name, value]) => `${name}=${textOf(value)}`).join('&'));
}

class Refused extends Error {
  constructor(readonly code: unknown) {
    super(`refused: ${code}`);
  }
}

interface Client {
  socket: WebSocket;
  uid?: string;
  token?: string;
  /** The login at the community, with which this one ends. */
  login?: string;
  /** Identifies the phone among the user's devices. */
  device?: string;
  /** The time of the login, in ms. */
  since?: number;
}
/** A message as a phone sends it, without its content. */
type Sent = Pick<Message, 'id' | 'cms' | 'isHidden'>;
type Checked = Sent & Pick<Message, 'data'> & { isRepeated?: boolean };

/** The connections for instant messages. */
export class InstantMessages {
  private readonly clients = new Set<Client>();
  /** What the chat of each party has told once of its guests, such as their arrival, and when they had come. */
  private readonly toldOnce = new WeakMap<Party, Map<string, number>>();

  constructor(
    private readonly world: World,
    readonly messages = world.messages,
  ) {
    messages.onChange((message) => this.send(message));
    messages.onState((uid, state) =>
      this.push([uid], this.noticeOf('ROOM_CHANGED', { ...state, id: this.idFor(uid, state.id) })),
    );
    world.parties.onTell((room, type, content) => this.sendToRoom(chatRoomOf(room), type, content));
    world.groups.onChange(({ code }, data) => data && this.sendToRoom(code, 'GAME_ROOM_UPDATE_MEMBER_INFO', { data }));
    world.logins.onEnd((login) => this.end(login));
  }

  private sendToRoom(id: number, type: string, content: object): void {
    this.say(`${PARTY}:${id}:${randomUUID()}`, { contents: [{ type, value: JSON.stringify(content) }] });
  }
  get count(): number {
    return this.clients.size;
  }
  closeAll(): void {
    for (const { socket } of this.clients) socket.terminate();
  }

  private end(login: string): void {
    for (const client of this.clients) {
      if (client.login !== login) continue;
      // Packs may still arrive while the connection closes.
      client.uid = undefined;
      this.messages.exit(client);
      client.socket.close();
    }
  }

  private read({ data }: Pack): Record<string, unknown> {
    try {
      return data === undefined ? {} : decode(data);
    } catch {
      throw new Refused(ERROR.unreadable);
    }
  }

  accept(socket: WebSocket): Connection {
    const client: Client = { socket };
    this.clients.add(client);
    return {
      hear: (frame) => this.take(client, frame as unknown as Pack),
      leave: () => {
        this.clients.delete(client);
        this.messages.exit(client);
      },
    };
  }

  private take(client: Client, pack: Pack): void {
    const { __uk__, type } = pack;
    const reply = (answer: object) =>
      client.socket.send(JSON.stringify({ __uk__, type, encodeType: CODEC, ...answer }));
    try {
      if (pack.sign !== signOf(pack)) throw new Refused(ERROR.badSign);
      const answer = this.answer(client, pack);
      reply(answer ? { data: encode(answer) } : {});
    } catch (error) {
      reply({ err: error instanceof Refused ? error.code : ERROR.unreadable });
    }
  }

  private answer(client: Client, pack: Pack): object | undefined {
    // Only a client that has received the answer to its login knows the token.
    const isKnown = !!client.uid && pack.token === client.token;
    if (isKnown && client.device && client.since) this.messages.heard.set(client.device, client.since);
    if (pack.type === PACK.heartbeat) {
      client.socket.send(JSON.stringify({ type: PACK.heartbeat, data: { pong: 'pong' } }));
      return undefined;
    }
    const data = this.read(pack);
    const me = this.world.findByUid(client.uid);
    if (pack.type === PACK.login) return this.logIn(client, data);
    if (!isKnown) throw new Refused(ERROR.notLoggedIn);
    if (pack.type === PACK.request && me)
      return this.request(client, me, String(data.iface), (data.arg ?? {}) as Record<string, unknown>);
    const { id, cms, sensitive } = pack;
    if (pack.type !== PACK.message || !me || typeof id !== 'string' || id.length > LONGEST_ID)
      throw new Refused(ERROR.notAllowed);
    const sent = { id: this.world.masks.reveal(me, id), cms: Number(cms) || 0, isHidden: String(sensitive) === '1' };
    return this.post(me, sent, data);
  }

  private logIn(client: Client, { userId, loginToken, deviceToken }: Record<string, unknown>): object {
    const account = this.world.logins.whoHas(String(loginToken), 'community');
    if (!account || account.uid !== String(userId)) throw new Refused(ERROR.notLoggedIn);
    client.uid = account.uid;
    client.login = String(loginToken);
    client.token = md5(`${account.uid} ${loginToken}`);
    client.device = `${account.uid} ${deviceToken}`;
    client.since = this.world.now();
    const heard = this.messages.heard.get(client.device);
    const news = this.messages.newsFor(account.uid, heard);
    // The phone has the others: after each tunnel it would store and confirm hundreds again.
    const isNew = ({ sms }: Message) => heard === undefined || sms >= heard;
    const roomList = news.map(({ lastMsg, changed, ...room }) => ({
      ...room,
      id: this.idFor(account.uid, room.id),
      ...(lastMsg && isNew(lastMsg) && { lastMsg: speakingTo(account, () => this.packOf(lastMsg, account)) }),
      changed: speakingTo(account, () => changed.map((message) => this.packOf(message, account))),
    }));
    return { userId: account.uid, token: client.token, roomList, community: this.world.id };
  }

  private packOf({ id, data, cms, sms, idx }: Message, reader?: Account): Pack {
    const { masks } = this.world;
    const content = encode(reader ? masks.contentFor(reader, id, data) : data);
    const shownId = reader ? masks.hide(reader, id) : id;
    return { type: PACK.message, id: shownId, data: content, encodeType: CODEC, cms, sms, idx };
  }
  /** Everybody in a party gets the same, but the two users of a conversation may know each other by different ids. */
  private send(message: Message): void {
    const readers = this.messages.readersOf(message);
    if (typeOf(message.id) === PARTY) return this.push(readers, this.packOf(message));
    for (const uid of readers) this.push([uid], this.packOf(message, this.world.findByUid(uid)));
  }
  private idFor(uid: string, id: string): string {
    const reader = this.world.findByUid(uid);
    return reader ? this.world.masks.hide(reader, id) : id;
  }

  private noticeOf(event: string, data: object): Pack {
    return { type: PACK.notification, data: encode({ event, data }), encodeType: CODEC };
  }

  private needStorage(): void {
    if (!this.world.canStore()) throw new Refused(ERROR.notNow);
  }
  private post(author: Account, sent: Sent, written: Written): object {
    if (typeOf(sent.id) !== PARTY) this.needStorage();
    const known = this.messages.find(sent.id);
    // What is sent again, as its answer was lost, has been checked before.
    const isKnown = known?.from === author.uid;
    const checked = () =>
      typeOf(sent.id) === PARTY ? this.lineFrom(author, sent, written) : this.letterFrom(author, sent, written);
    const { idx, sms } = isKnown ? known : this.deliver(author, checked());
    return { idx, sms, firstIndex: 1 };
  }
  private deliver({ uid }: Account, checked: Checked): Message {
    const { message } = this.messages.post(uid, checked);
    if (!checked.isRepeated) this.send(message);
    return message;
  }
  /** Only users in the room may write there. */
  private lineFrom(author: Account, sent: Sent, { contents = [] }: Written): Checked {
    const roomId = roomIdOf(sent.id);
    const party = this.partyOf(roomId);
    const line = lineBy(this.world, author, party, contents[0] ?? {});
    if (!line || !this.messages.isInside(author.uid, roomId)) throw new Refused(ERROR.notAllowed);
    const isRepeated = !!party && line.isOnce && this.hasTold(party, author, line.kind);
    // A correct guess is sent to the game but hidden from those who still guess.
    const isHidden = sent.isHidden || isRepeated || (!!party && this.world.games.isTold(party, line.text));
    const isComment = line.kind === COMMENT && !line.isNotice;
    if (party && !isHidden && isComment) this.world.contributions.add(party, [author.id], 'message');
    const data = { contents: [{ type: line.kind, value: JSON.stringify(line.content) }], ext: { sid: author.uid } };
    return { ...sent, data, isHidden, isRepeated };
  }
  /** Phones say that their user has come on each device, and after each restart of the app. */
  private hasTold(party: Party, guest: Account, kind: string): boolean {
    const cameAt = this.world.parties.cameAt(party, guest);
    const told = this.toldOnce.get(party) ?? new Map<string, number>();
    const key = `${kind} ${guest.id}`;
    const isKnown = told.get(key) === cameAt;
    this.toldOnce.set(party, told.set(key, cameAt));
    return isKnown;
  }
  /** A conversation has exactly two users, of whom the sender is the first. */
  private letterFrom(author: Account, sent: Sent, written: Written): Checked {
    const { talks, bans, games, bonds } = this.world;
    const [sender, peer, ...others] = peopleOf(sent.id);
    const type = Number(typeOf(sent.id));
    const to = this.world.findByUid(peer);
    // Their account may have been deleted for good while the conversation was open.
    if (to && !this.world.isHere(to)) throw new Refused(USER_NOT_EXIST);
    const isTheirs = sender === author.uid && !others.length && [PRIVATE, ANONYMOUS].includes(type);
    if (!isTheirs || !to || !talks.isOpen(author, to, type) || !bans.mayChat(author))
      throw new Refused(ERROR.notAllowed);
    const isHidden = sent.isHidden || !talks.reaches(author, to, type);
    const data = letterOf({ world: this.world, from: author, to, chatType: type }, written, isHidden);
    if (!data) throw new Refused(ERROR.notAllowed);
    talks.note(sent.id, { chatSource: data.ext.chatSource, isHidden });
    if (!isHidden && type === PRIVATE) bonds.heard(author.id, to.id);
    // Games notify their players of an invitation.
    if (!isHidden && data.contents[0]?.type === 'GAME_ROOM_INVITE') games.castle.noteInvitation(author, to);
    return { ...sent, data, isHidden };
  }
  private partyOf(roomId: string): Party | undefined {
    return this.world.parties.withChat(Number(peopleOf(roomId)[0]));
  }
  private request(client: Client, me: Account, iface: string, arg: Record<string, unknown>): object {
    const { uid } = me;
    const { masks } = this.world;
    const list = (arg.list ?? []) as { msgId?: string }[];
    const asked = iface === 'tagMsgReceived' ? (list.at(-1)?.msgId ?? '') : String(arg.roomId);
    const roomId = roomIdOf(masks.reveal(me, asked));
    if (!this.messages.mayRead(uid, roomId)) throw new Refused(ERROR.notAllowed);
    if (typeOf(roomId) === PARTY && LISTENS.includes(iface)) {
      const party = this.partyOf(roomId);
      const group = this.world.groups.withCode(Number(peopleOf(roomId)[0]));
      const { id = 0 } = this.world.findByUid(uid) ?? {};
      const isInside = party ? this.world.parties.isInside(party, id) : group?.members.has(id);
      if (!isInside) throw new Refused(ERROR.notAllowed);
      if (party && iface === 'enterRoom') soon(() => this.catchUp(uid, party));
      // Others may have joined while this user was still connecting.
      if (group && iface === 'enterRoom')
        soon(() => this.sendToRoom(group.code, 'GAME_ROOM_INFO_UPDATE', { data: playersOf(group) }));
    }
    const sections = (arg.sections ?? []) as Range[];
    if (sections.length > LARGEST.sections) throw new Refused(ERROR.notAllowed);
    switch (iface) {
      case 'enterRoom':
        return this.messages.enter(uid, roomId, { isVisit: arg.gift === '1', phone: client, login: client.login });
      case 'exitRoom':
        this.messages.exit(client, roomId);
        return {};
      case 'fetchHist':
        return speakingTo(me, () => ({
          list: this.messages.history(uid, roomId, sections).map((message) => this.packOf(message, me)),
        }));
      case 'delMsg': {
        this.needStorage();
        const ids = ((arg.msgIdList ?? []) as string[]).map((id) => masks.reveal(me, id));
        return { sections: this.messages.delete(uid, roomId, ids, sections) };
      }
      case 'tagMsgReceived':
        return {
          roomId: masks.hide(me, roomId),
          roomType: typeOf(roomId),
          redCount: this.messages.unread(uid, roomId),
        };
    }
    throw new Refused(ERROR.notAllowed);
  }

  /**
   * Newcomers see what simulated users said before, in their own language. Users whose app was closed meanwhile also see
   * again what real users have said since they came. Only they get these lines.
   */
  private catchUp(uid: string, party: Party): void {
    const reader = this.world.findByUid(uid);
    if (!reader) return;
    const earlier = this.world.earlierLines(party, reader).map(({ saidAt, line }) => {
      const content = { ...line, chatId: this.world.parties.chatOf(party) };
      const data = { contents: [{ type: COMMENT, value: JSON.stringify(content) }] };
      return { id: `${conversationOf(party)}:${randomUUID()}`, data, cms: saidAt, sms: saidAt };
    });
    const heard = this.messages
      .history(uid, conversationOf(party))
      .filter(
        ({ from, data, sms }) => from && kindOf(data) === COMMENT && sms >= this.world.parties.cameAt(party, reader),
      )
      .slice(-MOST_HEARD);
    for (const { id, data, cms, sms } of [...earlier, ...heard])
      this.push([uid], { type: PACK.message, id, data: encode(data), encodeType: CODEC, cms, sms });
  }

  private push(uids: readonly string[], pack: Pack): void {
    const text = JSON.stringify(pack);
    for (const { socket, uid } of this.clients) if (uid && uids.includes(uid)) socket.send(text);
  }

  /** Sends a message from the community to a conversation or room. */
  say(id: string, data: object): Message {
    const { message } = this.messages.post('', { id, data, cms: this.world.now(), isHidden: false });
    this.send(message);
    return message;
  }
}

const playersOf = ({ id, members }: Group) => ({ id, memberVostaIdList: [...members].map(String) });
