/*
 * Plays through parties as their owners, helpers and guests would, with requests whose error codes
 * are compared, and looks into the world for the effects. Most tests use the one party of `OWNER`,
 * so seats, rights and bans pass from one test to the next and their order matters. Where a test
 * needs a situation that requests can't easily produce, it sets the state directly or replaces a
 * method or the timers for a while. The last tests end that party and continue with others.
 */
import { expect, it, vi } from 'vitest';
import { PARTY_GAMES } from '../src/data/config/parties';
import { GAME_STATUS } from '../src/data/config/rooms';
import { CFG_ID } from '../src/data/messages';
import { INTIMACY_TASK } from '../src/data/requests/intimacy';
import { TOGETHER } from './community/bonds';
import { conversationOf } from './community/parties';
import { partyRecord } from './community/partyRecords';
import { packageTot } from './community/wallet';
import { DENIED } from './router';
import { openCommunity } from './testing';

const { world, post } = openCommunity();

const [GUIDE, OWNER, HELPER, SINGER, GUEST] = [10001, 10002, 10003, 10009, 10012];
/** Nobody logs in as this host. */
const SIMULATED = 10006;
/**
 * This object is looked up once and read again after each request, so the tests see changes of the
 * live party. In `seats`, 0 means free and -1 locked; other values are account ids.
 */
const room = world.parties.ownedBy(OWNER)!;
const ROOM = '/game/trtc/room';
/**
 * A request that succeeds has no code, so success is compared with undefined.
 */
const OK = undefined;
const { SENSITIVE_WORD: RUDE } = CFG_ID.c_msgCode;
/**
 * `CLOSED` is the answer for a party that has ended, but also for users who are not inside, as the
 * first test shows.
 */
const [BARRED, CLOSED, TAKEN, GONE, NO_RIGHT, MUTED] = [4003, 4009, 4010, 4012, 4090, 4213];

/** The error code of that user's request about the room; undefined if it succeeds. */
async function ask(id: number, path: string, body: object = {}): Promise<number | undefined> {
  const token = world.logins.start(world.accounts.get(id)!, 'community');
  // `body` comes after `roomId`, so a test can name another party in it.
  return (await post(`/community${path}`, { roomId: room.id, ...body }, { token })).msg?.code;
}
/**
 * Type 1 takes a seat; the same request with type 0 leaves it.
 */
const sit = (id: number, index: number) => ask(id, `${ROOM}/setMicrophone/common`, { index, type: 1 });
const enter = (id: number) => ask(id, `${ROOM}/enter/common`);
const remove = (id: number) => ask(OWNER, `${ROOM}/kickOutRoomUser/common`, { targetAccountId: id });
const ban = (id: number) => ask(OWNER, '/game/trtc/roomBlack/updateBlack/common', { targetAccountId: id, type: 1 });

it('gives a seat to one person, who must be in the room and allowed to speak', async () => {
  expect(await sit(GUIDE, 5)).toBe(CLOSED);
  await enter(GUIDE);
  // Both ask for seat 5 without waiting for each other, and only the first gets it. The other is
  // told `TAKEN`.
  expect(await Promise.all([sit(GUIDE, 5), sit(SINGER, 5)])).toEqual([OK, TAKEN]);
  await ask(OWNER, `${ROOM}/forbidSpeak`, { forbidAccountId: GUIDE, forbidTime: 5 });
  // Forbidding somebody to speak also frees the seat: 5 is already 0 before the next attempt is
  // made.
  expect([room.seats[5], await sit(GUIDE, 6)]).toEqual([0, MUTED]);
  await ask(OWNER, `${ROOM}/relieveForbidSpeak`, { forbidAccountId: GUIDE });
  // The elements are evaluated from left to right, so the seats are read after the request.
  // Sitting down on 6 must not leave the user on 5 as well.
  expect([await sit(GUIDE, 6), room.seats[5], room.seats[6]]).toEqual([OK, 0, GUIDE]);
});

