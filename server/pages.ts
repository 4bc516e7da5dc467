import type { IncomingMessage, ServerResponse } from 'node:http';
import { AGREEMENTS, type Agreement, textOf } from './agreements';
import type { Order } from './community/orders';
import type { Reader } from './community/reader';
import { inLanguageOf, type Words } from './community/words';
import type { World } from './community/world';
import { FONTS } from './fonts';
import { send, sendJson } from './http';
import { invitation } from './invitationPage';
import { levelPage } from './levelPages';
import { servicePage } from './servicePage';

/** The agreements as web pages; the app can also show them natively. */
const AGREEMENT_PAGES: Record<string, Words<Agreement>> = {
  '/agreement': AGREEMENTS.protocol,
  '/privacy': AGREEMENTS.privacy,
};
type PageWords = readonly [title: string, text: string];
const PAGES: Record<string, Words<PageWords>> = {
  '/levels/task/': {
    en: [
      'Task Center',
      'Tasks bring points. Points open the day’s boxes, and lift your level. Claim your rewards before midnight: the daily tasks start again then.',
    ],
    zh: [
      '任务中心',
      '完成任务可以获得积分。积分可以打开当天的宝箱，并提升等级。奖励请在当天 24 点前领取，之后每日任务重新开始。',
    ],
  },
  '/levels/giftstar/': {
    en: [
      'Zirvol Star',
      'The Popularity List shows who receives the most gifts, the Wealth List who gives most, the Game Star who wins most nights in the castle: now, yesterday, and the first of each day, month by month. The lists begin at 100 points.',
    ],
    zh: [
      '晴果之星',
      '人气榜看谁收礼最多，财富榜看谁送礼最多，游戏星看谁在城堡中赢得最多的夜晚：有实时榜、昨日榜，以及按月列出的每日榜首。满 100 点即可上榜。',
    ],
  },
  '/levels/partyrank/': {
    en: ['Party Rank', 'Gifts given in your party count for its host. The list starts anew every day and every week.'],
    zh: ['派对榜', '在你的派对里送出的礼物都计入房主。榜单每天、每周重新开始。'],
  },
  '/levels/treasurerank/': {
    en: [
      'Reward Rank',
      'Every gift that you give counts, except in anonymous chats. Friends can XOXO you once a day and once a week.',
    ],
    zh: ['壕气榜', '除匿名聊天外，你送出的每份礼物都算数。好友每天、每周各可以贴贴你一次。'],
  },
  '/levels/popularityrank/': {
    en: ['Popularity Rank', 'Every gift that you are given counts, except in anonymous chats.'],
    zh: ['人气榜', '除匿名聊天外，你收到的每份礼物都算数。'],
  },
  '/store': {
    en: ['App store', 'On a phone, this opens the app in the store. You can go back to the app.'],
    zh: ['应用商店', '在手机上，这里会打开应用商店中的本应用。你可以返回应用了。'],
  },
};
const NOTHING: Words<PageWords> = {
  en: ['Page', 'There is nothing to read here yet.'],
  zh: ['页面', '这里还没有内容。'],
};

const STYLE = `body{font:15px/1.6 ${FONTS};margin:0;padding:20px;color:#333}h1{font-size:20px;margin-top:0}
button{font:inherit;width:100%;padding:12px;border:0;border-radius:24px;color:#fff;background:#7a55e8}
section{display:grid;gap:4px;padding:18px 20px;border-radius:16px;color:#fff;background:linear-gradient(120deg,#926bff,#c78cff)}
section b{font-size:24px}section span{font-size:13px;opacity:.9}
progress{width:100%;height:8px;margin:8px 0 2px;-webkit-appearance:none;appearance:none;border:0;border-radius:4px;overflow:hidden;background:#ffffff55}
progress::-webkit-progress-bar{background:none}progress::-webkit-progress-value{background:#fff}progress::-moz-progress-bar{background:#fff}
table{width:100%;border-collapse:collapse}th{color:#999;font-weight:400}th,td{padding:10px 4px;text-align:left;border-bottom:1px solid #eee}
th+th,td+td{text-align:right}.own{color:#926bff;font-weight:600}`;

