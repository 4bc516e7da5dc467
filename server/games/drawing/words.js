// All texts of the game by language.
export const WORDS = {
  en: {
    rules: [
      'Take turns drawing a word.',
      'The others guess it, here or in the chat.',
      'The first to guess it scores most.',
    ],
    guess: 'What is it?',
    itWas: (word) => `It was “${word}”`,
    draw: (word) => `Draw “${word}”`,
    draws: (name, letters) => `${name} draws: ${letters}`,
    right: (word) => `Yes, “${word}”!`,
    wrong: (word) => `“${word}”? Try again`,
    hasGuessed: ' has guessed the word',
    colours: ['Black', 'Red', 'Orange', 'Green', 'Blue', 'Eraser'],
    send: 'Send',
    clear: 'Clear',
  },
  zh: {
    rules: ['大家轮流画一个词。', '其他人来猜，在这里或公屏里都可以。', '最先猜中的人得分最多。'],
    guess: '画的是什么？',
    itWas: (word) => `答案是“${word}”`,
    draw: (word) => `请画“${word}”`,
    draws: (name, letters) => `${name}正在画：${letters}`,
    right: (word) => `猜对了，就是“${word}”！`,
    wrong: (word) => `不是“${word}”，再猜猜`,
    hasGuessed: '猜对了',
    colours: ['黑色', '红色', '橙色', '绿色', '蓝色', '橡皮'],
    send: '发送',
    clear: '清空',
  },
};
