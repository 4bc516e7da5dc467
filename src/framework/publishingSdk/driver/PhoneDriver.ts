/*
 * Adds the phone's work around the SDK's operations. The after hook picks it by the operation's
 * name: an init loads the event codes and starts listening to the host, a login informs the host,
 * reports the user's status and looks for inbox messages. A new push id from a host event updates
 * the shared app info and triggers another status report. Apart from this, a query registered on
 * the adapter looks up the source of the installation and keeps the last list it found.
 */
import { type Done, host, isError, SYS, setTimeout } from '../../core';
import type { EventCodes } from '../adapter/attribution';
import { PhoneAdapter } from '../adapter/PhoneAdapter';
import { deviceInfo, getAppInfo, type PhoneInfo, setAppInfo, systemLanguage } from '../appInfo';
import { getOption } from '../options';
import { $clientInfo, type Options } from '../state';
import { type Reply, TOOL } from '../TOOL';
import { DeduZaz } from './DeduZaz';

const ATTRIBUTION_DELAY_MS = 5000;
const OLDEST_SYSTEM = 10;

/** The driver for phones, with its tasks after an init and after each login. */
export class PhoneDriver extends DeduZaz {
  static override __className = 'deduzaz.Driver_official';
  override adapter!: PhoneAdapter;
  /**
   * True once the host's events are subscribed, so that a repeated init doesn't add a second
   * listener.
   */
  private hearsHost!: boolean;
  /**
   * Stays undefined until a lookup has succeeded; a later lookup that finds nothing leaves it as
   * it is.
   */
  private attributionDataList?: unknown;

  override ctor_b(): void {
    // Must come first, because it creates the adapter on which the query is registered below.
    super.ctor_b();
    this.hearsHost = false;
    this.adapter.api_run.register('getAttributionDataList', {
      native: (_name, _options, done) => this.queryAttribution(done),
    });
  }
  override _createAdapter(): PhoneAdapter {
    return new PhoneAdapter();
  }

  /**
   * A login can end without an error and still be marked canceled, and then afterLogin is skipped.
   * For tryLogin an empty result such as {} counts as no login.
   */
  override after(name: string, _options: Options, result: unknown): void {
    const { canceled } = (result ?? {}) as { canceled?: boolean };
    if (name === 'init') this.afterInit();
    else if (name === 'login' || name === 'loginByKesuAccount') {
      if (!canceled) this.afterLogin();
    } else if (name === 'tryLogin' && Object.keys(result ?? {}).length) this.afterLogin();
  }

  private afterInit(): void {
    const { attribution } = this.adapter;
    attribution.platform = String(getOption('platform', SYS.isIOS ? 'ios' : 'android'));
    // Once the codes are there, a later init sends no second activation event. A failed request
    // leaves them empty, so the next init tries again.
    if (!Object.keys(attribution.codes).length) {
      TOOL.newSend('queryInitEventCode', {}, (error, { data }) => {
        if (isError(error) || !data) return;
        // Stored before the two calls below, which are given only the name of the event.
        attribution.codes = data as EventCodes;
        attribution.adjust('activation');
        attribution.firebase('activation');
      });
    }
    if (this.hearsHost) return;
    this.hearsHost = true;
    TOOL.nativeRequest('sdkOnEventInit', {});
    SYS.native.on('sdkOnEvent', (event: Reply) => this.onSdkEvent(event));
  }

  /** The phone got a new push token. */
  private onSdkEvent({ status, event, data }: Reply): void {
    if (Number(status) !== 1 || !data) return;
    const info = getAppInfo();
    // This event carries a whole description that replaces the known one, while updatePushDeviceId
    // carries only the id, which is merged into a copy.
    if (event === 'updateAppInfo') {
      const { pushDeviceId } = (data as PhoneInfo).equipmentInfo ?? {};
      // An unchanged id ends here; otherwise repeated events would each send the same status
      // again.
      if (!pushDeviceId || pushDeviceId === info.equipmentInfo?.pushDeviceId) return;
      setAppInfo(data);
    } else if (event === 'updatePushDeviceId' && data.pushDeviceId) {
      setAppInfo({ ...info, equipmentInfo: { ...info.equipmentInfo, pushDeviceId: String(data.pushDeviceId) } });
    } else return;
    this.reportStatus();
  }

