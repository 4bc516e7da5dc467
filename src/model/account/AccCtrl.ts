/*
 * Holds the logged-in user's record and carries its changes to the places that show the user.
 * Server records enter through `updateTot` and the user's own profile through `getUserInfo`; both
 * end in `setData`, whose data event the bound `accountInfoCtrl` follows. Requests go out through
 * `ask`, and their callbacks then update what other managers show, such as rankings, posts and the
 * current party. The last opened profile is shared state, so later remarks and party changes reach
 * it only if its id matches.
 */
import { CFG_ID } from '../../data/messages';
import type { RecordOf, SyncData } from '../../data/records';
import { ACCOUNT, type ByVostaIds, type Follow, PEOPLE, type ProfileChanges } from '../../data/requests/accounts';
import { G, ke } from '../../framework';
import { type Id, isSame } from '../ids';
import { recordCtrl } from '../recordClass';
import type { RoomDetailCtrl } from '../rooms/RoomDetailCtrl';
import { AccountInfoCtrl, PersonalInfoCtrl, SHARED_FIELDS } from './AccountInfoCtrl';
import { announceFollow } from './follows';

const FRAME_CHECK_MS = 15_000;
const { THIS_UESR_BANNED } = CFG_ID.c_msgCode;
/**
 * The server describes two users' relation in two digits: whether the user follows the other, and whether the other
 * follows back.
 */
const FOLLOWS_BACK = 10;
/** The kind of change to a user, by the server's numbers. */
const REMARK = 7;

type Ban = Pick<RecordOf<'IAcc'>, 'banTime' | 'banType' | 'banEndTimeStamp'>;
type Behave = RecordOf<'IRoomBehaveData'>;
type Game = RecordOf<'IGameUserBehaviorVo'>;

/** The account that is logged in. */
export class AccCtrl extends recordCtrl('IAcc', ACCOUNT) {
  static __className = 'G.AccCtrl';
  accountInfoCtrl!: AccountInfoCtrl;
  /** The profile that was opened last. */
  profile?: PersonalInfoCtrl;
  private frameTimer?: ke.Timer;
  /**
   * Kept outside the record, so changing it raises no data event.
   */
  private game?: Game;

  override ctor_b(): void {
    super.ctor_b();
    this.accountInfoCtrl = new AccountInfoCtrl();
    // Copies the shared fields into the public record and from then on repeats their changes
    // there.
    this.accountInfoCtrl.$bindAccCtrl(this);
  }

  /**
   * Records without data change nothing. The timer is settled before the data is stored: a new
   * expiry restarts it, and a frame without one stops it, or the old timer would take away the new
   * frame.
   */
  updateTot(tot?: RecordOf<'IAccTot'>): void {
    if (!tot?.data) return;
    const data = ke.withoutOld(this, tot.data);
    if (data.headFramems) this.handleHeadFrameEnd(Number(data.headFramems));
    // Many records contain other changes only.
    else if ('headFrame' in data) this.stopFrameTimer();
    this.setData(data);
    ke.send('ON_ACC_DATA', data);
  }

  /** Removes the avatar frame when its time is over. */
  handleHeadFrameEnd(end: number): void {
    this.stopFrameTimer();
    // The end is compared with the clock every 15 seconds, so a frame that ends after 20 seconds
    // goes at the check after 30. An end that isn't a number fails the comparison, and the frame
    // goes at the first check.
    this.frameTimer = ke.setInterval(() => {
      if (end >= ke.DATE.now()) return;
      this.stopFrameTimer();
      this.setData({ headFrame: undefined, headFramems: undefined });
    }, FRAME_CHECK_MS);
  }
  private stopFrameTimer(): void {
    ke.clearInterval(this.frameTimer);
    this.frameTimer = undefined;
  }

  /**
   * The current party is noted before the request goes out, so that the reply can be judged
   * against it. For a banned user the profile is still built and kept as the last opened one, but
   * the caller gets the error code instead of the profile.
   */
  getUserInfo(
    userId: Id,
    kind: 'simple' | 'normal',
    onOk?: (profile: PersonalInfoCtrl) => void,
    onError?: ke.OnError,
  ): void {
    const row = kind === 'simple' ? PEOPLE.summary : PEOPLE.details;
    const room = G.roomDetailMgr.getCurRoomCtrl();
    const take = ({ userInfoGet = {} }: SyncData) => {
      const profile = this.makeProfile(userInfoGet, room);
      if (userInfoGet.isBlockedUser !== 1) return onOk?.(profile);
      ke.MSG.show(THIS_UESR_BANNED);
      onError?.({ code: THIS_UESR_BANNED });
    };
    this.ask(row, { userId }, take, onError);
  }

  /** `room` is the party in which this phone was when it sent the request. */
  private makeProfile(record: RecordOf<'IUserInfoGet'>, room: RoomDetailCtrl | undefined): PersonalInfoCtrl {
    const profile = new PersonalInfoCtrl();
    if (isSame(record.id, this.data.id)) {
      profile.accountInfoCtrl = this.accountInfoCtrl;
      // Null and missing fields are left out, so that the account keeps the values it has.
      const known = SHARED_FIELDS.map((field) => [field, Reflect.get(record.accountInfo ?? {}, field)] as const);
      const own: RecordOf<'IAcc'> = Object.fromEntries(
        known.filter(([, value]) => value !== undefined && value !== null),
      );
      // They stand beside the public record.
      if ('userTags' in record) own.userTags = record.userTags ?? [];
      const now = G.roomDetailMgr.getCurRoomCtrl();
      // This phone has moved meanwhile and knows better.
      if (now !== room) delete own.voiceRoomBehave;
      // The user has left the party on another phone.
      else if (!now && record.accountInfo) own.voiceRoomBehave ??= {};
      // The bound public record, which this profile shares, follows through the account's data
      // event.
      this.setData(own);
    } else {
      profile.accountInfoCtrl = new AccountInfoCtrl();
      profile.accountInfoCtrl.setData(record.accountInfo);
    }
    profile.setData(record);
    this.profile = profile;
    return profile;
  }

