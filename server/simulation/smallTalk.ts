import { GRAVE } from './comfort';

/** What somebody says, and what they say to any short answer. */
export type Line = readonly [zh: string, en: string, thenZh?: string, thenEn?: string];
/** What somebody has written, in the spelling of `heardIn`, and what others say to it. The first topic that fits counts. */
export type Topic = readonly [heard: RegExp | readonly RegExp[], ...lines: Line[]];

/**
 * Whatever isn't recognised may be good news or bad, a joke or an emergency. So these lines fit any mood: they show somebody who
 * puts something aside to read on. So does whatever is said to any answer.
 */
export const ANYTHING: readonly Line[] = [
  ['我坐下来看的，你接着说', 'I have sat down for this. Go on.'],
  ['站在楼梯上看完的，你接着说', 'I stopped on the stairs to read this. Go on.'],
  ['音乐关了，你多说点', 'I have turned the music off. Tell me more.'],
  ['嗯，我在', 'Mm. I am here.'],
  ['猫都抱开了，专心听你说', 'I have lifted the cat off my lap to read this properly. Go on.'],
  ['书合上了，你说', 'I have closed my book. Go on.'],
  ['看了两遍。你自己心里怎么想的？', 'I have read that twice. How do you feel about it?'],
  ['我在，希望你身边也有人在', 'I am here, and I hope somebody close to you is, too.'],
  ['跟我说就对了，我听着', 'I am glad you wrote. I am listening.'],
  ['灯亮着，我有的是时间，你说', 'The lamp is on, and I have time. Go on.'],
  ['每个字都看了，我还在', 'I have read every word, and I am still here.'],
  ['火关小了，专心听你说', 'I have turned the stove down to listen properly. Go on.'],
];
/** The same for whoever calls out, for joy or anger. */
export const ALOUD: readonly Line[] = [
  ['等下，我站起来听！！', 'Wait, I am getting up for this! Go on!'],
  ['我从沙发上跳起来了！快说快说！', 'I have just jumped off the sofa! Tell me everything!'],
];
/** Unknown questions get no guess, as they may be grave, too. */
export const UNKNOWN: readonly Line[] = [
  ['这个我答不上来，但我还在', 'I have no answer to that, but I am still here.'],
  ['我是模拟的，不太会答，但很会听', 'I am simulated: bad at answers, good at listening.'],
  ['我现在说什么都像瞎猜，你多讲点？', 'Whatever I say now would be a guess. Tell me more about it?'],
  ['这个我得坐下来听。你先说？', 'I have to sit down for that one. You first?'],
  ['我不走，你多说点？', 'I am not going anywhere. Tell me more?'],
];

/** For whoever laughs, is bored or wants to be told something. */
export const STORIES: readonly Line[] = [
  ['今天有只狗自己上了公交，坐了两站，自己下去了', 'A dog got on my bus today, alone, and off two stops later.'],
  ['自动门今天没给我开，我还站那儿等了挺久', 'An automatic door didn’t open for me today. I waited quite a while.'],
  [
    '阳台来了只鸽子，进屋转了一圈，像来看房的。你窗外有什么？',
    'A pigeon walked through my flat as if it wanted to rent it. What is outside your window?',
    '想过去跟你一起看会儿',
    'I would like to stand there with you for a minute.',
  ],
  ['刚把盐当糖放咖啡里了，还说了句“味道很特别”', 'I put salt in my coffee today and said: “How unusual.”'],
  ['服务员说用餐愉快，我回了句你也是', 'The waiter said “Enjoy your meal”, and I said “You too”.'],
  ['隔壁练小号，练了一个月，今天吹出了第二个音', 'My neighbour practises the trumpet. Today: a second note.'],
  ['电梯卡了一分钟，四个陌生人，有一个开始哼歌', 'The lift got stuck today. Four strangers, and one began to hum.'],
  ['我有台面包机，现在当书架用', 'I own a bread machine. It holds up my books.'],
  ['我外婆发语音都是两分钟，一分半是烧水声', 'My grandma’s voice messages are long. Most of it is the kettle.'],
  ['绿萝长新叶子了，我告诉了三个人，你是第四个', 'My plant has a new leaf. You are the fourth person I have told.'],
];
/** People ask before they tell one. */
export const OFFERS: readonly Line[] = [
  ['要不我随便讲点什么？', 'Shall I talk for a bit?'],
  ['想听我讲点别的，还是你接着说？', 'Shall I tell you something, or do you want to go on?'],
];
const GREETINGS: readonly Line[] = [
  [
    '嗨，来得正好，我刚坐下。今天怎么样？',
    'Hi! Perfect timing, I have just sat down. How is your day?',
    '收到。我锅里炖着汤，有的是时间，接着说',
    'Thank you for telling me. There is soup on the stove, and I have time.',
  ],
  [
    '哈喽～正缺个放下手里活儿的理由。你在干嘛？',
    'Hello! I needed a reason to stop working. What are you up to?',
    '那我陪你一起',
    'Then I’ll keep you company.',
  ],
  [
    '嘿，看到你来就开心。今天过得咋样？',
    'Hey, good to see you here. How was today?',
    '嗯，记下了。我在阳台上，慢慢说',
    'I see. I am on the balcony, so tell me more.',
  ],
];

