import { G } from '../../framework';
import { PersonalInfoCtrl } from '../../model';
import { createEmitter } from '../../ui';
import { offerUpdate } from '../../ui/community/offerUpdate';
import type { ScreenTable } from '../../ui/screen';
import { openTagEditor } from './tags/ownTags';

export { FollowUserItem } from '../../ui/people/FollowUserItem';
export { CardSexAndAge, PaleSexAndAge } from '../../ui/people/SexAndAge';
export { MentionText } from './activity/MentionText';
export * from './published';
export { CardVoiceSignature } from './voice/VoiceSignature';

/** The profile is incomplete until the sex is set. */
export const UserUtil = { hasCompleteUserInfo: (): boolean => !!G.accCtrl?.data.sex };

const SAMPLE_TAG = { id: 1, tagName: 'Jazz', status: 1 };
const SAMPLE_TYPE = { id: 1, typeName: 'Music', userTags: [SAMPLE_TAG, { id: 2, tagName: 'Rap', status: 1 }] };

export const entrances = { openTagEditor };

export const screens = {
  CompleteUserInfo: { load: () => import('./completion/CompleteUserInfo') },
  UserTagEdit: {
    load: () => import('./tags/UserTagEdit'),
    // On an iPhone, a swipe back would neither ask about the changes nor lead a new user on from the login page below.
    routeOptions: { gestureEnabled: false },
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
