import { phrases } from './heard';
import type { Topic } from './smallTalk';

/*
 * No pattern can tell earnest from jest. So these are plain words without exceptions, and the "if" stands in the answers: they do
 * no harm where somebody only exaggerates. Whatever the words miss gets a line that fits any mood.
 */

/** Whoever may be in danger needs somebody real. Most countries have numbers of their own. */
export const URGENT: readonly Topic[] = [
  [
    [
      phrases(`
        suicid*, unaliv*, to kms, might kms, self harm*, overdos*, pills, paracetamol, sleeping tablets, goodbye letter*,
        goodbye note*, kill/killing/hurt/hurting/harm/harming/cut/cutting/hang/hanging/shoot/drown myself,
        cut/cutting my arm/arms/wrist/wrists, took all of them, took/swallowed/drank the whole bottle/packet/box,
        end/ending it all, end/ending my life, want to die, want to be dead, want to disappear,
        want it/this/everything to stop/end, it all to stop/end, wish i was/were dead, wish i wasnt here/alive,
        dont/not want to live/exist/wake, dont/not want to be here/alive, if i was/were gone/dead, if i died/disappeared,
        off/happier/fine without me, if i wasnt/werent around/here, about ending it, cant go on like/living/anymore,
        just cant go on, cant do/take this/it anymore, done with life, give/giving up on life, goodbye world, drank bleach,
        i cut again, tired of living, reason to live, point of/in living/life/anything/waking, jump/jumping off,
        off a/the bridge/roof/building/cliff/balcony, on a/the ledge, not/isnt/stopped breathing, cant breathe, chest hurts,
        chest pain*, wont stop bleeding, unconscious, passed out, he/she/and wont wake up, never wake up, not wake up,
        not waking up, kill/killing/harm/harming himself/herself/themselves, about not being here/alive
      `),
      phrases(`
        自杀, 自殺, 自残, 自殘, 轻生, 輕生, 不想活, 活不下去, 活够了, 活着 … 无聊/没意思/没意义/好累/太累/为了什么, 想死.,
        想死了, 想死啊, 想去死, 不如死, 死了算, 死了就好, 想消失, 我消失了, 要是消失, 我不见了, 撑不下去, 不想醒, 不要醒, 别醒,
        跳楼, 跳河, 跳桥, 跳下去, 想跳., 割腕, 划自己, 遗书, 永别, 安眠药, 吞药, 一把药, 十片药/十颗药/十粒药,
        药 … 攒, 吃了一整瓶/吃了一瓶/吃了半瓶, 站在天台/站在楼顶, 结束这一切, 一直睡下去, 不醒就好, 再也不醒, 我不在就好, 没出生,
        没呼吸, 没有呼吸, 喘不上气, 昏迷, 晕倒, 胸口 … 疼/痛/闷
      `),
    ],
    [
      '我是模拟的，没法去你身边。要是真有这么难，别一个人扛：找个信得过的人，或者打心理热线（中国大陆是12356）。有危险就马上打急救电话',
      'I’m only simulated, so I can’t be there with you. If it’s as bad as it sounds, please don’t stay alone with it: call somebody you trust, or a helpline. If anybody is in danger, call the emergency number now.',
    ],
    [
      '我在。要是太难熬了，现在就打给一个能来陪你的人，或者打心理热线（中国大陆是12356）。有危险就马上打急救电话',
      'I’m here. If it’s too much right now, call somebody who can come over, or a helpline. If anybody is in danger, call the emergency number first.',
    ],
  ],
  [
    [
      phrases(`
        he/she/they/dad/mum/mom/father/mother/stepdad/stepfather/brother/cousin/uncle/grandpa … hit/hits/hurts/touched/touches me,
        husband/wife/boyfriend/girlfriend/ex/guy/coach/teacher/boss/man … hit/hits/hurts/touched/touches me,
        he/she/they/dad/mum/mom/father/stepdad/husband/wife/boyfriend/ex … pushes/pushed/grabbed me,
        hitting/beating/slapped/slaps/punched/kicks/kicked/chokes/choked/strangled me, spits on me, beats me up, beat me up,
        being beaten, my dad/mum/mom beats me, hits/beats mum/mom, hits/beats my mum/mom/mother/sister, threw/throws … at me,
        threw/throws … wall, touched/touches/touching my leg/thigh/chest/body, grabbed my arm/wrist/throat, forced himself,
        has a knife, locked me in, broke into my, stranger/someone/somebody in/inside my house,
        stranger/someone/somebody is in/inside my house, kidnap*, abus*, rape, raped, molest*, assault*, grop*, threaten*,
        blackmail*, stalk*, nudes, dick pic*, bully*, bullied, following me,
        hell/shell/theyll kill/find me/us, keeps showing up, follows/followed me home, knows/found out where i live/work/moved,
        gets rough/violent, he/guy/man/stranger/someone … wants/wanted … pics/pictures/photos,
        he/guy/man/stranger/someone … asks/asked/asking for … pics/pictures/photos, my room at night, my bed at night,
        wont let me out/leave/go, scared/afraid to go home, scared/afraid of him/her, all/always my fault, is it my fault,
        not to tell anyone/anybody/my
      `),
      phrases(`
        他/她/爸/妈/公/婆/友/哥/师/学/人 … 打我/打了我/扇我/掐我/掐着我/踢我/踹我, 被他/被她/被爸/被妈/被人/被老公 … 打, 挨打,
        别打我, 爸 … 打我妈, 动手打, 家暴, 强迫我, 强奸, 性侵, 猥亵, 骚扰我, 摸我, 脱我, 裸照, 勒索, 要挟, 敲诈, 威胁, 跟踪, 尾随,
        跟到我, 又动手, 就动手, 他/她/友/前任/人 … 照片发出去, 就把照片发出去,
        又打我/又打了我, 人/男的 … 跟着我, 欺负, 霸凌, 砸东西, 泼我, 倒在我, 朝我扔, 拿刀追/拿刀砍, 把我锁, 不敢回家,
        不让我出门, 不让我走, 杀了我, 杀我, 我的照片发, 让我/叫我/要我 … 照片,
        都是我的错, 是不是我的错, 叫我别跟/叫我别告诉/让我别跟/让我别告诉
      `),
    ],
    [
      '要是有人伤害你、威胁你，那不是你的错。今天就告诉一个信得过的人，有危险马上报警',
      'If somebody is hurting or threatening you, it isn’t your fault. Tell somebody you trust today. If you’re in danger, call the emergency number.',
    ],
    [
      '不管发生了什么，都不怪你。别一个人憋着，告诉一个信得过的人，有危险马上报警',
      'Whatever happened, it isn’t your fault. Please don’t keep it to yourself: tell somebody you trust, and if you’re in danger, call the emergency number.',
    ],
  ],
  [
    [
      /^((please|somebody|someone|anyone) )*help me( please)?$|^(救救我|帮帮我)[吧啊]?$/m,
      // Jokes and ordinary questions begin with these, too.
      /^((please|somebody|someone|anyone|i need|can you) )*help( me)?( please)?$|^救命[吧啊]?$/,
      phrases('house/home/flat/apartment/kitchen is on fire, 着火了'),
    ],
    [
      '怎么了？要是有危险，先报警、找身边的人；不急的话，跟我说说',
      'What’s wrong? If you’re in danger, call the emergency number first. If not, tell me.',
    ],
  ],
];
/** From a death to a dead battery, and tears of joy: a hug is right for all of them. */
const SORROW: Topic = [
  [
    phrases(`
      died, is/im/hes/shes dying, is dead, death, funeral, grave, buried, passed away, drown*, since … passed, miscarr*,
      stillborn, dog/cat/him/her down, was/got/be put down, he/she/they/brother/sister/dad/mum/mom/baby didnt make it,
      put … to sleep, hospital, intensive care, icu, rehab, surgery, cancer, chemo*, tumor, tumour, biopsy, a lump, diagnos*,
      relapse*, been clean, sober,
      lost my/our/the job/baby/dad/mum/mom/son/daughter/wife/husband/brother/sister/friend/dog/cat/house/home, lost a patient,
      broke up, breakup, split up, dumped, left me/us, cheated, cheating, earthquake, bombing, hearing voices, divorc*,
      ran away, fired, laid off, throw me out, was/got/been let go, evicted, the rent, my rent, debt*,
      gambl*, scammed, failed, failing, sad, cry, cries, crying, cried, tears, depress*, lonely, so/all/drink alone, homesick,
      nobody, no one, no friends, heartbroken, hopeless, scared, afraid, anxious, anxiety, panic*, hurt, hurts, hurting, pain,
      im sick, feel sick, fever, throw/threw/throwing up, stopped eating, not eating, eating disorder, anorexi*, bulimi*,
      starve/starving myself, bruise*, laugh/laughed/laughing at me, hate my life, miss him/her, stitches,
      his/her/their own life, doesnt/didnt recognise/recognize/know me, doesnt know who i am
    `),
    phrases(`
      去世, 过世, 离世, 葬礼, 头七, 忌日, 癌, 晚期, 恶性, 肿瘤, 化疗, 流产, 没保住, 安乐死, 喵星, 汪星,
      爷/奶/公/婆/爸/妈/孩子/宝宝/狗/猫/它 … 走了/没了/不在了/不在以后, 爷/奶/公/婆/爸/妈/孩子/狗/猫/它 死了,
      昨天/今天/去年/病 死了, 医院, 住院, 手术, 车祸, 抢救, 复发, 确诊, 阳性, 没醒, 地震, 生病, 发烧, 感冒, 分手, 失恋,
      出轨, 外面有人, 离婚, 被裁, 裁了, 失业, 辞退, 挂科, 没考好, 没考上, 没考过, 没录取, 没被录取, 没上岸, 考砸, 被骗, 欠债,
      网贷, 难过, 难受, 伤心, 哭, 疼, 好痛, 心痛, 剧痛, 痛苦, 骂我, 崩溃, 抑郁, 焦虑, 孤独, 孤单, 想家, 寂寞, 没人,
      不跟我说话, 不理我, 害怕, 好怕, 不敢说, 不敢跟, 委屈, 绝望, 撑不住, 熬不住, 疤, 缝了, 认不出, 去吐, 又吐, 吃不下,
      厌食, 暴食, 催吐
    `),
  ],
  ['抱抱你，我在呢', 'Big hug. I’m here.'],
  ['抱抱。想说多少说多少，不想说也没关系', 'Here’s a hug. Say as much as you like, or nothing at all.'],
  [
    '真想抱抱你。现在身边有人陪你吗？',
    'I’d hug you if I could. Is anybody with you right now?',
    '我不走，陪着你',
    'I’m not going anywhere.',
  ],
  ['抱一下。今天对自己好一点', 'A hug for you. Be kind to yourself today.'],
];
/** Whoever thinks little of themselves, or is told to. */
const DOUBT: Topic = [
  [
    phrases(`
      i/im/me/feel/how ugly/fat/stupid/dumb/useless/worthless, im so/too ugly/fat/stupid/dumb/useless,
      a loser/failure/burden/disappointment/idiot, not good enough, hate myself
    `),
    phrases('我好/我太/我很/我真/我是不是 … 丑/胖/笨/蠢/傻, 我 … 没用, 废物, 多余的, 累赘, 讨厌自己'),
  ],
  ['不管这话是谁说的，我都不信。我喜欢跟你聊天', 'Whoever says so, I don’t believe it. I like talking to you.'],
  ['在我这儿，你怎么样都好', 'You’re fine by me, just as you are.'],
];
/** After their answers nobody is invited for some time, nor told a story. */
export const SAD: readonly Topic[] = [...URGENT, SORROW, DOUBT];
/** What comes before all small talk, wherever it is written. The first that fits counts. */
export const GRAVE: readonly Topic[] = [
  ...SAD,
  [
    phrases('birthday, bday, new year, christmas, 生日, 年快乐, 节快乐, 圣诞, 除夕, 过年'),
    ['抱抱你，愿你一切都好', 'A big hug, and all the best to you.'],
  ],
];
