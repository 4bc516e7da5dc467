import { accountRowSheet } from './safety/sheet';

export { userApi } from './accountService/users';
export { MineCentre } from './centre/MineCentre';
export { UserInfoService } from './centre/userInfoService';
export { getAntiAddictionTime, partyJudge } from './gates/games';
export {
  CheckIsAdult,
  CheckRealNameAuthentication,
  checkPartyIsDisabled,
  versionFeatureNotSupport,
} from './gates/realName';
export { checkNameIsFormat, SwitchValue } from './gates/rules';
export * from './published';
export { AccountInfoCheck } from './recovery/checks';
export { AccountRow } from './safety/AccountRow';
export { screens } from './screens';
export { Reachable } from './web/Reachable';
export { WebFrame } from './web/WebFrame';

export const sheets = [accountRowSheet];
