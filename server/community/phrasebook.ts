/** What the people who live here have said, in both of their languages. */
const PHRASES: readonly (readonly [zh: string, en: string])[] = [
  ['今天的晚霞，分你一半。', 'Half of tonight’s sunset is yours.'],
  [
    '找到一家面馆，六个座位，没有菜单。今年最好吃的一顿午饭。',
    'Found a noodle place with six seats and no menu. Best lunch of the year.',
  ],
  ['猫把我的琴谱当床了，今晚练不了琴。', 'The cat sleeps on my sheet music. No practice tonight.'],
  ['三月开始学这首歌。第84天：副歌稳住了。', 'Learning this song since March. Day 84: the chorus holds.'],
  ['周末一个人爬山，山顶的风把烦恼都吹走了。', 'Hiked alone this weekend. The wind at the top took all my worries.'],
  ['还有人醒着吗？说一件今天发生的好事吧。', 'Anyone awake? Tell me one good thing that happened today.'],
  ['自己做的提拉米苏，卖相一般，味道满分！', 'Homemade tiramisu: plain looks, full marks for taste!'],
  ['初雪总是在没人看的时候来。', 'The first snow always arrives when nobody looks.'],
  ['给阳台的薄荷起名叫“阿绿”，它长高了。', 'I named the mint on my balcony “Greenie”. It has grown.'],
  ['早班火车，靠窗的座位，旧歌单。', 'Morning train, window seat, old playlist.'],
  ['下雨天适合睡觉，也适合想念。', 'Rainy days are made for sleeping, and for missing someone.'],
  ['我的猫学会了开冰箱。救命。', 'My cat has learned to open the fridge. Send help.'],
  ['练了一个月的和弦转换，终于不卡了。', 'After a month of practice my chord changes no longer stumble.'],
  ['来自海边的明信片：闻起来是盐和炸鱼的味道。', 'Postcard from the coast: it smells of salt and fried fish.'],
  ['楼下新开的面包店，凌晨四点就有香味。', 'The new bakery downstairs smells wonderful from four in the morning.'],
  ['三朵云排成一排，都像鸭子。', 'Three clouds in a row, all shaped like ducks.'],
  ['猫咪今日行程：晒太阳、吃、再晒太阳。', 'The cat’s plans for today: sun, food, more sun.'],
  ['找一位贝斯手，最好还有一辆面包车。', 'Looking for a bass player who also owns a van.'],
  ['古镇的石板路，比照片里还安静。', 'The old town’s stone lanes are even quieter than in the pictures.'],
  ['累得不想做饭的时候，你们吃什么？', 'What do you cook when you are too tired to cook?'],
  ['彩虹只出现了三分钟，我刚好抬头。', 'The rainbow lasted three minutes, and I happened to look up.'],
  ['领养了一只脾气很差的老虎斑猫。沙发已经归他了。', 'Adopted a grumpy old tabby. He already owns the sofa.'],
  ['写了一首没有副歌的歌，想听吗？', 'I wrote a song without a chorus. Want to hear it?'],
  ['错过了末班车，却看到了全城最美的风景。', 'Missed the last bus, found the best view of the city.'],
  ['外婆的红烧肉，学了十年还差一点点。', 'Grandma’s braised pork: ten years of learning, still not quite there.'],
  ['七点起雾，八点出太阳，中间喝咖啡。', 'Fog at seven, sun at eight, coffee in between.'],
  ['今天听了一百遍同一首歌，不腻。', 'Heard the same song a hundred times today. Not tired of it.'],
  ['兽医说他不是胖，是“自信”。', 'Vet says he is not fat, he is "confident".'],
  ['第一次上台，手抖，但是唱完了。', 'First time on stage. My hands shook, but I sang it to the end.'],
  ['睡在帐篷里。星星没睡。', 'Slept in a tent. The stars did not.'],
  ['深夜的便利店，像一座小小的灯塔。', 'A corner shop at midnight is a little lighthouse.'],
  ['今晚的饺子：31个。不后悔。', 'Dumpling count tonight: 31. No regrets.'],
  ['火烧云！快看窗外！', 'The clouds are on fire! Look out of the window!'],
  ['还有人会跟鸽子说话吗，还是只有我？', 'Does anybody else talk to pigeons, or is it just me?'],
  ['猫毛过敏，但还是养了第二只。', 'Allergic to cats, and now I have a second one.'],
  ['录下了铁皮屋顶上的雨声。整首歌就是它。', 'Recorded rain on a tin roof. It is the whole track.'],
  ['两天一夜，一个背包，一个没有计划的海边。', 'Two days, one night, one backpack and a beach without a plan.'],
  ['给妈妈打个电话。就这样。', 'Call your mum. That is the post.'],
  [
    '初雪那天，楼道里贴着一张“记得加衣服”。',
    'The day of the first snow, a note in the stairwell said: “Dress warmly”.',
  ],
  ['夜班的人，早上好。', 'Good morning from the night shift.'],
  ['回家路上哼的。它已经有名字了吗？', 'Hummed this on the way home. Does it have a name already?'],
  ['傍晚六点，风刚刚好。', 'Six in the evening, and the wind is just right.'],
  ['给你的晚上十秒钟的宁静。', 'Ten seconds of calm for your evening.'],
  ['睡不着的人，听一段。', 'For those who can’t sleep: listen to this.'],
  [
    '找到了钟楼后面的暗门。敲三下，再敲一下。',
    'Found the hidden door behind the bell tower. Knock three times, then once.',
  ],
  ['城堡今晚九点开门。带上一位朋友和一支火把。', 'The castle opens at nine tonight. Bring a friend and a torch.'],
  ['苍白男爵想听什么？', 'What does the Pale Baron want to hear?'],
  ['我试过“影子”、“回声”和“请”。', 'I have tried "a shadow", "an echo" and "please".'],
  ['一个背包，海边两天', 'Two days by the sea with one backpack'],
  [
    '我们星期六坐第一班火车出发。没有计划，没有预订，两个人一条毛巾。',
    'We left on Saturday with the first train. No plan, no booking, one towel between us.',
  ],
  ['下次还会带的东西', 'What we would pack again'],
  [
    '一盏灯，太多的桃子，还有那台只有喜欢你时才工作的旧相机。',
    'A lamp, too many peaches, and the old camera that only works when it likes you.',
  ],
  ['地图在这里。趁夏天还没走，快去吧。', 'The map is here. Go before the summer does.'],
  ['怎样在昏暗的厨房里养活罗勒？', 'How do you keep basil alive in a dark kitchen?'],
  [
    '我的每次都撑不过十天。我陪它说话，给它浇水，甚至放爵士乐给它听。',
    'Mine gives up after ten days, every time. I talk to it, I water it, I even played it some jazz.',
  ],
  ['记下来，下周末用 [ccut]', 'Taking notes for next weekend [ccut]'],
  ['毛巾我有。谁有桃子？', 'I have the towel. Who has the peaches?'],
  ['原来不止我一个人抬头看天。', 'So I am not the only one who looks up at the sky.'],
  ['太好看了！', 'So beautiful!'],
  ['我知道那个地方！', 'I know that place!'],
  ['分我一口 😋', 'Give me a bite 😋'],
  ['我也是。', 'Same here.'],
  ['明天也要开心呀', 'Be happy tomorrow, too'],
  ['再来一些。', 'More, please.'],
  ['今晚九点K歌房。来吗？', 'Karaoke room tonight at nine. You in?'],
  ['嗨，刚看到你的帖子，拍得真好！', 'Hi, I just saw your post. Great pictures!'],
  ['在吗？想问你火锅店的名字 🍲', 'Are you there? What was that hotpot place called? 🍲'],
  // Answers in a chat
  ['嗨！收到你的消息真开心 😊 今天过得怎么样？', 'Hi! Nice to hear from you 😊 How is your day?'],
  ['哈哈，再多说一点！', 'Haha, tell me more!'],
  ['我完全懂你的意思。', 'I know exactly what you mean.'],
  ['今晚打算做什么？', 'What are you up to tonight?'],
  ['你把我逗笑了 😄', 'That made me smile 😄'],
  ['好问题，你觉得呢？', 'Good question. What would you say?'],
  ['一会儿派对里见？', 'Shall we meet in a party later?'],
  // Columns of the game's circle
  ['东翼重新开放', 'The east wing is open again'],
  [
    '楼梯修好了，蝙蝠搬走了，又多了九个可以迷路的房间。',
    'The stairs hold, the bats have moved out, and there are nine new rooms to get lost in.',
  ],
  ['周二早上短暂停开', 'A short pause on Tuesday morning'],
  [
    '六点到七点大门关闭，我们给铰链上油。你带的东西都不会丢。',
    'The gates stay closed from six to seven while we oil the hinges. Nothing that you carry gets lost.',
  ],
  ['百谜之夜', 'Night of a hundred riddles'],
  [
    '一个谜语接一个谜语，直到只剩一盏灯亮着。请两人同行。',
    'One riddle after the other, until only one lantern is lit. Come in pairs.',
  ],
  ['寻灯大赛', 'The lantern hunt'],
  [
    '四十盏灯笼藏在城堡各处。先找到十盏的队伍赢得塔楼的钥匙。',
    'Forty lanterns, hidden all over the castle. The first team with ten of them wins the key to the tower.',
  ],
  ['无声对决', 'The silent duel'],
  [
    '整晚不说一个字。谢谢大家：从没这么热闹过。',
    'No word for a whole evening. Thank you all: it has never been so loud.',
  ],
  ['城堡里的第一个小时', 'Your first hour in the castle'],
  [
    '拿上门口的火把，跟莫西聊聊，千万别跟着音乐走。',
    'Take the torch by the gate, talk to Mossy, and never follow the music.',
  ],
  ['苍白男爵的全部七个答案', 'All seven answers for the Pale Baron'],
  ['他按月相提问。开口之前先数蜡烛。', 'He asks in the order of the moon. Count the candles before you speak.'],
  ['我们在这里怎样相处', 'How we treat each other here'],
  [
    '善待新人，把答案藏在空行后面，别打扰蝙蝠。',
    'Be kind to beginners, hide the answers behind a blank line, and leave the bats alone.',
  ],
  // Topics, circles and rooms
  ['随手拍', 'Snapshots'],
  ['今日歌曲', 'Song of the day'],
  ['深夜碎碎念', 'Late-night murmurs'],
  ['初雪', 'First snow'],
  ['今天吃什么', 'What shall we eat today'],
  ['值得绕路的美食', 'Food worth a detour'],
  ['看云的人', 'Cloud Watchers'],
  ['每座城市的天空', 'Skies of all cities'],
  ['猫咪研究所', 'Institute of Cats'],
  ['对猫的严肃研究', 'Serious research on cats'],
  ['卧室音乐人', 'Bedroom Musicians'],
  ['从没写完的歌', 'Songs that were never finished'],
  ['周末去哪儿', 'Where to this weekend'],
  ['两天，一个背包', 'Two days, one backpack'],
  ['谜语城堡', 'Castle of Riddles'],
  ['今晚谁拿到王冠？', 'Who has the crown tonight?'],
  ['酸面包之友', 'Sourdough Friends'],
  ['老面、面包和碎屑', 'Starters, loaves and crumbs'],
  ['早睡打卡', 'Early to Bed'],
  ['午夜前熄灯', 'Lights off before midnight'],
  ['一个和弦走天下', 'One Chord Wonders'],
  ['再弹一遍，慢一点', 'Play it again, slower'],
  ['长椅观鸟', 'Bench Birders'],
  ['小翅膀，长镜头', 'Small wings, long lenses'],
  ['夜行列车', 'Night Trains'],
  ['卧铺和它们的时刻表', 'Sleepers and their timetables'],
  ['桌游之夜', 'Board Game Night'],
  ['规则大声读', 'Rules are read aloud'],
  ['为我唱一首', 'Sing one for me'],
  ['快手画家', 'Quick on the draw'],
  ['五子棋擂台', 'Five in a row: beat the champion'],
  ['一起自习（安静）', 'Study with us (quiet)'],
  ['杭州', 'Hangzhou'],
  ['上海', 'Shanghai'],
  ['成都', 'Chengdu'],
  ['北京', 'Beijing'],
  ['厦门', 'Xiamen'],
  ['昆明', 'Kunming'],
  ['沈阳', 'Shenyang'],
  ['西安', "Xi'an"],
  ['重庆', 'Chongqing'],
  ['海口', 'Haikou'],
  ['福州', 'Fuzhou'],
  ['无锡', 'Wuxi'],
  ['哈尔滨', 'Harbin'],
];

const plain = (text: string): string => text.replaceAll('<br>', '\n').replace(/\s+/g, ' ').trim();
const LANGUAGES = ['zh', 'en'];
/** What stands for a sticker or a name on its way through a translation, with the room around it. */
const MARK = /(\s*(?:%#|@\^#)\d+\s*)/;

/** The text in another language, if anybody here can say it. */
export function translate(text: string, language: string): string | undefined {
  const wanted = plain(text);
  const known = PHRASES.find((phrase) => phrase.some((words) => plain(words) === wanted));
  if (known) return known[LANGUAGES.indexOf(language)];
  for (const [between, joint] of [[/<br>|\n/, '<br>'] as const, [MARK, ''] as const]) {
    const parts = text.split(between);
    if (parts.length < 2) continue;
    const translated = parts.map((part) => (part.replace(MARK, '').trim() ? translate(part, language) : undefined));
    // What nobody can say stands between the rest as it was.
    const isKnown = translated.some((part) => part !== undefined);
    return isKnown ? translated.map((part, at) => part ?? parts[at]).join(joint) : undefined;
  }
  return undefined;
}
