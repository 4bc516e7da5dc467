export { GameLog as CDraConsole, GameLogButton as CConsole } from './GameLog';
export { CLogDataList, washLogs } from './log';
