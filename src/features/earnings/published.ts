/** Names by which code outside this repository reads this folder from `G`. */
export { FaceCheckConsent as CWithdrawStatement } from './identity/FaceCheckConsent';
export { checkUserRealName, compareWithCard as onPress_Recognition } from './identity/faceCheck';
export { isRealName } from './identity/isRealName';
export { RealNamePrompt as CWithdrawGoRealName } from './identity/RealNamePrompt';
export { RealNameRow as CWithdrawCertification } from './identity/RealNameRow';
export { JoinAgencyDialog as CAgencyNotice } from './notices/JoinAgencyDialog';
export { ServiceCard as CWithdrawServeCard } from './notices/ServiceCard';
export { PayoutAccountRow as CWithdrawAccBindAlipay } from './payout/PayoutAccountRow';
export { ConfirmWithdrawal as CWithdrawSure } from './withdrawal/ConfirmWithdrawal';
