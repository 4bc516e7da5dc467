/*
 * Chinese texts for topping up, exchanging currencies and the bonus for a first purchase.
 * Placeholders such as `${num}` stand in ordinary quotes and stay in the text as they are; in
 * backticks, JavaScript would evaluate them right here. Their names, including `extentionNumber`,
 * must match those in the original, or a value finds no place.
 */
import type { Translation } from '..';

export const wallet: Translation<'wallet'> = {
  recharge_diamond: '充值钻石',
  recharge_btn: '支付',
  recharge_protocol: '充值即表示同意',
  recharge_protocol_live: '用户充值协议',
  party_newcomer_value: '完成首充，额外获得${num}${currency}！',
  party_newcomer_title: '豪华礼包',
  party_newcomer_illustrate_title: '规则',
  party_newcomer_btn_pay: '支付',
  party_newcomer_popup_pay_done: '购买成功！',
  party_newcomer_btn_pay_done: '查看背包',
  recharge_balance: '余额',
  recharge_options_diamond: '钻石充值',
  recharge_options_exchange: '兑换',
  recharge_exchange_popup_title: '兑换成功',
  recharge_exchange_popup_btn: '确定',
  payment_ongoing: '支付中…',
  Insufficient_diamonds: '钻石不足',
  diamond_text: '钻石',
  not_enough_vosta_beans: '豆子不足',
  items_Ios_Extention: '赠${extentionNumber}钻石',
  recharge_benefits: '首充奖励',
  gold_text: '金币',
  party_newcomer_illustrate_text:
    '1. 礼包仅限从未充值过的用户，每人一次。\n2. 礼物券有效期14天，头像框有效期7天，可在背包中查看。\n3. 通过作弊获得的奖励将被收回。',
  select_user: '请选择要赠送的人',
  recharge_props_detail: '感谢你的首次充值！礼物已放入背包。',
  recharge_diamond_detail:
    '亲爱的首充用户，为迎接“${activityname}”，首充用户可获得双倍奖励！请到我的页面领取60钻石。“${activityname}”即将开始。',
  bean_text: '豆子',
  mall: '商城',
};
