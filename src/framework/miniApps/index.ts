export { Fetcher } from './Fetcher';
export { Mgr } from './Mgr';
export { type LogLine, MiniApp, mgr } from './MiniApp';
export type { TextEntry } from './TextEntry';
export type { MiniAppConfig } from './types';
