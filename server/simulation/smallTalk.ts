import { GRAVE } from './comfort';
import { phrases } from './heard';

/** What somebody says, and what they say to any short answer. */
export type Line = readonly [zh: string, en: string, thenZh?: string, thenEn?: string];
/** What somebody has written, in the spelling of `heardIn`, and what others say to it. The first topic that fits counts. */
export type Topic = readonly [heard: RegExp | readonly RegExp[], ...lines: Line[]];

/**
 * Whatever isn't recognised may be good news or bad, a joke or an emergency. So these lines fit any mood, and so does whatever is
 * said to any answer. They ask only what one may ask after a party and after a funeral.
 */
export const ANYTHING: readonly Line[] = [
  ['我在听，你接着说', 'I’m listening. Go on.'],
  ['这个我想多听两句', 'I’d like to hear a bit more about that.'],
  ['你现在怎么样？', 'And how are you right now?', '嗯，我听着呢', 'Mm. I’m listening.'],
  ['别的先放一放，你说', 'Everything else can wait. Go on.'],
  ['真想坐你旁边听你说', 'I wish I were sitting next to you. Tell me more.'],
  [
    '想接着说，还是就这么一起待会儿？',
    'Tell me more, or shall we just sit here together for a bit?',
    '都行，我在',
    'I’m here either way.',
  ],
  ['我把音乐关了，好好听你说', 'I’ve turned the music off. Now I can listen properly.'],
  ['这下我哪儿也不去了，你说', 'Now I’m not going anywhere. Tell me.'],
];
/** Unknown questions get no guess, as they may be grave, too. */
export const UNKNOWN: readonly Line[] = [
  [
    '我想想……你怎么想起问这个？',
    'Let me think. What made you ask?',
    '那咱俩一起想想',
    'Then let’s think about it together.',
  ],
  [
    '我想先听你多说几句',
    'I’d like to hear more from you first.',
    '谢谢你告诉我，我在听',
    'Thank you for telling me. I’m listening.',
  ],
  [
    '我也在琢磨这个。你觉得呢？',
    'I’ve been wondering about that, too. What do you think?',
    '嗯，我陪你一起想',
    'I see. You don’t have to work it out alone.',
  ],
  ['你接着说，我边听边想', 'I’ll think about it while you tell me more.'],
];

/** For whoever laughs, is bored or wants to be told something. */
export const STORIES: readonly Line[] = [
  [
    '今天有只狗自己上了公交，坐了两站，自己下去了',
    'A dog got on my bus today, all by itself, and got off two stops later.',
  ],
  [
    '自动门今天没给我开，我还站那儿等了挺久',
    'An automatic door wouldn’t open for me today. I stood there for quite a while.',
  ],
  [
    '阳台来了只鸽子，进屋转了一圈，像来看房的。你窗外有什么？',
    'A pigeon walked through my flat today as if it wanted to rent it. What’s outside your window?',
    '想过去跟你一起看会儿',
    'I’d love to stand there with you for a minute.',
  ],
  ['刚把盐当糖放咖啡里了，还说了句“味道很特别”', 'I put salt in my coffee this morning and said “Interesting”.'],
  ['服务员说用餐愉快，我回了句你也是', 'The waiter said “Enjoy your meal”, and I said “You too”.'],
  [
    '隔壁练小号练了一个月，今天吹出了第二个音',
    'My neighbour has been learning the trumpet for a month. Today: a second note.',
  ],
  [
    '电梯卡了一分钟，四个陌生人，有一个开始哼歌',
    'The lift got stuck today. Four strangers, and one of them started humming.',
  ],
  ['我有台面包机，现在当书架用', 'I own a bread machine. It holds up my books.'],
  [
    '我外婆发语音都是两分钟，有一分半是烧水声',
    'My grandma’s voice messages are two minutes long. Most of that is the kettle.',
  ],
  ['绿萝长新叶子了，我告诉了三个人，你是第四个', 'My plant has a new leaf. You’re the fourth person I’ve told.'],
];
/** People ask before they tell one. */
export const OFFERS: readonly Line[] = [
  ['要不我随便讲点什么？', 'Shall I tell you something?'],
  ['你接着说，还是换我讲？', 'Do you want to go on, or shall I?'],
];
const GREETINGS: readonly Line[] = [
  [
    '嗨，来得正好，我刚坐下。今天怎么样？',
    'Hi! Perfect timing, I’ve just sat down. How’s your day?',
    '这样啊。我有空，你接着说',
    'I see. I’ve got time, so go on.',
  ],
  [
    '哈喽～正想找个理由歇会儿。你在干嘛？',
    'Hello! I was just looking for an excuse to take a break. What are you up to?',
    '那我陪你',
    'Then I’ll keep you company.',
  ],
  [
    '嘿，看到你真好。最近怎么样？',
    'Hey, good to see you. How have you been?',
    '嗯。我在阳台上坐着呢，你慢慢说',
    'Mm. I’m out on the balcony, so take your time.',
  ],
];

