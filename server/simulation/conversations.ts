import type { PartyLook } from '../community/parties';
import type { Words } from '../community/words';

/** A line: who says it, counted among those who are there, beginning with the host. */
type Said = readonly [by: number, zh: string, en: string];

/** What people write in the seeded parties. */
const SCRIPTS: Partial<Record<PartyLook, readonly Said[]>> = {
  radio: [
    [1, '刚下班，来歇歇耳朵', 'Just off work. My ears need a rest.'],
    [0, '来得正好，坐。这首很慢。', 'Perfect timing, sit down. This one is slow.'],
    [2, '这段和弦叫什么？好温柔', 'What is that chord called? It is so gentle.'],
    [0, '我叫它“凌晨两点”', 'I call it “two in the morning”'],
    [3, '哈哈哈，名副其实', 'Haha, that is exactly it.'],
    [1, '我这边下雨了，和吉他正好配', 'It has started to rain here. It goes with the guitar.'],
    [4, '开窗，让我们也听听雨', 'Open the window, let us hear it too!'],
    [2, '刚煮了汤圆，有人要吗 😋', 'I made rice dumplings. Anybody? 😋'],
    [3, '要！请快递到耳朵里', 'Me! Deliver them through the microphone.'],
    [0, '下一首送给还没睡的人', 'The next one is for everybody who is still awake.'],
    [1, '那就是我们全部了', 'So, all of us 😄'],
    [4, '明天六点起床。再听一首就睡', 'I get up at six. One more song, then bed.'],
    [2, '你昨天也是这么说的', 'You said that yesterday.'],
    [0, '有谁想跟着哼两句？空位都在等你们', 'Who hums along? The free seats are waiting.'],
    [3, '今晚的月亮特别低，快看', 'The moon is very low tonight. Go and look!'],
    [1, '看到了，像有人挂上去的', 'Saw it. As if somebody had hung it there.'],
    [4, '这里真好，谁都不着急', 'I like it here. Nobody is in a hurry.'],
    [2, '老规矩：每人说一件今天的好事', 'Old rule: everybody tells one good thing of today.'],
    [3, '我：地铁上有人给我让了座', 'Mine: somebody gave me their seat on the train.'],
    [0, '我：你们来了', 'Mine: you came.'],
  ],
  singing: [
    [1, '刚才那句高音！起鸡皮疙瘩了', 'That high note just now! Goosebumps!'],
    [0, '昨天还唱破了呢 😂', 'Yesterday it broke in the middle 😂'],
    [2, '再来一遍好不好？', 'Once more, please?'],
    [0, '那你帮我唱和声', 'Only if you sing the second voice.'],
    [1, '我来打拍子，我只会打拍子', 'I clap. Clapping is all I can do.'],
    [2, '啪啪啪啪啪！', 'Clap clap clap clap!'],
    [0, '下一位谁来？不用会唱，敢唱就行', 'Who is next? You needn’t be good, only brave.'],
    [1, '点歌：那首关于海的', 'I wish for the one about the sea ♫'],
    [0, '歌词我只记得“啦啦啦”', 'I only remember “la la la” of the words.'],
    [2, '那就是最好的一段', 'That is the best part anyway.'],
    [1, '我妈在隔壁也跟着哼了', 'My mum is humming along next door.'],
    [0, '请阿姨上麦！', 'Give her a seat up here!'],
    [2, '录下来当闹钟了', 'Recorded it. It is my alarm clock now.'],
    [1, '这里比卡拉OK便宜多了', 'So much better than paying for karaoke.'],
  ],
  studying: [
    [0, '25分钟开始，手机朝下放', 'Twenty-five minutes, phones face down'],
    [1, '我在背单词，第四页', 'Vocabulary, page four.'],
    [0, '你上次也是第四页', 'You were on page four last time.'],
    [1, '第四页很长的', 'It is a long page.'],
    [0, '休息五分钟，去倒杯水', 'Five minutes’ break. Get some water.'],
    [1, '窗外的猫也在看书', 'The cat at my window is reading too.'],
    [0, '下一轮开始，新来的随便坐', 'Next round. Newcomers, sit anywhere.'],
    [1, '写完了一整章！', 'I finished a whole chapter!'],
    [0, '给你一朵小红花 ❀', 'A flower for you ❀'],
    [1, '有音乐果然专心多了', 'The music really helps.'],
    [0, '嘘……', 'Shh …'],
    [1, '问一下，“坚持”用英语怎么说来着', 'Quick question: how do you spell “persistence”?'],
    [0, '就是你现在做的事', 'It is what you are doing right now.'],
    [1, '咖啡喝完了，人还醒着', 'The coffee is gone. I am still awake.'],
    [0, '还有十分钟，别看手机', 'Ten minutes left. Don’t look at your phone.'],
    [1, '那我怎么看到这句话的', 'Then how did I read this?'],
    [0, '……下不为例', '… This once.'],
    [1, '今天的计划全划掉了 ✓', 'Everything on my list is crossed out ✓'],
  ],
  jokes: [
    [0, '为什么自行车站不住？因为它太“累”了', 'Why did the bicycle fall over? It was two-tired.'],
    [1, '我居然笑了，气死我了', 'I hate that I laughed.'],
    [0, '我有一个关于纸的笑话，算了，太薄', 'I know a joke about paper, but it is tearable.'],
    [2, '求求你别说了 😂', 'Please stop 😂'],
    [0, '晚饭后的规矩：笑的人讲下一个', 'House rule: who laughs tells the next one.'],
    [1, '那我永远不笑', 'Then I will never laugh again.'],
    [0, '海为什么是咸的？因为鱼在流汗', 'Why is the sea salty? The fish never shower.'],
    [2, '我爸给你点了个赞', 'My dad sends you a thumbs-up.'],
    [1, '我来一个：两个番茄过马路……', 'My turn: two tomatoes cross the road …'],
    [0, '……一个变成了番茄酱。经典！', '… and one says: catch up! A classic.'],
    [2, '经典到我爷爷都讲过', 'So classic that my grandpa told it.'],
    [0, '那你爷爷很有品位', 'Your grandpa has taste.'],
    [1, '我邻居在敲墙，可能也笑了', 'My neighbour knocks on the wall. Laughing, I hope.'],
    [0, '空位那么多，带着你的冷笑话来', 'Free seats for everybody with a bad joke!'],
    [2, '今天的冠军还没产生', 'Today’s worst joke hasn’t been found yet.'],
    [1, '那我再想一个', 'Give me a minute.'],
  ],
  // In games nobody knows how the round will stand when a line is said.
  drawing: [
    [1, '先说好，我画什么都像土豆', 'Fair warning: everything I draw turns into a potato.'],
    [0, '没事，我最会猜土豆', 'No problem, I am good at guessing potatoes.'],
    [2, '昨天我画了只猫，大家都猜是面包', 'Yesterday I drew a cat. Everybody guessed bread.'],
    [0, '它只是胖', 'It was just round.'],
    [1, '用手指画比用笔难多了', 'A finger is so much harder to draw with than a pencil.'],
    [2, '所以我的都叫现代艺术', 'That is why I call all of mine modern art.'],
    [0, '猜不出来就乱猜，总有一个对', 'No idea? Guess anything. Something always fits.'],
    [1, '我妹妹五岁，猜得比我快', 'My sister is five and guesses faster than I do.'],
    [2, '下次带她来！', 'Bring her along next time!'],
    [0, '想画的坐上来，想猜的也坐上来', 'Who wants to draw or guess, take a seat.'],
  ],
  fiveInARow: [
    [1, '你怎么每次都走中间', 'Why do you always start in the middle?'],
    [0, '因为中间离哪儿都近', 'It is close to everywhere.'],
    [1, '这游戏是爷爷用豆子教我的', 'My grandpa taught me this game with beans.'],
    [0, '我是在数学课上学会的 🤫', 'I learned it in maths class 🤫'],
    [1, '陷阱我总是晚一步才看见', 'I always see the trap one move too late.'],
    [0, '所以才叫陷阱嘛', 'That is what makes it a trap.'],
    [1, '输的人请喝奶茶？', 'The loser pays for the tea?'],
    [0, '行，我已经渴了', 'Deal. I am thirsty already.'],
    [1, '一分钟怎么过得这么快', 'How can a minute be over so fast?'],
    [0, '下一局谁想来？说一声', 'Who wants to play next? Just say so.'],
  ],
};
SCRIPTS.quickDrawing = SCRIPTS.drawing;
SCRIPTS.firstGames = SCRIPTS.fiveInARow;

