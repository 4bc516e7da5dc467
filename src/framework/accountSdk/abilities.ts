import { AB, type Done, isError, namesOf } from '../core';
import { ERR_CODE, log } from './state';
import { isAndroid } from './tool';

export type Options = Record<string, unknown>;
type Answer = Record<string, unknown>;
export type AnswerDone = (error: unknown, result?: Answer) => void;

const DEFAULT = 'default';

function runPlugin(plugin: string, adapter: string, api: string, options: unknown, done: AnswerDone): void {
  AB.mgr.getPlugin(plugin).run(adapter, api, options, ((error, result) => {
    log.log(`${plugin}.${api}`, error ?? result);
    done(error, (result ?? {}) as Answer);
  }) as Done);
}

type Operation = (options: Options, done: AnswerDone, adapter?: string) => void;
/** One operation for each name. */
const each = <Names extends object>(names: Names, make: (api: string) => Operation) =>
  Object.fromEntries(Object.keys(names).map((api) => [api, make(api)])) as {
    readonly [Name in keyof Names]: Operation;
  };

/** Basic requests whose failure has a text of its own. */
const BASIC_FAILURES = {
  storeReview: '打开好评弹窗失败',
  openPhotos: '打开相册失败',
  jumpToAppStore: '跳商店失败',
  openWebview: '打开页面失败',
  closeWebview: '关闭页面失败',
  saveCfg: '保存配置失败',
  refreshCfg: '刷新配置失败',
};

const isDone = (error: unknown, { status }: Answer): boolean => !isError(error) && Number(status) === 1;

export const BASIC = {
  commonHandle: (options: Options, api: string, done: AnswerDone, adapter = DEFAULT): void =>
    runPlugin('basic', adapter, api, options, done),

  ...each(
    namesOf('vibrate jumpLocation queryLocation queryFont'),
    (api) =>
      (options, done, adapter = DEFAULT) =>
        runPlugin('basic', adapter, api, options, (error, result = {}) => {
          const worked = isDone(error, result);
          done(worked ? undefined : error, { status: worked ? 1 : 0 });
        }),
  ),
  ...each(
    BASIC_FAILURES,
    (api) =>
      (options, done, adapter = DEFAULT) =>
        runPlugin('basic', adapter, api, options, (error, result = {}) => {
          const failure = { code: 0, msg: BASIC_FAILURES[api as keyof typeof BASIC_FAILURES] };
          done(isDone(error, result) ? undefined : failure, result);
        }),
  ),
  getCfg: (options: Options, done: AnswerDone, adapter = DEFAULT): void =>
    runPlugin('basic', adapter, 'getCfg', options, (error, result) =>
      done(isError(error) ? { code: 0, msg: '获取配置失败' } : undefined, result),
    ),
  exitApp(options: Options): void {
    runPlugin('basic', DEFAULT, 'exitApp', options, () => {});
  },
};

type Ability = 'location' | 'camera' | 'microphone';
const PERMISSIONS: Record<'ios' | 'android', Partial<Record<Ability, readonly string[]>>> = {
  ios: { location: ['ios.permission.location'], camera: ['ios.permission.camera'] },
  android: {
    location: ['android.permission.ACCESS_FINE_LOCATION', 'android.permission.ACCESS_COARSE_LOCATION'],
    camera: ['android.permission.CAMERA'],
    microphone: ['android.permission.RECORD_AUDIO'],
  },
};
const IOS_STATUS: Readonly<Record<string, string>> = {
  '0': '用户从未进行过授权等处理',
  '-1': '不支持或不可用',
  '1': '应用没有相关权限',
  '2': '用户拒绝',
};
const IOS_GRANTED = [3, 4];
const OLDEST_IOS_ADAPTER = 1_000_001;
const NEVER_ASKED = { code: 0, msg: '用户从未进行过授权等处理' };

const askedBefore = new Set<string>();
const permissionsOf = (ability: string): readonly string[] =>
  PERMISSIONS[isAndroid() ? 'android' : 'ios'][ability as Ability] ?? [];

function runPermission(api: string, options: Options, done: AnswerDone): void {
  const plugin = AB.mgr.getPlugin('permission');
  if (!isAndroid() && api === 'check' && (plugin.adapterMap[DEFAULT]?.versionNum ?? 0) <= OLDEST_IOS_ADAPTER) {
    done({ msg: 'ios版本权限判断错误' }, {});
  } else if (!plugin.isAdapterEnabled(DEFAULT, api)) done(`not support ${api}`, {});
  else runPlugin('permission', DEFAULT, api, options, done);
}

export const PERMISSION = {
  /** A failure with code 0 means that the user was never asked for the permission. */
  check(permission: string, done: AnswerDone): void {
    runPermission('check', { permission }, (error, { data } = {}) => {
      if (isAndroid()) {
        if (!isError(error) && data === true) return done(undefined, {});
        return done(isError(error) || askedBefore.has(permission) ? { msg: '关闭权限' } : NEVER_ASKED, {});
      }
      if (!isError(error) && IOS_GRANTED.includes(Number(data))) return done(undefined, {});
      done({ code: data, msg: IOS_STATUS[String(data)] ?? '响应错误' }, {});
    });
  },
  request(permissions: readonly string[], done: AnswerDone): void {
    runPermission('request', { permissions }, (error, { data } = {}) => {
      const { grantResults = [-1] } = (data ?? {}) as { grantResults?: unknown[] | null };
      if (!isError(error) && grantResults === null) return done(undefined, { status: -1 });
      if (permissions[0]) askedBefore.add(permissions[0]);
      const granted = grantResults?.some((item) => item === 0 || item === true) && !grantResults.includes(-1);
      if (isError(error) || !granted) done({ msg: 'grant failed' }, { status: 0 });
      else done(undefined, { status: 1 });
    });
  },
  shouldShowRequestRationale(permission: string, done: AnswerDone): void {
    runPermission('shouldShowRequestRationale', { permission }, (error, { data } = {}) =>
      done(!isError(error) && data === true ? undefined : { msg: 'call fail' }, {}),
    );
  },
  checkPermis: (ability: string, done: AnswerDone): void => PERMISSION.check(permissionsOf(ability)[0] ?? '', done),
  pullPermis: (ability: string, done: AnswerDone): void => PERMISSION.request(permissionsOf(ability), done),
};

