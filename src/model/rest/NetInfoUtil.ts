import { COMMUNITY_PAGES } from '../../data/requests/community';
import { G, ke } from '../../framework';
import { getApi } from './endpoints';
import { reconnectChat } from './reconnect';

interface Reading {
  type?: string;
}
type Connection = 'wifi' | 'cellular' | 'none' | 'unknown';
interface State {
  type: Connection;
  isConnected: boolean;
}

const { network } = ke.AB.PLUGIN;

function stateOf({ type = 'none' }: Reading): State {
  if (type === 'none' || type === 'unknown') return { type, isConnected: false };
  return { type: type === 'wifi' ? 'wifi' : 'cellular', isConnected: true };
}

/** Values of `AUTO_PLAY_CFG`: 0 always, 1 on Wi-Fi only, 2 never. */
const ON_WIFI = 1;
const NEVER = 2;

const PROBE_PAUSE_MS = 5000;
let isProbing = false;
/** Asks for the time until a server answers. In a tunnel the app may have nothing else to ask, and would miss its end. */
function probe(): void {
  if (isProbing) return;
  isProbing = true;
  ke.setTimeout(() => {
    isProbing = false;
    if (!ke.line.isSilent) return;
    if (!NetInfoUtil.state.isConnected) return probe();
    ke.NET.requestHttp(getApi(COMMUNITY_PAGES.getSystemTime.path), { method: 'GET' }, undefined, probe);
  }, PROBE_PAUSE_MS);
}

/** The device's network connection, and whether videos may play automatically. */
export const NetInfoUtil = {
  /** Assumed to be Wi-Fi until the device reports something else. */
  state: { type: 'wifi', isConnected: true } as State,

  get autoPlay(): boolean {
    const rule = G.settingInfoCtrl?.data.autoPlayFlag;
    if (rule === NEVER) return false;
    return rule !== ON_WIFI || this.state.type === 'wifi';
  },
  /** Counts an unknown connection as one. The app itself reads `state.isConnected`, which doesn't. */
  isConnected(): boolean {
    return this.state.type !== 'none';
  },

  getConnectionInfo(): void {
    ke.AB.mgr.getPlugin(network).run(null, ke.AB.API.network.getInfo, {}, (error, reading) => {
      this.setNetSate(error || !reading ? { type: 'wifi' } : (reading as Reading));
    });
  },
  setNetSate(reading: Reading): void {
    this.state = stateOf(reading);
    ke.send('NETWORK_CHANGE', this.state.isConnected);
  },
  addListener(): void {
    ke.hear({ NETWORK_CHANGE: (isConnected) => isConnected && reconnectChat(), NETWORK_SILENT: probe });
    // The start may have failed for that.
    if (ke.line.isSilent) probe();
    ke.AB.mgr.on(`${network}.${ke.AB.EVENT.network.onChanged}`, (reading: Reading) => this.follow(reading ?? {}));
  },
  follow(reading: Reading): void {
    const before = this.state;
    this.state = stateOf(reading);
    ke.line.renew();
    const { isConnected, type } = this.state;
    if (before.isConnected && isConnected && before.type !== type) ke.send('OTHER_NETWORK');
    ke.send('NETWORK_CHANGE', isConnected);
  },
};