it('lists owners once who have taken another seat or none, when they come back or change the type of the party', async () => {
  // Gives the positions of the owner in seats and audience together, so an owner who is listed
  // twice yields two numbers.
  const placesOf = () => [...room.seats, ...room.audiences].flatMap((id, at) => (id === OWNER ? at : []));
  // Coming back must not put the owner on a second seat: 3 remains the only place.
  expect([await sit(OWNER, 3), await enter(OWNER), placesOf()]).toEqual([OK, OK, [3]]);
  const switchTo = (gameType: number) => ask(OWNER, '/game/sud/switchGame', { gameType });
  // A change of the type brings the owner back to seat 0, from seat 3 here and from the audience
  // below.
  expect([await switchTo(2), placesOf()]).toEqual([OK, [0]]);
  await ask(OWNER, `${ROOM}/setMicrophone/common`, { type: 0 });
  await enter(OWNER);
  expect([placesOf().length, await switchTo(1), placesOf()]).toEqual([1, OK, [0]]);
});

it('opens one party for an owner who presses again because the answer was lost, with the latest name and type', async () => {
  const open = (name: string, gameType: number) => ask(SINGER, `${ROOM}/create/common`, { name, gameType });
  await open('Songs', 1);
  const own = world.parties.ownedBy(SINGER)!;
  await open('Riddles', 2);
  // `toBe` asks for the same object: the second request has to change the existing party instead
  // of replacing it.
  expect(world.parties.ownedBy(SINGER)).toBe(own);
  expect(own).toMatchObject({ name: 'Riddles', gameType: 2, seats: [SINGER, ...own.seats.slice(1)] });
  world.parties.end(own);
});

it('counts a game for two friends who play it in the party of somebody else', async () => {
  const [one, other] = [world.createAccount({ nickname: 'Ann' }), world.createAccount({ nickname: 'Ben' })];
  // Following each other is what makes the two friends.
  world.follow(one, other, true);
  world.follow(other, one, true);
  // The seats are filled directly, which keeps the others as they are. The owner plays too but is
  // no friend of either, and only the pair is counted.
  room.seats = [OWNER, one.id, other.id, ...room.seats.slice(3)];
  await ask(OWNER, INTIMACY_TASK.finishPlayGame.path, { accountIds: [OWNER, one.id, other.id] });
  expect(world.bonds.timesToday(world.bonds.of(one.id, other.id), TOGETHER.play)).toBe(1);
  // Frees the seats for the tests that follow.
  for (const { id } of [one, other]) world.parties.leave(id);
});

it('counts a game with a simulated host, who has no phone to report it', async () => {
  const [guest, host] = [world.createAccount({ nickname: 'Ann' }), world.accounts.get(SIMULATED)!];
  world.follow(guest, host, true);
  world.follow(host, guest, true);
  const party = world.parties.ownedBy(host.id)!;
  world.parties.enter(party.id, guest);
  party.seats[1] = guest.id;
  // No game is really running in the test, so the world is made to say that one is. The guest's
  // request then has to count for the host too.
  vi.spyOn(world.games, 'isPlaying').mockReturnValue(true);
  await ask(guest.id, '/game/sud/startGame/v2', { roomId: party.id, gameTypeStatus: GAME_STATUS.running });
  // The real method returns before the check, so a failure there doesn't leave the replacement
  // behind for other tests.
  vi.restoreAllMocks();
  expect(world.bonds.timesToday(world.bonds.of(guest.id, host.id), TOGETHER.play)).toBe(1);
});

/**
 * The first of January has been reached on any day of the year, so the age is exactly `yearsAgo`.
 * In 2030, `born(11)` gives 2019/01/01.
 */
const born = (yearsAgo: number): string => `${new Date().getFullYear() - yearsAgo}/01/01`;
/**
 * The birthday stands in the middle of the card's number: 2019/01/01 becomes 20190101 after the
 * first six digits, followed by four more.
 */