const INVITED: readonly Line[] = [
  ['谢谢你叫我！你们先开始，我还在厨房', 'How nice of you to ask! Start without me, I’m still in the kitchen.'],
];
const PRESENT: readonly Line[] = [
  ['在呢，怎么啦？', 'I’m here. What’s up?', '嗯，我听着', 'I’m listening.'],
  ['在的在的，你说', 'Right here. Tell me.'],
];

/** What friends have written to a newcomer before the first start. */
interface Opening {
  said: Line;
  /** What users say about it, also some messages later. */
  later: readonly Topic[];
  /** What fits any other answer to it. */
  next: Line;
  /** What they go on talking about. */
  theme: Topic;
}
const SOON = ['我九点前都在，想聊就聊', 'I’m around until then, if you feel like talking.'] as const;
const ANY_DAY = ['不急，你哪天方便都行', 'No hurry, any day is fine.'] as const;
const SEAT = [
  '“为我唱一首”，我旁边的位子给你留着，哪天来都行，不唱也行',
  'There’s a seat for you next to mine in “Sing one for me”, tonight or any evening. You don’t even have to sing.',
  ...SOON,
] as const;
/** Whoever wants to be left alone is heard each time, whatever else they say. */
export const QUIET: Topic = [
  /^(stop( it)?|go away|shut up)$|(?<!nt )leave me alone|stop (writing|texting)|dont want to talk(?! to me)|not interested(?! in)|^(别烦我|闭嘴|滚|我?没兴趣)[了吧]?$|(?<![他她])不想[说聊]/,
  ['好，那就不聊。想说话的时候我在', 'That’s fine. I’m around whenever you feel like it.'],
];
const MISTAKEN: Topic = [
  /someone else|wrong (person|one|chat)|never (posted|met)|(do i|dont) know you|who (are|is) (you|this)|认错|发错|没发过|认识你?吗|不认识你|你是谁/,
  ['那就将错就错，坐会儿？', 'Then it was a lucky mistake. Stay for a bit?'],
];
export const OPENINGS: readonly Opening[] = [
  {
    said: ['今晚九点K歌房。来吗？', 'Karaoke room tonight at nine. You in?'],
    later: [
      MISTAKEN,
      [
        /who (else|is|will|all)|whos|(how )?many (people|of you)|[还都]有谁|谁[来去在]|人多/,
        ['Coral、Sunny、Elena，现在还有你', 'Coral, Sunny, Elena, and now you.', ...SOON],
      ],
      [
        /(can|may|could) i (just|join|come|listen|sit|watch|bring)|just (listen|sit|watch)|[能可]以?.{0,4}[来去听坐看带].{0,4}吗|光听|旁听/,
        SEAT,
      ],
      [
        /what time|^when|几点|什么时候/,
        ['九点。我会早到十分钟，紧张', 'Nine. I’ll be there ten minutes early, out of nerves.', ...SOON],
      ],
      [
        /where|which room|how do i (get|join|find)|哪个?(房|里|儿)|怎么[去进]/,
        ['派对里找“为我唱一首”', 'It’s among the parties: “Sing one for me”.', ...SOON],
      ],
      [
        phrases('cant sing, terrible/bad/awful singer, shy, nervous, 不会唱, 跑调, 五音, 紧张, 害羞'),
        ['放心，我们没一个会唱的，会唱的才尴尬', 'Don’t worry, none of us can sing. That’s the whole idea.'],
      ],
    ],
    theme: [
      phrases('sing*, sang, song*, music, voice, favourite, favorite, listen*, 唱, 歌, 喜欢哪, 听'),
      ['我就爱唱大家都会的老歌', 'I like the old ones that everybody knows.'],
      ['我每首都只会副歌，所以副歌唱四遍', 'I only ever know the chorus, so I sing it four times.'],
      ['要是你来点，点哪首？', 'Which song would you pick?', '嗯，我记着了', 'I’ll remember that.'],
      ['高音归Sunny，我负责鼓掌', 'Sunny does the high notes. I do the clapping.'],
      ['我投慢歌一票，闭着眼听的那种', 'A slow one, if you ask me. The kind for closed eyes.'],
    ],
    next: SEAT,
  },
  {
    said: ['嗨，刚看到你的动态，拍得真好！', 'Hi, I just saw your post. Great pictures!'],
    later: [
      MISTAKEN,
      [
        /(which|what) (post|pic|one|photo)|did you see|哪[条张个篇]|在哪.?看/,
        ['海边那条，我都闻到炸鱼味了', 'The postcard from the coast. I could smell the fried fish.'],
      ],
      [/do you .{0,12}(photo|pic|camera)|你也?.{0,4}拍/, ['拍，主要拍到手指', 'I do take some. Mostly of my thumb.']],
    ],
    theme: [
      phrases(`
        sea, coast, beach, pier, harbour, trip, travel*, holiday, wind, windy, view, sky, sunset, photo*, picture*, camera,
        phone, 海, 码头, 风, 天空, 旅, 玩, 拍, 照片, 手机, 日落
      `),
      ['换我能坐到天黑', 'I’d have sat there until dark.'],
      ['我好像都听见海鸥叫了', 'I can almost hear the gulls.'],
      ['下次也帮我拍张天空', 'Next time, take a picture of the sky for me, too.'],
      ['我看海能一句话不说，看一下午', 'I can look at the sea for a whole afternoon without a word.'],
    ],
    next: [
      '码头那张我设成壁纸了。那天是什么样的？',
      'I’ve made the pier my wallpaper. What was that day like?',
      '那我再看一遍，感觉不一样了',
      'Now I’ll have to look at it again, with that in mind.',
    ],
  },
  {
    said: ['在吗？想问你火锅店的名字 🍲', 'Are you there? What was that hotpot place called? 🍲'],
    later: [
      MISTAKEN,
      [
        /(which|what) (one|place|hotpot)|哪[家次个]|什么火锅/,
        ['门口有鱼缸那家，我们坐到人家收椅子', 'The one with the fish tank. We stayed until they put the chairs up.'],
      ],
      [
        /^when|when (are|do) (you|we)|join|什么时候|带我|一起/,
        ['就今晚，给你留把椅子', 'Tonight. I’ll keep a chair for you.'],
      ],
      [
        phrases(
          'tonight, busy, have to work, what/which day, saturday, sunday, weekend, 哪天, 周六, 周日, 周末, 今晚, 没空, 加班',
        ),
        ANY_DAY,
      ],
      [/good there|好吃吗|味道/, ['好吃，我做梦都梦见那锅汤', 'So good that I dream about the soup.']],
      [/often|经常|常去/, ['每周都去，老板都认得我的外套了', 'Every week. They know my coat by now.']],
    ],
    theme: [
      phrases(`
        to eat, you eat, eat spicy, food, hotpot, spicy, soup, sauce, restaurant, delicious, hungry, good there, meat, noodles, 好吃, 想吃, 爱吃, 吃什么, 吃啥, 辣, 汤, 锅,
        饿, 香, 肉, 菜, 蘸料
      `),
      ['点鸳鸯锅，一半辣一半不辣，第一碗盛给你', 'Half spicy, half mild, and the first bowl is yours.'],
      [
        '锅开了你先下什么？',
        'What goes into the pot first, if it’s up to you?',
        '好，我记住了',
        'I’ll keep that in mind.',
      ],
      ['我先把蘑菇下了，不急', 'I’ll put the mushrooms in. No hurry.'],
      ['我每次第一口都烫到舌头，从来不长记性', 'I burn my tongue on the first bite, every single time.'],
    ],
    next: ['改天再去吃一顿？给你留把椅子', 'Let’s go there again soon. I’ll keep a chair for you.', ...ANY_DAY],
  },
];