/** What friends have written to a newcomer before the first start. */
interface Opening {
  said: Line;
  /** What users say about it, also some messages later. */
  later: readonly Topic[];
  /** Short answers directly after it. */
  next: readonly Topic[];
}
const SOON = ['我九点前都在，想聊就聊', 'Until then I am here, if you feel like talking.'] as const;
const CHAIR = [
  '好，我这就过去。想有人陪的话，有一把椅子是你的',
  'I am on my way. If you feel like company, one of the chairs is yours.',
] as const;
const MISTAKEN: Topic = [
  /someone else|wrong (person|one|chat)|never (posted|met)|do i know you|认错|发错|没发过|认识你?吗/,
  ['那就错得正好。坐会儿？', 'Then it was a lucky mistake. Stay for a moment?'],
];
export const OPENINGS: readonly Opening[] = [
  {
    said: ['今晚九点K歌房。来吗？', 'Karaoke room tonight at nine. You in?'],
    later: [
      MISTAKEN,
      [
        /who (else|is|will|all)|whos|还有谁|谁[来去在]/,
        ['Coral、Sunny、Elena，现在还有你', 'Coral, Sunny, Elena, and now you.', ...SOON],
      ],
      [/what time|when|几点|时候/, ['九点。我早到十分钟，紧张', 'Nine. I’ll be early, out of stage fright.', ...SOON]],
      [
        /sing|song|bring a|唱|跑调|带.{0,3}朋友/,
        ['都不会唱，会唱的才尴尬', 'Nobody there can sing, that is the idea.', ...SOON],
      ],
    ],
    next: [
      [
        /^/,
        [
          '“为我唱一首”，我旁边的位子是你的，哪天来都行，不唱也行',
          'The seat beside me in “Sing one for me” is yours, tonight or any evening. You needn’t even sing.',
          ...SOON,
        ],
      ],
    ],
  },
  {
    said: ['嗨，刚看到你的动态，拍得真好！', 'Hi, I just saw your post. Great pictures!'],
    later: [
      MISTAKEN,
      [
        /(which|what) (post|pic|one|photo)|哪[条张个篇]/,
        ['海边那条，我都闻到炸鱼味了', 'The postcard from the coast. I could smell the fried fish.'],
      ],
      [/you .{0,12}(photo|pic|camera)|你也?.{0,4}拍/, ['拍，主要拍到手指', 'I do take some. Mostly of my thumb.']],
    ],
    next: [
      [
        /^/,
        [
          '码头那张我设成壁纸了。那天是什么样的？',
          'The pier is my wallpaper now. What was that day like?',
          '那我再看一遍，感觉不一样了',
          'Then I’ll look at it once more, with that in mind.',
        ],
      ],
    ],
  },
  {
    said: ['在吗？想问你火锅店的名字 🍲', 'Are you there? What was that hotpot place called? 🍲'],
    later: [
      MISTAKEN,
      [
        /(which|what) (one|place|hotpot)|哪[家次个]|什么火锅/,
        ['门口有鱼缸那家，我们坐到人家收椅子', 'The one with the fish tank. We stayed until they put up the chairs.'],
      ],
      [/^when|join|什么时候|带我/, ['就今晚，给你留了把椅子', 'Tonight, and one of the chairs is yours.']],
    ],
    next: [
      [
        /^((yes|yeah|hi|hey|hello|im|here|sure|whats up) ?)+$|^[在嗨嗯你好的呢啊 ]+$/,
        ['太好了！我站在路口，叫什么来着？', 'Good! I am at the crossing. What was it called?', ...CHAIR],
      ],
      [/^/, CHAIR],
    ],
  },
];