export interface Remark {
  /** Who says it, counted among those who are there; anybody if it is missing. */
  by?: number;
  text: string;
  /** Set for parts of a dialogue, which somebody without company doesn't say. */
  isForCompany?: boolean;
}
const answer = (text: string): Remark => ({ text, isForCompany: true });
type Remarks = readonly (string | Remark)[];
/**
 * What people write in any party, and after the lines above. The Chinese lines say the same as the English ones: users
 * who reconnect read the last lines again, in their own language.
 */
const ANYWHERE: Words<Remarks> & Partial<Record<string, Remarks>> = {
  en: [
    'Long day, but this room makes up for it.',
    'Anybody new here? Say hi!',
    'I could stay here all night.',
    'Anybody else having noodles right now?',
    answer('Haha, exactly!'),
    'My cat has just sat down on the keyboard.',
    'Ten more minutes, and then I really go to bed.',
    answer('Same here.'),
    'Has anybody seen the moon tonight?',
    'It is lovely here 😊',
    answer('Sorry, I was away for a moment. What did I miss?'),
    'Let us play a round of dice later.',
  ],
  zh: [
    '累了一天，还好有这里',
    '有新朋友吗？冒个泡吧',
    '我能在这儿待一整晚',
    '有人在吃夜宵吗',
    answer('哈哈哈真的'),
    '我的猫刚刚坐到键盘上了',
    '再聊十分钟，真的就去睡',
    answer('我也是'),
    '今晚有人看月亮吗',
    '这里真舒服 😊',
    answer('刚才走开了一下，错过什么了？'),
    '待会儿来掷骰子吧',
  ],
  spa: [
    '¡Qué buen ambiente!',
    '¿Alguien más toma café a estas horas?',
    answer('Jajaja, totalmente.'),
    'Diez minutos más y me voy a dormir.',
    'Fue un día largo, pero aquí se me pasa.',
    '¿Alguien nuevo por aquí? ¡Saluden!',
    answer('Yo también.'),
    'Mi gato se acaba de sentar en el teclado.',
    '¿Han visto la luna esta noche?',
    'Me quedaría aquí toda la noche.',
    answer('Perdón, me fui un momento. ¿Qué me perdí?'),
    'Luego jugamos a los dados, ¿sí?',
    'Hoy hice sopa, sobró para todos 😋',
    'Aquí está lloviendo. ¿Y allá?',
    'Mi abuela dice hola.',
    '¿Alguien me recomienda una película?',
    'Qué bien se está aquí 😊',
  ],
};
const WELCOMES: Words<readonly string[]> & Partial<Record<string, readonly string[]>> = {
  en: ['Welcome, ${name}! 😊', 'Hi ${name}, make yourself at home!', 'Good to see you, ${name}!'],
  zh: ['欢迎 ${name}！😊', '${name} 来啦，别客气！', '${name} 晚上好！'],
  spa: ['¡Hola, ${name}! 😊'],
};
/** What somebody says who has got a gift in a party. */
const THANKS: typeof WELCOMES = {
  en: [
    'Thank you, ${name}! The whole room is glowing 💜',
    'Wow, ${name}, for me? Thank you! 🎁',
    'Thank you, ${name}! A round of applause, everybody 👏',
  ],
  zh: ['谢谢 ${name}！整个房间都亮了 💜', '哇，${name}，送我的？谢谢谢谢 🎁', '谢谢 ${name}！大家鼓个掌 👏'],
  spa: ['¡Muchas gracias, ${name}! 💜'],
};

/** The conversation in a party, which begins again after its end. */
export function conversationIn(language: string, look?: PartyLook): readonly Remark[] {
  const common = (ANYWHERE[language] ?? ANYWHERE.en).map((one) => (typeof one === 'string' ? { text: one } : one));
  const script = language === 'zh' || language === 'en' ? (SCRIPTS[look ?? 'talking'] ?? []) : [];
  const dialogue = script.map(([by, zh, en]) => ({ by, text: language === 'zh' ? zh : en, isForCompany: true }));
  return [...dialogue, ...common];
}
export const welcomesIn = (language: string): readonly string[] => WELCOMES[language] ?? WELCOMES.en;
export const thanksIn = (language: string): readonly string[] => THANKS[language] ?? THANKS.en;
