/** Frequent questions with answers. */
const ANSWERS = {
  'I get no login code':
    'Codes of this local community arrive at /test/phone, beside the app. On a phone, check the number and try again after a minute.',
  'I forgot my password':
    'On the login page, choose the login by account and then "Forgot password?". A code brings a new one.',
  'I paid and got nothing':
    'Open the recharge page once more: what has been paid for is delivered then. Nothing is lost.',
  'Somebody bothers me':
    'Open their profile, press the three dots and choose "Report" or "Block". They won\'t hear of it.',
};
const escaped = (text: string): string => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** The page of customer service: on a local community there is no staff, only a few prepared answers. */
export const SERVICE_PAGE = `<!doctype html><html lang="en"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>Customer service</title><style>
*{box-sizing:border-box}
body{margin:0;height:100dvh;display:flex;flex-direction:column;background:#f6f5fb;color:#333;
font:15px/1.5 -apple-system,BlinkMacSystemFont,"Segoe UI",Roboto,Helvetica,Arial,sans-serif}
header{display:flex;align-items:center;height:48px;background:#fff}h1{flex:1;margin:0 48px 0 0;text-align:center;font-size:17px}
header button{width:48px;height:48px;border:0;background:none;font-size:26px;color:#333}
main{flex:1;overflow:auto;padding:16px;display:flex;flex-direction:column;align-items:flex-start;gap:12px}
main p{margin:0;max-width:82%;padding:10px 14px;border-radius:4px 16px 16px 16px;background:#fff}
main p.own{align-self:flex-end;border-radius:16px 4px 16px 16px;background:#926bff;color:#fff}
nav{display:flex;flex-wrap:wrap;gap:8px}nav button{padding:8px 14px;border:1px solid #cfc4ff;border-radius:18px;background:#fff;color:#7a55e8;font:inherit}
form{display:flex;gap:8px;padding:10px 16px 16px;background:#fff}input{flex:1;min-width:0;padding:10px 16px;border:0;border-radius:20px;background:#f1eff8;font:inherit}
form button{padding:0 20px;border:0;border-radius:20px;background:#926bff;color:#fff;font:inherit}</style>
<header><button aria-label="Back" onclick="postMessage(JSON.stringify({method:'toDestroyCustomer'}))">‹</button><h1>Customer service</h1></header>
<main aria-live="polite"><p>Hello! What can we help you with?</p>
<nav>${Object.keys(ANSWERS)
  .map((question) => `<button>${escaped(question)}</button>`)
  .join('')}</nav></main>
<form><input aria-label="Your question" placeholder="Write to us" maxlength="500"><button>Send</button></form>
<script>
const answers = ${JSON.stringify(ANSWERS).replaceAll('<', '\\u003c')};
const main = document.querySelector('main'), form = document.querySelector('form'), [field] = form;
const say = (text, own) => {
  const line = main.appendChild(document.createElement('p'));
  line.textContent = text;
  if (own) line.className = 'own';
  line.scrollIntoView();
};
const ask = (question) => {
  say(question, true);
  const words = question.toLowerCase().match(/[a-z]{4,}/g) ?? [];
  const found = answers[question] ?? Object.entries(answers).find(([title]) => words.some((word) => title.toLowerCase().includes(word)))?.[1];
  setTimeout(() => say(found ?? 'Nobody sits here on a local community, and I only know the questions above. Sorry!'), 400);
};
document.querySelector('nav').onclick = ({ target }) => target.tagName === 'BUTTON' && ask(target.textContent);
form.onsubmit = (event) => { event.preventDefault(); const text = field.value.trim(); field.value = ''; if (text) ask(text); };
</script></html>`;
