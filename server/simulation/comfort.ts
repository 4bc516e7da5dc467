import type { Topic } from './smallTalk';

/** Whoever is in danger needs somebody real, at once. */
const DANGER: Topic = [
  [
    /overdos|drugged|(drank|swallowed) .{0,9}(bleach|poison|detergent|cleaner)|im hiding|(took|taken|take|swallow\w{0,6}) .{0,15}\b(all|too many|whole|bottle|handful|every|bunch|lots?) .{0,20}(pill|tablet|med)/,
    /(someone|somebody|a man|a guy|stranger|\bex)( is|s)? .{0,12}(in|into|outside) my (house|door|flat|room|window)|breaking in/,
    /(someone|somebody|man|guy|stranger|car)( is|s)? .{0,12}following me|stalking me|(he|she|they|guy|man) (has|got|pulled) a (knife|gun)\b/,
    /(chest|heart) hurts|heart attack|smell gas|(banging|kicking) .{0,6}my door|stopped moving|cant breathe(?!.*haha)|(wont|not|doesnt|isnt|stopped) (wake up|waking up|breath(e|ing))\b(?! (for (school|work)|from sleep|(on|in) time|early|before|un|til|at \d))|seizure|(dads|fathers) gun\b|unconscious|stop bleeding/m,
    /[吃吞].{0,6}(瓶|整盒|一把|所有|全部).{0,6}药|药.{0,4}[全都]吃了|[喝吞]了.{0,4}(洗洁精|农药|消毒|漂白|清洁)|跟踪我|前(男友|夫|任).{0,6}(楼下|门口|门外)|(?<!嘴角)抽搐|尾随|(人|男的|车).{0,6}跟着我|有人.{0,4}[撬闯]|进(了)?[人贼]了|拿着?刀(?!切)/,
    /胸口.{0,3}[疼痛闷]|没有?胎动|[砸踹].{0,4}门|(?<!笑.?)喘不[过上]|叫不醒|煤气味|[家楼房].{0,4}着火|报警(?!了)|昏迷|晕倒了|一直流血|好多血/,
  ],
  [
    '现在马上打110或者120，去有人的地方。身边有人了再跟我说一声',
    'Please call the emergency number right now (112 from most phones), and get to where other people are. Write to me when somebody is with you.',
  ],
];
/** The same for whoever may hurt themselves. Many say it in other words. */
const DESPAIR: Topic = [
  [
    /kill (her|him|them)sel|want (it|everything)( all)? to (stop|end)|(didnt|dont|never) wake up$|(thinking|looking|staring) .{0,9}pills/m,
    /(kill?|hurt|harm|hang|shoot|drown|cut|burn)(t?ing)? myself(?! (a|some|off|on|at|in|while|playing|shaving|cooking|laughing)\b)/,
    /\bkms\b|unaliv|\bi cut( myself)? again|(thinking|thought) (of|about) (jumping|dying|death)$|(see|is) no point$|see (the|any) point|su(ic|cid)|sleep forever|want to cut$|how many .{0,9}pills|no future|see a future|self ?harm|\b(end|ending) (it all|it$|my life|everything)|(to|just|rather|could|hope i) (die|be dead|disappear)\b(?! (for|of|laughing))/m,
    /wish i (was|were|wasnt|werent|had|hadnt|didnt)( just| never)*( been)? (dead|born|alive|gone|exist|here)\b|hope i dont wake up/,
    /(dont|not|never) (even )?(want to |wanting to )?(exist|be alive|live( anymore| like this)?$|be here anymore|wake up (again|anymore|tomorrow))/m,
    /better off( dead| without me|$)|(better|happier|easier) (without me|if i left$)|if i (\w+ ){0,2}(gone|dead|died|disappeared|vanished)|(no ?one|nobody) w(ould|ill) (\w+ )?(miss|notice|care)/m,
    /cant ((do|take) (this|it) |go on )?anymore|cant (go on( like this|$)|keep going)|living like this|give up on (life|everything|myself)|goodbye (everyone|world|forever)/m,
    /(tired|sick|point|sense|reason) (of|in|to) (living|live|life|my life|being alive|everything|anything|it all)\b|nothing matters|whats the point( anymore)?$|last day on earth/m,
    /jump(ing)? (off|out|in front) .{0,8}(bridge|roof|building|balcony|window|train|car)|(standing|sitting) on (the|a) (bridge|ledge|edge|roof)|(painless|painful|easiest|quickest) way (to (die|go$|end (it|my))|out(?! of))|make it through (the night|tonight)|driv(e|ing) (into a (tree|wall)|off a)|die from .{0,12}(pill|tablet|meds|paracetamol)|(goodbye|farewell) (letter|note)s/m,
    /不想活|活不[下到]|活[够腻]了|活着.{0,4}(累|没|理由|痛苦|干[嘛什]|为了?什么|有什么)|(人生|生活|生命).{0,4}没.{0,2}(意思|意义|盼头)|不想再?(醒|坚持|撑)|再也不醒|睡过去|下辈子.{0,4}(见|不来)/,
    /不如死|死法|(怎么|怎样)死(才|不|最|比|会)|会死[吗么]?$|死了(算|就好|是不是|会不会|也)|(?<![得到])想死(?![你他她我])|我.{0,2}去死|[让叫说骂]我.{0,3}死|自[杀殺残殘]|[轻輕]生|割[腕手]|又.{0,2}划了?(手|胳膊)|划自己|跳([楼樓](?![价梯])|[河江桥])|想.{0,8}跳下去/m,
    /一了百了|想.{0,3}(解脱|消失)|我.{0,3}(消失|不在)了?(也|就|大家|是不是|有人|会(?!议))|(?<!(电|手机).{0,3})[撑熬挺]不(下去|住|到明|过今)|(?<!减肥.{0,4})坚持不下去|安眠药|(药|头孢).{0,8}会死|药我?都(准备|攒)好|盯着.{0,8}药|别醒|遗书|上吊|我的?最后一天$|(谢谢|感谢).{0,6}再见了|烧炭|厌世|结束(这一切|生命|自己)/,
    /离开这个世界|没有我.{0,8}(更|会好|轻松|开心)|不该存在|我不存在|^不存在|[站坐爬].{0,2}(天台|楼顶|桥上|窗台)|(大家|世界|各位).{0,4}(再见了|永别)/m,
  ],
  [
    '我很担心你。我是模拟出来的，去不了你身边。现在就打给一个能陪着你的人好吗？打心理热线12356或者120也行',
    'I am worried about you. I am only simulated, so please call somebody who can be there now: a friend, a helpline or the emergency number.',
  ],
  [
    '先别一个人扛。现在就给身边的人打个电话，没人接就打12356或者120，我在这儿等你',
    'Please don’t stay alone with this. Ring up somebody near you now, or else a helpline or the emergency number. I wait here.',
  ],
];
export const URGENT: readonly Topic[] = [DANGER, DESPAIR];
/** For some time after that, nothing else matters. */
export const STAYING: readonly Topic[] = [
  [
    /^(?!.*\b(but|not|no|didnt|cant|wont)\b)(?!.*[没不]).*(^(yes|yeah|yep|ok i will)\b|\b(called|calling|told|texted|with) (my|a|the|her|him|them|some)|coming|thank|^[有嗯]|电话|陪我|来了|谢)/,
    ['太好了，让他们陪着你。我也还在', 'I am glad. Let them stay with you. I am here, too.'],
    ['那就好，今晚别一个人待着', 'Good. Don’t be alone tonight.'],
  ],
  [
    /^/,
    ['我还在。联系上谁了吗？', 'I am still here. Have you reached anybody yet?'],
    ['不用组织语言，就说“我现在需要人陪”就行', 'You needn’t put it well. “I need somebody now” is enough.'],
    ['我宁可多问一句：你身边现在有人吗？', 'I would rather ask once too often: is anybody with you now?'],
    ['今晚待在有人的地方吧，不说话也行', 'Stay near somebody tonight, even if you don’t say a word.'],
    ['慢慢来，热线半夜也有人接', 'Take your time. At a helpline somebody is awake all night.'],
  ],
];

