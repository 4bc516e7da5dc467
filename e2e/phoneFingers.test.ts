import { describe, expect, it } from 'vitest';
import { PLATFORMS } from '../scripts/phoneBundle';
import type { Rect } from './phone/screen/geometry';
import { pressAll, simulatePhones } from './support/simulatedPhones';

/** A page comes to rest within this time. */
const REST_MS = 500;
/** A circle can be dragged after the finger has rested on it. */
const HOLD_MS = 500;
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

const phones = simulatePhones();

describe.each(PLATFORMS)('on %s', (platform) => {
  it('opens a picture, zooms it where the fingers are, and closes it', async () => {
    const phone = await phones.start(platform);
    const { width, height } = phone.surface.screen.device;
    const fingers = { x: 150, y: height / 2 };
    /** What lies below the fingers, once it has come to rest. */
    async function picture(before?: Rect): Promise<Rect> {
      const { screen } = phone.surface;
      const touched = screen.touched(fingers.x, fingers.y);
      const place = touched && screen.placeOf(touched.box);
      await pause(REST_MS);
      return place && before?.x === place.x && before.width === place.width ? place : picture(place);
    }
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
    await pressAll(phone, 'Home');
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
