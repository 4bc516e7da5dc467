import type { RecordOf, SyncData } from '../../data/records';
import { G, ke } from '../../framework';
import { isSame } from '../ids';
import { recordCtrl } from '../recordClass';
import { AccountInfoCtrl, PersonalInfoCtrl, SHARED_FIELDS } from './AccountInfoCtrl';

const FRAME_CHECK_MS = 15_000;
const BANNED = 4242;

type Params = Record<string, unknown>;
export interface Follow {
  followedUserId?: number | string;
  status?: number;
  sceneType?: number;
}
type Ban = Pick<RecordOf<'IAcc'>, 'banTime' | 'banType' | 'banEndTimeStamp'>;
type Behave = RecordOf<'IRoomBehaveData'>;

/** The account that is logged in. */
export class AccCtrl extends recordCtrl('IAcc') {
  static __className = 'G.AccCtrl';
  accountInfoCtrl!: AccountInfoCtrl;
  /** The profile that was opened last. */
  profile?: PersonalInfoCtrl;
  private frameTimer?: ke.Timer;

  override ctor_b(): void {
    super.ctor_b();
    this.accountInfoCtrl = new AccountInfoCtrl();
    this.accountInfoCtrl.$bindAccCtrl(this);
  }

  updateTot(tot?: RecordOf<'IAccTot'>): void {
    const { data } = tot ?? {};
    if (!data) return;
    if (data.headFramems) this.handleHeadFrameEnd(Number(data.headFramems));
    else this.stopFrameTimer();
    this.setData(data);
    ke.emitter.emit('ON_ACC_DATA', data);
  }

