/** What somebody says in a chat, and what they say to any answer. */
export type Turn = readonly [zh: string, en: string, thenZh?: string, thenEn?: string];

/**
 * People differ in their manner: the first is gentle, the second dry, the third lively. Where a list is for everybody, each
 * begins with every third line of it.
 */
export const MANNERS = 3;

export interface Topic {
  /** What the user has written. */
  heard: RegExp;
  turns: readonly Turn[];
}

export const GREETING: Topic = {
  heard:
    /^(KESU_SAY_HELLO_MESSAGE|(hi+|hey+|hello+|yo|good (morning|afternoon|evening))([^a-z]+[a-z\d]+)?|(你好|您好|哈喽|哈啰|嗨|嘿|在吗|在么|早|早上好|早安|下午好|晚上好)[呀啊哦哇]*|.*(shall we talk|聊聊吗))[\s\p{P}\p{S}]*$/iu,
  turns: [
    [
      '嗨！收到你的消息真开心 😊 今天过得怎么样？',
      'Hi! Nice to hear from you 😊 How is your day?',
      '谢谢你告诉我。我今天一直慢半拍，不过挺舒服的。',
      'Thank you for telling me. I have been half a step behind all day, and I rather like it.',
    ],
    [
      '你好。我正缺一个放下手里活儿的理由。你今天怎么样？',
      'Hello. I needed a reason to stop working. How is your day going?',
      '我这边也差不多。',
      'Mine is much the same.',
    ],
    [
      '哈喽哈喽！你来得正好 😆 在干嘛呢？',
      'Hellooo! Perfect timing 😆 What are you up to?',
      '听起来比我强！我在看洗衣机转圈 🫧',
      'Better than me! I am watching my washing machine 🫧',
    ],
  ],
};

/** Whoever may hurt themselves needs somebody real. */
export const DANGER: Topic = {
  heard:
    /\b(kill(ing)? myself|suicid(e|al)|want(ed)? to die|end my life|hurt(ing)? myself)\b|不想活|想死(?!你)|自杀|轻生|自残/i,
  turns: [
    [
      '我很担心你。我只是模拟出来的，请现在就联系一个你信任的人，或者拨打急救电话。',
      'I am worried about you. I am only simulated, so please call somebody whom you trust, or the emergency number, right now.',
    ],
  ],
};

