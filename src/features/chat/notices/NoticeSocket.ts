import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { handleLockout } from '../../../model/lockout';

const PING_MS = 15_000;
const CONTROL = 0;
const { WEBSOCKET_USER_NEED_LOGIN, NEED_LOGIN } = CFG_ID.c_msgCode;
const PINGS_UNWANTED = 1404;

/** What the server sends: a code that says what it is, and its data. */
export interface Told {
  code: string;
  data?: unknown;
}
interface Frame {
  status?: number;
  msg?: { code?: number };
  data?: Told;
  /** Its version number. */
  asOf?: number;
}

/** The socket for notices from the server to the user. */
export class NoticeSocket {
  /** The token of the current login; empty after a logout. */
  private token = '';
  private deviceReport: object = {};
  /** Identifies the session, so that the server recognises the app after a reconnection. */
  private session?: string;
  private readonly socket = new ke.IM.LastingSocket({ onText: (text) => this.receive(text) });

  init(token: string, deviceReport?: object, url = String(ke.PROJ.wsUrl)): void {
    if (this.socket.isRunning || !token) return;
    this.token = token;
    if (deviceReport) this.deviceReport = deviceReport;
    this.socket.start(url);
  }
  restart(): void {
    this.socket.restart();
  }
  disconnect(): void {
    this.socket.end();
    this.token = '';
    this.session = undefined;
  }

  send(frame: object): void {
    this.socket.send(JSON.stringify(frame));
  }
  startPing(): void {
    this.session ??= ke.STR.uuid();
    this.socket.startPing(PING_MS, () => this.send({ code: 'user_ping', kesuSession: this.session }));
  }
  stopPing(): void {
    this.socket.stopPing();
  }

  private receive(text: string): void {
    try {
      const { status, msg, data, asOf } = ke.nullsToUndefined(JSON.parse(text) as Frame);
      if (status === CONTROL) this.obey(msg?.code);
      else if (data?.code === 'user_login_success') this.settle();
      else if (data) ke.applyVersion(asOf, () => this.react(data));
    } catch (error) {
      G.log.warn('A notice was dropped', error);
    }
  }
  private obey(code?: number): void {
    if (code === WEBSOCKET_USER_NEED_LOGIN) this.send({ code: 'user_login_deal', token: this.token });
    // The login has ended while this phone was away.
    if (code === NEED_LOGIN) handleLockout(code, this.token);
    if (code === PINGS_UNWANTED) this.stopPing();
  }
  private settle(): void {
    this.socket.settle();
    this.send({ code: 'user_device_info_report', name: '设备信息上报', userDeviceInfo: this.deviceReport });
    this.startPing();
    // Whatever came before this connection was told to nobody.
    G.chatListMgr?.getSystemMsg();
  }
  protected react(_told: Told): void {}
}

/** A separate notice socket for callers that want their own; nobody uses its notices. */
export class WSInfoCtrl extends ke.Emitter {
  static override __className = 'G.WSInfoCtrl';
  private socket!: NoticeSocket;

  override ctor_b(): void {
    super.ctor_b();
    this.socket = new NoticeSocket();
  }
  init({ wsUrl, biData, token }: { wsUrl: string; biData?: object; token: string }): void {
    this.socket.init(token, biData, wsUrl);
  }
  restart(): void {
    this.socket.restart();
  }
  disconnect(): void {
    this.socket.disconnect();
  }
  override dtor_b(): void {
    super.dtor_b();
    this.disconnect();
  }
}
