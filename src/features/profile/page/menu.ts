import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import type { PersonalInfoCtrl } from '../../../model';
import type { SheetAction } from '../../../ui';
import { ActionSheet, tellIfTooLarge } from '../../../ui';
import { openReport } from '../../../ui/community/report';
import type { PickedFile } from '../../../ui/media/pickedFile';
import { PUBLISHED, publishUploaded } from '../ownPicture';
import { askForBans, banActions } from './superAdmin';

function changeBackground(): void {
  if (G.accCtrl.data.newBackground) return void ke.MSG.show(CFG_ID.c_msgCode.AUDIT_MEDIA);
  const take = (error: unknown, [picture]: readonly PickedFile[] = []): void => {
    if (ke.isError(error) || !picture || tellIfTooLarge(picture)) return;
    const { PersonalHomePage_Background } = G.UPLOAD.ENUM_SCENE;
    publishUploaded(G.ImagePickerUtil.uploadImage(picture, PersonalHomePage_Background), (background) => {
      G.biCommunity.event('change_bg');
      G.accCtrl.updateUserInfo({ background });
    });
  };
  G.ImagePickerUtil.openCropPickerWithoutGif(G.sizeValue.fullWidth, take, PUBLISHED);
}

function visitorActions({ accountInfoCtrl: account }: PersonalInfoCtrl): SheetAction[] {
  const { accountId, remarkName, hiddenStatus } = account.data;
  const { LANG } = G;
  const unblock = (): void =>
    G.postListMgr.postHiddenRel({ hiddenStatus: 0, hiddenAccountId: accountId }, () => {
      account.setData({ hiddenStatus: 0 });
      ke.send('FORCE_REFRESH_POST_LIST');
    });
  const report = (): void => openReport({ ...account.data, uuId: accountId, reportSource: 'user_center' });
  const remark = { accountInfoCtrl: account, remarkName, position: '2' };
  return [
    { title: LANG.remark, onPress: () => G.moduleMgr.push('Session_chirldView_Remark', { param: remark }) },
    { title: LANG.report, onPress: report },
    ...(hiddenStatus ? [{ title: LANG.unblock_content, onPress: unblock }] : []),
    ...banActions(account),
  ];
}

/** Opens the menu of a profile. */
export function openMenu(person: PersonalInfoCtrl, isMine: boolean): void {
  if (isMine) {
    ActionSheet.show({ actions: [{ title: G.LANG.update_background_change, onPress: changeBackground }] });
  } else askForBans(person.accountInfoCtrl, () => ActionSheet.show({ actions: visitorActions(person) }));
}