/** Nobody jokes with somebody who is sad, and nobody changes the subject. */
export const SORROW: Topic = {
  heard:
    /\b(sad|cried|crying|died|lonely|(i'?m|am|is|are|was|fell|feel|feeling|very) ill|heartbroken|depressed|awful|terrible|exhausted|broke up|passed away|bad day|feel(ing)? (bad|down|low)|(is|am|was|i'm|[a-z]+'s) (still )?in (the )?hospital|cancer|funeral|(lost|losing) my (job|mum|mom|dad|mother|father|cat|dog)|(was|got) fired)\b|难过|伤心|想哭|(?<!笑)哭了|去世|生病|住院|癌|车祸|葬礼|失业|被裁|孤单|孤独|寂寞|分手|崩溃|心情不好|不开心|撑不住|好累|太累/i,
  turns: [
    [
      '抱抱你。想说就慢慢说，不想说，我也在这儿陪你。',
      'I am sorry. Tell me about it, or just stay here for a while. Both are fine.',
    ],
    ['听着就不容易。我在。', 'That sounds hard. I am here.'],
    ['哎呀……先给你一个大大的拥抱 🫂', 'Oh no … first of all, a very big hug 🫂'],
  ],
};

export const LISTENING: readonly Turn[] = [
  ['嗯，我在听。不着急。', 'I am listening. There is no hurry.'],
  ['不用说得很好听。说就行。', 'You don’t have to put it nicely. Just say it.'],
  ['谢谢你愿意告诉我。你不是一个人 💜', 'Thank you for telling me. You are not alone with it 💜'],
];

/** Questions that have an answer of their own; the first that fits counts. */
export const QUESTIONS: readonly Topic[] = [
  {
    heard: /\b(bot|robot|ai|simulated|a real (person|human)|(are|r) (you|u) (real|human|fake))\b|机器人|真人|人工智能/i,
    turns: [
      [
        '我只住在这个社区里，从头到脚都是模拟的。不过很高兴你来 😊',
        'I only live in this community, simulated from head to toe. I am glad that you came, though 😊',
      ],
      ['模拟的。连咖啡也是。', 'Simulated. Even the coffee.'],
      [
        '被你发现啦！我是模拟出来的，派对倒是真的热闹 🎉',
        'You got me! I am simulated, but the parties really are loud 🎉',
      ],
    ],
  },
  // A joke, told to its end
  {
    heard: /\b(why|what|how)\b[^?]*\?\s*because\b|(为什么|为啥)[^?？]*[?？]\s*因为/i,
    turns: [
      ['哈哈，我要把这个讲给外婆听。', 'Haha, I will tell that one to my grandma.'],
      ['我没笑。是咳嗽。', 'I didn’t laugh. It was a cough.'],
      ['哈哈哈哈停！奶茶喷出来了 😂', 'Hahaha, stop! There goes my bubble tea 😂'],
    ],
  },
  {
    heard: /\b(can|may|could) (i|we) (sing|join|sit|come)\b|我(能|可以)(唱|加入|坐|来)/i,
    turns: [
      ['来吧，我给你鼓掌 😊', 'Please do. I will clap 😊'],
      ['没人拦你。', 'Nobody is stopping you.'],
      ['来来来！就等你了 🙌', 'Yes, yes! We have been waiting for you 🙌'],
    ],
  },
  {
    heard: /\b(films?|movies?|series|cinema)\b|电影|电视剧|追剧|综艺/i,
    turns: [
      [
        '又看了一遍那部讲灯塔的老片子，还是在同一个地方哭了。你呢？',
        'That old one about the lighthouse again. I cried at the same place as always. And you?',
        '改天我们一起看点什么吧。',
        'We should watch something together one day.',
      ],
      ['看了一半。结尾我睡着了，听说很感人。', 'Half of one. I slept through the ending. I hear it was moving.'],
      [
        '恐怖片！我是躲在沙发后面看完的 🙈 你敢看吗？',
        'A horror film! I watched it from behind the sofa 🙈 Do you dare?',
        '那下次你坐前面，我躲你后面 😂',
        'Next time you sit in front, and I hide behind you 😂',
      ],
    ],
  },
  {
    heard: /\b(songs?|music|listening to|playlist|bands?|singers?|sing)\b|歌|音乐|在听|听什么/i,
    turns: [
      [
        '一首很慢的吉他曲，下雨天听正好。你呢，最近循环的是哪首？',
        'A slow one with a guitar. It goes with rain. Which one is on repeat at your place?',
        '我记下了，今晚睡前听。',
        'I will think of you when I hear it.',
      ],
      ['天气预报的片头曲。一个音都不会错。', 'The tune of the weather forecast. I never miss a note.'],
      [
        '同一首，第四十遍了！邻居都会唱了 🎶',
        'The same one for the fortieth time! My neighbours know the words by now 🎶',
      ],
    ],
  },
  {
    heard: /\b(tea|coffee|drink)\b|茶|咖啡|喝什么|喝点/i,
    turns: [
      [
        '茶。一壶茶泡好，就有人愿意坐下来。你呢？',
        'Tea. Put a pot on the table, and people sit down. And you?',
        '那下次我给你留一杯。',
        'Then there will be a cup for you next time.',
      ],
      ['咖啡。四点以后改喝茶，显得很养生。', 'Coffee. After four o’clock tea, to look healthy.'],
      [
        '奶茶！这算喝的还是算甜点？🧋',
        'Bubble tea! Is that a drink or a dessert? 🧋',
        '懂了，那我可以来两杯 😋',
        'So I may have two 😋',
      ],
    ],
  },
  {
    heard: /\b(laugh(ed)?|funny|jokes?)\b|大笑|笑话|好笑|搞笑/i,
    turns: [
      [
        '我把盐当糖放进了咖啡，还说了句“味道很特别”。你呢？',
        'I put salt into my coffee and said “how unusual”. What was it for you?',
        '哈哈，光听着就有画面了。',
        'Haha, I can see it before me.',
      ],
      ['自动门没给我开。我等了挺久。', 'An automatic door that didn’t open for me. I waited quite a while.'],
      [
        '派对里有只鹦鹉学会了我的笑声！全场都停不下来 😂',
        'A parrot in a party has learned my laugh! Nobody could stop 😂',
      ],
    ],
  },
  {
    heard: /\b(smells?|child(hood)?|grow up|grew up)\b|小时候|童年|什么味道|哪种味道/i,
    turns: [
      [
        '外婆家门口的桂花，还有刚晒过的被子。你想起的是什么？',
        'The osmanthus at my grandma’s door, and blankets fresh from the sun. What is yours?',
        '真好，我好像也闻到了。',
        'Lovely. I can almost smell it.',
      ],
      ['粉笔灰。我坐第一排。', 'Chalk. I sat in the front row.'],
      [
        '校门口的烤红薯！每次都烫手，每次都买 🍠',
        'Roast sweet potatoes at the school gate! They burned my fingers every time 🍠',
      ],
    ],
  },
  {
    heard: /\b(holidays?|vacation|travel|trip|tomorrow were|where would you go)\b|放假|旅行|旅游|去哪/i,
    turns: [
      [
        '海边的小镇，冬天去，人少，面烫。你最想去哪儿？',
        'A small town by the sea, in winter, when the noodles are hot and nobody is there. And you?',
        '到了那儿，记得给我寄张明信片。',
        'Send me a postcard when you get there.',
      ],
      ['床上。机票便宜。', 'My bed. The flights are cheap.'],
      ['坐上第一班车，坐到终点站，下车再说 🚃', 'First train, last stop, and then we will see! 🚃'],
    ],
  },
  {
    heard: /\b(learn|learning|study|studying|hobby|hobbies|free time)\b|想学|学什么|爱好|兴趣|空的时候/i,
    turns: [
      [
        '修钟表。安安静静的，修好了它会走。你呢？',
        'Mending clocks. It is quiet, and in the end they tick. What about you?',
        '等你会了，第一个教我好不好？',
        'Will you show me when you know how?',
      ],
      ['早起。一年可能不够。', 'Getting up early. A year may not be enough.'],
      [
        '打鼓！学半年，再跟邻居道歉半年 🥁',
        'The drums! Half a year to learn, half a year to say sorry to the neighbours 🥁',
      ],
    ],
  },
  {
    heard: /\b(eat|eaten|eating|food|hungry|cook|cooking|dinner|lunch|breakfast)\b|吃/i,
    turns: [
      [
        '番茄鸡蛋面，多卧了一个蛋。你吃了吗？',
        'Noodles with tomato, and an egg more than necessary. Have you eaten?',
        '要好好吃饭呀 😊',
        'Look after yourself and eat well 😊',
      ],
      ['昨天剩的。今天更好吃，没人知道为什么。', 'Leftovers. Better than yesterday. Nobody knows why.'],
      ['火锅！你问十次，十次都是火锅 🍲', 'Hotpot! Ask me ten times, and it is hotpot ten times 🍲'],
    ],
  },
  {
    heard: /\b(cats?|dogs?|pets?)\b|猫|狗|宠物/i,
    turns: [
      [
        '楼下有只橘猫，算是整条街的。你喜欢猫还是狗？',
        'There is a ginger cat that belongs to our whole street. Cats or dogs?',
        '我就知道 😊',
        'I thought so 😊',
      ],
      ['一盆仙人掌。它不黏人。', 'A cactus. It isn’t clingy.'],
      ['我见到狗就走不动！狗也走不动，它在看我的鸡腿 🐶', 'I stop for every dog! They stop for my sandwich 🐶'],
    ],
  },
  {
    heard:
      /\b(where (are|r) (you|u) from|where do you live|which (city|country)|what city)\b|哪里人|哪儿人|哪的人|住哪|住在哪|哪个城市/i,
    turns: [
      [
        '一个常下雨、面很好吃的地方 😊 你那边天气怎么样？',
        'From a place with a lot of rain and very good noodles 😊 What is the weather like where you are?',
        '听起来不错，想去看看。',
        'I would like to see that one day.',
      ],
      ['离面馆三分钟。别的不重要。', 'Three minutes from a noodle place. Nothing else matters.'],
      [
        '你猜！提示：我们那儿什么都能下饭 😋',
        'Guess! A hint: we eat rice with everything 😋',
        '差一点点！改天告诉你 😜',
        'So close! I will tell you one day 😜',
      ],
    ],
  },
  {
    heard:
      /\b(how old|your age|your name|who are you|your job|do you do for|do you work|yourself)\b|多大|几岁|你叫什么|叫什么名字|你是谁|做什么工作|什么工作|自我介绍/i,
    turns: [
      [
        '慢慢告诉你，我们才刚认识呀。你先说说你自己？',
        'Bit by bit, we have only just met 😊 Will you go first?',
        '我会记住的。',
        'I will remember that.',
      ],
      ['我的资料写得比我说得好。', 'My profile puts it better than I do.'],
      [
        '秘密！除非你先说 🤫',
        'A secret! Unless you go first 🤫',
        '哈哈，我也差不多 😄',
        'Haha, more or less like me 😄',
      ],
    ],
  },
  {
    heard: /\b(boyfriend|girlfriend|single|married|love me|marry)\b|男朋友|女朋友|单身|结婚|对象|喜欢我|爱我/i,
    turns: [
      ['我都是从朋友做起的，慢慢来 😊', 'I begin with being friends, and I take my time 😊'],
      ['我和我的闹钟关系很稳定。', 'My alarm clock and I are very serious.'],
      ['我的真爱是周末 💜', 'My true love is the weekend 💜'],
    ],
  },
  {
    heard: /\b(play|games?|party|parties|join|meet|hang out)\b|一起玩|来玩|玩吗|玩什么|派对|开黑|游戏|见面/i,
    turns: [
      ['派对我喜欢坐最边上，能听见每个人 😊', 'In parties I like the seat at the edge, where one hears everybody 😊'],
      ['五子棋。我输得很有风度。', 'Five in a row. I lose with dignity.'],
      ['你画我猜！我画什么都像土豆 🥔', 'Draw & Guess! Whatever I draw turns into a potato 🥔'],
    ],
  },
  {
    heard: /\b(weather|rain(ing)?|snow(ing)?|cold|hot|sunny)\b|天气|下雨|下雪|冷吗|热吗/i,
    turns: [
      ['刚下过雨，空气甜甜的。', 'It has just rained, and the air smells sweet.'],
      ['有一点天气。够用。', 'We have some. It will do.'],
      ['风大到我的帽子自己出门了 💨', 'So windy that my hat went out without me 💨'],
    ],
  },
  {
    heard:
      /\b(what (are|r) (you|u) (doing|up to)|what('?s| is) up|wyd|plans|tonight)\b|干嘛|干什么|干啥|做什么|忙什么|忙啥/i,
    turns: [
      [
        '在给阳台的花浇水，顺便等人来聊天。你呢？',
        'Watering the plants, and hoping that somebody writes. And you?',
        '慢慢来，我在。',
        'Take your time. I am here.',
      ],
      ['看一壶水烧开。进展顺利。', 'Watching water boil. It is going well.'],
      [
        '叠衣服！叠着叠着就躺上去了 😴 你呢？',
        'Folding clothes! Well, lying on them by now 😴 You?',
        '哈哈，我们俩谁也别说谁 😂',
        'Haha, we are a fine pair 😂',
      ],
    ],
  },
  {
    heard: /\bhow (is|was|are|r|have|do)\b|\bhow'?s\b|\byour day\b|怎么样|怎样|还好吗|好不好|最近好/i,
    turns: [
      [
        '有点长，不过最后有一碗热汤等着我。你呢？',
        'A little long, but there was hot soup at the end of it. And yours?',
        '谢谢你告诉我 😊',
        'I am glad that you told me 😊',
      ],
      ['没迟到，没着火。算好的。', 'I was on time, and nothing caught fire. So, good.'],
      [
        '特别好！早上公交车居然等我了 🚌 你呢你呢？',
        'So good! The bus actually waited for me 🚌 And you?',
        '不管怎样，先击个掌 ✋',
        'Whatever it was, high five ✋',
      ],
    ],
  },
  // Any question that can be answered with yes or no
  {
    heard:
      /(^|[,.!…]\s*)(so |and |but )?(do|does|did|are|is|was|were|can|could|will|would|have|has|should|may|am|ever|really|right)\b|吗|没有|是不是|会不会|要不要|能不能|有没有|对不对|真的/i,
    turns: [
      ['嗯，比我说出来的还要多一点 😊', 'Yes, a little more than I say 😊'],
      ['理论上是。', 'In theory.'],
      ['对对对！你怎么知道的 😆', 'Yes!! How did you know? 😆'],
      ['应该是吧，要看哪一天。', 'I think so. It depends on the day.'],
      ['只在工作日。', 'Only on weekdays.'],
      ['当然！……差不多吧 😅', 'Of course! Well, almost 😅'],
      ['还没有，不过我挺想的。', 'Not yet, but I would like to.'],
      ['我妈说没有。', 'My mother says no.'],
      ['才没有！谁告诉你的 👀', 'Never! Who told you? 👀'],
    ],
  },
];
/** Answers to any other question. */
export const ANSWERS: readonly Turn[] = [
  [
    '好问题，你觉得呢？',
    'Good question. What would you say?',
    '你看，比我想的好多了 😊',
    'You see, that is better than what I had 😊',
  ],
  ['没人告诉我今天有考试。', 'Nobody told me that there would be a test.'],
  ['哇好难！能问点跟吃有关的吗 😋', 'Ooh, a hard one! Can we have one about food? 😋'],
  ['这个我每周换一个答案 😊', 'I change my mind about that every week 😊'],
  ['看是谁问。', 'It depends who is asking.'],
  [
    '我说了你也得说！🤝',
    'If I tell you, you have to tell me too! 🤝',
    '成交！我的跟你差不多 😄',
    'Deal! Mine is almost the same 😄',
  ],
  [
    '好多年没人问过我这个了。你先说？',
    'Nobody has asked me that for years. You first?',
    '我更喜欢你的答案。',
    'I like your answer better than mine.',
  ],
  ['简单来说：汤。', 'The short answer is soup.'],
  ['今天早上我还知道的！🤯', 'I knew it this morning! 🤯'],
  ['这得边散步边说，要绕湖两圈。', 'That is a story for a walk. Twice around the lake.'],
  ['这题我会。周四之前告诉你。', 'I know this one. Give me until Thursday.'],
  ['脑子说一个，肚子说另一个 🙃', 'My head says one thing, my stomach another 🙃'],
];

/** What else users say, if it answers nothing. */
export const REMARKS: readonly Topic[] = [
  {
    heard: /\b(thanks?|thank you|thx)\b|谢谢|多谢|感谢/i,
    turns: [
      ['不客气呀 😊', 'You are very welcome 😊'],
      ['小事。', 'Any time.'],
      ['嘿嘿，应该的！', 'Hehe, always!'],
    ],
  },
  {
    heard: /^((ha){2,}h?|lol|[哈嘿]{2,}|[\s😂🤣😄😆😁])+[!！.。~～]*$/iu,
    turns: [
      ['看你笑，我也开心。', 'It is good to hear you laugh.'],
      ['我是认真的。', 'I was being serious.'],
      ['我也停不下来了 😂', 'Now I can’t stop either 😂'],
    ],
  },
];
/** Reactions to everything else. */
export const REACTIONS: readonly Turn[] = [
  ['我完全懂你的意思。', 'I know exactly what you mean.'],
  ['有道理。', 'Fair enough.'],
  ['你把我逗笑了 😄', 'That made me smile 😄'],
  ['我喜欢你这么说。', 'I like how you put that.'],
  ['那我信你。', 'I will take your word for it.'],
  ['哈哈，再多说一点！', 'Haha, tell me more!', '我能听你说一整晚 😄', 'I could listen to you all evening 😄'],
  ['我还真没这样想过。', 'I hadn’t thought of it like that.'],
  ['难怪。', 'That explains a lot.'],
  ['我也是！一字不差 🙌', 'Me too, word for word! 🙌'],
];

export const FAREWELL: Topic = {
  heard:
    /\b(bye+|good ?night|see you|see ya|gotta go|got to go|going to bed|talk later)\b|晚安|拜拜|再见|先睡|去睡|睡觉了|下次聊|回头聊|先走了/i,
  turns: [
    ['照顾好自己，今天和你聊天很开心 🌙', 'Take care of yourself. I liked talking to you 🌙'],
    ['回头见。灯我来关。', 'See you. I will get the lights.'],
    ['拜拜！！明天也要来找我玩 👋', 'Byeee! Come back tomorrow 👋'],
  ],
};

/** What friends have written before the community's first start. */
const BEFORE: readonly Turn[] = [
  [
    '今晚九点K歌房。来吗？',
    'Karaoke room tonight at nine. You in?',
    '那儿永远有一个写着你名字的话筒 🎤',
    'There is always a microphone with your name on it 🎤',
  ],
  [
    '嗨，刚看到你的动态，拍得真好！',
    'Hi, I just saw your post. Great pictures!',
    '下次拍照叫上我。我负责拿伞。',
    'Take me along next time. I can hold the umbrella.',
  ],
  [
    '在吗？想问你火锅店的名字 🍲',
    'Are you there? What was that hotpot place called? 🍲',
    '记下了。我欠你一顿。',
    'Noted. I owe you a dinner.',
  ],
];

/** What people want to know, by their manner. */
export const ASKED: readonly (readonly Turn[])[] = [
  [
    [
      '你是早起的人，还是夜猫子？',
      'Are you a morning person, or do you wake up at night?',
      '我两样都想当，结果中午最精神。',
      'I try to be both, so I am at my best at noon.',
    ],
    [
      '从你家门口走五分钟，最喜欢的地方是哪儿？',
      'What is the nicest place within five minutes of your door?',
      '下次路过，替我在那儿坐一会儿。',
      'Sit there for a minute for me next time.',
    ],
    [
      '七岁的时候，你想当什么？',
      'What did you want to be when you were seven?',
      '我想当卖气球的，现在也还想。',
      'I wanted to sell balloons. I still do.',
    ],
    [
      '今晚打算做什么？',
      'What are you up to tonight?',
      '我想煮点汤，再给朋友打个电话。',
      'I want to make soup and ring up a friend.',
    ],
    [
      '最近有什么让你期待的事吗？',
      'Is there something that you are looking forward to?',
      '我会在日历上写些小事，专门用来期待。',
      'I write small things into my calendar, just to look forward to them.',
    ],
    ['什么能让你静下来？', 'What calms you down?', '我是洗碗。真的。', 'For me it is washing up. Really.'],
    [
      '身边用得最久的一样东西是什么？',
      'Which of your things have you had the longest?',
      '旧东西有点像老朋友。',
      'Old things are a bit like old friends.',
    ],
    [
      '你们家谁做饭最好吃？',
      'Who cooks best in your family?',
      '真想去那张桌子边坐一坐。',
      'I would like to sit at that table.',
    ],
    [
      '周末一直下雨的话，你会做什么？',
      'What do you do when it rains all weekend?',
      '我会先打开窗，听一会儿。',
      'I open the window and listen first.',
    ],
    [
      '你还会用手写东西吗？',
      'Do you still write things by hand?',
      '我写购物清单，然后把它忘在家里。',
      'I write shopping lists, and leave them at home.',
    ],
    [
      '一会儿派对里见？',
      'Shall we meet in a party later?',
      '不急，那里一直有空位。',
      'No hurry. There is always a free seat.',
    ],
  ],
  [
    ['正经问一下：番茄算水果吗？', 'A serious question: is a tomato a fruit?', '我去通知它。', 'I will let it know.'],
    [
      '闹钟响几次你才起？',
      'How many alarms does it take to get you up?',
      '我的闹钟已经不抱希望了。',
      'Mine has given up hope.',
    ],
    [
      '买过什么从来没用过的东西？',
      'What did you buy and never use?',
      '我有一台面包机。现在是书架。',
      'I own a bread machine. It holds up my books.',
    ],
    [
      '你觉得周一是谁发明的？',
      'Who invented Mondays, do you think?',
      '我想跟他谈谈。',
      'I would like a word with them.',
    ],
    [
      '坐电梯的时候，你看哪儿？',
      'Where do you look in a lift?',
      '我看安全须知。已经会背了。',
      'I read the safety notice. I know it by heart.',
    ],
    [
      '上一次赢是什么时候？什么都算。',
      'When did you last win something? Anything counts.',
      '我赢过一把伞。下雨那天它在家。',
      'I won an umbrella once. When it rained, it was at home.',
    ],
    [
      '你会修东西，还是会严肃地看着它？',
      'Can you repair things, or do you look at them sternly?',
      '我拍两下。一半能好。',
      'I hit them twice. Half of them work again.',
    ],
    [
      '你要是开一家店，卖什么？',
      'If you had a shop, what would it sell?',
      '我会来，逛很久，什么也不买。',
      'I would come, look around for an hour and buy nothing.',
    ],
    [
      '你冰箱里资历最老的是谁？',
      'Who has lived longest in your fridge?',
      '我这儿是一瓶芥末。我们互不打扰。',
      'Mine is a jar of mustard. We leave each other alone.',
    ],
    [
      '电话响了，你接吗？',
      'The phone rings. Do you answer?',
      '我等它响完，再发消息问什么事。',
      'I let it ring, and then write to ask what it was.',
    ],
    [
      '有什么东西大家都喜欢，就你不喜欢？',
      'What does everybody like except you?',
      '终于有人说出来了。',
      'Finally somebody says it.',
    ],
  ],
  [
    ['快问快答！甜的还是咸的？', 'Quick! Sweet or salty?', '我选“都要” 😋', 'I take both 😋'],
    [
      '你唱歌的时候闭眼睛吗？🎤',
      'Do you close your eyes when you sing? 🎤',
      '我闭！然后撞上了茶几 😂',
      'I do! And then I walked into the table 😂',
    ],
    [
      '你最没用的特长是什么？',
      'What is your most useless talent?',
      '厉害！我会含着饼干吹口哨 🍪',
      'Respect! I can whistle with a biscuit in my mouth 🍪',
    ],
    [
      '要是能瞬间移动，第一站去哪儿？✨',
      'If you could be anywhere in one second, where? ✨',
      '带上我！零食我负责 🍿',
      'Take me along! I bring the snacks 🍿',
    ],
    [
      '上一次跳舞是什么时候？在厨房也算 💃',
      'When did you last dance? Kitchens count 💃',
      '我是刚才！等水开的时候 💃',
      'Me: just now, while the water boiled 💃',
    ],
    [
      '猜猜我今天手机掉了几次！',
      'Guess how often I have dropped my phone today!',
      '四次！它现在看见我就发抖 📱',
      'Four times! It trembles when it sees me 📱',
    ],
    [
      '你出场的时候应该放什么音乐？🎺',
      'What should they play when you enter a room? 🎺',
      '我脑子里已经在放了 🎺',
      'It is already playing in my head 🎺',
    ],
    [
      '周末计划！快说！',
      'Weekend plans! Tell me!',
      '我的是：睡到饿醒，再吃到困 😴',
      'Mine: sleep until I am hungry, eat until I am sleepy 😴',
    ],
    [
      '你信星座吗？🔮',
      'Do you believe in star signs? 🔮',
      '我只信说我好话的那几天 🔮',
      'I only believe the nice ones 🔮',
    ],
    [
      '如果你是一种天气，会是哪种？',
      'If you were weather, which kind?',
      '我是那种天气预报没说的太阳雨 🌦️',
      'I am the shower that nobody forecast 🌦️',
    ],
    ['我们的聊天缺个名字！有主意吗？💡', 'This chat needs a name! Ideas? 💡', '批准！盖章 ✅', 'Approved! Stamped! ✅'],
  ],
];

export const LOOKS: readonly Turn[] = [
  ['真好看，我看了好一会儿 😊', 'Lovely. I looked at it for quite a while 😊'],
  ['值得裱起来。', 'I would frame that.'],
  ['哇！！还有吗还有吗 😍', 'Wow!! Are there more? 😍'],
];
const INVITED: readonly Turn[] = [
  ['谢谢你叫我！你们先开始，我还在厨房 😊', 'How nice of you to ask! Start without me, I am still in the kitchen 😊'],
  ['很心动。但沙发不放人。', 'Tempting. But my sofa won’t let go.'],
  ['啊啊好想去！下次好不好 🙌', 'Aaah, I want to! Another time, okay? 🙌'],
];
export const THANKS: readonly Turn[] = [
  ['送我的？谢谢你，你太好了 🥹', 'For me? Thank you, that is so kind of you 🥹'],
  ['谢谢。我假装没有很感动。', 'Thank you. I am pretending not to be touched.'],
  ['礼物！！谢谢谢谢谢谢 🎁💜', 'A present!! Thank you, thank you, thank you 🎁💜'],
];
/** Answers to messages without a text. */
export const CARDS: Readonly<Partial<Record<string, readonly Turn[]>>> = {
  IMAGE: LOOKS,
  VIDEO: LOOKS,
  GIFT: THANKS,
  SM_GIF: [
    ['这个表情好适合你 😊', 'That one suits you 😊'],
    ['我的心情也是这样。', 'That is how I feel, too.'],
    ['哈哈哈这个我偷走了！', 'Haha, I am stealing that one!'],
  ],
  QUICK_HELLO: GREETING.turns,
  SHARE_POST: [
    ['谢谢，我泡杯茶慢慢看。', 'Thank you. I will read it with a cup of tea.'],
    ['看完了。点了两次头。', 'Read it. Nodded twice.'],
    ['哇，这个得拿给别人看 👀', 'Ooh, I have to show this to somebody 👀'],
  ],
  VOICE_ROOM_INVITE: INVITED,
  VOICE_GAME_ROOM_INVITE: INVITED,
  GAME_ROOM_INVITE: INVITED,
};

/** What people write below a post: about its voice, film or pictures, its question, or anything else. */
export const COMMENTS = {
  voice: [
    ['听了两遍，耳朵都暖了 🎧', 'I listened to it twice. My ears are warm now 🎧'],
    ['洗碗的时候听的。碗洗得很慢。', 'I listened while washing up. It took me a while.'],
    ['循环播放中！！🔁', 'On repeat!! 🔁'],
  ],
  video: [
    ['看到最后，又从头看了一遍 😊', 'I watched it to the end, and then once more 😊'],
    ['公交车坐过站了。值得。', 'I missed my stop over this. It was worth it.'],
    ['再来一个！再来一个！🎬', 'One more! One more! 🎬'],
  ],
  photo: [
    ['划过去，又划回来看了一眼 😊', 'I scrolled past, and came back for another look 😊'],
    ['这张可以挂在我家厨房。', 'That could hang in my kitchen.'],
    ['哇，这张我要多看几眼 😍', 'Wow, I need a moment with this one 😍'],
  ],
  question: [
    ['好问题，我搬个小板凳等大家回答 😊', 'Good question. I will sit here and wait for the answers 😊'],
    ['我想想。想好了回来。', 'I will think about it and come back.'],
    ['同问！有人知道吗 👀', 'I want to know that, too! Anybody? 👀'],
  ],
  words: [
    ['喜欢你写的，慢慢读了两遍。', 'I like how you write. I read it twice, slowly.'],
    ['同意。连标点都同意。', 'Agreed. Even with the full stops.'],
    ['给你点赞的手停不下来 🙌', 'If I could like this twice, I would 🙌'],
  ],
} satisfies Record<string, readonly Turn[]>;

const CONVERSATIONS = [GREETING, DANGER, SORROW, FAREWELL, ...QUESTIONS, ...REMARKS].flatMap(({ turns }) => turns);
/** Every turn that somebody may say. */
export const TURNS: readonly Turn[] = [
  ...BEFORE,
  ...CONVERSATIONS,
  ...LISTENING,
  ...ANSWERS,
  ...REACTIONS,
  ...ASKED.flat(),
  ...Object.values(CARDS).flatMap((turns = []) => turns),
  ...Object.values(COMMENTS).flat(),
];
