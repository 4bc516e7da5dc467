import type { Words } from './community/words';

export interface Agreement {
  title: string;
  paragraphs: readonly string[];
}

/** The paragraphs as HTML. */
export const textOf = ({ paragraphs }: Agreement): string => paragraphs.map((text) => `<p>${text}</p>`).join('');

const PARTY_RULES: Words<Agreement> = {
  en: {
    title: 'Party Use Agreement',
    paragraphs: [
      'Whoever starts a party looks after it: its name, its pictures, its music, and what is said in it.',
      'No insults, no sexual content, no gambling, no recordings of others without their consent.',
      'Moderators may close a party that breaks the rules, and keep its host from parties for a day.',
    ],
  },
  zh: {
    title: '派对使用协议',
    paragraphs: [
      '谁开派对，谁负责：派对的名称、图片、音乐，以及大家说的话。',
      '不辱骂，不涉黄，不赌博，未经同意不录音。',
      '管理员可以关闭违规的派对，并禁止房主参加派对一天。',
    ],
  },
};

/** The agreements that users accept; they promise only what this community does. */
export const AGREEMENTS = {
  protocol: {
    en: {
      title: 'User Agreement',
      paragraphs: [
        'This community is for talking, playing and making friends. Whoever uses it accepts these rules.',
        '1. Your account is yours alone. Keep your password and your codes to yourself, and give your real age: teenagers have a mode and hours of their own.',
        '2. Be kind. No insults, threats, hate or sexual content, no spam, no fraud, and nothing that breaks the law. Don’t pass on other people’s secrets, pictures or numbers.',
        '3. What you post stays yours. You allow the community to show it to the people you have chosen, until you delete it. What you have written to others stays with them, and so do cards of your posts that were passed on in chats.',
        '4. Coins, diamonds and gifts are for use in here. They can’t be given back once they have been spent. Spend only what you can spare.',
        '5. Report what troubles you. Moderators may hide or delete what breaks the rules, and may keep its author from writing, from parties, or out of the community.',
        '6. You can leave whenever you like: Settings, Security, Delete account.',
      ],
    },
    zh: {
      title: '用户协议',
      paragraphs: [
        '这个社区是用来聊天、玩游戏和交朋友的。使用它，就表示接受以下规则。',
        '1. 你的账号只属于你自己。请保管好密码和验证码，并填写真实年龄：青少年有专门的模式和使用时间。',
        '2. 请友善待人。不辱骂、不威胁、不散布仇恨或色情内容，不刷屏，不欺诈，不违法。不要泄露他人的秘密、照片或号码。',
        '3. 你发布的内容仍然属于你。在你删除之前，你允许社区把它展示给你选定的人。你写给别人的内容，以及别人在聊天中转发的动态卡片，会留在他们那里。',
        '4. 金币、钻石和礼物只能在这里使用，花掉之后不能退回。请量力而行。',
        '5. 遇到困扰请举报。管理员可以隐藏或删除违规内容，也可以禁止作者发言、参加派对或进入社区。',
        '6. 你随时可以离开：设置、账号安全、注销账号。',
      ],
    },
  },
  privacy: {
    en: {
      title: 'Privacy Policy',
      paragraphs: [
        'This says what the community knows about you, what for, and how you end it.',
        '1. What you tell us: your phone number or email address, your nickname, birthday and pictures, and what you post, write and say to others. Without it there would be no account and no conversation.',
        '2. What your phone tells us: its model, system and language, and a number that tells it from other phones. It keeps your account safe.',
        '3. What you allow: camera, microphone and pictures. Each is asked for when you first need it, and works only while you use it. You can take it back in the settings of your phone.',
        '4. Who sees it: other people see your profile and what you share with them. Phone numbers, addresses and names from identity papers are shown to nobody else. Nothing is sold.',
        '5. How long: until you delete it, or your account. What you have written to others stays with them: messages, comments, and cards of your posts that were passed on in chats. What payments and the law require is kept, too.',
        '6. Questions? Write to customer service, on the page “Me”.',
      ],
    },
    zh: {
      title: '隐私政策',
      paragraphs: [
        '这里说明社区了解你的哪些信息、用来做什么，以及你如何终止。',
        '1. 你告诉我们的：手机号或邮箱地址，昵称、生日和照片，以及你发布、书写和对他人说的内容。没有这些，就没有账号，也无法聊天。',
        '2. 手机告诉我们的：型号、系统和语言，以及一个用来区分手机的编号。它保护你的账号安全。',
        '3. 你允许的：相机、麦克风和照片。每一项都在第一次需要时询问，只在你使用时生效。你可以在手机设置里收回。',
        '4. 谁能看到：别人能看到你的资料和你分享给他们的内容。手机号、邮箱地址和证件姓名不会给其他人看。任何信息都不会出售。',
        '5. 保存多久：直到你删除它，或注销账号。你写给别人的内容会留在他们那里：消息、评论，以及聊天中转发的动态卡片。支付和法律要求保存的信息也会保留。',
        '6. 有疑问？请在“我的”页面联系客服。',
      ],
    },
  },
  recharge: {
    en: {
      title: 'Top-up',
      paragraphs: [
        'Coins and diamonds are for use in this community. They are not money, can’t be passed on, and can’t be paid out.',
        'What you buy is on your account as soon as the payment has gone through. If it isn’t, write to customer service and name the order.',
        'If you are under 18, you need your parents’ consent. Spend only what you can spare.',
      ],
    },
    zh: {
      title: '充值',
      paragraphs: [
        '金币和钻石只能在本社区使用。它们不是货币，不能转让，也不能提现。',
        '付款成功后，所购内容会立即到账。如果没有到账，请联系客服并提供订单号。',
        '未满 18 岁的用户需要父母同意。请量力而行。',
      ],
    },
  },
  voice_room: PARTY_RULES,
  voice_room_user_norm: PARTY_RULES,
  earnings_intro: {
    en: {
      title: 'Your earnings',
      paragraphs: [
        'Half of what others have paid for their gifts to you is yours. Gifts from free diamonds, coins or vouchers bring no earnings.',
        'From ¥100 you can withdraw it on Mondays, all at once and up to ¥100,000 a month. For that you have to be 18, and to have verified your identity and linked an account for the payment.',
        'If you have joined an agency, it pays you, in diamonds.',
      ],
    },
    zh: {
      title: '你的收益',
      paragraphs: [
        '别人送你礼物所花费用的一半，就是你的收益。用免费钻石、金币或礼物券送出的礼物不产生收益。',
        '满 100 元即可在周一提现，每次提取全部余额，每月最多 10 万元。提现需年满 18 岁，完成实名认证并绑定收款账号。',
        '加入机构的用户由机构以钻石结算。',
      ],
    },
  },
  exposure_intro: {
    en: {
      title: 'On top of the wall',
      paragraphs: [
        'Your Social Card stands above all others on the Social Wall for the time that you buy.',
        'If several cards are up there, the one with the most diamonds comes first. You can add time or diamonds while it lasts.',
      ],
    },
    zh: {
      title: '置顶展示',
      paragraphs: [
        '在你购买的时长内，你的扩列卡会排在扩列墙的最前面。',
        '同时有多张卡时，投入钻石多的排在前面。展示期间可以加时，也可以加价。',
      ],
    },
  },
  logout_intro: {
    en: {
      title: 'Deleting your account',
      paragraphs: [
        'Your profile, posts, friends, coins and gifts go with your account. Nobody can bring them back later.',
        'What you have written to others stays with them: messages, comments, and cards of your posts that were passed on in chats. What payments and the law require is kept, too.',
        'For seven days you can still change your mind: log in again, and everything is as it was.',
      ],
    },
    zh: {
      title: '注销账号',
      paragraphs: [
        '你的资料、动态、好友、金币和礼物会随账号一起删除，之后谁也无法恢复。',
        '你写给别人的内容会留在他们那里：消息、评论，以及聊天中转发的动态卡片。支付和法律要求保存的信息也会保留。',
        '七天之内你仍然可以反悔：重新登录，一切照旧。',
      ],
    },
  },
} as const satisfies Record<string, Words<Agreement>>;
