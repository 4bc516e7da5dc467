import { CHEERS, GRAVE, SORROW, STAYING } from './comfort';

/** What somebody says, and what they say to any short answer. */
export type Line = readonly [zh: string, en: string, thenZh?: string, thenEn?: string];
/** What somebody has written, in the spelling of `heardIn`, and what others say to it. The first topic that fits counts. */
export type Topic = readonly [heard: RegExp | readonly RegExp[], ...lines: Line[]];

/**
 * No pattern can tell good news from bad, so whatever isn't recognised gets a line that fits any mood: it shows somebody who puts
 * something aside to read on.
 */
export const ANYTHING: readonly Line[] = [
  ['我坐下来看的，你接着说', 'I have sat down for this. Go on.'],
  ['嗯，你慢慢说', 'Mm. Take your time.'],
  ['在楼梯上站住看完的。你现在怎么样？', 'I stopped on the stairs to read this. How are you now?'],
  ['我在点头，虽然你看不见', 'I am nodding, even if you can’t see it.'],
  ['音乐关了，你多说点', 'I have turned the music off. Tell me more.'],
  ['嗯，我跟着呢', 'I am still with you.'],
  ['邻居的猫也坐过来了，我俩一起听', 'My neighbour’s cat has sat down beside me. We are both listening.'],
  ['想说就多说点，我听着', 'Tell me more if you like. I am listening.'],
  ['书合上了，你说', 'I have closed my book. Go on.'],
  ['不急，一件一件说', 'One thing after the other. There is no hurry.'],
  ['看了两遍，记住了', 'I have read that twice. It stays with me.'],
  ['每个字都看了，我还在', 'I have read every word, and I am still here.'],
  ['这趟车我不上了，你接着发', 'The bus can go without me. Keep writing.'],
  ['你来说就对了，我听着', 'Good that you write. I am listening.'],
  ['茶先放着。你自己心里怎么想的？', 'My tea can wait. How do you feel about it yourself?'],
  ['嗯，我在', 'Mm. I am here.'],
  ['灯亮着，我也醒着，你说', 'The lamp is on, and I am awake. Go on.'],
  ['我哪儿也不去，你慢慢打字', 'I am not going anywhere. Write as slowly as you like.'],
];
/** The same for whoever calls out, for joy or anger. */
export const ALOUD: readonly Line[] = [
  ['等下，我站起来听！！', 'Wait, I have to stand up for this! Go on!'],
  ['勺子都掉了！快说快说', 'I have dropped my spoon! Tell me everything!'],
];
/** Unknown questions get no guess. */
export const UNKNOWN: readonly Line[] = [
  ['这个我答不上来，但我还在', 'I have no answer to that, but I am still here.'],
  ['不知道诶，一起想想？', 'I don’t know. Shall we think about it together?'],
  ['我现在说什么都像瞎猜，你多讲点？', 'Whatever I say now would be a guess. Tell me more about it?'],
  ['这个我得坐下来想想。你自己怎么看？', 'I have to sit down for that one. What do you think yourself?'],
  ['我是模拟的，这个真不会。但可以陪你琢磨', 'I am simulated, that is beyond me. But I can think along.'],
  ['绕着桌子走了一圈，还在想', 'I have walked once around the table with that. Still thinking.'],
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
  ['刚把盐当糖放咖啡里了，还说了句“味道很特别”', 'I put salt into my coffee today and said: “How unusual.”'],
  ['服务员说用餐愉快，我回了句你也是', 'The waiter said “Enjoy your meal”, and I said “You too”.'],
  ['隔壁练小号，练了一个月，今天吹出了第二个音', 'My neighbour practises the trumpet. Today: a second note.'],
  [
    '电梯卡了一分钟，四个陌生人，有一个开始哼歌。换你会哼哪首？',
    'The lift got stuck with four strangers, and one began to hum. What would you have hummed?',
    '那我从第二句开始跟',
    'I would have joined in from the second line.',
  ],
  ['我有台面包机，现在当书架用', 'I own a bread machine. It holds up my books.'],
  ['我外婆发语音都是两分钟，一分半是烧水声', 'My grandma’s voice messages are long. Most of it is the kettle.'],
  ['绿萝长新叶子了，我告诉了三个人，你是第四个', 'My plant has a new leaf. You are the fourth whom I tell.'],
];
/** After anything that wasn't light people ask before they tell one. */
export const OFFERS: readonly Line[] = [
  ['要不我随便讲点什么？', 'Shall I talk for a bit?'],
  ['想听点有的没的吗？我今天攒了一个', 'Do you want to hear something unimportant? I have saved one up.'],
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
    'Then I keep you company.',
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
const NO =
  /\b(no|nope|nah|not|cant|dont|wont|sorry|busy|forgot|idk)\b(?! wait)|不(?!见不散|错)|没(?!问题)|忘|忙|算了|抱歉/;
const SOON = [
  '那一会儿见。我先开嗓，邻居已经知道了',
  'See you there. I am warming up, the neighbours know by now.',
] as const;
const SEAT: Line = [
  '好耶！在“为我唱一首”，我旁边给你留座',
  'Lovely! “Sing one for me”, and the seat beside me is yours.',
  ...SOON,
];
/** Fits the name of a place as well as none. */
const BOWL = [
  '好嘞，那我闻着味儿去。要是好吃，欠你一碗',
  'Off I go, and my nose knows the rest. If it is good, I owe you a bowl.',
] as const;
const MISTAKEN: Topic = [
  /someone else|wrong (person|number|one|chat)|never (posted|met)|do i know you|认错|发错|没发过|认识你?吗/,
  ['那就错得正好。坐会儿？', 'Then it was a lucky mistake. Stay for a moment?'],
];
export const OPENINGS: readonly Opening[] = [
  {
    said: ['今晚九点K歌房。来吗？', 'Karaoke room tonight at nine. You in?'],
    later: [
      MISTAKEN,
      [
        /who (else|all|will|is (coming|there|in))|whos (coming|there|in)|(?<!是)谁/,
        ['Coral、Sunny、Elena，现在还有你', 'Coral, Sunny, Elena, and now you.', ...SOON],
      ],
      [
        /what time|when( (is|do|are)|$)|几点|时候/,
        ['九点。我早到十分钟，紧张', 'Nine. I come early, out of stage fright.', ...SOON],
      ],
      [
        /(which|what) (room|party|one)|where(?! (are|do) you)|哪[个间里儿](?!人)|(im|me) in$|ill (come|join)|算我|我来/,
        SEAT,
      ],
      [/sing|song|唱|跑调|五音|社恐/, ['都不会唱，会唱的才尴尬', 'Nobody there can sing, that is the idea.', ...SOON]],
      [/maybe|tomorrow|next time|明天|下次|改天/, ['哪天都行，话筒记得你', 'Any evening. The microphone knows you.']],
    ],
    next: [
      [NO, ['行，你那份我替你唱了。门一直开着', 'All right, then I sing your part, too. The door stays open.']],
      [/^/, SEAT],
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
          '码头那张我设成壁纸了。当时风是不是很大？',
          'The pier is my wallpaper now. Was it as windy as it looks?',
          '我就说，看着都想把外套拉上',
          'I thought so. I do up my jacket whenever I look at it.',
        ],
      ],
    ],
  },
  {
    said: ['在吗？想问你火锅店的名字 🍲', 'Are you there? What was that hotpot place called? 🍲'],
    later: [
      MISTAKEN,
      [
        /(which|what) (one|place|hotpot)|哪[家次]|哪个$|什么火锅/,
        ['门口有鱼缸那家，我们坐到人家收椅子', 'The one with the fish tank. We stayed until they put up the chairs.'],
      ],
      [
        /who (with|else)|when|join|(you|come) (going|too|along)|跟谁|什么时候|带我|一起/,
        ['就今晚，给你留了把椅子', 'Tonight, and one of the chairs is yours.'],
      ],
    ],
    next: [
      [
        /^((yes|yeah|yep|hi|hey|hello|im|here|sure|whats up) ?)+$|^((在|嗨|嗯|哈喽|你好)[的呢啊]?)+$/,
        ['太好了！我站在路口，叫什么来着？', 'Good! I am at the crossing. What was it called?', ...BOWL],
      ],
      [/^/, BOWL],
    ],
  },
];