const cardOf = (birthday: string) => ({
  realName: '王小明',
  credentialsNumber: `110101${birthday.replaceAll('/', '')}1234`,
  isRealName: '1',
});
// The first and the last row contradict themselves on purpose: the card decides in both
// directions, and the stated birthday counts only without a card. The codes belong to hosting,
// being matched and giving, in this order.
it.each([
  ['who are too young by their card', { card: cardOf(born(11)), birthday: born(30) }, [4084, 4312, 4309]],
  ['who say so themselves', { birthday: born(11) }, [4084, 4312, 4309]],
  ['who are older by their card than they say', { card: cardOf(born(30)), birthday: born(11) }, [OK, OK, OK]],
])('lets users into parties, but not host, meet adults or give diamonds, %s', async (_who, about, answers) => {
  const LOLLIPOP = 10004;
  const young = world.createAccount(about);
  // Enough for the gift, as the last row shows, so the refusals in the other rows can't come from
  // an empty wallet.
  young.wallet.dmd = 10;
  const gift = { tipGiftId: LOLLIPOP, tipNumber: 1, target: SINGER };
  expect([
    await enter(young.id),
    await ask(young.id, `${ROOM}/create/common`, { name: 'Toys' }),
    await ask(young.id, '/game/sud/matchParty', { gameType: PARTY_GAMES.fiveInARow.type }),
    await ask(young.id, '/mall/sendGift/send', gift),
  ]).toEqual([OK, ...answers]);
});

it('seats players who choose a game only where somebody can start it', async () => {
  const host = world.createAccount({ nickname: 'Tove' });
  world.logins.start(host, 'community');
  // The host has a login but no open connection in the test, so the world is made to report one.
  const isConnected = vi.spyOn(world, 'isConnected').mockReturnValue(true);
  const gameType = 4;
  const party = world.parties.open(host, { name: 'Stones', gameType });
  world.parties.noteVisit(party, host);
  // Tells to which party the guest is led, and takes the guest out again so that each call starts
  // alike.
  const chosen = async () => {
    await ask(GUEST, '/game/sud/matchParty', { gameType });
    const { id } = world.parties.withUser(GUEST)!;
    world.parties.leave(GUEST);
    return id;
  };
  expect(await chosen()).toBe(party.id);
  // Its only free seat belongs to whoever was led there first.
  await ask(SINGER, '/game/sud/matchParty', { gameType });
  // The singer now holds the seat, so the guest must end up in some other party; which one doesn't
  // matter.
  expect([world.parties.withUser(SINGER)?.id, await chosen()]).toEqual([party.id, expect.not.toBeOneOf([party.id])]);
  // The seat is free again, so only the lost connection can explain the next result.
  world.parties.leave(SINGER);
  isConnected.mockReturnValue(false);
  expect(await chosen()).not.toBe(party.id);
  isConnected.mockReturnValue(true);
  // The host is connected again but sits in another party, and so couldn't start the game here.
  world.parties.enter(room.id, host);
  expect(await chosen()).not.toBe(party.id);
  isConnected.mockRestore();
  world.parties.end(party);
});

