import { connect } from 'node:net';
import { WebSocket } from 'ws';

const deep = (levels: number): string => '['.repeat(levels) + ']'.repeat(levels);
const NO_WORD = '{"toString":1,"valueOf":1}';
const HEAD = 'HTTP/1.1\r\nHost: x\r\n';
const cut = (path: string, type: string) =>
  `POST ${path} ${HEAD}Content-Type: ${type}\r\nContent-Length: 5000\r\n\r\nonly this`;

/** Malformed or impossible HTTP requests; the connection is closed after each. */
export const REQUESTS = [
  `GET /files/album/%zz ${HEAD}\r\n`,
  cut('/files/album/x.png', 'image/png'),
  cut('/files/store?signature=x', 'image/png'),
  cut('/community/post/create/v2', 'application/json'),
  cut('/community/post/image/upload', 'multipart/form-data; boundary=x'),
  `GET /files/scene/1x1000000000/1.svg ${HEAD}\r\n`,
  `GET /files/scene/1x1000000000/1.jpg ${HEAD}\r\n`,
  `GET /files/scene/0x0/1.jpg ${HEAD}\r\n`,
  `GET /files/sign/1x1000000000/stars.svg ${HEAD}\r\n`,
  `GET /files/face/0x0/1.svg?x-oss-process=,w_999999999 ${HEAD}\r\n`,
  `GET /pages/games/castle/live ${HEAD}\r\n`,
  `GET /pages/games/room/live?code=x ${HEAD}\r\n`,
  `POST /test/notice?phone=13800000001&data={ ${HEAD}\r\n`,
  `GET //[ ${HEAD}\r\n`,
  `GET /community/../../etc/passwd HTTP/1.1\r\nHost: [\r\n\r\n`,
  `GET /files/voice/99/1.wav ${HEAD}Range: bytes=-\r\n\r\n`,
  `POST /account/user/sms/send/v2 ${HEAD}Content-Length: 4\r\n\r\nnull`,
  `POST /account/user/sms/send/v2 ${HEAD}Content-Length: 2\r\n\r\n{]`,
];

/** Invalid messages for the three sockets. */
export const FRAMES: readonly (readonly [socket: string, frames: readonly (string | Buffer)[]])[] = [
  ['notices', ['null', '{"code":"user_login_deal","token":{"a":1}}', `{"code":${deep(100_000)}}`]],
  [
    'im',
    ['null', '[]', `{"type":${deep(200_000)}}`, '{"type":"5"}', `{"type":"3","data":${NO_WORD},"sign":${NO_WORD}}`],
  ],
  [
    'voices',
    [
      'null',
      '{"type":"signal"}',
      ...['id', 'userId', 'userSig', 'roomId'].map((name) => `{"type":"enter","${name}":${NO_WORD}}`),
    ],
  ],
];
/** A frame that violates the web socket protocol, after which the server has to close the connection. */
const MALFORMED = Buffer.from('ffffffff', 'hex');

const PATIENCE_MS = 300;

/** Sends the text unchanged and closes the connection soon after. */
const say = (port: number, text: string): Promise<void> =>
  new Promise((done) => {
    const line = connect(port, '127.0.0.1', () => line.write(text));
    line.on('error', () => {});
    line.on('close', () => done());
    setTimeout(() => line.destroy(), PATIENCE_MS);
  });

const visit = (port: number, name: string, frames: readonly (string | Buffer)[]): Promise<void> =>
  new Promise((done) => {
    const socket = new WebSocket(`ws://127.0.0.1:${port}/${name}`);
    socket.on('error', () => {});
    socket.on('close', () => done());
    socket.on('open', () => {
      for (const frame of frames) socket.send(frame);
      setTimeout(
        () => (socket as unknown as { _socket: { write(data: Buffer): void } })._socket.write(MALFORMED),
        PATIENCE_MS,
      );
      setTimeout(() => socket.terminate(), 2 * PATIENCE_MS);
    });
  });

/** Sends all invalid data at once. */
export async function sendBroken(port: number): Promise<number> {
  await Promise.all([
    ...REQUESTS.map((text) => say(port, text)),
    ...FRAMES.map(([name, frames]) => visit(port, name, frames)),
  ]);
  return REQUESTS.length + FRAMES.flatMap(([, frames]) => frames).length;
}