  private afterLogin(): void {
    TOOL.nativeRequest('loginSuccess', {});
    this.reportStatus();
    if (!getOption('pushMsg')) return;
    TOOL.newSend('getPushMsgRedPoint', { packageId: getOption('packageId') }, (error, { redPoint }) => {
      if (!isError(error) && redPoint) this.sendStationLetterRedDot(redPoint);
    });
  }

  private reportStatus(): void {
    // A push id that arrives before the login sends nothing here; afterLogin reports it later.
    if (!Number(getOption('userRunStatusUpload')) || !$clientInfo.loggedIn) return;
    const info = getAppInfo();
    // Codes that the phone doesn't know are left out. The others go out in lower case, 'US' as
    // 'us'.
    const codes = ['simCountryCode', 'networkCountryCode'].filter((key) => info[key]);
    TOOL.newSend('userStatusSave', {
      env: getOption('env'),
      version: getOption('appVersion'),
      packageId: getOption('packageId'),
      platform: getOption('platform'),
      deviceId: getOption('deviceId'),
      gameLang: getOption('lang'),
      pushId: deviceInfo().pushDeviceId ?? '',
      sysLang: systemLanguage()?.toLowerCase(),
      ...Object.fromEntries(codes.map((key) => [key, String(info[key]).toLowerCase()])),
    });
  }

  /** The host loads and marks the inbox messages itself, at these addresses. */
  override sendStationLetterRedDot(redPoint: unknown): void {
    // The token goes into the data of both addresses, because each is a separate request by the
    // host.
    const token = getOption('token');
    TOOL.nativeRequest('kesuPushRedDot', {
      redPoint,
      pushMsgUrl: TOOL.getApiUrl('queryPushMsg'),
      updateTaskUrl: TOOL.getApiUrl('updateTaskRecord'),
      pushMsgData: { token },
      updateTaskData: { token, packageId: getOption('packageId') },
    });
  }

  /** The advertisement that led to this installation, as far as the attribution service knows; never fails. */
  private queryAttribution(done: Done): void {
    // Each way out of the lookup ends here with status 1, and with a list if this or an earlier
    // lookup found one.
    const answer = () => {
      const list = this.attributionDataList;
      done(undefined, { status: 1, ...(list !== undefined && { list }) });
    };
    const url = `${host().deployment.keys.attributionService ?? ''}/tkio/attributionquery`;
    TOOL.requestNativeAbility('report', 'reyun', 'get', { url }, (error, result) => {
      const [platform, deviceId] = [getOption('platform'), getOption('deviceId')];
      TOOL.clientLogReport('reportReyunGetV2', { platform, deviceId, result, err: error });
      const { state, data: told } = result as { state?: number; data?: Options | string };
      // The data may come as JSON text or as an object. A missing value becomes {}, so that the
      // reads below find an object.
      const data = ((typeof told === 'string' ? TOOL.jsonParse(told) : told) || {}) as Options;
      // With info the lookup is complete and the server isn't asked. The adapter gets the same
      // info in hotCloudData.
      if (data.info) {
        this.adapter.hotCloudData = data.info;
        this.attributionDataList = { reyun: data.info };
        return answer();
      }
      // The server is asked only with a state of 1 and a deviceid; otherwise the answer is what is
      // already known.
      if (Number(state) !== 1 || !data.deviceid) return answer();
      const { osVersion = OLDEST_SYSTEM } = deviceInfo();
      const question = { ...data, openId: getOption('open_id'), os: platform, osVersion };
      const ask = (): void =>
        TOOL.newSend('getAttributionData', question, (_failure, reply) => {
          // The failure needs no check of its own: without a list in the reply the old values stay
          // and are answered.
          if (reply.status && reply.attributionDataList) {
            this.attributionDataList = reply.attributionDataList;
            // Cleared because the server's list has now replaced the one built from info.
            this.adapter.hotCloudData = undefined;
          }
          answer();
        });
      // The caller's done therefore comes at least 5000 ms later on this path.
      setTimeout(ask, ATTRIBUTION_DELAY_MS);
    });
  }
}
