import { inLanguageOf, type Words } from './community/words';
import type { World } from './community/world';
import { escaped } from './escaped';
import { readJson } from './http';
import type { Id } from './ids';

interface ServiceWords {
  title: string;
  back: string;
  hello: string;
  question: string;
  invitation: string;
  send: string;
  /** Said when no answer fits. */
  sorry: string;
  /** Frequent questions with answers. */
  answers: Readonly<Record<string, string>>;
  /** By which words of a free question each is recognised. */
  topics: Readonly<Record<string, string>>;
}
const WORDS: Words<ServiceWords> = {
  en: {
    title: 'Customer service',
    back: 'Back',
    hello: 'Hello! What can we help you with?',
    question: 'Your question',
    invitation: 'Write to us',
    send: 'Send',
    sorry: 'Nobody sits here on a local community, and I only know the questions above. Sorry!',
    answers: {
      'I get no login code':
        'Codes of this local community arrive at /test/phone, beside the app. On a phone, check the number and try again after a minute.',
      'I forgot my password':
        'On the login page, choose the login by account and then "Forgot password?". A code brings a new one. For the password of the Teenager Mode, choose "Reset Password" below the question for it.',
      'I paid and got nothing':
        'Open the Top-up page once more: what has been paid for is delivered then. Nothing is lost.',
      'Somebody bothers me': 'Open your chat with them, press the three dots and choose "Report" or "Block".',
      'I want to delete my account':
        'Under "Me", choose "Security" and then "Delete account". You have seven days to change your mind.',
    },
    topics: {
      'I want to delete my account': '(delete|close|remove).*account',
      'I forgot my password': 'password',
      'I get no login code': 'code',
      'I paid and got nothing': '\\bpa(y|id)|top.?up|charged',
      'Somebody bothers me': 'bother|harass|insult|annoy',
    },
  },
  zh: {
    title: '客服中心',
    back: '返回',
    hello: '你好！有什么可以帮你？',
    question: '你的问题',
    invitation: '请输入你的问题',
    send: '发送',
    sorry: '本地社区没有人工客服，我只能回答上面这些问题，抱歉！',
    answers: {
      收不到验证码: '本地社区的验证码会显示在应用旁边的 /test/phone 页面。如果用的是手机，请检查号码，一分钟后再试。',
      忘记密码怎么办:
        '在登录页选择账号登录，再点“忘记密码”，通过验证码即可设置新密码。如果忘记的是青少年模式的密码，请在输入密码的页面点“找回密码”。',
      充值后没有到账: '请重新打开充值页面，已支付的内容会自动补发，不会丢失。',
      有人骚扰我: '打开和对方的聊天，点右上角的三个点，选择“举报”或“屏蔽”。',
      我想注销账号: '在“我的”中打开“账号安全”，选择“注销账号”。七天内可以反悔。',
    },
    topics: {
      我想注销账号: '注销|(删除|关闭).*(账号|帐号)',
      忘记密码怎么办: '密码',
      收不到验证码: '验证码',
      充值后没有到账: '充值|到账|付款|付了',
      有人骚扰我: '骚扰|辱骂|举报',
    },
  },
};
const ARROW =
  '<svg viewBox="0 0 24 24" fill="none" stroke="#333" stroke-width="2.2" stroke-linecap="round" stroke-linejoin="round"><path d="M15 4.5 7.5 12l7.5 7.5"/></svg>';
const asScript = (value: unknown): string => JSON.stringify(value).replaceAll('<', '\\u003c');

interface Visitor {
  gameUserRole?: { roleId?: Id };
  extra?: { phoneSystemLang?: string };
}
/** Whoever isn't logged in reads the language of their phone. */
function readerOf(world: World, data: string | null): { lang?: string } {
  const { gameUserRole, extra } = (readJson(data || '{}') ?? {}) as Visitor;
  return (
    world.accounts.get(Number(gameUserRole?.roleId)) ?? { lang: String(extra?.phoneSystemLang ?? '').split('-')[0] }
  );
}

/** The page of customer service: on a local community there is no staff, only a few prepared answers. */
export function servicePage(world: World, data: string | null): string {
  const reader = readerOf(world, data);
  const { title, back, hello, question, invitation, send, sorry, answers, topics } = inLanguageOf(reader, WORDS);
  return `<!doctype html><html lang="${inLanguageOf(reader, { en: 'en', zh: 'zh' })}"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>${title}</title><style>
*{box-sizing:border-box}
body{margin:0;height:100vh;height:100dvh;display:flex;flex-direction:column;background:#f6f5fb;color:#333;
font:15px/1.5 -apple-system,BlinkMacSystemFont,"Segoe UI",Roboto,Helvetica,Arial,sans-serif}
header{display:flex;align-items:center;height:48px;background:linear-gradient(#e4deff,#f6f5fb)}h1{flex:1;margin:0 40px 0 0;text-align:center;font-size:17px;color:#222}
header button{width:40px;height:48px;padding:0 0 0 8px;border:0;background:none}header svg{display:block;width:24px}
main{flex:1;overflow:auto;padding:16px 16px 4px;display:flex;flex-direction:column;align-items:flex-start}
main p{margin:0 0 12px;max-width:82%;padding:10px 14px;border-radius:4px 16px 16px 16px;background:#fff}
main p.own{align-self:flex-end;border-radius:16px 4px 16px 16px;background:#6256d0;color:#fff}
nav{display:flex;flex-wrap:wrap;margin-bottom:4px}nav button{margin:0 8px 8px 0;padding:8px 14px;border:1px solid #cdc8f5;border-radius:18px;background:#fff;color:#6256d0;font:inherit}
form{display:flex;padding:10px 16px 16px;background:#fff}input{flex:1;min-width:0;padding:10px 16px;border:0;border-radius:20px;background:#f1eff8;font:inherit}input:focus{outline:1px solid #8d82e0}
form button{margin-left:8px;padding:0 20px;border:0;border-radius:20px;background:#6256d0;color:#fff;font:inherit}
input:placeholder-shown+button{background:#f1efff;color:#6256d0}</style>
<header><button aria-label="${back}" onclick="postMessage(JSON.stringify({method:'toDestroyCustomer'}))">${ARROW}</button><h1>${title}</h1></header>
<main aria-live="polite"><p>${hello}</p>
<nav>${Object.keys(answers)
    .map((each) => `<button>${escaped(each)}</button>`)
    .join('')}</nav></main>
<form><input aria-label="${question}" placeholder="${invitation}" maxlength="500"><button>${send}</button></form>
<script>
const answers = ${asScript(answers)}, topics = ${asScript(Object.entries(topics))}, sorry = ${asScript(sorry)};
const main = document.querySelector('main'), form = document.querySelector('form'), [field] = form;
const say = (text, own) => {
  const line = main.appendChild(document.createElement('p'));
  line.textContent = text;
  if (own) line.className = 'own';
  line.scrollIntoView();
};
const ask = (question) => {
  say(question, true);
  // A wrong answer is worse than none, so only these words lead to one.
  const topic = topics.find(([, words]) => new RegExp(words, 'i').test(question))?.[0];
  const found = answers[question] ?? answers[topic];
  setTimeout(() => say(found ?? sorry), 400);
};
document.querySelector('nav').onclick = ({ target }) => target.tagName === 'BUTTON' && ask(target.textContent);
form.onsubmit = (event) => { event.preventDefault(); const text = field.value.trim(); field.value = ''; if (text) ask(text); };
</script></html>`;
}
