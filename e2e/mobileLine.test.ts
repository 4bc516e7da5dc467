import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { hears } from './support/ear';
import { reachTabs } from './support/login';
import { MobileLine } from './support/MobileLine';
import { openStage, type Phone, press } from './support/phone';
import { photograph } from './support/photograph';
import { typeInto } from './support/typing';
import { VOICE_WAYS } from './support/voiceWays';

let stage: Awaited<ReturnType<typeof openStage>>;
let line: MobileLine;
const useLine = (openServer = VOICE_WAYS[0]![1]) => {
  let server: Awaited<ReturnType<typeof openServer>>;
  beforeAll(async () => {
    server = await openServer();
    stage = await openStage(undefined, true, { mediaServer: server?.address });
    line = new MobileLine(stage);
  });
  afterAll(async () => {
    await stage.close();
    line.close();
    server?.close();
  });
};

/** The host of a party with so many guests, beside a free seat, and the usual user, who joins them over a mobile line. */
async function meet(guests: number) {
  const { world } = stage.community;
  const { guide, parties } = world;
  const [owner, ...others] = Array.from({ length: 1 + guests }, (_, at) =>
    world.createAccount({ nickname: `Guest ${at}`, sex: 1 + (at % 2), headImage: guide.headImage }),
  );
  if (!owner) throw new Error('nobody came');
  const room = parties.open(owner, { name: 'The whole town' });
  for (const guest of others) parties.enter(room.id, guest);
  const enter = async ({ page }: Phone): Promise<void> => {
    await page.evaluate((id) => G.enterParty(id), room.id);
    await page.getByRole('button', { name: 'Say something~' }).waitFor();
  };
  const host = await stage.enter(owner);
  // Browsers tell others their address only if the microphone is allowed.
  await host.context.grantPermissions(['microphone']);
  await reachTabs(host.page);
  await enter(host);
  const phone = await line.enter(guide);
  await reachTabs(phone.page);
  const listen = () => Promise.all([host, phone].map(({ page }) => hears(page)));
  return { room, owner, host, phone, enter: () => enter(phone), listen, hearEachOther: () => expect.poll(listen) };
}

const SEAT = 5;

describe('on the line of a train', () => {
  useLine();

  it('nine photographs, a voice, a gift and messages survive a tunnel', async () => {
    const [PICTURES, ROSE, TUNNEL_MS, INDICATOR_MS] = [9, 100, 30_000, 1500];
    const { guide, posts, talks, messages } = stage.community.world;
    // The address of each picture tells its shape.
    const shapes = Array.from({ length: PICTURES }, (_, at) => [2400, 1800 - 30 * at] as const);
    for (const [width, height] of shapes.toReversed()) {
      const body = new Uint8Array(await photograph(width, height));
      await fetch(`${stage.url}/files/album/IMG_${height}.jpg`, { method: 'POST', body });
    }
    const { room, owner, host, phone, enter, hearEachOther } = await meet(300);
    talks.write(owner, guide, 'TEXT', 'Coming?');
    const { page } = phone;

    await page.getByRole('tab', { name: 'Discover' }).click();
    await page.getByRole('button', { name: 'New post' }).last().click();
    for (let at = 0; at < PICTURES; at++) await page.getByRole('checkbox').nth(at).click();
    await press(page, 'Post');
    await enter();
    await press(page, `Seat ${SEAT}`);
    await hearEachOther().toEqual([true, true]);
    const { gold } = guide.wallet;
    await press(page, 'Gift');
    await page.getByRole('radio', { name: 'Rose' }).click();
    await press(page, 'Gift');
    await expect.poll(() => guide.wallet.gold).toBe(gold - ROSE);

    line.enterTunnel();
    const end = new Promise((done) => setTimeout(done, TUNNEL_MS));
    // The gift's answer is still on its way.
    await page.waitForTimeout(INDICATOR_MS);
    await page.keyboard.press('Escape');
    await press(page, 'Back');
    await page.getByRole('tab', { name: 'Messages' }).click();
    await page.getByText(owner.nickname).filter({ visible: true }).first().click();
    const field = page.getByPlaceholder('Write a message');
    const written = ['In a tunnel', 'Still there'];
    for (const words of written) {
      await typeInto(field, words);
      await field.press('Enter');
    }
    await hearEachOther().toEqual([false, false]);
    await end;
    line.leaveTunnel();

    await hearEachOther().toEqual([true, true]);
    const { roomId } = talks.open(owner, guide);
    const wordsOf = ({ data }: { data: object }) => (data as { contents?: { value: unknown }[] }).contents?.[0]?.value;
    await expect.poll(() => messages.history(owner.uid, roomId).map(wordsOf)).toEqual(['Coming?', ...written]);
    const post = () =>
      posts.all.find(({ createAccountId, photo }) => createAccountId === guide.id && photo?.includes(','));
    const expected = shapes.map(([width, height]) => `${Math.round((1440 * width) / height)}x1440`);
    await expect.poll(() => post()?.photo?.match(/\d+x\d+/g), { timeout: 60_000 }).toEqual(expected);
    expect([guide.wallet.gold, room.seats[SEAT]]).toEqual([gold - ROSE, guide.id]);
    expect([...phone.faults, ...host.faults]).toEqual([]);
  });

  it("goes on by itself after a hotel's sign-in page, on a page in front and at a start", async () => {
    const [SIGN_IN_MS, AGAIN_MS] = [10_000, 15_000];
    const { page, context } = await line.enter(stage.community.world.guide);
    await reachTabs(page);
    const post = page.getByRole('button', { name: 'Comment' }).filter({ visible: true }).first();

    line.enterHotel();
    await page.getByRole('tab', { name: 'Discover' }).click();
    await page.getByRole('tab', { name: 'Latest' }).click();
    await page.getByText('Connection lost').filter({ visible: true }).first().waitFor();
    await page.waitForTimeout(SIGN_IN_MS);
    line.signIn();
    await post.waitFor({ timeout: AGAIN_MS });

    line.enterHotel();
    await page.reload();
    await page.getByRole('button', { name: 'Reload' }).waitFor();
    await page.waitForTimeout(SIGN_IN_MS);
    line.signIn();
    await page.getByRole('tab', { name: 'Discover' }).waitFor({ timeout: AGAIN_MS });
    await context.close();
  });
});

describe.each(VOICE_WAYS)('%s', (_way, openServer) => {
  useLine(openServer);

  it('whoever leaves their Wi-Fi, and comes back to it, is heard and hears again within ten seconds', async () => {
    const [LAST_WORDS_MS, LOOK_MS, LOOKS] = [2000, 100, 80];
    const { phone, enter, listen, hearEachOther } = await meet(0);
    await enter();
    await press(phone.page, `Seat ${SEAT}`);
    await hearEachOther().toEqual([true, true]);
    for (const _network of ['mobile data', 'Wi-Fi']) {
      line.changeNetwork();
      // What was still on its way doesn't count.
      await phone.page.waitForTimeout(LAST_WORDS_MS);
      // On a busy machine each look takes longer, like everything on the way back.
      let heard = await listen();
      for (let look = 1; look < LOOKS && heard.includes(false); look++) {
        await phone.page.waitForTimeout(LOOK_MS);
        heard = await listen();
      }
      expect(heard).toEqual([true, true]);
    }
  });
});