  /** Takes the head frame off once its time is over. */
  handleHeadFrameEnd(end: number): void {
    this.stopFrameTimer();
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

  getUserInfo(
    userId: number | string,
    kind: 'simple' | 'normal',
    onOk?: (profile: PersonalInfoCtrl) => void,
    onError?: ke.OnError,
  ): void {
    const path = kind === 'simple' ? '/user/userInfo/simple/common' : '/user/userInfo/get/common';
    const take = ({ userInfoGet = {} }: SyncData) => {
      const profile = this.makeProfile(userInfoGet);
      if (userInfoGet.isBlockedUser === 1) ke.MSG.show(BANNED);
      else onOk?.(profile);
    };
    this.request(path, { userId }, take, onError);
  }

  private makeProfile(record: RecordOf<'IUserInfoGet'>): PersonalInfoCtrl {
    const profile = new PersonalInfoCtrl();
    if (isSame(record.id, this.data.id)) {
      profile.accountInfoCtrl = this.accountInfoCtrl;
      const known = SHARED_FIELDS.map((field) => [field, Reflect.get(record.accountInfo ?? {}, field)] as const);
      this.setData(Object.fromEntries(known.filter(([, value]) => value !== undefined && value !== null)));
    } else {
      profile.accountInfoCtrl = new AccountInfoCtrl();
      profile.accountInfoCtrl.setData(record.accountInfo);
    }
    profile.setData(record);
    this.profile = profile;
    return profile;
  }

  updateUserInfo(changes: Params, onOk?: ke.OnOk, onError?: ke.OnError): void {
    this.requestWithErr('/user/info/update/common/new', { ...changes, accountId: this.data.id }, onOk, onError);
  }
  syscUserInfo(onOk?: ke.OnOk): void {
    this.request('/user/syscUserInfoEdit/common', {}, onOk);
  }

  followOwner(follow: Follow, done?: () => void): void {
    this.request('/user/follow', follow, () => this.afterFollow({ status: 1, ...follow }, done));
  }
  unFollowOwner(follow: Follow, done?: () => void): void {
    this.request('/user/unFollow', follow, () => this.afterFollow({ status: 0, ...follow }, done));
  }
  followOwnerByVostaId(params: Params, done?: () => void): void {
    this.request('/user/followByVostaId', params, () => this.afterFollow({ ...this.resolved(), status: 1 }, done));
  }
  unFollowOwnerByVostaId(params: Params, done?: () => void): void {
    this.request('/user/unFollowByVostaId', params, () => this.afterFollow({ ...this.resolved(), status: 0 }, done));
  }
  /** Whom the server found by the id that users show each other. */
  private resolved(): Follow {
    return { followedUserId: G.dataInfoCtrl.data.targetAccountId };
  }
  getFollowInfoByVostaIds(params: Params, onOk?: ke.OnOk): void {
    this.request('/user/getFollowInfoByVostaIds', params, onOk);
  }

  /** Everywhere that shows the person tells the same. */
  private afterFollow({ followedUserId = '', status = 0 }: Follow, done?: () => void): void {
    for (const manager of [G.rankingMgr, G.postListMgr]) {
      manager?.getAccountInfoCtrl(followedUserId)?.setData({ followStatus: status });
    }
    const room = G.roomDetailMgr?.getCurRoomCtrl();
    if (room?.data.personInfo && isSame(room.data.ownerId, followedUserId)) {
      room.data.personInfo.followed = status;
      room.setData({ personInfo: room.data.personInfo });
    }
    done?.();
  }

  setUserRealName(params: Params, onOk?: ke.OnOk, onError?: ke.OnError): void {
    this.requestWithErr('/user/info/saveUserRealName', { credentialsType: 1, ...params }, onOk, onError);
  }
  userRealNameAuthentication(params: Params, onOk?: ke.OnOk, onError?: ke.OnError): void {
    this.requestWithErr('/user/userRealNameAuthentication', params, onOk, onError);
  }
  checkUserRealName(params?: Params, onOk?: ke.OnOk): void {
    this.request('/user/info/checkUserRealName', params && { credentialsType: 1, ...params }, onOk);
  }
  incrementUserRealNameTimesToday(onOk?: ke.OnOk): void {
    this.request('/user/info/incrementUserAuthRealNameTimesToday', {}, onOk);
  }
  setThirdPartyPlatforms(params: Params, onOk?: ke.OnOk, onError?: ke.OnError): void {
    this.requestWithErr('/user/info/saveThirdPartyPlatform', { platform: 2, ...params }, onOk, onError);
  }
  userJoinOrg(params: Params, onOk?: ke.OnOk, onError?: ke.OnError): void {
    this.requestWithErr('/user/org/userJoinOrg', params, onOk, onError);
  }
  userUpdateConfig(params: Params, onOk?: ke.OnOk, onError?: ke.OnError): void {
    this.requestWithErr('/user/config/privacy/update', params, onOk, onError);
  }
  setLastVersion(params: Params, onOk?: ke.OnOk, onError?: ke.OnError): void {
    this.requestWithErr('/user/login/checkLastVersion', params, onOk, onError);
  }

  setNicknameRemark(
    remark: { accountId: number | string; remarkName: string },
    onOk?: (profile?: PersonalInfoCtrl) => void,
  ): void {
    this.request('/user/nicknameRemark/setNicknameRemark', remark, () => {
      const { profile } = this;
      profile?.accountInfoCtrl.setData({ remarkName: remark.remarkName });
      profile?.setData({ accountInfo: profile.accountInfoCtrl.data });
      G.dataInfoCtrl.addNicknameRemark(remark.accountId, remark.remarkName);
      onOk?.(profile);
    });
  }

  updateUserBandInfo({ banTime, banType, banEndTimeStamp }: Ban, done?: () => void): void {
    this.setData({ banTime, banType, banEndTimeStamp });
    done?.();
  }
  updateVoiceRoomBehave(accountId: number | string, behave: Behave): void {
    if (!isSame(accountId, this.data.id)) return;
    this.setData({ voiceRoomBehave: behave });
    this.syncVoiceRoomBehave(accountId, behave);
  }
  syncVoiceRoomBehave(accountId: number | string, behave: Behave): void {
    if (isSame(this.profile?.data.id, accountId)) this.profile?.accountInfoCtrl.setData({ voiceRoomBehave: behave });
  }
  updateAccountInfo4Person(info: RecordOf<'IAccountInfo'>): void {
    const isShown = isSame(this.profile?.data.id, info.accountId) && !isSame(info.accountId, this.data.id);
    if (isShown) this.profile?.accountInfoCtrl.setData(info);
  }
  setSuperAdmin(isUserAdmin: number): void {
    this.setData({ isUserAdmin });
  }

  override dtor_b(): void {
    super.dtor_b();
    this.stopFrameTimer();
  }
}