it("shows an owner's pictures to the others after a review, but not those that were taken back", async () => {
  // Only `setTimeout` is replaced; the clock stays real, and the review can be brought to its end
  // without waiting.
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  // Looks at the party as the guide, since the owner may see pictures that the others don't see
  // yet.
  const shown = () => {
    const { cover, playWay } = partyRecord(world, room, world.guide);
    return [cover, playWay?.bg];
  };
  const [before] = shown();
  const topic = { enableStatus: 1, name: 'Stories', desc: '' };
  const show = () => ask(OWNER, `${ROOM}/openPlay/common`, { ...topic, bg: 'sea.jpg' });
  await ask(OWNER, `${ROOM}/updateSet/common`, { cover: 'tea.jpg' });
  await show();
  // Before the review ends, the others still have the old cover and no background, while both new
  // pictures are noted as waiting.
  expect([shown(), world.partyPictures.stateOf(world.accounts.get(OWNER)!)]).toMatchObject([
    [before, undefined],
    { newUrl: 'tea.jpg', newBg: 'sea.jpg' },
  ]);
  // Closing the topic takes its picture back. It is then opened without one, so the review that
  // was already running must not add `sea.jpg` afterwards.
  await ask(OWNER, `${ROOM}/openPlay/common`, { enableStatus: 0 });
  await ask(OWNER, `${ROOM}/openPlay/common`, topic);
  vi.advanceTimersByTime(60_000);
  expect(shown()).toEqual(['tea.jpg', undefined]);
  // Sent once more and not taken back, the same picture does appear.
  await show();
  vi.advanceTimersByTime(60_000);
  expect(shown()).toEqual(['tea.jpg', 'sea.jpg']);
  vi.useRealTimers();
});

it('lets helpers manage guests, but neither the owner nor each other', async () => {
  // Removing comes last, because the other actions need the target to be still in the party.
  const actions = (targetAccountId: number) => [
    [`${ROOM}/setMicrophoneStatus/common`, { accountId: targetAccountId, status: 1 }],
    [`${ROOM}/forbidSpeak`, { forbidAccountId: targetAccountId, forbidTime: 5 }],
    [`${ROOM}/setMicrophone/common`, { accountId: targetAccountId, type: 0 }],
    [`${ROOM}/kickOutRoomUser/common`, { targetAccountId }],
  ];
  // Equal answers are merged, so a single code in the result means that all four actions gave it.
  // They run one after another to keep their order.
  const all = async (by: number, target: number) => {
    const answers: unknown[] = [];
    for (const [path, body] of actions(target)) answers.push(await ask(by, path as string, body as object));
    return [...new Set(answers)];
  };
  // Without the owner's appointment a helper has no rights, even over a guest.
  expect(await all(HELPER, GUIDE)).toEqual([NO_RIGHT]);
  await ask(OWNER, `${ROOM}/houseOwnerSetAdmin/common`, { accountId: HELPER, checkHandle: 1 });
  await ask(OWNER, `${ROOM}/houseOwnerSetAdmin/common`, { accountId: SINGER, checkHandle: 1 });
  expect([await all(HELPER, OWNER), await all(HELPER, SINGER), await all(HELPER, GUIDE)]).toEqual([
    [NO_RIGHT],
    [NO_RIGHT],
    [OK],
  ]);
  // The party's settings stay with the owner, also after the appointment.
  expect(await ask(HELPER, `${ROOM}/updateSet/common`, { roomName: 'Mine now' })).toBe(NO_RIGHT);
});

it('takes a seat from nobody who has come since a keeper opened its menu', async () => {
  const SEAT = 4;
  const told: unknown[] = [];
  // `targetAccountId` is the person whom the keeper saw on the seat when opening the menu, or null
  // if it was free. Each answer is noted in `told`, and the state of the seat is returned.
  const lock = async (isLocked: boolean, targetAccountId: number | null = null) => {
    const status = isLocked ? -1 : null;
    told.push(await ask(OWNER, `${ROOM}/enableSeat/common`, { index: SEAT, status, targetAccountId }));
    return room.seats[SEAT];
  };
  await enter(GUEST);
  expect([await lock(true), await lock(false)]).toEqual([-1, 0]);
  await sit(GUEST, SEAT);
  // Unlocking leaves the guest seated. Locking fails if the keeper saw a free seat or somebody
  // else there.
  const others = [await lock(false), await lock(true), await lock(true, SINGER)];
  // Now the keeper names the one who really sits there, so the seat is taken away and locked.
  expect([others, await lock(true, GUEST)]).toEqual([[GUEST, GUEST, GUEST], -1]);
  expect(told).toEqual([OK, OK, OK, TAKEN, TAKEN, OK]);
  // The party is shared, so the seat is unlocked for later tests.
  await lock(false);
});

