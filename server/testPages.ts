import { FONTS } from './fonts';

/**
 * Hears of text messages while the page can be seen: a browser has six connections to a host, for all its tabs, and without a free
 * one the app can't open.
 */
const hearMessages = (hear: string): string => `{
  let live
  const listen = () => {
    live?.close()
    live = document.hidden ? undefined : new EventSource('/test/sms/live')
    if (live) live.onmessage = ({ data }) => (${hear})(JSON.parse(data))
  }
  document.addEventListener('visibilitychange', listen)
  listen()
}`;

/** The page with the phone's incoming text messages, shown beside the app. */
export const MESSAGES_PAGE = `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<title>Messages</title>
<style>
  * { box-sizing: border-box }
  body { margin: 0; font: 15px/1.45 ${FONTS}; color: #2e2e40; background: transparent }
  h1 { font-size: 17px; margin: 0 0 12px }
  p { margin: 12px 0 16px; padding: 16px; border: 1px dashed #c5c1e6; border-radius: 18px; color: #6e6e86 }
  main:not(:empty) + p { display: none }
  article { background: #fff; border-radius: 18px; padding: 14px 16px; margin: 0 0 12px; box-shadow: 0 6px 24px #7f76e21f; animation: in .3s ease-out }
  article b { font-size: 24px; letter-spacing: 3px; color: #6256d0; display: block; margin: 2px 0 }
  small { color: #6e6e86 }
  @keyframes in { from { opacity: 0; transform: translateY(-10px) } }
</style>
<h1>Text messages</h1>
<main></main>
<p>Press “Get the verification code” on the phone, and it arrives here.</p>
<script>
  const main = document.querySelector('main')
  function show({ phone, text, time }) {
    const item = document.createElement('article')
    const code = document.createElement('b')
    const note = document.createElement('small')
    code.textContent = (text.match(/\\d{6}/) || [''])[0]
    note.textContent = 'to ' + phone + ' at ' + new Date(time).toLocaleTimeString()
    item.append(text, code, note)
    main.prepend(item)
  }
  const load = () => fetch('/test/sms').then((reply) => reply.json()).then((list) => {
    main.textContent = ''
    list.reverse().forEach(show)
  })
  document.addEventListener('visibilitychange', () => document.hidden || load())
  load()
  ${hearMessages('(message) => { show(message); parent.showAbove?.(message) }')}
</script>
</html>`;

/**
 * Shows a text message above the app, as a phone does, until its code was entered: it covers the buttons at the top. All open
 * windows hear of it, but only one has asked for it.
 */
const SHOW_ABOVE = `({ text }) => {
  if (!document.hasFocus()) return
  document.querySelector('#sms')?.remove()
  const banner = document.createElement('div')
  const title = document.createElement('b')
  banner.id = 'sms'
  banner.role = 'alert'
  title.textContent = 'Text message'
  title.style.display = 'block'
  banner.append(title, text)
  banner.style.cssText = \`position: fixed; z-index: 9999; top: 8px; left: 8px; right: 8px; max-width: 420px; margin: 0 auto;
    padding: 12px 16px; border-radius: 20px; font: 15px/1.45 ${FONTS};
    color: #2e2e40; background: #fff; box-shadow: 0 8px 30px #221f3d59\`
  const close = () => banner.remove()
  banner.onclick = close
  setTimeout(close, 60_000)
  addEventListener('input', ({ target: { value } }) => /^\\d{6}$/.test(value) && text.includes(value) && close())
  document.body.append(banner)
}`;
export const MESSAGE_BANNER = hearMessages(SHOW_ABOVE);

/** Logs a user in on the phone that opens this page, as if they had logged in before. */
export const enterPage = (token: string): string => `<!doctype html>
<script>
  localStorage.setItem('vimbo:user_login_token', ${JSON.stringify(token)})
  localStorage.setItem('vimbo:has_agree', String(Date.now()))
  location.replace('/')
</script>`;

/** The test accounts that one can log in as. */
const PEOPLE = {
  guide: ['Lin', 'Has friends and messages'],
  tester: ['Leo', 'Also sees the logs of games'],
  keeper: ['Bei', 'Keeps order in parties'],
};

/**
 * The app in the frame of a phone, with test accounts and text messages beside it, and a second phone for another user.
 */