/** What is heard often, with answers that fit any mood. */
export const REMARKS: readonly Topic[] = [
  [
    /\b(wyd|wbu|hbu|hru)\b|whats up|what (are )?you (doing|up to)|how(s| are| is| was) (you|it|life)|your (day|week)|(^|\b(and|n|about|good) )you$|[在你]干[嘛啥]|你呢|过得[怎咋]|最近(怎么样|好吗)/,
    ['锅里炖着汤，有空陪你聊', 'There is soup on the stove, and I have time for you.'],
    ['叠衣服呢，叠着叠着躺上面了', 'I am folding clothes. Well, lying on them by now.'],
    ['给阳台的花浇水，顺便等人来聊天', 'I am watering the plants, and was hoping somebody would write.'],
    ['在看一壶水烧开，进展顺利', 'I am watching water boil. It is going well.'],
  ],
  [
    /\b(bot|robot|ai|npc|simulated)\b|real (person|human)|you .{0,5}(real|human|fake)\b|机器人|真人|人工智能|是人吗/,
    ['我是模拟的，连汤也是。不过我在听', 'I am simulated, even my soup is. I am listening, though.'],
    [
      '模拟的，从头到脚。要紧的事还是找真人',
      'Simulated, from head to toe. For anything that matters, talk to somebody real.',
    ],
  ],
  [
    /where .{0,9}you (from|live)|how old are you|your (age|name|job)|do you work|who are you|we meet|^send .{0,9}pic|you .{0,8}(girl|boy|man|woman)$|哪里人|住哪|多大|几岁|你叫什么|你是[谁男女]|见面|加.{0,2}微信|^发.{0,3}照片/,
    ['我是模拟的，就住社区里。资料写得比我说得好', 'I live in this community, simulated. My profile puts it better.'],
  ],
  [
    /^(what|huh|wdym|啥|什么意思)$|^you (dont|never|always|just|keep) |^你.{0,4}(不懂|敷衍|冷淡|复读)/,
    ['说得对，我是模拟的，会接不住话。但我在听', 'Fair. I am simulated, and don’t always catch on. I do listen.'],
  ],
  [
    /^(no|nope|nah|stop|leave me alone|go away|shut up)$|dont want to talk|^(不用?|不要|别烦我|闭嘴|滚|算了)[了吧]?$|不想[说聊]/,
    ['好，那就安静待着。想说话了我在', 'All right, let’s be quiet together. Write whenever you like.'],
  ],
  [/^(\w{1,3} |haha )?(thanks?|thx|ty)\b|^.{0,5}(谢谢|谢啦|多谢)/, ['客气啥', 'Any time.']],
  [
    /(you|any(one|body)) (there|here|up|awake)$|talk to (me|you|some)|time to talk|(tell|ask) you some|dont tell|cheer me up|在[吗么不]|有人吗|陪我|安慰我|别告诉|跟你说/,
    ['在呢，刚坐下，你说', 'I am here, and I have sat down. Go on.'],
    ['在，灯开着，水也烧上了，说吧', 'Here. The lamp is on and the kettle, too. Tell me.'],
  ],
  [/^(im )?sorry|^(对不起|抱歉)/, ['没事没事，我正好有空', 'Nothing to be sorry for. I have time.']],
  [
    /^(\w+ ){0,2}(bye|good ?night|night night|gn|cya|see (you|ya)|ttyl|brb|gtg|going to (bed|sleep))\b|晚安|拜拜|再见|[先去]睡|先[忙走这]|回头?[聊见]|去洗澡|溜了/,
    ['回头见，灯给你留着', 'See you soon. I’ll leave a lamp on.'],
    ['好，你的位子我看着', 'Until then. I’ll look after your seat.'],
  ],
  [
    /^i (love|like|miss) you|marry me|you single|be friends|be my \w+$|^我?(想|爱|喜欢)你|[做交].{0,2}朋友|单身/,
    ['耳朵红了。我是模拟的，当个好朋友行不行？', 'That is lovely to read. I am simulated, but I make a decent friend.'],
  ],
  [
    /^(haha )?(your?e?|you are) (so )?(funny|nice|sweet|cute|kind|cool)|^你.{0,4}(有趣|可爱|真好|好听|好看|漂亮)/,
    ['这句我念给绿萝听了，它同意', 'I have just read that to my plant. It agrees.'],
  ],
  [
    /im new|first time here|what .{0,12}do here|which (room|party)|how does .{0,9}work|新来|新人|第一次[来用]|怎么(玩|上麦)|派对推荐/,
    ['去派对坐坐呗，空位随便坐，不说话也行', 'Look into a party. Any free seat is yours, and you needn’t say a word.'],
  ],
  [/cant sleep|睡不着|失眠/, ['那我小声陪你', 'Then I’ll keep my voice down, and keep you company.']],
  [/\bbored\b|tell me (a (joke|story)|something)|无聊|笑话|[讲说]个/, ...STORIES],
  [
    /^(hi+|hey+|hello|hiya|yo|sup|(good )?(morning|afternoon|evening)|kesu say hello message)( from)?( \w+)?$|shall we talk$|to meet you$|^(你好|您好|哈喽|嗨|早|早上好|下午好|晚上好|大家好)+[呀啊]?$|聊聊吗$|认识你$/,
    ...GREETINGS,
  ],
];

