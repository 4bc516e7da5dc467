// All texts of the game by language.
export const WORDS = {
  en: {
    rules: ['Take turns, with a minute for each stone.', 'Get five in a row, in any direction, to win.'],
    board: 'Board',
    place: (column, row, stone) => `Column ${column}, row ${row}${stone && `, ${stone}`}`,
    black: 'black',
    white: 'white',
    yourTurn: 'Your turn',
    thinks: (name) => `${name} is thinking…`,
    wasLate: ' ran out of time',
  },
  zh: {
    rules: ['两位玩家轮流在棋盘上落子，每步限时一分钟。', '横、竖、斜任意方向先连成五子者获胜。'],
    board: '棋盘',
    place: (column, row, stone) => `第${column}列第${row}行${stone}`,
    black: '黑子',
    white: '白子',
    yourTurn: '轮到你了',
    thinks: (name) => `${name}正在思考……`,
    wasLate: '超时了',
  },
};
