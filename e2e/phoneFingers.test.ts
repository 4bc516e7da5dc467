import { describe, expect, it } from 'vitest';
import { PLATFORMS } from '../scripts/phoneBundle';
import type { Point } from './phone/fingers/recognisers';
import type { Rect } from './phone/screen/geometry';
import type { DeskPhone } from './phone/startPhone';
import { pressAll, simulatePhones } from './support/simulatedPhones';

/** A page comes to rest within this time. */
const REST_MS = 500;
const TAP_MS = 50;
/** By then a word has left the place where React Native laid it out. */
const DRIFT_MS = 9000;
/** Later the word may have come round again, and the wall shows the next card by itself. */
const SOON = { timeout: 1500 };
/** A circle can be dragged after the finger has rested on it. */
const HOLD_MS = 500;
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

const phones = simulatePhones();

/** What lies there, once it has come to rest. */
async function restingAt({ surface: { screen } }: DeskPhone, { x, y }: Point): Promise<Rect> {
  for (let before: Rect | undefined; ; await pause(REST_MS)) {
    const touched = screen.touched(x, y);
    const place = touched && screen.placeOf(touched.box);
    if (place && before?.x === place.x && before.width === place.width) return place;
    before = place;
  }
}

/** Touches it while pages turn by themselves. */
async function touchDuringTurn({ user, surface }: DeskPhone, name: string): Promise<void> {
  const lists = () => [...surface.screen.boxes.values()];
  const isBetweenPages = () => lists().some(({ scroll, width }) => Math.abs(((scroll.x / width) % 1) - 0.5) < 0.4);
  await expect.poll(isBetweenPages, { interval: TAP_MS }).toBe(true);
  const { x, y } = user.placeOf(name);
  const release = user.touch(x, y);
  await pause(2 * TAP_MS);
  release();
}

