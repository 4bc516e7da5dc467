import dayjs from 'dayjs';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { UserAcquisitionUtil } from '../../../model/account/UserAcquisitionUtil';
import { PUBLISHED, publishUploaded } from '../ownPicture';
import { enterFlow, leaveFlow } from './acquisition';
import type { ProfileData, Sex } from './profileData';

/** Requests a name for any sex. */
const ANY_SEX = 3;
const BRAND = 'Zirvol';
const NO_PICTURE = '/default-headimg/def_hp.png';
const { GENDER_NOT_ALLOWED_MODIFIED } = CFG_ID.c_msgCode;
const AVATAR_QUALITY = 30;
const OPENED = 1;
const DONE = 2;

const report = (complete_info_type: number): void => G.biCommunity.event('complete_info', { complete_info_type });

/** A picture's path on the server. */
const stored = (address: string): string => address.replace(`${ke.PROJ.fileHost}/`, '');

/** The state of a new user's profile, which must be completed before using the app. */
export class Completion {
  readonly state = new ke.Emitter<ProfileData>();
  private readonly wasEdited = !!G.accCtrl.data.isEdited;
  private leave = () => {};

  constructor() {
    const { nickname = '', sex, birthday } = G.accCtrl.data;
    const isKnown = !!sex;
    this.state.setData({
      nickname: nickname.includes(BRAND) ? '' : nickname,
      sex: (Number(sex) || undefined) as Sex | undefined,
      birthday,
      nameEdited: isKnown,
      imageEdited: isKnown,
      sexEdited: isKnown,
    });
  }

  open(): void {
    report(OPENED);
    G.adInfoMgr.getList({});
    G.userListFriendCtrl.receiveList(undefined, ke.quietly);
    G.NativeUtil.closePage();
    this.leave = enterFlow(this.state);
  }
  close(): void {
    this.leave();
    this.state.destroy();
  }

  get hasPicture(): boolean {
    const { headImage, newHeadImage } = G.accCtrl.data;
    return !!newHeadImage || (!!headImage && !headImage.includes('default-headimg/def_hp'));
  }

  readonly type = (nickname: string) => {
    if (nickname !== this.state.data.nickname) this.state.setData({ nickname, nameEdited: true });
  };

  readonly makeUpName = () => {
    const { sex = ANY_SEX, nickname: replaced } = this.state.data;
    G.APIClient.getUserDefaultNickName({ sex }).then(
      // On a slow connection the user may have typed a name meanwhile.
      (nickname) => this.state.data.nickname === replaced && this.state.setData({ nickname }),
      () => {},
    );
  };

  chooseSex(sex: Sex): void {
    if (this.state.data.sexEdited) ke.MSG.show(GENDER_NOT_ALLOWED_MODIFIED);
    else this.state.setData({ sex });
  }

  readonly chooseBirthday = (date: Date) => {
    this.state.setData({ birthday: dayjs(date).format('YYYY/MM/DD') });
  };

  readonly choosePicture = (side: number) => {
    if (G.accCtrl.data.newHeadImage) return void ke.MSG.show(CFG_ID.c_msgCode.AUDIT_MEDIA);
    const options = { imageCount: 1, isCrop: true, freeStyleCropEnabled: false, quality: AVATAR_QUALITY, ...PUBLISHED };
    G.ImagePickerUtil.openPicker({ ...options, CropW: side, CropH: side }, (error, files) => {
      const file = files?.[0];
      if (ke.isError(error) || !file) return;
      publishUploaded(G.ImagePickerUtil.uploadImage(file, G.UPLOAD.ENUM_SCENE.Header_Image), (headImage) =>
        G.accCtrl.updateUserInfo({ headImage }, () => this.state.setData({ imageEdited: true })),
      );
    });
  };

  private async fields(): Promise<Record<string, unknown>> {
    const { birthday, sex, nickname = '', imageEdited } = this.state.data;
    const { headImage = '' } = G.accCtrl.data;
    const isMadeUp = !this.wasEdited && !imageEdited && headImage && !headImage.includes(NO_PICTURE);
    const { resourceAssortId, fissionTypeId } = await UserAcquisitionUtil.getResourceAssortIdAndFissionTypeId();
    return {
      birthday,
      sex,
      isEdited: 1,
      needAddGoldCoin: 1,
      ...(isMadeUp && { headImage: stored(headImage) }),
      ...(resourceAssortId === 'fission' && { resourceAssortId, fissionTypeId }),
      ...(nickname.trim() && { nickname: nickname.trim() }),
    };
  }

  readonly submit = async () => {
    const fields = await this.fields();
    ke.waitFor(
      (...answered) => G.accCtrl.updateUserInfo(fields, ...answered),
      () => {
        report(DONE);
        void leaveFlow();
      },
    );
  };
}
