import { sheet } from '../../ui';
import type { ScreenTable } from '../../ui/screen';

export { canCheckFaces, verifyFace } from './face/faceCheck';
export { getAntiAddictionTime } from './gates/games';
export { CheckIsAdult, CheckRealNameAuthentication, versionFeatureNotSupport } from './gates/mayAct';
export { checkNameIsFormat, SwitchValue } from './gates/rules';
export { isRealName } from './isRealName';
export * from './published';
export { RealNamePrompt } from './RealNamePrompt';

export const sheets = [sheet(() => ({ 'CWithdrawGoRealName-Shade': { backgroundColor: '#00000080' } }))];

export const screens = {
  CPagCWithdrawVerified: { load: () => import('./card/IdentityCardForm') },
  // Data from identity cards must not be part of the navigation state.
  CPageWithdrawVerifiedResult: {
    load: () => import('./card/IdentityConfirmed'),
    useShell: true,
    onBefore: (next) => next(),
    sample: () => ({ realName: '王小明', credentialsNumber: '11010119900307123X' }),
  },
} satisfies ScreenTable;
