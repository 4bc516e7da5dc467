export { GameLog as CDraConsole, GameLogButton as CConsole } from './GameLog';
export { logEntries as CLogDataList, washLogs } from './log';
