import { accountRowSheet } from './safety/sheet';

export { jumpToAppStore, jumpToDownloadLink } from './about/stores';
export { VersionControl } from './about/VersionControl';
export { gameApi } from './accountService/base';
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
export { AccountInfoCheck, PasswordCheck } from './recovery/checks';
export { AccountRow } from './safety/AccountRow';
export { screens } from './screens';
export { doActivity } from './web/activity';
export { Reachable } from './web/Reachable';
export { WebFrame } from './web/WebFrame';

export const sheets = [accountRowSheet];