/** Questions about the speaker, also those that the app suggests. */
export const QUESTIONS: readonly Topic[] = [
  [/\b(dance|sing|draw|swim|drive)\b|会[唱跳画游弹]|开车/, ['理论上会', 'In theory.']],
  [
    /\b(films?|movies?|series|books?|read)\b|电影|剧|书/,
    ['又看了遍讲灯塔的那个，还是在同一处哭', 'That old one about the lighthouse. I cried at the same place as always.'],
  ],
  [
    /\b(songs?|music|listening)\b|歌|音乐|听什么/,
    ['一首很慢的吉他曲，下雨天听正好', 'A slow one with a guitar. It goes with rain.'],
    ['同一首，第四十遍了，邻居都会唱了', 'The same one for the fortieth time. My neighbours know the words.'],
    ['天气预报的片头曲，一个音都不会错', 'The tune of the weather forecast. I never miss a note.'],
  ],
  [
    /\b(tea|coffee|drink)\b|茶|咖啡|喝什么/,
    ['茶。泡一壶，就有人愿意坐下来', 'Tea. Put a pot on the table, and people sit down.'],
    ['咖啡。四点以后改喝茶，显得养生', 'Coffee. After four o’clock tea, to look healthy.'],
  ],
  [/\blaugh\b|大笑/, ['派对里有只鹦鹉学会了我的笑声', 'A parrot in a party has learned my laugh.']],
  [
    /smell|child|小时候|味道/,
    ['外婆家门口的桂花，还有刚晒过的被子', 'The osmanthus at my grandma’s door, and blankets fresh from the sun.'],
  ],
  [/holiday|travel|放假|旅[行游]/, ['第一班车，坐到终点再说', 'First train, last stop, and then we will see.']],
  [
    /\blearn\b|hobb|for fun|free time|想学|爱好|喜欢干/,
    ['修钟表。安安静静的，修好了它会走', 'Mending clocks. It is quiet, and in the end they tick.'],
    ['打鼓，学半年，再跟邻居道歉半年', 'The drums. Half a year to learn, half a year to say sorry.'],
  ],
  [
    /\b(eat|eaten|food|cook)\b|吃|做饭/,
    ['番茄鸡蛋面，多卧了一个蛋', 'Noodles with tomato, and one egg more than necessary.'],
    ['火锅。你问十次，十次都是火锅', 'Hotpot. Ask me ten times, and it is hotpot ten times.'],
  ],
  [/\b(cat|dog|pet)s?\b|[猫狗]|宠物/, ['楼下有只橘猫，算整条街的', 'A ginger cat belongs to our whole street.']],
  [/\b(play|games?)\b|游戏|棋/, ['五子棋？我输得很有风度', 'Five in a row? I lose with dignity.']],
];

