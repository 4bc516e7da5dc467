import { expect, it } from 'vitest';
import { DAY_MS } from '../src/data/durations';
import { World } from './community/world';

const MB = 2 ** 20;
const picture = (size = 10) => new File([`GIF8${'\0'.repeat(size)}`], 'a.gif');

it('keeps what somebody uses, and nothing else for longer than a day', async () => {
  let now = Date.now();
  const world = new World(() => now);
  const { uploads, guide } = world;
  const me = world.createAccount({ nickname: 'Mia', sex: 2 });
  const from = (address: string) => ({ address, accountId: me.id });
  const take = async (folder?: 'chatImage') => (await uploads.take(picture(), from('a'), folder)) ?? '';

  const [posted, sent, left] = [await take(), await take('chatImage'), await take()];
  world.posts.add(me, { content: 'Look', photo: posted });
  world.talks.write(me, guide, 'IMAGE', { uri: `/${sent}` });
  const kept = () => [posted, sent, left].map((path) => !!uploads.find(path));
  now += 2 * DAY_MS;
  await take();
  expect(kept()).toEqual([true, true, false]);

  // Pictures of private chats go with the account.
  me.leavesAt = now;
  now += DAY_MS;
  await take();
  expect(kept()).toEqual([true, false, false]);
});

it('refuses more than a phone can need, from those who fill the memory', async () => {
  const { uploads } = new World();
  const large = picture(20 * MB);
  const take = (address: string) => uploads.take(large, { address });
  for (let count = 0; count < 14; count++) await take('a');
  await expect(take('a')).rejects.toThrow('608');
  expect(await take('b')).toBeTruthy();
});

it('refuses small files with huge pictures, whatever their format', async () => {
  const { uploads } = new World();
  const headOf = (format: string, side: number) => {
    const data = Buffer.alloc(40);
    const write = (text: string, at = 0) => data.write(text, at, 'latin1');
    if (format === 'png') write('\x89PNG') && data.writeUInt32BE(side, 16) && data.writeUInt32BE(side, 20);
    if (format === 'gif') write('GIF8') && data.writeUInt16LE(side, 6) && data.writeUInt16LE(side, 8);
    if (format === 'jpg') write('\xff\xd8\xff\xc0\0\x11') && data.writeUInt16BE(side, 7) && data.writeUInt16BE(side, 9);
    if (format === 'webp')
      write('RIFF') && write('WEBPVP8X', 8) && data.writeUIntLE(side - 1, 24, 3) && data.writeUIntLE(side - 1, 27, 3);
    return new Uint8Array(data);
  };
  for (const format of ['png', 'gif', 'jpg', 'webp']) {
    const take = (side: number) => uploads.take(new File([headOf(format, side)], `a.${format}`), { address: 'a' });
    expect(await take(8000)).toContain('/8000x8000/');
    await expect(take(9000)).rejects.toThrow('refused');
    const { signature } = uploads.permit(`a.${format}`);
    await expect(uploads.store(signature, new Blob([headOf(format, 9000)]), { address: 'a' })).rejects.toThrow(
      'refused',
    );
  }
});

it('knows an upright photograph by the size that people see, as phones store it lying on its side', async () => {
  const { uploads } = new World();
  const photograph = (orientation: number) => {
    const notes = `Exif\0\0MM\0*\0\0\0\x08\0\x01\x01\x12\0\x03\0\0\0\x01\0${String.fromCharCode(orientation)}\0\0`;
    const frame = '\xff\xc0\0\x11\x08\x0b\xd0\x0f\xc0';
    const content = `\xff\xd8\xff\xe1\0${String.fromCharCode(notes.length + 2)}${notes}${frame}${'\0'.repeat(20)}`;
    return new File([new Uint8Array(Buffer.from(content, 'latin1'))], 'a.jpg');
  };
  expect(await uploads.take(photograph(1), { address: 'a' })).toContain('/4032x3024/');
  expect(await uploads.take(photograph(6), { address: 'a' })).toContain('/3024x4032/');
});
