import { DAY_MS } from '../../src/data/durations';
import type { RecordOf } from '../../src/data/records';
import { gradeOf, levelOf } from './levels';
import { addressOf } from './numbers';
import { birthdayForOthers, signOf, tagsOf } from './profiles';
import { type EVERYBODY, inReadersLanguage } from './reader';
import { medalsOf } from './wallet';
import type { Words } from './words';
import type { Account, Person, World } from './world';

/** The item type of avatar frames. */
const FRAME = 2;

/** The avatar frame that a user wears, until it expires. */
const frameOf = ({ belongings }: Account) =>
  belongings.find(({ isUse, btype, endTime }) => isUse && btype === FRAME && !(endTime && endTime < Date.now()));

/**
 * All that others learn about somebody comes from this module, which knows who reads it and how they know that person: by
 * name, behind a mask, blocked, or no longer. By the type of accounts, nothing else can read a profile.
 */
export type Audience = Account | typeof EVERYBODY;
/** Somebody, or their number. */
export type Who = Account | number;
export interface Face {
  accountId: number;
  uid: string;
  nickname: string;
  headImage: string;
}

/** A user's profile, for their own app and for what the community itself does with it. */
export const ownProfile = (me: Account): Person => me as Person;

export const idOf = (who: Who): number => (typeof who === 'number' ? who : who.id);
/** Whether somebody has blocked the reader, who then learns nothing new of them. */
export const isHiddenFrom = ({ talks }: World, reader: Audience, accountId: number): boolean =>
  'id' in reader && talks.hasBlocked(accountId, reader.id);

const NOBODY: Words<string> = { en: 'Deleted account', zh: '已注销的账号' };

/** The name and picture of somebody. Those who have blocked the reader keep them: the two may have written to each other. */
export function faceFor(world: World, reader: Audience, who: Who, isMasked = false): Face {
  const account = world.accounts.get(idOf(who));
  if (isMasked && account && 'id' in reader) {
    const { id: accountId, uid } = world.masks.of(reader, account);
    return { accountId, uid, nickname: '', headImage: '' };
  }
  if (!account || !world.isHere(account))
    return { accountId: idOf(who), uid: '', nickname: inReadersLanguage(NOBODY), headImage: '' };
  const { id: accountId, uid, nickname, headImage } = ownProfile(account);
  return { accountId, uid, nickname, headImage };
}

export interface PublicRecord extends RecordOf<'IAccountInfo'>, Face {
  accountId: number;
  uid: string;
  nickname: string;
  headImage: string;
}
/** The public record of somebody, as far as the reader may know it. */
export function recordFor(world: World, reader: Audience, who: Who, isMasked = false): PublicRecord {
  const account = world.accounts.get(idOf(who));
  const isNamed = !isMasked && !!account && world.isHere(account);
  if (isNamed && !isHiddenFrom(world, reader, account.id)) {
    const person = ownProfile(account);
    return account === reader ? { ...publicInfo(person), birthday: person.birthday } : publicInfo(person);
  }
  const face = faceFor(world, reader, who, isMasked);
  return { ...face, sex: account?.sex, vostaId: isNamed ? String(face.accountId) : undefined };
}

function publicInfo(account: Person) {
  const { id, uid, nickname, sex, headImage, background, birthday, signature, city } = account;
  return {
    accountId: id,
    uid,
    nickname,
    sex,
    headImage,
    background,
    birthday: birthday && account.settings.showAge ? birthdayForOthers(birthday) : undefined,
    signature,
    vostaId: String(id),
    // Stands in for the place of their IP address.
    ipCity: city,
    // Apps keep the last value of a missing field, so a deleted voice would stay.
    voiceSign: account.voiceSign ?? {},
    constellation: signOf(birthday),
    accountType: account.verified?.accountType,
    vostaLvl: levelOf(account.charm),
    wealthLvl: levelOf(account.wealth),
    grade: gradeOf(account.points),
    userBageList: medalsOf(account, Date.now()),
    // Users can hide their ranks, and their age.
    roleVipList: account.settings.showVipBadge ? account.ranks : [],
    showAge: account.settings.showAge,
    headFrame: String(frameOf(account)?.itemId ?? ''),
  };
}

/** A user's record for their own app. */
export function ownRecord(me: Account, token?: string) {
  const account = ownProfile(me);
  const { id, username: name, phone, email = '', createTime, wallet, points, payoutAccount } = account;
  const { birthday, province, city } = account;
  const { headImage = '', background = '', voiceSign = {} } = account.inReview ?? {};
  return {
    ...publicInfo(account),
    newHeadImage: headImage,
    newBackground: background,
    newVoiceSign: voiceSign,
    id,
    name,
    email,
    createTime,
    registerTime: Math.floor(createTime / 1000),
    days: Math.floor((Date.now() - createTime) / DAY_MS),
    ...wallet,
    vostaness: points,
    birthday,
    province,
    city,
    headFramems: frameOf(account)?.endTime?.toString(),
    userTags: tagsOf(account),
    phone: phone ? addressOf(phone, account.countryCode) : '',
    // Users who registered by phone log in with codes.
    isPhoneRegister: account.password ? 0 : 1,
    isUserAdmin: Number(!!account.isUserAdmin),
    teenagerModeOpen: account.teenagerCode ? 1 : 0,
    ...account.card,
    ...account.mute,
    ...(account.isTester && { whileUser: 1, isConsoleWhileUser: 1 }),
    ...account.preferences,
    thirdPartyPlatforms: [{ platform: '2', account: payoutAccount, isBind: Number(!!payoutAccount) }],
    ...(token && { token }),
  };
}
