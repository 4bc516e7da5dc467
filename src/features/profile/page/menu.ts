import { G, ke } from '../../../framework';
import { screen } from '../../../framework/rx';
import type { PersonalInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { PopupAction } from '../../../ui/CPopup';

const IN_REVIEW = 4055;
const MOST_BYTES = 5 * 1024 * 1024;
const QUALITY = 30;

function changeBackground(): void {
  if (G.accCtrl.data.newBackground) return void ke.MSG.show(IN_REVIEW);
  const side = screen.width;
  const options = { imageCount: 1, isCrop: true, freeStyleCropEnabled: false, quality: QUALITY };
  G.ImagePickerUtil.openPicker({ ...options, CropW: side, CropH: side }, (_error, files) => {
    const [picture] = files ?? [];
    if (!picture) return;
    if ((picture.size ?? 0) > MOST_BYTES) return void ke.MSG.show(G.LANG.image_size_more_than_5m);
    G.ImagePickerUtil._uploadImage(picture, G.UPLOAD.ENUM_SCENE.PersonalHomePage_Background, true).then(
      (background) => {
        G.biCommunity.event('change_bg');
        G.accCtrl.updateUserInfo({ background });
      },
      // The upload has told the user what was wrong.
      () => {},
    );
  });
}

function ownActions(): PopupAction[] {
  return [{ title: G.LANG.update_background_change, onPress: changeBackground }];
}

function visitorActions(person: PersonalInfoCtrl): PopupAction[] {
  const { accountInfoCtrl: account } = person;
  const { accountId, remarkName, hiddenStatus } = account.data;
  const { LANG } = G;
  const unblock = (): void =>
    G.postListMgr.postHiddenRel({ hiddenStatus: 0, hiddenAccountId: accountId }, () =>
      account.setData({ hiddenStatus: 0 }),
    );
  const report = (): void => {
    const params = { ...account.data, uuId: accountId, reportSource: 'user_center' };
    const reportSuccess = () => ke.MSG.show(LANG.report_success);
    G.moduleMgr.navigate('Report', { param: { params, reportSuccess } });
  };
  const remark = { accountInfoCtrl: account, remarkName, position: '2' };
  return [
    { title: LANG.remark, onPress: () => G.moduleMgr.push('Session_chirldView_Remark', { param: remark }) },
    { title: LANG.report, onPress: report },
    ...(hiddenStatus ? [{ title: LANG.unblock_content, onPress: unblock }] : []),
  ];
}

/** What else can be done on a person's page. */
export function openMenu(person: PersonalInfoCtrl, isMine: boolean): void {
  G.CPopup.show({ actions: isMine ? ownActions() : visitorActions(person) });
}
