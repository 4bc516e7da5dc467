import { describe, expect, it } from 'vitest';
import { PLATFORMS } from '../scripts/phoneBundle';
import { pressAll, simulatePhones } from './support/simulatedPhones';

const ROOM = 'Late Night Radio';
/** So long a download gives a person time to press something. */
const SLOW_MS = 3000;
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

const phones = simulatePhones();

describe.each(PLATFORMS)('on %s', (platform) => {
  it('an evening with music survives a broken song, a pause while loading, a lost line and a ban', async () => {
    const { world } = phones;
    const room = [...world.parties.rooms.values()].find(({ name }) => name === ROOM)!;
    const phone = await phones.start(platform, { user: world.accounts.get(room.ownerId) });
    const { music, songs } = phone;
    /** What everybody hears, and what the guests' phones show. */
    const evening = () => [music.heard?.replace(/^.*\/|\.mp3/g, ''), room.music?.musicId, room.music?.playStatus];
    const hear = (...expected: unknown[]) => expect.poll(evening, { timeout: 20_000 }).toEqual(expected);

    /** Changes the list of songs, to which new ones are added at the top. */
    async function change(isDelete: 0 | 1, ...ids: string[]): Promise<void> {
      const { musicCtrl } = phone.app();
      for (const musicId of ids)
        await new Promise<void>((done) => musicCtrl.musicCollect({ roomId: room.id, musicId, isDelete }, done));
    }

    await pressAll(phone, ROOM);
    await phone.see('Say something~');
    await change(1, 'm5');
    await change(0, 'm6', 'm4', 'm2');
    await pressAll(phone, 'More', 'Music', 'Added 3');
    await phone.press('Paper Boats', 'button');
    await hear('m2', 'm2', true);
    await pressAll(phone, 'Close');
    // Wherever the player is dropped, the system's buttons don't take its presses.
    const { x, y, width, height } = phone.user.placeOf('Next');
    const finger = { x: x + width / 2, y: y + height / 2 };
    await phone.user.drag([finger, { ...finger, y: phone.surface.screen.device.height }]);

    songs.broken.add('m4');
    music.finish();
    await hear('m6', 'm6', true);

    songs.downloadMs = SLOW_MS;
    await change(0, 'm5');
    await pressAll(phone, 'Next', 'Pause');
    await hear(undefined, 'm5', false);
    await pressAll(phone, 'Play');
    await hear('m5', 'm5', true);

    phone.setOnline(false);
    await pressAll(phone, 'Pause');
    await expect.poll(() => music.heard).toBeUndefined();
    phone.setOnline(true);
    await hear(undefined, 'm5', false);
    await pressAll(phone, 'Play');
    await hear('m5', 'm5', true);

    // The next one has to be downloaded.
    await change(1, 'm2');
    songs.broken.clear();
    music.finish();
    world.parties.tell(room, 'MANAGE_UPDATE_ROOM_MUSIC', { data: { isBanMusic: 1 } });
    await hear(undefined, 'm5', false);
    phone.setOnline(false);
    phone.setOnline(true);
    await pause(SLOW_MS * 2);
    expect(evening()).toEqual([undefined, 'm5', false]);
    expect(phone.faults).toEqual([]);
  });
});
