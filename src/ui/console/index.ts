export { CConsole, CDraConsole } from './CConsole';
export { CLogDataList, washLogs } from './log';
