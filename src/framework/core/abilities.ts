import type { Abilities } from '../../host/abilities';
import { namesOf } from './names';

/** The plugins that a phone may offer. */
export const PLUGIN = namesOf(
  'basic file login permission storage network pay report map face_recognition oauth reward_video voice_translation trtc',
  'music_engine',
) satisfies { readonly [Name in keyof Abilities]: Name };

/** The adapters behind a plugin: a payment channel, a login provider ... */
export const ADAPTER = {
  basic: namesOf('default'),
  permission: namesOf('default'),
  storage: namesOf('default file memory'),
  reward_video: namesOf('topon'),
  network: namesOf('default'),
  voice_translation: namesOf('tencent'),
  login: namesOf('fb vk twitter apple wx qq oneclick zhifubao'),
  pay: namesOf('ios huawei meizu oppo vivo xiaomi yingyongbao zhifubao wx'),
  report: namesOf('reyun toutiao default'),
  map: namesOf('amap'),
  face_recognition: namesOf('zhifubao wangyi'),
  oauth: namesOf('zhifubao'),
  trtc: namesOf('default'),
  music_engine: namesOf('tencent'),
} as const;

type Apis = { readonly [Name in keyof Abilities]: { readonly [Api in keyof Abilities[Name]]: Api } };

/** The operations of each plugin. The host's types define their data; no screen uses those that they lack. */
export const API = {
  acc: namesOf('login'),
  network: namesOf('getInfo'),
  basic: namesOf(
    'exitApp openWebview closeWebview queryAppInstalled jumpToApp jumpToAppStore storeReview loadingPage',
    'vibrate queryFont queryLocation jumpLocation openPhotos getCfg saveCfg refreshCfg',
  ),
  file: namesOf('download getInfo getList getTree remove write unzip'),
  login: namesOf('login userAgreed logout'),
  permission: namesOf('check shouldShowRequestRationale request'),
  storage: namesOf('setItem getItem removeItem clear'),
  pay: namesOf('pay consume queryPurchases destroy'),
  map: namesOf('location stopLocation search distance'),
  face_recognition: namesOf('recognition'),
  report: namesOf('send get'),
  voice_translation: namesOf('start stop'),
  reward_video: namesOf('load play'),
  oauth: namesOf('simpleOAuth'),
  trtc: namesOf(
    'enterRoom exitRoom muteLocalAudio muteRemoteAudio muteAllRemoteAudio startLocalAudio stopLocalAudio',
    'enableAudioVolumeEvaluation',
  ),
  music_engine: namesOf(
    'initialize preload cancelPreload isPreloaded play genMusicUri pause resume stop destroy clearCache',
  ),
} as const satisfies Apis & Readonly<Record<'acc' | 'trtc', object>>;

/** Events that a plugin raises by itself; listen to them as "plugin.event". */
export const EVENT = {
  network: namesOf('onChanged'),
  login: namesOf('OnLoginNotify oneClickLoginEvent'),
  trtc: namesOf(
    'onEnterRoom onExitRoom onRemoteUserEnterRoom onRemoteUserLeaveRoom onRemoteAudioStatusUpdated onUserVoiceVolume',
  ),
  music_engine: namesOf('musicEngineEvent'),
} as const;