/** What is heard often, with answers that fit any mood. */
export const REMARKS: readonly Topic[] = [
  [
    [
      /\b(wyd|wbu|hbu|hru|you busy)\b|what (are )?you (doing|up to)|^tell me about your (day|week)|was+up|whats up|are you (happy|ok|okay|tired)$|how(s| are| is| was| have) (you|your (day|evening|week)|it going|life)/,
      /\b(and|about|good|fine|well|ok|great|bad|much|same|old) you$|(?<!没)[干忙][嘛啥]呢?$|你呢$|过得[怎咋]|最近(怎么样|好吗|咋样)|你[好累困开心]{1,2}吗/,
    ],
    ['锅里炖着汤，有空陪你聊', 'There is soup on the stove, and I have time for you.'],
    ['叠衣服呢，叠着叠着躺上面了', 'I am folding clothes. Well, lying on them by now.'],
    ['给阳台的花浇水，顺便等人来聊天', 'I am watering the plants, and was hoping that somebody writes.'],
    ['在看一壶水烧开，进展顺利', 'I am watching water boil. It is going well.'],
  ],
  [
    /\b(bot|robot|ai|simulated|npc)\b|real (person|human)|(are|is) (you|this) (real|human|fake)|机器人|真人|人工智能|是人吗|活人|假人/,
    ['我是模拟的，连汤也是。不过我在听', 'I am simulated, even my soup is. I am listening, though.'],
    ['模拟的，从头到脚。要紧的事还是找真人', 'Simulated, from head to toe. For what matters, somebody real is better.'],
  ],
  [
    [
      /where .{0,10}(from|live)|how old|your (age|name|job)|who (are|is) (you|this)|you .{0,8}(for a living|for work)|(about|introduce) yourself$|meet (up|irl|in person)|^send (me )?(a )?pic/,
      /^are you .{0,8}(girl|boy|guy|man|woman)|哪里?儿?的?人|住哪|多大了?$|几岁|你叫什么|你是谁|介绍.{0,3}自己|加个.{0,3}吗?$|见个?面吗|^发.{0,3}照片|你是[男女]|什么工作|做什么的/,
    ],
    ['我是模拟的，就住社区里。资料写得比我说得好', 'I live in this community, simulated. My profile puts it better.'],
  ],
  [
    /^(what|huh|wdym|what do you mean|you (dont|never|just|always|keep) .*|your? (are )?(so )?(lame|boring|annoying|rude|weird|dumb|stupid)|do you (even )?(care|listen|understand).*)$|^(啥|什么|什么意思|你.{0,4}(不懂|没在听|敷衍|复读|冷淡|笨|傻).*)$/,
    ['说得对，我是模拟的，会接不住话。但我在听', 'Fair. I am simulated, and don’t always catch on. I do listen.'],
  ],
  [
    /(dont|rather not) (want to )?(talk|speak)( about (it|this|that))?$|不想[说聊提谈][了它这]?$|^算了.{1,9}$|^(please )?(leave me alone|go away|shut up|stop|no|nope|nah|not now)( (it|thanks|im (good|fine)|thats enough))?$|^(别烦我|走开|滚|闭嘴|别管我|不用|不要|不了|不想|算了|够了)[了吧啊哈]*$/,
    ['好，那就安静待着。想说话了我在', 'All right, then we are quiet together. Write whenever you like.'],
  ],
  [
    /^(?!.*\b(do|are|did|what|where|how)\b)(\w+ ){0,3}(thanks?|thx|ty|thank you)\b.{0,25}$|^.{0,4}(谢谢|多谢|感谢|谢啦)(?!.*[吗谁哪什]).{0,8}$/,
    ['客气啥', 'Any time.'],
  ],
  [
    [
      /\b(are )?you (there|awake|up)$|any(one|body) (here|there|awake|up|around)|(can|could|may) (i|we) (tell|ask|talk|vent|say|send|show)|will you (stay|be here)|dont go$/,
      /^(please |just )?talk to me|secret$|dont tell any|秘密吗?$|别告诉|保密|\btalk to me$|(anyone|someone|somebody) .{0,8}talk|^在[吗么不嘛]|有人在?[吗么]|陪我|陪陪|一直在吗|别走|我能.{0,3}发|跟你说[件个]|聊(会|一会|聊天?)/,
    ],
    ['在呢，刚坐下，你说', 'I am here, and I have sat down. Go on.'],
    ['在，灯开着，水也烧上了，说吧', 'Here. The lamp is on and the kettle, too. Tell me.'],
  ],
  [
    /say something (nice|kind|sweet)|cheer me up|(夸夸|夸一下|哄哄|(鼓励|安慰)(一下)?)我/,
    ['今天有你来，这盏灯就没白开', 'You came by today. For that alone it was worth turning on the lamp.'],
  ],
  [/^(im )?(so )?sorry|^(对不起|抱歉|打扰)/, ['没事没事，我正好有空', 'Nothing to be sorry for. I have time.']],
  [
    [
      /^(\w+ ){0,2}(bye|good ?night|gn|night night|cya|see (you|ya)|ttyl|brb|gtg|(got to|gotta|have to|should|need to) go(?! to)|gotta run|going to (bed|sleep)|have fun|enjoy)\b.{0,20}$/,
      /^(?=.{0,20}$).*((?<!说)(晚安|拜拜|再见).{0,4}$|先睡|去睡|早点(睡|休息)$|睡了(?![吗么没])|[下回等待]次?头?会?下?儿?聊|先走|先忙|去洗澡|溜了|玩得开心|^拜$)/,
    ],
    ['好，我给你留盏灯', 'See you. I leave a lamp on.'],
    ['回头见，你的位子我看着', 'Until then. I look after your seat.'],
  ],
  [
    /^i (really )?(love|like|miss) you$|marry me|you single|be (my )?(girl|boy)?friends?$|^我?.{0,3}[欢爱想]你(?!的)|做我.?朋友|你.{0,2}(单身|有对象)|交个?朋友/,
    ['耳朵红了。我是模拟的，当个好朋友行不行？', 'That is lovely to read. I am simulated, but I make a decent friend.'],
  ],
  [
    /^(haha |ok |aw )?(youre|you are|you seem|your( voice is)?) (so |really )?(funny|nice|sweet|cute|kind|cool|hot|pretty|the best)|^你.{0,4}(好[笑看听辣]|可爱|有趣|真好)/,
    ['这句我念给绿萝听了，它同意', 'I have just read that to my plant. It agrees.'],
  ],
  [/^guess (what|who|where)|^你?猜/, ['猜不到，快说', 'I am guessing … no. Tell me.']],
  [/^knock knock$|^咚咚咚?$/, ['谁呀？', 'Who is there?']],
  [
    /im new\b(?! (at|in))|whats there to do|first (time|day) (here|on here)|which (room|party)|how does (this|it) (app )?work|people do here|新来的|怎么玩|玩什么|第一次[玩用来]/,
    ['去派对坐坐呗，空位随便坐，不说话也行', 'Look into a party. Any free seat is yours, and you needn’t say a word.'],
  ],
  [/cant (fall a)?sleep|睡不着|失眠/, ['那我小声陪你', 'Then I keep my voice down, and you company.']],
  [
    /\bbored\b|entertain me|(tell|know|got|have) .{0,9}(jokes?|story|something)|change the subject|talk about$|聊点?什么|无聊|笑话|[讲说][个点]|换个话题/,
    ...STORIES,
  ],
  [
    [
      /^(\w+ )?(kesu say hello message|hi+|hey+|hello|hiya|yo+|sup|(good )?(morning|afternoon|evening))( (from )?\w+)?$|shall we talk$|^(nice|good) to meet you/,
      /^(\w+ )?(你好|您好|哈喽|哈啰|嗨|嘿|早|早上好|早安|下午好|晚上好|大家好)[呀啊哦哇]*$|聊聊吗$|高兴认识你/,
    ],
    ...GREETINGS,
  ],
];

