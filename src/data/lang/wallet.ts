/** Top-up and payment. */
export const wallet = {
  recharge_diamond: 'Top up diamonds',
  recharge_btn: 'Pay',
  recharge_protocol: 'By topping up you agree to the ',
  recharge_protocol_live: 'User Top-up Agreement',
  party_newcomer_value: 'Complete the first recharge to get extra ${num}${currency}!',
  /** Fills the text above: the bonus consists of items. */
  presents_worth: 'presents worth ${num}',
  party_newcomer_title: 'Luxury gift pack',
  party_newcomer_illustrate_title: 'Rules',
  party_newcomer_illustrate_text:
    '1. The pack is for users who have never topped up, once per user.\n2. Gift vouchers last 14 days and avatar frames 7 days. You find them in your bag.\n3. Rewards gained by cheating are taken back.',
  party_newcomer_btn_pay: 'Pay',
  party_newcomer_popup_pay_done: 'Successful purchase! ',
  party_newcomer_btn_pay_done: 'Check the bag',
  recharge_balance: 'Balance',
  recharge_options_diamond: 'Diamond Top-up',
  recharge_options_exchange: 'Redeem',
  recharge_exchange_popup_title: 'Redeemed successfully',
  recharge_exchange_popup_btn: 'OK',
  select_user: 'Please select the player you want to send it to',
  payment_ongoing: 'Paying...',
  Insufficient_diamonds: 'Insufficient diamonds',
  diamond_text: 'Diamond(s)',
  not_enough_vosta_beans: 'Insufficient Vosta Beans',
  items_Ios_Extention: 'Gift: ${extentionNumber} diamonds',
  recharge_benefits: 'First top-up rewards',
  recharge_props_detail: 'Thank you for your first top-up! Your gifts are in your bag.',
  recharge_diamond_detail:
    'Dear first-charge users, in anticipation of the "${activityname}", the First charge users can receive double rewards! Please go to my page to receive your 60 Diamonds. The "${activityname}" will be launched soon.',
  gold_text: 'Coins',
  bean_text: 'Vosta Bean',
  withdraw_when: 'From ¥100, on Mondays',
  mall: 'Shop',
  age_by_birthday: 'Your age is that of the birthday in your profile.',
  age_by_birthday_until_verified:
    'Your age is that of the birthday in your profile. If that is wrong, verify your name: then your ID card counts.',
};
