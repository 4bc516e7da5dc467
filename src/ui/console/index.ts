export { CConsole, CDraConsole } from './GameLog';
export { CLogDataList, washLogs } from './log';
