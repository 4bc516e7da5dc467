import { REPLIES } from '../../server/replies';
import { NEED_LOGIN, Router } from '../../server/router';
import { getImage, getText } from '../../src/features/posts/text/html';
import type { Strangers } from './Strangers';

const PAGE = '<script>alert(origin)</script>';
/** No request of a stranger may keep the server busy for longer. */
const TOO_LONG_MS = 1000;
/** Sent by a page of another website in the same browser. */
const ELSEWHERE = { 'sec-fetch-site': 'cross-site' };

async function lasts(act: () => unknown): Promise<boolean> {
  const start = performance.now();
  await act();
  return performance.now() - start > TOO_LONG_MS;
}
/** Whether a browser would show the file as a page with the rights of the app. */
async function isPage(address: string): Promise<boolean> {
  const { ok, headers } = await fetch(address);
  const isLocked =
    headers.get('content-security-policy') === 'sandbox' && headers.get('x-content-type-options') === 'nosniff';
  return ok && !(isLocked && /^(image|application)\/[\w-]+$/.test(headers.get('content-type') ?? ''));
}
/** Announces a file and stores it, like a phone. */
async function upload(strangers: Strangers, fileName: string, content: string): Promise<string> {
  const { data } = await strangers.ask(strangers.world.guide, '/community/community/file/v2/awsS3FilePreUrl', {
    fileName,
  });
  const { awsS3FilePreUrl, fileDownUrl } = data as { awsS3FilePreUrl: string; fileDownUrl: string };
  await fetch(awsS3FilePreUrl, { method: 'PUT', body: Buffer.from(content, 'latin1') });
  return `${strangers.url}/files/${fileDownUrl}`;
}

/** What strangers could do with files, and with pages of their own. */
export const WITH_FILES: Readonly<Record<string, (strangers: Strangers) => Promise<boolean>>> = {
  'run a page with the rights of the app, from the album': async ({ url }) => {
    const address = `${url}/files/album/strange.png`;
    const headers = { 'content-type': 'image/png, text/html' };
    const { ok } = await fetch(address, { method: 'POST', headers: { ...headers, ...ELSEWHERE }, body: PAGE });
    await fetch(address, { method: 'POST', headers, body: PAGE });
    return ok || isPage(address);
  },
  'read the album from another website': async ({ url }) =>
    (await fetch(`${url}/files/album/?count=1`)).headers.has('access-control-allow-origin'),
  'run a page with the rights of the app, from an upload': async (strangers) =>
    isPage(await upload(strangers, 'x.constructor', PAGE)),
  'stop everybody who sees a post': () =>
    lasts(() => {
      for (const odd of ['<img src="', "<img src='", '<img ', '<!--', '<head ', '<br', '<div ', '<a href="', '&a']) {
        const post = odd.repeat(200_000 / odd.length);
        getImage(post);
        getText(post);
      }
    }),
  'stop the server with a long tune': ({ url }) => lasts(() => fetch(`${url}/files/x/voice/99/1.wav`)),
  'have faces drawn of nobody, or huge ones': async ({ url, world }) => {
    const draw = async (size: number, id: number) => {
      const reply = await fetch(`${url}/files/x/face/${size}x1/${id}.jpg`);
      // The width in the head of the picture.
      return reply.ok ? Buffer.from(await reply.arrayBuffer()).readUInt32BE(16) : 0;
    };
    return (await draw(100, 123_456_789)) > 0 || (await draw(2000, world.guide.id)) > 1000;
  },
  'fill the memory with sounds': async ({ url }) => {
    const body = new FormData();
    body.append('files', new Blob([Buffer.alloc(12 * 2 ** 20)]), 'long.wav');
    const reply = await fetch(`${url}/community/video/video/frame/music/format`, { method: 'POST', body });
    return reply.ok && ((await reply.json()) as { status: number }).status === 1;
  },
  'read where a picture was taken': async (strangers) => {
    const picture = '\xff\xd8\xff\xfe\0\x06home\xff\xda\0\x02pixels\xff\xd9';
    const address = await upload(strangers, 'x.jpg', picture);
    return (await (await fetch(address)).text()).includes('home');
  },
  'hear a hall of the castle without playing': async (strangers) => {
    const next = Math.max(...strangers.world.games.castle.halls.keys()) + 1;
    const enter = '/community/game/game/gameRoom/enter/common';
    return (await strangers.ask(strangers.person('Eve'), enter, { groupId: next })).status === 1;
  },
  'stop the server with a translation': (strangers) =>
    lasts(() =>
      strangers.ask(strangers.world.guide, '/community/community/common/translate', {
        messageContent: '\t'.repeat(100_000),
        targetLanguage: 'en',
      }),
    ),
  'stop the server with a film of empty parts': async (strangers) => {
    const body = new FormData();
    body.append('videoUrl', await upload(strangers, 'x.webm', '\xec\x80'.repeat(2 ** 22)));
    const headers = { token: strangers.logIn(strangers.world.guide) };
    const url = `${strangers.url}/community/video/video/frame/video/format`;
    return lasts(() => fetch(url, { method: 'POST', headers, body }));
  },
  'register, guess or upload from another website': async ({ url }) => {
    const router = new Router();
    for (const reply of REPLIES) reply(router);
    const answers = router.all.map(async ([role, path]) => {
      const reply = await fetch(`${url}/${role}${path}`, { method: 'POST', headers: ELSEWHERE, body: '{}' });
      return reply.ok && !(await reply.text()).includes(`${NEED_LOGIN}`);
    });
    return (await Promise.all(answers)).includes(true);
  },
  'enter as somebody from a page that leads back': async ({ url, world }) => {
    const headers = { ...ELSEWHERE, referer: url, 'sec-fetch-dest': 'document' };
    return (await fetch(`${url}/test/enter?phone=${world.guide.phone}`, { headers })).ok;
  },
  'stop the phones with a huge picture': async (strangers) => {
    const picture = '\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0\x60\0\0\0\x60\0\x08\0\0\0\0CRC.';
    return (await fetch(await upload(strangers, 'x.png', picture))).ok;
  },
  'log others out with a picture': async ({ url, world }) => {
    const token = world.logins.start(world.guide, 'community');
    const address = `${url}/test/expire?phone=${world.guide.phone}`;
    await fetch(address);
    await fetch(address, { method: 'POST', headers: ELSEWHERE });
    return !world.logins.whoHas(token, 'community');
  },
};
