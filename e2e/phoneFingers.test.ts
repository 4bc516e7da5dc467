import { afterAll, afterEach, beforeAll, describe, expect, it } from 'vitest';
import { PLATFORMS, refreshBundle } from '../scripts/phoneBundle';
import type { Account } from '../server/community/world';
import { USUAL_SIZE } from './phone/constants';
import type { Rect } from './phone/screen/geometry';
import { type DeskPhone, startPhone } from './phone/startPhone';
import { loggedIn } from './support/login';
import { openStage } from './support/phone';

/** Bundling takes minutes while others use the machine. */
const BUNDLING_MS = 900_000;
/** A second press within this time is ignored. */
const PRESS_MS = 500;
/** A circle can be dragged after the finger has rested on it. */
const HOLD_MS = 500;
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

let stage: Awaited<ReturnType<typeof openStage>>;
let phone: DeskPhone;
beforeAll(async () => {
  stage = await openStage();
});
afterEach(() => phone.stop());
afterAll(() => stage.close());

const press = async (...names: string[]): Promise<void> => {
  for (const name of names) {
    await pause(PRESS_MS);
    await phone.press(name);
  }
};

describe.each(PLATFORMS)('on %s', (platform) => {
  beforeAll(() => refreshBundle(platform), BUNDLING_MS);

  async function start(user?: Account): Promise<void> {
    phone = startPhone({ platform, url: stage.url, memory: loggedIn(stage.community.world, user) });
    await phone.see('Recommended Friends');
  }

  it('opens a picture, zooms it where the fingers are, and closes it', async () => {
    const { width, height } = USUAL_SIZE;
    const fingers = { x: 150, y: height / 2 };
    /** What lies below the fingers, once it has come to rest. */
    async function picture(before?: Rect): Promise<Rect> {
      const { screen } = phone.surface;
      const touched = screen.touched(fingers.x, fingers.y);
      const place = touched && screen.placeOf(touched.box);
      await pause(PRESS_MS);
      return place && before?.x === place.x && before.width === place.width ? place : picture(place);
    }
    const shareLeft = ({ x, width: whole }: Rect): number => (fingers.x - x) / whole;

    await start();
    await press('Discover', 'View Photo');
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
    await press('Home');
    expect(phone.faults).toEqual([]);
  });

  it('sorts the circles that a finger drags, also from the edge of the screen', async () => {
    const { world } = stage.community;
    const ada = world.createAccount({ nickname: 'Ada', sex: 2 });
    ada.circleOrder = [1, 2, 3];
    for (const id of ada.circleOrder) world.circles.join(id, ada);
    await start(ada);
    await press('Discover', 'Circle', 'My circles');
    await phone.see('Hold and drag to sort');
    await pause(PRESS_MS);
    const { y } = phone.user.placeOf('Cat Research Lab');
    await phone.user.drag(
      [
        { x: 20, y },
        { x: 220, y },
      ],
      HOLD_MS,
    );
    await press('Confirm');
    await expect.poll(() => ada.circleOrder).toEqual([2, 3, 1]);
    expect(phone.faults).toEqual([]);
  });
});