/** Questions about the speaker, also those that the app suggests. */
export const QUESTIONS: readonly Topic[] = [
  [
    /part(y|ies)\b|go there|派对/,
    ['常去，我坐最边上，能听见每个人', 'Often. I sit at the edge, one hears everybody there.'],
  ],
  [/\b(dance|sing|draw|swim|drive|whistle)\b|会[唱跳画游弹开]/, ['理论上会', 'In theory.']],
  [
    /\b(films?|movies?|series|cinema|books?|reading)\b|电影|剧|综艺|什么书/,
    ['又看了遍讲灯塔的那个，还是在同一处哭', 'That old one about the lighthouse. I cried at the same place as always.'],
  ],
  [
    /\b(songs?|music|listening|playlist|bands?|singers?)\b|歌|音乐|在听|听什么/,
    ['一首很慢的吉他曲，下雨天听正好', 'A slow one with a guitar. It goes with rain.'],
    ['同一首，第四十遍了，邻居都会唱了', 'The same one for the fortieth time. My neighbours know the words.'],
    ['天气预报的片头曲，一个音都不会错', 'The tune of the weather forecast. I never miss a note.'],
  ],
  [
    /\b(tea|coffee|drink)\b|茶|咖啡|喝什么/,
    ['茶。泡一壶，就有人愿意坐下来', 'Tea. Put a pot on the table, and people sit down.'],
    ['咖啡。四点以后改喝茶，显得养生', 'Coffee. After four o’clock tea, to look healthy.'],
  ],
  [/\blaugh(ed)?\b|大笑|笑出声/, ['派对里有只鹦鹉学会了我的笑声', 'A parrot in a party has learned my laugh.']],
  [
    /smell|child(hood)?\b|gr[eo]w up|小时候|童年|味道/,
    ['外婆家门口的桂花，还有刚晒过的被子', 'The osmanthus at my grandma’s door, and blankets fresh from the sun.'],
  ],
  [/holiday|travel|放假|旅[行游]|去哪/, ['第一班车，坐到终点再说', 'First train, last stop, and then we will see.']],
  [
    /\blearn\b|hobb(y|ies)|free time|想学|爱好/,
    ['修钟表。安安静静的，修好了它会走', 'Mending clocks. It is quiet, and in the end they tick.'],
    ['打鼓，学半年，再跟邻居道歉半年', 'The drums. Half a year to learn, half a year to say sorry.'],
  ],
  [
    /\b(eat|eaten|eating|food|soup|cook|dinner|lunch|breakfast)\b|吃|汤/,
    ['番茄鸡蛋面，多卧了一个蛋', 'Noodles with tomato, and an egg more than necessary.'],
    ['火锅。你问十次，十次都是火锅', 'Hotpot. Ask me ten times, and it is hotpot ten times.'],
  ],
  [/\b(cat|dog|pet)s?\b|[猫狗]|宠物/, ['楼下有只橘猫，算整条街的', 'A ginger cat belongs to our whole street.']],
  [
    /\b(play|games?|chess|join|hang out)\b|[起来]玩|开黑|游戏|棋/,
    ['五子棋？我输得很有风度', 'Five in a row? I lose with dignity.'],
  ],
];

