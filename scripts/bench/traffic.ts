import { photograph } from '../../e2e/support/photograph';
import { pressAll } from '../../e2e/support/simulatedPhones';
import { openVoiceDesk, speak } from '../../e2e/support/voicePhones';
import { PRIVATE } from '../../server/community/messages';
import { openTown, pause } from './built/town';
import { tones, upload, withPhones } from './built/voicePhones';
import type { Ratio } from './records';

const SETTLE_MS = 4000;
const MINUTE_MS = 60_000;
/** The regular update of a party. */
const UPDATE_MS = 15_000;

const ROSE = 10001;

const isAnswer = (path: string): boolean => /^\/(community|account|sdk)\//.test(path);
const isPrivateFile = (path: string): boolean => path.includes('/filePrivate/');
const isFilm = (path: string): boolean => path.includes('.mp4');
const isAnimation = (path: string): boolean => path.includes('.pag');
/** They go on loading for a while after the start. */
const isNoAnimation = (path: string): boolean => !isAnimation(path);

const sizeOf = (data: Buffer): number => Math.round(data.length / 1e5) / 10;

/** What a phone loads that is only started. */
export async function start(): Promise<Ratio[]> {
  const [ANIMATIONS_BEGIN_MS, QUIET_MS] = [10_000, 5000];
  const town = await openTown();
  const { traffic } = town;
  await town.phone('android');
  const answers = traffic.sum(isAnswer);
  await pause(ANIMATIONS_BEGIN_MS);
  for (let before = -1; before < traffic.sum(isAnimation); await pause(QUIET_MS)) before = traffic.sum(isAnimation);
  const animations = traffic.sum(isAnimation);
  await town.close();
  return [
    ['KB of answers to a start, of which 8 are their headers', answers, 30],
    ['KB of animations that load ahead', animations, 1600],
  ];
}

/** Somebody listens in a party of 300. */
export async function listening(): Promise<Ratio[]> {
  const town = await openTown();
  const { world, traffic } = town;
  const room = town.party(300);
  const phone = await town.phone('android');
  phone.app().enterParty(room.id);
  await phone.see('entered the party');
  await pause(UPDATE_MS + SETTLE_MS);
  const minute = await traffic.during(() => pause(MINUTE_MS), isNoAnimation);
  const [from, to] = room.seats.map((id) => world.accounts.get(id)!);
  const give = async () => {
    world.parties.receiveGifts(room, from!, world.gifts.give(from!, [to!], ROSE, 1, { roomId: room.id }));
    await pause(SETTLE_MS);
  };
  // The first one also brings the sign of the party's top givers.
  await give();
  const gift = await traffic.during(give, isNoAnimation);
  await town.close();
  return [
    ['KB a minute in a party of 300 at rest', minute, 10],
    ['KB for a gift there', gift, 3],
  ];
}

/** Somebody with many conversations comes out of a tunnel, and looks at photographs as cameras make them. */
export async function messages(): Promise<Ratio[]> {
  const [TALKS, PHOTOGRAPHS] = [800, 10];
  const town = await openTown();
  const { world, traffic } = town;
  const { guide } = world;
  const friends = town.friendsOf(guide, TALKS);
  for (const friend of friends) {
    world.talks.open(guide, friend, PRIVATE);
    world.talks.write(guide, friend, 'TEXT', 'Are you there?');
  }
  const [photographer] = friends;
  const data = await photograph();
  for (let at = 0; at < PHOTOGRAPHS; at++) {
    const file = new File([new Uint8Array(data)], `${at}.jpg`);
    const path = await world.uploads.take(file, { address: 'a', accountId: photographer!.id }, 'chatImage');
    world.talks.write(photographer!, guide, 'IMAGE', `/${path}`);
  }
  const phone = await town.phone('android');
  const tunnel = await traffic.during(async () => {
    town.cutMessages();
    await pause(3 * SETTLE_MS);
  }, isNoAnimation);
  await phone.press('Messages', 'tab');
  await pause(SETTLE_MS);
  const photographs = await traffic.during(async () => {
    await phone.press('Friend 0');
    await pause(SETTLE_MS);
    await phone.draw(1);
  }, isPrivateFile);
  await town.close();
  return [
    [`KB for a new connection with ${TALKS} conversations`, tunnel, 30],
    [`KB for a chat with ${PHOTOGRAPHS} photographs of ${sizeOf(data)} MB`, photographs, 300],
  ];
}

/** Somebody posts a photograph, and looks at films without starting one. */
export async function mobileData(): Promise<Ratio[]> {
  const [FILMS, FOOT, TOP] = [5, { x: 200, y: 700 }, { x: 200, y: 100 }];
  const town = await openTown();
  const { world, traffic } = town;
  const phone = await town.phone('android');
  const data = await photograph();
  town.memory(phone).files.set('library/new.jpg', data.toString('base64'));
  await pressAll(phone, 'Discover', 'New post');
  await phone.press('new.jpg', 'checkbox');
  const before = traffic.received;
  await phone.press('Post');
  await phone.see('Sent successfully');
  const posted = traffic.received - before;

  phone.tell('network.onChanged', { type: 'cellular' });
  const films = await traffic.during(async () => {
    const film = world.posts.all.find(({ video }) => video);
    phone.app().moduleMgr.push('VideoDetail', { param: { data: { id: film?.id } } });
    await phone.press('Pause');
    for (let at = 0; at < FILMS; at++) {
      await pause(1000);
      await phone.user.drag([FOOT, TOP]);
    }
    await pause(SETTLE_MS);
  }, isFilm);
  await town.close();
  return [
    [`KB to post a photograph of ${sizeOf(data)} MB`, posted, 600],
    [`KB of ${FILMS} films that nobody starts, on mobile data`, films, 200],
  ];
}

/** An open microphone, while nobody speaks. */
export async function silence(): Promise<Ratio[]> {
  const [GUIDE, MEASURED_S] = [10001, 10];
  const desk = await openVoiceDesk();
  const bytes = await withPhones(tones(0, 1000), async (phones) => {
    const { ownerId } = desk.room;
    const [host] = [await desk.enter(phones, ownerId), await desk.enter(phones, GUIDE)];
    desk.seat([ownerId]);
    await speak(host);
    await pause(SETTLE_MS);
    return upload(host, MEASURED_S * 1000);
  });
  await desk.close();
  return [['kbit/s from an open microphone in silence, to each listener', (bytes * 8) / 1000 / MEASURED_S, 5]];
}
