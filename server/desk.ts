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