export const DESK_PAGE = `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Zirvol on a desk</title>
<link rel="icon" href="data:image/svg+xml,<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 112 112' fill='none'><rect width='112' height='112' rx='30' fill='%237f76e2'/><path d='M28 37 56 82 84 37' stroke='white' stroke-width='14.5' stroke-linecap='round' stroke-linejoin='round'/><circle cx='56' cy='35' r='9.5' fill='white'/></svg>">
<style>
  html, body { height: 100%; margin: 0 }
  body { display: flex; align-items: center; justify-content: center; justify-content: safe center; padding: 0 40px; box-sizing: border-box; background: linear-gradient(135deg, #dcd9ff, #f4f2ff 45%, #fdeaf5); font: 15px/1.45 ${FONTS}; color: #6e6e86 }
  iframe { border: 0; flex: none }
  .phone { width: 390px; height: min(844px, calc(100vh - 64px)); border-radius: 44px; outline: 10px solid #221f3d; box-shadow: 0 30px 80px #7f76e266; background: #221f3d }
  header, aside { width: 290px; flex: none }
  header { margin-right: 56px }
  .phone + .phone, aside { margin-left: 56px }
  aside { height: min(844px, calc(100vh - 64px)); display: flex; flex-direction: column }
  .narrow { margin: 0 0 16px }
  aside h2 { font-size: 17px }
  aside iframe { width: 100%; flex: 1 }
  svg { display: block; width: 64px; height: 64px; border-radius: 18px; background: linear-gradient(150deg, #7f76e2, #d995fa) }
  h1 { margin: 16px 0 4px; font-size: 34px; line-height: 1.2; color: #2e2e40 }
  h2 { margin: 28px 0 10px; font-size: 15px; color: #2e2e40 }
  p { margin: 0 0 12px }
  button { font: inherit; border: 0; cursor: pointer }
  nav button { display: flex; align-items: center; width: 100%; margin: 0 0 10px; padding: 12px 14px; border-radius: 20px; text-align: left; color: inherit; background: #fff; box-shadow: 0 6px 22px #7f76e21f }
  nav button:hover { box-shadow: 0 8px 26px #7f76e244 }
  nav img { margin-right: 14px; width: 46px; height: 46px; border-radius: 50%; background: #eaeef9 }
  nav b { display: block; font-size: 16px; color: #2e2e40 }
  .add { width: 100%; padding: 14px 20px; border-radius: 24px; font-weight: 600; color: #fff; background: #6256d0 }
  .two header { display: none }
  .two .next { box-shadow: 0 0 0 15px #d995fa, 0 30px 80px #7f76e266 }
  @media (max-width: 1180px) { header { display: none } .narrow { display: block } }
  @media (min-width: 1181px) { body:not(.two) .narrow { display: none } }
  @media (max-width: 800px) { aside { display: none } }
  @media (min-width: 801px) { #sms { display: none } }
</style>
<header>
  <svg viewBox="0 0 112 112" fill="none" aria-hidden="true"><path d="M28 37 56 82 84 37" stroke="#fff" stroke-width="14.5" stroke-linecap="round" stroke-linejoin="round"/><circle cx="56" cy="35" r="9.5" fill="#fff"/></svg>
  <h1>Zirvol</h1>
  <p>Talk, play and meet people. The whole community lives on this machine.</p>
  <h2>Enter as</h2>
  <nav></nav>
  <p>Or come as somebody new: any phone number will do.</p>
  <button class="add">Add a second phone</button>
</header>
<iframe class="phone next" src="/" title="The app" allow="microphone; screen-wake-lock; clipboard-read; clipboard-write"></iframe>
<aside>
  <h2 class="narrow">Enter as</h2>
  <nav class="narrow"></nav>
  <button class="add narrow">Add a second phone</button>
  <iframe src="/test/phone" title="Text messages"></iframe>
</aside>
<script>
  const people = ${JSON.stringify(PEOPLE)}
  // The phone that was used last, on which a name enters. A press on this page takes the focus away from it.
  let phone = document.querySelector('.phone')
  const choose = (next) => {
    phone.classList.remove('next')
    next.classList.add('next')
    phone = next
  }
  const remember = () => {
    if (document.activeElement.matches('.phone')) choose(document.activeElement)
  }
  document.addEventListener('pointerdown', remember, true)
  // No event tells that the focus goes from one frame to another.
  setInterval(remember, 200)
  const enter = (number) => {
    phone.src = new URL('/test/enter?phone=' + number, phone.src)
  }
  const add = (to, { nickname, username, phone, headImage }) => {
    const [name = username, role = ''] = people[username] || []
    const who = document.createElement('button')
    const face = document.createElement('img')
    const words = document.createElement('span')
    const title = document.createElement('b')
    face.src = '/files/' + headImage.replace(/^[/]/, '')
    face.alt = ''
    title.textContent = name === nickname ? name : name + ' · ' + nickname
    words.append(title, role)
    who.append(face, words)
    who.title = 'Or log in as ' + username
    who.onclick = () => enter(phone)
    to.append(who)
  }
  fetch('/test/known').then((reply) => reply.json()).then((users) => {
    for (const list of document.querySelectorAll('nav')) for (const user of users) add(list, user)
  })
  const buttons = document.querySelectorAll('.add')
  let second
  const addOrRemove = () => {
    if (second) {
      choose(document.querySelector('.phone'))
      second.remove()
      second = undefined
      sessionStorage.removeItem('two')
    } else {
      // A separate origin gives the second phone its own storage and login.
      second = phone.cloneNode()
      second.title = 'The second phone'
      second.src = location.protocol + '//b.localhost:' + location.port + '/'
      document.querySelector('aside').before(second)
      choose(second)
      sessionStorage.setItem('two', 'yes')
    }
    document.body.className = second ? 'two' : ''
    for (const button of buttons) button.textContent = second ? 'Put the second phone away' : 'Add a second phone'
  }
  for (const button of buttons) button.onclick = addOrRemove
  if (sessionStorage.getItem('two')) addOrRemove()
  // The page with the messages passes them on.
  globalThis.showAbove = ${SHOW_ABOVE}
</script>
</html>`;