  updateUserInfo(changes: ProfileChanges, onOk?: ke.OnOk, onError?: ke.OnError): void {
    // The id comes last so that nothing in the changes can replace it.
    this.ask(PEOPLE.update, { ...changes, accountId: this.data.id }, onOk, onError);
  }

  followOwner(follow: Follow, done?: () => void, onError?: ke.OnError): void {
    // A status in the request wins over the default 1.
    const take = (reply: SyncData) => this.afterFollow({ status: 1, ...follow }, reply, done);
    this.ask(PEOPLE.follow, follow, take, onError);
  }
  unFollowOwner(follow: Follow, done?: () => void): void {
    this.ask(PEOPLE.unfollow, follow, (reply) => this.afterFollow({ status: 0, ...follow }, reply, done));
  }
  followOwnerByVostaId(whom: ByVostaIds, done?: () => void): void {
    // The id is looked up inside the callback, because the server finds the user only while
    // answering.
    this.ask(PEOPLE.followByVostaId, whom, (reply) => this.afterFollow({ ...this.resolved(), status: 1 }, reply, done));
  }
  unFollowOwnerByVostaId(whom: ByVostaIds, done?: () => void): void {
    this.ask(PEOPLE.unfollowByVostaId, whom, (reply) =>
      this.afterFollow({ ...this.resolved(), status: 0 }, reply, done),
    );
  }
  /** The user whom the server found by the public id that users show each other. */
  private resolved(): Follow {
    return { followedUserId: G.dataInfoCtrl.data.targetAccountId };
  }

  /** Updates every place that shows the user. */
  private afterFollow({ followedUserId = '', status = 0 }: Follow, { accTot }: SyncData, done?: () => void): void {
    for (const manager of [G.rankingMgr, G.postListMgr]) {
      manager.getAccountInfoCtrl(followedUserId)?.setData({ followStatus: status });
    }
    const room = G.roomDetailMgr.getCurRoomCtrl();
    if (room && isSame(room.ownerId, followedUserId)) room.setFollowed(status);
    // With 10 or 11 the other follows back, with 0 or 1 not. Without a result it stays undefined,
    // which means unknown in the announcement.
    const followsBack = accTot?.data?.followResult === undefined ? undefined : accTot.data.followResult >= FOLLOWS_BACK;
    announceFollow({ accountId: followedUserId, isFollowed: !!status, followsBack });
    done?.();
  }

  setNicknameRemark(
    remark: { accountId: Id; remarkName: string },
    onOk?: (profile?: PersonalInfoCtrl) => void,
    onError?: ke.OnError,
  ): void {
    const learn = () => {
      // By now the profile of another user may be open.
      const profile = isSame(this.profile?.data.id, remark.accountId) ? this.profile : undefined;
      profile?.accountInfoCtrl.setData({ remarkName: remark.remarkName });
      // The profile's own record contains the public one, so it gets the remark as well.
      profile?.setData({ accountInfo: profile.accountInfoCtrl.data });
      // The remark is recorded here whichever profile is open; `onOk` gets undefined if it isn't
      // this user's.
      G.imInfoCtrl?.updateAccountMap(remark, REMARK);
      G.dataInfoCtrl.addNicknameRemark(remark.accountId, remark.remarkName);
      onOk?.(profile);
    };
    this.ask(PEOPLE.setRemark, remark, learn, onError);
  }

  updateUserBandInfo({ banTime, banType, banEndTimeStamp }: Ban, done?: () => void): void {
    this.setData({ banTime, banType, banEndTimeStamp });
    done?.();
  }
  updateVoiceRoomBehave(accountId: Id, behave: Behave): void {
    if (!isSame(accountId, this.data.id)) return;
    this.setData({ voiceRoomBehave: behave });
    this.syncVoiceRoomBehave(accountId, behave);
  }
  /**
   * Works for any user, but only reaches the profile that was opened last.
   */
  syncVoiceRoomBehave(accountId: Id, behave: Behave): void {
    if (isSame(this.profile?.data.id, accountId)) this.profile?.accountInfoCtrl.setData({ voiceRoomBehave: behave });
  }
  updateAccountInfo4Person(info: RecordOf<'IAccountInfo'>): void {
    // The user's own public record is left out, since it follows the account.
    const isShown = isSame(this.profile?.data.id, info.accountId) && !isSame(info.accountId, this.data.id);
    if (isShown) this.profile?.accountInfoCtrl.setData(info);
  }
  setSuperAdmin(isUserAdmin: number): void {
    this.setData({ isUserAdmin });
  }

  override dtor_b(): void {
    super.dtor_b();
    // Otherwise the interval would go on and write to a destroyed controller.
    this.stopFrameTimer();
  }

  // For code outside this repository

  synVoiceRoomBehaveForSeat(accountId: Id, behave: Behave): void {
    this.updateVoiceRoomBehave(accountId, behave);
  }
  /** The partner game that the user is in. */
  getGameUserBehaviorVo(): Game | undefined {
    return this.game;
  }
  setGameUserBehaviorVo(game?: Game): void {
    this.game = game;
  }
}