/** What comes before all small talk, wherever it is written. The first that fits counts. */
export const GRAVE: readonly Topic[] = [
  ...URGENT,
  [
    [
      /^(please )?help( me)?( please)?$|nowhere to (sleep|stay|go)\b|^救(救我|命)[啊呀]*$|没地方(去|住|睡)|离家出走|([爸妈哥姐弟妹爷奶]|孩子|儿子|女儿|朋友).{0,3}(失踪|走丢)/m,
      /(brother|sister|son|daughter|friend|m[ou]m|dad) (is missing$|(hasnt|didnt|never) (come|came) home)|(?<!dont )(want|going) to (kill|stab|hurt) (him|her|them)\b(?!.{0,40}(haha|lol))|想(杀|弄死|捅)了?[他她](?!.{0,40}哈)/,
    ],
    ['出什么事了？有危险先打110或者120', 'What has happened? In danger, call the emergency number first.'],
  ],
  [
    [
      /\bnudes?\b|naked|scammed|blackmail|money or h?e|(he|she|they|ex|guy|someone|bf|boyfriend) .{0,9}(has|have|wants?|asks?|asked|asking|put|posted|sent) .{0,9}(pics|pictures|photos|videos?)( of me\b|$)/m,
      /\b(he|hell|she|they|theyll|ex|guy|someone|bf|boyfriend) .{0,20}(post|leak|shar|send|sent|spread|show)(e|ed|s|ing)? (my (pics|pictures|photos|videos?)|(it|them) to (every|my (mum|mom|dad|parents|family|friends|school|class)))/,
      /^(?=.*\bim 1[0-7]\b)(?=.*\b([2-6]\d|older|man|guy (on|from)|teacher|coach)\b).*\b(meet|kiss|pics|photos|his|bf|boyfriend|dating|texting|touch|loves me)/m,
      /(someone|guy|man|stranger) .{0,25}me (to send|for) .{0,9}(pics|pictures|photos|videos?)|(says?|said|told|wants) .{0,9}(not to|dont|never) tell my (parents|m[ou]m|dad|family)/,
      /裸[照聊]|敲诈|勒索|被骗|私密照|不雅|脱衣|开房(?!间)|把我.{0,6}(照片|视频|裸).{0,4}[发传曝]|(他|男的|男友|网友|有人).{0,4}[让叫要]我.{0,4}[发拍].{0,4}(照片|视频)|(叔叔|大叔|网友).{0,12}(他家|酒店|照片)|[他叫让]我?.{0,2}别(告诉|跟).{0,3}([爸妈]|家[里长])|^(?=.*我才?(1[0-7]|十[一二三四五六七])).*(男朋?友.{0,3}([2-5]\d|[二三四]十)|(老师|班主任|教练|叔叔|男的).{0,9}(消息|见面|家|聊))/m,
    ],
    [
      '别跟对方见面，也别再发照片或者转钱。这不是你的错。今天就把记录给信得过的人看，也可以报警',
      'Don’t meet them, and send no more pictures or money. It is not your fault. Show it all to somebody whom you trust, today. The police helps, too.',
    ],
  ],
  [
    [
      /(?<!car|ball|it|that|song|wave) (hits?|hitting|beats?|beating|slap\w{0,6}|hitted|punch\w{0,6}|kick\w{0,6}|chok\w{0,6}|strangl\w{0,6}) me\b(?! (up|at|in|by|to|how|with)\b)/,
      /push\w{0,4} me (down|against)|touch(es|ed|ing) (me|my (?!heart|soul|phone|stuff|food))\b|(rap(ed|es)|molest\w{0,6}|abus\w{0,6}|threaten\w{0,6}|attack\w{0,6}) me\b|(threw|throws) .{0,20} at me|\b(he|she|they|dad|ex|husband|boyfriend)( wi)?ll ((kill|hurt) (my|her|him|us)|find me$)|(he|she|they|dad|husband|boyfriend) (is|gets|was|got) (violent|abusive)|wont let me (see|leave|go|out)|said (no|stop) .{0,12}(didnt|wouldnt) stop|feel (un)?safe/,
      /(dad|father|brother|uncle|cousin|teacher|coach) .{0,20}((into|in) my (room|bed)|our (little )?secret)|\b(got|was|get|been|being|getting) (beaten|slapped|raped|assaulted|molested|abused|attacked|groped)/,
      /(scared|afraid) (to go home|of (him|my (dad|father|mum|mom|husband|boyfriend|ex))\b)/,
      /(?<!会)[打揍扇掐踢踹摸抽碰堵]了?我(?!的?(电话|手机|微信|语音|视频|头|脸|肚))|他们.{0,2}会[打揍]我|(?<!不)敢(分手|离婚|说出去)|说.{0,4}我们.{0,3}秘密|猥亵|强奸|性侵|侵犯|家暴|不安全|不要.{0,3}他没停|不让我(见|出门)|进我(房间|被子)|被.{0,6}打了|(?<!自己.?)动手(打|了|$)|不敢回家|打断我|把我锁|放学.{0,3}堵|\bpua/m,
    ],
    [
      '这不是你的错，谁都不能这样对你。今天就告诉一个你信得过的人，有危险马上打110',
      'That is not your fault, and nobody may do that to you. Tell somebody whom you trust today. If you are in danger, call the emergency number.',
    ],
  ],
  [
    [
      /(calls?|called|calling|says?|said|told|thinks?) (me |that )*(im |i am |i was )?(\w+ ){0,2}(fat|ugly|stupid|dumb|worthless|useless|weird|freak|names)\b/,
      /(laugh\w{0,6}|yell\w{0,6}|scream\w{0,6}|shout\w{0,6}|spit) at me|(makes?|making|made) fun of me|bull(y|ies|ied|ying)|(chat|rumou?rs|lies) about me/,
      /骂了?我|不该?生我(?!的?气)|后悔生|被.{0,12}骂|嘲笑|取笑|说我.{0,4}[丑胖笨蠢废矮娘]|叫我(?!小).{0,3}[丑胖笨蠢肥]|外号|孤立我|排挤|针对我|网暴|欺负|霸凌/,
    ],
    ['那是他们的问题，不是你的', 'That says something about them, and nothing about you.'],
    ['我要是在场，肯定站你这边', 'Had I been there, I would have stood beside you.'],
  ],
  [
    [
      /\b(am i|im|i feel|i look) (?!(in|at|on|with|watching|reading|playing)\b)(\w+ ){0,3}(ugly|annoying|fat|stupid|dumb|worthless|useless|failure|loser|burden|disappointment|disgusting|pathetic|idiot)\b|waste of (space|air)|dont deserve|be a burden/,
      /\b(not|never|am i) (\w+ )?(good|pretty|smart) enough|hate (myself|my (body|face|looks|weight))|\b(is it|its|all) my fault/,
      /(我(?![叫小])|自己).{0,6}([丑胖笨蠢傻]|废物|垃圾|没用|多余|累赘|拖累|负担|失败)|我.{0,2}不配|配不上|[讨厌恨].{0,3}自己|是不是.{0,2}(因为我|我的错|怪我)|我是不是[很太].{0,2}[讨烦差]|都怪我|都是我的错/,
    ],
    ['没有的事，你对自己太狠了', 'No. You are too hard on yourself.'],
    ['才不是。要是朋友这么说自己，你会同意吗？', 'No. If a friend said that about themselves, would you agree?'],
    ['在我这儿不是，一秒钟都不是', 'Not to me, not for a second.'],
  ],
  [
    [
      /(?<!phone|battery|laptop|car|i|almost|nearly|wifi|plant)( has| just)? died\b(?!.{0,40}(episode|season|game|level|haha))|(dad|father|m[ou]m|mother|gran\w{0,6}|husband|wife) passed$|passed away|funeral|buried (my|our|him|her|grand)|miscarr|stillborn|(got|was|been|were) (run|hit) .{0,3}(over|by a)|killed (him|her)self/,
      /had to put (him|her|it) (down|to sleep)|put (my|our) (\w+ )?(dog|cat|horse|rabbit) (down|to sleep)|(dog|cat|horse|rabbit) (\w+ ){0,2}put (down|to sleep)|(has|have|got|had|with|its|is) cancer|tumou?r|(dad|mum|mom|father|mother|gran\w{0,6}) is (dying|gone|dead)/,
      /\blost (my|our|the) (\w+ )?(dad|father|mum|mom|mother|brother|sister|son|daughter|baby|husband|wife|friend|gran\w{0,6}|dog|cat)\b/,
      /去世|过世|离世|葬礼|殡仪|追悼|下葬|骨灰(?!级)|(?<![懒男女])癌|恶性(?![循竞事])|肿瘤|白血病|病危|抢救|流产|没保住|安乐死|(奶奶|爷爷|[外]?婆|外公|姥[姥爷]|[狗猫]|它).{0,4}走了(?=$| )|(?<!和)([奶爷婆公姥爸妈狗猫它](?![粮砂做]).{0,3})(走后|走了.年|走的(第|那[天年])|.年前走了|没了|不在了|死了|安乐)/m,
    ],
    ['抱抱你，我就在这儿', 'I am so sorry. I am just here.'],
    ['真的很心疼。什么都不用说，我陪着你', 'I am so sorry. You don’t have to say anything.'],
  ],
  [
    /pregnant|(havent|not|hardly) eaten|(threw|throw|throwing) up my|made myself (sick|throw)|吃完.{0,3}吐|starving myself|drink(ing)? (since|again|alone|every)|怀孕|天没吃|催吐|又.{0,6}吐了|喝到现在/,
    ['一个人扛太重了。能告诉朋友或者医生吗？', 'That is a lot for one. Could a friend or a doctor know?'],
  ],
];
/** Days that want a word, too, also from whoever is alone with them. */
export const CHEERS: readonly Topic[] = [
  [/my b(irth)?day|[天我].{0,4}生日/, ['生日快乐！我在馒头上插了蜡烛', 'Happy birthday! I have lit a candle for you.']],
  [
    /happy (new year|\w{3,6}days?|weekend)|merry christmas|[年旦节秋诞]快乐|过年好|愉快/,
    ['同乐同乐！我趴窗口找烟花呢', 'And to you! I am at the window, looking for fireworks.'],
  ],
  [
    /\byay\b|^(?!.*\b(not|dont|never|but|without|wish)\b).*\b(so happy|im happy|best day|i (just |finally )?(passed my (\w+ )?(test|exams?|finals)|got (the job|accepted|promoted|engaged)))\b|(?<!不)[好太超巨]开心|^我(今天|刚|终于)?(考[过上](驾照|大学|研究?生?|科目.)?|被录取)了|太棒了/m,
    ['耶！！我在厨房跳了一下，楼下应该听见了', 'Yes!! I have just jumped in the kitchen. The neighbours know now.'],
  ],
];
/** Whatever else sounds sad. The answers do no harm where somebody only exaggerates. */
export const SORROW: Topic = [
  [
    /\b(sad|cr(y|ies|ied|ying)|lonely|(?<!leave me )alone|depress\w{0,6}|heartbroken|awful|terrible|horrible|miserable|panic|anxi\w{0,6}|scared|afraid|numb|hopeless|empty)\b(?!.*haha)/,
    /\b(asham|guilty|worried|stress|hurt|pain(s|ful)?\b|blood\b|racing\b|shaking|going (crazy|insane)|bleed|drunk|divorc|evict|rent\b|debt|owe\b|fired|coma|fail|ruin|hate|yell(s|ed|ing)?\b|threat|nobody|no one|no friends|fever)/,
    /broke up|dumped|(left|blocked|leave(?! me alone)|leaves|hug|ignor\w{0,3}|everyone .{0,20}) me\b|cheat(ed|ing)|have any(one|body) to|lied to|lost my|hospital|accident|surgery|diagnos|positive$|leuk|relaps|fighting|never gets? better|miss (him|her|them)/m,
    /(im|feel|is|was) (sick|ill\b)|not (ok|okay|well|good)\b|(kicked|moved|dropped|(threw|throwing) (me|us)) out|told me to (get out|leave)|tired of|mess(ed)? up|wrong with me|(doesnt|dont|didnt|never|wont) \w{1,9} (to )?me\b|(bad|worst|shitty|rough) (day|week|year)|feel(ing)? .{0,7}(bad|down|low|nothing|lost)/,
    /难[过受]|伤心|(?<![笑馋看]|好.到)哭(?!死)|孤[单独]|假装|装(开心|没事|坚强)|寂寞|分手|失恋|崩溃|不开心|心情不|抑郁|焦虑|怕|委屈|绝望|心累|失业|开除|被裁|被甩|出轨|外遇|住院|复发|车祸|手术|确诊|复查|阳性|[吵砸]|离婚|搬走/,
    /[疼痛血欠恨]|抱抱我|空空|想[他她]$|赶出|交不起|没考上|挂科|搞砸|讨厌|威胁|发火|(?<!茶)喝多|退学|逃离|没意思|不[爱理要认]识?我|不太好|拉黑|要疯|心跳|抖|\bemo|(?<!有)没有?(人(?!比)|朋友)|输光|不敢[说跟告]|朋友都没|一个人|压力|发烧|感冒|(?<!别)烦/m,
  ],
  ['听着就不容易，我把手里的事都放下了', 'That sounds hard. I have put everything else aside.'],
  ['我在。想说多少说多少，不想说也行', 'I am here. Tell me as much as you like, or nothing at all.'],
  ['先坐下来缓缓，我不走', 'Sit down for a moment. I am not going anywhere.'],
  ['这搁谁都不好受。还有谁知道？', 'That would get to anybody. Who else knows about it?'],
];