const NEW_HERE =
  /im new|new here|seats work|\bmic\b|first time here|what .{0,12}(do here|place .{0,9}for)|which (room|party)|how do(es)? .{0,12}work|麦克风|新来|新人|刚下载|第一次[来用]|怎么(玩|上麦|坐)|[是干].{0,2}嘛的|派对推荐/;
/** What is heard often, with answers that fit any mood. */
export const REMARKS: readonly Topic[] = [
  [
    /\b(wyd|wbu|hbu|hru)\b|whats up|what (are )?you (doing|up to)|what did you do|how(s| are| is| was) (you|it|life)|your (day|week)|(^|\b(and|n|about|good) )you$|[在你]干[嘛啥]|今天.{0,2}干[嘛啥什]|你呢|过得[怎咋]|最近(怎么样|好吗)/,
    ['我挺好的，锅里炖着汤。说说你吧', 'I’m all right, there’s soup on the stove. Tell me about you.'],
    ['我在叠衣服，叠着叠着就躺上面了。你接着说', 'I was folding clothes, and now I’m lying on them. Go on.'],
    ['我在给阳台的花浇水，正想找人聊天呢', 'I’m watering the plants and was hoping somebody would write.'],
    ['我在等一壶水烧开，有空听你说', 'I’m waiting for the kettle to boil, so I’ve got time for you.'],
  ],
  [
    /\b(bots?|robot|ai|npc|simulated|automated)\b|real (person|human)|you .{0,5}(real|human|fake)\b|机器人|真人|人工智能|是人吗/,
    ['我是模拟的，不过你说的我都在听', 'I’m simulated. I do listen, though.'],
    [
      '从头到脚都是模拟的。要紧的事，还是找真人聊',
      'Simulated from head to toe. For anything that matters, talk to somebody real.',
    ],
  ],
  [
    /where .{0,9}you (from|live)|(which|what) country|how old are you|your (age|name|job)|do you (do for )?(work|a living)|who are you|about yourself|we meet|^send .{0,9}pic|that you$|you .{0,8}(girl|boy|man|woman)$|哪里人|住哪|^你.{0,2}在哪|多大|几岁|你叫什么|介绍.{0,4}自己|做什么工作|什么工作的|你是[做干]什么的|你是[谁男女]|见面|加.{0,2}微信|^发.{0,3}照片/,
    [
      '我是模拟的，就住在这个社区里。别的资料上都写着',
      'I’m simulated and live right here in the community. The rest is in my profile.',
    ],
  ],
  [
    /^(what|huh|wdym|啥|什么意思)$|what do you mean|makes no sense|weird answer|you keep saying|what i asked|(didnt|dont) you answer|^you (dont|never|always|just|keep) |^you(re| are)? .{0,9}(suck|stupid|dumb|boring|annoying|useless)|^你.{0,4}(不懂|敷衍|冷淡|复读|烦|笨|蠢|傻)|答非所问|老说|重复|不是这个|[不没]回我/,
    [
      '不好意思，我是模拟的，有时候接不住话。你再说一遍？',
      'Sorry, I’m simulated and don’t always follow. Try me again?',
    ],
    ['怪我没听明白。换个说法？', 'My fault, I didn’t get that. Can you put it another way?'],
  ],
  [
    /^(\w{1,3} |haha )?(thanks?|thx|ty)\b|\bthank(s| you)$|^.{0,5}(谢谢|谢啦|多谢|辛苦)/,
    ['客气啥，我一直都在', 'Any time. I’m always here.'],
  ],
  [
    /^((hey|hi) )?(are )?you (there|here|up|awake)$|any(one|body) (there|here|up|awake)$|^hello hello|talk to (me|you|some)|time to talk|(tell|ask) you some|dont tell|cheer me up|在[吗么不]|有人吗|^人呢|陪我|安慰我|别告诉|跟你说/,
    ...PRESENT,
  ],
  [/^(come|join) (to |in )?(my|our) (room|party)|^来我.{0,4}(房间|派对)/, ...INVITED],
  [/^(im )?sorry|^(对不起|抱歉|不好意思)/, ['没事没事，我不急', 'Nothing to be sorry for. I’ve got time.']],
  [
    /\b(good ?night|night night|gn|(go|going|off) to (bed|sleep))\b|^night$|晚安|[先去]睡/,
    ['晚安，明天我也在', 'Good night. I’ll be here tomorrow, too.'],
  ],
  [
    /^((ok|well|haha) )?(good)?bye( \w+)?$|\b(cya|see (you|ya) |see (you|ya)$|ttyl|gtg)|\bbrb\b|(?<!\S)((拜拜|再见)[啦咯]?(?!\S)|我?先[忙走这去])|([头点天]|[待等一]会)儿?[聊见]$|晚点(去|来|过)|去洗澡|溜了|不[聊说]了$/,
    ['回头见，灯给你留着', 'See you! I’ll leave a light on.'],
  ],
  [
    /^i (love|like|miss) you\b|marry me|you single|be friends|be my \w+$|^我?(想|爱|喜欢)你|[做交加].{0,2}(朋友|好友)|单身|有对象/,
    [
      '我是模拟的，不过做朋友没问题，随时找我',
      'I’m simulated, but I’m a good friend to have. Write whenever you like.',
    ],
  ],
  [
    /^(haha )?(your?e?|you are) (so )?(funny|nice|sweet|cute|kind|cool)|(nice|(like|love) (the|your)) (profile )?(pic|photo|voice)|talk(ing)? to you|跟你(聊|说话)|^你.{0,4}(有趣|可爱|真好|好听|好看|漂亮)|声音.{0,2}好听|你[好真很太]会[聊说]/,
    ['你这么说我真高兴，我也喜欢跟你聊', 'That means a lot. I like talking to you, too.'],
  ],
  [
    NEW_HERE,
    ['去派对逛逛吧，有空位就能坐，光听也行', 'Have a look at the parties. Take any free seat, or just listen.'],
  ],
  [
    phrases(`
      coins, diamonds, top up, profile picture, my profile, settings, is it free, get gifts, 金币, 钻石, 充值, 头像在, 换头像,
      设置, 客服, 要花钱, 要钱吗
    `),
    [
      '在“我的”里找找，余额、资料、客服都在那儿',
      'Have a look under “Me”: your balance, profile and customer service are all there.',
    ],
  ],
  [
    phrases('send/give me … gift/coins/rose, 送我, 送个礼物'),
    ['来派对坐坐，那儿常有人送礼物', 'Come and sit in a party. People often give presents there.'],
  ],
  [/cant sleep|睡不着|失眠/, ['那我小声陪你聊会儿', 'Then I’ll keep you company, quietly.']],
  [/\bbored\b|无聊/, ...OFFERS],
  [/tell me (a (joke|story)|something)|笑话|[讲说]个/, ...STORIES],
  [
    /^(hi+|hey+|hello|hiya|yo|sup|(good )?(morning|afternoon|evening)|kesu say hello message)( there| from)?( \w+)?$|shall we talk$|to meet you$|^(你好|您好|哈喽|嗨|早|早安|早上好|下午好|晚上好|大家好)+[呀啊]?$|聊聊吗$|认识你$/,
    ...GREETINGS,
  ],
];
/** What is asked in a party has answers of its own there. */
export const IN_PARTIES: readonly Topic[] = [
  [
    NEW_HERE,
    ['你已经在派对里啦。有空位就坐，光听也行', 'You’re in the middle of it. Take a free seat, or just listen.'],
  ],
  [
    /(can|may|could) i (join|sit|sing|talk|play|come)|上麦|[能可][以]?.{0,3}[坐唱玩][吗么]/,
    ['当然，有空位就能坐', 'Of course, just take a free seat.'],
  ],
];

