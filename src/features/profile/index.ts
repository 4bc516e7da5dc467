import { G } from '../../framework';
import { PersonalInfoCtrl } from '../../model';
import { createEmitter } from '../../ui';
import { offerUpdate } from '../../ui/community/offerUpdate';
import type { ScreenTable } from '../../ui/screen';

export { MentionText } from './activity/MentionText';
export {
  CardSexAndAge as UsrHeader_SexAndAge_SVG,
  PaleSexAndAge as UsrHeader_SexAndAge_Temp,
  SexAndAge as UsrHeader_SexAndAge,
} from './badges/SexAndAge';
export { FollowUserItem } from './follows/FollowUserItem';
export { useCloseIfBanned as Ban_Verification } from './page/useCloseIfBanned';
export * from './published';
export { AllTags as CDraUserTag } from './tags/AllTags';
export { exitDrawer as _CDraTagEditExit } from './tags/exitDrawer';
export { openTagEditor as gotoUserTagEditPage } from './tags/ownTags';
export {
  CardVoiceSignature as CVoiceSign_002,
  PageVoiceSignature as CVoiceSign_003,
  VoiceButton as _CVoiceSign_inner,
  VoiceIcon as _CVoiceSign_ico,
  VoiceSignature as CVoiceSign,
  VoiceSound as _CVoiceSign_video,
  VoiceTip as _CVoiceSign_tip,
} from './voice/VoiceSignature';

/** The profile is incomplete until the sex is set. */
export const UserUtil = { hasCompleteUserInfo: (): boolean => !!G.accCtrl?.data.sex };

const SAMPLE_TAG = { id: 1, tagName: 'Jazz', status: 1 };
const SAMPLE_TYPE = { id: 1, typeName: 'Music', userTags: [SAMPLE_TAG, { id: 2, tagName: 'Rap', status: 1 }] };

export const screens = {
  CompleteUserInfo: { load: () => import('./completion/CompleteUserInfo') },
  UserTagEdit: {
    load: () => import('./tags/UserTagEdit'),
    useShell: true,
    sample: () => ({ ctrl: createEmitter({ tagList: [SAMPLE_TAG], tagListArr: [SAMPLE_TYPE] }) }),
  },
  CPersonalPage: {
    load: () => import('./page/PersonPage'),
    useShell: true,
    // Each visit is a separate page, so that going back leads through all opened profiles.
    idOf: ({ $paramsId }) => ($paramsId === undefined ? undefined : String($paramsId)),
    sample() {
      const ctrl = new PersonalInfoCtrl();
      ctrl.setData({ id: G.accCtrl.data.id, fansCount: 3, followCount: 5 });
      ctrl.accountInfoCtrl = G.accCtrl.accountInfoCtrl;
      return { ctrl };
    },
  },
  InfoEdit: { load: () => import('./edit/InfoEdit'), useShell: true },
  Attention: {
    load: () => import('./follows/Attention'),
    useShell: true,
    sample: () => ({ userInfo: G.accCtrl.accountInfoCtrl }),
  },
  PresentsWall: {
    load: () => import('./gifts/PresentsWall'),
    onBefore(next) {
      if (G.VerCompatibilityUtil.checkTxMediaEnable()) return next();
      offerUpdate();
      next({});
    },
  },
  PresentsList: { load: () => import('./gifts/PresentsList') },
  CommentAndCollection: { load: () => import('./activity/CommentAndCollection') },
  ChangeAudio: { load: () => import('./voice/ChangeAudio'), routeOptions: { gestureEnabled: false } },
  UpdateNickName: { load: () => import('./edit/UpdateNickName') },
} satisfies ScreenTable;
