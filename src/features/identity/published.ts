/** Names by which code outside this repository reads this folder from `G`. */
export { FaceCheckConsent as CWithdrawStatement } from './face/FaceCheckConsent';
export { checkUserRealName, compareWithCard as onPress_Recognition } from './face/faceCheck';
export { RealNamePrompt as CWithdrawGoRealName } from './RealNamePrompt';
export { RealNameRow as CWithdrawCertification } from './RealNameRow';