it('tells removed users the reason at their next request, and keeps them and banned users out', async () => {
  await enter(GUIDE);
  await remove(GUIDE);
  // The first request after the removal tells that the user is out, and a new attempt to enter is
  // refused with another code.
  expect([await ask(GUIDE, `${ROOM}/syncRoomStatus`), await enter(GUIDE)]).toEqual([CLOSED, BARRED]);
  expect(await enter(GUEST)).toBe(OK);
  const promote = () => ask(OWNER, `${ROOM}/houseOwnerSetAdmin/common`, { accountId: GUEST, checkHandle: 1 });
  // A banned guest is gone from the party and can't be appointed again.
  expect([await promote(), await ban(GUEST), await promote()]).toEqual([OK, OK, GONE]);
  expect([await ask(GUEST, `${ROOM}/syncRoomStatus`), await enter(GUEST)]).toEqual([CLOSED, BARRED]);
  // The ban has also ended the appointment from just before, so no right remains.
  expect(await ask(GUEST, `${ROOM}/forbidSpeak`, { forbidAccountId: GUIDE, forbidTime: 5 })).toBe(NO_RIGHT);
  // Removed and banned; the owner's list is the only way back.
  await enter(SINGER);
  await remove(SINGER);
  await ban(SINGER);
  // Taking somebody off the owner's list cancels the earlier removal too; otherwise the singer
  // would still be kept out.
  await ask(OWNER, '/game/trtc/roomBlack/updateBlack/common', { targetAccountId: SINGER, type: 0 });
  expect(await enter(SINGER)).toBe(OK);
});

it('shows guests no rude words of a party', async () => {
  const rude = 'Fuck this place';
  const texts = [
    ['update/common', { name: rude }],
    ['updateSet/common', { roomName: rude }],
    ['updateAnnounce/common', { msg: rude, showFlag: 1 }],
    ['openPlay/common', { enableStatus: 1, name: 'Stories', desc: rude }],
  ] as const;
  const answers = await Promise.all(texts.map(([path, body]) => ask(OWNER, `${ROOM}/${path}`, body)));
  const guide = world.accounts.get(GUIDE)!;
  // All four texts must be refused with the same code, and none may have been stored in spite of
  // the refusal.
  expect([new Set(answers), JSON.stringify(partyRecord(world, room, guide))]).toEqual([
    new Set([RUDE]),
    expect.not.stringContaining(rude),
  ]);
});

it('shows a rented background for the time that was paid', async () => {
  const [RENTED, FREE, PLAIN] = [51006, 50033, 50032];
  // The second value says whether the end of the rent lies ahead. It is false for a background
  // without an end, too.
  const shown = () => {
    const { bg, bgEndTime } = partyRecord(world, room, world.guide);
    return [bg, Number(bgEndTime) > world.now()];
  };
  const put = (bg: number) => ask(OWNER, `${ROOM}/updateSet/common`, { bg });
  expect(await put(RENTED)).toBe(DENIED);
  const owner = world.accounts.get(OWNER)!;
  owner.wallet.gold = 20_000;
  await ask(OWNER, '/mall/shop/buyGood', { id: RENTED });
  await put(RENTED);
  expect(shown()).toEqual([RENTED, true]);
  // Only the list of backgrounds shows it, not the backpack.
  expect(packageTot(owner)?.list).not.toContainEqual(expect.objectContaining({ itemId: RENTED }));
  const rented = owner.belongings.find(({ itemId }) => itemId === RENTED)!;
  // Moves the end of the rent just into the past instead of waiting for it.
  rented.endTime = world.now() - 1;
  // The others see the plain background, although the owner has selected nothing new.
  expect(shown()).toEqual([PLAIN, false]);
  // It stays selected, and returns with the next payment.
  await ask(OWNER, '/mall/shop/buyGood', { id: RENTED });
  expect(shown()).toEqual([RENTED, true]);
  await put(FREE);
  expect(shown()).toEqual([FREE, false]);
});

