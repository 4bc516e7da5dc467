/*
 * Buys diamonds in the simulated shops and checks that the wallet in the world gets them once,
 * whatever interrupts the payment. The outcome of a purchase is queued in the phone's shop before
 * the button is pressed, and the tests then stop the app, send it to the background or approve the
 * purchase late. With `DOMESTIC` the same page leads to other payment apps and to checks of age
 * and identity. Messages on the screen are awaited first, and balances are compared after them.
 */
import { describe, expect, it } from 'vitest';
import { PLATFORMS } from '../scripts/phoneBundle';
import type { DeskPhone } from './phone/startPhone';
import { loggedIn } from './support/login';
import { DOMESTIC, pressAll, simulatePhones } from './support/simulatedPhones';

const phones = simulatePhones();

/** A user without diamonds, who may pay: their phone number is linked and their name verified. */
function createBuyer() {
  const { world } = phones;
  const card = { realName: '王伟', credentialsNumber: '110101199003078515', isRealName: '1' };
  const wallet = { gold: 0, bean: 0, dmd: 0 };
  // The count of accounts makes the phone number differ from that of the buyer before: with 12
  // accounts it ends in 1012.
  return world.createAccount({ nickname: 'Anna', sex: 2, phone: `1380000${1000 + world.accounts.size}`, card, wallet });
}

describe.each(PLATFORMS)('on %s', (platform) => {
  it('sells diamonds, also to a buyer who loses the app between payment and delivery', async () => {
    const { world } = phones;
    const buyer = createBuyer();
    // The test holds on to this memory to look at the sales that the phone still has to finish.
    const memory = loggedIn(world, buyer);
    let phone = await phones.start(platform, { memory });
    await pressAll(phone, 'Me', 'Top-up', 'Pay $ 0.99');
    await phone.see('Successful purchase!');
    expect([buyer.wallet.dmd, memory.sales]).toEqual([60, []]);

    // The outcome applies to the next purchase, so it has to be queued before "Pay" is pressed.
    phone.shop.outcomes.push('lost');
    await pressAll(phone, 'OK', 'Pay $ 0.99');
    // The sale has to be in the memory before the app is stopped, or there would be nothing to
    // deliver after the next start.
    await expect.poll(() => memory.sales.length).toBe(1);
    phone.stop();
    // The app is installed anew: nothing but the shop remembers the order.
    const anew = loggedIn(world, buyer);
    // Only the open sales are carried over into the new memory.
    anew.sales.push(...memory.sales);
    phone = await phones.start(platform, { memory: anew });
    await phone.see('Successful purchase!');
    // 60 from the first purchase and 60 from the lost one. A sale delivered twice would give 180.
    expect(buyer.wallet.dmd).toBe(120);
    await expect.poll(() => anew.sales).toEqual([]);
    expect(phone.faults).toEqual([]);
  });

  it.each<[when: string, wait: (phone: DeskPhone) => unknown]>([
    [
      'comes back',
      ({ foreground, shop }) => {
        // The approval falls between leaving and coming back, so the return is what makes the app
        // notice it.
        foreground.leave();
        shop.allow();
        foreground.comeBack();
      },
    ],
    [
      'looks for them',
      (phone) => {
        phone.shop.allow();
        // Here the app stays in front, and opening the page again has to find the approved
        // purchase.
        return pressAll(phone, 'Back', 'Top-up');
      },
    ],
  ])('brings diamonds that a parent has allowed when the buyer %s', async (_when, wait) => {
    const buyer = createBuyer();
    const phone = await phones.start(platform, { user: buyer });
    phone.shop.outcomes.push('pending');
    await pressAll(phone, 'Me', 'Top-up', 'Pay $ 0.99');
    await phone.see('This purchase still has to be approved');
    // One way returns nothing and the other a promise; `await` takes both.
    await wait(phone);
    await phone.see('Successful purchase!');
    expect(buyer.wallet.dmd).toBe(60);
  });

  it.runIf(platform === 'android')(
    'in China tells nobody that a payment has worked who gave it up in another app',
    async () => {
      const buyer = createBuyer();
      const phone = await phones.start(platform, { user: buyer, launch: DOMESTIC });
      await pressAll(phone, 'Me', 'Top-up', 'Pay ¥ 6', 'Pay');
      await phone.see('Pay (no money moves)');
      // The other app is left without pressing its button, so no payment has been made when the
      // buyer returns.
      phone.foreground.leave();
      phone.foreground.comeBack();
      await phone.see('No payment has arrived yet');
      expect(buyer.wallet.dmd).toBe(0);

      // The same steps, now with the button in the other app pressed, show that the attempt given
      // up doesn't block a later one.
      await pressAll(phone, 'Pay ¥ 6', 'Pay', 'Pay (no money moves)');
      await phone.see('Congratulations!');
      expect(buyer.wallet.dmd).toBe(60);
    },
  );

  it('in China tells who may not pay by their birthday, and leads them to the form for their identity card', async () => {
    // The first of January keeps the age at five on every day of the year: in 2030 the birthday is
    // 2025/01/01. The account has no `card`, so the birthday is all that tells its age.
    const birthday = `${new Date().getFullYear() - 5}/01/01`;
    const child = phones.world.createAccount({ nickname: 'Tim', sex: 1, birthday });
    const phone = await phones.start(platform, { user: child, launch: DOMESTIC });
    // On Android one more "Pay" has to be pressed before the payment begins.
    await pressAll(phone, 'Me', 'Top-up', 'Pay ¥ 6', ...(platform === 'android' ? ['Pay'] : []));
    await phone.see('Your age is that of the birthday in your profile');
    await pressAll(phone, 'Verify');
    await phone.see('ID number');
    expect(phone.faults).toEqual([]);
  });
});

it('in China a payment app that never answers keeps nobody from trying once more', async () => {
  const payee = createBuyer();
  const phone = await phones.start('android', { user: payee, launch: DOMESTIC });
  phone.app().moduleMgr.push('CPagCWithdrawBindPayment', { param: { isBind: 0 } });
  await phone.type('Phone or email of your Alipay', '13800138000');
  phone.system.identity.proof = 'silent';
  await pressAll(phone, 'Link Alipay');
  // Going back earlier could happen before the payment app was asked at all.
  await expect.poll(() => phone.system.identity.visits).toBe(1);
  phone.goBack();
  phone.system.identity.proof = 'passed';
  // The account isn't typed again, so what was entered must have outlived the silent attempt.
  await pressAll(phone, 'Link Alipay');
  await expect.poll(() => payee.payoutAccount).toBe('13800138000');
  expect(phone.faults).toEqual([]);
});

it('an iPhone thanks for the first purchase once the menu over a message is closed', async () => {
  const { world } = phones;
  const [buyer, friend] = [createBuyer(), world.createAccount({ nickname: 'Bruno', sex: 1 })];
  world.talks.write(friend, buyer, 'TEXT', 'Have you paid?');
  const phone = await phones.start('ios', { user: buyer, launch: DOMESTIC });
  phone.app().openChat(friend.uid);
  await phone.see('Have you paid?');
  await phone.hold('Have you paid?');
  await phone.see('Copy');
  // It is asked for while the menu over the message is still open, and may appear only after
  // "Copy" has closed that menu.
  phone.app().modal.show('firstRechageSuccess');
  await pressAll(phone, 'Copy');
  await phone.see('Congratulations');
  // What appears above all else is now in that window.
  phone.app().toast('Thank you');
  await phone.see('Thank you');
  expect(phone.faults).toEqual([]);
});
