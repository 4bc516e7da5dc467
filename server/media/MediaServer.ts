import { randomUUID } from 'node:crypto';
import { WebSocket } from 'ws';
import { every, guarded, later, report } from '../failures';

const PROTOCOL = 'janus-protocol';
const PLUGIN = 'janus.plugin.videoroom';
/** How long to wait before reconnecting. */
const RETRY_MS = 500;
const HEARTBEAT_MS = 2000;
/** The server counts as gone after this many unanswered requests. */
const MOST_UNANSWERED = 3;

type Description = RTCSessionDescriptionInit;
/** An answer of the video room plugin; each request has its own fields. */
export interface Reply {
  id?: number;
  room?: number;
  streams?: readonly { mid: string; feed_id?: number; feed_mid?: string; active?: boolean }[];
  error?: string;
}
interface Message {
  janus: string;
  transaction?: string;
  /** The handle to which an event belongs. */
  sender?: number;
  data?: { id: number };
  plugindata?: { data: Reply };
  jsep?: Description;
  error?: { reason: string };
}
interface Question {
  resolve(message: Message): void;
  reject(error: Error): void;
}

/** One endpoint on the media server: for a phone's connection, or for commands. */
export interface Handle {
  ask(request: object, description?: Description): Promise<Reply & { description?: Description }>;
  /** Passes on a network address of the phone. */
  trickle(candidate: RTCIceCandidateInit): void;
  close(): void;
}
/** The connection to the media server; reconnects automatically. Only the community's server uses it, never a phone. */
export class MediaServer {
  private state: 'connecting' | 'open' | 'waiting' | 'closed' = 'waiting';
  private socket?: WebSocket;
  private session?: number;
  private unanswered = 0;
  private trouble?: string;
  private readonly questions = new Map<string, Question>();
  /** Callbacks for when a phone has connected. */
  private readonly handles = new Map<number, () => void>();
  private readonly heartbeat = every(HEARTBEAT_MS, () => this.beat());

  private readonly address: string;
  private readonly secret?: string;

  constructor(
    /** Includes the server's secret, as in "ws://:secret@host:8188". */
    address: string,
    /** Called when the media server becomes available or goes down, which closes all its sessions. */
    private readonly onChange: () => void,
  ) {
    const url = new URL(address);
    this.secret = decodeURIComponent(url.password) || undefined;
    url.password = '';
    this.address = url.href;
    this.connect();
  }

  get isThere(): boolean {
    return this.state === 'open';
  }

  private connect(): void {
    if (this.state !== 'waiting') return;
    this.state = 'connecting';
    this.unanswered = 0;
    const socket = new WebSocket(this.address, PROTOCOL);
    this.socket = socket;
    socket.on('open', () => {
      this.request('create').then(
        ({ data }) => {
          this.session = data?.id;
          this.state = 'open';
          this.trouble = undefined;
          this.onChange();
        },
        (error) => this.giveUp(error),
      );
    });
    socket.on('message', (raw) => guarded('News of the media server', () => this.take(JSON.parse(String(raw)))));
    socket.on('error', (error) => this.giveUp(error));
    socket.on('close', () => this.lose());
  }
  /** Logged only once for a series of retries. */
  private giveUp(error: Error): void {
    if (error.message !== this.trouble) report('Reaching the media server', error);
    this.trouble = error.message;
    this.socket?.terminate();
  }
  private lose(): void {
    const wasThere = this.isThere;
    this.session = undefined;
    this.handles.clear();
    for (const { reject } of this.questions.values()) reject(new Error('The media server is gone'));
    this.questions.clear();
    if (this.state === 'closed') return;
    this.state = 'waiting';
    later(RETRY_MS, () => this.connect());
    if (wasThere) this.onChange();
  }
  private beat(): void {
    if (++this.unanswered > MOST_UNANSWERED) this.socket?.terminate();
    else if (this.isThere) this.tell('keepalive');
  }

  private take(message: Message): void {
    this.unanswered = 0;
    const { janus, transaction = '', sender = 0 } = message;
    // The request was accepted; its answer follows.
    if (janus === 'ack') return;
    const question = this.questions.get(transaction);
    if (question) {
      this.questions.delete(transaction);
      const error = message.error?.reason ?? message.plugindata?.data.error;
      if (error) question.reject(new Error(error));
      else question.resolve(message);
    }
    if (janus === 'webrtcup') this.handles.get(sender)?.();
    // The media server has dropped this session, for example after this computer was asleep.
    if (janus === 'timeout') this.socket?.terminate();
  }
  private tell(janus: string, more: object = {}, transaction = randomUUID()): void {
    const { session, secret } = this;
    this.socket?.send(JSON.stringify({ ...more, janus, transaction, session_id: session, apisecret: secret }));
  }
  private request(janus: string, more?: object): Promise<Message> {
    return new Promise((resolve, reject) => {
      if (this.socket?.readyState !== WebSocket.OPEN) return reject(new Error('The media server is away'));
      const transaction = randomUUID();
      this.questions.set(transaction, { resolve, reject });
      this.tell(janus, more, transaction);
    });
  }

  async attach(onConnected = () => {}): Promise<Handle> {
    const { data } = await this.request('attach', { plugin: PLUGIN });
    const handle_id = data?.id ?? 0;
    this.handles.set(handle_id, onConnected);
    // All sessions were closed together with the connection.
    const tell = (janus: string, more?: object) =>
      this.handles.has(handle_id) && this.tell(janus, { ...more, handle_id });
    return {
      ask: async (body, jsep) => {
        const answer = await this.request('message', { handle_id, body, jsep });
        return { ...answer.plugindata?.data, description: answer.jsep };
      },
      trickle: (candidate) => tell('trickle', { candidate }),
      close: () => {
        tell('detach');
        this.handles.delete(handle_id);
      },
    };
  }
  close(): void {
    this.state = 'closed';
    clearInterval(this.heartbeat);
    this.socket?.terminate();
  }
}
