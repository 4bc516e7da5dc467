import { G, ke } from '../../../framework';
import type { HostSocket } from '../../../host/contract';
import { KINDS, type NoticeKind } from './kinds';
import { REACTIONS, type ServerNotice } from './reactions';
import type { Notice } from './records';
import { systemMsgFormat } from './rows';

const PING_MS = 15_000;
const FIRST_WAIT_MS = 1000;
const LONGEST_WAIT_MS = 30_000;
const CONTROL = 0;
const LOGIN_WANTED = 1401;
const PINGS_UNWANTED = 1404;

interface Frame {
  status?: number;
  msg?: { code?: number };
  data?: ServerNotice;
}

/** The connection over which the server tells the user what concerns them. One for the run, whoever is logged in. */
export class WsManager {
  private static instance?: WsManager;
  static getInstance(): WsManager {
    WsManager.instance ??= new WsManager();
    return WsManager.instance;
  }

  private socket?: HostSocket;
  /** Of the login that it serves; none after a logout. */
  private token = '';
  private deviceReport: object = {};
  /** The server knows by it that the same app is back. */
  private session?: string;
  private ping?: ke.Timer;
  private retry?: ke.Timer;
  private wait = FIRST_WAIT_MS;
  /** What notices will do a little later. */
  private readonly due = new Set<ke.Timer>();

  init(token: string, deviceReport?: object): void {
    if (this.socket || !token) return;
    this.token = token;
    if (deviceReport) this.deviceReport = deviceReport;
    this.open();
  }
  /** A connection that the phone has slept through may look open; a new one is certain. */
  restart(): void {
    if (!this.token) return;
    this.drop();
    this.wait = FIRST_WAIT_MS;
    this.open();
  }
  disconnect(): void {
    this.drop();
    this.token = '';
    this.session = undefined;
    for (const timer of this.due) ke.clearTimeout(timer);
    this.due.clear();
  }

  private open(): void {
    ke.clearTimeout(this.retry);
    const socket = ke.host().openSocket(String(ke.PROJ.wsUrl));
    this.socket = socket;
    socket.onmessage = (text) => this.receive(text);
    socket.onclose = () => {
      this.drop();
      // A server that is down is asked less and less often.
      this.retry = ke.setTimeout(() => this.open(), this.wait);
      this.wait = Math.min(2 * this.wait, LONGEST_WAIT_MS);
    };
  }
  private drop(): void {
    ke.clearTimeout(this.retry);
    this.stopPing();
    this.socket?.close();
    this.socket = undefined;
  }

  send(frame: object): void {
    this.socket?.send(JSON.stringify(frame));
  }
  startPing(): void {
    if (this.ping) return;
    this.session ??= ke.genUk('session');
    this.ping = ke.setInterval(() => this.send({ code: 'user_ping', kesuSession: this.session }), PING_MS);
  }
  stopPing(): void {
    ke.clearInterval(this.ping);
    this.ping = undefined;
  }

  private receive(text: string): void {
    try {
      const { status, msg, data } = JSON.parse(text) as Frame;
      if (status === CONTROL) this.obey(msg?.code);
      else if (data?.code === 'user_login_success') this.settle();
      else if (data) this.react(data);
    } catch (error) {
      G.log.warn('A notice was dropped', error);
    }
  }
  private obey(code?: number): void {
    if (code === LOGIN_WANTED) this.send({ code: 'user_login_deal', token: this.token });
    if (code === PINGS_UNWANTED) this.stopPing();
  }
  private settle(): void {
    this.wait = FIRST_WAIT_MS;
    this.send({ code: 'user_device_info_report', name: '设备信息上报', userDeviceInfo: this.deviceReport });
    this.startPing();
  }

  private react(notice: ServerNotice): void {
    REACTIONS[notice.code]?.(notice.data ?? {}, notice, {
      after: (ms, run) => {
        const timer = ke.setTimeout(() => {
          this.due.delete(timer);
          run();
        }, ms);
        this.due.add(timer);
      },
      showRow: (kind, news) => this.updateMsgCrtl(KINDS[kind].id, kind, news),
    });
  }
  /** The row of that kind in the list of conversations shows the notice. */
  updateMsgCrtl(id: number, kind: NoticeKind, notice: Notice): void {
    G.CChatListMgr?.getCtrl(id)?.setData({ itemData: systemMsgFormat(kind, notice) });
    G.CChatListMgr?.notifyNewMessage();
  }
}