/** Questions about the speaker, also those that the app suggests. */
export const QUESTIONS: readonly Topic[] = [
  [
    phrases('you dance/sing/draw/swim/drive, instrument*, 会唱歌, 会跳舞, 会画画, 会游泳, 会弹'),
    ['会一点，有人一起就敢', 'A little. More when somebody joins in.'],
  ],
  [
    phrases(
      'film, films, movie*, a series, a show, shows, book, books, you read/reading, 看什么, 电影, 看剧, 什么剧, 书',
    ),
    ['又看了遍讲灯塔的那个，还是在同一处哭', 'The old one about the lighthouse. I cried in the same place as always.'],
  ],
  [
    phrases('song*, you singing, music, listening, 歌, 唱什么, 音乐, 听什么'),
    ['一首很慢的吉他曲，下雨天听正好', 'A slow one with a guitar. It goes well with rain.'],
    ['同一首，第四十遍了，邻居都会唱了', 'The same song for the fortieth time. My neighbours know the words by now.'],
    ['我外婆以前老哼的那首', 'The one that my grandma used to hum.'],
  ],
  [
    phrases('tea, coffee, do you drink, 茶, 咖啡, 喝什么'),
    ['茶。泡一壶，就有人愿意坐下来', 'Tea. Put a pot on the table and people sit down.'],
    ['咖啡，给你也倒一杯', 'Coffee. I’ll pour you one, too.'],
  ],
  [phrases('you laugh, 大笑'), ['派对里有只鹦鹉学会了我的笑声', 'A parrot at a party has learned my laugh.']],
  [
    phrases('smell*, childhood, as a child, 小时候, 味道'),
    ['外婆家门口的桂花，还有刚晒过的被子', 'The osmanthus by my grandma’s door, and blankets fresh from the sun.'],
  ],
  [
    phrases('holiday*, travel*, 放假, 旅行, 旅游'),
    ['坐上第一班车，到终点再说', 'The first train to the last stop, and then we’ll see.'],
  ],
  [
    phrases('plans, weekend, tonight, 周末, 今晚'),
    ['沙发、热汤，谁来找我就跟谁聊', 'A sofa, some soup, and whoever feels like a chat.'],
  ],
  [
    phrases('learn, hobby, hobbies, for fun, free time, all day, 平时, 想学, 爱好, 喜欢干, 喜欢做'),
    ['修钟表。安安静静的，修好了它会走', 'Mending clocks. It’s quiet, and in the end they tick.'],
    ['打鼓。学半年，再跟邻居道歉半年', 'The drums. Half a year of learning, half a year of saying sorry.'],
  ],
  [
    phrases('you eat/eaten/eating, food, cook, dinner, lunch, 吃了没, 吃了吗, 吃饭, 吃什么, 吃啥, 爱吃, 吃辣, 做饭'),
    ['番茄鸡蛋面，给你也留了一碗', 'Tomato noodles. There’s a bowl for you, too.'],
    ['火锅。多双筷子的事，一起来', 'Hotpot. There’s always room for one more.'],
  ],
  [
    phrases('weather, raining, snowing, 天气, 下雨, 下雪, 冷不冷, 热不热'),
    [
      '我开着窗，盖着毯子，正好。你那边呢？',
      'Window open, blanket on, just right. How is it where you are?',
      '那我把毯子分你一半',
      'You can have half of the blanket.',
    ],
  ],
  [
    phrases('cat, cats, dog, dogs, pet, pets, 猫, 狗, 宠物'),
    ['楼下有只橘猫，算整条街的', 'There’s a ginger cat that belongs to our whole street.'],
  ],
  [
    phrases('play, game*, chess, 游戏, 棋, 上分, 开黑'),
    ['五子棋。老输，但有人陪就开心', 'Five in a row. I mostly lose, but in good company.'],
  ],
  [
    phrases('do/did/have/are/were you, your, 你喜欢/你平时/你会/你怎么/你有/你是/你们/你最/你那边, 怎么学'),
    [
      '你先说，我想知道',
      'You go first. I’d like to know.',
      '谢谢你跟我说，我的不急',
      'Thanks for telling me. Mine can wait.',
    ],
    ['我想先听你的', 'I’d like to hear about you first.', '嗯，你接着说', 'I see. Go on, I like listening.'],
  ],
];

