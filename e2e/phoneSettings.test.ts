/*
 * Checks how the app follows what a phone's owner has set up, such as bold text, another language
 * or less motion, and how it treats a web page that a user has linked. Each test starts one phone
 * with the device it needs, and then reads the texts on its screen or the links that its system
 * was asked to open.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, it } from 'vitest';
import { DOMESTIC, pressAll, simulatePhones } from './support/simulatedPhones';

const phones = simulatePhones();

it('shows whole labels to Android users who want bold texts', async () => {
  const phone = await phones.start('android', { device: { hasBoldText: true } });
  const labels = phone.texts().filter(({ text }) => /^(Search|Party|Messages|Create Room)$/.test(text));
  // The count is checked with the cut labels, because an empty list of cut ones would also come
  // from a screen without any labels.
  expect([labels.length, labels.filter(({ isCut }) => isCut)]).toEqual([4, []]);
});

it('speaks English on an iPhone in Arabic, and takes the digits of its keyboard', async () => {
  const phone = await phones.start('ios', { launch: DOMESTIC, device: { language: 'ar-EG' } });
  await pressAll(phone, 'Me', 'Settings');
  await phone.see('English');
  await pressAll(phone, 'Teenager Mode', 'Turn On Teenager Mode');
  await phone.type('Set password', '2468');
  await pressAll(phone, 'Next');
  // Only the second page of the form proves that the four digits were accepted.
  await phone.see('Confirm Password');
});

it('shows users who want less motion that the name of a party goes on', async () => {
  const name = 'Everybody who has ever missed the last train home';
  const [party] = phones.world.parties.rooms.values();
  // The name is changed before the phone starts, so the app meets it from the beginning.
  party!.name = name;
  const phone = await phones.start('ios', { device: { hasLessMotion: true } });
  phone.app().enterParty(party!.id);
  await pressAll(phone, 'Speak');
  const shown = phone.texts().filter(({ text, isInSight }) => text === name && isInSight);
  // Exactly one visible text may bear the name, and it has to be marked as cut.
  expect(shown).toMatchObject([{ isCut: true }]);
});

it("opens new windows of a stranger's page in its place, and no other app", async () => {
  const pages: Readonly<Record<string, string>> = {
    '/': '<a target="_blank" href="/more">Read more</a>',
    '/more': '<a target="_blank" href="mailto:a@example.org">Write to us</a>',
  };
  const server = createServer(({ url = '' }, reply) => {
    reply
      .setHeader('content-type', 'text/html')
      .end(`<meta name="viewport" content="width=device-width">${pages[url]}`);
  });
  // Port 0 lets the system choose a free port, which is known only once the server listens. That
  // is why the address is put together afterwards.
  await new Promise<void>((done) => server.listen(0, done));
  const url = `http://localhost:${(server.address() as AddressInfo).port}/`;
  const phone = await phones.start('android');
  phone.app().moduleMgr.push('CommonWebView', { param: { url, isUserLink: true } });
  await pressAll(phone, 'Read more', 'Write to us');
  await phone.see('Write to us');
  // The second link is a `mailto:` address, which would show up in `opened` if it had been handed
  // to another app.
  expect([phone.system.links.opened, phone.faults]).toEqual([[], []]);
  server.close();
});