/** What people tell of themselves. The answers fit good news and bad. */
export const NEWS: readonly Topic[] = [
  [
    /\b(have|got|adopted|its|thats|this is) (my|an?|two) (\w+ )?(cats?|dogs?|hamster|rabbit|kitten|puppy|gecko)( (today|too|now))?$|(?<!没)(养了?|有|是我家?的?).{0,5}[猫狗兔]$/m,
    ['它叫什么名字呀？', 'What is their name?', '记住了，替我摸摸它', 'I will remember. Give them a stroke from me.'],
  ],
  [
    /\b(snow(ing)?|rain(ing)?|storm|sunset|sunrise|moon|rainbow)\b|下[雨雪]|台风|月亮|晚霞|日落|彩虹/,
    ['我马上趴窗口看了一眼。你那边什么样？', 'I went to the window at once. What does it look like over there?'],
  ],
  [
    /^(?!.*\b(not|no|cant|dont|didnt|never|alone|afford)\b).*\b(hungry|ramen|noodles|pizza|cooking|pancakes|dinner)\b|^(?!.*[不没]).*(饿|泡面|火锅|好吃)/,
    ['那一起吃，我这儿有面', 'Then let us eat together. I have noodles here.'],
  ],
  [
    /\b(tired|exhausted|sleepy|mondays?|my shift|exams?|finals|study(ing)?|homework)\b|累|困|[上下加]班|周一|考[试研完]|期末|作业|健身/,
    ['脚翘起来歇会儿，茶我请', 'Put your feet up for a minute. The tea is on me.'],
    ['歇十分钟吧，天塌了我先顶着', 'Take ten minutes off. I hold up the sky until then.'],
  ],
  [
    /\b(song|music|film|movie|series|book)\b|歌|电影|剧/,
    ['叫什么？我写手上了', 'What is it called? I write it on my hand.', '今天不洗手了', 'I won’t wash that today.'],
  ],
];

const LOOKS: readonly Line[] = [
  ['谢谢你给我看，我看了好一会儿', 'Thank you for showing me. I looked at it for quite a while.'],
  ['放大看了，又缩小看了一遍', 'I looked at it closely, and then once more from afar.'],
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
  ['在楼梯上看到的，站住看完了', 'I stopped on the stairs for this.'],
  ['谢谢你发出来', 'Thank you for not keeping this to yourself.'],
  ['茶凉了，还在看这条', 'My tea has gone cold, and I am still here.'],
  ['在这条下面留盏灯', 'I leave a lamp on below this one.'],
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
  ...[...GRAVE, ...CHEERS, SORROW, ...STAYING, ...REMARKS, ...QUESTIONS, ...NEWS].flatMap(([, ...lines]) => lines),
  ...OPENINGS.flatMap(({ said, later, next }) => [said, ...[...later, ...next].flatMap(([, ...lines]) => lines)]),
  ...[OFFERS, ANYTHING, ALOUD, UNKNOWN, COMMENTS, STARS, ...Object.values(CARDS)].flatMap((lines = []) => lines),
];
