/** Names by which code outside this repository reads this folder from `G`. */
export { JoinAgencyDialog as CAgencyNotice } from './notices/JoinAgencyDialog';
export { ServiceCard as CWithdrawServeCard } from './notices/ServiceCard';
export { PayoutAccountRow as CWithdrawAccBindAlipay } from './payout/PayoutAccountRow';
export { ConfirmWithdrawal as CWithdrawSure } from './withdrawal/ConfirmWithdrawal';
