import { describe, expect, it } from 'vitest';
import { PLATFORMS } from '../scripts/phoneBundle';
import type { DeskPhone } from './phone/startPhone';
import { pressAll, simulatePhones } from './support/simulatedPhones';

const POCKET_MS = 5000;
/** Another sound may begin with a delay. */
const DELAY_MS = 1000;
const TOUCH_MS = 40;
/** Of a film that fills the screen. */
const MIDDLE = { x: 195, y: 400 };
const PARTY = 'party';
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

const phones = simulatePhones();
let phone: DeskPhone;

describe.each(PLATFORMS)('on %s', (platform) => {
  const heard = (): string[] => [...phone.players.heard, ...(phone.hearsParty() ? [PARTY] : [])];
  /** Waits until only this is heard, or nothing, and for good. */
  async function hear(sound?: string): Promise<void> {
    const expected = sound ? [expect.stringContaining(sound)] : [];
    await expect.poll(heard).toEqual(expected);
    await pause(DELAY_MS);
    expect(heard()).toEqual(expected);
  }

  async function minimiseParty(): Promise<void> {
    await pressAll(phone, 'Late Night Radio');
    await phone.see('Say something~');
    if (platform === 'android') phone.goBack();
    else await phone.press('Back');
    await hear(PARTY);
  }

  it('always plays one thing: the film, else the voice post, else the party; in the pocket no film', async () => {
    const { world } = phones;
    phone = await phones.start(platform);
    const { players, foreground } = phone;
    const talk = world.posts.all.find(({ voice }) => voice);
    const film = world.posts.all.find(({ video }) => video);
    const [words, pictures] = [talk?.voice?.voiceUrl, film?.video?.videoUrl];
    await minimiseParty();

    const { moduleMgr } = phone.app();
    moduleMgr.push('PostDetail', { param: { data: { id: talk?.id } } });
    await pressAll(phone, `Tap to play 00:${talk?.voice?.timeLength}`);
    await hear(words);
    moduleMgr.push('VideoDetail', { param: { data: { id: film?.id } } });
    await hear(pictures);
    await phone.stayInPocket(POCKET_MS);
    await hear(PARTY);
    phone.takeOutOfPocket();
    await hear(pictures);
    // So short that the app doesn't render in between.
    foreground.cover();
    foreground.comeBack();
    await hear(pictures);
    // The voice post goes on, although iPhones tell its player, too, of the lost connection.
    players.lose();
    await hear(words);
    moduleMgr.goBack();
    await phone.stayInPocket(POCKET_MS);
    await hear(words);
    phone.takeOutOfPocket();
    // Aloud, nothing may begin by itself.
    players.unplug();
    await hear();
    players.plugIn();
    await hear(PARTY);
    expect(players.keepsDisplayOn).toBe(false);
    expect(phone.faults).toEqual([]);
  });

  // Behind a dark display, an Android couldn't load the next voice post.
  it.runIf(platform === 'android')(
    'lets the display go off during mere music, but not during voice posts',
    async () => {
      phone = await phones.start(platform);
      await pressAll(phone, 'Anonymous');
      await hear('star_music');
      expect(phone.players.keepsDisplayOn).toBe(false);
      const talk = phones.world.posts.all.find(({ voice }) => voice);
      phone.app().moduleMgr.push('PostDetail', { param: { data: { id: talk?.id } } });
      await pressAll(phone, `Tap to play 00:${talk?.voice?.timeLength}`);
      await hear(talk?.voice?.voiceUrl);
      expect(phone.players.keepsDisplayOn).toBe(true);
    },
  );

  it('pauses a voice post in the pocket for a phone call, and a film for an alarm', async () => {
    const { world } = phones;
    phone = await phones.start(platform, { user: world.createAccount({ nickname: 'Eve', sex: 2 }) });
    const { players } = phone;
    const talk = world.posts.all.find(({ voice }) => voice);
    const film = world.posts.all.find(({ video }) => video);
    const { moduleMgr } = phone.app();
    moduleMgr.push('PostDetail', { param: { data: { id: talk?.id } } });
    await pressAll(phone, `Tap to play 00:${talk?.voice?.timeLength}`);
    await hear(talk?.voice?.voiceUrl);
    await phone.stayInPocket(POCKET_MS);
    players.interrupt(true);
    await hear();
    players.interrupt(false);
    phone.takeOutOfPocket();
    // An iPhone leaves it to the user.
    if (platform === 'ios') await pressAll(phone, 'Paused', 'Keep playing');
    await hear(talk?.voice?.voiceUrl);

    moduleMgr.push('VideoDetail', { param: { data: { id: film?.id } } });
    await hear(film?.video?.videoUrl);
    players.interrupt(true);
    await hear();
    players.interrupt(false);
    if (platform === 'ios') {
      await expect.poll(() => phone.user.has('Pause')).toBe(false);
      // The hint of the first film would take the touch.
      await expect.poll(() => phone.user.text()).not.toContain('Scroll up');
      const release = phone.user.touch(MIDDLE.x, MIDDLE.y);
      await pause(TOUCH_MS);
      release();
    }
    await hear(film?.video?.videoUrl);
    expect(phone.faults).toEqual([]);
  });

  it('loads no film on mobile data before somebody starts it; back on Wi-Fi others play by themselves', async () => {
    phone = await phones.start(platform);
    phone.tell('network.onChanged', { type: 'cellular' });
    const { id } = phones.world.posts.all.find(({ video }) => video) ?? {};
    const { moduleMgr } = phone.app();
    moduleMgr.push('VideoDetail', { param: { data: { id } } });
    await phone.press('Pause');
    await phone.see('Send your comment');
    expect(phone.players.loaded).toEqual([]);
    await phone.press('Keep playing');
    await expect.poll(() => phone.players.loaded).toHaveLength(1);
    const [first] = phone.players.loaded;
    phone.tell('network.onChanged', { type: 'wifi' });
    await phone.user.drag([
      { x: 200, y: 100 },
      { x: 200, y: 700 },
    ]);
    await expect.poll(() => phone.players.heard).toEqual([expect.not.stringContaining(first ?? '')]);
    // Slow phones need half a second to draw the next page.
    moduleMgr.goBack();
    expect(phone.players.heard).toEqual([]);
  });

  it('plays a film from its start when it is in sight again, also on a slow line', async () => {
    phone = await phones.start(platform);
    const film = phones.world.posts.all.find(({ video }) => video);
    const turn = (from: number, to: number) =>
      phone.user.drag([
        { x: 200, y: from },
        { x: 200, y: to },
      ]);
    phone.app().moduleMgr.push('VideoDetail', { param: { data: { id: film?.id } } });
    await hear(film?.video?.videoUrl);
    await expect.poll(() => phone.user.text()).not.toContain('Scroll up');
    await turn(600, 100);
    await expect.poll(heard).toEqual([expect.not.stringContaining(film?.video?.videoUrl ?? '')]);
    await turn(100, 600);
    await hear(film?.video?.videoUrl);
  });

  it('lets a character say their words once, and again when the user asks', async () => {
    phone = await phones.start(platform);
    const role = phones.world.circles.game.roles()[0]!;
    phone.app().moduleMgr.push('GuardRole', { param: role });
    for (const start of [() => {}, () => phone.press('Play')]) {
      await start();
      await hear(role.roleVoice);
      phone.players.finish();
      await hear();
    }
  });

  it.runIf(platform === 'android')('starts no voice post by itself in a new window', async () => {
    phone = await phones.start(platform);
    const talk = phones.world.posts.all.find(({ voice }) => voice);
    phone.app().moduleMgr.push('PostDetail', { param: { data: { id: talk?.id } } });
    await pressAll(phone, `Tap to play 00:${talk?.voice?.timeLength}`);
    await hear(talk?.voice?.voiceUrl);
    await phone.renewWindow();
    await hear();
    await pressAll(phone, 'Paused', 'Keep playing');
    await hear(talk?.voice?.voiceUrl);
  });

  it('plays what the user has started last, and then only what that has interrupted', async () => {
    const { world } = phones;
    phone = await phones.start(platform, { user: world.createAccount({ nickname: 'Ada', sex: 2 }) });
    const { players } = phone;
    const talk = world.posts.all.find(({ voice }) => voice);
    const film = world.posts.all.find(({ video }) => video);
    const speaker = [...world.accounts.values()].find(({ voiceSign }) => voiceSign);
    const [words, pictures, greeting] = [talk?.voice?.voiceUrl, film?.video?.videoUrl, speaker?.voiceSign];
    const { moduleMgr } = phone.app();
    const open = (id?: number) => moduleMgr.push('PostDetail', { param: { data: { id } } });
    await minimiseParty();
    const startByDisc = async () => {
      await phone.press('Paused');
      await phone.press('Keep playing');
    };
    open(talk?.id);
    await pressAll(phone, `Tap to play 00:${talk?.voice?.timeLength}`);
    await hear(words);

    open(film?.id);
    await hear(pictures);
    await startByDisc();
    await hear(words);
    await phone.press('Keep playing');
    await hear(pictures);
    players.unplug();
    await hear();
    players.plugIn();
    await hear(PARTY);
    moduleMgr.goBack();
    await hear(PARTY);

    await startByDisc();
    await hear(words);
    moduleMgr.push('CPersonalPage', { param: { userId: speaker?.id } });
    await phone.press(`Voice signature ${greeting?.timeLength}"`);
    await hear(greeting?.voiceUrl);
    await hear(words);
    expect(phone.faults).toEqual([]);
  });
});
