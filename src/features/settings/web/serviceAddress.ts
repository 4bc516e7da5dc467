import { G, ke } from '../../../framework';
import { STORAGE_KEY } from '../../../model/storage/keys';
import { strictlyEncoded } from '../../../ui/web/addresses';

interface KnownUser {
  accountId?: number | string;
  nickname?: string;
  sdkOpenId?: string;
}
type Device = Readonly<Record<string, unknown>>;

const ANONYMOUS = STORAGE_KEY.service_id;
const DEVICE_FIELDS = [
  ...(['deviceId', 'deviceName', 'memoryState', 'networkType', 'packageVersion'] as const),
  ...(['phoneSystemLang', 'phoneSystemVersion', 'platform', 'packageId'] as const),
];

/** The native side's description of the device, else the app's own. */
const askDevice = (): Promise<Device> =>
  new Promise((resolve) => {
    const { deviceId, deviceName, packVersion, sysLanguage, sysVersion, platform, packName } = G.appInfo;
    const known = {
      deviceId,
      deviceName,
      packageVersion: packVersion,
      phoneSystemLang: sysLanguage,
      phoneSystemVersion: sysVersion,
      platform,
      packageId: packName,
      networkType: G.NetInfoUtil.state.type,
    };
    ke.SYS.native.request('getAppInfo', '', (error, info) =>
      resolve(ke.isError(error) || !info ? known : ke.recordFromJson(info)),
    );
  });

/** A constant id for visitors without an account. */
async function anonymousId(): Promise<string> {
  const known = await G.LocalStorage.getItem(ANONYMOUS);
  if (known) return known;
  const id = ke.STR.uuid();
  await G.LocalStorage.setItem(ANONYMOUS, id);
  return id;
}

/** The address of customer service, with data about the user and the phone. */
export async function serviceAddress(): Promise<string> {
  const device = await askDevice();
  const user = ke.recordFromJson<KnownUser>(await G.LocalStorage.getItem('USERINFO'));
  const { gameId, appConfigData } = G.sdkCfg;
  const { isCN } = G.appInfo;
  const document = {
    extra: Object.fromEntries(DEVICE_FIELDS.map((field) => [field, device[field]])),
    gameUserRole: {
      gameId,
      roleName: user.nickname ?? '',
      roleId: user.accountId || (await anonymousId()),
      gameName: isCN ? '社区-国内' : '社区-海外',
    },
    gameUser: {
      gameId,
      sdkOpenId: user.sdkOpenId ?? '',
      language: isCN ? 'zh_cn' : appConfigData.customerLang,
    },
  };
  return `${ke.PROJ.serviceUrl}?data=${strictlyEncoded(JSON.stringify(document))}`;
}

/** Whether the page asks to be closed. */
export const asksToClose = (message: unknown): boolean =>
  ke.recordFromJson<{ method: string }>(message).method === 'toDestroyCustomer';
