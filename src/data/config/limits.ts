/** What the app lets users do; where the server checks it, it reads the same numbers. */
export const LIMITS = {
  /** The lengths of a star for the sky, and of the words on a Social Card. */
  star: { shortest: 5, longest: 200 },
  card: { shortest: 5, longest: 200 },
  /** The length of a post, also of one with a video, and its pictures. */
  post: { longest: 1000, longestWithVideo: 150, pictures: 9 },
  /** The lengths of a long post and its title, and its pictures. */
  longPost: { title: 70, longest: 20_000, pictures: 18 },
  /** The lengths of recordings, in seconds: of users about themselves, and in posts. */
  recording: { own: 600, post: 300 },
  /** The length and the size of a video in a chat. */
  chatVideo: { seconds: 300, megabytes: 100 },
  /** The lengths of what users write elsewhere: in chats, below posts, in parties and about themselves. */
  texts: {
    message: 2000,
    comment: 300,
    forward: 300,
    partyLine: 300,
    /** Of a new party, and later in its settings. */
    partyName: { first: 40, later: 50 },
    partyTopic: { title: 50, text: 500 },
    announcement: 500,
    nickname: 15,
    signature: 199,
  },
  /** The length of a report, its pictures, and the numbers of its reasons. */
  report: { longest: 200, pictures: 3, reasons: [1, 2, 3, 4, 5, 6, 7] },
  /** How many of one gift somebody gets at once. */
  gifts: 9999,
  /** The smallest withdrawal, in yuan. */
  withdrawal: 100,
  /** How long users wait for another verification code, in seconds. */
  codePause: 60,
  /** From this age on nobody needs a guardian. */
  adult: 18,
} as const;