/** What people tell of themselves. Some of it is sad, too. */
export const NEWS: readonly Topic[] = [
  [
    phrases('dont know any*, only joined, just joined, 谁都不认识, 一个都不认识, 我刚来, 刚来.'),
    ['现在认识我了', 'Well, now you know me.'],
  ],
  [
    phrases(`
      i passed, we/i won, got the job, got accepted/promoted/engaged, said yes, new job, had a/her/their baby, got tickets, 考上, 考过,
      录取, 赢了, 求婚, 面试过, 拿到, 抢到, 生了
    `),
    [
      '这可是件大事。你现在怎么样？',
      'That’s big. How are you feeling about it?',
      '我跟你一起',
      'I’m right there with you.',
    ],
  ],
  [
    phrases('my cat/cats/dog/dogs/plant/plants, a plant, kitten, puppy, 猫, 狗狗, 小狗, 家狗, 养狗'),
    [
      '叫什么名字？我想记住',
      'What’s the name? I’d like to remember it.',
      '记住了。你接着说',
      'I won’t forget that. Go on.',
    ],
  ],
  [
    phrases('song, songs, music, 歌, 音乐'),
    [
      '哪首？我这边也放上',
      'Which song? I’ll put it on here, too.',
      '好，放上了，一起听',
      'It’s playing. Let’s listen together.',
    ],
  ],
  [
    phrases('a film/movie/series/book, this/the film/movie/series/book, 电影, 追剧, 看剧, 部剧, 小说'),
    ['叫什么？我也去找来看看', 'What’s it called? I’ll look for it, too.', '记下了', 'I’ve written that down.'],
  ],
  [
    phrases('rain*, snow*, storm*, freezing, im cold, its cold, 下雨, 下雪, 台风, 好冷, 太冷, 冷死'),
    [
      '你那边暖和吗？',
      'Are you warm enough over there?',
      '喝点热的，我陪你',
      'Have something hot. I’ll keep you company.',
    ],
  ],
  [
    phrases('this heat, so hot, 热死, 好热, 太热, 热得'),
    ['找个凉快的地方坐会儿，我陪你', 'Find somewhere cool to sit. I’ll keep you company.'],
  ],
  [
    phrases('tired, exhausted, exam, exams, homework, 累, 好困, 困死, 考试, 作业, 加班, 不想上班'),
    ['来，坐会儿，我给你倒杯茶', 'Come and sit down. I’ll pour you some tea.'],
    ['辛苦了，歇会儿，我陪你', 'You’ve earned a break. I’ll keep you company.'],
  ],
  [
    phrases(
      'hungry, starving, cooking, pizza, noodles, dumplings, food, 吃什么, 吃啥, 想吃, 好吃, 饺子, 饿, 做菜, 外卖, 火锅, 奶茶',
    ),
    ['我正煮面呢，真想给你也盛一碗', 'I’m just making noodles. I wish I could bring you a bowl.'],
  ],
  [phrases('trip, travel*, holiday*, 旅行, 旅游, 去玩'), ['回来讲给我听', 'Tell me about it when you’re back.']],
  [
    phrases(
      'im a nurse/doctor/teacher/student/cook/driver, i work, my job, 我是护士/我是医生/我是老师/我是学生/我是司机, 夜班',
    ),
    ['应该不轻松吧', 'That can’t always be easy.'],
  ],
  [phrases('coffee, tea, 咖啡, 茶'), ['茶也好咖啡也好，我陪你喝一杯', 'Tea or coffee, I’ll have one with you.']],
  [
    phrases('learning, practising, practicing, 学做, 学着, 练习, 练琴'),
    ['这个急不来，我陪你', 'That takes time. I’ll keep you company.'],
  ],
];

