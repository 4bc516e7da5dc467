import { G, ke } from '../../framework';

const IN_BACKGROUND = '0';
const FIRST_WAIT_MS = 1000;
const LONGEST_WAIT_MS = 30_000;
const VOLUME = 100;

/** Reconnects the messages of one login for as long as it lasts. */
class Reconnection {
  private wait = FIRST_WAIT_MS;
  private timer?: ke.Timer;
  private isTrying = false;
  constructor(readonly client: ke.IM.IMMgr) {}

  start(): void {
    if (this.isTrying || this.client !== G.imMgr || this.client.destroyed) return;
    ke.clearTimeout(this.timer);
    const { ws } = this.client;
    const token = G.accCtrl.token ?? '';
    if (!token) return ws.connected ? ws.close() : undefined;
    // Events about the app or the network will trigger the next attempt.
    const canConnect = G.NetInfoUtil.isConnected() && G.bizInfoCtrl.data.appState !== IN_BACKGROUND;
    if (ws.connected || !canConnect) return;

    const { appId_im: appId, wsServerUrl: url } = ke.PROJ;
    this.isTrying = true;
    this.client.setCfg({ appId, userId: G.accCtrl.data.uid ?? '' });
    ws.connect([{ url, count: 1, volume: VOLUME }], (error) => {
      if (ke.isError(error)) {
        const isSoon = error === ke.IM.IM_ERROR.connecting;
        if (!isSoon) ke.line.noteSilence();
        return this.retry(isSoon);
      }
      this.client.login(token, (refusal) => {
        if (!ke.isError(refusal)) return this.finish();
        // The connection is useless without a login, so the next attempt starts again.
        this.retry(false);
        ws.close();
      });
    });
  }

  /** Waits longer before each retry while the server is down. */
  private retry(isSoon: boolean): void {
    this.isTrying = false;
    this.timer = ke.setTimeout(() => this.start(), isSoon ? FIRST_WAIT_MS : this.wait);
    if (!isSoon) this.wait = Math.min(2 * this.wait, LONGEST_WAIT_MS);
  }
  private finish(): void {
    this.isTrying = false;
    this.wait = FIRST_WAIT_MS;
    ke.send('WS_RECOONTED');
    // The list may have changed without this phone being told.
    G.chatListMgr?.refresh();
    this.client.checkConnect();
  }
  /** The first attempt after a lost connection is on its way, as for a moment after each return to the app. */
  get isBeginning(): boolean {
    return this.isTrying && this.wait === FIRST_WAIT_MS;
  }
  /** The connection was lost: reconnects at once, unless an attempt has just failed. */
  follow(): void {
    if (!this.isTrying && this.wait === FIRST_WAIT_MS) this.start();
  }
}

let current: Reconnection | undefined;
function reconnection(): Reconnection | undefined {
  const client = G.imMgr;
  if (client && current?.client !== client) current = new Reconnection(client);
  return client && current;
}

/** Requests a connection; an existing one is left alone. */
export const reconnectChat = (): void => reconnection()?.start();
export const isReconnecting = (): boolean => !!reconnection()?.isBeginning;
export const reconnectAfterClose = (): void => reconnection()?.follow();
