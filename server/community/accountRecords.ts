import { DAY_MS } from '../../src/data/durations';
import type { RecordOf } from '../../src/data/records';
import { gradeOf, levelOf } from './levels';
import { addressOf } from './numbers';
import { signOf, tagsOf } from './profiles';
import { medalsOf } from './wallet';
import type { Account } from './world';

/** The item type of avatar frames. */
const FRAME = 2;

/** The avatar frame that a user wears, until it expires. */
const frameOf = ({ belongings }: Account) =>
  belongings.find(({ isUse, btype, endTime }) => isUse && btype === FRAME && !(endTime && endTime < Date.now()));

/** All that users see of somebody who has blocked them: whom they have written to. */
export function faceOf({ id, uid, nickname, sex, headImage }: Account): RecordOf<'IAccountInfo'> {
  return { accountId: id, uid, vostaId: String(id), nickname, sex, headImage };
}

/** A user's public record. */
export function publicInfo(account: Account): RecordOf<'IAccountInfo'> {
  const { id, uid, nickname, sex, headImage, background, birthday, signature, city } = account;
  return {
    accountId: id,
    uid,
    nickname,
    sex,
    headImage,
    background,
    birthday: account.settings.showAge ? birthday : undefined,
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
export function ownRecord(account: Account, token?: string): RecordOf<'IAcc'> {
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