describe.each(PLATFORMS)('on %s', (platform) => {
  it('opens a picture, zooms it where the fingers are, and closes it', async () => {
    const phone = await phones.start(platform);
    const { width, height } = phone.surface.screen.device;
    const fingers = { x: 150, y: height / 2 };
    const picture = () => restingAt(phone, fingers);
    const shareLeft = ({ x, width: whole }: Rect): number => (fingers.x - x) / whole;

    await pressAll(phone, 'Discover', 'View Photo');
    await phone.see(' / ');
    const whole = await picture();
    expect(whole.width).toBeCloseTo(width, -2);
    // A first finger that pulls the page down may not keep the second from zooming.
    await phone.user.pinch(fingers, 100, 250, { x: 0, y: 40 });
    const zoomed = await picture();
    expect(zoomed.width).toBeGreaterThan(whole.width * 1.5);
    expect(shareLeft(zoomed)).toBeCloseTo(shareLeft(whole), 1);
    await phone.user.pinch(fingers, 250, 50);
    expect(await picture()).toEqual(whole);
    await phone.user.drag([fingers, { ...fingers, y: height - 100 }]);
    // Two fingers that have left don't keep the page from taking a press, also once something has been written.
    await pressAll(phone, 'Home', 'Search');
    await phone.see('Popular searches');
    await phone.keyboard.compose(['mao'], '猫');
    await phone.press('Back');
    await phone.see('Recommended Friends');
    expect(phone.faults).toEqual([]);
  });

  it('zooms a picture by two taps, also for a user who wants less motion', async () => {
    const phone = await phones.start(platform, { device: { hasLessMotion: true } });
    const { height } = phone.surface.screen.device;
    const middle = { x: 150, y: height / 2 };
    await pressAll(phone, 'Discover', 'View Photo');
    await phone.see(' / ');
    const whole = await restingAt(phone, middle);
    // Together, as the second one could come too late on a busy machine.
    for (let tap = 0; tap < 2; tap++) phone.user.touch(middle.x, middle.y)();
    expect((await restingAt(phone, middle)).width).toBeGreaterThan(whole.width * 1.5);
  });

  it('reloads the posts when they are pulled down', async () => {
    const phone = await phones.start(platform);
    await pressAll(phone, 'Discover', 'Latest');
    await phone.see('Good morning from the night shift.');
    const content = `Just written, ${platform}`;
    phones.world.posts.add(phones.world.createAccount({ nickname: 'Nora', sex: 2 }), { content });
    await phone.user.drag([300, 600].map((y) => ({ x: 200, y })) as [Point, Point]);
    await phone.see(content);
  });

  it('opens a party by a press while the banner above it turns', async () => {
    const phone = await phones.start(platform, { user: phones.world.createAccount({ nickname: 'Tessa', sex: 2 }) });
    await pressAll(phone, 'Party');
    await phone.see('Late Night Radio');
    await touchDuringTurn(phone, 'Late Night Radio');
    await phone.see('Say something~');
    expect(phone.faults).toEqual([]);
  });

  it('opens a banner by a press while it comes', async () => {
    const phone = await phones.start(platform);
    await pressAll(phone, 'Party');
    await phone.see('Late Night Radio');
    await touchDuringTurn(phone, 'Parties');
    await expect.poll(() => phone.app().moduleMgr.activeScreenName, SOON).toBe('RankingPartyList');
    expect(phone.faults).toEqual([]);
  });

  it('catches words that drift by', async () => {
    const phone = await phones.start(platform);
    const { user, surface } = phone;
    await pressAll(phone, 'Anonymous', 'Shoot starlight', 'Magic starlight');
    const [word = ''] = phone.app().starrySkyCtrl.data.universalStar ?? [];
    await phone.see(word);
    await pause(DRIFT_MS);
    const touch = async () => {
      const release = user.touch(surface.screen.device.width / 2, user.placeOf(word).y + 10);
      await pause(2 * TAP_MS);
      release();
      return user.has('0/200');
    };
    await expect.poll(touch, SOON).toBe(false);
    expect(phone.faults).toEqual([]);
  });

  it('shows the highlighted card that the user swipes to or chooses, also once the wall is scrolled', async () => {
    const phone = await phones.start(platform);
    const { user } = phone;
    await pressAll(phone, 'Social Wall');
    const [first, second] = phones.world.cards.lit();
    await phone.see(second?.content ?? '');
    await pause(REST_MS);
    const sideways = [300, 50].map((x) => ({ x, y: 200 })) as [Point, Point];
    await user.drag(sideways);
    // The chips follow the card.
    await pause(2 * REST_MS);
    expect(user.isInSight(second?.content ?? '')).toBe(true);
    await user.drag(sideways.map(({ x }) => ({ x: 200, y: 400 + x })) as [Point, Point]);
    await pause(REST_MS);
    const owner = phones.world.accounts.get(first?.accountId ?? 0)?.nickname ?? '';
    await phone.press(owner);
    await expect.poll(() => user.isInSight(first?.content ?? ''), SOON).toBe(true);
    // A press on it while the next card is coming brings it back, for good.
    await pause(REST_MS);
    await touchDuringTurn(phone, owner);
    await pause(2 * REST_MS);
    expect(user.isInSight(first?.content ?? '')).toBe(true);
    // Whoever chooses whom to see begins with the first card again.
    const isAtTop = () => user.isInSight('Duo queue? I play support');
    expect(isAtTop()).toBe(false);
    await pressAll(phone, 'All', 'All');
    await expect.poll(isAtTop).toBe(true);
    expect(phone.faults).toEqual([]);
  });

  it('sorts the circles that a finger drags, also from the edge of the screen', async () => {
    const { world } = phones;
    const ada = world.createAccount({ nickname: 'Ada', sex: 2 });
    ada.circleOrder = [1, 2, 3];
    for (const id of ada.circleOrder) world.circles.join(id, ada);
    const phone = await phones.start(platform, { user: ada });
    await pressAll(phone, 'Discover', 'Circle', 'My circles');
    await phone.see('Hold and drag to sort');
    await pause(REST_MS);
    const { y } = phone.user.placeOf('Cat Research Lab');
    await phone.user.drag(
      [
        { x: 20, y },
        { x: 220, y },
      ],
      HOLD_MS,
    );
    await pressAll(phone, 'Confirm');
    await expect.poll(() => ada.circleOrder).toEqual([2, 3, 1]);
    expect(phone.faults).toEqual([]);
  });
});
