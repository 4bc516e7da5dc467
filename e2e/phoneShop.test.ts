import { afterAll, afterEach, beforeAll, describe, expect, it } from 'vitest';
import { PLATFORMS, refreshBundle } from '../scripts/phoneBundle';
import type { Memory } from './phone/Memory';
import { type DeskPhone, startPhone } from './phone/startPhone';
import { loggedIn } from './support/login';
import { openStage } from './support/phone';

/** Bundling takes minutes while others use the machine. */
const BUNDLING_MS = 900_000;
/** A second press within this time is ignored. */
const PRESS_MS = 500;
const DOMESTIC = { packageName: 'cn.vimbo.app', packageChannelName: 'cn.vimbo.app', networkCountryCode: 'CN' };
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

let stage: Awaited<ReturnType<typeof openStage>>;
let phone: DeskPhone;
beforeAll(async () => {
  stage = await openStage();
});
afterEach(() => phone.stop());
afterAll(() => stage.close());

/** A user without diamonds, who may pay: their phone number is linked and their name verified. */
function createBuyer() {
  const { world } = stage.community;
  const card = { realName: '王伟', credentialsNumber: '110101199003078515', isRealName: '1' };
  const wallet = { gold: 0, bean: 0, dmd: 0 };
  return world.createAccount({ nickname: 'Anna', sex: 2, phone: `1380000${1000 + world.accounts.size}`, card, wallet });
}
const press = async (...names: string[]): Promise<void> => {
  for (const name of names) {
    await pause(PRESS_MS);
    await phone.press(name);
  }
};

describe.each(PLATFORMS)('on %s', (platform) => {
  beforeAll(() => refreshBundle(platform), BUNDLING_MS);

  async function start(memory: Memory, launch?: object): Promise<void> {
    phone = startPhone({ platform, url: stage.url, memory, launch });
    await phone.see('Recommended Friends');
  }

  it('sells diamonds, also to a buyer who loses the app between payment and delivery', async () => {
    const { world } = stage.community;
    const buyer = createBuyer();
    const memory = loggedIn(world, buyer);
    await start(memory);
    await press('Me', 'Top-up', 'Pay $ 0.99');
    await phone.see('Successful purchase!');
    expect([buyer.wallet.dmd, memory.sales]).toEqual([60, []]);

    phone.shop.outcomes.push('lost');
    await press('OK', 'Pay $ 0.99');
    await expect.poll(() => memory.sales.length).toBe(1);
    phone.stop();
    // The app is installed anew: nothing but the shop remembers the order.
    const anew = loggedIn(world, buyer);
    anew.sales.push(...memory.sales);
    await start(anew);
    await phone.see('Successful purchase!');
    expect(buyer.wallet.dmd).toBe(120);
    await expect.poll(() => anew.sales).toEqual([]);
    expect(phone.faults).toEqual([]);
  });

  it('brings diamonds that a parent has allowed, when the buyer comes back', async () => {
    const buyer = createBuyer();
    await start(loggedIn(stage.community.world, buyer));
    phone.shop.outcomes.push('pending');
    await press('Me', 'Top-up', 'Pay $ 0.99');
    await phone.see('This purchase still has to be approved');
    phone.foreground.leave();
    phone.shop.allow();
    phone.foreground.comeBack();
    await phone.see('Successful purchase!');
    expect(buyer.wallet.dmd).toBe(60);
  });

  it.runIf(platform === 'android')(
    'in China tells nobody that a payment has worked who gave it up in another app',
    async () => {
      const { world } = stage.community;
      const buyer = createBuyer();
      await start(loggedIn(world, buyer), DOMESTIC);
      await press('Me', 'Top-up', 'Pay ¥ 6', 'Pay');
      await phone.see('Pay (no money moves)');
      phone.foreground.leave();
      phone.foreground.comeBack();
      await phone.see('No payment has arrived yet');
      expect(buyer.wallet.dmd).toBe(0);

      await press('Pay ¥ 6', 'Pay', 'Pay (no money moves)');
      await phone.see('Congratulations!');
      expect(buyer.wallet.dmd).toBe(60);
    },
  );
});