const heading = (title: string): string => `<h1>${title}</h1>`;
const page = (reader: Reader, title: string, content: string, top = heading(title)): string =>
  `<!doctype html><html lang="${inLanguageOf(reader, { en: 'en', zh: 'zh' })}"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title><style>${STYLE}</style>${top}${content}</html>`;

/** Simulates the page of a payment provider; no real money is charged. */
function payPage(buyer: Reader, order: Order | undefined, isTooYoung: boolean): string {
  const { payment, unknown, young, paid, onTheirWay, pay } = inLanguageOf(buyer, PAYING);
  if (!order) return page(buyer, payment, `<p>${unknown}</p>`);
  if (isTooYoung) return page(buyer, payment, `<p>${young}</p>`);
  const { name, money, currency, state } = order;
  if (state !== 'open') return page(buyer, paid, `<p>${name}${onTheirWay}</p>`);
  return page(buyer, `${money} ${currency}`, `<p>${name}</p><form method="post"><button>${pay}</button></form>`);
}
const PAYING = {
  en: {
    payment: 'Payment',
    unknown: 'There is no such order.',
    young: 'You are too young for this purchase.',
    paid: 'Paid',
    onTheirWay: ' are on their way. You can go back to the app.',
    pay: 'Pay (no money moves)',
  },
  zh: {
    payment: '支付',
    unknown: '订单不存在。',
    young: '你的年龄不能进行这笔消费。',
    paid: '支付成功',
    onTheirWay: '即将到账，你可以返回应用了。',
    pay: '支付（不会真的扣款）',
  },
};

const parts = ({ title, paragraphs }: Agreement) => [
  { name: 'title', text: title },
  ...paragraphs.map((text) => ({ name: 'p', text })),
];

/** Pages that the app shows in a web view. */
export function servePage(url: URL, request: IncomingMessage, response: ServerResponse, world: World): unknown {
  const { orders } = world;
  const path = url.pathname.replace('/pages', '');
  if (path.startsWith('/games/')) return world.games.serve(path.slice('/games/'.length), url, request, response);
  const reply = (html: string) => send(response, 200, 'text/html; charset=utf-8', html);
  const reader = { lang: url.searchParams.get('lang') ?? undefined };
  if (path === '/agreement.json') {
    const { protocol, privacy } = AGREEMENTS;
    return sendJson(response, {
      protocol: parts(inLanguageOf<Agreement>(reader, protocol)),
      privacy: parts(inLanguageOf<Agreement>(reader, privacy)),
    });
  }
  const agreement = AGREEMENT_PAGES[path] && inLanguageOf(reader, AGREEMENT_PAGES[path]);
  if (agreement) return reply(page(reader, agreement.title, textOf(agreement)));
  if (path === '/pay') {
    const order = orders.find(url.searchParams.get('order') ?? '', url.searchParams.get('sign'));
    const isTooYoung = order?.state === 'open' && !!orders.tooYoungFor(order);
    if (order && !isTooYoung && request.method === 'POST') orders.pay(order);
    return reply(payPage(world.accounts.get(order?.accountId ?? 0) ?? reader, order, isTooYoung));
  }
  if (path === '/service') return reply(servicePage(world, url.searchParams.get('data')));
  if (path === '/share/') {
    // Shared links name no language, but their readers' browsers do.
    const [lang] = request.headers['accept-language']?.match(/^\w+/) ?? [];
    const visitor = { lang: reader.lang ?? lang };
    const invited = invitation(url.searchParams, visitor);
    if (invited) return reply(page(visitor, ...invited));
  }
  const levels = levelPage(world, path, reader);
  if (levels) return reply(page(reader, ...levels, ''));
  const [title, text] = inLanguageOf(reader, PAGES[path.replace(/^\/levels\/\d+-\w+/, '/levels')] ?? NOTHING);
  reply(page(reader, title, `<p>${text}</p>`));
}
