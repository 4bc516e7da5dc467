export { GameLog, GameLogButton } from './GameLog';
export { logEntries, washLogs } from './log';
