export { AB, type BootedPlugin, type Plugin } from './AB';
export { AES } from './AES';
export { AfterSync } from './AfterSync';
export { Api, type ApiOptions, type Filter, type Stage, UNAVAILABLE } from './Api';
export { type EventHandlers, hear, send } from './bus';
export { CHAIN, type Chain, type Done, isError, type Next, UT } from './CHAIN';
export { Class } from './Class';
export { type AnyHandler, call } from './call';
export { charactersOf, fitting, insertionInto } from './characters';
export { D, type Row, type Table } from './D';
export { DatabaseFile, sqlName } from './DatabaseFile';
export { DS, type FieldList } from './DS';
export { __doPhase, __eachOperKey, DyPropMgr, instanceName } from './DyPropMgr';
export { type Change, type Changes, Emitter, type Fields } from './Emitter';
export { EmitterProxy } from './EmitterProxy';
export type { Handler } from './events';
export { isRefusal, noteRefusal, quietly, regardless, showFailureOnce } from './failures';
export { host, setHost } from './host';
export { fromJson, nullsToUndefined, recordFromJson } from './json';
export { LOG, type Logger, masked } from './LOG';
export { line } from './line';
export { type LoadingHandle, loading } from './loading';
export { MD5 } from './MD5';
export { type Dialog, MSG, type Msg, type Subject } from './MSG';
export { type Answer, type BridgeMessage, MsgBridge } from './MsgBridge';
export {
  BAD_ANSWER,
  HttpNet,
  type HttpOptions,
  HttpReqHandler,
  NET,
  type NetError,
  NetMgr,
  NO_ANSWER,
  type OnError,
  type OnOk,
  StoredFile,
  type UrlTranser,
  type Washed,
} from './NET';
export { namesOf } from './names';
export { applyVersion, noteQuestion, withoutOld } from './newness';
export {
  allowAnywhere,
  followUser,
  forgetPages,
  isPageLeft,
  keepPage,
  muteAnswer,
  onWaitsEnd,
  readPageInFront,
  rememberPage,
} from './origin';
export { PROJ, type ProjectConfig, type ProjectValues } from './PROJ';
export { type Manifest, R, type ResourceItem } from './R';
export { GetterMgr, HANDLER_TYPE, handlerMgr, RED } from './registries';
export { genUk, isolated, leftToRight, STR } from './STR';
export {
  type AppInfo,
  AsyncStorage,
  type CallbackStorage,
  chgNetStatus,
  lang,
  type NativeRequest,
  netStatus,
  SYS,
} from './SYS';
export { signedFields } from './signing';
export { inTime, onSilence } from './silence';
export { clearInterval, clearTimeout, DATE, setInterval, setTimeout, type Timer, whenIdle, whenPainted } from './time';
export { ARR, NUM, OBJ, PATH } from './values';
export {
  mayOpen,
  showLoading,
  showLoadingOutside,
  showOptionalLoading,
  succeeds,
  waitFor,
  waitToSee,
  whileWanted,
} from './waiting';