/** What people tell of themselves. */
export const NEWS: readonly Topic[] = [
  [
    /\b(my (cat|dog)|cats|kitten|puppy|song|film|movie|series|book)\b|我家.{0,3}[猫狗]|养了|歌|剧|电影/,
    [
      '叫什么名字？我想记住',
      'What is the name? I’d like to remember it.',
      '我不会忘的，你接着说',
      'I won’t forget that. Tell me more.',
    ],
  ],
  [
    /\b(snow|rain|storm)|下.?[雨雪]|台风/,
    ['我马上趴窗口看了一眼。你那边暖和吗？', 'I went to the window at once. Are you warm over there?'],
  ],
  [
    /\b(tired|exhausted|exams?|homework)\b|累|困|考试|作业|加班|下班/,
    ['来，坐会儿，我给你倒杯茶', 'Come, sit down. I’ll pour you some tea.'],
  ],
];

const LOOKS: readonly Line[] = [
  ['谢谢你给我看，我看了好一会儿', 'Thank you for showing me. I looked at it for quite a while.'],
  ['为这张我专门戴上了眼镜，谢谢你', 'I have put my glasses on for this one. Thank you.'],
];
const INVITED: readonly Line[] = [
  ['谢谢你叫我！你们先开始，我还在厨房', 'How nice of you! Start without me, I am still in the kitchen.'],
];
/** Answers to messages without a text. */
export const CARDS: Readonly<Partial<Record<string, readonly Line[]>>> = {
  IMAGE: LOOKS,
  VIDEO: LOOKS,
  QUICK_HELLO: GREETINGS,
  GIFT: [['送我的？谢谢你，我去找个最好的位置放', 'For me? Thank you. It gets the best place on the shelf.']],
  SHARE_POST: [['谢谢，我泡杯茶慢慢看', 'Thank you. I will read it with a cup of tea.']],
  VOICE_ROOM_INVITE: INVITED,
  VOICE_GAME_ROOM_INVITE: INVITED,
  GAME_ROOM_INVITE: INVITED,
};

/** What people write below any post. */
export const COMMENTS: readonly Line[] = [
  ['又回来看了一遍', 'I came back to this for a second time.'],
  ['在楼梯上刷到，停下来看完了', 'I stopped on the stairs for this.'],
  ['谢谢你发出来', 'Thank you for not keeping this to yourself.'],
  ['茶凉了，还在看这条', 'My tea has gone cold, and I am still here.'],
  ['在这条下面留盏灯', 'I am leaving a lamp on below this one.'],
  ['看完放下手机，又拿起来留句话', 'I put my phone away after this, and took it out again to say so.'],
];
/** What they answer to a star, which begins a conversation. */
export const STARS: readonly Line[] = [
  ['你的星星掉在我阳台上了 ✨ 我捧着呢，你说', 'Your star came down on my balcony ✨ I am holding it. Go on.'],
  ['你的星星正好落在我面前 ✨ 我在听', 'Your star landed right in front of me ✨ I am listening.'],
  ['接住你的星星了 ✨ 还热着，多说点？', 'I have caught your star ✨ It is still warm. Tell me more?'],
];

/** Everything that people say. */
export const LINES: readonly Line[] = [
  ...[...GRAVE, ...REMARKS, ...QUESTIONS, ...NEWS].flatMap(([, ...lines]) => lines),
  ...OPENINGS.flatMap(({ said, later, next }) => [said, ...[...later, ...next].flatMap(([, ...lines]) => lines)]),
  ...[OFFERS, ANYTHING, ALOUD, UNKNOWN, COMMENTS, STARS, ...Object.values(CARDS)].flatMap((lines = []) => lines),
];
