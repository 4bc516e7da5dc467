/** Accounts, logins and payments. */
export * as AC from './accountSdk';
export * from './core';
/** Downloaded files, which stay on the phone. */
export * as CACHE from './fileCache';
/** Messages between users. */
export * as IM from './im';
/** Mini-apps. */
export * as MA from './miniApps';
/** The publishing platform. */
export * as deduzaz from './publishingSdk';
export * from './records';
/** What the app calls: one interface for the account SDK and the publishing platform. */
export * as SDK from './sdkFacade';
/** Web pages within the app. */
export * as RTH from './webBridge';