/** Answers of the map plugin carry their own `err` and `state`; its error stays inside the result. */
export const MAP = each(
  namesOf('location stopLocation search distance'),
  (api) =>
    (options, done, adapter = 'amap') =>
      runPlugin('map', adapter, api, options, (error, result = {}) =>
        done(undefined, isError(error) ? { err: error, ...result } : result),
      ),
);

const REPORT_FIELDS: Readonly<Record<string, Readonly<Record<string, readonly string[]>>>> = {
  reyun: {
    register: ['accountId'],
    create: ['roleId'],
    login: ['roleId'],
    pay: ['transactionId', 'paymentType', 'currencyType', 'currencyAmount'],
  },
  toutiao: {
    register: ['accountId'],
    create: ['registerMode'],
    login: ['loginMode'],
    pay: [
      'isSuccess',
      'currencyAmount',
      'contentType',
      'contentName',
      'contentId',
      'contentNum',
      'paymentChannel',
      'currency',
    ],
  },
};
const EVENT_FIELD: Readonly<Record<string, string>> = { reyun: 'TrackingType', toutiao: 'toutiaoType' };

export const REPORT = {
  send({ adapterName = 'reyun', eventName = '', sendData = {} }: Options, done: AnswerDone): void {
    const adapter = String(adapterName);
    const fields = REPORT_FIELDS[adapter]?.[String(eventName)];
    if (!fields) return done({ code: 0, msg: '上报数据为空!' }, {});
    const given = sendData as Answer;
    const request = Object.fromEntries(fields.map((field) => [field, given[field] ?? '']));
    runPlugin('report', adapter, 'send', { [EVENT_FIELD[adapter] ?? '']: eventName, ...request }, (error, result) =>
      isError(error) ? done({ code: 0, msg: '上报失败!' }, {}) : done(undefined, result),
    );
  },
  get({ adapterName = 'reyun', ...options }: Options, done: AnswerDone): void {
    runPlugin('report', String(adapterName), 'get', options, (error, result) =>
      isError(error) ? done({ code: 0, msg: '获取失败!' }, {}) : done(undefined, result),
    );
  },
};

const FACE_ADAPTERS = ['zhifubao', 'wangyi'];
const OAUTH_ADAPTERS = ['zhifubao'];

/** Runs a check by the adapter that its type names, in any letter case. */
function runIdentity(
  plugin: string,
  api: string,
  key: string,
  options: Options,
  rules: { adapters: readonly string[]; missing: object; unsupported: object },
  done: AnswerDone,
): void {
  const adapter = key.toLowerCase();
  if (!rules.adapters.includes(adapter)) return done(rules.missing, {});
  if (!AB.mgr.getPlugin(plugin).isAdapterEnabled(adapter, api)) return done(rules.unsupported, {});
  runPlugin(plugin, adapter, api, options, (error, result) =>
    isError(error) ? done(error, {}) : done(undefined, result),
  );
}

export const FACERECOGNITION = {
  recognition({ recognitionType = 'wangyi', businessID = '' }: Options, done: AnswerDone): void {
    const rules = {
      adapters: FACE_ADAPTERS,
      missing: { code: ERR_CODE.RECOGNITION.not_client_adapter, msg: '客户端的人脸核身适配不存在' },
      unsupported: { code: ERR_CODE.RECOGNITION.not_support, msg: '无人脸核身能力' },
    };
    runIdentity('face_recognition', 'recognition', String(recognitionType), { businessID }, rules, done);
  },
};

export const OAUTH = {
  simpleOAuth({ oauthType = 'zhifubao', appId = '' }: Options, page: string, done: AnswerDone): void {
    const rules = {
      adapters: OAUTH_ADAPTERS,
      missing: { code: ERR_CODE.OAUTH.not_client_adapter, msg: '客户端的oauth授权适配不存在' },
      unsupported: { code: ERR_CODE.OAUTH.not_support, msg: '无oauthsimpleOAuth能力' },
    };
    const url = `${page}/auth?auth_type=PURE_OAUTH_SDK&app_id=${appId}&scope=id_verify&state=init`;
    runIdentity('oauth', 'simpleOAuth', String(oauthType), { url }, rules, (error, result) => {
      if (isError(error)) return done(error, {});
      const data = (result?.data ?? {}) as Answer;
      const told = (isAndroid() ? data.mMap : data) as Answer | undefined;
      done(undefined, {
        status: told?.result_code === 'SUCCESS' ? 1 : 0,
        authCode: told?.auth_code ?? '',
        authStatus: told?.authStatus ?? '',
      });
    });
  },
};