it('lets guests leave a party that has ended, and keeps only banned users out of the next one', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  await enter(GUIDE);
  await remove(GUIDE);
  await ban(GUEST);
  const topic = { enableStatus: 1, name: 'Stories' };
  await ask(OWNER, `${ROOM}/openPlay/common`, { ...topic, bg: 'lake.jpg' });
  // The owner's leaving ends the party while the review of `lake.jpg` is still running.
  await ask(OWNER, `${ROOM}/userLeaveRoom`);
  expect([await ask(SINGER, `${ROOM}/userLeaveRoom`), await enter(SINGER)]).toEqual([OK, CLOSED]);
  const next = world.parties.open(world.accounts.get(OWNER)!, { name: 'Once more' });
  const { id: roomId } = next;
  // `room` is still the ended party, so the request has to name the new one.
  await ask(OWNER, `${ROOM}/openPlay/common`, { ...topic, roomId });
  vi.advanceTimersByTime(60_000);
  // The picture was sent for the previous party, and its review must not bring it into the next.
  expect(next.playWay).not.toHaveProperty('bg');
  vi.useRealTimers();
  const enterNext = (id: number) => ask(id, `${ROOM}/enter/common`, { roomId });
  // A removal lasts as long as the party, but a ban belongs to the owner's list and holds for the
  // next one.
  expect([await enterNext(GUIDE), await enterNext(GUEST)]).toEqual([OK, BARRED]);
});

it('tells a phone regularly only what is new in the party, and everything again after a lost answer or connection', async () => {
  const guest = world.createAccount({ nickname: 'Ida' });
  const token = world.logins.start(guest, 'community');
  const party = world.parties.open(world.createAccount({ nickname: 'Olaf' }), { name: 'Regulars' });
  world.parties.enter(party.id, guest);
  // The `phone` object stands for one connection: the same object is needed later to close it. All
  // connections here share one login.
  const connect = (phone: object) => world.messages.enter(guest.uid, conversationOf(party), { phone, login: token });
  /** The names of the people whom the answer describes; undefined if it says nothing of the party. */
  const update = async (syscRoomTime = 1) => {
    // A time of 0 asks for everything again, as a phone does that has missed an answer; 1 asks for
    // news.
    const { data } = await post(`/community${ROOM}/syncRoomStatus`, { roomId: party.id, syscRoomTime }, { token });
    const { accountInfoMap } = data.roomDetailTot?.map[party.id] ?? {};
    // An empty list therefore differs from undefined: the party has changed, but none of its
    // people.
    return accountInfoMap && Object.values<{ nickname: string }>(accountInfoMap).map(({ nickname }) => nickname);
  };
  const first = {};
  connect(first);
  expect([(await update())?.length, await update()]).toEqual([2, undefined]);
  world.parties.enter(party.id, world.createAccount({ nickname: 'Una' }));
  // Only the newcomer is described, and just once.
  expect([await update(), await update()]).toEqual([['Una'], undefined]);
  party.name = 'Friends';
  // The new name is news about the party, without anybody to describe.
  expect([await update(), await update()]).toEqual([[], undefined]);
  expect([(await update(0))?.length, await update()]).toEqual([3, undefined]);
  // The connection that has died is noticed only later.
  connect({});
  // While two connections of this login are open, it is unclear which has received what, so all
  // three people are described each time.
  expect([(await update())?.length, (await update())?.length]).toEqual([3, 3]);
  world.messages.exit(first);
  // After the old connection is closed, everything is sent one last time, and then only news
  // again.
  expect([(await update())?.length, await update()]).toEqual([3, undefined]);
});
