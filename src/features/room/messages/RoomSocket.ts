import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { parseContent } from './content';

type Fields = Record<string, unknown>;

/** The type of each frame. */
export const ImInfoRoute = {
  LOGIN: '/login',
  SINGLE_MESSAGE: '/single/client/to/node/message',
  SINGLE_MESSAGE_SEND_SUCCESS: '/single/to/client/send/success',
  SINGLE_MESSAGE_SEND_FAILED: '/single/to/client/send/failed',
  SINGLE_MESSAGE_CLIENT_RECEIVE: '/single/to/client/message',
  SINGLE_MESSAGE_CLIENT_RECEIVED: '/single/client/to/node/message/received',
  SINGLE_MESSAGE_CLIENT_READ: '/single/client/to/node/message/read',
  GROUP_MESSAGE: '/group/client/to/node/message',
  GROUP_MESSAGE_SEND_SUCCESS: '/group/to/client/send/success',
  GROUP_MESSAGE_SEND_FAILED: '/group/to/client/send/failed',
  GROUP_MESSAGE_CLIENT_RECEIVE: '/group/to/client/message',
  GROUP_MESSAGE_CLIENT_RECEIVED: '/group/client/to/node/message/received',
  GROUP_MESSAGE_CLIENT_READ: '/group/client/to/node/message/read',
  BC_ROOM_SHUTDOWN: '/bc/room/shutdown',
  BC_USER_ENTER: '/bc/user/enter',
  BC_USER_LEAVE: '/bc/user/leave',
  BC_CLIENT_TO_NODE_MESSAGE: '/bc/client/to/node/message',
  BC_TO_CLIENT_MESSAGE_SEND_SUCCESS: '/bc/to/client/send/success',
  BC_NODE_TO_CLIENT_MESSAGE: '/bc/node/to/client/message',
  SINGLE_PULL_MSG_HISTORY: '/single/client/to/node/message/history',
} as const;
type Path = (typeof ImInfoRoute)[keyof typeof ImInfoRoute];

/** The server's answers to a message, and whether each means that it was delivered. */
const ANSWERS: Readonly<Record<string, boolean | undefined>> = {
  [ImInfoRoute.SINGLE_MESSAGE_SEND_SUCCESS]: true,
  [ImInfoRoute.GROUP_MESSAGE_SEND_SUCCESS]: true,
  [ImInfoRoute.BC_TO_CLIENT_MESSAGE_SEND_SUCCESS]: true,
  [ImInfoRoute.SINGLE_MESSAGE_SEND_FAILED]: false,
  [ImInfoRoute.GROUP_MESSAGE_SEND_FAILED]: false,
};
const ANSWERED: readonly Path[] = [
  ImInfoRoute.SINGLE_MESSAGE,
  ImInfoRoute.GROUP_MESSAGE,
  ImInfoRoute.BC_CLIENT_TO_NODE_MESSAGE,
];

const PLAIN = 'NER:';
const PING_MS = 10_000;
const ANSWER_MS = 8000;
const REFUSED = {
  noLogin: { status: 0, msg: '未登录' },
  connecting: { status: 0, msg: '服务连接中' },
  unreadable: { status: 0, msg: '消息加密错误' },
  failed: { status: 0, msg: '消息发送失败' },
  timeout: { status: 0, msg: '消息发送超时' },
} as const;

interface Frame {
  path: Path;
  header: { senderId?: Id; appId?: string; recipientId?: Id };
  data?: unknown;
}
export interface SendResult {
  status: number;
  msg: string;
  data?: Frame;
}
export interface RoomSocketOptions {
  imUrl: string;
  uid: Id;
  appId: string;
  aesEncrypt(text: string): string;
  aesDecrypt(text: string): string;
  rsaEncrypt(text: string, publicKey: string): string | undefined;
}
interface Hears {
  loggedIn(): void;
  received(path: Path, senderId: Id | undefined, data: Fields): void;
}

/** The socket to a separate server for room messages, where a deployment has one. */
export class RoomSocket {
  private options?: RoomSocketOptions;
  private hasLogin = false;
  private readonly waiting = new Map<string, (hasArrived: boolean) => void>();
  private readonly socket = new ke.IM.LastingSocket({ onOpen: () => this.logIn(), onText: (text) => this.take(text) });
  constructor(private readonly hears: Hears) {}

  init(options: RoomSocketOptions): void {
    this.socket.end();
    this.options = options;
    this.socket.start(options.imUrl);
  }
  restart(): void {
    this.socket.restart();
  }
  disconnect(): void {
    this.socket.end();
    this.hasLogin = false;
  }