const LOOKS: readonly Line[] = [
  ['谢谢你给我看，我看了好一会儿', 'Thank you for showing me. I looked at it for quite a while.'],
  ['为这张我专门戴上了眼镜，谢谢你', 'I put my glasses on for this one. Thank you.'],
];
/** Answers to messages without a text. */
export const CARDS: Readonly<Partial<Record<string, readonly Line[]>>> = {
  TEXT: PRESENT,
  IMAGE: LOOKS,
  VIDEO: LOOKS,
  QUICK_HELLO: GREETINGS,
  GIFT: [['送我的？谢谢你！我去找个最好的位置放', 'For me? Thank you! It gets the best place on the shelf.']],
  SHARE_POST: [['谢谢，我泡杯茶慢慢看', 'Thanks, I’ll read it over a cup of tea.']],
  VOICE_ROOM_INVITE: INVITED,
  VOICE_GAME_ROOM_INVITE: INVITED,
  GAME_ROOM_INVITE: INVITED,
};

/** What people write below any post. */
export const COMMENTS: readonly Line[] = [
  ['又回来看了一遍', 'Came back for a second look.'],
  ['在楼梯上刷到，停下来看完了', 'Stopped on the stairs for this one.'],
  ['谢谢你发出来', 'Thank you for sharing this.'],
  ['茶凉了，还在看这条', 'My tea’s gone cold, and I’m still here.'],
  ['认认真真看完了', 'Took my time with this one.'],
  ['看完放下手机，又拿起来留句话', 'Put my phone away after this, then took it out again to say so.'],
];
/** What they answer to a star, which begins a conversation. */
export const STARS: readonly Line[] = [
  ['你的星星落在我阳台上了 ✨ 我在听，你说', 'Your star landed on my balcony ✨ I’m listening. Go on.'],
  ['接到你的星星了 ✨ 想多听你说说', 'I’ve caught your star ✨ I’d like to hear more.'],
  ['你的星星正好飘到我这儿 ✨ 我有空，慢慢说', 'Your star came down right here ✨ I’ve got time, so tell me more.'],
];

/** Everything that people say. */
export const LINES: readonly Line[] = [
  ...[...GRAVE, QUIET, ...REMARKS, ...IN_PARTIES, ...QUESTIONS, ...NEWS].flatMap(([, ...lines]) => lines),
  ...OPENINGS.flatMap(({ said, later, next, theme }) => [
    said,
    next,
    ...[theme, ...later].flatMap(([, ...lines]) => lines),
  ]),
  ...[OFFERS, ANYTHING, UNKNOWN, COMMENTS, STARS, ...Object.values(CARDS)].flatMap((lines = []) => lines),
];
