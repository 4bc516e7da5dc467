/** The phone's incoming text messages as a page, to stand beside the app on a desk. */
export const MESSAGES_PAGE = `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<title>Messages</title>
<style>
  * { box-sizing: border-box }
  body { margin: 0; font: 15px/1.45 system-ui, sans-serif; color: #333; background: transparent }
  h1 { font-size: 17px; margin: 0 0 4px }
  p { margin: 0 0 16px; color: #8b8a9b }
  article { background: #fff; border-radius: 18px; padding: 14px 16px; margin: 0 0 12px; box-shadow: 0 6px 24px #7f76e21f; animation: in .3s ease-out }
  article b { font-size: 24px; letter-spacing: 3px; color: #7f76e2; display: block; margin: 2px 0 }
  small { color: #b9b7c9 }
  @keyframes in { from { opacity: 0; transform: translateY(-10px) } }
</style>
<h1>Text messages</h1>
<p>Codes that the app asks for arrive here.</p>
<main></main>
<script>
  const main = document.querySelector('main')
  function show({ phone, text, time }) {
    const item = document.createElement('article')
    const code = document.createElement('b')
    const note = document.createElement('small')
    code.textContent = (text.match(/\\d{6}/) || [''])[0]
    note.textContent = 'to ' + phone + ' at ' + new Date(time).toLocaleTimeString()
    item.append(text.replace(code.textContent, '').replace(/\\s+/g, ' '), code, note)
    main.prepend(item)
  }
  fetch('/test/sms').then((reply) => reply.json()).then((list) => list.reverse().forEach(show))
  new EventSource('/test/sms/live').onmessage = (event) => show(JSON.parse(event.data))
</script>
</html>`;

/** Leaves a login on the phone that opens this, as if its user had come before. */
export const enterPage = (token: string): string => `<!doctype html>
<script>
  localStorage.setItem('vimbo:user_login_token', ${JSON.stringify(token)})
  localStorage.setItem('vimbo:has_agree', String(Date.now()))
  location.replace('/')
</script>`;

/** The app in the frame of a phone, and the phone's text messages beside it; a second phone for the other person. */
export const DESK_PAGE = `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Zirvol on a desk</title>
<style>
  html, body { height: 100%; margin: 0 }
  body { display: flex; align-items: center; justify-content: safe center; gap: 44px; padding: 0 32px; box-sizing: border-box; background: linear-gradient(135deg, #eeecff, #fdeef7); font: 15px system-ui, sans-serif }
  iframe { border: 0; flex: none }
  .phone { width: 390px; height: min(844px, calc(100vh - 64px)); border-radius: 44px; box-shadow: 0 0 0 10px #221f3d, 0 30px 80px #7f76e266; background: #fff }
  aside { width: 300px; height: min(844px, calc(100vh - 64px)); display: flex; flex-direction: column; gap: 20px }
  aside iframe { width: 100%; flex: 1 }
  nav { display: flex; flex-wrap: wrap; gap: 8px }
  h1 { flex: 100%; margin: 0; font-size: 17px; color: #333 }
  button { font: inherit; padding: 12px 20px; border: 0; border-radius: 24px; color: #fff; background: #7f76e2; cursor: pointer }
  nav button { padding: 8px 16px; color: #7f76e2; background: #fff }
  @media (max-width: 860px) { aside { display: none } }
</style>
<iframe class="phone" src="/" title="The app" allow="microphone; clipboard-read; clipboard-write"></iframe>
<aside>
  <nav><h1>Enter as</h1></nav>
  <iframe src="/test/phone" title="Text messages"></iframe>
  <button>Add a second phone</button>
</aside>
<script>
  const enter = (number) => {
    const phone = [...document.querySelectorAll('.phone')].at(-1)
    phone.src = new URL('/test/enter?phone=' + number, phone.src)
  }
  fetch('/test/known').then((reply) => reply.json()).then((users) => users.forEach(({ nickname, username, phone }) => {
    const who = document.createElement('button')
    who.textContent = nickname
    who.title = 'Or log in as ' + username
    who.onclick = () => enter(phone)
    document.querySelector('nav').append(who)
  }))
  const button = document.querySelector('aside > button')
  button.onclick = () => {
    // An origin of its own gives the other phone its own storage and user.
    const other = document.querySelector('.phone').cloneNode()
    other.title = 'The second phone'
    other.src = location.protocol + '//b.localhost:' + location.port + '/'
    document.querySelector('aside').before(other)
    button.remove()
  }
</script>
</html>`;
