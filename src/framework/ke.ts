export * as AC from './accountSdk';
export * from './core';
export * as CACHE from './fileCache';
export * as IM from './im';
export * as MA from './miniApps';
export * as deduzaz from './publishingSdk';
export * from './records';
export * as SDK from './sdkFacade';
export * as RTH from './webBridge';
