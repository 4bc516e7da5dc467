import type { Topic } from './smallTalk';

/*
 * No pattern can tell earnest from jest. So these are plain words without exceptions, and the "if" stands in the answers: they do
 * no harm where somebody only exaggerates. Whatever the words miss gets a line that fits any mood.
 */

/** Whoever may be in danger needs somebody real. */
export const URGENT: readonly Topic[] = [
  [
    [
      /suicid|unaliv|\bk[my]s\b|self ?harm|overdos|\b(pills|tablets)\b|chest hurts|(kill|hurt|harm|cut|hang|shoot)\w* \w+self|cutting again|cut my (arm|wrist)|goodbye letter|see a way out|(^|please )help( me)?$/,
      /want to (die|be dead|disappear)|(dont|not) want to (live|exist|be (here|alive))|if i(m| was| were| wasnt) (gone|dead|here|around)|if i died|(not|isnt|stopped) breathing/,
      /(better off|happier) without me|\bend(ing)? (it|my life)\b|cant (go on|(do|take) (this|it) anymore)|not wake up|\bs?he .{0,25}wont wake up/,
      /自[杀殺残]|轻生|不想活|活不下去|活够了|活着.{0,4}([累苦]|没意思|为了?[什啥])|想死([了的啊\s]|$)|想去死|不如死|死了[算会]|想消失|撑不下去/,
      /跳[楼河桥]|跳下去|割[腕手]|划了手|没有?呼吸|结束这一切|晕倒|叫不醒$|遗书|安眠药|药我?都[吃攒]|胸口.{0,2}[疼痛闷]|(不在|不醒|没出生)就好|救救我|帮帮我$/,
    ],
    [
      '我是模拟的，去不了你身边。要是真有这么难，别一个人扛：告诉信得过的人，或者打心理热线12356，有危险就打120',
      'I am only simulated, so I can’t come to you. If it is as bad as it sounds, please don’t face it alone: tell somebody you trust, or call a helpline. If you are in danger, call the emergency number.',
    ],
    [
      '我还在。要是太难了，现在就打给一个能来陪你的人，或者12356，有危险就打120',
      'I am still here. If it is too much, call somebody who can come over, or a helpline. If you are in danger, call the emergency number.',
    ],
  ],
  [
    [
      /\b(s?he|they|dad|m[ou]m|my \w+) (\w+ )?(hit|beats|hurt|kick|slap|punch|chok|push|grab|touch)\w* me\b/,
      /\b(abuse[sd]|raped?|molest\w+|threaten\w*|blackmail\w*|nudes|has my (pics|photos)|bull(y|ied)|(some\w+|man|guy)( is)? following me|(is it|its all) my fault|scared to go home)\b/,
      /[他她爸妈公友师].{0,5}[打扇掐]了?我|被.{0,4}[打摸]了|把我.{0,2}照片发|动手[打了]|家暴|强奸|性侵|猥亵|摸我|裸照|勒索|威胁|跟踪|人.{0,3}跟着我|欺负|不敢回家|是我的错/,
    ],
    [
      '要是有人伤害你、威胁你，那不是你的错。今天就告诉一个信得过的人，有危险就打110',
      'If somebody hurts or threatens you, it is not your fault. Tell somebody you trust, today. If you are in danger, call the emergency number.',
    ],
  ],
];
/** From a death to a dead battery, and tears of joy: a hug is right for all of them. */
export const SORROW: Topic = [
  [
    /\b(died|is dying|passed away|funeral|buried|hospital|cancer|tumou?r|surgery|miscarr\w+|(cat|dog|him|her) (\w+ ){0,3}(down|to sleep)|lost (my|our|the baby)|broke up|dumped|cheated|divorc\w+|fired|failed)\b/,
    /\b(sad|cry|crying|cried|depress\w+|lonely|nobody|heartbroken|hopeless|scared|hurts?|hurting|hate my(self)?|cant take)\b/,
    /去世|过世|葬礼|癌|肿瘤|流产|没保住|安乐死|[爷奶公婆爸妈狗猫它].{0,4}(走|没|死|不在)了|医院|手术|分手|失恋|出轨|离婚|被裁|挂科|没考上/,
    /难[过受]|伤心|哭|疼|骂我|崩溃|抑郁|孤[独单]|没人|害怕|好怕|委屈|绝望|[撑熬]不住|救命/,
  ],
  ['抱抱你，我在呢', 'A long hug from me. I am here.'],
  ['抱抱。想说多少说多少，不想说也行', 'Let me hug you. Tell me as much as you like, or nothing at all.'],
  ['抱抱你。也跟身边的人说说', 'A hug. Tell somebody close to you, too.'],
];
/** What comes before all small talk, wherever it is written. The first that fits counts. */
export const GRAVE: readonly Topic[] = [
  ...URGENT,
  SORROW,
  [
    /\b(ugly|fat|stupid|dumb|worthless|useless|failure|loser|idiot|burden|disappointment|disgusting|pathetic)\b|[丑胖笨蠢]|废物|没用|累赘|多余/,
    ['在我这儿，你怎样都好', 'I like you exactly as you are.'],
    ['你来了就好', 'I am glad you are here.'],
  ],
  [/birthday|new year|christmas|生日|[年节日旦诞末]快乐/, ['给你留了块蛋糕', 'I have saved you a piece of cake.']],
];