  private logIn(): void {
    this.socket.settle();
    this.write({ path: ImInfoRoute.LOGIN, header: this.header() }, true);
    this.socket.startPing(PING_MS, () => this.socket.send('PING'));
  }
  private header(recipientId: Id = ''): Frame['header'] {
    const { uid, appId } = this.options ?? {};
    return { senderId: uid, appId, recipientId };
  }

  /** Frames are signed, and either only their content or the whole frame is encrypted. */
  private write(frame: Frame, isHidden: boolean): void {
    const text = isHidden ? this.hide(frame) : this.sign(frame);
    if (!text) throw REFUSED.unreadable;
    this.socket.send(text);
  }
  private hide({ data, ...frame }: Frame): string | undefined {
    if (!this.options) return undefined;
    const { aesEncrypt, rsaEncrypt } = this.options;
    const rsa = (text: string) => rsaEncrypt(text, String(ke.host().deployment.keys.roomPublicKey ?? ''));
    const isRecord = typeof data === 'object' && data !== null;
    const content = isRecord ? { ...data, messageContent: rsa(String((data as Fields).messageContent ?? '')) } : data;
    const hidden = rsa(JSON.stringify({ ...frame, data: content }));
    return hidden && G.B64.encode(aesEncrypt(hidden));
  }
  private sign({ path, header, data }: Frame): string {
    const { appId = '', aesEncrypt } = this.options ?? {};
    const { messageContent } = (data ?? {}) as Fields;
    const content = messageContent
      ? { ...(data as Fields), messageContent: aesEncrypt?.(String(messageContent)) }
      : data;
    const text = typeof content === 'string' ? content : JSON.stringify(content);
    const frame = { path, header: JSON.stringify(header), data: text };
    const sign = G.ENCODE.getSign(frame, appId, String(ke.host().deployment.keys.imPayloadKey ?? ''));
    return PLAIN + JSON.stringify({ ...frame, sign });
  }

  /** Resolves with the server's answer; at once for messages that get none. */
  async send(path: Path, given: unknown, isHidden: boolean, recipientId?: Id): Promise<SendResult> {
    if (path === ImInfoRoute.SINGLE_MESSAGE && !this.hasLogin) throw REFUSED.noLogin;
    if (!this.socket.isOpen) throw REFUSED.connecting;
    const frame: Frame = { path, header: this.header(recipientId), data: given };
    const { messageId } = (typeof given === 'object' ? given : {}) as { messageId?: string };
    this.write(frame, isHidden);
    if (messageId && ANSWERED.includes(path)) await this.answerTo(messageId);
    return { status: 1, msg: '消息发送成功', data: frame };
  }
  private answerTo(messageId: string): Promise<void> {
    return new Promise((resolve, reject) => {
      const finish = (end: () => void) => {
        ke.clearTimeout(timer);
        this.waiting.delete(messageId);
        end();
      };
      const timer = ke.setTimeout(() => finish(() => reject(REFUSED.timeout)), ANSWER_MS);
      this.waiting.set(messageId, (hasArrived) => finish(hasArrived ? resolve : () => reject(REFUSED.failed)));
    });
  }

  private take(text: string): void {
    if (text === 'PONG') return;
    try {
      const frame = this.read(text);
      if (frame.data === 'LOGIN_SUCCESS') {
        this.hasLogin = true;
        return this.hears.loggedIn();
      }
      const data = parseContent(frame.data) as Fields | undefined;
      if (!data) return;
      const hasArrived = ANSWERS[frame.path];
      if (hasArrived !== undefined) return this.waiting.get(String(data.messageId))?.(hasArrived);
      if (frame.path === ImInfoRoute.SINGLE_MESSAGE_CLIENT_RECEIVE) {
        this.write({ path: ImInfoRoute.SINGLE_MESSAGE_CLIENT_RECEIVED, header: this.header(), data }, true);
      }
      this.hears.received(frame.path, frame.header?.senderId, data);
    } catch (error) {
      G.log.warn('A frame of the rooms was dropped', error);
    }
  }
  private read(text: string): Frame {
    const decrypt = (code: string) => this.options?.aesDecrypt(code) ?? '';
    if (!text.startsWith(PLAIN)) return JSON.parse(decrypt(G.B64.decode(text)));
    const frame: Frame = JSON.parse(text.slice(PLAIN.length));
    const data = parseContent(frame.data) as Fields | undefined;
    if (!data?.messageContent) return frame;
    return { ...frame, data: { ...data, messageContent: decrypt(String(data.messageContent)) } };
  }
}
